using Lanting.Art;
using SkiaSharp;

namespace Lanting;

/// <summary>The painted ground of one island in square tiles.</summary>
public sealed class IslandGround
{
    const int Side = 1000;

    /// <param name="area">What the camera can see, relative to the grid's origin, which is the upper corner of cell (0, 0).</param>
    /// <param name="land">The ground of each cell; none for open sea.</param>
    /// <param name="around">What lies beyond the cells.</param>
    public IslandGround(string island, RectF area, Land?[,] land, Surroundings around)
    {
        Group = $"ground {island}";
        GroundMap map = new(land, around);
        GroundPainter painter = Painter = new(map);
        List<(Sprite, Vector2)> tiles = [];
        for (float top = -area.Max.Y; top < -area.Y; top += Side)
            for (float left = area.X; left < area.Max.X; left += Side)
                tiles.Add((Tile(map, painter, SKRect.Create(left, top, Side, Side)), new Vector2(left, -top)));
        Tiles = tiles;
    }

    public GroundPainter Painter { get; }

    /// <summary>The pictures' group, to be released when the island closes.</summary>
    public string Group { get; }

    /// <summary>The sprites with the places of their upper left corners, y up.</summary>
    public IReadOnlyList<(Sprite Sprite, Vector2 Place)> Tiles { get; }

    Sprite Tile(GroundMap map, GroundPainter painter, SKRect area)
    {
        // Finished pictures are kept by name, so the name tells all that they show.
        string name = $"{Group} {area.Left} {area.Top} {map.Fingerprint(area):x}";
        // Open sea is soft enough for a quarter of the pixels.
        float density = map.HasLand(area) ? 1 : 0.5f, beyond = Picture.Overlap / density;
        // The island may be open a second time.
        if (!Pictures.Has(name))
            Pictures.Add(new Picture(name, Side, Side, () => new Painting(painter.Paint(SKRect.Inflate(area, beyond, beyond), density), new Vector2(Picture.Overlap, Picture.Overlap), density))
            {
                Pivot = new(0, 1), Group = Group, Joins = true, Painter = TownPictures.Painters
            });
        return Pictures.Get(name);
    }
}
