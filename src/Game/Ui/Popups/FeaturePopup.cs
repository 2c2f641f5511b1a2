namespace Lanting;

/// <summary>The window of a whole feature: while it is open the picture runs at its full rate.</summary>
public abstract class FeaturePopup(SceneObject box, in Place view) : Popup(box, view)
{
    public override void Open(PopupRequest request)
    {
        base.Open(request);
        FPSLimiter.Instance.PushUnlimitedFPSRequest(this);
    }

    protected override void Closed()
    {
        FPSLimiter.Instance.PopUnlimitedFPSRequest(this);
        base.Closed();
    }

    protected override void OnDestroy()
    {
        if (FPSLimiter.IsAvailable) FPSLimiter.Instance.PopUnlimitedFPSRequest(this);
        base.OnDestroy();
    }
}
