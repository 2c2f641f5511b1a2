namespace Lanting.Engine;

/// <summary>Wishes of one item in a layout group; −1 = no wish, then its own size counts.</summary>
public sealed class LayoutElement : Component
{
    Vector2 _minSize = new(-1), _preferredSize = new(-1);
    float _grow;
    bool _ignore;

    public Vector2 MinSize { get => _minSize; set => Change(ref _minSize, value); }
    public Vector2 PreferredSize { get => _preferredSize; set => Change(ref _preferredSize, value); }

    /// <summary>Share of the space left over. A growing item begins at its wishes, not at its own size.</summary>
    public float Grow { get => _grow; set => Change(ref _grow, value); }

    /// <summary>Stays where it was put.</summary>
    public bool Ignore { get => _ignore; set => Change(ref _ignore, value); }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (OwnerOrNone is { } owner) LayoutGroup.ContentChanged(owner);
    }
}
