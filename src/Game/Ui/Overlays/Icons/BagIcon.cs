namespace Lanting;

/// <summary>What a shop has earned hangs over it: a click takes it, and so does a finger that comes from another one.</summary>
public class BagIcon(SceneObject box, string picture) : ButtonGridTileIcon(box, picture), IPointerDownHandler
{
    public KVOCommercialBuilding Shop { get; private set; } = null!;

    public void Init(KVOCommercialBuilding shop)
    {
        Shop = shop;
        Init(shop.OnBuildingPressed);
    }

    public void OnPointerDown(PointerEvent e) => Scenes.FindFirst<BagSweep>()?.Take(e);
}
