namespace Lanting;

/// <summary>How the place of a source is to be read: as a place of the interface, of the screen or of the island.</summary>
public enum CurrencyAnimPositionType { RawPosition, ScreenPosition, WorldPosition }

/// <summary>Marks where icons of earned currencies start: at a building, a balloon, a reward.</summary>
public sealed class CurrencyAnimationSource : Component
{
    public CurrencyAnimPositionType PositionType { get; init; } = CurrencyAnimPositionType.WorldPosition;

    /// <summary>From the component's own place: a building stands on its lower corner, its coins come out of the door.</summary>
    public Vector3 Offset { get; init; }

    /// <summary>The earning object this place stands for.</summary>
    public object? AnimationSource { get; private set; }
    public Vector3 Position => Transform.Position + Offset;

    public void Initialize(object source)
    {
        AnimationSource = source;
        if (CurrencyAnimator.IsAvailable) CurrencyAnimator.Instance.RegisterCurrencySource(this);
    }

    public void Deinitialize()
    {
        AnimationSource = null;
        if (CurrencyAnimator.IsAvailable) CurrencyAnimator.Instance.UnregisterCurrencySource(this);
    }

    protected override void OnDestroy() => Deinitialize();
}
