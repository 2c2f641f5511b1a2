namespace Lanting;

/// <summary>Drives a property of a component from a start to an end. Targets may be things that move, such as a rectangle to fly to.</summary>
public abstract class TweenerTrack<TComponent, TValue, TTarget>(TComponent component) : TweenerTrackBase
{
    protected TComponent Component { get; } = component;

    /// <summary>The start is what the property shows when the track begins.</summary>
    public bool DynamicFrom { get; set; }
    public TValue From { get; set; } = default!;
    public TTarget To { get; set; } = default!;

    public void SetTarget(TTarget target) => To = target;

    protected abstract void ResetDynamicFromValue();

    protected override void ResetComponentValue()
    {
        if (DynamicFrom) ResetDynamicFromValue();
        else UpdateComponentValue(Curve.At(0));
    }
}

public abstract class TweenerTrack<TComponent, TValue>(TComponent component) : TweenerTrack<TComponent, TValue, TValue>(component)
{
    /// <summary>The property itself.</summary>
    protected abstract TValue Value { get; set; }

    protected override void ResetDynamicFromValue() => From = Value;
}

public abstract class FloatTweenerTrack<T>(T component) : TweenerTrack<T, float>(component)
{
    protected override void UpdateComponentValue(float evaluatedTime) => Value = From + (To - From) * evaluatedTime;
}

public abstract class VectorTweenerTrack<T>(T component) : TweenerTrack<T, Vector3>(component)
{
    protected override void UpdateComponentValue(float evaluatedTime) => Value = From + (To - From) * evaluatedTime;
}

public abstract class ColorTweenerTrack<T>(T component) : TweenerTrack<T, Color>(component)
{
    protected override void UpdateComponentValue(float evaluatedTime)
    {
        Value = new Color(Blend(From.R, To.R), Blend(From.G, To.G), Blend(From.B, To.B), Blend(From.A, To.A));

        byte Blend(byte from, byte to) => (byte)Math.Clamp(from + (to - from) * evaluatedTime, 0, 255);
    }
}
