namespace Lanting;

/// <summary>Minimised, forgotten, restored, closed.</summary>
public class SessionTests
{
    const float FourHours = 14_400;

    [Theory]
    [InlineData(FourHours, false, "Game")]
    [InlineData(FourHours + 0.5f, false, "Welcome")]
    [InlineData(FourHours + 3600, true, "Game")]
    public void A_long_absence_starts_the_game_anew_but_never_cuts_a_purchase_off(float seconds, bool buying, string scene)
    {
        using TestGame game = new();
        game.EnterTown();
        Model before = game.Model;
        if (buying) game.Game.CriticalProcesses.RegisterCriticalProcess(this);
        game.Host.Minimise(seconds);
        game.Host.RunFor(1);
        game.WaitFor(scene);
        Assert.Equal(scene == "Game", before == game.Model);
        Assert.Empty(game.Errors);
    }

    /// <summary>He had clicked on the way into his town, and minimised the window before the answer came.</summary>
    [Fact]
    public void A_way_in_that_was_begun_before_a_long_absence_leads_nowhere()
    {
        using TestGame game = new TestGame().EnterTown();
        game.Host.Minimise(FourHours + 1);
        game.WaitFor("Welcome").Host.RunFor(1);
        game.Host.Click("Play");
        game.Host.Step();
        game.Host.Minimise(FourHours + 1);
        game.Host.RunFor(3);
        Assert.True(StageDirector.Stands("Welcome"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Closing_the_window_saves_the_game()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new(folder.Path))
        {
            game.EnterTown();
            game.Model.Device.Settings.ToggleMusic(false);
            game.Model.Device.Settings.SwitchLanguage("English");
        }
        using (TestGame game = new(folder.Path))
        {
            game.WaitFor("Welcome");
            Settings settings = game.Model.Device.Settings;
            Assert.Equal((false, true, "English"), (settings.MusicEnabled, settings.SoundEffectsEnabled, settings.CultureIdentifier));
            Assert.Equal("Settings", Localization.Key("settings_title").Translate());
        }
    }

    [Fact]
    public void Settings_follow_into_the_own_save_that_is_opened_later_and_never_into_a_friends()
    {
        using TestGame game = new();
        game.EnterTown();
        Model model = game.Model;
        model.Device.Settings.ToggleSoundEffects(false);

        Const.isVisting = true;
        StorageController.NewStorageController(12);
        model.StartVisit();
        model.Device.Settings.ToggleMusic(false);
        StorageController.Save();
        StorageController.Finish();
        Assert.False(StorageController.DeviceRoot.Contains("Settings"));

        Const.isVisting = false;
        StorageController.NewStorageController(-1);
        model.StartGame();
        StorageController.Save();
        StorageController.Finish();
        StorageDictionary saved = StorageController.DeviceRoot.GetStorageDict("Settings");
        Assert.Equal((false, false), (saved.Get("MusicEnabled", true), saved.Get("SoundEffectsEnabled", true)));
    }
}
