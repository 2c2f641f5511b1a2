namespace Lanting;

/// <summary>Beside a chosen island: what it is like, what ground it has, what the next one still takes, and the way there.</summary>
public sealed class IslandSelectedOverlay : Overlay
{
    public static readonly Template Template = Ui.View("IslandSelectedOverlay", Place.Center(0, 0), box => new IslandSelectedOverlay(box));

    /// <summary>Where the camera looks, from the island, in parts of its view: the island and its card stand side by side.</summary>
    public static readonly Vector2 Lean = new(0.3f, 0.02f);

    internal const float CardX = 372, CardWidth = 420, CardHeight = 306;

    const float GoalsHeight = 105, LeastGrowth = 64, TextTop = 58, BelowText = 132;

    readonly SceneObject _box, _surfaces;
    readonly LocalizedText _title, _text;

    IslandSelectedOverlay(SceneObject box)
    {
        _box = box;
        SceneObject card = Ui.Image(box, "Card", Place.Center(CardWidth, CardHeight, CardX, 20), "ui/notice").Owner;
        Card = card.Rect;
        // A click on what one reads would reach the sea behind it, which closes the card.
        card.Add(new ClickArea(() => { }));
        _title = GameText.Title(card, "Title", Place.TopStrip(38, 16, 26, 26), 26, Palette.Lacquer, Align.Left);
        _text = GameText.Create(card, "Text", Place.Fill(26, TextTop, 26, BelowText), 16, Palette.Ink, Align.TopLeft);
        _surfaces = Ui.Box(card, "Surfaces", Place.BottomStrip(32, 94, 22, 16));
        _surfaces.Add(new Row { Spacing = 10, ChildAlign = Align.Left });
        SceneObject buttons = Ui.Box(card, "Buttons", Place.BottomStrip(62, 24, 26, 26));
        buttons.Add(new Row { Spacing = 20, ChildAlign = Align.Center });
        OpenButton = Button("Open", "ui/button", "map.open");
        UnlockButton = Button("Unlock", "ui/button gold", "unlock_this_island");
        Tweener = PopIn(card);

        OverlayButton Button(string name, string picture, string caption)
        {
            Button button = Ui.IconButton(buttons, name, Place.Center(250, 60), picture, () => { });
            GameText.Caption(button, caption);
            return button.Owner.Add(new OverlayButton(button, button.Owner.Need<Image>(), Pictures.Get(picture), Pictures.Get("ui/button paper")));
        }
    }

    /// <summary>All that there is to read.</summary>
    public RectTransform Card { get; }
    public OverlayButton OpenButton { get; }
    public OverlayButton UnlockButton { get; }

    public void Initialize(Camera camera, IslandId island, bool openActive, Action openAction, bool unlockActive, Action unlockAction, IReadOnlyList<SurfaceTypeInfo> surfaces, IReadOnlyList<IslandGoal> goals)
    {
        _box.Add(new ScreenSized(camera));
        _title.LocalizedString = Localization.Key($"island.{(int)island + 1:00}.title");
        _text.LocalizedString = Localization.Key($"island.{(int)island + 1:00}.text");
        OpenButton.Initialize(openActive, openAction);
        OpenButton.Owner.Active = openActive;
        UnlockButton.Initialize(true, unlockAction);
        UnlockButton.Owner.Active = unlockActive;
        foreach (SurfaceTypeInfo surface in surfaces) new SurfaceTypeInfoView(_surfaces, surfaces.Count).Initialize(surface.SurfaceType, surface.Percentage);
        if (goals.Count > 0) Show(goals);
    }

    /// <summary>The card grows upwards: its button stays where a hand expects it.</summary>
    void Show(IReadOnlyList<IslandGoal> goals)
    {
        float growth = Math.Max(LeastGrowth, TextTop + _text.TextField.PreferredSize.Y + 6 + GoalsHeight + BelowText - CardHeight);
        Card.Set(Place.Center(CardWidth, CardHeight + growth, CardX, 20 + growth / 2));
        _text.TextField.Rect.Set(Place.Fill(26, TextTop, 26, BelowText + GoalsHeight));
        SceneObject box = Ui.Image(Card.Owner, "Goals", Place.BottomStrip(GoalsHeight - 4, 132, 20, 20), "ui/band").Owner;
        for (int i = 0; i < goals.Count; i++)
        {
            IslandGoal goal = goals[i];
            SceneObject place = Ui.Box(box, $"Goal{i}", Place.TopLeft(178, 30, 10 + i % 2 * 184, 5 + i / 2 * 31));
            Pieces.Passive(Ui.Image(place, "Icon", Place.Left(26, 26), goal.Icon)).KeepAspect = true;
            LocalizedText amount = GameText.Create(place, "Amount", Place.Fill(31), 14, goal.IsReached ? Palette.Jade : Palette.Lacquer, Align.Left);
            amount.TextField.Fit = TextFit.Shrink;
            // The purse hangs over the map anyway.
            amount.LocalizedString = goal.IsReached || goal.Wanted >= 1_000_000
                ? Localization.Integer(goal.Wanted)
                : Localization.Format("{0}/{1}", Localization.Integer(goal.Reached), Localization.Integer(goal.Wanted));
        }
    }
}

/// <summary>A kind of ground and how much of the island it covers.</summary>
sealed class SurfaceTypeInfoView
{
    readonly Image _surfaceTypeImage;
    readonly LocalizedText _infoText;

    public SurfaceTypeInfoView(SceneObject parent, int count)
    {
        SceneObject box = Ui.Box(parent, "Surface", Place.Center(count > 3 ? 88 : 118, 32));
        _surfaceTypeImage = Pieces.Passive(Ui.Image(box, "Icon", Place.Left(28, 28)));
        _infoText = GameText.Create(box, "Info", Place.Fill(31), 15, Palette.InkSoft, Align.Left);
        _infoText.TextField.Fit = TextFit.Shrink;
    }

    public void Initialize(SurfaceType surfaceType, float amount)
    {
        _surfaceTypeImage.Sprite = Pictures.Get($"surface/{surfaceType} Icon");
        _infoText.LocalizedString = Localization.Format(Localization.Literal("{0} {1}"), Localization.Percentage(amount, 1), surfaceType.ToLocalizedString());
    }
}
