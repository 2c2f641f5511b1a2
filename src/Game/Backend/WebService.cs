namespace Lanting;

/// <summary>Remote values of the game. So far it only holds the factors of prices and rewards.</summary>
public sealed class WebService
{
    public Multipliers Multipliers { get; } = new();
}
