namespace Lanting;

public sealed class WheelOfFortunePopupRequest() : PopupRequest(typeof(WheelOfFortunePopup), hiddenHudRegion: HUDRegionType.All);

/// <summary>
/// The wheel of fortune. A spin is decided before it turns: the wheel only shows it, and when the game ends before the player has
/// collected, it turns to the same slice again.
/// </summary>
public sealed class WheelOfFortunePopup : OwnPopup
{
    public static readonly Template Template = Ui.View("WheelOfFortunePopup", Place.Fill(), box => new WheelOfFortunePopup(box));

    enum State { WaitingForSpin, Spinning, CollectReward, NoReward, Transition }

    const int LampAmount = 20;
    const float LampRadius = 292.5f, RotationDegrees = 2160, DurationPerRotation = 1, TransitionDuration = 0.75f, Breath = 0.45f;

    /// <summary>Who clicks to hurry the wheel hasn't seen the prize yet.</summary>
    const double SecondsToSee = 0.8;

    /// <summary>Where a spin is bought. What is won is taken below it: the next click on that place pays for nothing.</summary>
    const float SpinsAt = 126, SpinsWidth = 386, Between = 10;

    /// <summary>Off at full speed, then a long way to the last slice.</summary>
    static readonly Curve RotationCurve = Curves.Of((0, 0, 0, 2.6f), (1, 1, 0, 0)), TransitionCurve = Curves.EaseInOut;

    readonly PopupFrame _frame;
    readonly SceneObject _rotationParent, _winningsContainer, _hint;
    readonly Tweener _tickerTweener, _winningsSlideTweener;
    readonly ParticleSystem _confetti, _spinningParticles;
    readonly NumberTweenHelper _normalBalance, _premiumBalance;
    readonly SceneObject _normalBalanceView, _premiumBalanceView;
    readonly Button _normalButton, _premiumButton, _collectButton, _closeButton;
    readonly LocalizedText _normalCost, _premiumCost, _collectText;
    readonly List<WheelOfFortuneLamp> _lamps = [];
    readonly List<WheelOfFortunePartition> _partitions = [];
    readonly Dictionary<string, WheelOfFortuneWinningsElement> _winnings = [];
    GameState _gameState = null!;
    WheelOfFortune? _wheel;
    Routine? _spinRoutine, _transitionRoutine;
    State _state;
    bool _isHurried, _hasSpun;
    double _overSince = double.NegativeInfinity;

    float AnglePerPartition => 360f / _partitions.Count;

    WheelOfFortunePopup(SceneObject box) : base(box, Place.Fill())
    {
        Pieces.Passive(Ui.Image(View, "Warmth", Place.Center(1300, 1200, -240, 0), "ui/glow")).Color = new Color(255, 190, 90, 170);
        SceneObject wheel = Ui.Box(View, "Wheel", Place.Center(660, 660, -262, 0));
        wheel.Add<GraphicRaycastTarget>();
        wheel.Add(new ClickArea(() => Hurry()));
        _rotationParent = Ui.Box(wheel, "Slices", Place.Center(0, 0));
        Pieces.Passive(Ui.Image(wheel, "Rim", Place.Fill(), "wheel/rim"));
        for (int i = 0; i < LampAmount; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / LampAmount);
            Image lamp = Pieces.Passive(Ui.Image(wheel, "Lamp", Place.Center(48, 48, cos * LampRadius, sin * LampRadius), "wheel/lamp off"));
            WheelOfFortuneLamp blinker = new(lamp, i % 2 == 0);
            lamp.Owner.Add(blinker);
            _lamps.Add(blinker);
        }
        _spinningParticles = Ui.Box(wheel, "Sparks", Place.Center(0, 0)).Add(new ParticleSystem(new ParticleLook
        {
            Picture = "star", Rate = 30, Loops = true, Life = (0.4f, 0.9f), Speed = (320, 420), Size = (0.4f, 1), Spin = (-240, 240), InWorld = false,
            Colors = [new Color(255, 240, 190, 0), new Color(255, 220, 110), new Color(255, 196, 80, 0)]
        }));
        Pieces.Passive(Ui.Image(wheel, "Hub", Place.Center(120, 120), "wheel/hub"));
        Image pointer = Pieces.Passive(Ui.Image(wheel, "Pointer", new Place(new Vector2(0.5f, 1), new Vector2(0.5f, 1), new Vector2(0.5f, 0.7f), new Vector2(0, -36), new Vector2(60, 100)), "wheel/pointer"));
        _tickerTweener = pointer.Owner.Add(new Tweener(new TransformRotationZTweenerTrack(pointer.Transform) { From = 0, To = -24, Duration = 0.12f, Curve = Curves.Swell }));
        _confetti = Ui.Box(wheel, "Confetti", Place.Center(0, 0, 0, 120)).Add(new ParticleSystem(HUDSparks.Many with
            { Picture = "scene/petal gold", Burst = 80, Speed = (260, 820), Life = (0.9f, 1.9f), Size = (0.8f, 1.7f), Gravity = new Vector2(0, -420) }));

