namespace Lanting;

/// <summary>The bar with which a carried building is set down, turned or given up. Still to come.</summary>
public sealed class BuildConfirmPopup(SceneObject box) : Popup(box, Place.Bottom(640, 120, 16))
{
    public override string AnalyticsScreenName => "build_confirm";
}
