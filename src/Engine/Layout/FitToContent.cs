namespace Lanting.Engine;

/// <summary>Own size follows the layout group, text or image beside it.</summary>
public sealed class FitToContent : Component
{
    public bool Width { get; set; }
    public bool Height { get; set; }

    internal override void SwitchedOn() => LayoutPass.Watch(this);
    internal override void SwitchedOff() => LayoutPass.Unwatch(this);

    internal void Apply(LayoutGroup? group)
    {
        Vector2 size = Rect.Size, needed = group?.Needed ?? (Owner.Get<Text>() is { } text ? text.SizeWithin(Width ? float.PositiveInfinity : size.X) : Owner.Get<Image>()?.Sprite?.Size ?? size);
        if (Owner.Get<LayoutElement>() is { } wishes) needed = Vector2.Max(needed, wishes.MinSize);
        Rect.Size = new Vector2(Width ? needed.X : size.X, Height ? needed.Y : size.Y);
    }
}
