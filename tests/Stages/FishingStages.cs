/*
 * Brings the fishing game to one moment after another. The stages build on each other: each Show
 * runs its base's first and then goes a step further, from the town with the event begun to the
 * popup, the countdown, and a catch or the end. The stages that catch start the minigame
 * themselves and then play by watching the marker.
 */
namespace Lanting;

/// <summary>An hour of fishing over the open bay: spots, their signs and the button that counts down.</summary>
public class FishingStage : Stage
{
    public override float SecondsToSettle => 2.5f;

    public override IEnumerator Show(Model model)
    {
        model.Game!.TutorialManager.QuitTutorial();
        StorageController.GameRoot.GetStorageDict("TutorialManager").GetStorageDict("15").Set("IsCompleted", true);
        yield return new TownPlan(model).Road(RoadType.Road, 10, 15, 21, 15).Building("grassHouse01", 13, 14).Building("grassHouse03", 17, 14, level: 4).Open();
        Begin(model.Game);
        yield return Wait.Seconds(1);
    }

    /// <summary>A rod, paid for an hour that begins now.</summary>
    public static void Begin(Game game)
    {
        // The order matters: the currency must be in the purse before the start cost is taken, and
        // the quest starts once that is paid.
        game.GameState.GiveCurrencies(new Currencies(GameState.FishingRodCurrency, 2), CurrenciesEarnedReason.CheatMenu);
        game.GameState.SpendCurrencies(game.FishingEvent.FishingQuest!.StartCost, CurrenciesSpentReason.SpecialQuest);
        game.FishingEvent.FishingQuest.StartQuest();
    }
}

/// <summary>The first page of the game at the reel.</summary>
public class FishingStartStage : FishingStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        // Needs at least one spot in the scene by now, as the first is taken.
        Scenes.FindAll<FishingLocation>()[0].OnClicked();
    }
}

/// <summary>The countdown over the spot.</summary>
public class FishingCountdownStage : FishingStartStage
{
    public override float SecondsToSettle => 1.2f;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        yield return Wait.Seconds(1);
        Scenes.FindFirst<FishingMinigamePopup>()!.OnStartClicked();
    }
}

/// <summary>In the middle of the game, with a fish just caught.</summary>
public abstract class FishingCatchStage(int fish) : FishingCountdownStage
{
    public override float SecondsToSettle => 0.08f;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        FishingMinigame game = model.Game!.FishingEvent.StartMinigame();
        yield return Wait.Until(() => game.IsPlaying);
        // Asks the area what a catch at the marker's place would give and waits for the wanted
        // answer: 0 for a miss, 1 for green, 2 for yellow.
        yield return Wait.Until(() => game.CanCatch && game.Area.CatchFish(game.MarkerPosition) == fish);
        game.CatchFish();
    }
}

public sealed class FishingMissStage() : FishingCatchStage(0);
public sealed class FishingGreenStage() : FishingCatchStage(1);
public sealed class FishingYellowStage() : FishingCatchStage(2);

/// <summary>A good catch is counted.</summary>
public sealed class FishingEndStage : FishingCountdownStage
{
    public override float SecondsToSettle => 7;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        FishingMinigame game = model.Game!.FishingEvent.StartMinigame();
        yield return Wait.Until(() => game.IsPlaying);
        // Catches where the area promises a fish, until the score is 9 or the game has stopped by
        // itself. The null lets a frame pass between two looks, without which the marker could not
        // move on.
        while (game.Score < 9 && game.IsPlaying)
        {
            if (game.CanCatch && game.Area.CatchFish(game.MarkerPosition) > 0) game.CatchFish();
            yield return null;
        }
        game.StopPlaying();
    }
}
