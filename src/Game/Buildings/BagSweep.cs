namespace Lanting;

/// <summary>
/// Empties the bags of shops like a hand over a counter, and cuts the ribbons of new houses: the finger that went down on one takes whatever
/// it is drawn over, while the view rests. A finger that only clicks is left to the sign below it.
/// </summary>
public sealed class BagSweep : Component, IBeginDragHandler, IDragHandler, IPinchHandler
{
    /// <summary>In pixels. The smallest bag that can be seen is wider.</summary>
    const float Stride = 10;

    /// <summary>As broad as a hand, on a screen of 720 lines: in a town seen from afar bags are small and many.</summary>
    const float Reach = 32;

    /// <summary>So far beside a sign a finger may go down and still be meant for it, if it is drawn on.</summary>
    const float Slip = 10;

    readonly List<PointerHit> _hits = [];
    List<SweptIcon> _signs = [];
    Vector2 _at;

    public void Take(PointerEvent finger)
    {
        finger.Dragged = Owner;
        finger.PressHit = finger.PressHit with { Object = Owner };
    }

    /// <summary>Who misses the first bag by a hair wants the bags, not another view. His click stays with what he hit.</summary>
    public void TakeBeside(PointerEvent finger)
    {
        if (Owner.GetInParents<Canvas>()!.TakesPointer && Scenes.FindAll<SweptIcon>().Exists(sign => sign.IsActive && IsBeside(sign, finger.Position))) Take(finger);
    }

    /// <summary>A click that ended on something that lies over the town, and may have been for a sign under it.</summary>
    public bool TakeAt(Vector2 place, SceneObject cover)
    {
        EventSystem.Current!.HitAll(place, _hits);
        PointerHit top = _hits.Find(hit => hit.Object != cover);
        if (top.Camera == null || top.Object?.GetInParents<SweptIcon>() is not { } sign) return false;
        sign.Sweep();
        return true;
    }

    public void OnBeginDrag(PointerEvent e)
    {
        _at = e.PressPosition;
        _signs = Scenes.FindAll<SweptIcon>();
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

    static bool IsBeside(SweptIcon sign, Vector2 place)
    {
        (RectF area, Camera camera) = (sign.Owner.Rect.WorldArea, Camera.Main!);
        return RectF.Around(camera.ToScreen(new Vector3(area.Min, 0)), camera.ToScreen(new Vector3(area.Max, 0))).Grown(Slip * Screen.Height / 720).Contains(place);
    }

    /// <summary>The sign or the shop itself, whatever lies on top there. News that come up meanwhile are no obstacle.</summary>
    void CollectAt(Vector2 place)
    {
        EventSystem.Current!.HitAll(place, _hits);
        SceneObject? top = _hits.Find(hit => hit.Camera != null).Object;
        if (top?.GetInParents<SweptIcon>() is { } below) below.Sweep();
        else top?.GetInParents<KVOCommercialBuilding>()?.CollectAll();
        float reach = Reach * Screen.Height / 720;
        for (int i = _signs.Count - 1; i >= 0; i--)
        {
            SweptIcon sign = _signs[i];
            if (sign.Exists() && Vector2.Distance(Camera.Main!.ToScreen(sign.Transform.Position), place) > reach && !IsBeside(sign, place)) continue;
            _signs.RemoveAt(i);
            if (sign.Exists() && sign.IsActive) sign.Sweep();
        }
    }
}
