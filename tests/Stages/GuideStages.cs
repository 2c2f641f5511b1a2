/*
 * Brings the guides to the steps worth looking at. The stages of the opening start guided and let
 * the tale or the guide run, or hurry it on. GuideStage and GuideStoryStage instead open a small
 * town, wait until the cinematic effect is over and then force a guide; their subclasses choose
 * its type and its step or quest, and fill in Plan, Open or Go. TutorialManager holds the active
 * guide, on which the later calls work.
 */
namespace Lanting;

/// <summary>A newcomer is welcomed.</summary>
public sealed class GuideWelcomeStage : Stage
{
    public override bool IsGuided => true;
    public override float SecondsToSettle => 2;

    public override IEnumerator Show(Model model)
    {
        yield return Pictures.Load("portrait 2");
    }
}

/// <summary>The tale's opening, told on the boat within sight of the island.</summary>
public class OpeningStage : Stage
{
    public override string Scene => "Map";
    public override bool IsGuided => true;
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        // Returns once the talk has begun, so that GuideMapStage can tap from there on.
        yield return Wait.Until(() => TalkView.Instance.IsTalking);
    }
}

/// <summary>The hand on the map, at the island where all begins. Before it the tale's opening is told.</summary>
public sealed class GuideMapStage : OpeningStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        // One tap a frame; without the null the talk would get no frame in which to go on.
        while (TalkView.Instance.IsTalking)
        {
            TalkView.Instance.Tap();
            yield return null;
        }
    }
}

/// <summary>The hand in the shop, over the first home.</summary>
public sealed class GuideShopStage : Stage
{
    public override bool IsGuided => true;
    public override float SecondsToSettle => 3;

    /// <summary>
    /// The loop over the welcome has no pause, so GoOn must itself move the guide along. It ends
    /// when another guide, or none, is active.
    /// </summary>
    public override IEnumerator Show(Model model)
    {
        while (model.Game!.TutorialManager.ActiveTutorial is Guide { TutorialType: TutorialType.Start } welcome) welcome.GoOn();
        yield return Wait.Seconds(1);
        model.Game.PopupManager.RequestPopup(new ShopPopupRequest());
    }
}

/// <summary>The last step of the opening guide: the first home waits for its ribbon to be cut.</summary>
public sealed class GuideRibbonStage : Stage
{
    public override bool IsGuided => true;
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        yield return new TownPlan(model).Road(RoadType.Road, 12, 14, 20, 14).Building("grassHouse05", 15, 13, state: BuildingState.WaitingForConstructionFinish)
            .Building("grassBakery", 18, 13, state: BuildingState.WaitingForConstructionFinish).Building("grassKindergarten", 15, 17, state: BuildingState.WaitingForConstructionFinish).Open();
        yield return Wait.While(() => CinematicEffect.Instance.IsShowing);
        // The guide goes on over steps that point at nothing and halts at the first that points at
        // something, or when no guide is active.
        TutorialManager guides = model.Game!.TutorialManager;
        while (guides.ActiveTutorial is Guide { Step.PointsAt: null } guide) guide.GoOn();
        // That step is expected to belong to the JianCai guide; anything else, even no guide, is
        // logged as an error.
        if (guides.ActiveTutorial?.TutorialType != TutorialType.JianCai) Log.Error("The opening guide stops before its end.");
    }
}

/// <summary>A small street in which one guide has come to the step worth looking at.</summary>
public abstract class GuideStage(TutorialType type, int step) : Stage
{
    public override float SecondsToSettle => 3;

    /// <summary>
    /// Plan comes before the town opens, as the buildings are placed then. Open comes after the
    /// cinematic effect and before the guide, so that a window it asks for has 0.6 seconds to
    /// appear before the guide points into it.
    /// </summary>
    public override IEnumerator Show(Model model)
    {
        TownPlan plan = new TownPlan(model).OwnEverything().Road(RoadType.Road, 20, 24, 34, 24);
        Plan(plan);
        yield return plan.Open();
        yield return Pictures.Load("portrait 2");
        yield return Wait.While(() => CinematicEffect.Instance.IsShowing);
        Open(model.Game!);
        yield return Wait.Seconds(0.6f);
        TutorialManager guides = model.Game!.TutorialManager;
        // The guide is marked as not completed, then made the active one, and last sent to its
        // step. GoTo works on the active guide, so it cannot come earlier.
        guides.Find(type)!.IsCompleted = false;
        guides.ForceTutorial(type);
        ((Guide)guides.ActiveTutorial!).GoTo(step);
    }

    /// <summary>
    /// An override replaces these five buildings altogether; the road is laid by Show.
    /// </summary>
    protected virtual void Plan(TownPlan plan) =>
        plan.Building("grassHouse05", 26, 23, 2).Building("grassHouse02", 29, 23, 1).Building("grassBakery", 26, 27, 3).Building("grassKindergarten", 31, 27, 1).Building("grassHouse02", 32, 23, 1);

    protected virtual void Open(Game game) { }

    /// <summary>
    /// Takes the first building of the type on the island and throws if there is none, so Plan must
    /// place one.
    /// </summary>
    protected static void OpenWindow<T>(Game game) where T : KVOBuilding =>
        game.PopupManager.RequestPopup(new BuildingPopupRequest(IsometricIsland.Current!.BuildingsOnIsland.OfType<T>().First(), BuildingPopupContent.Upgrade));
}

