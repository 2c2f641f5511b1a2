namespace Lanting.Engine;

/// <summary>Items one after the other: what a Row and a Column have in common.</summary>
public abstract class Line : LayoutGroup
{
    readonly int _along;
    float _spacing;
    bool _stretchItems;

    private protected Line(int along) => _along = along;

    public float Spacing { get => _spacing; set => Change(ref _spacing, value); }

    /// <summary>Across the line, to its full inner size.</summary>
    public bool StretchItems { get => _stretchItems; set => Change(ref _stretchItems, value); }

    protected override Vector2 MeasureItems()
    {
        float length = Gaps, across = 0;
        foreach (RectTransform item in Items)
        {
            length += LengthOf(item);
            across = MathF.Max(across, Wish(item, 1 - _along));
        }
        return Sized(length, across);
    }

    protected override void PlaceItems(Vector2 inner)
    {
        float needed = Gaps, growing = 0, yielding = 0;
        foreach (RectTransform item in Items)
        {
            needed += LengthOf(item);
            growing += GrowthOf(item);
            yielding += Slack(item);
        }
        float room = On(inner, _along) - needed, across = On(inner, 1 - _along);
        if (growing > 0 && room > 0) needed += room;

        float at = StartOffset(_along, needed + (room < 0 ? MathF.Max(room, -yielding) : 0));
        foreach (RectTransform item in Items)
        {
            float length = LengthOf(item);
            if (room > 0 && growing > 0) length += room * GrowthOf(item) / growing;
            else if (room < 0 && yielding > 0) length -= MathF.Min(1, -room / yielding) * Slack(item);
            float width = _stretchItems ? across : Wish(item, 1 - _along), side = StartOffset(1 - _along, width);
            PlaceItem(item, _along == 0 ? at : side, _along == 0 ? side : at, Sized(length, width));
            at += length + _spacing;
        }
    }

    float Gaps => MathF.Max(0, Items.Count - 1) * _spacing;

    float LengthOf(RectTransform item) => Wish(item, _along);

    static float GrowthOf(RectTransform item) => item.Owner.Get<LayoutElement>()?.Grow ?? 0;

    /// What an item gives up when there is too little room: all above the least it asks for.
    float Slack(RectTransform item) =>
        item.Owner.Get<LayoutElement>() is { } wishes && On(wishes.MinSize, _along) is >= 0 and var least ? MathF.Max(0, LengthOf(item) - least) : 0;

    float Wish(RectTransform item, int axis)
    {
        if (item.Owner.Get<LayoutElement>() is not { } wishes) return On(item.Size, axis);
        float preferred = On(wishes.PreferredSize, axis), least = On(wishes.MinSize, axis);
        bool grows = axis == _along && wishes.Grow > 0;
        return MathF.Max(least, preferred >= 0 ? preferred : grows ? 0 : On(item.Size, axis));
    }

    Vector2 Sized(float along, float across) => _along == 0 ? new Vector2(along, across) : new Vector2(across, along);

    static float On(Vector2 size, int axis) => axis == 0 ? size.X : size.Y;
}

/// <summary>Items side by side, from the left.</summary>
public sealed class Row() : Line(0);

/// <summary>Items below each other, from the top.</summary>
public sealed class Column() : Line(1);
