namespace Lanting;

/// <summary>The choice of a game server: recommended ones, those where the player has a town, all. Nothing is chosen before it is confirmed.</summary>
public sealed class ServerPanel : Panel
{
    static readonly (string Caption, List<ServerEntity> Servers)[] Pages =
    [
        ("login.servers_recommended", MyGameServer.serverList_tuiJian), ("login.servers_visited", MyGameServer.serverList_logined), ("login.servers_all", MyGameServer.serverList_all)
    ];

    readonly TabView _tabs;
    readonly SceneObject _rows, _noServer, _oneServer;
    readonly Button _confirm;
    readonly Action<ServerEntity> _chosen;
    ServerEntity? _choice;

    public ServerPanel(SceneObject box, Action<ServerEntity> chosen) : base(box, Place.Center(660, 480), "login.servers")
    {
        _chosen = chosen;
        _tabs = Pieces.Tabs(View, "Tabs", Place.TopStrip(48, 60, 48, 48), 170, [.. Pages.Select(page => Localization.Key(page.Caption))]);
        _tabs.TabIndexChangedEvent += (_, _) => ShowServers();
        _rows = Ui.List(View, "Servers", Place.Fill(48, 116, 40, 112)).WithEnds().Content.Owner;
        Place below = Place.BottomStrip(92, 128, 80, 80);
        _noServer = Pieces.Remark(View, "NoServer", below, "login.servers_none");
        _oneServer = Pieces.Remark(View, "OneServer", below, "login.servers_one");
        _confirm = Button(View, "Confirm", Place.Bottom(200, 64, 46), "ok", Confirm);
        WaysOn = [_confirm];
    }

    protected override void Opened()
    {
        _choice = Const.selectServer;
        if (_tabs.ActiveTabIndex == null) _tabs.SetActiveTab(0);
        else ShowServers();
    }

    void ShowServers()
    {
        List<ServerEntity> servers = Pages[_tabs.ActiveTabIndex!.Value].Servers;
        for (int i = _rows.ChildCount - 1; i >= 0; i--) _rows.Child(i).Destroy();
        foreach (ServerEntity server in servers) AddRow(server);
        _confirm.Owner.Active = servers.Count > 0;
        (_noServer.Active, _oneServer.Active) = (servers.Count == 0, servers.Count == 1);
    }

    void AddRow(ServerEntity server)
    {
        SceneObject row = Ui.IconButton(_rows, server.server_name, Place.TopStrip(60), "ui/band", () => Choose(server)).Owner;
        ServerPlate.Light(row, Place.Left(20, 20, 22)).Color = ServerPlate.ColorOf(server);
        Text name = Ui.Text(row, "Name", Place.Fill(58, 0, 70, 0), server.server_name, 20, Align.Left);
        name.Rich = false;
        Image mark = Ui.Image(row, "Chosen", Place.Right(32, 32, 20), "icon/tick");
        mark.TakesPointer = false;
        mark.Owner.Active = server.server_id == _choice?.server_id;
    }

    void Choose(ServerEntity server)
    {
        AudioManager.Play(Clip.ButtonClick);
        if (!server.IsOpen)
        {
            Const.ShowDescPanel("", "login.maintenance", null);
            return;
        }
        _choice = server;
        ShowServers();
    }

    void Confirm()
    {
        // Another account may have logged in since the panel opened. It has addresses of its own.
        if (Pages.SelectMany(page => page.Servers).FirstOrDefault(server => server.server_id == _choice?.server_id) is { } server) _chosen(server);
        OnCloseClicked();
    }
}
