namespace Lanting;

/// <summary>Swings while a building is being pulled down.</summary>
public sealed class DemolishGridTileIcon : ButtonGridTileIcon
{
    readonly Tweener _idleTweener;

    public DemolishGridTileIcon(SceneObject box) : base(box, "tile/Demolish") => _idleTweener = box.Add(new Tweener(
        new TransformRotationZTweenerTrack(Picture!.Transform) { From = -8, To = 8, Duration = 0.5f, Curve = Curves.EaseInOut },
        new TransformRotationZTweenerTrack(Picture.Transform) { From = 8, To = -8, Duration = 0.5f, Delay = 0.5f, Curve = Curves.EaseInOut }) { Loop = true });

    public override void Hide()
    {
        _idleTweener.StopIfPlaying();
        base.Hide();
    }

    public override void Remove()
    {
        _idleTweener.StopIfPlaying();
        base.Remove();
    }

    protected override void OnOverlayShown()
    {
        base.OnOverlayShown();
        _idleTweener.Restart();
    }
}
