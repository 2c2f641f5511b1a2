namespace Lanting.Art;

/// <summary>A roofed body on a stone base: one hall, one tower storey, one shop.</summary>
sealed record Hall(float X, float Y, float Width, float Depth)
{
    /// <summary>Height of the ground it stands on: a terrace, a gate tower.</summary>
    public float Foot { get; init; }
    public float Base { get; init; } = 5;
    public float Height { get; init; } = 32;
    public int Storeys { get; init; } = 1;
    public float Shrink { get; init; } = 7;
    public Skin Skin { get; init; } = Skin.Plaster;
    public SKColor Post { get; init; } = Palette.Timber;
    public required Roof Roof { get; init; }
    public Bay[] Front { get; init; } = [Bay.Lattice, Bay.Door, Bay.Lattice];
    public Bay[] Side { get; init; } = [Bay.Lattice, Bay.Lattice];
    public Bay[] Upper { get; init; } = [Bay.Lattice, Bay.Lattice, Bay.Lattice];

    public float FrontY => Y + Depth;
    public float Eave => Foot + Base + Height;

    /// <summary>A gilded knob for pagodas and pavilions.</summary>
    public bool Finial { get; init; }

    public void Paint(Stage stage)
    {
        Block.Paint(stage, X - 4, X + Width + 4, Y - 2, FrontY + 4, Foot, Foot + Base, Skin.Stone);
        // However many storeys, the highest keeps room for a window.
        float shrink = Storeys > 1 ? Math.Min(Shrink, (Math.Min(Width, Depth) - 14) / 2 / (Storeys - 1)) : 0, inset = 0, z = Foot + Base;
        for (int storey = 0; storey < Storeys; storey++)
        {
            float height = storey == 0 ? Height : Height * 0.8f;
            float x0 = X + inset, x1 = X + Width - inset, y0 = Y + inset, y1 = FrontY - inset;
            using (var side = stage.Side(x1, y0, y1, z, z + height)) Wall.Paint(side, Skin, Post, Side);
            using (var front = stage.Front(x0, x1, y1, z, z + height)) Wall.Paint(front, Skin, Post, storey == 0 ? Front : Upper);
            z += height;
            bool last = storey == Storeys - 1;
            var roof = last ? Roof : Roof with { Hip = 1, Pitch = 0.55f, Lift = Roof.Lift };
            roof.Raise(stage, x0, x1, y0, y1, z);
            if (last && Finial) Crown(stage, (x0 + x1) / 2, (y0 + y1) / 2, z - roof.Overhang * roof.Pitch * 0.45f + roof.HeightOver(x1 - x0, y1 - y0));
            inset += shrink;
            z += last ? 0 : (roof.Overhang + shrink) * 0.32f - 2;
        }
    }

    static void Crown(Stage stage, float x, float y, float z)
    {
        Solid.Cylinder(stage, Palette.Gold, x, y, z - 2, 3.4f, 3);
        Solid.Ball(stage, Palette.Gold, x, y, z + 1, 3.6f);
        Solid.Ball(stage, Palette.Gold, x, y, z + 7, 2.4f);
        Solid.Cylinder(stage, Palette.Gold, x, y, z + 11, 0.9f, 8, 0.2f);
    }
}
