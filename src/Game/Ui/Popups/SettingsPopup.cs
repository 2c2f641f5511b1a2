/*
 * Lays out the settings popup with its four pages and shows one at a time by turning their roots
 * on and off. The constructor builds rows and handlers, Initialize hands over the town that the
 * handlers read, and Open subscribes to changes, fills the texts and starts on the settings page.
 * A click or a slider changes the device's settings or the window, and UpdateSwitches then draws
 * the controls from what is stored there, so the controls hold no truth of their own. LetGo ends
 * the subscriptions that Open began.
 */
namespace Lanting;

/// <summary>Sound, reminders, language, gift codes, the ways to our other games and the account elsewhere, and the way out. Language, codes and keys have a page of their own.</summary>
public sealed class SettingsPopup : Popup
{
    /// <summary>
    /// The constructor is private, so the popup is made through this template: its box fills the
    /// place it is given, and the visible part of the given Size sits centred in it.
    /// </summary>
    public static readonly Template Template = Ui.View("SettingsPopup", Place.Fill(), box => new SettingsPopup(box));

    /// <summary>
    /// Inside the margins of 54, 70, 54 and 40 the settings page has 672 by 452. Five rows take 5 *
    /// 60 + 4 * 16 = 364 of the height, which leaves 88 for the divider and the strip at the
    /// bottom.
    /// </summary>
    static readonly Vector2 Size = new(780, 562);

    /// <summary>Percent from one notch of a slider to the next.</summary>
    const int Notch = 10;

    /// <summary>
    /// Two columns and their gap fill the page exactly: 328 + 16 + 328 = 672. Whoever changes one
    /// of these, Size or the side margins has to change the others with it.
    /// </summary>
    const float RowWidth = 328, RowHeight = 60, RowGap = 16, Lip = 7, WayWidth = 136, WayGap = 12;

    readonly PopupFrame _frame;
    readonly SceneObject _settingsTabRoot, _languageTabRoot, _cardButton;
    readonly GiftCodePage _giftCodePage;
    readonly KeysPage _keysPage;
    readonly ToggleButton _musicButton, _soundButton, _notificationButton, _fullScreenButton;
    readonly Slider _musicVolume, _soundVolume;
    readonly SocialLoginButton _socialLoginButton;
    readonly LocalizedText _languageButtonText, _gameVersionText, _playerIdLabel;
    readonly Dictionary<Localization.Culture, SceneObject> _currentMarks = [];
    /// <summary>
    /// The window mode that the switch last showed. UpdateSwitches writes it and OnUpdate compares
    /// it with the real one.
    /// </summary>
    bool _showsFullScreen;
    /// <summary>
    /// Not there until Initialize has run, so nothing in the constructor may read it, only handlers
    /// that are called later.
    /// </summary>
    Town _town = null!;

