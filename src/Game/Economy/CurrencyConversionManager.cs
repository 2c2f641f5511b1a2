namespace Lanting;

/// <summary>Turns one currency into another. Still to come.</summary>
public sealed class CurrencyConversionManager;
