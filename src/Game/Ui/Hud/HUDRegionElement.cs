namespace Lanting;

/// <summary>One piece of a region, shown and hidden with it.</summary>
public class HUDRegionElement : Component
{
    protected bool RegionShowing { get; private set; } = true;

    public void SetRegionShowing(bool isShowing)
    {
        RegionShowing = isShowing;
        UpdateVisibility();
    }

    public virtual void UpdateVisibility() => Owner.Active = RegionShowing;
}

/// <summary>A counter that comes out of its hidden region while icons fly to it.</summary>
public sealed class HUDRegionCurrencyElement(HUDCurrencyTweenHelper counter) : HUDRegionElement
{
    public override void UpdateVisibility() => Owner.Active = RegionShowing || counter.FlyingCurrencyIsPlaying;

    protected override void OnCreate() => counter.FlyingCurrencyPlayingChangedEvent += Update;
    protected override void OnDestroy() => counter.FlyingCurrencyPlayingChangedEvent -= Update;

    void Update(bool isPlaying) => UpdateVisibility();
}

/// <summary>A button of a region with a mark for "on".</summary>
public sealed class HUDToggleButton(SceneObject activeObject) : HUDRegionElement
{
    public void SetActive(bool active) => activeObject.Active = active;
}
