namespace Lanting;

/// <summary>Tells whether shops may exchange currencies, and for what.</summary>
public sealed class CurrencyConversionManager(GameState gameState, CurrencyConversionsProperties properties)
{
    public bool Unlocked => gameState.Level >= properties.UnlockLevel;
    public bool FeatureEnabled => properties.Enabled && Unlocked;
    public IReadOnlyList<CurrencyConversionProperties> ConversionProperties => properties.CurrencyConversionProperties;
}
