namespace Lanting;

/// <summary>
/// The player on the display: portrait, name, level, and the experience that fills the ring. Levels gained at once are
/// celebrated one after the other: the ring fills, bursts, the popup comes, and only then the next one begins.
/// </summary>
public sealed class HUDLevelView : HUDCurrencyTweenHelper
{
    static readonly Curve Flash = Curves.Of((0, 0, 0, 2), (0.3f, 1, 0, 0), (1, 0, 0, 0));

    readonly Image _portrait, _levelProgressBar, _experienceBar;
    readonly Text _name, _levelLabel, _experience;
    readonly Tweener _iconTweener, _levelUpTweener;
    readonly ParticleSystem _burst;
    GameState _gameState = null!;
    PopupManager? _popupManager;
    int _shouldShowLevel, _currentlyShowingLevel;
    decimal _currentProgress;
    bool _waitingForPopup;

    public HUDLevelView(SceneObject box, Action clicked)
    {
        SceneObject plate = Ui.Image(box, "Plate", Place.TopLeft(226, 38, 50, 6), "ui/plate").Owner;
        plate.Add<Button>().Clicked += clicked;
        _name = Ui.Text(plate, "Name", Place.Fill(50, 0, 16, 3), "", 18, Align.Left);
        (_name.Color, _name.Rich, _name.Fit) = (Palette.PaperLight, false, TextFit.Shrink);
        SceneObject bar = Ui.Image(box, "Bar", Place.TopLeft(186, 22, 74, 44), "ui/bar").Owner;
        _experienceBar = Ui.Image(bar, "Filling", Place.Fill(3, 3, 3, 3), "ui/bar fill blue");
        _experienceBar.Kind = ImageKind.FillLeft;
        _experience = Ui.Text(bar, "Experience", Place.Fill(14, 0, 0, 1), "", 14);
        _experience.Color = Palette.PaperLight;
        _experience.Owner.Add(new Outline { Color = Palette.Ink, Width = 1.6f });

        SceneObject glow = Ui.Image(box, "Glow", Place.TopLeft(190, 190, -51, -51), "ui/glow").Owner;
        Image light = glow.Need<Image>();
        (light.Color, light.TakesPointer) = (new Color(255, 224, 130, 0), false);
        _burst = HUDSparks.Create(box, Place.TopLeft(0, 0, 44, 44), HUDSparks.Many);
        SceneObject ring = Ui.Image(box, "Player", Place.TopLeft(88, 88), "ui/ring").Owner;
        ring.Add<Button>().Clicked += clicked;
        _levelProgressBar = Ui.Image(ring, "Progress", Place.Fill(), "ui/ring fill");
        _levelProgressBar.Kind = ImageKind.FillRadial;
        _portrait = Ui.Image(ring, "Portrait", Place.Center(70, 70));
        SceneObject shield = Ui.Image(ring, "Level", Place.Bottom(44, 40, -14), "ui/shield").Owner;
        _levelLabel = Ui.Text(shield, "Number", Place.Fill(0, 0, 0, 7), "", 18);
        _levelLabel.Color = Palette.Ink;

        _iconTweener = CreateBounce(ring, 0.08f);
        _levelUpTweener = box.Add(new Tweener(
            new TransformScaleTweenerTrack(shield.Transform) { From = Vector3.One, To = new Vector3(1.35f, 1.35f, 1), Duration = 0.6f, Curve = Flash },
            new ImageAlphaTweenerTrack(light) { To = 1, Duration = 0.9f, Curve = Flash }));
        // Also what the display has no counter for.
        Receive(ring, CurrencyType.XP,
            CurrencyType.suiPian, CurrencyType.zhuangBei, CurrencyType.card);
    }

    public void Initialize(GameState gameState, PopupManager popupManager)
    {
        (_gameState, _popupManager) = (gameState, popupManager);
        Initialize();
        _shouldShowLevel = _currentlyShowingLevel = gameState.CelebratedLevel;
        FinishedTweeningEvent += OnFinishedTweening;
        popupManager.PopupClosedEvent += OnPopupClosed;
        _levelUpTweener.FinishedPlaying += OnLevelUpShown;
        SetActiveTweener(_iconTweener);
        ShowPlayer();
        if (_currentlyShowingLevel < gameState.Level)
        {
            _levelLabel.ShowNumber(_currentlyShowingLevel);
            UpdateValue(1);
            PopupManagerView.Instance.Run(CatchUp());
            return;
        }
        decimal progress = (decimal)gameState.LevelProgress;
        TweenTo(progress, progress, 0);
    }

