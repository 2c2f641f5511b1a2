namespace Lanting.Art;

/// <summary>What stands on land by itself, by the keys of the game's tile table.</summary>
static class Sceneries
{
    public static readonly IReadOnlyDictionary<string, Prop> All = new Dictionary<string, Prop>
    {
        ["sceneryGrassOak"] = Groves.Broadleaf,
        ["sceneryGrassBush"] = Groves.Hedge,
        ["sceneryGrassStone"] = Groves.FlowerRocks,
        ["sceneryGrassReed"] = Groves.Meadow,
        ["scenerySnowFir"] = Groves.Firs,
        ["scenerySnowDrift"] = Wild.Drift,
        ["scenerySnowRock"] = Wild.SnowRock,
        ["scenerySandCactus"] = Wild.Cactus,
        ["scenerySandBones"] = Wild.Bones,
        ["scenerySandDune"] = Wild.Dune,
        ["sceneryWaterLily"] = Wild.Lotus,
        ["sceneryWaterRock"] = Wild.Boulder,
        ["sceneryWaterReed"] = Wild.Reeds,
        ["sceneryBeachPalm"] = Groves.Palms,
        ["sceneryBeachShell"] = Wild.Beachcombing,
        ["sceneryBeachDriftwood"] = Wild.Driftwood,
        ["sceneryRockBoulder"] = Wild.Boulder,
        ["sceneryRockPine"] = Groves.Pines,
        ["sceneryRockCrag"] = Wild.Pinnacle,
        ["sceneryMudStump"] = Wild.Stump,
        ["sceneryMudPuddle"] = Wild.Puddle,
        ["sceneryMudRushes"] = Wild.Reeds,
        ["BuySign"] = Claims.BuySign,
        ["BuySign afloat"] = Claims.BuySignAfloat,
    };
}
