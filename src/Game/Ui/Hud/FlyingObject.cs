namespace Lanting;

/// <summary>Something that flies to a fixed place once and is gone.</summary>
public class FlyingObject : Component
{
    readonly TransformPositionXTweenerTrack _x;
    readonly TransformPositionYTweenerTrack _y;
    readonly Tweener _tweener;
    Action? _onComplete;

    public FlyingObject(SceneObject box, float duration = 0.7f)
    {
        _x = new TransformPositionXTweenerTrack(box.Transform) { DynamicFrom = true, Duration = duration };
        _y = new TransformPositionYTweenerTrack(box.Transform) { DynamicFrom = true, Duration = duration, Curve = Curves.Of((0, 0, 0, 1.6f), (1, 1, 0.6f, 0)) };
        _tweener = box.Add(new Tweener(_x, _y));
        _tweener.FinishedPlaying += _ =>
        {
            _onComplete?.Invoke();
            Owner.Destroy();
        };
    }

    public Vector2 Size => Rect.Size;

    public void PlayAnimation(Vector3 start, Vector3 target, Action? onComplete)
    {
        _onComplete = onComplete;
        Transform.Position = start;
        _x.SetTarget(target.X);
        _y.SetTarget(target.Y);
        _tweener.Play();
    }
}
