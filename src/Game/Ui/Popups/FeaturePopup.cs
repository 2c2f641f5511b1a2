namespace Lanting;

/// <summary>The window of a whole feature.</summary>
public abstract class FeaturePopup(SceneObject box, in Place view) : Popup(box, view)
{
    protected override bool IsLively => true;
}
