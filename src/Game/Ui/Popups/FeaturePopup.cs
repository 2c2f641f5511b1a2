namespace Lanting;

/// <summary>The window of a whole feature. The music steps back for its opening.</summary>
public abstract class FeaturePopup(SceneObject box, in Place view) : OwnPopup(box, view)
{
    protected override bool IsLively => true;

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        AudioManager.StepBackFor(Clip.PopupOpen);
    }
}
