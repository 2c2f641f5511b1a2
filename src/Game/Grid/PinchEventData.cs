namespace Lanting;

public interface IBeginPinchHandler { void OnBeginPinch(PinchEventData e); }
public interface IPinchHandler { void OnPinch(PinchEventData e); }
public interface IEndPinchHandler { void OnEndPinch(PinchEventData e); }

/// <summary>A gesture that moves and scales: one or more dragging fingers, the wheel, or a drag with the right button. One object serves all.</summary>
public sealed class PinchEventData
{
    /// <summary>Chosen at the begin, and it keeps the gesture.</summary>
    public SceneObject? Target { get; internal set; }
    public int Pointers { get; internal set; }
    public Vector2 Center { get; internal set; }
    public Vector2 Delta { get; internal set; }

    /// <summary>Pixels a second, of the last frames that moved.</summary>
    public Vector2 Velocity { get; internal set; }

    /// <summary>Between the first two fingers; 0 with one.</summary>
    public float Distance { get; internal set; }
    public float ScaleDelta { get; internal set; } = 1;

    public override string ToString() =>
        $"<b>target</b>: {Target}\n<b>pointers</b>: {Pointers}\n<b>center</b>: {Center}\n<b>delta</b>: {Delta}\n<b>velocity</b>: {Velocity}\n<b>distance</b>: {Distance}\n<b>scaleDelta</b>: {ScaleDelta}";
}
