namespace Lanting;

/// <summary>
/// Says what the icon of a currency, a stone or a counter stands for: under a resting pointer, and by itself when the first of a kind
/// has come. It is only words, and takes no click.
/// </summary>
public sealed class ThingTips : Component
{
    const double SecondsToAsk = 0.5, SecondsToLand = 2, SecondsToRead = 8, SecondsToGlance = 3;
    const float Width = 310, Gap = 10, Edge = 12, LargestPlate = 0.25f, Side = 0.09f, Disc = 64, Tremor = 2;

    /// <summary>The names of what is no <see cref="Currency"/>. All words lie under "thing.…".</summary>
    static readonly Dictionary<string, string> Names = new()
    {
        ["people"] = "info.People", ["jobs"] = "info.Employees", ["smile"] = "info.Happiness", ["knot"] = "hud.fetters", ["lotus"] = "hud.cultivation", ["Coins"] = "thing.Coins.name"
    };

    readonly SceneObject _bubble;
    readonly Image _icon;
    readonly LocalizedText _name, _words;
    readonly Queue<(string Thing, RectTransform Place, double From)> _first = [];
    readonly List<PointerHit> _hits = [];
    readonly List<Image> _images = [];
    Vector2 _pointer;
    RectF _area;
    double _restsSince, _until;
    HUDProgressBar[]? _bars;
    WorldMapView? _map;
    bool _isAsked;

    /// <summary>The icon under the pointer; none when the words came by themselves.</summary>
    Image? _asked;

    public ThingTips(SceneObject canvas)
    {
        _bubble = Ui.Image(canvas, "ThingTip", Place.Center(Width, 0), "ui/notice").Owner;
        _bubble.Add(new CanvasGroup { TakesPointer = false });
        _icon = Ui.Image(_bubble, "Icon", Place.TopLeft(40, 40, 14, 12));
        _name = GameText.Title(_bubble, "Name", Place.TopStrip(24, 9, 64, 16), 18, Palette.Lacquer, Align.Left);
        _words = GameText.Create(_bubble, "Words", Place.Fill(64, 33, 16, 14), 15, Palette.Ink, Align.TopLeft);
        _bubble.Active = false;
    }

    public void Initialize(CurrencyAnimator animator) => animator.FlewEvent += OnFlew;

    protected override void OnUpdate()
    {
        if (_bubble.Active && _asked == null && (Time.UnscaledNow > _until || IsSomethingElseToRead && Time.UnscaledNow > _until - SecondsToRead + SecondsToGlance)) _first.Dequeue();
        if (_bubble.Active && (_asked == null ? Time.UnscaledNow > _until || IsSomethingElseToRead : !_asked.IsActive || !_area.Contains(Input.Position))) _bubble.Active = false;
        // Whoever has clicked waits for something else: he asks again when he moves on.
        if (Input.Touches.Count > 0)
        {
            (_pointer, _isAsked) = (Input.Position, true);
            if (_bubble.Active && (_asked != null || BarAt(_pointer) != null)) _bubble.Active = false;
        }
        else if (Vector2.Distance(Input.Position, _pointer) > Tremor) (_pointer, _restsSince, _isAsked) = (Input.Position, Time.UnscaledNow, false);
        if (!_isAsked && Time.UnscaledNow - _restsSince > SecondsToAsk)
        {
            _isAsked = true;
            if (!TutorialDialog.IsInFront && !IsIslandToRead && BarAt(_pointer) is not { IsExplained: true } && Find(_pointer) is { } found)
            {
                foreach (HUDProgressBar bar in Bars) bar.Hush();
                Show(found.Thing, found.Area, found.Icon);
            }
        }
        if (_bubble.Active || _first.Count == 0 || _first.Peek().From > Time.UnscaledNow || IsSomethingElseToRead) return;
        (string thing, RectTransform place, _) = _first.Peek();
        if (place.Owner.IsActive) Show(thing, (place.Owner.GetInParents<Button>() is { } button ? button.Owner : place.Owner.Parent!).Rect.WorldArea, null);
        else _first.Dequeue();
    }

    /// <summary>What comes by itself makes room, and comes again if there was no time to read it.</summary>
    bool IsSomethingElseToRead => Const.suijishijian || !Const.yindaofinish || TutorialDialog.IsInFront || Array.Exists(Bars, static bar => bar.IsExplained)
        || IsIslandToRead;

