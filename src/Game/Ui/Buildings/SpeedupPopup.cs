namespace Lanting;

/// <summary>Time for gold. Still to come.</summary>
public sealed class SpeedupPopup(SceneObject box) : Popup(box, Place.Center(620, 400))
{
    public override string AnalyticsScreenName => "speedup";
}
