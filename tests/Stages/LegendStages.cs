namespace Lanting;

/// <summary>What stands, what could, and what is still locked on a lived-in island.</summary>
public class FetterPopupStage : Stage
{
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        yield return new TownStage().Show(model);
        model.Game!.PopupManager.RequestPopup(new FetterPopupRequest());
    }
}

/// <summary>A player of rank 3 with a full bag and a chest of clothes, half-way to the next rank.</summary>
public class PracticeStage : Stage
{
    public override float SecondsToSettle => 4;

    protected virtual string Worn => "4,4,4";

    public override IEnumerator Show(Model model)
    {
        (UserInfo.level, UserInfo.Level_xl, UserInfo.Level_xljd) = (14, 3, 372);
        for (int i = 0; i < 27; i++) UserInfo.SetXLSP(i, i < 12 ? 14 - i : 0);
        for (int i = 0; i < 45; i += 2) UserInfo.SetZBs(i, 1 + i % 3);
        UserInfo.Level_zb = Worn;
        model.Game!.GameState.EarnCurrencies(Currencies.Parse("SilverKey,200,GoldKey,20"), CurrenciesEarnedReason.CheatMenu, null);
        model.Game!.PopupManager.RequestPopup(new XiuLianPopupRequest());
        yield return Wait.Seconds(0.5f);
    }
}

public class WardrobeStage : PracticeStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        PopupManagerView.Instance.GetPopup<XiuLianPopup>()!.View.GetInChildren<TabView>()!.SetActiveTab(XiuLianPopup.HuanZhuang);
        Press("Set4");
    }
}

/// <summary>Pieces of different sets.</summary>
public sealed class MixedClothesStage : WardrobeStage
{
    protected override string Worn => "4,6,8";
}

public sealed class HerbBagStage : PracticeStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        Press("Backpack");
        Press("Herb1");
    }
}

/// <summary>The rank is full, the herbs are there.</summary>
public class BreakThroughStage : PracticeStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        UserInfo.Level_xljd = 600;
        for (int i = 6; i < 9; i++) UserInfo.SetXLSP(i, 9);
        PopupManagerView.Instance.GetPopup<XiuLianPopup>()!.View.GetInChildren<TabView>()!.SetActiveTab(XiuLianPopup.HuanZhuang);
        PopupManagerView.Instance.GetPopup<XiuLianPopup>()!.View.GetInChildren<TabView>()!.SetActiveTab(XiuLianPopup.XiuLian);
        Press("BreakThrough");
    }
}

public sealed class NewRankStage : BreakThroughStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        Press("TuPo");
    }
}

/// <summary>A fetter of the first island.</summary>
public sealed class BondsStage : Stage
{
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        yield return new FetterPopupStage().Show(model);
        yield return Wait.Seconds(0.5f);
        PopupManagerView.Instance.GetPopup<FetterPopup>()!.View.GetInChildren<TabView>()!.SetActiveTab(1);
    }
}

/// <summary>The last house of a fetter has just come to its neighbours.</summary>
public sealed class BondMadeStage : Stage
{
    public override float SecondsToSettle => 1.9f;

    public override IEnumerator Show(Model model)
    {
        List<BuildingProperties> kinds = model.Game!.Properties.AllBuildingProperties.FindAll(kind => kind.IsHasJiBan("jb13"));
        TownPlan plan = new TownPlan(model).Road(RoadType.Road, 8, 15, 23, 15);
        for (int i = 1; i < kinds.Count; i++) plan.Building(kinds[i].BaseKey, 9 + i * 3, 14);
        yield return plan.Open();
        Builder builder = IsometricIsland.Current!.Builder;
        builder.BeginBuild(kinds[0], true, true, true);
        yield return Wait.Seconds(1);
        builder.FinishBuild(null);
    }
}

/// <summary>Beside the player stands what fetters, practice and clothes add; practice is open, friends are not yet.</summary>
public sealed class RingsStage : DisplayStage
{
    public override IEnumerator Show(Model model)
    {
        (UserInfo.level, UserInfo.Level_xl, UserInfo.Level_zb) = (13, 3, "4,4,4");
        yield return base.Show(model);
        GameEvents.Invoke(new IslandRearrangedEvent(IsometricIsland.Current!));
        model.Game!.GameState.VisuallyLevelledUp(13);
        yield return Wait.Seconds(1);
        model.Game!.PopupManager.CloseAllOpenPopups(true);
        yield return Wait.Seconds(0.2f);
        Scenes.FindObject("Gongnengjiesuo")!.Need<Gongnengjiesuo>().Hide();
    }
}
