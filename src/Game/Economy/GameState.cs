namespace Lanting;

/// <summary>The player's purse. Earning, spending and levels follow in a moment.</summary>
public sealed class GameState : AbstractState
{
    public GameState(StorageDictionary storage) : base(storage) => Balance = new Currencies(storage.GetStorageDict("EarnedBalance"));

    public Currencies Balance { get; private set; }

    public void Serialize() => _storage.Set("EarnedBalance", Balance);
}
