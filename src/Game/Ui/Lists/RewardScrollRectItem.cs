namespace Lanting;

/// <summary>One thing in a list of rewards. It pops in when its turn comes; what it shows belongs into its container.</summary>
public class RewardScrollRectItem : Component
{
    static readonly Curve PopIn = Curves.Of((0, 0.4f, 0, 2.4f), (0.65f, 1.1f, 0, 0), (1, 1, 0, 0));

    readonly SceneObject _scaleContainer;
    readonly CanvasGroup _group;
    readonly Tweener _slideInTweener;

    public RewardScrollRectItem(SceneObject box)
    {
        _scaleContainer = Ui.Box(box, "ScaleContainer", Place.Fill());
        Container = Ui.Box(_scaleContainer, "Container", Place.Fill());
        _group = Container.Add(new CanvasGroup());
        _slideInTweener = box.Add(new Tweener(
            new TransformScaleTweenerTrack(Container.Transform) { To = Vector3.One, Duration = 0.3f, Curve = PopIn },
            new CanvasGroupAlphaTweenerTrack(_group) { To = 1, Duration = 0.12f }));
    }

    public bool IsAnimating => _slideInTweener.IsPlaying;
    protected SceneObject Container { get; }

    public void AnimateIn()
    {
        _group.TakesPointer = true;
        _slideInTweener.Play();
        AudioManager.Play(Clip.ShowReward);
    }

    /// <summary>What hasn't come yet takes no click.</summary>
    public void ResetAnimation(bool resetToEnd)
    {
        _group.TakesPointer = resetToEnd;
        _slideInTweener.StopAndReset(resetToEnd);
    }

    public void SetScale(float scale) => _scaleContainer.Transform.LocalScale = new Vector3(scale, scale, 1);
}
