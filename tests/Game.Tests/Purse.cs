namespace Lanting;

/// <summary>The player's purse without his town.</summary>
static class Purse
{
    public static GameState Open(StorageDictionary? saved = null, PopupManager? popups = null, Multipliers? multipliers = null) => new(saved ?? new StorageDictionary(), multipliers ?? new Multipliers(),
        popups ?? new PopupManager(), new RoutineRunner("Purse"), new Properties(new Dictionary<string, string>()).GameStateProperties);
}
