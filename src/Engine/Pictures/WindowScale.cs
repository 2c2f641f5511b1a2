namespace Lanting.Engine;

/// How many times finer than one of 1280 × 720 pixels a window shows the world, which fills its height, and an interface, which also has to fit its width.
readonly record struct WindowScale(float World, float Interface)
{
    public static WindowScale Now => new(Screen.Height / 720f, Canvas.WindowScale);

    public float Of(Picture picture) => picture.IsStill ? Interface : World;
}
