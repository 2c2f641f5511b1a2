namespace Lanting;

/// <summary>Plings rise from the middle of an image.</summary>
public sealed class ImagePlingManager(Image image) : PlingManager
{
    protected override Vector3 PlingPosition => image.Transform.Position + new Vector3(image.Rect.Area.Center, 0);
}
