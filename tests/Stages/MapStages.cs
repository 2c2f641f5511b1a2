namespace Lanting;

/// <summary>The map as a player sees it who has opened three islands.</summary>
public class MapStage : Stage
{
    public override string Scene => "Map";
    public override float SecondsToSettle => 2;

    protected virtual int OpenIslands => 3;

    public override IEnumerator Show(Model model)
    {
        yield return Pictures.Load(ScenePictures.Map);
        GameInfo.landUnlockNum = OpenIslands;
        model.Game!.WorldMap.Airship.InstantTravel(IslandExtensions.GetIsland(OpenIslands - 1), Currency.GoldCurrency(0), CurrenciesSpentReason.IslandUnlock, _ => { });
        yield return Wait.Seconds(1.5f);
    }

    protected static void Tap(IslandId island) => EventSystem.Press(Scenes.FindFirst<WorldMapView>()!.GetWorldMapIsland(island)!.Owner);
}

/// <summary>The first glance of a newcomer: one island waits, the others lie in the mist.</summary>
public sealed class FirstMapStage : Stage
{
    public override string Scene => "Map";
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        yield return Pictures.Load(ScenePictures.Map);
    }
}

/// <summary>An open island is chosen.</summary>
public sealed class MapIslandStage : MapStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        Tap(IslandId.Island02);
    }
}

/// <summary>The next island can be had: its two prices.</summary>
public sealed class MapPricesStage : MapStage
{
    protected override int OpenIslands => 1;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        model.Game!.GameState.GiveCurrencies(new Currencies([Currency.GoldCurrency(60)]), CurrenciesEarnedReason.CheatMenu);
        NewestIsland.Reach(level: 20, buildings: 40, people: 1600, employees: 1400, happiness: 5000);
        Tap(IslandId.Island02);
        yield return Wait.Seconds(1);
        Scenes.FindObject("Unlock")!.Need<OverlayButton>().OnClick();
    }
}

/// <summary>The airship can be sent to an open island, at once or, as here, on a way that takes time.</summary>
public sealed class MapAirshipStage : MapStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        Tap(IslandId.Island02);
        yield return Wait.Seconds(1);
        IslandGoToOverlay goTo = Scenes.FindFirst<OverlayManager>()!.CreateOverlay<IslandGoToOverlay>(Scenes.FindObject("Island02")!, IslandGoToOverlay.Template);
        goTo.Initialize(Camera.Main!, model.Game!, model.Game!.WorldMap.IslandConnectionGraph.GetTravelTimeBetweenIslands(IslandId.Island01, IslandId.Island02));
        goTo.Show();
    }
}

/// <summary>It can't be had yet: what is still missing.</summary>
public sealed class MapConditionsStage : MapStage
{
    protected override int OpenIslands => 1;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        NewestIsland.Reach(level: 9, buildings: 12, people: 620, employees: 410, happiness: 5100);
        UnlockCoditionBuilding.Instance.Show(model.Game!.Properties.Islands[1]);
    }
}

/// <summary>The tale is over, and from the first island the second one works towards the third: whose joy that takes is told.</summary>
public sealed class NextIslandStage : DisplayStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        GameInfo.SetQuestNum((int)StoryQuests.Island, 159);
        GameInfo.landUnlockNum = 2;
        NewestIsland.Reach(level: 30, buildings: 90, people: 5000, employees: 5000, happiness: 1186);
    }
}
