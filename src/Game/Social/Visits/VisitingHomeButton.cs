namespace Lanting;

/// <summary>The way home. As long as a friend's town is shown, everything that flies lands here: the player's own counters are at home.</summary>
public sealed class VisitingHomeButton : HUDCurrencyTweenHelper
{
    readonly Tweener _iconTweener;

    public VisitingHomeButton(SceneObject disc)
    {
        _iconTweener = CreateBounce(disc);
        Receive(disc, CurrencyType.FriendPoint);
    }

    public new void Initialize()
    {
        base.Initialize();
        SetActiveTweener(_iconTweener);
    }

    public void Activate() => CurrencyAnimator.Instance.SetOverrideAnimationTarget(FirstTarget);

    public void Deactivate()
    {
        if (CurrencyAnimator.IsAvailable) CurrencyAnimator.Instance.SetOverrideAnimationTarget(null);
    }

    protected override void UpdateValue(decimal value) { }
}