    SettingsPopup(SceneObject box) : base(box, Place.Center(Size.X, Size.Y))
    {
        // The frame's close button takes the same way as any other closing click, so on an inner
        // page it leads back instead of closing.
        _frame = new PopupFrame(View, OnCloseClicked);

        _settingsTabRoot = Ui.Box(View, "Settings", Place.Fill(54, 70, 54, 40));
        _musicButton = Switch("Music", 0, 0, OnMusicClicked);
        _musicVolume = Volume("MusicVolume", 0, OnMusicVolumeChanged);
        _soundButton = Switch("Sounds", 0, 1, OnEffectsClicked);
        _soundVolume = Volume("SoundVolume", 1, OnEffectsVolumeChanged);
        _notificationButton = Switch("Reminders", 0, 2, OnNotificationsClicked);
        _fullScreenButton = Switch("FullScreen", 1, 2, OnFullScreenClicked);
        SceneObject language = Door("Language", 0, 3, "settings_language", () => Show(Page.Language));
        _languageButtonText = GameText.Create(language, "Current", Place.Fill(20, 0, 20, Lip), 20, Palette.InkSoft, Align.Right);
        Door("GiftCode", 1, 3, "gift_code", () => Show(Page.GiftCode));
        Door("OtherGames", 0, 4, "our_other_games", OnOtherGamesClicked);
        _socialLoginButton = SocialLoginButton.Create(_settingsTabRoot, "SocialLogin", RowPlace(1, 4), "ui/button paper", Lip);
        Ui.Image(_settingsTabRoot, "Divider", Place.BottomStrip(12, 60), "ui/divider").TakesPointer = false;
        _gameVersionText = GameText.Create(_settingsTabRoot, "Version", Place.BottomStrip(24, 20), 15, Palette.InkSoft, Align.Left);
        _playerIdLabel = GameText.Create(_settingsTabRoot, "PlayerId", Place.BottomStrip(22, 6), 15, Palette.InkSoft, Align.Left);
        SceneObject ways = Ui.Box(_settingsTabRoot, "Ways", Place.BottomRight(3 * WayWidth + 2 * WayGap, 46, 0, 8));
        ways.Add(new Row { Spacing = WayGap, ChildAlign = Align.Right });
        // The panels are made before the button below, because its click is bound to this very
        // card's Show.
        XinXiShow card = Panel.Create(box, panel => new XinXiShow(panel, Panel.Create(box, sheet => new ModifyName(sheet))));
        _cardButton = Way("Card", "card.title", card.Show);
        Way("Keys", "keys.title", () => Show(Page.Keys));
        Way("Leave", "login.quit", () => PopupManager.RequestPopup(GameQuitter.Question()));

        _languageTabRoot = Ui.Box(View, "Languages", Place.Fill(200, 90, 200, 50));
        _languageTabRoot.Add(new Column { Spacing = 16, ChildAlign = Align.Center, StretchItems = true });
        // Each button's click keeps the culture of its own turn of the loop. The question it asks
        // is not enqueued, since it would otherwise wait for this popup to close before it could
        // appear.
        foreach (Localization.Culture culture in Localization.AvailableCultures)
        {
            SceneObject item = Ui.Button(_languageTabRoot, culture.Identifier, Place.Center(340, 68), "", () => OnLanguageSelected(culture), "ui/button paper").Owner;
            GameText.Create(item, "Name", Place.Fill(bottom: 6), 24, Palette.Ink).LocalizedString = culture.NativeName;
            _currentMarks[culture] = Pieces.Passive(Ui.Image(item, "Current", Place.Left(34, 34, 16, 3), "icon/tick")).Owner;
        }

        _giftCodePage = new GiftCodePage(View, () => Show(Page.Settings));
        _keysPage = new KeysPage(View);

        SceneObject Way(string name, string caption, Action clicked) => Panel.Button(ways, name, Place.Center(WayWidth, 46), caption, clicked, "ui/button paper", 17).Owner;
    }

    enum Page { Settings, Language, GiftCode, Keys }

    public override string AnalyticsScreenName => "settings";

    public override void Initialize(Town town)
    {
        base.Initialize(town);
        _town = town;
        _giftCodePage.Initialize(town);
        _socialLoginButton.Initialize(PopupManager, town.Device.Settings, town.GameServer.GameBackendServer);
    }

    /// <summary>
    /// The handlers are added before the first drawing, so a change that comes later is not missed.
    /// The page is set each time, whichever one was shown when the popup was last open.
    /// </summary>
    public override void Open(PopupRequest request)
    {
        base.Open(request);
        _town.Device.Settings.SettingChangedEvent += UpdateSwitches;
        _town.GameServer.GameBackendServer.GameBackendInstance.AvailableEvent += OnBackendAvailable;
        UpdateContent();
        _cardButton.Active = _town is Game; // a guest stays who he is
        Show(Page.Settings);
    }

    /// <summary>From another page it only goes back to the settings.</summary>
    public override void OnCloseClicked()
    {
        // Whether the settings root is active tells which page is shown; there is no separate
        // field for it.
        if (_settingsTabRoot.Active) base.OnCloseClicked();
        else Show(Page.Settings);
    }

    /// <summary>The keys of the window switch it, too.</summary>
    protected override void OnUpdate()
    {
        // UpdateSwitches stores the new mode, so a change of the window causes one redraw and not
        // one in each frame.
        if (IsOpen && _showsFullScreen != Screen.FullScreen) UpdateSwitches();
    }

    /// <summary>
    /// Gives back what Open and Show took. If the handlers stayed, the settings and the backend
    /// would go on calling a closed popup, and twice after it was opened again. The request for
    /// unlimited frames may still stand when an inner page was showing.
    /// </summary>
    protected override void LetGo()
    {
        base.LetGo();
        if (FPSLimiter.IsAvailable) FPSLimiter.Instance.PopUnlimitedFPSRequest(this);
        _town.Device.Settings.SettingChangedEvent -= UpdateSwitches;
        _town.GameServer.GameBackendServer.GameBackendInstance.AvailableEvent -= OnBackendAvailable;
    }

    /// <summary>
    /// The flag itself is not needed: the redraw reads the login state from the settings.
    /// </summary>
    void OnBackendAvailable(bool available) => UpdateSwitches();

    void OnMusicClicked()
    {
        _town.Device.Settings.ToggleMusic(!_town.Device.Settings.MusicEnabled);
        OnToggled();
    }

    void OnEffectsClicked()
    {
        _town.Device.Settings.ToggleSoundEffects(!_town.Device.Settings.SoundEffectsEnabled);
        OnToggled();
    }

