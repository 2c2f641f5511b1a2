namespace Lanting;

/// <summary>What a shop has earned hangs over it.</summary>
public class BagIcon(SceneObject box, string picture) : SweptIcon(box, picture)
{
    public KVOCommercialBuilding Shop { get; private set; } = null!;

    public void Init(KVOCommercialBuilding shop)
    {
        Shop = shop;
        Init(shop.OnBuildingPressed);
    }

    public override void Sweep() => Shop.CollectAll();
}
