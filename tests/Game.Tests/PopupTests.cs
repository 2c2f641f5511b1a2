namespace Lanting;

/// <summary>Popups in the running town, used faster than their animations.</summary>
public class PopupTests : IDisposable
{
    sealed class Unknown() : PopupRequest(typeof(Unknown));

    readonly TestGame _game = new TestGame().EnterTown();

    PopupManager Manager => _game.Game.PopupManager;
    SceneObject View(string popup) => Scenes.FindObject(popup)!.Find("View")!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Escape_asks_and_takes_the_question_back_however_fast()
    {
        for (int presses = 1; presses <= 7; presses++)
        {
            _game.Host.Press(Keys.Escape);
            _game.Host.Step(presses % 3);
        }
        _game.Host.RunFor(1);
        Assert.True(Manager.IsShowingPopup && View("GenericPopup").IsActive && Const.suijishijian);

        _game.Host.Click("Red");
        _game.Host.RunFor(1);
        Assert.False(Manager.IsShowingPopup || View("GenericPopup").IsActive || Const.suijishijian);
        _game.Host.Click("Player");
        _game.Host.Press(Keys.Escape);
        _game.Host.RunFor(1);
        Assert.False(Manager.IsShowingPopup || Const.suijishijian);
        _game.Host.Click("Settings");
        _game.Host.RunFor(1);
        Assert.Equal("settings", ScreenView.CurrentScreenView);
        Assert.Empty(_game.Errors);
    }

    /// <summary>Each press does what the cross or the red button of the topmost thing does. A message without either has been read.</summary>
    [Fact]
    public void Escape_goes_back_one_step_at_a_time()
    {
        CinematicEffect.Instance.ShowInstant();
        Back(expected: false);
        CinematicEffect.Instance.HideInstant();

        _game.FillSavings().Game.PrizeEvents.TopUps.Refresh();
        _game.Host.RunFor(3);
        _game.Host.Click("Market/Events");
        SceneObject board = Scenes.FindObject("Market")!.Find("Events/Board")!;
        Assert.True(board.IsActive);
        Back(expected: false);
        Assert.False(board.IsActive);
        _game.Host.Click("Ticker/Small");
        Assert.False(Scenes.FindObject("Ticker")!.Find("Small")!.IsActive);
        Back(expected: false);
        Assert.True(Scenes.FindObject("Ticker")!.Find("Small")!.IsActive);

        Manager.RequestPopup(new SettingsPopupRequest());
        _game.Host.RunFor(1);
        _game.Host.Click("Language");
        Back(expected: true);
        Back(expected: false);

        _game.Host.Click("Display/Roads");
        _game.Host.RunFor(1);
        RoadBuilder roads = IsometricIsland.Current!.RoadBuilder;
        Assert.True(roads.IsBuildingRoad);
        Back(expected: false);
        Assert.False(roads.IsBuildingRoad || Const.showGrid);

        Manager.RequestPopup(new BuildConfirmBuyPopupRequest(_game.Game.Properties.AllBuildingProperties.First(), Currency.CashCurrency(1), true, BuildFinishType.Normal));
        _game.Host.RunFor(1);
        Assert.True(IsometricIsland.Current.Builder.IsBuilding);
        Back(expected: false);
        Assert.False(IsometricIsland.Current.Builder.IsBuilding);

        Manager.RequestPopup(new GenericPopupRequest("answer", enqueue: false).SetTexts(Localization.Literal(""), null).SetDismissable(false).SetGreenOkButton());
        _game.Host.RunFor(1);
        Back(expected: false);

        bool ended = false;
        TalkView.Instance.Show([new TalkLine(false, 2, "laughing", Localization.Literal("a"), Localization.Literal("b"))], () => ended = true);
        _game.Host.RunFor(2);
        Back(expected: false);
        Assert.True(ended);

        // The terrace asks before it leaves for the map, and there an open card comes before the question.
        foreach (string answer in new[] { "Red", "Green" })
        {
            EventSystem.Press(Scenes.FindFirst<AirshipPlatform>()!.Owner);
            _game.Host.RunFor(1);
            _game.Host.Click(answer);
            _game.Host.RunFor(4);
            Assert.Equal(answer == "Green", Whereabouts.IsOverMap);
        }
        WorldMapView map = Scenes.FindFirst<WorldMapView>()!;
        EventSystem.Press(map.GetWorldMapIsland(IslandId.Island01)!.Owner);
        _game.Host.RunFor(1);
        Assert.NotNull(map.OpenCard);
        Back(expected: false);
        Assert.Null(map.OpenCard);
        Back(expected: false);
        _game.WaitForTown();
        Back(expected: true);
        Assert.Empty(_game.Errors);

        void Back(bool expected)
        {
            _game.Host.Press(Keys.Escape);
            _game.Host.RunFor(1);
            Assert.Equal(expected, Manager.IsShowingPopup);
        }
    }

