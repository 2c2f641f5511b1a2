using Lanting.Art;
using SkiaSharp;

namespace Lanting;

/// <summary>
/// The painted ground of one island in square tiles. After the land has changed, <see cref="Show"/> paints the tiles again
/// that look different; their sprites stay the same.
/// </summary>
public sealed class IslandGround
{
    const int Side = 1000;

    readonly string _island;
    readonly Surroundings _around;
    readonly Tile[] _tiles;

    sealed class Tile(SKRect area)
    {
        public SKRect Area => area;
        public string Name = "";
        public Sprite Sprite = Sprite.White;
    }

    /// <param name="area">What the camera can see, relative to the grid's origin, which is the upper corner of cell (0, 0).</param>
    /// <param name="land">The ground of each cell; none for open sea.</param>
    /// <param name="around">What lies beyond the cells; open sea by itself.</param>
    public IslandGround(string island, RectF area, Land?[,] land, Surroundings? around = null)
    {
        (_island, _around) = (island, around ?? Surroundings.OpenSea);
        int columns = (int)MathF.Ceiling(area.Width / Side), rows = (int)MathF.Ceiling(area.Height / Side);
        _tiles = new Tile[columns * rows];
        for (int i = 0; i < _tiles.Length; i++) _tiles[i] = new Tile(SKRect.Create(area.X + i % columns * Side, -area.Y - area.Height + i / columns * Side, Side, Side));
        Show(land);
    }

    /// <summary>The pictures' group, to be released when the island closes.</summary>
    public string Group => $"ground {_island}";

    /// <summary>The sprites with the places of their upper left corners, y up.</summary>
    public IEnumerable<(Sprite Sprite, Vector2 Place)> Tiles
    {
        get
        {
            foreach (Tile tile in _tiles) yield return (tile.Sprite, new Vector2(tile.Area.Left, -tile.Area.Top));
        }
    }

    public void Show(Land?[,] land)
    {
        GroundMap map = new(land, _around);
        GroundPainter painter = new(map);
        foreach (Tile tile in _tiles)
        {
            string name = $"{Group} {tile.Area.Left} {tile.Area.Top} {map.Fingerprint(tile.Area):x}";
            if (name == tile.Name) continue;
            // Open sea is soft enough for a quarter of the pixels.
            float density = map.HasLand(tile.Area) ? 1 : 0.5f;
            Picture picture = new(name, Side, Side, () => Paint(painter, tile.Area, density)) { Pivot = new(0, 1), Group = Group, Joins = true, Painter = TownPictures.Painters };
            if (tile.Name.Length == 0)
            {
                // The island may be open a second time.
                if (!Pictures.Has(name)) Pictures.Add(picture);
                tile.Sprite = Pictures.Get(name);
            }
            else Pictures.Replace(tile.Name, picture);
            tile.Name = name;
        }
    }

    static Painting Paint(GroundPainter painter, SKRect area, float density)
    {
        float beyond = Picture.Overlap / density;
        return new Painting(painter.Paint(SKRect.Inflate(area, beyond, beyond), density), new Vector2(Picture.Overlap, Picture.Overlap), density);
    }
}
