namespace Lanting;

/// <summary>Somebody who stands in a window, with his own face and in what he wears now.</summary>
public sealed class DressedFigure(SceneObject stand)
{
    PuppetRig? _rig;
    Puppet? _puppet;

    /// <param name="icon">The face he has chosen.</param>
    public void Dress(int icon, WornEquipment worn)
    {
        PuppetRig rig = PlayerFigure.Of(icon);
        if (_puppet == null || _rig != rig)
        {
            stand.DestroyChildren();
            (_rig, _puppet) = (rig, Ui.Box(stand, "Puppet", Place.Center(10, 10)).Add(new Puppet(rig, worn.Skin)));
        }
        _puppet.Skin = worn.Skin;
        _puppet.Play("idle", true);
    }
}
