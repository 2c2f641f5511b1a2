namespace Lanting;

/// <summary>Where a player's money and experience came from.</summary>
public sealed class Income
{
    readonly Dictionary<string, decimal> _earned = [];

    public void Watch(GameState purse) => purse.CurrenciesEarnedEvent += (earned, reason) =>
    {
        foreach (Currency money in earned) _earned[$"{money.Name} {reason}"] = _earned.GetValueOrDefault($"{money.Name} {reason}") + money.Value;
    };

    /// <summary>Ingots from the shops and from everywhere.</summary>
    public (decimal Shops, decimal All) Cash => (_earned.GetValueOrDefault($"{GameState.CashCurrency} {CurrenciesEarnedReason.BuildingCollect}"),
        _earned.Where(earned => earned.Key.StartsWith(GameState.CashCurrency + " ")).Sum(earned => earned.Value));

    public void Tell(Action<string> note)
    {
        foreach ((string source, decimal amount) in _earned.OrderByDescending(earned => earned.Value)) note($"{amount,15:#,0} {source}");
    }
}
