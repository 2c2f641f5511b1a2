namespace Lanting;

/// <summary>The four boards of the week. A board keeps the rows that it showed first, as long as the town is open.</summary>
public sealed class PaihangPopup : FeaturePopup
{
    public static readonly Template Template = Ui.View("PaihangPopup", Place.Fill(), box => new PaihangPopup(box));

    const float Width = 1146, Height = 612, Side = 40;

    static readonly string[] Tabs = ["ranking.tab.practice", "ranking.tab.prosperity", "ranking.tab.wealth", "ranking.tab.fame"], Values = ["friends.rank", "ranking.prosperity", "friends.ingots", "friends.likes"];
    static readonly string[] Icons = ["icon/lotus", "icon/house", "currency/Cash Medium", "icon/thumb"];

    readonly TabView _tabs;
    readonly SceneObject[] _boards, _rows;
    readonly LocalizedText _activeTime, _ownPlace;
    readonly ChongBang_add _card;

    PaihangPopup(SceneObject box) : base(box, Place.Center(Width, Height, 0, -38))
    {
        new PopupFrame(View, OnCloseClicked).Title = Localization.Key("ranking.title");
        _tabs = Pieces.Tabs(View, "Tabs", Place.TopStrip(48, 42, Side, Side), 166, [.. Tabs.Select(Localization.Key)]);
        for (int i = 0; i < Tabs.Length; i++) _tabs[i].Icon = Icons[i];
        _activeTime = GameText.Create(View, "Time", Place.TopRight(330, 24, Side + 8, 38), 16, Palette.InkSoft, Align.Right);
        _ownPlace = GameText.Create(View, "OwnPlace", Place.TopRight(330, 24, Side + 8, 61), 16, Palette.Jade, Align.Right);
        _activeTime.TextField.Fit = _ownPlace.TextField.Fit = TextFit.Shrink;
        ScrollView[] lists = [.. Tabs.Select((_, i) => Ui.List(View, "Board" + i, Place.Fill(Side, 104, Side - 12, 48), 6).WithEnds())];
        _boards = [.. lists.Select(list => list.Owner)];
        _rows = [.. lists.Select(list => list.Content.Owner)];
        foreach (SceneObject board in _boards) board.Active = false;
        _card = Panel.Create(box, panel => new ChongBang_add(panel));
        _tabs.TabIndexChangedEvent += (_, board) => Show_chongbang(board);
    }

    public override string AnalyticsScreenName => "paihangpop";

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        MyGameServer.GetFriendList(_ => { }); // the cards tell who is one
        for (int i = 0; i < Tabs.Length; i++)
        {
            int board = i;
            MyGameServer.GetRanking(MyGameServer.Boards[board], _ =>
            {
                if (this.Exists() && IsOpen && _tabs.ActiveTabIndex == board) Show_chongbang(board);
            });
        }
        if (_tabs.ActiveTabIndex == null) _tabs.SetActiveTab(0);
    }

    void Show_chongbang(int num)
    {
        for (int i = 0; i < _boards.Length; i++) _boards[i].Active = i == num;
        RankingBoard board = MyGameServer.Boards[num];
        if (_rows[num].ChildCount > 0 || board.Rows.Count > 0) Fill(num, board);
        else MyGameServer.GetRanking(board, outcome =>
        {
            if (!this.Exists()) return;
            if (outcome == 1) Fill(num, board);
            else Const.ShowDescPanel("", MyGameServer.errorMsg, null);
        });
    }

    void Fill(int num, RankingBoard board)
    {
        if (_tabs.ActiveTabIndex == num)
        {
            _activeTime.LocalizedString = FriendText.Of("ranking.time", Localization.Literal(board.Time));
            _ownPlace.LocalizedString = board.OwnPlace > 0 ? FriendText.Of("ranking.own", board.OwnPlace) : Localization.EmptyLocalizedString;
        }
        if (_rows[num].ChildCount > 0) return;
        foreach (PaiHangEntity place in board.Rows)
        {
            SceneObject row = Ui.Box(_rows[num], "Row", Place.TopStrip(ChongBangBuilding.Height));
            row.Add(new ChongBangBuilding(row, place, ValueOf(num, place), _card.Show));
        }
    }

    static ILocalizedString ValueOf(int num, PaiHangEntity place)
    {
        long.TryParse(place.ph_content, out long value);
        return FriendText.Of(Values[num], num == 0 ? Const.XiuLian((int)Math.Clamp(value, 0, int.MaxValue)) : Localization.Integer(value));
    }
}

/// <summary>Opens the rankings.</summary>
public sealed class PaihangPopupRequest() : PopupRequest(typeof(PaihangPopup));
