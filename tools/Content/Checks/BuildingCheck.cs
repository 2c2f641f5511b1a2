namespace Lanting.Content;

/// <summary>Prices, lists by level, and the first steps of a new player.</summary>
static class BuildingCheck
{
    const int GuidedExperience = 15, CashLeftAfterFirstSteps = 300, MostCashForASilverKey = 2500, LastSavedFor = 13;
    const double VisiblyMore = 1.06;

    static readonly string[] Grounds = ["Grass", "Snow", "Sand", "Water", "Beach", "Rock", "Mud", "AnyTypeOfLand"];

    public static Findings Run(Balance balance)
    {
        Findings findings = [];
        foreach (Building building in balance.Buildings) Check(building, balance, findings);
        foreach (Row tile in balance.Tiles) findings.Must(tile["blocksX"] == tile["blocksY"], tile, "footprints are square");
        foreach (IGrouping<string, Building> ground in balance.Buildings.Where(building => building.Class == "commercial").GroupBy(building => building.Ground))
            CheckShops([.. ground.OrderBy(shop => shop.Price)], findings);
        CheckFirstShops(balance, findings);
        CheckVoyages(balance, findings);
        CheckSteps(balance, "residential", home => home.People[0], findings);
        CheckSteps(balance, "community", place => place.Happiness[0], findings);
        CheckGardens(balance, findings);
        CheckFirstSteps(balance, findings);
        return findings;
    }

    static void Check(Building building, Balance balance, Findings findings)
    {
        Row row = building.Row;
        int upgrades = building.MaxLevel;
        findings.Must(Grounds.Contains(building.Ground), row, $"there is no ground \"{building.Ground}\"");
        findings.Must(building.Cost > 0, row, "the building has no price");
        findings.Must(row.Int("size") > 0, row, "the building covers no ground");
        findings.Must(upgrades > 0 || building.Class == "decoration", row, "the building has no upgrades");
        findings.Must(building.Class != "commercial" || row.Int("cycleSeconds") >= 1, row, "a shop needs a cycle of a second or more");
        findings.Must(building.Profit.Length == building.Jobs.Length, row, "work and profit belong together");
        findings.Must(building.PaidInGold || row.Number("silverKeyPrice") == 0 || row.Number("silverKeyPrice") * MostCashForASilverKey >= building.Cost, row,
            "chests and key deals would give it away: its price in silver keys is too low");
        findings.Must(building.FirstLevel <= balance.Levels.Count, row, "no player reaches the level that unlocks it");

        CheckRising("unlocks", [.. building.Unlocks.Select(level => (long)level)]);
        foreach ((string name, long[] values) in new[]
        {
            ("people", building.People), ("jobs", building.Jobs), ("happiness", building.Happiness), ("profitCash", building.Profit),
            ("boostPercent", building.BoostPercent), ("boostTiles", building.BoostTiles), ("upgradeCash", building.UpgradeCash),
            ("upgradeSeconds", building.UpgradeSeconds), ("gold for upgrades", building.UpgradeGold)
        }) CheckRising(name, values);

        void CheckRising(string name, long[] values) =>
            findings.Must(values.Zip(values.Skip(1)).All(pair => pair.First <= pair.Second), row, $"{name} falls with the level");
    }

    /// <summary>Whoever pays more earns no less for a minute of play, and doesn't click more often for it.</summary>
    static void CheckShops(Building[] shops, Findings findings)
    {
        foreach ((Building cheaper, Building dearer) in shops.Zip(shops.Skip(1)))
        {
            findings.Must(Seconds(dearer) >= Seconds(cheaper), dearer.Row, $"it is emptied more often than {cheaper.Key}, which is cheaper");
            findings.Must(dearer.Profit[0] * Seconds(cheaper) >= cheaper.Profit[0] * Seconds(dearer), dearer.Row, $"it earns less a minute than {cheaper.Key}, which is cheaper");
        }
    }

    /// <summary>In his first hours a player saves for the next shop, on whatever ground it stands.</summary>
    static void CheckFirstShops(Balance balance, Findings findings)
    {
        Building[] shops = [.. balance.Buildings.Where(building => building.Class == "commercial" && building.FirstLevel <= LastSavedFor).OrderBy(shop => shop.FirstLevel)];
        foreach ((Building before, Building next) in shops.Zip(shops.Skip(1)))
            findings.Must(next.Profit[0] * Seconds(before) >= VisiblyMore * before.Profit[0] * Seconds(next), next.Row, $"it earns hardly more a minute than {before.Key}: nobody would save for it");
    }

