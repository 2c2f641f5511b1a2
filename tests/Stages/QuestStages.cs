namespace Lanting;

/// <summary>The long list of tasks in a town that has begun: some wait for their reward.</summary>
public class QuestsStage : Stage
{
    public override float SecondsToSettle => 3;

    protected virtual bool IsDaily => false;

    public override IEnumerator Show(Model model)
    {
        yield return new TownPlan(model).Road(RoadType.Road, 10, 15, 21, 15).Building("grassHouse01", 13, 14).Building("grassHouse03", 17, 14, level: 4).Open();
        GameStats stats = model.Game!.GameStats;
        stats.AddGlobalBuildingsBuilt(14);
        stats.TimesCollected += 37;
        stats.AddNumberOfUpgrades(9);
        yield return Wait.Seconds(1);
        model.Game.QuestsManager.DailyQuestsManager.DailyQuests.FirstOrDefault(quest => quest.State == QuestState.Achieved)?.Collect(null);
        model.Game.PopupManager.CloseAllOpenPopups(true);
        model.Game.PopupManager.RequestPopup(new QuestPopupRequest(IsDaily));
    }
}

/// <summary>Today's tasks and their stars.</summary>
public sealed class DailyQuestsStage : QuestsStage
{
    protected override bool IsDaily => true;
}

/// <summary>Today's tasks as buttons of the display: one is done and paid, one waits for its reward, one has only begun.</summary>
public sealed class QuestButtonsStage : Stage
{
    const float Size = 64;

    public override float SecondsToSettle => 1;

    public override IEnumerator Show(Model model)
    {
        yield return new TownStage().Show(model);
        Game game = model.Game!;
        (game.GameStats.GlobalBuildingsBuilt, game.GameStats.TimesCollected, game.GameStats.NumberOfRoadsBuilt) = (9, 60, 5);
        SceneObject row = Ui.Box(Ui.Canvas(Scenes.Active.Root, "Row", CanvasOrder.Hud), "Quests", Place.Left(Size, 300, 104));
        row.Add(new Column { Spacing = 24, ChildAlign = Align.Center });
        foreach (Quest quest in game.QuestsManager.DailyQuestsManager.DailyQuests)
        {
            SceneObject box = Ui.Box(row, "Quest", Place.Center(Size, Size));
            box.Add(new DailyQuestButton(box)).Initialize(quest, game.PopupManager);
        }
        game.QuestsManager.DailyQuestsManager.DailyQuests.First(quest => quest.State == QuestState.Achieved).Collect(null);
        yield return Wait.Seconds(1);
        game.PopupManager.CloseAllOpenPopups(true);
    }
}

/// <summary>The hour of the fish, not yet begun.</summary>
public class SpecialQuestStage : Stage
{
    protected virtual bool IsStarted => false;

    public override IEnumerator Show(Model model)
    {
        Game game = model.Game!;
        game.GameState.GiveCurrencies(new Currencies(GameState.FishingRodCurrency, 3), CurrenciesEarnedReason.CheatMenu);
        SpecialQuest quest = new(new StorageDictionary(), game.Properties.FishingQuest, game.QuestFactory, game.GameState, game.GameRoutineRunner);
        if (IsStarted)
        {
            quest.StartQuest();
            game.GameState.GiveCurrencies(new Currencies(GameState.FishCurrency, 31), CurrenciesEarnedReason.Fishing);
        }
        game.PopupManager.CloseAllOpenPopups(true);
        game.PopupManager.RequestPopup(new SpecialQuestPopupRequest(quest, Localization.Key("fishing"), "fishing"));
        yield return null;
    }
}

/// <summary>In the middle of it.</summary>
public sealed class SpecialQuestRunningStage : SpecialQuestStage
{
    protected override bool IsStarted => true;
}
