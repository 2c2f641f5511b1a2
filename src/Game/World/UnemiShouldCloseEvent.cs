namespace Lanting;

/// <summary>The pieces of interface over the world map's islands should close.</summary>
public sealed record UnemiShouldCloseEvent(object Sender);
