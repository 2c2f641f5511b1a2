namespace Lanting;

/// <summary>The town pact and the privacy note, as the server has them now.</summary>
public sealed class XieYi : Panel
{
    public enum Page { Agreement, Privacy }

    static XieYi? _instance;

    readonly TabView _tabs;
    readonly Text _text;

    XieYi(SceneObject box) : base(box, Place.Center(820, 560))
    {
        _tabs = Pieces.Tabs(View, "Tabs", Place.TopStrip(48, 56, 56, 56), 200, Localization.Key("login.pact"), Localization.Key("login.privacy"));
        _tabs.TabIndexChangedEvent += (_, page) => Turn((Page)page);
        _text = Scroll(View, "Scroll", Place.Fill(56, 116, 46, 44));
    }

    /// <summary>One for all scenes: settings open it too.</summary>
    public static XieYi Instance => MessagePanel.ForAllScenes(ref _instance, box => new XieYi(box));

    public void Open(Page page)
    {
        Patience patience = new(() => Const.ShowDescPanel("", "network.retry", null), isShown: true);
        MyGameServer.XieYiGet(outcome =>
        {
            if (!patience.End()) return;
            if (outcome == 1) Show(page);
            else Const.ShowDescPanel("", MyGameServer.errorMsg, null);
        });
    }

    void Show(Page page)
    {
        if (_tabs.ActiveTabIndex == (int)page) Turn(page);
        else _tabs.SetActiveTab((int)page);
        Show();
    }

    void Turn(Page page)
    {
        Frame.Title = Localization.Key(page == Page.Agreement ? "login.pact" : "login.privacy");
        _text.Value = page == Page.Agreement ? MyGameServer.yonghu : MyGameServer.yinsi;
        _text.Owner.GetInParents<ScrollView>()!.NormalizedPosition = Vector2.One;
    }
}
