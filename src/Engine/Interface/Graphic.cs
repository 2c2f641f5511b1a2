namespace Lanting.Engine;

/// <summary>Something visible in a canvas.</summary>
public abstract class Graphic : Drawable
{
    public bool TakesPointer { get; set; }

    /// <summary>Inside the rectangle, given in its own units; override for other shapes.</summary>
    public virtual bool Hits(Vector2 local) => Rect.Area.Contains(local);
}
