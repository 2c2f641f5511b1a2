namespace Lanting;

/// <summary>Darkens everything but a pool of light, for guides that point at something.</summary>
public sealed class MaskView : Component
{
    const float Reach = 3000;

    /// <summary>A hand that was on its way meant nothing of it.</summary>
    const double SecondsToNotice = 0.8;

    /// <summary>So far the light fades out around the hole.</summary>
    public const float Twilight = 44;

    /// <summary>The light one leaves the town to the player: it only says where to look.</summary>
    static readonly Color Shade = new(30, 18, 14, 150), LightShade = Shade with { A = 45 };

    readonly RectTransform _rectTransform;
    readonly Image[] _covers, _shades;
    readonly Image _twilight;
    readonly Tweener _appearance;
    readonly FreshClicks _fresh;
    long _hiddenInFrame;

    /// <summary>The box is the hole; its centre is what the guide points at.</summary>
    public MaskView(SceneObject box)
    {
        _rectTransform = box.Rect;
        SceneObject beside = Ui.Box(box, "Beside", Place.Fill());
        _fresh = beside.Add(new FreshClicks(SecondsToNotice));
        _covers = Around(beside, 0, Color.Transparent);
        foreach (Image cover in _covers) cover.Owner.Add(new ClickArea(() => ClickedBeside?.Invoke()));
        _twilight = Pieces.Passive(Ui.Image(box, "Twilight", Place.Fill(-Twilight, -Twilight, -Twilight, -Twilight), "ui/twilight"));
        _shades = [.. Around(box, Twilight, Shade), _twilight];
        _appearance = box.Add(new Tweener(new CanvasGroupAlphaTweenerTrack(box.Add(new CanvasGroup { Alpha = 0 })) { To = 1, Duration = 0.2f }));
        box.Active = false;
    }

    /// <summary>A click beside the hole: somebody wanted something else.</summary>
    public event Action? ClickedBeside;

    /// <param name="clickable">The shade takes the taps beside the hole.</param>
    /// <param name="isRound">For a house or an island, which has no corners.</param>
    public void Show(Vector2 size, bool clickable, bool isLight = false, bool isRound = false)
    {
        _rectTransform.Size = size;
        _twilight.Sprite = Pictures.Get(isRound ? "ui/spotlight" : "ui/twilight");
        foreach (Image shade in _shades) shade.Color = isLight ? LightShade : Shade;
        if (!Owner.Active)
        {
            Owner.Active = true;
            // Taken away and put back in one frame it never left.
            if (_hiddenInFrame != Time.Frame) _appearance.Restart();
        }
        SetClickable(clickable);
    }

    public void SetClickable(bool clickable)
    {
        foreach (Image cover in _covers) cover.TakesPointer = clickable;
    }

    /// <summary>The light goes to something else.</summary>
    public void Restart() => _fresh.Restart();

    public void Hide()
    {
        if (!Owner.Active) return;
        _hiddenInFrame = Time.Frame;
        Owner.Active = false;
    }

    /// <summary>Four sides that leave the hole and so much more open.</summary>
    static Image[] Around(SceneObject box, float distance, Color color)
    {
        return
        [
            Side("Top", new Place(new(0, 1), Vector2.One, new(0.5f, 0), new(0, distance), new(2 * Reach, Reach))),
            Side("Bottom", new Place(Vector2.Zero, new(1, 0), new(0.5f, 1), new(0, -distance), new(2 * Reach, Reach))),
            Side("Left", new Place(Vector2.Zero, new(0, 1), new(1, 0.5f), new(-distance, 0), new(Reach, 2 * distance))),
            Side("Right", new Place(new(1, 0), Vector2.One, new(0, 0.5f), new(distance, 0), new(Reach, 2 * distance)))
        ];

        Image Side(string name, in Place place)
        {
            Image side = Pieces.Passive(Ui.Image(box, name, place));
            side.Color = color;
            return side;
        }
    }
}