    /// <summary>Who turns it up wants to hear it.</summary>
    void OnMusicVolumeChanged(float notch)
    {
        Settings settings = _town.Device.Settings;
        // A notch that matches the stored volume is dropped, so a slider that was merely set from
        // the settings neither stores anything nor turns the music on. With 70 stored, notch 7
        // returns here.
        if (settings.MusicVolume / Notch == notch) return;
        // The cast comes before the multiplication: notch 8 becomes 80 percent. Notch 0 stores 0
        // but leaves the on/off setting as it was.
        settings.SetMusicVolume((int)notch * Notch);
        if (notch > 0) settings.ToggleMusic(true);
    }

    void OnEffectsVolumeChanged(float notch)
    {
        Settings settings = _town.Device.Settings;
        if (settings.SoundEffectsVolume / Notch == notch) return;
        settings.SetSoundEffectsVolume((int)notch * Notch);
        if (notch > 0) settings.ToggleSoundEffects(true);
        // Played last, after volume and switch are stored, as a sample of the new loudness. The
        // check above keeps it from sounding when nothing has changed.
        AudioManager.Play(Clip.Click);
    }

    void OnNotificationsClicked()
    {
        _town.Device.Settings.ToggleNotifications(!_town.Device.Settings.NotificationsEnabled);
        OnToggled();
    }

    void OnFullScreenClicked()
    {
        // OnToggled redraws at once and records the mode; if the window changes only later,
        // OnUpdate notices the difference.
        Screen.FullScreen = !Screen.FullScreen;
        OnToggled();
    }

    void OnOtherGamesClicked() => PopupManager.RequestPopup(new VRPMenuPopupRequest(VRPMenuTab.OtherGames));

    /// <summary>In both languages, buttons too: whoever can't read the one that is shown wants to leave it.</summary>
    void OnLanguageSelected(Localization.Culture culture) => PopupManager.RequestPopup(new GenericPopupRequest("language_confirm", enqueue: false)
        .SetTexts(Localization.Key("confirmspend.sure"), Localization.Key("title.switch_to_this_language"))
        .SetDismissable(false)
        .SetGreenButton(Localization.Key("ok"), Localization.Key("title.switch"), () => OnLanguageConfirmed(culture))
        .SetRedButton(Localization.Key("cancel"), Localization.Key("title.stay")));

    /// <summary>The scene is built anew in the new language: the own town, or the friend's that is being visited.</summary>
    void OnLanguageConfirmed(Localization.Culture culture)
    {
        // The order matters: the language is switched first so that the save contains it, and the
        // scene is reopened last so that it is built with the new texts.
        _town.Device.Settings.SwitchLanguage(culture);
        StorageController.Save();
        TownSwitch.Reopen();
    }

    void OnToggled()
    {
        AudioManager.Play(Clip.ToggleClick);
        UpdateSwitches();
    }

    /// <summary>
    /// Runs once per opening, which is enough for the language name too, because a change of
    /// language builds the scene anew.
    /// </summary>
    void UpdateContent()
    {
        _languageButtonText.LocalizedString = Localization.CurrentCulture?.NativeName;
        _gameVersionText.LocalizedString = Localization.Format(Localization.Key("game_version"), Localization.Literal(KVOGameConstants.VersionString));
        string userKey = _town.Device.User.UserKey;
        _playerIdLabel.Owner.Active = userKey != "";
        // With the id line shown, the version moves up to 30, just clear of the id, which takes
        // the 22 units from 6 to 28. Alone it sits at 20.
        _gameVersionText.TextField.Rect.Set(Place.BottomStrip(24, userKey == "" ? 20 : 30));
        _playerIdLabel.LocalizedString = Localization.Format(Localization.Key("loading_screen.social_your_player_id"), Localization.Literal(userKey));
        UpdateSwitches();
    }

    /// <summary>
    /// Draws the controls from the stored state and may be called at any time after Initialize.
    /// Volumes go from percent to notches, 70 becoming 7. Setting a slider this way does no harm
    /// even if it reports the change, as the volume handlers ignore a notch that is already stored.
    /// </summary>
    void UpdateSwitches()
    {
        Settings settings = _town.Device.Settings;
        Show(_musicButton, settings.MusicEnabled, "music_on_off");
        Show(_soundButton, settings.SoundEffectsEnabled, "sfx_on_off");
        (_musicVolume.Value, _soundVolume.Value) = (settings.MusicVolume / Notch, settings.SoundEffectsVolume / Notch);
        Show(_notificationButton, settings.NotificationsEnabled, "notifications_on_off");
        // The assignment inside the call records the mode that is being drawn, which OnUpdate
        // relies on.
        Show(_fullScreenButton, _showsFullScreen = Screen.FullScreen, "fullscreen_on_off");
        _socialLoginButton.ActionText = Localization.Key(settings.SocialAuthenticationAllowed ? "log_out" : "social_login");
    }

