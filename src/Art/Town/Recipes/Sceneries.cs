namespace Lanting.Art;

/// <summary>What stands on land by itself, by the keys of the game's tile table.</summary>
static class Sceneries
{
    public static readonly IReadOnlyDictionary<string, Prop> All = new Dictionary<string, Prop>
    {
        ["sceneryGrassOak"] = Groves.Broadleaf,
        ["sceneryGrassCamphor"] = Trees.Camphor.Times(1.7f),
        ["sceneryGrassBamboo"] = Groves.BambooGrove,
        ["sceneryGrassBlossom"] = Groves.Blossom,
        ["sceneryGrassWillow"] = Trees.Willow.Times(1.5f),
        ["sceneryGrassBush"] = Groves.Hedge,
        ["sceneryGrassStone"] = Groves.FlowerRocks,
        ["sceneryGrassReed"] = Groves.Meadow,
        ["scenerySnowFir"] = Groves.Firs,
        ["scenerySnowPlum"] = Trees.RedPlum.Times(1.5f),
        ["scenerySnowDrift"] = Wild.Drift,
        ["scenerySnowRock"] = Wild.SnowRock,
        ["scenerySandPalm"] = Groves.Palms,
        ["scenerySandPoplar"] = Trees.Poplar.Times(1.4f),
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
        ["sceneryMudTamarisk"] = Trees.Tamarisk.Times(1.5f),
        ["sceneryMudStump"] = Wild.Stump,
        ["sceneryMudPuddle"] = Wild.Puddle,
        ["sceneryMudRushes"] = Wild.Reeds,
        ["BuySign"] = Claims.BuySign,
        ["BuySign afloat"] = Claims.BuySignAfloat,
    };
}