    /// <summary>Who sails on shan't become poorer: what an earlier island sells at half the price never earns more a minute.</summary>
    static void CheckVoyages(Balance balance, Findings findings)
    {
        List<string[]> islands = [.. balance.Islands.Select(island => island["surfaceTypes"].Split(','))];
        Building[] shops = [.. balance.Buildings.Where(building => building.Class == "commercial")];
        Blame(shops, (early, late) => !early.PaidInGold && HomeOf(early) < HomeOf(late) && early.Price * 2 <= late.Price && early.Profit[0] * Seconds(late) > late.Profit[0] * Seconds(early), findings,
            early => $"it earns less a minute than {early.Key}, which an earlier island sells at half the price", late => $"it earns more a minute than {late.Key}, which a later island sells at twice the price");

        int HomeOf(Building shop) => islands.FindIndex(grounds => grounds.Contains(shop.Ground));
    }

    static long Seconds(Building shop) => shop.Row.Int("cycleSeconds");

    /// <summary>Nobody would build what comes later, costs more, takes as much room and gives less.</summary>
    static void CheckSteps(Balance balance, string type, Func<Building, long> gives, Findings findings)
    {
        Building[] kinds = [.. balance.Buildings.Where(building => building.Class == type && !building.PaidInGold)];
        Blame(kinds, (early, late) => early.Ground == late.Ground && early.FirstLevel <= late.FirstLevel && early.Cost <= late.Cost
                && early.Row.Int("size") <= late.Row.Int("size") && gives(early) > gives(late), findings,
            early => $"it gives less than {early.Key}, which is cheaper and comes earlier", late => $"it gives more than {late.Key}, which is dearer and comes later");
    }

    /// <summary>One slip is at odds with many: of two rows that don't agree, the one that agrees with fewer others is named, and no other for its sake.</summary>
    static void Blame(Building[] kinds, Func<Building, Building, bool> isBetter, Findings findings, Func<Building, string> tooLittle, Func<Building, string> tooMuch)
    {
        List<(Building Early, Building Late)> odds = [.. from late in kinds from early in kinds where isBetter(early, late) select (early, late)];
        while (odds.Count > 0)
        {
            Building slip = odds.SelectMany(pair => new[] { pair.Late, pair.Early }).GroupBy(kind => kind).MaxBy(pairs => pairs.Count())!.Key;
            (Building early, Building late) = odds.Find(pair => pair.Late == slip || pair.Early == slip);
            findings.Add(new Finding(slip.Row, slip == late ? tooLittle(early) : tooMuch(late)));
            odds.RemoveAll(pair => pair.Late == slip || pair.Early == slip);
        }
    }

    /// <summary>They need no road, no crane and no time. If they were the cheaper joy, too, nobody would build anything else in his first hours.</summary>
    static void CheckGardens(Balance balance, Findings findings)
    {
        foreach (Building garden in balance.Buildings.Where(building => building.Class == "decoration" && building.Row.Int("size") > 1 && building.FirstLevel <= LastSavedFor))
        {
            Building? dearer = balance.Buildings.Find(place => place.Class == "community" && !place.PaidInGold && place.FirstLevel <= garden.FirstLevel && place.Cost * garden.Happiness[0] > garden.Cost * place.Happiness[0]);
            findings.Must(dearer == null, garden.Row, $"it pleases more for its price than {dearer?.Key}, which needs a road and time");
        }
    }

    /// <summary>The advisor leads to the first home, shop and community building. They must be clear, affordable, and done before level 2.</summary>
    static void CheckFirstSteps(Balance balance, Findings findings)
    {
        double experience = GuidedExperience, cost = 0;
        foreach (string kind in new[] { "residential", "commercial", "community" })
        {
            List<Building> first = balance.Buildings.FindAll(building => building.Class == kind && building.FirstLevel <= 1);
            if (first is not [{ Ground: "Grass", PaidInGold: false } only] || only.Row.Int("size") > 3)
            {
                findings.Add(new Finding(first.LastOrDefault()?.Row, $"level 1 needs exactly one {kind} building, small, on grass and for cash"));
                continue;
            }
            cost += only.Cost;
            experience += only.Row.Number("buildXP");
        }
        Row start = balance.Rewards.Find(row => row["key"] == "startStandard" && row["name"] == "startBalance")!;
        findings.Must(Amounts.Of(start["value"], "Cash") - cost >= CashLeftAfterFirstSteps, start, "the first three buildings leave no money");
        findings.Must(experience < balance.Levels[1].Number("xpNeeded"), balance.Levels[1], "level 2 comes before the advisor has finished");
    }
}