    /// <summary>Words about a counter would lie on the open island's card, just where the two are compared.</summary>
    bool IsIslandToRead => !Const.suijishijian && Whereabouts.IsOverMap && (_map ??= Scenes.FindFirst<WorldMapView>())?.OpenCard != null;

    HUDProgressBar[] Bars => _bars ??= [.. Scenes.FindAll<HUDProgressBar>()];

    /// <summary>He who had some before this was told of needs no lesson.</summary>
    void OnFlew(Currency currency, RectTransform place)
    {
        string mark = "thing." + currency.Name;
        if (!Has(currency.Name) || currency.Name == "XP" || Progress.GetInt(mark) != 0) return;
        Progress.Set(mark, 1);
        if (UserInfo.level > 5 && Const.model?.Game?.GameState.Balance.GetValue(currency.Name) > currency.Value) return;
        _first.Enqueue((currency.Name, place, Time.UnscaledNow + SecondsToLand));
    }

    /// <summary>A click on one of the city's values brings words of its own, in the same place.</summary>
    HUDProgressBar? BarAt(Vector2 at)
    {
        EventSystem.Current!.HitAll(at, _hits);
        return _hits.Count == 0 ? null : _hits[0].Object!.GetInParents<HUDProgressBar>();
    }

    static bool Has(string thing) => Names.ContainsKey(thing) || CurrencyKind.Of(thing) != null && Localization.Has("thing." + thing);

    /// <summary>The icon itself, or the plate on which it stands with its number. On a button only the icon speaks.</summary>
    (string Thing, RectF Area, Image Icon)? Find(Vector2 at)
    {
        EventSystem.Current!.HitAll(at, _hits);
        if (_hits.Count == 0 || _hits[0].Camera != null) return null;
        SceneObject? holder = _hits[0].Object;
        bool isButton = holder!.GetInParents<Button>() != null;
        for (int i = 0; i < 2 && holder != null; i++, holder = holder.Parent)
        {
            _images.Clear();
            holder.Collect(_images);
            for (int j = _images.Count - 1; j >= 0; j--)
            {
                if (!_images[j].IsActive || ThingOf(_images[j]) is not { } thing) continue;
                if (_images[j].Rect.WorldArea is var icon && icon.Contains(at)) return (thing, icon, _images[j]);
                if (!isButton && _images[j].Owner.Parent is { } plate && plate.Rect.WorldArea is var area && area.Contains(at) && area.Width < Screen.Width * LargestPlate) return (thing, area, _images[j]);
            }
        }
        return null;
    }

    static string? ThingOf(Image image) => image.Sprite?.Name.Split('/', ' ') is ["currency" or "icon", var thing, ..] && Has(thing) ? thing : null;

    void Show(string thing, RectF area, Image? asked)
    {
        (_area, _asked, _until) = (area, asked, Time.UnscaledNow + SecondsToRead);
        _icon.Sprite = Pictures.Get(Pictures.Has($"currency/{thing} Medium") ? $"currency/{thing} Medium" : "icon/" + thing);
        _name.LocalizedString = Names.TryGetValue(thing, out string? name) ? Localization.Key(name) : new Currency(thing, 2).Title;
        _words.LocalizedString = Localization.Key(thing == "smile" ? "hud.happiness" : "thing." + thing);
        _bubble.Active = true;
        _bubble.Rect.Size = new Vector2(Width, 0);
        _bubble.Rect.Size = new Vector2(Width, Math.Max(64, _words.TextField.PreferredSize.Y + 50));
        // Below what it speaks of, above it in the lower half, reaching inwards: the display's cards stand at the sides. Of the buttons there it hides none.
        Vector2 half = new(_bubble.Rect.WorldArea.Width / 2, _bubble.Rect.WorldArea.Height / 2);
        float y = area.Center.Y > Screen.Height / 2f ? area.Min.Y - Gap - half.Y : area.Max.Y + Gap + half.Y;
        bool isLeft = area.Center.X < Screen.Width / 2f, isAtSide = isLeft ? area.Max.X < Screen.Width * Side : area.Min.X > Screen.Width * (1 - Side);
        float x = isLeft ? area.Min.X + half.X : area.Max.X - half.X;
        if (isAtSide) (x, y) = (area.Center.X + (isLeft ? 1 : -1) * (half.X * (1 + Disc / Width) + Gap), area.Center.Y);
        _bubble.Transform.Position = new Vector3(Math.Clamp(x, half.X + Edge, Screen.Width - half.X - Edge), y, 0);
    }
}
