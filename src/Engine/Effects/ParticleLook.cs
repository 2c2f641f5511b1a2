namespace Lanting.Engine;

/// <summary>What a particle system throws. Ranges are drawn once for each particle, at its birth.</summary>
public sealed record ParticleLook
{
    public required string Picture { get; init; }
    public Material Material { get; init; } = Material.Normal;

    /// Particles a second.
    public float Rate { get; init; }

    /// Particles at every start.
    public int Burst { get; init; }

    /// Seconds of emission; ignored when it loops.
    public float Duration { get; init; } = 1;
    public bool Loops { get; init; }
    public (float From, float To) Life { get; init; } = (1, 1);
    public (float From, float To) Speed { get; init; } = (50, 100);

    /// Direction of flight.
    public (float From, float To) Angle { get; init; } = (0, 360);

    /// Factor on the picture's size.
    public (float From, float To) Size { get; init; } = (1, 1);

    /// Degrees a second.
    public (float From, float To) Spin { get; init; }

    /// Particles are born anywhere in this box.
    public Vector2 Area { get; init; }
    public Vector2 Gravity { get; init; }

    /// Share of speed lost a second.
    public float Drag { get; init; }
    public Curve? SizeOverLife { get; init; }

    /// Even steps over the life; end with alpha 0 to fade.
    public Color[] Colors { get; init; } = [Color.White];

    /// False: particles move with the object.
    public bool InWorld { get; init; } = true;
    public int Max { get; init; } = 200;
}