    /// <summary>A level that was reached just before a visit or a close has its feast at the next quiet moment.</summary>
    IEnumerator CatchUp()
    {
        yield return Wait.Until(() => PopupManagerView.Instance.IsPeaceful);
        PopupManagerView.Instance.Disturb();
        UpdateTweening();
    }

    /// <summary>Name and portrait, which the player may change.</summary>
    public void ShowPlayer()
    {
        _name.Value = NewcomerName.AtHome(UserInfo.niCheng);
        _portrait.Sprite = PeoplePictures.Avatar(UserInfo.iconIndex);
    }

    public override void FlyingCurrencyFinishedPlaying(Currency earnedCurrency, bool animateHudElement)
    {
        base.FlyingCurrencyFinishedPlaying(earnedCurrency, animateHudElement);
        if (earnedCurrency.ToCurrencyType() != CurrencyType.XP) return;
        if (animateHudElement) UpdateTweening();
        else ShowValue((decimal)_gameState.LevelProgress, _gameState.Level); // may be a level that is still to be celebrated
    }

    /// <summary>Nothing else comes uninvited between the full ring and the news.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_waitingForPopup || _levelUpTweener.IsPlaying || Running && _currentlyShowingLevel < _shouldShowLevel) PopupManagerView.Instance.Disturb();
    }

    protected override void UpdateValue(decimal value) => ShowValue(value, _currentlyShowingLevel);

    void ShowValue(decimal value, int level)
    {
        _currentProgress = value;
        _levelProgressBar.Fill = _experienceBar.Fill = (float)value;
        int needed = _gameState.GetXpForLevel(level + 1) - _gameState.GetXpForLevel(level);
        if (level >= _gameState.MaxLevel || needed <= 0) _experience.Value = "";
        else _experience.ShowNumbers(Math.Round(value * needed), needed);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (_popupManager == null) return;
        _popupManager.PopupClosedEvent -= OnPopupClosed;
        _popupManager = null;
    }

    /// <summary>One thing at a time: while a level is being celebrated the rest waits.</summary>
    void UpdateTweening()
    {
        if (Running || _waitingForPopup || _levelUpTweener.IsPlaying) return;
        if (_currentlyShowingLevel < _gameState.Level)
        {
            _shouldShowLevel = _currentlyShowingLevel + 1;
            TweenTo(_currentProgress, 1m);
        }
        else TweenTo(_currentProgress, (decimal)_gameState.LevelProgress);
    }

    void OnFinishedTweening()
    {
        if (_currentlyShowingLevel < _shouldShowLevel)
        {
            _levelUpTweener.Restart();
            _burst.Play();
            _currentlyShowingLevel = _shouldShowLevel;
        }
        _levelLabel.ShowNumber(_currentlyShowingLevel);
        // Experience may have come while the bar was running.
        if (Math.Abs(_currentProgress - (decimal)_gameState.LevelProgress) > 0.0001m) UpdateTweening();
    }

    void OnLevelUpShown(Tweener tweener)
    {
        _waitingForPopup = true;
        PopupManagerView.Instance.Run(Celebrate());
    }

    /// <summary>Tells of the new level. Nobody is interrupted in the middle of a sentence.</summary>
    IEnumerator Celebrate()
    {
        while (TalkView.Instance.IsTalking || Panel.IsAnyShown) yield return null;
        _popupManager?.RequestPopup(new LevelUpPopupRequest(_currentlyShowingLevel, _gameState.GetLevelReward(_currentlyShowingLevel)));
    }

    void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request is FriendsPopupRequest or SettingsPopupRequest) ShowPlayer();
        if (request is not LevelUpPopupRequest { Level: var level } || level != _currentlyShowingLevel) return;
        _waitingForPopup = false;
        _gameState.VisuallyLevelledUp(level);
        _currentProgress = 0;
        UpdateTweening();
    }
}
