namespace Lanting;

/// <summary>Shows the chosen game server with a light for its state, and opens the choice. It comes with the first one.</summary>
public sealed class ServerPlate
{
    static readonly Color Quiet = new(122, 222, 110), Busy = new(242, 185, 63), Crowded = new(226, 84, 63), Closed = new(160, 150, 140);

    readonly SceneObject _plate;
    readonly Image _light;
    readonly Text _name;

    public ServerPlate(SceneObject parent, in Place place, Action clicked)
    {
        _plate = Ui.IconButton(parent, "Server", place, "ui/plate", clicked).Owner;
        _plate.Active = false;
        _light = Light(_plate, Place.Left(16, 16, 22));
        _name = Ui.Text(_plate, "Name", Place.Fill(50, 0, 90, 0), "", 20, Align.Left);
        _name.Color = Palette.PaperLight;
        _name.Rich = false;
        GameText.Create(_plate, "Change", Place.Fill(0, 0, 20, 0), "login.change_server", 17, Palette.Gold, Align.Right);
    }

    public void Show(ServerEntity server) => (_plate.Active, _name.Value, _light.Color) = (true, server.server_name, ColorOf(server));

    internal static Image Light(SceneObject parent, in Place place)
    {
        Image light = Ui.Image(parent, "Light", place, "ui/light");
        light.TakesPointer = false;
        return light;
    }

    internal static Color ColorOf(ServerEntity server) => !server.IsOpen ? Closed : server.server_state switch { 3 => Busy, 4 => Crowded, _ => Quiet };
}
