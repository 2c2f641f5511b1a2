namespace Lanting;

/// <summary>Knows the maker's other games. Still to come.</summary>
public sealed class CrossPromo;
