namespace Lanting;

/// <summary>A house, shop or other building. Its life is still to come; so far it only hears about roads.</summary>
public abstract class Building : GridTile
{
    public virtual void OnAdjacentRoadsChanged(Road road) { }
}
