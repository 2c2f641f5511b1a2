namespace Lanting;

/// <summary>What others did while the player was away, and the way to each of them.</summary>
public sealed class LiXianShouYi : OwnPopup
{
    public static readonly Template Template = Ui.View("LiXianShouYi", Place.Fill(), box => new LiXianShouYi(box));

    const float Width = 860, Height = 540, Side = 44;

    /// <summary>The last news, and who got it: what was closed in a hurry, or before a visit, can be read again.</summary>
    static (int Player, List<LiXianInfoEntity> News) _last = (0, []);

    readonly SceneObject _lixianParent, _hint, _empty;

    static LiXianShouYi() => Statics.OnReset(() => _last = (0, []));

    LiXianShouYi(SceneObject box) : base(box, Place.Center(Width, Height, 0, -10))
    {
        new PopupFrame(View, OnCloseClicked).Title = Localization.Key("news.title");
        _lixianParent = Ui.List(View, "News", Place.Fill(Side, 62, Side - 12, 74)).WithEnds().Content.Owner;
        _hint = GameText.Create(View, "Hint", Place.BottomStrip(26, 42, Side, Side), "news.hint", 17, Palette.InkSoft).Owner;
        _empty = Pieces.Nothing(View, "Empty", Place.Center(Width - 200, 240), "news.none");
    }

    public override string AnalyticsScreenName => "news";

    /// <summary>Who praised a town has done what its host's line asked for.</summary>
    public static void Settle(int host) => _last.News.RemoveAll(news => news.lx_id == host);

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        if (Const.lixianshouyi)
        {
            if (Const.lixianList.Count > 0 || _last.Player != UserInfo.userID) _last = (UserInfo.userID, Const.lixianList);
            foreach (LiXianInfoEntity news in _last.News)
            {
                SceneObject row = Ui.Box(_lixianParent, "Row", Place.TopStrip(LiXianSouYiView.Height));
                row.Add(new LiXianSouYiView(row, news));
            }
            Const.lixianshouyi = false;
        }
        _empty.Active = _lixianParent.ChildCount == 0;
        _hint.Active = !_empty.Active;
    }

    /// <summary>Until the player closes it himself the server keeps it: who leaves for a visit finds the rest after his return.</summary>
    public override void OnCloseClicked()
    {
        if (_lixianParent.ChildCount > 0) MyGameServer.SetLiXianRead();
        base.OnCloseClicked();
    }
}

/// <summary>Opens the news of what others did meanwhile.</summary>
public sealed class LiXianShouYiRequest() : PopupRequest(typeof(LiXianShouYi));
