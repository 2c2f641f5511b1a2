namespace Lanting;

/// <summary>Marks where icons of earned currencies start: at a building, a balloon, a reward.</summary>
public sealed class CurrencyAnimationSource : Component
{
    /// <summary>The earning object this place stands for.</summary>
    public object? AnimationSource { get; private set; }

    public void Initialize(object source) => AnimationSource = source;
}
