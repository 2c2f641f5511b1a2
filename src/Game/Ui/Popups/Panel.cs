namespace Lanting;

/// <summary>
/// A framed sheet over the shaded screen. Unlike a popup it needs no running game, so it also serves the welcome screen and
/// messages that may come at any moment. Escape closes the topmost one, Enter presses what agrees. A light one stands aside: nothing
/// waits for it, and no key is taken from anybody.
/// </summary>
public abstract class Panel : Component
{
    static readonly Color Shade = new(30, 16, 20, 140);
    static readonly List<Panel> Shown = [];

    /// <summary>Nobody reads faster: a key, or a tap beside it, that comes sooner was meant for something else.</summary>
    const double SecondsToNotice = 0.6;

    static long _hiddenInFrame;

    readonly Tweener _opening;
    readonly FreshClicks _fresh;
    readonly bool _isLight;
    double _shownAt;

    static Panel() => Statics.OnReset(() =>
    {
        Shown.Clear();
        _hiddenInFrame = 0;
    });

    /// <param name="isLight">Without the shade: what lies around it can be used.</param>
    protected Panel(SceneObject box, in Place view, string title = "", bool isSmall = false, bool isLight = false)
    {
        _isLight = isLight;
        _fresh = box.Add(new FreshClicks(SecondsToNotice) { OnlyKeys = true });
        if (!isLight) Ui.Image(box, "Shade", Place.Fill(-200, -200, -200, -200)).Color = Shade;
        View = Ui.Box(box, "View", view);
        Frame = new PopupFrame(View, OnCloseClicked, isSmall);
        Frame.Title = Localization.Key(title);
        _opening = View.Add(new Tweener(
            Scaling.Pop(View.Transform, 0.86f, 0.28f),
            new CanvasGroupAlphaTweenerTrack(box.Add(new CanvasGroup())) { To = 1, Duration = 0.18f }) { DeltaTimeType = DeltaTimeType.Unscaled });
    }

    /// <summary>A panel is on the screen and in front, or was when this frame began.</summary>
    public static bool IsAnyShown => _hiddenInFrame == Time.Frame || Top is { IsCovered: false };

    /// <summary>Nothing else can be used meanwhile.</summary>
    public static bool IsAnyShading => Top != null;

    static Panel? Top => Shown.FindLast(static panel => !panel._isLight);

    /// <summary>A popup has come since.</summary>
    bool IsCovered
    {
        get
        {
            if (!PopupManagerView.IsAvailable || PopupManagerView.Instance.TopPopup is not { } popup || Owner.Parent is not { } canvas || popup.Owner.Parent != canvas) return false;
            for (int i = canvas.ChildCount - 1; canvas.Child(i) != Owner; i--)
                if (canvas.Child(i) == popup.Owner) return true;
            return false;
        }
    }

    /// <summary>The language in which its captions were written.</summary>
    internal Localization.Culture? Language { get; } = Localization.CurrentCulture;

    /// <summary>For panels that come uninvited and ask for something.</summary>
    protected bool IsNoticed => _fresh.IsOver;

    /// <summary>Enter presses the first of these that can be clicked. Where something is written, Enter belongs to that.</summary>
    protected internal IReadOnlyList<Button> WaysOn { get; protected set; } = [];

    protected SceneObject View { get; }
    protected PopupFrame Frame { get; }

    /// <summary>Lays a panel out, hidden, over all that the canvas holds so far.</summary>
    public static T Create<T>(SceneObject canvas, Func<SceneObject, T> layout) where T : Panel
    {
        SceneObject box = Ui.Box(canvas, typeof(T).Name, Place.Fill());
        T panel = box.Add(layout(box));
        box.Active = false;
        return panel;
    }

    public void Show()
    {
        if (Shown.Contains(this)) return;
        Shown.Add(this);
        _shownAt = Time.UnscaledNow;
        AudioManager.Play(Clip.PopupOpen);
        Owner.MoveToFront();
        Owner.Active = true;
        _opening.Restart();
        Opened();
    }

    public void Hide()
    {
        if (!Shown.Remove(this)) return;
        if (!_isLight) _hiddenInFrame = Time.Frame;
        Owner.Active = false;
    }

    /// <summary>The close button and Escape.</summary>
    protected virtual void OnCloseClicked()
    {
        AudioManager.Play(Clip.PopupClose);
        Hide();
    }

    /// <summary>A click on the shade means that.</summary>
    protected void WhenClickedBeside(Action answer)
    {
        SceneObject shade = View.Parent!.Find("Shade")!;
        shade.Add(new FreshClicks(SecondsToNotice));
        shade.Add(new ClickArea(answer));
    }

    /// <summary>Fills what may have changed since the last time.</summary>
    protected virtual void Opened() { }

    protected override void OnUpdate()
    {
        if (Top != this || _hiddenInFrame == Time.Frame || _shownAt >= Time.UnscaledNow) return;
        if (Input.WasPressed(Keys.Escape) && !IsCovered) OnCloseClicked();
        else if (AnswerKeys.IsYes && !IsCovered) AnswerKeys.Press(WaysOn);
    }

    protected override void OnDestroy() => Shown.Remove(this);

    /// <summary>Long words in a sheet that scrolls.</summary>
    protected static Text Scroll(SceneObject parent, string name, in Place place, float size = 18)
    {
        ScrollView list = Ui.List(parent, name, place).WithEnds();
        Text text = Ui.Text(list.Content.Owner, "Text", Place.TopStrip(0), "", size, Align.TopLeft);
        text.Color = Palette.Ink;
        text.LineSpacing = 1.3f;
        text.Owner.Add(new FitToContent { Height = true });
        return text;
    }

    internal static Button Button(SceneObject parent, string name, in Place place, string caption, Action clicked, string picture = "ui/button", float size = 24)
    {
        Button button = Ui.IconButton(parent, name, place, picture, clicked);
        if (picture == "ui/button paper") GameText.Create(button.Owner, "Caption", Place.Fill(12, 2, 12, 8), caption, Math.Min(size, 22), Palette.Ink).TextField.Fit = TextFit.Shrink;
        else GameText.Caption(button, caption, size);
        return button;
    }
}
