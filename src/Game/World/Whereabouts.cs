namespace Lanting;

/// <summary>
/// Where the player is, the one place that knows. It outlives the games, which are built anew for each log-in and visit;
/// all others that tell of an open island read it here.
/// </summary>
public static class Whereabouts
{
    const string LastKey = "Island", ViewKey = "View";

    static IslandId _friends;

    static Whereabouts() => Statics.OnReset(() => (Island, Home, _friends, IsOverMap) = (IslandId.None, IslandId.None, IslandId.None, true));

    /// <summary>The open island, the friend's during a visit. None over the map.</summary>
    public static IslandId Island { get; private set; } = IslandId.None;

    /// <summary>The own island that is open, or waits for the player's return from a visit.</summary>
    public static IslandId Home { get; private set; } = IslandId.None;

    /// <summary>The own island that was open last, also before the game was closed, or the friend's during a visit. None for somebody who hasn't gone ashore.</summary>
    public static IslandId Last => Const.isVisting ? _friends : (IslandId)Progress.GetInt(LastKey, (int)IslandId.None);

    /// <summary>
    /// What is this player's goes into his own town, and only while that one is open. At the gate another computer's may still take its place,
    /// and whatever came meanwhile would be gone with it.
    /// </summary>
    public static bool IsHome(int player) => Const.isEnterGame && !Const.isVisting && UserInfo.userID == player;

    /// <summary>What can be seen: the map or an island. It follows behind closed clouds.</summary>
    public static bool IsOverMap { get; set; } = true;

    /// <summary>Goes to an island; <see cref="IslandId.None"/> leads to the map.</summary>
    public static void GoTo(IslandId island)
    {
        Island = island;
        if (Const.isVisting)
        {
            if (island.IsValid()) _friends = island;
            return;
        }
        Home = island;
        if (island.IsValid() && island != Last) Progress.Set(LastKey, (int)island);
    }

    /// <summary>What the player looked at when he left one of his islands, also before the game was closed.</summary>
    public static (Vector2 Place, float Zoom)? ViewOf(IslandId island)
    {
        if (Const.isVisting) return null;
        string[] view = Progress.GetText(ViewKey + (int)island).Split(' ');
        return view.Length == 3 && int.TryParse(view[0], out int x) && int.TryParse(view[1], out int y) && int.TryParse(view[2], out int zoom) && zoom > 0
            ? (new Vector2(x, y), zoom) : null;
    }

    /// <summary>He is about to leave the open island, and will find the same street before him when he is back. Who leaves from open water finds the street before that.</summary>
    public static void NoteView()
    {
        if (Const.isVisting || IsometricIsland.Current is not { CameraOperator: var view } island) return;
        Vector2 half = new(view.Zoom * Screen.Width / Screen.Height, view.Zoom);
        bool IsInSight(Building building) => Math.Abs(building.Transform.Position.X - view.CameraPosition.X) < half.X && Math.Abs(building.Transform.Position.Y - view.CameraPosition.Y) < half.Y;
        if (island.BuildingsOnIsland.Count > 0 && !island.BuildingsOnIsland.Any(IsInSight)) return;
        Progress.Set(ViewKey + (int)island.IslandId, $"{(int)view.CameraPosition.X} {(int)view.CameraPosition.Y} {(int)view.Zoom}");
    }

    /// <summary>Another player has logged in. He has his own islands.</summary>
    public static void Forget() => (Island, Home) = (IslandId.None, IslandId.None);

    /// <summary>Another game begins over the map. The own island still waits.</summary>
    public static void BeginAnew() => (Island, _friends, IsOverMap) = (IslandId.None, IslandId.None, true);
}
