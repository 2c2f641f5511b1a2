namespace Lanting;

/// <summary>Daily, ongoing and special quests. Still to come; until then its saved values stay as they are.</summary>
public sealed class QuestsManager
{
    public QuestsManager(StorageDictionary storage) { }
    public void Serialize() { }
}