        SceneObject side = Ui.Box(View, "Side", Place.Center(470, 560, 350, -14));
        _frame = new PopupFrame(side, OnCloseClicked);
        side.Add(new ClickArea(() => Hurry()));
        _closeButton = _frame.CloseButton;
        (_normalBalanceView, _normalBalance) = Balance(side, "NormalBalance", -86);
        (_premiumBalanceView, _premiumBalance) = Balance(side, "PremiumBalance", 86);
        LocalizedText heading = Pieces.Heading(side, "Winnings", Place.TopStrip(30, 118, 46, 46));
        heading.LocalizedString = Localization.Key("wheel.winnings");
        _hint = GameText.Create(side, "Hint", Place.TopStrip(120, 170, 60, 60), "wheel.hint", 19, Palette.InkSoft).Owner;
        _winningsContainer = Ui.Box(side, "Prizes", Place.TopStrip(170, 160, 46, 46));
        _winningsContainer.Add(new Grid { CellSize = new Vector2(168, 44), Spacing = new Vector2(26, 14), Columns = 2, ChildAlign = Align.Top });
        _winningsSlideTweener = _winningsContainer.Add(new Tweener(new CanvasGroupAlphaTweenerTrack(_winningsContainer.Add(new CanvasGroup())) { From = 0, To = 1, Duration = 0.3f }));

