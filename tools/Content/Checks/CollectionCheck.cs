namespace Lanting.Content;

/// <summary>Materials, equipment, bonds and lottery pools can all be completed.</summary>
static class CollectionCheck
{
    const int Materials = 27, Pieces = 45, LeastWon = 40_000;

    static readonly string[] Rarities = ["pt", "xy", "ss", "cs", "cswy"];
    static readonly string[] Pools = ["gold", "silver", "friend"];

    /// <summary>The ground that each set of three pieces rewards.</summary>
    static readonly string[] GroundOfSet =
        ["Grass", "Grass", "Water", "Snow", "Snow", "Rock", "Grass", "Beach", "Mud", "Rock", "Grass", "Beach", "Sand", "Sand", "Water"];

    /// <summary>Each bond's members, their class ("" = any that works or houses) and island.</summary>
    static readonly (string Key, int Members, string Class, int Island)[] Bonds =
    [
        ("jb11", 4, "", 0), ("jb12", 3, "commercial", 0), ("jb13", 4, "community", 0), ("jb14", 4, "commercial", 0),
        ("jb21", 3, "residential", 1), ("jb22", 4, "commercial", 1), ("jb23", 4, "", 1), ("jb24", 4, "", 1),
        ("jb31", 3, "residential", 2), ("jb32", 4, "commercial", 2), ("jb33", 3, "community", 2),
        ("jb41", 3, "commercial", 3), ("jb42", 4, "commercial", 3), ("jb43", 4, "community", 3)
    ];

    /// <summary>The player's level when the next island opens.</summary>
    static readonly int[] LevelAtDeparture = [24, 40, 60, 80];

    public static Findings Run(Balance balance)
    {
        Findings findings = [];
        CheckMaterials(balance, findings);
        CheckPieces(balance, findings);
        CheckBonds(balance, findings);
        foreach (Building building in balance.Buildings) CheckRarity(building, findings);
        foreach (string pool in Pools)
            foreach (string rarity in Rarities)
                findings.Must(balance.Buildings.Exists(building => building.Row.Words("pools").Contains(pool) && building.Row["rarity"] == rarity && building.Row.Int("collectionOrder") <= 1),
                    null, $"buildings.csv: the {pool} pool has no {rarity} building for the first island");
        return findings;
    }

    /// <summary>Draws and prizes take whatever has a rarity. What is worth winning on the first day only is left without one.</summary>
    static void CheckRarity(Building building, Findings findings)
    {
        Row row = building.Row;
        if (!row.Has("rarity"))
        {
            findings.Must(!row.Has("pools"), row, "without a rarity nobody draws it from a pool");
            return;
        }
        findings.Must(Rarities.Contains(row["rarity"]), row, $"there is no rarity \"{row["rarity"]}\"");
        findings.Must(building.Class != "decoration" && (building.PaidInGold || building.Cost >= LeastWon), row, "nobody wants to win it: leave its rarity and pools empty");
    }

    static void CheckMaterials(Balance balance, Findings findings)
    {
        foreach (IGrouping<string, Building> shops in balance.Buildings.Where(building => building.Row.Has("material")).GroupBy(building => building.Row["material"]))
            foreach (Building shop in shops.Skip(1)) findings.Add(new Finding(shop.Row, $"material {shops.Key} already comes from {shops.First().Key}"));
        for (int material = 1; material <= Materials; material++)
            findings.Must(balance.Buildings.Exists(building => building.Row["material"] == $"{material}"), null, $"buildings.csv: no shop yields material {material}");
    }

    static void CheckPieces(Balance balance, Findings findings)
    {
        for (int piece = 1; piece <= Pieces; piece++)
        {
            List<Building> shops = balance.Buildings.FindAll(building => building.Row["equipment"] == $"{piece}");
            string ground = GroundOfSet[(piece - 1) / 3];
            findings.Must(shops is [{ Class: "commercial" } shop] && shop.Ground == ground, shops.LastOrDefault()?.Row, $"equipment {piece} must come from exactly one shop, on {ground}");
        }
    }

    static void CheckBonds(Balance balance, Findings findings)
    {
        foreach ((string key, int members, string kind, int island) in Bonds)
        {
            List<Building> bound = balance.Buildings.FindAll(building => building.Row.Words("fetters").Contains(key));
            findings.Must(bound.Count == members, bound.LastOrDefault()?.Row, $"bond {key} has {bound.Count} members instead of {members}");
            string[] grounds = balance.Islands[island]["surfaceTypes"].Split(',');
            foreach (Building building in bound)
            {
                findings.Must(building.FirstLevel <= LevelAtDeparture[island], building.Row, $"bond {key}: the building unlocks only after the player has moved on");
                findings.Must(kind == "" ? building.Class is "residential" or "commercial" or "community" : building.Class == kind, building.Row, $"bond {key} takes no {building.Class} building");
                findings.Must(grounds.Contains(building.Ground), building.Row, $"bond {key}: its island has no {building.Ground}");
            }
        }
        foreach (Building building in balance.Buildings)
            findings.Must(building.Row.Words("fetters").GroupBy(key => key[..3]).All(island => island.Count() == 1), building.Row, "the building stands in two bonds of one island");
    }
}
