namespace Lanting;

/// <summary>The town pact and the privacy note, as the server has them now.</summary>
public sealed class XieYi : Panel
{
    public enum Page { Agreement, Privacy }

    static XieYi? _instance;

    readonly TabRow _tabs;
    readonly Text _text;

    XieYi(SceneObject box) : base(box, Place.Center(820, 560))
    {
        _tabs = new TabRow(View, Place.TopStrip(48, 54), 220, page => Turn((Page)page), "login.pact", "login.privacy");
        _text = Scroll(View, "Scroll", Place.Fill(56, 116, 46, 44));
    }

    /// <summary>One for all scenes: settings open it too.</summary>
    public static XieYi Instance => _instance.Exists() ? _instance : _instance = Create(MessagePanel.Canvas, box => new XieYi(box));

    public void Open(Page page) => MyGameServer.XieYiGet(_ =>
    {
        Turn(page);
        Show();
    });

    void Turn(Page page)
    {
        _tabs.Show((int)page);
        Frame.Title.LocalizedString = Localization.Key(page == Page.Agreement ? "login.pact" : "login.privacy");
        _text.Value = page == Page.Agreement ? MyGameServer.yonghu : MyGameServer.yinsi;
    }
}
