namespace Lanting;

/// <summary>What a shop has earned hangs over it. A click takes the next of it, a finger that stays takes all.</summary>
public class BagIcon(SceneObject box, string picture) : SweptIcon(box, picture), IPointerUpHandler
{
    PointerEvent? _finger;

    public KVOCommercialBuilding Shop { get; private set; } = null!;

    public void Init(KVOCommercialBuilding shop)
    {
        Shop = shop;
        Init(shop.OnBuildingPressed);
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        _finger = e;
        After(Building.LongPressDelay, Empty);
    }

    public void OnPointerUp(PointerEvent e) => Cancel(Empty);

    public override void Sweep() => Shop.CollectAll();

    void Empty()
    {
        if (!_finger!.IsDragging) Shop.EmptyFor(_finger);
    }
}
