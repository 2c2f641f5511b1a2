namespace Lanting;

/// <summary>The notice board: what is new in town today.</summary>
public sealed class NoticeControl : Panel
{
    const string KeptKey = "Notices";

    readonly Text _text;
    Action? _closed;

    public NoticeControl(SceneObject box) : base(box, Place.Center(640, 440), "login.notices")
    {
        _text = Scroll(View, "Scroll", Place.Fill(56, 62, 46, 112), 20);
        Button(View, "Read", Place.Bottom(200, 64, 46), "ok", OnCloseClicked);
    }

    public void Show(Action closed)
    {
        _closed = closed;
        Show();
    }

    static string Sent => string.Join("\n\n", MyGameServer.Notices.Select(notice => $"<b>{notice.Title}</b>\n{notice.Content}"));

    /// <summary>By itself the board comes once with each news; after that it waits behind its button, also before anybody has logged in.</summary>
    public void ShowNews()
    {
        if (Sent == "" || Sent == DeviceStore.GetText(KeptKey)) return;
        DeviceStore.Set(KeptKey, Sent);
        Show();
    }

    protected override void Opened() => _text.Value = Sent != "" ? Sent : DeviceStore.GetText(KeptKey);

    protected override void OnCloseClicked()
    {
        base.OnCloseClicked();
        Action? closed = _closed;
        _closed = null;
        closed?.Invoke();
    }
}
