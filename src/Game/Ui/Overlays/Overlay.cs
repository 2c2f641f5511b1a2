namespace Lanting;

/// <summary>A piece of interface that hangs over a thing of the island or the map. It shows itself with a motion and leaves with the same one backwards.</summary>
public abstract class Overlay : Component
{
    /// <summary>May be none: then it is there and gone at once.</summary>
    protected Tweener? Tweener { get; init; }

    /// <summary>How overlays appear unless they bring their own motion.</summary>
    protected static Tweener PopIn(SceneObject box) => box.Add(new Tweener(
        Scaling.Pop(box.Transform, 0.4f, 0.28f)));

    public virtual void Show()
    {
        TryStopTweener();
        if (Tweener == null)
        {
            OnOverlayShown();
            return;
        }
        Owner.Active = true;
        Tweener.FinishedPlaying += OnShowFinished;
        Tweener.Play();
    }

    public virtual void Remove()
    {
        TryStopTweener();
        if (Tweener == null || !Owner.IsActive)
        {
            OnOverlayRemoved();
            return;
        }
        Tweener.FinishedPlaying += OnRemoveFinished;
        Tweener.PlayReverse();
    }

    public virtual void TryStopTweener()
    {
        if (Tweener == null) return;
        Tweener.FinishedPlaying -= OnShowFinished;
        Tweener.FinishedPlaying -= OnRemoveFinished;
        Tweener.StopAndReset(false);
    }

    protected virtual void OnOverlayShown() { }
    protected virtual void OnOverlayRemoved() => Owner.Destroy();

    void OnShowFinished(Tweener tweener)
    {
        tweener.FinishedPlaying -= OnShowFinished;
        OnOverlayShown();
    }

    void OnRemoveFinished(Tweener tweener)
    {
        tweener.FinishedPlaying -= OnRemoveFinished;
        OnOverlayRemoved();
    }
}
