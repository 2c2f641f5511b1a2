namespace Lanting;

/// <summary>
/// Banks of mist that drift over land and water. They lie over the island, not on the screen, and pale in the middle of the view, where
/// the player looks. Where they are follows from the time alone.
/// </summary>
public sealed class Mist(Camera camera) : Renderer
{
    public const int Banks = 3;

    /// <summary>How far they lie apart, more or less. Those in a row drift at the same speed.</summary>
    const float Along = 860, Row = 220, Astray = 0.7f, Wind = -17;

    readonly Sprite[] _pictures = [.. Enumerable.Range(0, Banks).Select(which => Pictures.Get($"mist {which}"))];

    /// <summary>The share that has come, 0 … 1.</summary>
    public float Strength { get; set; }

    public override RectF Bounds => camera.View;

    public override void Draw(Batch batch)
    {
        RectF view = camera.View;
        Vector2 reach = _pictures[0].Size * 0.75f;
        batch.KeepBelow();
        for (int row = (int)MathF.Ceiling((view.Y - reach.Y) / Row - Astray); row * Row < view.Max.Y + reach.Y; row++)
        {
            double blown = Wind * (0.7f + 0.6f * Dice.Scatter(row, 0, 1)) * batch.SlowTime + Dice.Scatter(row, 0, 2) * Along;
            int last = (int)Math.Floor((view.Max.X + reach.X - blown) / Along);
            for (int bank = (int)Math.Ceiling((view.X - reach.X - blown) / Along - Astray); bank <= last; bank++)
            {
                float chance = Dice.Scatter(row, bank, 3), size = 0.75f + 0.5f * Dice.Scatter(row, bank, 4);
                Vector2 at = new((float)((bank + Dice.Scatter(row, bank, 6) * Astray) * Along + blown), (row + Dice.Scatter(row, bank, 5) * Astray) * Row);
                // One after the other they come and go.
                float full = Math.Clamp(Strength * 2 - chance, 0, 1) * Clear(at, view);
                if (full > 0) batch.Draw(_pictures[(int)(chance * Banks)], new Vector3(at, 0), new Vector2(chance * 7 % 1 < 0.5f ? size : -size, 0), new Vector2(0, size), Color with { A = (byte)(full * 255) }, Material);
            }
        }
        batch.KeepAbove();
    }

    static float Clear(Vector2 at, RectF view)
    {
        Vector2 aside = (at - view.Center) / new Vector2(view.Width, view.Height) * 2;
        return Math.Clamp(0.28f + aside.LengthSquared() * 0.9f, 0, 1);
    }
}

public sealed class MistTweenerTrack(Mist mist) : FloatTweenerTrack<Mist>(mist)
{
    protected override float Value { get => Component.Strength; set => Component.Strength = value; }
}
