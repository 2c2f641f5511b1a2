/*
 * Compares the buttons that each window names in WaysOn and WaysBack with two tables of expected
 * names. Panels are gathered from the canvases twice, on the welcome screen and in the town, while
 * popups come from PopupManagerView and are opened one by one. Names turns a list of buttons into
 * one string, so that a table entry can be compared directly. A window missing from a table is
 * held to a default, so a new one with other buttons fails until it is entered.
 */
namespace Lanting;

/// <summary>What Enter and Escape press in each window.</summary>
public sealed class AnswerKeyTests
{
    /// <summary>All others have no way on and go back by their cross.</summary>
    static readonly Dictionary<string, (string On, string Back)> Popups = new()
    {
        [nameof(BuildConfirmPopup)] = ("", "Cancel"), // and sets down what costs no ink jade
        [nameof(BuildingPopup1)] = ("Buy", "Close"),
        [nameof(DailyRewardsCollectPopup)] = ("", ""),
        [nameof(FishingMinigamePopup)] = ("Continue", "Close"),
        [nameof(GenericPopup)] = ("Green", "Close Red"),
        [nameof(JiangLiTanChuang)] = ("Take", "Take"),
        [nameof(LevelUpPopup)] = ("Continue", "Continue"),
        [nameof(LinkConfirmPopup)] = ("Confirm", "Close"),
        [nameof(QuestPopup)] = ("Collect", "Close"),
        [nameof(ReceiveRewardPopup)] = ("Collect", "Collect"),
        [nameof(RoadSelectionPopup)] = ("Confirm", "Cancel"),
        [nameof(SpecialQuestPopup)] = ("Collect", "Close"),
        [nameof(TreasureChestPopup)] = ("Collect Double Continue", "Collect Double Continue"),
        [nameof(WheelOfFortunePopup)] = ("Collect", "Close"),
        [nameof(XiuLianPopup)] = ("", "Back Close")
    };

    /// <summary>
    /// The names stand in the order of WaysOn, parted by blanks, and that order counts. A panel
    /// that is not listed must have no way on at all.
    /// </summary>
    static readonly Dictionary<string, string> Panels = new()
    {
        [nameof(AgreementDialog)] = "Accept Back", [nameof(Gongnengjiesuo)] = "Go", [nameof(MessagePanel)] = "Ok", [nameof(NoticeControl)] = "Read", [nameof(RandomEvents)] = "Take", [nameof(ServerPanel)] = "Confirm",
        [nameof(StoryReward)] = "Claim", [nameof(StoryTask)] = "Ok Go", [nameof(SuiPianLingQu)] = "Take"
    };

    [Fact]
    public void Every_window_says_which_buttons_the_keys_press()
    {
        using TestGame game = new TestGame().WaitFor("Welcome");
        Const.ShowDescPanel("save.back", "save.overtaken", () => { });
        int seen = CheckPanels();
        game.EnterTown();
        seen += CheckPanels();
        // At least, not exactly: a panel that stands in both scenes is counted twice.
        Assert.True(seen >= Panels.Count);

        foreach (Popup popup in PopupManagerView.Instance.GetPopups<Popup>())
        {
            popup.View.Active = true;
            List<Button> buttons = [];
            popup.View.Collect(buttons);
            foreach (Button cross in buttons.Where(button => button.Owner.Name == "Close")) cross.Owner.Active = true; // some come later
            // The type name stands on both sides only so that a failure tells which window it was.
            // A popup without an entry is expected to give ("", "Close").
            Assert.Equal((popup.GetType().Name, Popups.GetValueOrDefault(popup.GetType().Name, ("", "Close"))), (popup.GetType().Name, (Names(popup.WaysOn), Names(popup.WaysBack))));
            // A button with SlowClicks must not be reached by Enter; BuildingPopup1 alone is
            // excepted.
            Assert.All(popup.WaysOn, way => Assert.True(popup is BuildingPopup1 || way.Owner.Get<SlowClicks>() == null, $"Enter pays in {popup.GetType().Name}."));
            popup.View.Active = false;
        }
    }

    static int CheckPanels()
    {
        List<Panel> panels = [];
        // Looks only at the direct children of each canvas; a panel nested deeper is not found.
        foreach (SceneObject canvas in Scenes.FindAll<Canvas>().Select(canvas => canvas.Owner))
            for (int i = 0; i < canvas.ChildCount; i++)
                if (canvas.Child(i).Get<Panel>() is { } panel) panels.Add(panel);
        foreach (Panel panel in panels) Assert.Equal((panel.GetType().Name, Panels.GetValueOrDefault(panel.GetType().Name, "")), (panel.GetType().Name, Names(panel.WaysOn)));
        return panels.Count(panel => Panels.ContainsKey(panel.GetType().Name));
    }

    /// <summary>
    /// Buttons of the same name count once, at their first place. An empty list gives "", which the
    /// tables use for a key that presses nothing.
    /// </summary>
    static string Names(IReadOnlyList<Button> ways) => string.Join(' ', ways.Select(way => way.Owner.Name).Distinct());
}
