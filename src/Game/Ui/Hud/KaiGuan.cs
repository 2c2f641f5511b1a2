namespace Lanting;

/// <summary>A small arrow that puts its group of buttons away and brings it out again. While they are away, its bead tells whether anything waits behind them.</summary>
public sealed class KaiGuan : HUDRegionElement
{
    /// <summary>The arrow's own width.</summary>
    const float Size = 40;

    const int In = 1, Out = 2;
    const float SecondsBetweenLooks = 0.25f, SlideSeconds = 0.7f;

    readonly List<(HUDRegion Region, SceneObject Disc)> _buttons = [];
    readonly string _out, _in;
    readonly Image _arrow;
    readonly HUDBead _bead;
    readonly ParticleSystem _burst;
    Tweener _slide = null!;
    bool _isAway;

    /// <param name="height">Of the discs in its row, so that it stands at their middle.</param>
    /// <param name="out">The arrow while the group is out, and while it is in.</param>
    public KaiGuan(SceneObject parent, string name, float height, string @out, string @in)
    {
        (_out, _in) = (@out, @in);
        SceneObject box = Ui.Box(parent, name, Place.Center(Size, height)), knob = HUDDisc.Create(box, "Arrow", Size, @out, "", () =>
        {
            Turn(!IsOut);
            AudioManager.Play(Clip.ToggleClick);
        }).Owner;
        _arrow = knob.Need<Image>();
        _bead = HUDBead.Create(knob, Place.TopRight(22, 22, -8, -8));
        _burst = HUDSparks.Create(knob, Place.Center(0, 0), HUDSparks.Few);
        box.Add(this);
    }

    public event Action? TurnedEvent;

    /// <summary>A card of the group has something to take; only buttons have beads of their own.</summary>
    public Func<bool>? HasMore { get; init; }

    public bool IsOut { get; private set; } = true;

    string ChoiceKey => "Display" + Owner.Name;

    public void Add(HUDRegion region, SceneObject disc) => _buttons.Add((region, disc));

    public void Initialize()
    {
        _slide = Owner.Add(new Tweener([.. _buttons.Select(button => new TransformScaleTweenerTrack(button.Disc.Transform) { From = Vector3.One, To = Vector3.Zero, Duration = SlideSeconds })]));
        _slide.FinishedPlaying += _ => PutAway(!IsOut);
        Show(Progress.GetInt(ChoiceKey) != In, slides: false);
        Every(SecondsBetweenLooks, SecondsBetweenLooks, SumUp);
    }

    /// <summary>Folds the buttons, or lays them out, as the player wants it from now on.</summary>
    public void Turn(bool isOut)
    {
        if (isOut == IsOut) return;
        Progress.Set(ChoiceKey, isOut ? Out : In);
        Show(isOut, slides: true);
        _burst.Play();
    }

    /// <summary>For a guide that points at one of the buttons.</summary>
    public void Reveal(SceneObject disc)
    {
        if (!IsOut && _buttons.Exists(button => button.Disc == disc)) Show(true, slides: false);
    }

    void Show(bool isOut, bool slides)
    {
        IsOut = isOut;
        _arrow.Sprite = Pictures.Get(isOut ? _out : _in);
        _slide.StopIfPlaying();
        if (isOut || !slides) PutAway(!isOut);
        if (slides) _slide.Play(playReversed: isOut, 0);
        SumUp();
        TurnedEvent?.Invoke();
    }

    /// <summary>What is away has its full size again: icons may fly to it and bring it out for a moment.</summary>
    void PutAway(bool isAway)
    {
        _slide.Reset(false);
        if (isAway == _isAway) return;
        _isAway = isAway;
        foreach (var (region, _) in _buttons)
        {
            if (isAway) region.RequestHide(this);
            else region.RequestShow(this);
        }
    }

    void SumUp()
    {
        bool waits = !IsOut && HasMore?.Invoke() == true, isNews = waits;
        foreach (var (_, disc) in _buttons)
            if (!IsOut && HUDBead.Of(disc) is { } bead) (waits, isNews) = (true, isNews || bead.IsNews);
        _bead.Show(waits, isNews);
    }
}

/// <summary>Puts all groups away with one click, and brings them out with the next.</summary>
public sealed class HUDTidyButton : HUDRegionElement
{
    readonly KaiGuan[] _groups;
    readonly Image _arrow;
    readonly LocalizedText _word;

    public HUDTidyButton(SceneObject parent, params KaiGuan[] groups)
    {
        _groups = groups;
        SceneObject knob = HUDDisc.Create(parent, "Fold", 44, "menu/all up", "hud.tidy", OnClick).Owner;
        (_arrow, _word) = (knob.Need<Image>(), knob.Find("Word")!.Need<LocalizedText>());
        foreach (KaiGuan group in groups) group.TurnedEvent += Show;
        knob.Add(this);
    }

    bool IsAnyOut => Array.Exists(_groups, group => group.IsOut);

    void OnClick()
    {
        bool comeOut = !IsAnyOut;
        foreach (KaiGuan group in _groups) group.Turn(comeOut);
        AudioManager.Play(Clip.ToggleClick);
    }

    void Show()
    {
        _arrow.Sprite = Pictures.Get(IsAnyOut ? "menu/all up" : "menu/all down");
        _word.LocalizedString = Localization.Key(IsAnyOut ? "hud.tidy" : "hud.all");
    }
}
