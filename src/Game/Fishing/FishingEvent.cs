namespace Lanting;

/// <summary>The fishing event and its quests. Still to come; until then its saved values stay as they are.</summary>
public sealed class FishingEvent
{
    public FishingEvent(StorageDictionary storage) { }
    public void Serialize() { }
}
