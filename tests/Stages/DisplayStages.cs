namespace Lanting;

/// <summary>Everything that stays over the town while playing, with a long purse and something in the warehouse.</summary>
public class DisplayStage : Stage
{
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        yield return new TownStage().Show(model);
        Game game = model.Game!;
        game.GameState.EarnCurrencies(Currencies.Parse("Cash,1284900,Gold,343,XP,32"), CurrenciesEarnedReason.CheatMenu, new FlyingCurrenciesData(null, 0));
        game.CraneManager.AddCranes(1);
        KVOIslandState island = IsometricIsland.Current!.IslandState;
        island.AddHousing(1180);
        island.AddPopulation(1024);
        island.AddHappiness(990);
        island.AddJobs(860);
        island.AddEmployees(796);
        foreach (string key in new[] { "grassHouse01", "grassHouse05" })
            game.BuildingWarehouseManager.SaveBuilding(game.Properties.GetProperties<BuildingProperties>(key)!, 0, false, true, WarehouseSource.Gift);
    }
}

/// <summary>Every button at once, also those whose feature is still to come: they do nothing.</summary>
public sealed class FullDisplayStage : DisplayStage
{
    public override void Prepare()
    {
        HUDEntry[] all = [.. HUDEntry.All];
        Statics.OnReset(() => all.CopyTo(HUDEntry.All, 0));
        for (int i = 0; i < all.Length; i++)
        {
            if (all[i].Create != null) continue;
            bool isFleeting = all[i].Group == HUDGroup.Offers || all[i].Name == "Fishing";
            HUDEntry.All[i] = all[i] with { Create = disc => isFleeting ? new Fleeting(disc) : new Placeholder(disc) };
        }
    }

    sealed class Placeholder(Button disc) : HUDButton(disc)
    {
        protected override void OnClicked() => ShowNews(3);
    }

    sealed class Fleeting(Button disc) : HUDCountdownButton(disc)
    {
        protected override void OnStart() => StartCountdown(AntiCheatDateTime.UtcNow.AddSeconds(Dice.Range(5, 7200)));
        protected override void OnClicked() => StopCountdown();
    }
}

/// <summary>A reward of everything, shown and not yet taken.</summary>
public sealed class RewardPopupStage : Stage
{
    public override float SecondsToSettle => 6;

    public override IEnumerator Show(Model model)
    {
        JiangLiTanChuang rewards = JiangLiTanChuang.Instance;
        (int Amount, int Item)[] slots = [(250000, 0), (40, 0), (10, 0), (5, 0), (3, 6), (1, 19)];
        for (int slot = 0; slot < slots.Length; slot++) rewards.JiangliContent(slot, slots[slot].Amount, slots[slot].Item);
        rewards.ChuanZhi([model.Game!.Properties.GetProperties<BuildingProperties>("grassHouse05")!]);
        rewards.Show();
        yield break;
    }
}

/// <summary>Two levels at once: the news of the first.</summary>
public sealed class LevelUpStage : Stage
{
    public override float SecondsToSettle => 8;

    public override IEnumerator Show(Model model)
    {
        GameState purse = model.Game!.GameState;
        purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevelsUp(2)), CurrenciesEarnedReason.CheatMenu, new FlyingCurrenciesData(null, 1));
        yield break;
    }
}

/// <summary>Some of the new drawings are for other islands.</summary>
public sealed class LevelUpElsewhereStage : DisplayStage
{
    public override float SecondsToSettle => 8;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        model.Game!.PopupManager.RequestPopup(new LevelUpPopupRequest(24, new Currencies("Cash", 500)));
    }
}

/// <summary>Nobody has seen an amber stone before: it says what it is.</summary>
public sealed class FirstStoneStage : Stage
{
    public override float SecondsToSettle => 4;

    public override IEnumerator Show(Model model)
    {
        model.Game!.GameState.EarnCurrencies(Currency.SilverKeyCurrency(2), CurrenciesEarnedReason.CheatMenu, new FlyingCurrenciesData(null, 1));
        yield break;
    }
}

/// <summary>Sixty icons in the air at once over a full town.</summary>
public sealed class FlightsStage : DisplayStage
{
    public override float SecondsToSettle => 0.5f;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        yield return Wait.Seconds(2);
        List<Building> buildings = IsometricIsland.Current!.BuildingsOnIsland;
        for (int i = 0; i < 10; i++)
            model.Game!.GameState.EarnCurrencies(Currencies.Parse("Cash,1000,Gold,10,XP,2"), CurrenciesEarnedReason.CheatMenu, new FlyingCurrenciesData(buildings[i * buildings.Count / 10], 30));
    }
}

/// <summary>Everything that folds is put away, and the words about happiness open.</summary>
public sealed class FoldedDisplayStage : DisplayStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        Press("Fold");
        Press("FoldSide/Arrow");
        EventSystem.Press(Scenes.FindObject("Happiness")!.Find("Counter")!);
    }
}
