namespace Lanting;

/// <summary>The story's task under way.</summary>
public class StoryStage : Stage
{
    public override float SecondsToSettle => 2;

    /// <summary>Five people live here: enough for nothing but the first houses.</summary>
    protected virtual int Quest => 13;

    public override IEnumerator Show(Model model)
    {
        GameInfo.SetQuestNum((int)StoryQuests.Island, Quest);
        yield return new TownPlan(model).Road(RoadType.Road, 10, 15, 21, 15).Building("grassHouse01", 13, 14).Building("grassHouse16", 17, 14, level: 4).Open();
        yield return Wait.Seconds(1);
    }
}

/// <summary>The last task of a chapter is paid, the next chapter begins.</summary>
public sealed class NewChapterStage : StoryStage
{
    protected override int Quest => 42;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        GameInfo.SetQuestNum((int)StoryQuests.Island, Quest + 1);
    }
}

/// <summary>All tasks are done, and all talks were heard.</summary>
public sealed class TaleEndStage : StoryStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        GameInfo.SetQuestNum((int)StoryQuests.Island, 159);
    }
}

/// <summary>Two people speak of the next task.</summary>
public sealed class StoryTalkStage : StoryStage
{
    protected override int Quest => 7;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        StoryQuests story = model.Game!.StoryQuests;
        story.Claim([story.Current!], new FlyingCurrenciesData(this, 1));
        yield return Wait.Seconds(1);
    }
}

/// <summary>A finished one, its reward still to be taken.</summary>
public sealed class StoryDoneStage : StoryStage
{
    protected override int Quest => 1;
}

/// <summary>The reward on the table.</summary>
public class StoryRewardStage : StoryStage
{
    protected override int Quest => 5;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        EventSystem.Press(Scenes.FindFirst<JuQingAndRenWu>()!.Owner.Find("Story")!);
    }
}

/// <summary>One that isn't finished: what it takes, what it pays, and the way there.</summary>
public sealed class StoryTaskStage : StoryRewardStage
{
    protected override int Quest => 17;
}

/// <summary>Several tasks were done before their turn came.</summary>
public sealed class StoryRewardsStage : StoryRewardStage
{
    protected override int Quest => 39;

    public override IEnumerator Show(Model model)
    {
        Deeds.Set(StoryQuests.Island, Deed.Upgrade, 8);
        Deeds.Set(StoryQuests.Island, Deed.Income, 36);
        UserInfo.level = 6;
        yield return base.Show(model);
    }
}

/// <summary>Somebody with a problem has told it; now he looks at the player.</summary>
public class CitizenStage : Stage
{
    public override float SecondsToSettle => 3;

    /// <summary>None answers yet.</summary>
    protected virtual string? Answer => null;

    public override IEnumerator Show(Model model)
    {
        Scenes.FindObject("RandomEvents")!.Need<RandomEvents>().Tell(0);
        yield return Wait.Until(() => TalkView.Instance.IsTalking);
        if (Answer == null) yield break;
        while (TalkView.Instance.IsTalking) TalkView.Instance.Tap();
        yield return Wait.Seconds(1);
        if (Answer != "") EventSystem.Press(Scenes.FindFirst<RandomEvents>()!.Owner.Find("View/Answers/" + Answer)!);
    }
}

public sealed class CitizenAsksStage : CitizenStage
{
    protected override string Answer => "";
}

public sealed class CitizenThanksStage : CitizenStage
{
    protected override string Answer => "Help";
}

/// <summary>The tale asks for land: the advisor has led to a sign, and the hand points at it.</summary>
public sealed class LandLessonStage : StoryStage
{
    protected override int Quest => 9;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        StoryQuests story = model.Game!.StoryQuests;
        story.Claim([story.Current!], new FlyingCurrenciesData(null, 1));
        TutorialDialog advisor = Scenes.FindObject("TutorialDialog")!.Need<TutorialDialog>();
        while (Scenes.FindObject("TutorialPointer")!.Find("Pointer") is { Active: false })
        {
            TalkView.Instance.Tap();
            if (advisor.Owner.Active) advisor.OnContinueClicked();
            yield return Wait.Seconds(0.3f);
        }
    }
}

/// <summary>Somebody was asked what he wants, and the player can't pay the stake.</summary>
public sealed class CitizenTooDearStage : StoryStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        GameState purse = model.Game!.GameState;
        purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevel(7)), CurrenciesEarnedReason.CheatMenu, null);
        GameEvents.Invoke(new CitizenStoryEvent(0));
        yield return Wait.Seconds(0.1f);
        model.Game.PopupManager.RequestPopup(new SettingsPopupRequest());
        yield return Wait.Seconds(2);
        model.Game.PopupManager.CloseAllOpenPopups(true);
        purse.SpendCurrencies(Currency.CashCurrency(purse.Balance.GetValue(GameState.CashCurrency)), CurrenciesSpentReason.CheatMenu);
        Scenes.FindObject("Citizen")!.Need<ButtonGridTileIcon>().OnClicked();
    }
}

/// <summary>Somebody wants to talk, and waits at his house.</summary>
public sealed class CitizenWaitsStage : Stage
{
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        yield return StreetsStage.Town(model).Open();
        IsometricIsland.Current!.BuildingsOnIsland.OfType<KVOResidentialBuilding>().MinBy(home => Vector3.DistanceSquared(home.Transform.Position, Camera.Main!.Transform.Position))!
            .GridTileIconManager.SetIcon<ButtonGridTileIcon>(GridTileIconType.Citizen);
    }
}
