namespace Lanting;

/// <summary>Lets the picture of an image flow past without end. The picture must be one that tiles.</summary>
public sealed class ScrollingImage(Image image, Vector2 scrollOffset) : Component
{
    protected override void OnUpdate() => image.TextureOffset += scrollOffset * Time.Delta;
}
