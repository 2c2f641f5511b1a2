/*
 * Draws the moving parts of the wheel: its slices, the lamps on its rim and the counters of what
 * was won. The three components share no state and are driven from outside. A slice changes colour
 * at once through Show or over time through Flash, which runs a single routine; a lamp blinks by
 * itself while enabled; a counter adds up the amounts it is given.
 */
namespace Lanting;

/// <summary>One slice of the wheel. It dims when another one has won, and flashes when it is the one.</summary>
public sealed class WheelOfFortunePartition : Component
{
    public const float Size = 524;

    const float HighlightFlashDuration = 0.25f;
    const int CollectFlashes = 3;

    static readonly Curve HighlightCurve = Curves.Swell;
    static readonly Color Miss = new(196, 184, 170), White = Color.White;

    readonly Image _background, _icon;
    readonly Text _edge;
    readonly LocalizedText _amountText;
    readonly NumberTweenHelper _amountTweener;
    readonly Tweener _iconTweener;
    readonly CurrencyAnimationSource _source;
    readonly SceneObject _particlesAnchor;
    readonly CanvasGroup _fade;
    readonly Color _neutral, _highlight;
    /// <summary>
    /// The background before fading. Fade blends towards it, so whatever recolours the background
    /// has to set this as well.
    /// </summary>
    Color _current;
    Routine? _highlightRoutine;

    /// <param name="angle">Of each slice; its middle stands at the rotation, against the clock from the top.</param>
    public WheelOfFortunePartition(SceneObject box, Currency reward, float angle, float rotation)
    {
        // Set before the amount is written, because Upright reads the property and not the
        // parameter.
        Reward = reward;
        _background = Pieces.Passive(Ui.Image(box, "Background", Place.Center(Size, Size), "wheel/disc"));
        (_background.Kind, _background.Fill) = (ImageKind.FillRadial, angle / 360);
        // The disc is filled for one slice and turned back by half of it, which brings the slice's
        // middle to the top of the box. With eight slices the angle is 45, the fill 0.125 and the
        // turn 22.5 degrees.
        _background.Transform.LocalAngles = new Vector3(0, 0, angle / 2);
        // Its pivot is at its lower end, so it runs from the centre to 2 short of the rim (260 of
        // 262). As a child of the turned background it lies on one edge; the neighbour draws the
        // other.
        Image divider = Pieces.Passive(Ui.Image(_background.Owner, "Divider", new Place(new Vector2(0.5f), new Vector2(0.5f), new Vector2(0.5f, 0), Vector2.Zero, new Vector2(3, Size / 2 - 2))));
        divider.Color = new Color(120, 66, 40, 150);

        SceneObject content = Ui.Box(box, "Content", Place.Center(0, 0, 0, 0));
        _fade = content.Add(new CanvasGroup());
        // Without a valid reward or a picture for it, the slice looks like a miss: blank icon and
        // "too_bad".
        bool isKnown = reward.IsValid && Pictures.Has($"currency/{reward.ToCurrencyType()} Large");
        _icon = Pieces.Passive(Ui.Image(content, "Icon", Place.Center(74, 74, 0, 192), isKnown ? $"currency/{reward.ToCurrencyType()} Large" : "wheel/blank"));
        _amountText = GameText.Title(content, "Amount", Place.Center(120, 34, 0, 136), 27, White);
        _amountText.Owner.Add(new Outline { Color = Palette.Ink, Width = 2.2f });
        _amountText.LocalizedString = isKnown ? Upright(DailyRewardItem.LookOf(reward).Amount) : Localization.Key("too_bad");
        _edge = _amountText.TextField;
        _amountTweener = content.Add(new NumberTweenHelper(_amountText.TextField) { TweenTime = 0.6f });
        _iconTweener = _icon.Owner.Add(new Tweener(Scaling.Swell(_icon.Transform, 1.3f, HighlightFlashDuration)));
        _particlesAnchor = Ui.Box(content, "Particles", Place.Center(0, 0, 0, 192));
        _source = _particlesAnchor.Add(new CurrencyAnimationSource { PositionType = CurrencyAnimPositionType.RawPosition });

        _neutral = CurrencyKind.Of(reward.Name)?.Slice ?? Miss;
        _highlight = Color.Lerp(_neutral, White, 0.75f);
        // Turns the whole box, so icon and amount swing round with the slice and keep their place
        // on its middle line.
        box.Transform.LocalAngles = new Vector3(0, 0, rotation);
        TurnNeutral();
    }

    /// <summary>On its head a 6 would pass for a 9.</summary>
    ILocalizedString Upright(ILocalizedString amount) => Reward.Value < 100 ? Localization.Concat(Localization.Literal("×"), amount) : amount;

    public Currency Reward { get; }
    public bool IsHighlighting => _highlightRoutine is { IsRunning: true };
    public SceneObject ParticlesAnchor => _particlesAnchor;

