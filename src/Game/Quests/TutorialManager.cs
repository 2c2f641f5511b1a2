namespace Lanting;

/// <summary>Guides the first steps. Still to come; until then its saved values stay as they are.</summary>
public sealed class TutorialManager
{
    public TutorialManager(StorageDictionary storage) { }
}
