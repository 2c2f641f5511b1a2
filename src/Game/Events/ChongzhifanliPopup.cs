namespace Lanting;

/// <summary>Prizes for all that was ever paid: those reached, the next few, and how far it is.</summary>
public sealed class ChongzhifanliPopup : FeaturePopup
{
    const int NextPrizes = 3;
    const float Width = 1150, Height = 616, Side = 37, BarWidth = 360;

    public static readonly Template Template = Ui.View("ChongzhifanliPopup", Place.Fill(), box => new ChongzhifanliPopup(box));

    readonly SceneObject _page, _toNext;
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
        _page = Ui.Box(View, "Prizes", Place.Top(Width - 2 * Side - 8, 478, 97));
    }

    public override string AnalyticsScreenName => "ChongzhifanliPpup";

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _events = model.Game!.PrizeEvents;
        _events.TopUps.ChangedEvent += RefreshText;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        _prizes ??= new PrizePage(_page, _events.TopUps, 6, prize => MoneyPrice.InWords(prize.Goal), place => $"pack/cash{Math.Min(place + 1, 4)}", _ => { }, CountShown);
        ShowAgain();
        _events.TopUps.Refresh();
    }

    /// <summary>As the server saw it last.</summary>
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

    int CountShown() => Math.Min(_events.TopUps.Prizes.Count, _events.TopUps.Prizes.Count(prize => prize.Goal <= MyGameServer.MainPrices) + NextPrizes);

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