        _normalButton = Ui.IconButton(side, "Spin", Place.Bottom(SpinsWidth, 74, SpinsAt), "ui/button gold", () => _wheel!.NormalSpin(_wheel.IsFree));
        _normalCost = Price(_normalButton, "wheel.spin");
        _premiumButton = Ui.IconButton(side, "PremiumSpin", Place.Bottom(0, 74, SpinsAt), "ui/button", () => _wheel!.PremiumSpin());
        _premiumCost = Pieces.Price(_premiumButton, "currency/Gold Medium", 86);
        _collectButton = Ui.IconButton(side, "Collect", Place.Bottom(330, 70, 44), "ui/button gold", OnCollectClicked);
        WaysOn = [_collectButton];
        _collectText = GameText.Caption(_collectButton, 28);
    }

    public override string AnalyticsScreenName => "wheel_of_fortune";

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        (_gameState, _wheel) = (game.GameState, game.ArcadeManager.WheelOfFortune);
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        ShowPartitions();
        Pieces.ShowAmount(_premiumCost, _wheel!.PremiumCost);
        ShowBalance(_normalBalanceView, _normalBalance, _wheel.NormalCost);
        ShowBalance(_premiumBalanceView, _premiumBalance, _wheel.PremiumCost);
        _gameState.BalanceChangedEvent += OnBalanceChanged;
        _wheel.WheelSpunEvent += OnWheelSpun;
        _wheel.FreeSpinChangedEvent += ShowNormalSpin;
        _winningsSlideTweener.StopAndReset(false);
        _hint.Active = true;
        _hasSpun = false;
        if (_wheel.PendingReward is { } pending) Spin(pending.Index);
        else Enter(State.WaitingForSpin);
        _wheel.AskForFreeSpin();
    }

    /// <summary>Nobody leaves while it turns, but any click hurries it. A reward that was seen is paid.</summary>
    public override void OnCloseClicked()
    {
        if (Hurry() || Request == null || Time.UnscaledNow - _overSince < SecondsToSee) return;
        _wheel!.CollectReward(null);
        base.OnCloseClicked();
    }

    /// <summary>While it turns, its cross is away.</summary>
    public override bool GoBack() => Hurry() || base.GoBack();

    public override void GoOn()
    {
        if (!Hurry()) base.GoOn();
    }

    protected override void Closed()
    {
        StopRoutine(_spinRoutine);
        StopRoutine(_transitionRoutine);
        _spinRoutine = _transitionRoutine = null;
        _spinningParticles.Stop(clear: true);
        ClearPartitions();
        foreach (WheelOfFortuneWinningsElement element in _winnings.Values) element.Owner.Destroy();
        _winnings.Clear();
        base.Closed();
    }

    protected override void LetGo()
    {
        base.LetGo();
        _gameState.BalanceChangedEvent -= OnBalanceChanged;
        _wheel!.WheelSpunEvent -= OnWheelSpun;
        _wheel.FreeSpinChangedEvent -= ShowNormalSpin;
    }

    bool Hurry()
    {
        _isHurried = true;
        return _state == State.Spinning;
    }

    static (SceneObject View, NumberTweenHelper Number) Balance(SceneObject side, string name, float x)
    {
        LocalizedText number = Pieces.Counter(side, name, Place.Top(140, 40, 58, x), "currency/Token Medium");
        SceneObject view = number.Owner.Parent!;
        return (view, view.Add(new NumberTweenHelper(number.TextField) { TweenTime = 0.5f }));
    }

    /// <summary>What to do, and what it costs on its lacquer plate.</summary>
    static LocalizedText Price(Button button, string key)
    {
        LocalizedText caption = GameText.Caption(button, key, 26);
        caption.TextField.Rect.Set(Place.Fill(18, 2, 138, 8));
        SceneObject plate = Pieces.Passive(Ui.Image(button.Owner, "Price", Place.Right(108, 32, 24, 3), "ui/price")).Owner;
        Pieces.Passive(Ui.Image(plate, "Icon", Place.Left(34, 34, 6)));
        LocalizedText amount = GameText.Create(plate, "Amount", Place.Fill(40, 0, 10, 1), 21, Palette.PaperLight);
        amount.TextField.Fit = TextFit.Shrink;
        return amount;
    }

    static void ShowPrice(LocalizedText price, Currency cost)
    {
        Image icon = price.Owner.Parent!.Find("Icon")!.Need<Image>();
        (icon.Owner.Active, icon.Sprite) = (true, CurrencySpriteAssetCollection.GetCurrencySprite(cost, CurrencySpriteSize.Medium));
        price.LocalizedString = Localization.Integer(cost.Value);
        price.TextField.Rect.Set(Place.Fill(40, 0, 10, 1));
    }

    void ShowBalance(SceneObject view, NumberTweenHelper number, Currency cost)
    {
        view.Find("Icon")!.Need<Image>().Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(cost, CurrencySpriteSize.Medium);
        decimal balance = _gameState.Balance.GetValue(cost.Name);
        number.TweenTo(balance, balance, 0);
    }

    void OnBalanceChanged(Currencies old, Currencies balance, FlyingCurrenciesData flying)
    {
        _normalBalance.TweenTo(balance.GetValue(_wheel!.NormalCost.Name));
        _premiumBalance.TweenTo(balance.GetValue(_wheel.PremiumCost.Name));
        ShowNormalSpin();
    }

    /// <summary>
    /// What it costs, and whether it can be had. A spin for gold stands beside it before the first one, small where that is free; later only
    /// when nothing else turns the wheel.
    /// </summary>
    void ShowNormalSpin()
    {
        _premiumButton.Owner.Active = _normalButton.Owner.Active && (!_hasSpun || !_wheel!.CanSpin);
        _normalButton.Interactable = _state == State.WaitingForSpin && _wheel!.CanSpin;
        float gold = !_premiumButton.Owner.Active ? 0 : _wheel!.IsFree ? 96 : 130, rest = gold > 0 ? gold + Between : 0;
        _normalButton.Rect.Set(Place.Bottom(SpinsWidth - rest, 74, SpinsAt, -rest / 2));
        _premiumButton.Rect.Set(Place.Bottom(gold, _wheel!.IsFree ? 56 : 74, SpinsAt + (_wheel.IsFree ? 9 : 0), (SpinsWidth - gold) / 2));
        if (!_wheel!.IsFree)
        {
            ShowPrice(_normalCost, _wheel.NormalCost);
            return;
        }
        _normalCost.Owner.Parent!.Find("Icon")!.Active = false;
        _normalCost.LocalizedString = Localization.Key("wheel.free");
        _normalCost.TextField.Rect.Set(Place.Fill(8, 0, 8, 1));
    }

    void ClearPartitions()
    {
        foreach (WheelOfFortunePartition partition in _partitions) partition.Owner.Destroy();
        _partitions.Clear();
        _rotationParent.Transform.LocalAngles = Vector3.Zero;
    }

    void ShowPartitions()
    {
        ClearPartitions();
        List<Currencies> rewards = _wheel!.CurrentRewards.Rewards;
        float angle = 360f / rewards.Count;
        for (int i = 0; i < rewards.Count; i++)
        {
            Currency reward = rewards[i].GetCurrency(0);
            float rotation = angle * i;
            _partitions.Add(Ui.Box(_rotationParent, $"Slice{i}", Place.Center(0, 0)).With(box => new WheelOfFortunePartition(box, reward, angle, rotation)));
        }
    }

    void Enter(State state)
    {
        _state = state;
        bool isOver = state is State.CollectReward or State.NoReward;
        if (isOver) _overSince = Time.UnscaledNow;
        _normalButton.Owner.Active = state == State.WaitingForSpin;
        ShowNormalSpin();
        _premiumButton.Interactable = state == State.WaitingForSpin;
        _collectButton.Owner.Active = isOver;
        _collectText.LocalizedString = Localization.Key(state == State.NoReward ? "ok" : "rewards.collect");
        _closeButton.Owner.Active = state != State.Spinning;
        foreach (WheelOfFortuneLamp lamp in _lamps) lamp.IsChasing = state is State.Spinning or State.CollectReward;
        if (state == State.Transition) return;
        _frame.Title = Localization.Key(state switch { State.CollectReward => "wheel.won", State.NoReward => "wheel.missed", _ => "wheel.title" });
        for (int i = 0; i < _partitions.Count; i++)
        {
            if (!isOver) _partitions[i].TurnNeutral();
            else if (i == _wheel!.PendingReward!.Index) _partitions[i].Highlight();
            else _partitions[i].Disable();
        }
        if (state == State.CollectReward) _confetti.Play();
    }

    void OnWheelSpun(Currencies spent, Currencies won, int index) => Spin(index);

    void Spin(int index)
    {
        _hasSpun = true;
        StopRoutine(_spinRoutine);
        Enter(State.Spinning);
        _spinningParticles.Play();
        _spinRoutine = Run(SpinRoutine(RotationDegrees - AnglePerPartition * index));
    }

    IEnumerator SpinRoutine(float targetAngle)
    {
        float duration = targetAngle / 360 * DurationPerRotation;
        int passed = -1;
        _isHurried = false;
        for (float time = 0; time < duration && !_isHurried; time += Time.UnscaledDelta)
        {
            float angle = RotationCurve.At(time / duration) * targetAngle;
            _rotationParent.Transform.LocalAngles = new Vector3(0, 0, angle);
            // The edge of a slice lies half its width beside its middle.
            int slice = (int)(angle / AnglePerPartition + 0.5f);
            if (slice != passed) Tick();
            passed = slice;
            yield return null;
        }
        _rotationParent.Transform.LocalAngles = new Vector3(0, 0, targetAngle);
        _spinningParticles.Stop();
        yield return Wait.RealSeconds(Breath);
        bool hasWon = !_wheel!.PendingReward!.Reward.IsEmpty();
        Enter(hasWon ? State.CollectReward : State.NoReward);
        AudioManager.Play(hasWon ? Clip.WheelOfFortuneSuccess : Clip.WheelOfFortuneTooBad);
        _spinRoutine = null;
    }

    void Tick()
    {
        AudioManager.Play(Clip.WheelOfFortuneTick);
        _tickerTweener.Restart();
    }

    /// <summary>Closing the window pays, too.</summary>
    void OnCollectClicked()
    {
        if (_wheel!.PendingReward is not { } won || _state is not (State.CollectReward or State.NoReward)) return;
        Currency currency = won.Reward.GetCurrency(0);
        AddToWinnings(currency);
        WheelOfFortunePartition partition = _partitions[won.Index];
        _wheel.CollectReward(partition);
        _transitionRoutine = Run(TransitionRoutine(partition, currency));
        Enter(State.Transition);
    }

    void AddToWinnings(Currency currency)
    {
        if (!currency.IsValid) return;
        if (_winnings.Count == 0)
        {
            _hint.Active = false;
            _winningsSlideTweener.PlayIfStopped();
        }
        if (!_winnings.TryGetValue(currency.Name, out WheelOfFortuneWinningsElement? element))
            _winnings[currency.Name] = element = Ui.Box(_winningsContainer, currency.Name, Place.TopLeft(168, 44)).With(box => new WheelOfFortuneWinningsElement(box, currency));
        element.AddValue(currency.Value);
    }

    IEnumerator TransitionRoutine(WheelOfFortunePartition partition, Currency won)
    {
        if (won.IsValid)
        {
            if (ParticlesAssetCollection.GetCurrencyRewardParticles(won) is { } particles)
                particles.Create(partition.ParticlesAnchor, partition.ParticlesAnchor.Transform.Position).Need<SpawnedParticles>().Play();
            AudioManager.Play(Clip.WheelOfFortuneCollect);
            partition.AnimateCollect();
            while (partition.IsHighlighting) yield return null;
            yield return Wait.Seconds(0.5f);
        }
        yield return Fade(1, 0);
        _frame.Title = Localization.Key("wheel.title"); // the hand no longer points at what was won
        ShowPartitions();
        yield return Fade(0, 1);
        _transitionRoutine = null;
        Enter(State.WaitingForSpin);
    }

    IEnumerator Fade(float from, float to)
    {
        for (float time = 0; time < TransitionDuration; time += Time.UnscaledDelta)
        {
            float amount = from + (to - from) * Math.Clamp(TransitionCurve.At(time / TransitionDuration), 0, 1);
            foreach (WheelOfFortunePartition partition in _partitions) partition.Fade(amount);
            yield return null;
        }
        foreach (WheelOfFortunePartition partition in _partitions) partition.Fade(to);
    }
}
