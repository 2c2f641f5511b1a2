namespace Lanting;

/// <summary>Shows the chosen game server with a light for its state, and opens the choice.</summary>
public sealed class ServerPlate
{
    static readonly Color Quiet = new(122, 222, 110), Busy = new(242, 185, 63), Crowded = new(226, 84, 63), Closed = new(160, 150, 140);

    readonly Image _light;
    readonly Text _name;

    public ServerPlate(SceneObject parent, in Place place, Action clicked)
    {
        SceneObject plate = Ui.IconButton(parent, "Server", place, "ui/plate", clicked).Owner;
        _light = Light(plate, Place.Left(16, 16, 22));
        _name = Ui.Text(plate, "Name", Place.Fill(50, 0, 90, 0), "", 20, Align.Left);
        _name.Color = Palette.PaperLight;
        _name.Rich = false;
        GameText.Create(plate, "Change", Place.Fill(0, 0, 20, 0), "login.change_server", 17, Palette.Gold, Align.Right);
    }

    public void Show(ServerEntity server) => (_name.Value, _light.Color) = (server.server_name, ColorOf(server));

    internal static Image Light(SceneObject parent, in Place place)
    {
        Image light = Ui.Image(parent, "Light", place, "ui/light");
        light.TakesPointer = false;
        return light;
    }

    internal static Color ColorOf(ServerEntity server) => !server.IsOpen ? Closed : server.server_state switch { 3 => Busy, 4 => Crowded, _ => Quiet };
}
