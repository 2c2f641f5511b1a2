namespace Lanting.Art;

/// <summary>A plain solid: bases, steps, terraces, low walls.</summary>
static class Block
{
    public static void Paint(Stage stage, float x0, float x1, float y0, float y1, float z0, float z1, Skin skin)
    {
        using (var side = stage.Side(x1, y0, y1, z0, z1)) Wall.Cover(side, skin, 0, 0, side.Width, side.Height);
        using (var front = stage.Front(x0, x1, y1, z0, z1)) Wall.Cover(front, skin, 0, 0, front.Width, front.Height);
        using var top = stage.Floor(x0, x1, y0, y1, z1);
        Paving.Cover(top, skin switch { Skin.Planks or Skin.Bamboo => Floor.Boards, Skin.Adobe => Floor.Sand, _ => Floor.Slabs });
    }

    public static void Plain(Stage stage, SKColor colour, float x0, float x1, float y0, float y1, float z0, float z1)
    {
        using (var side = stage.Side(x1, y0, y1, z0, z1)) side.Rect(colour, 0, 0, side.Width, side.Height);
        using (var front = stage.Front(x0, x1, y1, z0, z1)) front.Rect(colour, 0, 0, front.Width, front.Height);
        using var top = stage.Floor(x0, x1, y0, y1, z1);
        top.Rect(colour.Towards(SKColors.White, 0.15f), 0, 0, top.Width, top.Height);
    }
}
