namespace Lanting.Engine;

/// <summary>A rim around the Text or Image beside it.</summary>
public sealed class Outline : Component
{
    public Color Color { get; set; } = Color.Black;
    public float Width { get; set; } = 2;
}

/// <summary>A shadow of the Text or Image beside it.</summary>
public sealed class Shadow : Component
{
    public Color Color { get; set; } = new(0, 0, 0, 128);
    public Vector2 Offset { get; set; } = new(2, -2);
}
