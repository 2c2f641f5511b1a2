namespace Lanting;

/// <summary>
/// Empties the bags of shops like a hand over a counter: the finger that went down on a full one collects whatever it is drawn over, while
/// the view rests. A finger that only clicks is left to the bag.
/// </summary>
public sealed class BagSweep : Component, IBeginDragHandler, IDragHandler, IPinchHandler
{
    /// <summary>In pixels. The smallest bag that can be seen is wider.</summary>
    const float Stride = 10;

    /// <summary>As broad as a hand, on a screen of 720 lines: in a town seen from afar bags are small and many.</summary>
    const float Reach = 32;

    readonly List<PointerHit> _hits = [];
    List<BagIcon> _bags = [];
    Vector2 _at;

    public void Take(PointerEvent finger)
    {
        finger.Dragged = Owner;
        finger.PressHit = finger.PressHit with { Object = Owner };
    }

    public void OnBeginDrag(PointerEvent e)
    {
        _at = e.PressPosition;
        _bags = Scenes.FindAll<BagIcon>();
        CollectAt(_at);
    }

    public void OnDrag(PointerEvent e)
    {
        // However fast the hand is, it misses none on its way.
        for (Vector2 way = e.Position - _at; way != Vector2.Zero; way = e.Position - _at)
        {
            _at = way.Length() <= Stride ? e.Position : _at + way / way.Length() * Stride;
            CollectAt(_at);
        }
    }

    public void OnPinch(PinchEventData e) { }

    /// <summary>Its bag or the shop itself, whatever lies on top there. News that come up meanwhile are no obstacle.</summary>
    void CollectAt(Vector2 place)
    {
        EventSystem.Current!.HitAll(place, _hits);
        SceneObject? top = _hits.Find(hit => hit.Camera != null).Object;
        (top?.GetInParents<BagIcon>()?.Shop ?? top?.GetInParents<KVOCommercialBuilding>())?.CollectAll();
        float reach = Reach * Screen.Height / 720;
        for (int i = _bags.Count - 1; i >= 0; i--)
        {
            BagIcon bag = _bags[i];
            if (bag.Exists() && Vector2.Distance(Camera.Main!.ToScreen(bag.Transform.Position), place) > reach) continue;
            _bags.RemoveAt(i);
            if (bag.Exists() && bag.IsActive) bag.Shop.CollectAll();
        }
    }
}
