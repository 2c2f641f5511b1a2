namespace Lanting;

/// <summary>
/// The one message that any screen may show at any time. Its texts are looked up and otherwise shown as they are: they may
/// come from the server or from other players, so nothing in them is formatting.
/// </summary>
public sealed class MessagePanel : Panel
{
    /// <summary>Without a server elsewhere nobody shall look for a fault in his network.</summary>
    static readonly string[] OfNetworks = ["network.retry", "network.retry_name", "login.no_save_text", "login.download_failed"];

    const float Width = 500, AboveBody = 50, BelowBody = 104, LowestBody = 64;

    static MessagePanel? _instance;

    readonly Text _body;
    Action? _onClose;

    MessagePanel(SceneObject box) : base(box, Place.Center(Width, 0), isSmall: true)
    {
        _body = Ui.Text(View, "Body", Place.Fill(36, AboveBody, 36, BelowBody), "", 21);
        _body.Color = Palette.Ink;
        _body.Rich = false;
        WaysOn = [Button(View, "Ok", Place.Bottom(200, 64, 22), "ok", OnCloseClicked)];
        WhenClickedBeside(OnCloseClicked);
    }

    public static MessagePanel Instance => ForAllScenes(ref _instance, box => new MessagePanel(box));

    /// <summary>A panel that outlives scenes is laid out once in each language.</summary>
    internal static T ForAllScenes<T>(ref T? panel, Func<SceneObject, T> layout) where T : Panel
    {
        if (panel.Exists() && panel.Language == Localization.CurrentCulture) return panel;
        if (panel.Exists()) panel.Owner.Destroy();
        return panel = Create(Canvas, layout);
    }

    /// <summary>Lies over all scenes and outlives them. Whoever is guided reads it first: the hand would point through it.</summary>
    static SceneObject Canvas => Scenes.Always.Root.Find("Messages") ?? Ui.Canvas(Scenes.Always.Root, "Messages", CanvasOrder.Messages);

    /// <param name="title">An empty one keeps the board bare.</param>
    /// <param name="onClose">What leads somewhere stays until it has been read.</param>
    public void Show(string title, string body, Action? onClose)
    {
        if (Owner.Active && _onClose != null && onClose == null) return;
        _onClose = onClose;
        Frame.Title = Localization.Literal(Look(title.Trim()));
        _body.Value = Look(body);
        View.Rect.Size = new Vector2(Width, AboveBody + MathF.Max(LowestBody, _body.PreferredSize.Y) + BelowBody);
        Show();
    }

    protected override void OnCloseClicked()
    {
        base.OnCloseClicked();
        Action? onClose = _onClose;
        _onClose = null;
        onClose?.Invoke();
    }

    /// <param name="key">Of our words. What a server says by itself is shown as it stands.</param>
    internal static string Look(string key)
    {
        if (!HomeServer.IsElsewhere && OfNetworks.Contains(key)) key = Files.IsDiskFull ? "server.no_room" : "server.silent";
        return Localization.Key(key).Translate().Replace("{0}", "");
    }
}
