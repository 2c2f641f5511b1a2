namespace Lanting;

public sealed class VisitTests
{
    [Fact]
    public void A_friends_houses_show_their_levels_and_glow_with_the_landmark_that_reaches_them()
    {
        using TestGame game = new();
        StageDirector director = StageDirector.Lead(new NeighbourStage());
        Assert.True(game.Host.RunUntil(() => director.HasSettled, 60));
        List<ReadOnlyWrapper> buildings = IsometricIsland.Current!.IsometricGrid.FindAll<ReadOnlyWrapper>();
        foreach (ReadOnlyWrapper building in buildings)
        {
            Assert.NotEqual(ReadOnlyWrapper.BuildingType.Unknown, building.Type);
            Assert.Equal(building.Type != ReadOnlyWrapper.BuildingType.Decoration, building.Owner.Get<VisitingUpgradableBuildingView>() != null);
            Assert.Equal(building.Type == ReadOnlyWrapper.BuildingType.Landmark, building.Owner.Get<VisitingLandmarkView>() != null);
        }

        List<ReadOnlyWrapper> glowing = buildings.FindAll(building => building.SpriteRenderer.Material == Material.AddColor);
        Assert.Single(glowing, building => building.Type == ReadOnlyWrapper.BuildingType.Landmark);
        Assert.InRange(glowing.Count, 2, buildings.Count / 2);
        game.Host.RunFor(4);
        Assert.DoesNotContain(buildings, building => building.SpriteRenderer.Material == Material.AddColor);
        Assert.Empty(game.Errors);
    }

    /// <summary>"We have three slides and a town hall. The town hall has a slide too."</summary>
    [Fact]
    public void The_youngest_mayor_has_the_slides_that_she_writes_about() => InTown.Play(game =>
    {
        Visit.Begin(1005);
        game.WaitFor("FriendGame");
        game.Model.Town.IslandsManager.OpenIsland(IslandId.Island01);
        string[] houses = [.. IsometricIsland.Current!.IsometricGrid.FindAll<ReadOnlyWrapper>().Select(house => house.Properties.BaseKey)];
        Assert.Equal((3, 1), (houses.Count(key => key == "grassKindergarten"), houses.Count(key => key == "grassCityHall")));
        Assert.Contains("+Slide", BuildingLook.Of("grassKindergarten").Look);
    });

    [Fact]
    public void Escape_calls_a_slow_visit_off_and_leads_a_guest_home_step_by_step() => InTown.Play(game =>
    {
        bool isLost = false;
        Patience waiting = new(() => isLost = true, isShown: true);
        JourneyPanel.Offer(waiting);
        game.Host.RunFor(3);
        Assert.True(Scenes.FindFirst<JourneyPanel>()!.IsActive);
        game.Host.Press(Keys.Escape);
        game.Host.RunFor(10);
        Assert.Equal((true, false, false), (waiting.IsOver, isLost, Panel.IsAnyShown || game.Game.PopupManager.IsShowingPopup));

        Visit.Begin(1004);
        game.WaitFor("FriendGame");
        game.Host.RunFor(2);
        game.Host.Click("Settings");
        game.Host.RunFor(1);
        game.Host.Press(Keys.Escape);
        game.Host.RunFor(1);
        Assert.Equal((false, true), (game.Model.Town.PopupManager.IsShowingPopup, Const.isVisting));

        // From his map back to the island that was left there, wherever the own town is.
        game.Model.Town.IslandsManager.OpenIsland(IslandId.Island02);
        game.Host.RunFor(8);
        game.Host.Click("Display/Map");
        Assert.True(game.Host.RunUntil(() => Whereabouts.IsOverMap));
        game.Host.RunFor(3);
        game.Host.Press(Keys.Escape);
        game.Host.RunFor(8);
        Assert.Equal((true, IslandId.Island02), (Const.isVisting, IsometricIsland.Current?.IslandId));
        for (int press = 0; press < 3; press++) game.Host.Press(Keys.Escape);
        game.WaitForTown();
        Assert.Equal((false, IslandId.Island01), (Const.isVisting, IsometricIsland.Current!.IslandId));
    });

    /// <summary>On a slow line his own town may have gone on elsewhere before the friend's has come, or is just being built in another language.</summary>
    [Theory]
    [InlineData("Welcome")]
    [InlineData("Game")]
    public void A_friends_town_that_comes_late_leads_nobody_away(string scene)
    {
        using TestGame game = new TestGame().EnterTown();
        if (scene == "Game")
        {
            TownSwitch.Reopen();
            Assert.True(game.Host.RunUntil(() => Scenes.FindFirst<SceneLoader>() == null));
        }
        else
        {
            Assert.True(Scenes.FindFirst<SessionRestarter>()!.RestartSession());
            game.WaitFor(scene).Host.RunFor(1);
        }
        Visit.Begin(1004);
        game.Host.RunFor(3);
        Assert.True(StageDirector.Stands(scene));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Another_language_opens_the_same_town_again_a_friends_or_the_own() => InTown.Play(game =>
    {
        Visit.Begin(1004);
        game.WaitFor("FriendGame");
        Switch("English");
        Assert.Equal((true, "English"), (Const.isVisting, Localization.CurrentCulture!.Identifier));
        Visit.End();
        game.WaitForTown();
        Switch("Chinese_Simplified");
        Assert.Equal((false, true), (Const.isVisting, PopupManagerView.Instance.GetPopup<ShopPopup>() != null));

        void Switch(string language)
        {
            SceneObject scene = Scenes.Active.Root;
            foreach (string button in new[] { "Display/Settings", "SettingsPopup/View/Settings/Language", "Languages/" + language, "GenericPopup/View/Green" })
            {
                game.Host.RunFor(2);
                game.Host.Click(button);
            }
            Assert.True(game.Host.RunUntil(() => !scene.Exists() && !Loader.IsLoading, 60));
            game.Host.RunFor(2);
        }
    });

    [Fact]
    public void Settings_changed_in_a_friends_town_are_kept_when_the_game_closes_there()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new(folder.Path))
        {
            StageDirector director = StageDirector.Lead(new NeighbourStage());
            Assert.True(game.Host.RunUntil(() => director.HasSettled, 60));
            Assert.True(Const.isVisting);
            game.Model.Device.Settings.ToggleMusic(false);
            game.Model.Device.Settings.SetSoundEffectsVolume(30);
            game.Host.RunFor(2);
        }
        for (int start = 0; start < 2; start++)
        {
            using TestGame game = new TestGame(folder.Path).EnterTown();
            Settings settings = game.Model.Device.Settings;
            Assert.Equal((false, true, 100, 30), (settings.MusicEnabled, settings.SoundEffectsEnabled, settings.MusicVolume, settings.SoundEffectsVolume));
        }
    }
}
