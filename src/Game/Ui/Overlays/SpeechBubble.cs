namespace Lanting;

/// <summary>Words over a thing of the island. They are as large as those of the display at every zoom, and on one line where that fits.</summary>
public sealed class SpeechBubble : Component
{
    const float LetterSize = 17, WidestLine = 390, Margin = 16, UpperMargin = 8, LowerMargin = 12, TailHeight = 17;

    readonly Image _bubble;
    readonly LocalizedText _words;
    int _neighbours;

    /// <param name="place">Where the tail points to.</param>
    SpeechBubble(SceneObject place)
    {
        _bubble = Ui.Image(place, "Bubble", Place.Bottom(0, 0, TailHeight), "ui/bubble");
        Ui.Image(_bubble.Owner, "Tail", Place.Bottom(22, 25, -TailHeight), "ui/bubble tail").TakesPointer = false;
        _words = GameText.Create(_bubble.Owner, "Text", Place.Fill(Margin, UpperMargin, Margin, LowerMargin), LetterSize, Palette.Ink);
    }

    public string Words => _words.TextField.Value;
    public bool TakesPointer { set => _bubble.TakesPointer = value; }

    /// <summary>What it covers, full-grown, in the world.</summary>
    public RectF Area
    {
        get
        {
            float scale = Camera.Main is { } camera ? camera.View.Height / IslandSky.Height : 1;
            Vector2 size = _bubble.Rect.Size * scale;
            return new RectF(Transform.Position.X - size.X / 2, Transform.Position.Y + TailHeight * scale, size.X, size.Y);
        }
    }

    public static SpeechBubble Create(SceneObject parent, in Place place)
    {
        SceneObject owner = Ui.Box(parent, "Speech", place);
        return owner.Add(new SpeechBubble(owner));
    }

    public void Say(ILocalizedString words)
    {
        _words.LocalizedString = words;
        // Longer words break into lines of about the same length.
        float whole = MathF.Ceiling(Fonts.Measure(_words.TextField.Value, LetterSize).X) + 1, lines = MathF.Ceiling(whole / WidestLine);
        float width = lines > 1 ? MathF.Min(WidestLine, whole / lines + LetterSize * 2) : whole;
        _bubble.Rect.Size = new Vector2(width + 2 * Margin, 0);
        _bubble.Rect.Size = new Vector2(width + 2 * Margin, _words.TextField.PreferredSize.Y + UpperMargin + LowerMargin);
        KeepSize();
        _neighbours = 0;
        KeepInFront();
    }

    protected override void OnLateUpdate()
    {
        KeepSize();
        KeepInFront();
    }

    /// <summary>All signs of the thing come before those of its neighbours, or their boards and the bars of new sites would cover the words.</summary>
    void KeepInFront()
    {
        SceneObject signs = Owner.Parent!.Parent!;
        if (signs.Parent!.ChildCount == _neighbours) return;
        signs.MoveToFront();
        _neighbours = signs.Parent.ChildCount;
    }

    void KeepSize()
    {
        if (Camera.Main is not { } camera) return;
        float scale = camera.View.Height / IslandSky.Height;
        Transform.LocalScale = new Vector3(scale, scale, 1);
    }
}
