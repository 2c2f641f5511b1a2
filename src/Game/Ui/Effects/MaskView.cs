namespace Lanting;

/// <summary>Darkens everything but a hole, for guides that point at something.</summary>
public sealed class MaskView : Component
{
    const float Reach = 3000;

    static readonly Color Shade = new(30, 18, 14, 150);

    readonly RectTransform _rectTransform;
    readonly Image _top, _bottom, _left, _right;
    readonly Tweener _appearance;
    long _hiddenInFrame;

    /// <summary>The box is the hole; its centre is what the guide points at.</summary>
    public MaskView(SceneObject box)
    {
        _rectTransform = box.Rect;
        _top = AddShade(box, "Top", new Place(new(0, 1), Vector2.One, new(0.5f, 0), Vector2.Zero, new(2 * Reach, Reach)));
        _bottom = AddShade(box, "Bottom", new Place(Vector2.Zero, new(1, 0), new(0.5f, 1), Vector2.Zero, new(2 * Reach, Reach)));
        _left = AddShade(box, "Left", new Place(Vector2.Zero, new(0, 1), new(1, 0.5f), Vector2.Zero, new(Reach, 0)));
        _right = AddShade(box, "Right", new Place(new(1, 0), Vector2.One, new(0, 0.5f), Vector2.Zero, new(Reach, 0)));
        _appearance = box.Add(new Tweener(new CanvasGroupAlphaTweenerTrack(box.Add(new CanvasGroup { Alpha = 0 })) { To = 1, Duration = 0.2f }));
        box.Active = false;
    }

    /// <param name="clickable">The shade takes the taps beside the hole.</param>
    public void Show(Vector2 size, bool clickable)
    {
        _rectTransform.Size = size;
        if (!Owner.Active)
        {
            Owner.Active = true;
            // Taken away and put back in one frame it never left.
            if (_hiddenInFrame != Time.Frame)
            {
                _appearance.StopIfPlaying();
                _appearance.Play();
            }
        }
        SetClickable(clickable);
    }

    public void SetClickable(bool clickable) => _top.TakesPointer = _bottom.TakesPointer = _left.TakesPointer = _right.TakesPointer = clickable;

    public void Hide()
    {
        if (!Owner.Active) return;
        _hiddenInFrame = Time.Frame;
        Owner.Active = false;
    }

    static Image AddShade(SceneObject box, string name, in Place place)
    {
        Image shade = Ui.Image(box, name, place);
        shade.Color = Shade;
        return shade;
    }
}
