namespace Lanting.Art;

/// <summary>White cranes on the wing, seen from above.</summary>
static class Birds
{
    public static void Crane(Stage stage, SKPoint at, float flap)
    {
        SKPoint Wing(float side, float reach, float lift) => new(at.X + side * reach, at.Y - lift + reach * 0.28f);
        for (int side = -1; side <= 1; side += 2)
        {
            var builder = new SKPathBuilder();
            builder.MoveTo(at.X, at.Y - 1.5f);
            builder.QuadTo(Wing(side, 7, 6 * flap + 3), Wing(side, 15, 7 * flap));
            builder.QuadTo(Wing(side, 8, 2 * flap), new SKPoint(at.X, at.Y + 2.4f));
            builder.Close();
            using SKPath wing = builder.Detach();
            stage.Canvas.DrawPath(wing, stage.Fill(SKColors.White.Lit(side < 0 ? 1 : 0.72f)));
            stage.Line(Palette.Lacquer, 1.5f, Wing(side, 11.5f, 6.4f * flap), Wing(side, 15, 7 * flap));
        }
        stage.Line(SKColors.White, 2.6f, new SKPoint(at.X + 4, at.Y - 2), new SKPoint(at.X - 5, at.Y + 2.4f));
        stage.Line(SKColors.White, 1.2f, new SKPoint(at.X - 5, at.Y + 2.4f), new SKPoint(at.X - 9.5f, at.Y + 3.4f));
        stage.Canvas.DrawCircle(at.X - 9.5f, at.Y + 3, 1, stage.Fill(Palette.Lantern));
        stage.Line(Palette.Lacquer, 0.8f, new SKPoint(at.X + 4, at.Y - 2), new SKPoint(at.X + 10, at.Y - 4.4f));
    }
}
