namespace Lanting.Engine;

/// <summary>Clips everything below to its rectangle, for the eye and for the pointer.</summary>
public sealed class ClipArea : Component;
