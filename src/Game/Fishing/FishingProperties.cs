namespace Lanting;

/// <summary>How many spots a fishing hour opens.</summary>
public sealed class FishingEventProperties : BaseProperties
{
    public FishingEventProperties(PropertiesDictionary propsDict, FishingMinigameProperties minigame, SpecialQuestProperties quest) : base(propsDict, "fishingEvent")
    {
        (MinigameProperties, QuestProperties) = (minigame, quest);
        StartLocationsActive = GetProperty("startLocationsActive", 4);
        LocationsIntervalSeconds = GetProperty("locationsIntervalSeconds", 300f);
    }

    public int StartLocationsActive { get; }
    public float LocationsIntervalSeconds { get; }
    public FishingMinigameProperties MinigameProperties { get; }
    public SpecialQuestProperties QuestProperties { get; }
}

/// <summary>One game at the reel. Places and sizes are percent of its bar.</summary>
public sealed class FishingMinigameProperties : BaseProperties
{
    public FishingMinigameProperties(PropertiesDictionary propsDict) : base(propsDict, "fishingMinigame")
    {
        DurationSeconds = GetProperty("durationSeconds", 15f);
        MarkerPercentagePerSecond = GetProperty("markerPercentagePerSecond", 140f);
        GreenAreaStartSizePercentage = GetProperty("greenAreaStartSizePercentage", 30f);
        YellowAreaStartSizePercentage = GetProperty("yellowAreaStartSizePercentage", 8f);
        AreaPositionPaddingPercentage = GetProperty("areaPositionPaddingPercentage", 10f);
        AreaScaleMultiplier = GetProperty("areaScaleMultiplier", 0.93f);
    }

    public float DurationSeconds { get; }
    public float MarkerPercentagePerSecond { get; }
    public float GreenAreaStartSizePercentage { get; }
    public float YellowAreaStartSizePercentage { get; }
    public float AreaPositionPaddingPercentage { get; }
    public float AreaScaleMultiplier { get; }
}

public sealed partial class Properties
{
    public FishingEventProperties FishingEvent => Once(file => new FishingEventProperties(file, new FishingMinigameProperties(file), FishingQuest));
}
