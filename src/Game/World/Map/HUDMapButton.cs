/*
 * Two buttons lead between island and map, and both follow the map's visibility event. Leaving
 * closes the current island through IslandsManager, whose change event starts the unloading, while
 * the camera draws away; the way back is left to the world map. Initialize comes first and once,
 * since it makes the subscriptions that OnDestroy gives up.
 */
namespace Lanting;

/// <summary>Leaves the island for the map. Its bead tells of an island that was unlocked in the meantime.</summary>
public sealed class HUDMapButton(Button disc) : HUDButton(disc)
{
    const float LeavingZoom = 1000, LeavingSeconds = 1.2f;

    Town? _town;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        Initialize((Town)game);
    }

    /// <summary>It also leads a guest out of a friend's island.</summary>
    public void Initialize(Town town)
    {
        _town = town;
        _town.GameStats.ValueChangedEvent += OnStatisticChanged;
        _town.WorldMap.VisibilityChangedEvent += OnMapVisibilityChanged;
    }

    public static void Leave(Town town)
    {
        if (!town.IslandsManager.CurrentIsland.IsValid()) return;
        AudioManager.Play(Clip.ToWorldMap);
        town.IslandsManager.CloseCurrentIsland();
        // Closing only starts the unloading, so an island may still stand here to zoom away from
        // while the clouds close.
        IsometricIsland.Current?.CameraOperator.ZoomTo(LeavingZoom, null, LeavingSeconds);
    }

    protected override void OnClicked()
    {
        if (_town != null) Leave(_town);
    }

    protected override void OnDestroy()
    {
        if (_town == null) return;
        _town.GameStats.ValueChangedEvent -= OnStatisticChanged;
        _town.WorldMap.VisibilityChangedEvent -= OnMapVisibilityChanged;
    }

    void OnStatisticChanged(string key, object? old, object? value)
    {
        // Values are compared by content, not by reference: 2 to 3 lights the bead, 3 to 3
        // doesn't.
        if (!_town!.WorldMap.IsVisible && key.StartsWith("NumberOfIslandsUnlocked", StringComparison.Ordinal) && !Equals(old, value)) ShowNews(1);
    }

    void OnMapVisibilityChanged(bool visible)
    {
        if (visible) ShowNews(0);
    }
}

/// <summary>Over the map it leads back to the island that was left.</summary>
public sealed class HUDReturnButton(Button disc) : HUDButton(disc)
{
    WorldMap? _worldMap;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _worldMap = game.WorldMap;
        _worldMap.VisibilityChangedEvent += OnMapVisibilityChanged;
        // Subscribing alone brings no call, so the present state is applied once by hand.
        OnMapVisibilityChanged(_worldMap.IsVisible);
    }

    protected override void OnClicked()
    {
        AudioManager.Play(Clip.ToIsland);
        _worldMap!.Return();
    }

    protected override void OnDestroy()
    {
        if (_worldMap != null) _worldMap.VisibilityChangedEvent -= OnMapVisibilityChanged;
    }

    void OnMapVisibilityChanged(bool visible) => IsOffered = _worldMap!.CanReturn;
}
