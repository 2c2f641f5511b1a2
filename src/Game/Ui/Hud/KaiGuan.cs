namespace Lanting;

/// <summary>A small knob that folds a group of buttons away and out again. Folded in, it tells that something in the group is new.</summary>
public sealed class KaiGuan : Component
{
    const float Step = 0.03f, Duration = 0.2f;

    /// <summary>Folding in swells a little before it shrinks; played backwards the buttons overshoot.</summary>
    static readonly Curve FoldIn = Curves.Of((0, 0, 0, -0.5f), (0.35f, -0.1f, 0, 0), (1, 1, 2, 0));

    readonly SceneObject _group, _point;
    readonly Image _arrow;
    readonly Sprite _inward, _outward;
    readonly ParticleSystem _burst;
    Tweener _tween = null!;
    bool _isOut = true;

    /// <param name="inward">The arrow while the group is out, then the one while it is in.</param>
    public KaiGuan(SceneObject parent, string name, SceneObject group, string inward, string outward)
    {
        (_group, _inward, _outward) = (group, Pictures.Get(inward), Pictures.Get(outward));
        SceneObject knob = Ui.IconButton(parent, name, Place.Center(44, 44), inward, OnClick).Owner;
        _arrow = knob.Need<Image>();
        _burst = HUDSparks.Create(knob, Place.Center(0, 0), HUDSparks.Few);
        _point = Ui.Image(knob, "New", Place.TopRight(20, 20, -3, -3), "ui/badge").Owner;
        _point.Active = false;
        knob.Add(this);
        Region = knob.Add(new HUDRegionElement());
    }

    public HUDRegionElement Region { get; }

    protected override void OnCreate()
    {
        List<TweenerTrackBase> tracks = [];
        for (int i = 0; i < _group.ChildCount; i++)
            tracks.Add(new TransformScaleTweenerTrack(_group.Child(i).Transform) { From = Vector3.One, To = new Vector3(0, 0, 1), Delay = i * Step, Duration = Duration, Curve = FoldIn });
        _tween = Owner.Add(new Tweener([.. tracks]));
        _tween.FinishedPlaying += _ => Settle();
    }

    /// <summary>A guide points at one of its buttons.</summary>
    public void Unfold()
    {
        if (!_isOut) OnClick();
    }

    void OnClick()
    {
        _isOut = !_isOut;
        _group.Active = true;
        _tween.StopIfPlaying();
        if (_isOut) _tween.PlayReverse();
        else _tween.Play();
        _arrow.Sprite = _isOut ? _inward : _outward;
        _point.Active = !_isOut && HasNews();
        _burst.Play();
        AudioManager.Play(Clip.ToggleClick);
    }

    /// <summary>Played backwards, a delayed track stays where its last frame left it: that may be in the swell.</summary>
    void Settle()
    {
        _group.Active = _isOut;
        for (int i = 0; _isOut && i < _group.ChildCount; i++) _group.Child(i).Transform.LocalScale = Vector3.One;
    }

    /// <summary>A button says so itself, with a mark of this name.</summary>
    bool HasNews()
    {
        for (int i = 0; i < _group.ChildCount; i++)
            if (_group.Child(i).Find("New") is { Active: true }) return true;
        return false;
    }
}
