namespace Lanting;

/// <summary>Draws its picture in the order of its parent's.</summary>
public sealed class SpriteText : Component
{
    protected override void OnStart()
    {
        Renderer own = Owner.Need<Renderer>(), parent = Owner.Parent!.Need<Renderer>();
        (own.SortingLayer, own.SortingOrder) = (parent.SortingLayer, parent.SortingOrder);
    }
}
