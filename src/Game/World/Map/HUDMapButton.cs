namespace Lanting;

/// <summary>Leaves the island for the map. Its bead tells of an island that was unlocked in the meantime.</summary>
public sealed class HUDMapButton(Button disc) : HUDButton(disc)
{
    const float LeavingZoom = 1000, LeavingSeconds = 1.2f;

    Game? _game;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _game = model.Game!;
        _game.GameStats.ValueChangedEvent += OnStatisticChanged;
        _game.WorldMap.VisibilityChangedEvent += OnMapVisibilityChanged;
    }

    protected override void OnClicked()
    {
        if (_game == null || !_game.IslandsManager.CurrentIsland.IsValid()) return;
        AudioManager.Play(Clip.ToWorldMap);
        _game.IslandsManager.CloseCurrentIsland();
        IsometricIsland.Current?.CameraOperator.ZoomTo(LeavingZoom, null, LeavingSeconds);
    }

    protected override void OnDestroy()
    {
        if (_game == null) return;
        _game.GameStats.ValueChangedEvent -= OnStatisticChanged;
        _game.WorldMap.VisibilityChangedEvent -= OnMapVisibilityChanged;
    }

    void OnStatisticChanged(string key, object? old, object? value)
    {
        if (!_game!.WorldMap.IsVisible && key.StartsWith("NumberOfIslandsUnlocked", StringComparison.Ordinal) && !Equals(old, value)) ShowNews(1);
    }

    void OnMapVisibilityChanged(bool visible)
    {
        if (visible) ShowNews(0);
    }
}
