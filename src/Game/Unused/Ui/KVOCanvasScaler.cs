namespace Lanting;

public enum ScaleMode { ConstantPixelSize = 0, ScaleWithScreenSize = 1, ConstantPhysicalSize = 2, ScaleWithDPIScreenSize = 99 }

/// <summary>Keeps a canvas in proportion to the screen. The canvas itself never lets its width be cut, so the tighter side counts.</summary>
public sealed class KVOCanvasScaler(Canvas canvas) : Component
{
    public ScaleMode UIScaleMode { get; set; } = ScaleMode.ScaleWithDPIScreenSize;
    public Vector2 ReferenceResolution { get; set; } = new(1280, 720);
    public float ReferenceDPI { get; set; } = KVOGameConstants.ReferenceDPI;

    /// <summary>0 follows the width, 1 the height.</summary>
    public float MatchWidthOrHeight { get; set; } = 1;

    /// <summary>Of the constant modes.</summary>
    public float ScaleFactor { get; set; } = 1;

    /// <summary>Above this size the interface takes a smaller share of the screen, in the mode that knows inches.</summary>
    public float LargeScreenThresholdInches { get; set; } = 2.69f;
    public float LargeScreenDampeningFactor { get; set; } = 0.025f;
    public float MinimumCanvasScale { get; set; } = 0.25f;

    public float CanvasScaleFactor => canvas.ScaleFactor;

    public void Handle()
    {
        if (canvas.Order == CanvasOrder.World) return;
        canvas.ScaleFactor = UIScaleMode switch
        {
            ScaleMode.ConstantPixelSize => ScaleFactor,
            ScaleMode.ConstantPhysicalSize => KVOGameConstants.CurrentDPI / ReferenceDPI * ScaleFactor,
            ScaleMode.ScaleWithScreenSize => GetScreenSizeFactor(),
            _ => MathF.Max(MinimumCanvasScale, GetScreenSizeFactor() * GetDampening())
        };
    }

    protected override void OnEnable() => Handle();
    protected override void OnUpdate() => Handle();
    protected override void OnDisable() => canvas.ScaleFactor = 1;

    float Match => Math.Clamp(MatchWidthOrHeight, 0, 1);

    float GetScreenSizeFactor() => MathF.Pow(2, MathHelper.Lerp(MathF.Log2(Screen.Width / ReferenceResolution.X), MathF.Log2(Screen.Height / ReferenceResolution.Y), Match));

    float GetDampening()
    {
        float inches = MathHelper.Lerp(Screen.Width, Screen.Height, Match) / KVOGameConstants.CurrentDPI;
        return 1 - MathF.Max(0, inches - LargeScreenThresholdInches) * LargeScreenDampeningFactor;
    }
}