    void Show(Page page)
    {
        // Inner pages ask for unlimited frames in the name of this popup, and the return to the
        // settings withdraws it. The same object has to be passed both times for the request to be
        // found.
        if (page == Page.Settings) FPSLimiter.Instance.PopUnlimitedFPSRequest(this);
        else FPSLimiter.Instance.PushUnlimitedFPSRequest(this);
        _settingsTabRoot.Active = page == Page.Settings;
        _languageTabRoot.Active = page == Page.Language;
        foreach (var (culture, mark) in _currentMarks) mark.Active = culture == Localization.CurrentCulture;
        _giftCodePage.Active = page == Page.GiftCode;
        _keysPage.Active = page == Page.Keys;
        // Only the gift code page has a size of its own, so the size is set on each switch to
        // bring the common one back.
        View.Rect.Size = page == Page.GiftCode ? GiftCodePage.Size : Size;
        _frame.Title = Localization.Key(page switch
        {
            Page.Language => "settings_language",
            Page.GiftCode => "gift_code",
            Page.Keys => "keys.title",
            _ => "settings_title"
        });
    }

    /// <summary>
    /// The word for on or off is put into the caption, so the state can be read as well as seen.
    /// </summary>
    static void Show(ToggleButton button, bool on, string caption) =>
        button.SetState(on, Localization.Format(Localization.Key(caption), Localization.Key(on ? "settings_on" : "settings_off")));

    /// <summary>
    /// The whole row is the button. The mark lets the pointer through so that a click on it reaches
    /// the row, and the caption stops 100 short of the right edge, clear of the mark's 72 + 14 =
    /// 86.
    /// </summary>
    ToggleButton Switch(string name, int column, int row, Action clicked)
    {
        SceneObject item = Row(name, column, row, clicked);
        LocalizedText caption = GameText.Create(item, "Caption", Place.Fill(20, 0, 100, 0), 20, Palette.Ink, Align.Left);
        Image mark = Ui.Image(item, "Switch", Place.Right(72, 36, 14), "ui/switch on");
        mark.TakesPointer = false;
        return item.Add(new ToggleButton(mark, caption));
    }

    /// <summary>Beside the switch in the same row.</summary>
    Slider Volume(string name, int row, Action<float> changed)
    {
        // The volume takes column 1, so the row given here has to be that of its switch in column
        // 0. The insets of 38 leave a track of 328 - 76 = 252, with more than half the knob's
        // width of 44 free on either side.
        SceneObject band = Ui.Image(_settingsTabRoot, name, RowPlace(1, row), "ui/band").Owner;
        SceneObject track = Ui.Box(band, "Track", Place.Fill(38, 0, 38, 0));
        track.Add(new Image { Color = default }); // the whole height can be taken
        SceneObject groove = Pieces.Passive(Ui.Image(track, "Groove", Place.TopStrip(20, (RowHeight - 20) / 2), "ui/bar")).Owner;
        Image filling = Pieces.Passive(Ui.Image(groove, "Filling", Place.Fill(3, 3, 3, 3), "ui/bar fill gold"));
        filling.Kind = ImageKind.FillLeft;
        Image knob = Pieces.Passive(Ui.Image(track, "Knob", Place.Center(44, 44), "ui/knob"));
        // Max is 100 / 10 = 10, so the slider has the whole values 0 to 10. Groove, filling and
        // knob are passive, which leaves the dragging to the track.
        Slider slider = track.Add(new Slider { Max = 100 / Notch, WholeNumbers = true, Bar = filling, Handle = knob.Rect });
        // Attached after the slider is set up, since the handlers read the town, which is missing
        // while the constructor runs.
        slider.Changed += changed;
        return slider;
    }

    SceneObject Row(string name, int column, int row, Action clicked) => Ui.IconButton(_settingsTabRoot, name, RowPlace(column, row), "ui/band", clicked).Owner;

    /// <summary>What leads elsewhere stands out from what is switched on the spot.</summary>
    SceneObject Door(string name, int column, int row, string caption, Action clicked)
    {
        SceneObject door = Ui.IconButton(_settingsTabRoot, name, RowPlace(column, row), "ui/button paper", clicked).Owner;
        GameText.Create(door, "Caption", Place.Fill(20, 0, 20, Lip), caption, 20, Palette.Ink, Align.Left);
        return door;
    }

    /// <summary>
    /// Counts columns and rows from 0. Column 1, row 3 lies at 1 * 344 across and 3 * 76 = 228
    /// down.
    /// </summary>
    static Place RowPlace(int column, int row) => Place.TopLeft(RowWidth, RowHeight, column * (RowWidth + RowGap), row * (RowHeight + RowGap));
}
