namespace Lanting;

/// <summary>How many free keys there are.</summary>
public sealed class VideoAds1Properties : BaseProperties
{
    public VideoAds1Properties(PropertiesDictionary propsDict) : base(propsDict, "videoAds1")
    {
        MinSilverKeys = GetProperty("minSilverKeys", 0);
        MaxSilverKeys = GetProperty("maxSilverKeys", 0);
        MinGoldKeys = GetProperty("minGoldKeys", 0);
        MaxGoldKeys = GetProperty("maxGoldKeys", 0);
        GoldKeysChance = GetProperty("goldKeysChance", 0f);
    }

    public int MinSilverKeys { get; }
    public int MaxSilverKeys { get; }
    public int MinGoldKeys { get; }
    public int MaxGoldKeys { get; }
    public float GoldKeysChance { get; }
}
