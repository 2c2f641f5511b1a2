namespace Lanting;

/// <summary>Prizes for all that was ever paid, in a long row, and how far it is to the next one.</summary>
public sealed class ChongzhifanliPopup : FeaturePopup
{
    const float Width = 1150, Height = 616, Side = 37, BarWidth = 360, CardPitch = 180, ListHeight = 474;

    public static readonly Template Template = Ui.View("ChongzhifanliPopup", Place.Fill(), box => new ChongzhifanliPopup(box));

    readonly SceneObject _row, _toNext;
    readonly DynamicScrollRect _list;
    readonly LocalizedText _now, _next;
    readonly Image _bar;
    PrizeEvents _events = null!;
    PrizePage? _prizes;

    ChongzhifanliPopup(SceneObject box) : base(box, Place.Center(Width, Height, 0, -40))
    {
        new PopupFrame(View, OnCloseClicked).Title = Localization.Key("events.topups");
        SceneObject head = Ui.Box(View, "Head", Place.TopStrip(44, 42, Side + 8, Side + 8));
        _now = GameText.Title(head, "Now", Place.LeftStrip(320), 21, Palette.Lacquer, Align.Left);
        SceneObject track = Pieces.Passive(Ui.Image(head, "Track", Place.Left(BarWidth, 22, 350), "ui/bar")).Owner;
        _bar = Pieces.Passive(Ui.Image(track, "Bar", Place.Fill(3, 3, 3, 3), "ui/bar fill"));
        _toNext = Ui.Box(head, "ToNext", Place.RightStrip(330));
        _next = GameText.Create(_toNext, "Next", Place.Fill(), 19, Palette.Ink, Align.Right);
        _next.TextField.Fit = TextFit.Shrink;
        SceneObject list = Ui.Box(View, "List", Place.Top(Width - 2 * Side - 4, ListHeight, 93));
        list.Add<GraphicRaycastTarget>();
        _row = Ui.Box(list, "Prizes", Place.TopLeft(0, ListHeight));
        SceneObject scroll = Ui.Box(View, "Scroll", Place.Bottom(260, 8, 24));
        Scrollbar handle = scroll.Add(new Scrollbar { Direction = BarDirection.LeftToRight, Handle = Ui.Image(scroll, "Handle", Place.Fill(), "ui/scroll").Rect });
        _list = list.Add(new DynamicScrollRect { Content = _row.Rect, Horizontal = true, Vertical = false, HorizontalBar = handle });
    }

    public override string AnalyticsScreenName => "ChongzhifanliPpup";

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _events = game.PrizeEvents;
        _events.TopUps.ChangedEvent += RefreshText;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        IReadOnlyList<GiftPackProperties> prizes = _events.TopUps.Prizes;
        _row.Rect.Size = new Vector2(prizes.Count * CardPitch, ListHeight);
        _prizes ??= new PrizePage(Ui.Box(_row, "Page", Place.Fill(4, 4, 4, 4)), _events.TopUps, prizes.Count, prize => MoneyPrice.InWords(prize.Goal), place => $"pack/cash{Math.Min(place + 1, 4)}", _ => { });
        ShowAgain();
        // The last one that was claimed stays in sight beside what can be had next.
        int claimed = prizes.TakeWhile(prize => _events.TopUps.StateOf(prize) == PrizeState.Claimed).Count();
        _list.NormalizedPosition = new Vector2(Math.Clamp((claimed - 1) * CardPitch / (_row.Rect.Size.X - _list.Rect.Size.X), 0, 1), 0);
        _events.TopUps.Refresh();
    }

    /// <summary>Shows the prizes as the server saw them last.</summary>
    public void ShowAgain()
    {
        _prizes!.Show();
        RefreshText();
    }

    protected override void OnDestroy()
    {
        if (_events != null) _events.TopUps.ChangedEvent -= RefreshText;
        _prizes?.Release();
        base.OnDestroy();
    }

    void RefreshText()
    {
        int total = MyGameServer.MainPrices;
        _now.LocalizedString = Localization.Format(Localization.Key("events.total"), MoneyPrice.InWords(total));
        _toNext.Active = _events.MissingToNext != null;
        int missing = _events.MissingToNext ?? 0;
        _next.LocalizedString = Localization.Format(Localization.Key("events.next"), MoneyPrice.InWords(missing));
        _bar.Owner.Active = total > 0;
        _bar.Rect.Set(Place.LeftStrip(Math.Max(16, (BarWidth - 6) * total / Math.Max(1, total + missing)), 3, 3, 3));
    }
}

/// <summary>Opens the prizes for all top-ups together.</summary>
public sealed class ChongzhifanliPpupRequest() : PopupRequest(typeof(ChongzhifanliPopup));
