namespace Lanting.Art;

/// <summary>What stands on land by itself, by the keys of the game's tile table.</summary>
static class Sceneries
{
    public static readonly IReadOnlyDictionary<string, Prop> All = new Dictionary<string, Prop>
    {
        ["sceneryGrassOak"] = Trees.Camphor,
        ["sceneryGrassBush"] = Street.Bush,
        ["sceneryGrassStone"] = Street.Rocks,
        ["sceneryGrassReed"] = Wild.Reeds,
        ["scenerySnowFir"] = Trees.SnowPine,
        ["scenerySnowDrift"] = Wild.Snowman,
        ["scenerySnowRock"] = Wild.Boulder,
        ["scenerySandCactus"] = Wild.Cactus,
        ["scenerySandBones"] = Street.Rocks,
        ["scenerySandDune"] = Wild.Boulder,
        ["sceneryWaterLily"] = Wild.Lotus,
        ["sceneryWaterRock"] = Wild.Boulder,
        ["sceneryWaterReed"] = Wild.Reeds,
        ["sceneryBeachPalm"] = Trees.Palm,
        ["sceneryBeachShell"] = Street.Rocks,
        ["sceneryBeachDriftwood"] = Crafts.Logs,
        ["sceneryRockBoulder"] = Wild.Boulder,
        ["sceneryRockPine"] = Trees.Pine,
        ["sceneryRockCrag"] = Wild.Boulder,
        ["sceneryMudStump"] = Crafts.Logs,
        ["sceneryMudPuddle"] = Wild.Lotus,
        ["sceneryMudRushes"] = Wild.Reeds,
        ["BuySign"] = Claims.BuySign,
        ["BuySign afloat"] = Claims.BuySignAfloat,
    };
}