    protected override void OnStart() => _source.Initialize(this);

    public void TurnNeutral() => Show(_neutral, White);

    /// <summary>Dims the slice: another one has won.</summary>
    public void Disable() => Show(Color.Lerp(_neutral, new Color(70, 54, 58), 0.55f), new Color(190, 180, 176));

    /// <summary>Lights the slice: it has won.</summary>
    public void Highlight()
    {
        // Flash colours the background alone, so icon and text must be brought back here from the
        // grey that Disable gave them.
        Show(_neutral, White);
        if (Reward.IsValid) AudioManager.Play(Clip.RewardPling);
        Flash(1);
    }

    /// <summary>What was won leaves the slice.</summary>
    public void AnimateCollect()
    {
        // Of a single thing nothing is counted down: a lit "0" would say that nothing was won.
        if (Reward is { IsValid: true, Value: > 1 } && Reward.Name != GameState.LevelUpCurrency) _amountTweener.TweenTo(Reward.Value, 0m);
        // Three flashes of 0.25 s last about 0.75 s, a little longer than the 0.6 s of the
        // countdown.
        Flash(CollectFlashes);
    }

    /// <summary>
    /// From 0, nearly black, to 1, the slice's own colour. _current stays untouched, so repeated
    /// calls do not darken it further.
    /// </summary>
    public void Fade(float amount)
    {
        _fade.Alpha = amount;
        _background.Color = Color.Lerp(new Color(40, 24, 26), _current, amount);
    }

    void Show(Color background, Color content)
    {
        _current = _background.Color = background;
        _icon.Color = _edge.Color = content;
    }

    void Flash(int times)
    {
        // A flash still running is stopped first, or two routines would write the same colour.
        StopRoutine(_highlightRoutine);
        _highlightRoutine = Run(FlashRoutine(times));
    }

    IEnumerator FlashRoutine(int times)
    {
        for (; times > 0; times--)
        {
            // The icon's swell lasts as long as one flash, so restarting it here keeps both in
            // step.
            _iconTweener.Restart();
            for (float time = 0; time < HighlightFlashDuration; time += Time.UnscaledDelta)
            {
                // At 0.1 s the curve is read at 0.4. The loop ends before it is read at 1, hence
                // the plain colour set after the last flash.
                _current = _background.Color = Color.Lerp(_neutral, _highlight, HighlightCurve.At(time / HighlightFlashDuration));
                yield return null;
            }
        }
        _current = _background.Color = _neutral;
    }
}

/// <summary>A lamp on the rim. Neighbours are never lit together; the chase is faster while the wheel turns.</summary>
public sealed class WheelOfFortuneLamp(Image image, bool isOn) : Component
{
    const float AnimationDuration = 1, ChaseDuration = 0.14f;

    bool _isOn = isOn, _isChasing;

    public bool IsChasing
    {
        set
        {
            // Setting the same value again must not restart the routine: done every frame, that
            // would begin the wait anew each time and the lamp would never switch.
            if (_isChasing == value) return;
            _isChasing = value;
            // Restarting lets the new pace count at once instead of after a wait of up to a
            // second. An inactive lamp takes it up when it is enabled.
            if (IsActive) OnEnable();
        }
    }

    protected override void OnEnable()
    {
        // Ends the former Blink; two at once would both toggle the lamp.
        StopRoutines();
        Show();
        Run(Blink());
    }

    IEnumerator Blink()
    {
        while (true)
        {
            // Neighbours stay opposite only if they start opposite and change pace together, as
            // each lamp keeps its own time.
            yield return Wait.RealSeconds(_isChasing ? ChaseDuration : AnimationDuration);
            _isOn = !_isOn;
            Show();
        }
    }

    void Show() => image.Sprite = Pictures.Get(_isOn ? "wheel/lamp on" : "wheel/lamp off");
}

/// <summary>One currency that was won since the wheel was opened, counting up.</summary>
public sealed class WheelOfFortuneWinningsElement : Component
{
    readonly NumberTweenHelper _number;
    readonly Tweener _scaleTweener;
    /// <summary>
    /// The true total, which the number on screen may still be counting towards.
    /// </summary>
    decimal _amount;

    public WheelOfFortuneWinningsElement(SceneObject box, Currency currency)
    {
        LocalizedText text = Pieces.Counter(box, "Counter", Place.Fill(), $"currency/{currency.ToCurrencyType()} Medium");
        _number = box.Add(new NumberTweenHelper(text.TextField) { TweenTime = 0.7f });
        _scaleTweener = box.Add(new Tweener(Scaling.Swell(box.Transform, 1.14f, 0.4f)));
    }

    public void AddValue(decimal value)
    {
        // Counts from the old total, so it comes before the addition: 50 and then 30 more runs
        // from 50 to 80.
        _number.TweenTo(_amount, _amount + value);
        _amount += value;
        _scaleTweener.Restart();
    }
}