public sealed class GuideMoveStage() : GuideStage(TutorialType.Move, 2);

public sealed class GuideWindowStage() : GuideStage(TutorialType.Move, 8)
{
    protected override void Open(Game game) => OpenWindow<KVOResidentialBuilding>(game);
}

public sealed class GuideWarehouseStage() : GuideStage(TutorialType.CangKu, 3)
{
    protected override void Open(Game game) => game.PopupManager.RequestPopup(new BuildingWarehousePopupRequest());
}

public sealed class GuideJoyStage() : GuideStage(TutorialType.SheShi, 3)
{
    protected override void Open(Game game) => OpenWindow<KVOCommunityBuilding>(game);
}

public sealed class GuideGlassStage() : GuideStage(TutorialType.Watch, 6);

/// <summary>Only this guide, or all there are?</summary>
public sealed class GuideSkipStage() : GuideStage(TutorialType.Watch, 6)
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        Scenes.FindFirst<TutorialManagerView>()!.OnQuitTutorialClicked();
    }
}

/// <summary>The hand at a button that a new level has unlocked.</summary>
public abstract class LevelGuideStage(TutorialType type, int step, int level) : GuideStage(type, step)
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        // The new level brings the first present of the day, too.
        yield return Wait.Seconds(1);
        // Clears away what the new level has opened over the guide, after a second in which it
        // could appear.
        model.Game!.PopupManager.CloseAllOpenPopups(true);
        yield return Wait.Seconds(0.2f);
        // Open has hidden it already; it is hidden again in case the new level has shown it since.
        Scenes.FindObject("Gongnengjiesuo")!.Need<Gongnengjiesuo>().Hide();
    }

    protected override void Open(Game game)
    {
        // Runs before GuideStage forces the guide, so the level is reached when the guide starts.
        UserInfo.level = level;
        game.GameState.VisuallyLevelledUp(level);
        Scenes.FindObject("Gongnengjiesuo")!.Need<Gongnengjiesuo>().Hide();
    }
}

public sealed class GuideCultivationStage() : LevelGuideStage(TutorialType.XiuLian, 2, Gongnengjiesuo.CultivationLevel);
public sealed class GuideFriendsStage() : LevelGuideStage(TutorialType.HaoYou, 2, Gongnengjiesuo.FriendsLevel);

public sealed class GuideFettersStage() : LevelGuideStage(TutorialType.TianGongLu, 3, 17)
{
    protected override void Plan(TownPlan plan)
    {
        // Four rows of five houses, two rows on either side of the road at 24: 23 and 19 for the
        // first ten, 27 and 31 for the rest. House 7 stands at 26, 19.
        for (int i = 0; i < 20; i++) plan.Building("grassHouse02", 20 + i % 5 * 3, i < 10 ? 23 - i / 5 * 4 : 27 + (i - 10) / 5 * 4, 1);
    }
}

/// <summary>A new level has opened a feature.</summary>
public sealed class UnlockedStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        Scenes.FindObject("Gongnengjiesuo")!.Need<Gongnengjiesuo>().Show(Gongnengjiesuo.Cultivation);
        yield break;
    }
}

/// <summary>Trade, as the story will introduce it.</summary>
public sealed class GuideTradeStage : GuideStoryStage
{
    protected override TutorialType Type => TutorialType.CurrencyConversion;
    protected override int Quest => AllGuides.TradeTask;

    protected override void Go(Tutorial guide) => ((Guide)guide).GoOn();
}

/// <summary>The first chest of the shop.</summary>
public sealed class GuideChestStage : GuideStoryStage
{
    protected override TutorialType Type => TutorialType.TreasureChest;
    protected override int Quest => TreasureChestTutorial.Quest;
}

public abstract class GuideStoryStage : Stage
{
    public override float SecondsToSettle => 3;

    protected abstract TutorialType Type { get; }
    protected abstract int Quest { get; }

    public override IEnumerator Show(Model model)
    {
        yield return new TownPlan(model).OwnEverything().Road(RoadType.Road, 20, 24, 34, 24).Building("grassHouse05", 26, 23, 2).Building("grassBakery", 26, 27, 3).Open();
        yield return Pictures.Load("portrait 2");
        yield return Wait.While(() => CinematicEffect.Instance.IsShowing);
        // Quest and currency are set before the guide is forced, so that it starts with the story
        // at its quest and 50 of SilverKeyCurrency given.
        GameInfo.SetQuestNum((int)IslandId.Island01, Quest);
        model.Game!.GameState.GiveCurrencies(new Currencies([new Currency(GameState.SilverKeyCurrency, 50)]), CurrenciesEarnedReason.Quest);
        model.Game!.TutorialManager.ForceTutorial(Type);
        Go(model.Game.TutorialManager.ActiveTutorial!);
    }

    /// <summary>
    /// Does nothing unless overridden, which leaves the guide where ForceTutorial has put it.
    /// </summary>
    protected virtual void Go(Tutorial guide) { }
}

/// <summary>The first hour of fishing has begun, and the advisor leads to a spot.</summary>
public sealed class GuideFishingStage : Stage
{
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        yield return Pictures.Load("portrait 2");
        yield return Wait.While(() => CinematicEffect.Instance.IsShowing);
        // No guide is forced here: it is left to follow from the start of the event.
        FishingStage.Begin(model.Game!);
    }
}
