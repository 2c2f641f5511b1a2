namespace Lanting.Art;

/// <summary>The grain of paper as an endless tile, finer than the thinnest stroke of text.</summary>
public static class Fibres
{
    public static void Tile(SKCanvas canvas, int size)
    {
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(.2f, .6f, 3, 7, new SKSizeI(size, size));
        // The red channel of the noise becomes the opacity of one flat colour.
        using var filter = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, .59f, 0, 0, 0, 0, .38f, 0, 0, 0, 0, .16f, .88f, 0, 0, 0, -.34f]);
        using var paint = new SKPaint { Shader = noise, ColorFilter = filter };
        canvas.DrawRect(0, 0, size, size, paint);
    }
}
