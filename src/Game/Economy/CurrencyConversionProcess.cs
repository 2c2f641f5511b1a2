namespace Lanting;

/// <summary>A running exchange: what was paid, and what will be there at its end.</summary>
public sealed class CurrencyConversionProcess : UpspeedableProcess
{
    const string FromCurrenciesKey = "FromCurrencies", ToCurrenciesKey = "ToCurrencies";

    public CurrencyConversionProcess(Timing timing, Multipliers multipliers, GameState gameState, Currencies from, Currencies to, double duration)
        : base(timing, multipliers, gameState, duration, CurrenciesSpentReason.Unknown) => (FromCurrencies, ToCurrencies) = (from, to);

    public CurrencyConversionProcess(StorageDictionary storage, Timing timing, Multipliers multipliers, GameState gameState) : base(storage, timing, multipliers, gameState)
    {
        FromCurrencies = storage.GetModel(FromCurrenciesKey, node => new Currencies(node), new Currencies());
        ToCurrencies = storage.GetModel(ToCurrenciesKey, node => new Currencies(node), new Currencies());
    }

    public Currencies FromCurrencies { get; }
    public Currencies ToCurrencies { get; }

    public override StorageDictionary Serialize()
    {
        StorageDictionary node = base.Serialize();
        node.Set(FromCurrenciesKey, FromCurrencies);
        node.Set(ToCurrenciesKey, ToCurrencies);
        return node;
    }
}
