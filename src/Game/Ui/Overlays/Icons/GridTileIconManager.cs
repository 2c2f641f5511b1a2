/*
 * Keeps one overlay per GridTileIconType and lets the one with the highest Priority stand for the
 * rest. SetIcon and RemoveIcon change the set, then RefreshCurrentIcon chooses the winner and
 * hides the losers. ShowIcon asks CanShowIcon first, so the events of the manager and the Builder
 * merely bring about another try. Initialize must come before SetIcon, which creates the sign
 * through the manager.
 */
namespace Lanting;

/// <summary>Holds the signs over one thing and shows the most urgent, unless somebody needs the ground alone.</summary>
public sealed class GridTileIconManager : Component
{
    readonly Dictionary<GridTileIconType, GridTileIcon> _icons = [];
    OverlayManager? _overlayManager;
    GridTileIcon? _currentIcon;
    /// <summary>
    /// In the seconds of Time.Now. Until then CanShowIcon refuses, so no successor covers a sign
    /// that is still taking its leave.
    /// </summary>
    double _farewellEnd;

    /// <summary>May be called again: it then only takes the manager.</summary>
    public void Initialize(OverlayManager overlayManager)
    {
        // Drops earlier subscriptions first, or a second call would have each event handled twice.
        StopListening();
        _overlayManager = overlayManager;
        overlayManager.InteractionEnabledChangedEvent += OnInteractionEnabledChanged;
        Builder.TilesHiddenChangedEvent += OnTilesHiddenChanged;
    }

    public T SetIcon<T>(GridTileIconType type) where T : GridTileIcon
    {
        // A known sign comes back as it is; asking for it with an unfitting T throws in the cast.
        if (_icons.TryGetValue(type, out GridTileIcon? known)) return (T)known;
        T icon = _overlayManager!.CreateOverlay<T>(Owner, GridTileIconAssetCollection.GetAsset(type));
        icon.HideInstant();
        _icons[type] = icon;
        RefreshCurrentIcon();
        return icon;
    }

    public bool HasIcon(GridTileIconType type) => _icons.ContainsKey(type);

    public void RemoveIcon(GridTileIconType type)
    {
        if (!_icons.Remove(type, out GridTileIcon? icon)) return;
        if (icon.Exists())
        {
            if (icon.IsActive && icon.FarewellSeconds > 0)
            {
                // With a farewell of 0.85 s begun at 10, the refresh below picks a successor but
                // can't show it; the delayed ShowIcon tries again at 10.85.
                _farewellEnd = Time.Now + icon.FarewellSeconds;
                After(icon.FarewellSeconds, ShowIcon);
            }
            icon.Remove();
        }
        RefreshCurrentIcon();
    }

    public void ShowIcon()
    {
        if (CanShowIcon(_currentIcon)) _currentIcon!.Show();
    }

    public void HideIcon()
    {
        if (_currentIcon.Exists()) _currentIcon.Hide();
    }

    public bool CanShowIcon(GridTileIcon? icon) =>
        icon.Exists() && Time.Now >= _farewellEnd && !_overlayManager!.InteractionDisabled && (icon.ShowWhileTilesHidden || !Builder.TilesHidden);

    protected override void OnDestroy() => StopListening();

    void StopListening()
    {
        if (_overlayManager == null) return;
        _overlayManager.InteractionEnabledChangedEvent -= OnInteractionEnabledChanged;
        Builder.TilesHiddenChangedEvent -= OnTilesHiddenChanged;
        _overlayManager = null;
    }

    void OnInteractionEnabledChanged(bool enabled)
    {
        if (enabled) ShowIcon();
        else HideIcon();
    }

    void OnTilesHiddenChanged(bool hidden)
    {
        if (hidden && _currentIcon is { ShowWhileTilesHidden: false }) HideIcon();
        else ShowIcon();
    }

    /// <summary>Of equally urgent ones the first stays.</summary>
    void RefreshCurrentIcon()
    {
        GridTileIcon? best = null;
        foreach (GridTileIcon icon in _icons.Values)
        {
            if (best == null || icon.Priority > best.Priority)
            {
                if (best != null) Lose(best);
                best = icon;
            }
            else
            {
                Lose(icon);
            }
        }
        _currentIcon = best;
        ShowIcon();
    }

    void Lose(GridTileIcon icon)
    {
        // A motion only where the sign could be seen; otherwise, as during a farewell, it goes at
        // once.
        if (CanShowIcon(icon)) icon.Hide();
        else if (icon.Exists()) icon.HideInstant();
    }
}
