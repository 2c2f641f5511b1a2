namespace Lanting.Engine;

/// <summary>One free quad in its object's own units: the overlay of cells, grid lines.</summary>
public sealed class MeshRenderer : Renderer
{
    readonly PixelTexture? _pixels;
    readonly Sprite _picture;
    readonly Vector2 _repeats = Vector2.One;
    Vector2 _lowerLeft, _lowerRight, _upperRight, _upperLeft;

    public MeshRenderer(PixelTexture texture) => (_pixels, _picture) = (texture, texture.Sprite);

    /// For a picture that tiles.
    public MeshRenderer(Sprite picture, Vector2 repeats) => (_picture, _repeats) = (picture, repeats);

    public void SetQuad(Vector2 lowerLeft, Vector2 lowerRight, Vector2 upperRight, Vector2 upperLeft) =>
        (_lowerLeft, _lowerRight, _upperRight, _upperLeft) = (lowerLeft, lowerRight, upperRight, upperLeft);

    public override RectF Bounds => Transform.Cover(RectF.Around(
        Vector2.Min(Vector2.Min(_lowerLeft, _lowerRight), Vector2.Min(_upperLeft, _upperRight)),
        Vector2.Max(Vector2.Max(_lowerLeft, _lowerRight), Vector2.Max(_upperLeft, _upperRight))));

    public override void Draw(Batch batch)
    {
        Corners at = new(At(_lowerLeft), At(_lowerRight), At(_upperRight), At(_upperLeft));
        if (_pixels == null)
        {
            batch.Repeat(_picture, _repeats, at, Color, Material);
            return;
        }
        _pixels.Upload(batch.Device);
        foreach (RectF part in _pixels.Filled) batch.Part(_picture, at, part, Color, Material);
    }

    Vector3 At(Vector2 corner) => Transform.ToWorld(new Vector3(corner, 0));
}
