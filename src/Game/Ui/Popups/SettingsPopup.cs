namespace Lanting;

/// <summary>Sound, reminders, language, version and gift codes. The language has a page of its own.</summary>
public sealed class SettingsPopup : Popup
{
    public static readonly Template Template = Ui.View("SettingsPopup", Place.Fill(), box => new SettingsPopup(box));

    readonly PopupFrame _frame;
    readonly SceneObject _settingsTabRoot, _languageTabRoot;
    readonly ToggleButton _musicButton, _soundButton, _notificationButton;
    readonly LocalizedText _languageButtonText, _gameVersionText, _playerIdLabel;
    Model _model = null!;
    SceneLoader _sceneLoader = null!;
    bool _selectingLanguage;

    SettingsPopup(SceneObject box) : base(box, Place.Center(780, 420))
    {
        _frame = new PopupFrame(View, OnCloseClicked);

        _settingsTabRoot = Ui.Box(View, "Settings", Place.Fill(44, 70, 44, 40));
        _musicButton = Switch("Music", 0, 0, OnMusicClicked);
        _soundButton = Switch("Sounds", 1, 0, OnEffectsClicked);
        _notificationButton = Switch("Reminders", 0, 1, OnNotificationsClicked);
        SceneObject language = Row("Language", 1, 1, OnLanguageClicked);
        GameText.Create(language, "Caption", Place.Fill(20, 0, 20, 0), "settings_language", 20, Palette.Ink, Align.Left);
        _languageButtonText = GameText.Create(language, "Current", Place.Fill(20, 0, 20, 0), 20, Palette.Lacquer, Align.Right);
        Ui.Image(_settingsTabRoot, "Divider", Place.BottomStrip(12, 60), "ui/divider").TakesPointer = false;
        _gameVersionText = GameText.Create(_settingsTabRoot, "Version", Place.BottomStrip(24, 20), 15, Palette.InkSoft, Align.Left);
        _playerIdLabel = GameText.Create(_settingsTabRoot, "PlayerId", Place.BottomStrip(24, 20), 15, Palette.InkSoft, Align.Right);

        _languageTabRoot = Ui.Box(View, "Languages", Place.Fill(200, 90, 200, 50));
        _languageTabRoot.Add(new Column { Spacing = 16, ChildAlign = Align.Center, StretchItems = true });
        foreach (Localization.Culture culture in Localization.AvailableCultures)
        {
            SceneObject item = Ui.Button(_languageTabRoot, culture.Identifier, Place.Center(340, 68), "", () => OnLanguageSelected(culture), "ui/button paper").Owner;
            GameText.Create(item, "Name", Place.Fill(bottom: 6), 24, Palette.Ink).LocalizedString = culture.NativeName;
        }
    }

    public override string AnalyticsScreenName => "settings";

    public void Initialize(SceneLoader sceneLoader) => _sceneLoader = sceneLoader;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _model = model;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        UpdateContent();
        ToggleLanguageTab(false);
    }

    /// <summary>From the language page it only goes back to the settings.</summary>
    public override void OnCloseClicked()
    {
        if (_selectingLanguage) ToggleLanguageTab(false);
        else base.OnCloseClicked();
    }

    protected override void Closed()
    {
        FPSLimiter.Instance.PopUnlimitedFPSRequest(this);
        base.Closed();
    }

    protected override void OnDestroy()
    {
        if (FPSLimiter.IsAvailable) FPSLimiter.Instance.PopUnlimitedFPSRequest(this);
        base.OnDestroy();
    }

    void OnMusicClicked()
    {
        _model.Device.Settings.ToggleMusic(!_model.Device.Settings.MusicEnabled);
        OnToggled();
    }

    void OnEffectsClicked()
    {
        _model.Device.Settings.ToggleSoundEffects(!_model.Device.Settings.SoundEffectsEnabled);
        OnToggled();
    }

    void OnNotificationsClicked()
    {
        _model.Device.Settings.ToggleNotifications(!_model.Device.Settings.NotificationsEnabled);
        OnToggled();
    }

    void OnLanguageClicked() => ToggleLanguageTab(true);

    void OnLanguageSelected(Localization.Culture culture) => PopupManager.RequestPopup(new GenericPopupRequest("language_confirm", enqueue: false)
        .SetTexts(Localization.Key("confirmspend.sure"), Localization.Key("title.switch_to_this_language"))
        .SetDismissable(false)
        .SetGreenOkButton(() => OnLanguageConfirmed(culture))
        .SetRedCancelButton());

    /// <summary>The scene is built anew in the new language: the own town, or the friend's that is being visited.</summary>
    void OnLanguageConfirmed(Localization.Culture culture)
    {
        _model.Device.Settings.SwitchLanguage(culture);
        StorageController.Save();
        _sceneLoader.LoadScene(Loader.LastSceneRequest is OtherGameSceneRequest ? new OtherGameSceneRequest(_model) : new GameSceneRequest(_model));
    }

    void OnToggled()
    {
        AudioManager.Play(Clip.ToggleClick);
        UpdateSwitches();
    }

    void UpdateContent()
    {
        _languageButtonText.LocalizedString = Localization.CurrentCulture?.NativeName;
        _gameVersionText.LocalizedString = Localization.Format(Localization.Key("game_version"), Localization.Literal(KVOGameConstants.VersionString));
        string userKey = _model.Device.User.UserKey;
        _playerIdLabel.Owner.Active = userKey != "";
        _playerIdLabel.LocalizedString = Localization.Format(Localization.Key("loading_screen.social_your_player_id"), Localization.Literal(userKey));
        UpdateSwitches();
    }

    void UpdateSwitches()
    {
        Settings settings = _model.Device.Settings;
        Show(_musicButton, settings.MusicEnabled, "music_on_off");
        Show(_soundButton, settings.SoundEffectsEnabled, "sfx_on_off");
        Show(_notificationButton, settings.NotificationsEnabled, "notifications_on_off");
    }

    void ToggleLanguageTab(bool active)
    {
        if (active) FPSLimiter.Instance.PushUnlimitedFPSRequest(this);
        else FPSLimiter.Instance.PopUnlimitedFPSRequest(this);
        _selectingLanguage = active;
        _settingsTabRoot.Active = !active;
        _languageTabRoot.Active = active;
        _frame.Title = Localization.Key(active ? "settings_language" : "settings_title");
    }

    static void Show(ToggleButton button, bool on, string caption) =>
        button.SetState(on, Localization.Format(Localization.Key(caption), Localization.Key(on ? "settings_on" : "settings_off")));

    ToggleButton Switch(string name, int column, int row, Action clicked)
    {
        SceneObject item = Row(name, column, row, clicked);
        LocalizedText caption = GameText.Create(item, "Caption", Place.Fill(20, 0, 100, 0), 20, Palette.Ink, Align.Left);
        Image mark = Ui.Image(item, "Switch", Place.Right(72, 36, 14), "ui/switch on");
        mark.TakesPointer = false;
        return item.Add(new ToggleButton(mark, caption));
    }

    SceneObject Row(string name, int column, int row, Action clicked) =>
        Ui.IconButton(_settingsTabRoot, name, Place.TopLeft(336, 60, column * 356, row * 76), "ui/band", clicked).Owner;
}
