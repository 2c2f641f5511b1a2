namespace Lanting;

/// <summary>The notice board: what is new in town today. Each new notice is shown once; its button leads there again, and has a bead until it was read.</summary>
public sealed class NoticeControl : Panel
{
    const string KeptKey = "Notices";

    readonly Text _text;
    SceneObject? _bead;

    public NoticeControl(SceneObject box) : base(box, Place.Center(640, 440, 0, 40), "login.notices")
    {
        _text = Scroll(View, "Scroll", Place.Fill(56, 62, 46, 112), 20);
        WaysOn = [Button(View, "Read", Place.Bottom(200, 64, 46), "ok", OnCloseClicked)];
    }

    /// <summary>The server has sent something that nobody has read at this computer.</summary>
    public static bool HasNews => Sent != "" && Sent != DeviceStore.GetText(KeptKey);

    static string Sent => string.Join("\n\n", MyGameServer.Notices.Select(notice => $"<b>{notice.Title}</b>\n{notice.Content}"));

    /// <summary>The button that leads here gets a bead.</summary>
    public void TellAt(SceneObject button)
    {
        _bead = Pieces.Passive(Ui.Image(button, "New", Place.TopRight(24, 24, -2, -2), "ui/badge")).Owner;
        _bead.Active = false;
    }

    /// <summary>The board may come while a hand is on its way to this place behind it. That click still counts.</summary>
    public void KeepFree(in Place place, Button behind)
    {
        SceneObject way = Ui.Box(Owner, "Way", place);
        way.Add<GraphicRaycastTarget>();
        way.Add<EagerClicks>();
        way.Add(new ClickArea(() =>
        {
            if (!behind.IsActive) return;
            Hide();
            EventSystem.Press(behind.Owner);
        }));
    }

    public void ShowNews() => _bead!.Active = HasNews;

    /// <summary>What was read last can be read again before anybody has logged in.</summary>
    protected override void Opened()
    {
        if (Sent != "") DeviceStore.Set(KeptKey, Sent);
        _bead!.Active = false;
        _text.Value = DeviceStore.GetText(KeptKey);
    }
}
