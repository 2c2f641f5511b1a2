namespace Lanting.Art;

/// <summary>The piles and beams that carry a house over water.</summary>
static class Deck
{
    public const float Height = 10;

    public static void Piles(Stage stage)
    {
        float near = stage.Size - 3;
        for (float at = 8; at < near; at += 18)
        {
            Pile(stage, at, near - 2);
            Pile(stage, near - 2, at);
        }
        Pile(stage, near - 2, near - 2);
        Block.Plain(stage, Palette.Timber, 3, near, 3, near, Height - 4, Height);
    }

    static void Pile(Stage stage, float x, float y)
    {
        SKPoint foot = stage.At(x, y);
        stage.Canvas.DrawOval(foot.X, foot.Y + 0.6f, 5, 2, stage.Fill(SKColors.White.Fade(0.55f)));
        stage.Line(Palette.TimberDark, 4, foot, stage.At(x, y, Height));
        stage.Line(Palette.Plank, 1.3f, new SKPoint(foot.X - 0.9f, foot.Y), stage.At(x, y, Height) - new SKPoint(0.9f, 0));
    }
}
