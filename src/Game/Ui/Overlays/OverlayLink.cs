namespace Lanting;

/// <summary>Keeps the overlays of a thing where the thing is drawn, and lets them come and go with it.</summary>
public sealed class OverlayLink : Component
{
    SpriteRenderer? _renderer;
    RectF _painted;
    Collider? _collider;

    /// <summary>Holds all overlays of this thing, and is as large as its picture.</summary>
    public SceneObject OverlayParent { get; private set; } = null!;

    public void Initialize(SceneObject overlayParent)
    {
        OverlayParent = overlayParent;
        overlayParent.Active = Owner.IsActive;
        _renderer = Owner.GetInChildren<SpriteRenderer>();
        _collider = Owner.Get<Collider>();
        Refresh();
    }

    protected override void OnLateUpdate()
    {
        // How much of a picture is painted shows only once it has been.
        if (!Transform.Changed && (!_renderer.Exists() || _renderer.Sprite?.Painted == _painted)) return;
        Refresh();
        Transform.Changed = false;
    }

    protected override void OnEnable()
    {
        if (!OverlayParent.Exists()) return;
        OverlayParent.Active = true;
        Refresh();
    }

    protected override void OnDisable()
    {
        if (OverlayParent.Exists()) OverlayParent.Active = false;
    }

    protected override void OnDestroy()
    {
        if (OverlayParent.Exists()) OverlayParent.Destroy();
    }

    void Refresh()
    {
        if (!OverlayParent.Exists()) return;
        RectF bounds;
        if (_renderer.Exists()) (bounds, _painted) = (_renderer.Bounds, _renderer.Sprite?.Painted ?? default);
        else if (_collider.Exists()) bounds = _collider.Bounds;
        else return;
        OverlayParent.Transform.Position = new Vector3(bounds.Center, Transform.Position.Z);
        OverlayParent.Rect.Size = bounds.Max - bounds.Min;
    }
}
