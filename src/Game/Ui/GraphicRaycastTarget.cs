namespace Lanting;

/// <summary>An invisible area that catches taps.</summary>
public sealed class GraphicRaycastTarget : Graphic
{
    public GraphicRaycastTarget() => TakesPointer = true;

    public override void Draw(Batch batch) { }
}
