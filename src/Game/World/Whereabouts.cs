namespace Lanting;

/// <summary>
/// Where the player is, the one place that knows. It outlives the games, which are built anew for each log-in and visit;
/// all others that tell of an open island read it here.
/// </summary>
public static class Whereabouts
{
    const string LastKey = "Island";

    static readonly Dictionary<IslandId, (Vector2 Place, float Zoom)> Views = [];

    static Whereabouts() => Statics.OnReset(() =>
    {
        (Island, Home, IsOverMap) = (IslandId.None, IslandId.None, true);
        Views.Clear();
    });

    /// <summary>The open island, the friend's during a visit. None over the map.</summary>
    public static IslandId Island { get; private set; } = IslandId.None;

    /// <summary>The own island that is open, or waits for the player's return from a visit.</summary>
    public static IslandId Home { get; private set; } = IslandId.None;

    /// <summary>The own island that was open last, also before the game was closed. None for somebody who has never gone ashore.</summary>
    public static IslandId Last => (IslandId)Progress.GetInt(LastKey, (int)IslandId.None);

    /// <summary>What can be seen: the map or an island. It follows behind closed clouds.</summary>
    public static bool IsOverMap { get; set; } = true;

    /// <summary>None leads to the map.</summary>
    public static void GoTo(IslandId island)
    {
        Island = island;
        if (Const.isVisting) return;
        Home = island;
        if (island.IsValid() && island != Last) Progress.Set(LastKey, (int)island);
    }

    /// <summary>What the player looked at when he left one of his islands.</summary>
    public static (Vector2 Place, float Zoom)? ViewOf(IslandId island) => !Const.isVisting && Views.TryGetValue(island, out (Vector2, float) view) ? view : null;

    /// <summary>He is about to leave the open island, and will find the same street before him when he is back.</summary>
    public static void NoteView()
    {
        if (!Const.isVisting && IsometricIsland.Current is { } island) Views[island.IslandId] = (island.CameraOperator.CameraPosition, island.CameraOperator.Zoom);
    }

    /// <summary>Another player has logged in. He has his own islands.</summary>
    public static void Forget()
    {
        (Island, Home) = (IslandId.None, IslandId.None);
        Views.Clear();
    }

    /// <summary>Another game begins over the map. The own island still waits.</summary>
    public static void BeginAnew() => (Island, IsOverMap) = (IslandId.None, true);
}