    [Fact]
    public void Escape_takes_no_reward_that_nobody_has_seen()
    {
        Manager.RequestPopup(new ReceiveRewardPopupRequest(new Reward(Currency.GoldCurrency(1)), enqueue: false, null));
        _game.Host.RunFor(0.1f);
        _game.Host.Press(Keys.Escape);
        _game.Host.RunFor(1);
        Assert.True(Manager.IsShowingPopup);
        _game.Host.Press(Keys.Escape);
        _game.Host.RunFor(1);
        Assert.False(Manager.IsShowingPopup);
    }

    /// <summary>But nothing is paid, pulled down or left by a key that was pressed in a hurry.</summary>
    [Fact]
    public void Enter_says_yes_to_all_that_costs_nothing()
    {
        foreach (bool costs in new[] { false, true })
        {
            int agreed = 0;
            Manager.RequestPopup(new GenericPopupRequest("question", enqueue: false) { WantsClick = costs }
                .SetTexts(Localization.Literal(""), null).SetGreenOkButton(() => agreed++).SetRedCancelButton());
            _game.Host.RunFor(1);
            _game.Host.Press(Keys.Enter);
            _game.Host.RunFor(1);
            Assert.Equal((costs ? 0 : 1, costs), (agreed, Manager.IsShowingPopup));
        }
        _game.Host.Click("Red");
        _game.Host.RunFor(1);

        _game.Host.Click("Display/Roads");
        _game.Host.RunFor(1);
        GridIndex place = new(14, 14);
        IsometricIsland.Current!.RoadBuilder.PlaceRoad(place);
        _game.Host.Press(Keys.Enter);
        _game.Host.RunFor(1);
        Assert.True(IsometricIsland.Current.IsometricGrid[place].Tile is Road && !Manager.IsShowingPopup);

        _game.Host.Press(Keys.Escape);
        _game.Host.RunFor(1);
        _game.Host.Press(Keys.Enter);
        _game.Host.RunFor(1);
        Assert.True(Manager.IsShowingPopup);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void Two_messages_come_one_after_the_other_and_their_actions_last()
    {
        List<string> told = [];
        foreach (string name in new[] { "first", "second" })
            Manager.RequestPopup(new GenericPopupRequest(name, enqueue: true)
                .SetTexts(Localization.Literal(name), null)
                .SetGreenOkButton(() => told.Add($"{name} {ScreenView.CurrentScreenView}")));
        Assert.Equal("first", ScreenView.CurrentScreenView);
        _game.Host.RunFor(1);
        _game.Host.Click("Green");
        _game.Host.Step(2);
        Assert.Equal("second", ScreenView.CurrentScreenView);
        _game.Host.RunFor(1);
        Assert.True(View("GenericPopup").IsActive);
        _game.Host.Click("Green");
        Assert.Equal(["first second", "second island_Island01"], told);
        _game.Host.RunFor(1);
        Assert.False(View("GenericPopup").IsActive);
    }

    [Fact]
    public void A_request_without_a_popup_does_not_hold_up_the_others()
    {
        Manager.RequestPopup(new SettingsPopupRequest());
        Manager.RequestPopup(new Unknown());
        Manager.RequestPopup(new GenericPopupRequest("after", enqueue: true).SetTexts(Localization.Literal(""), null));
        _game.Host.RunFor(1);
        _game.Host.Click(new Vector2(20, 20));
        _game.Host.RunFor(1);
        Assert.Equal("after", ScreenView.CurrentScreenView);
        Assert.Equal(["Requested popup cannot be found: Unknown"], _game.Errors);
    }

    [Fact]
    public void The_same_popup_lies_over_itself_and_comes_back()
    {
        Manager.RequestPopup(new GenericPopupRequest("below", enqueue: false).SetTexts(Localization.Literal(""), null));
        GenericPopupRequest above = new GenericPopupRequest("above", enqueue: false).SetTexts(Localization.Literal(""), null);
        Manager.RequestPopup(above);
        _game.Host.RunFor(1);
        Assert.Equal("above", ScreenView.CurrentScreenView);
        Manager.ClosePopup(above, false);
        _game.Host.RunFor(1);
        Assert.Equal("below", ScreenView.CurrentScreenView);
        Assert.True(View("GenericPopup").IsActive);
    }

    [Fact]
    public void Regions_stay_hidden_until_the_last_popup_lets_go()
    {
        SceneObject gear = Scenes.FindObject("Settings")!;
        SettingsPopupRequest settings = new();
        GenericPopupRequest question = GameQuitter.Question();
        Manager.RequestPopup(settings);
        Manager.RequestPopup(question);
        Assert.False(gear.IsActive);
        Manager.ClosePopup(settings, true);
        Assert.False(gear.IsActive);
        Manager.ClosePopup(question, true);
        Assert.True(gear.IsActive);
    }

    [Fact]
    public void Another_language_reopens_the_town_in_it_and_back()
    {
        foreach ((string language, string title) in new[] { ("English", "Settings"), ("Chinese_Simplified", "设置") })
        {
            foreach (string button in new[] { "Settings", "Language", language, "Green" })
            {
                _game.Host.Click(button);
                _game.Host.RunFor(0.5f);
            }
            _game.WaitFor("Game");
            Assert.Equal((language, title), (_game.Model.Device.Settings.CultureIdentifier, Localization.Key("settings_title").Translate()));
        }
        Assert.Empty(_game.Errors);
    }
}
