using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Lanting;

/// <summary>
/// Amounts by name, in the order the names came: every price, reward and balance. Only <see cref="SetValue"/> and
/// <see cref="Remove"/> change a bundle, everything else answers a new one.
/// </summary>
public sealed class Currencies : IStorable, IEquatable<Currencies>, IEnumerable<Currency>
{
    readonly OrderedDictionary<string, decimal> _currencies = [];

    public Currencies() { }

    public Currencies(string currency, decimal value) => SetValue(currency, value);

    /// <summary>Also copies a bundle. Amounts of repeated names add up.</summary>
    public Currencies(IEnumerable<Currency> currencies)
    {
        foreach (Currency currency in currencies) Add(currency);
    }

    public Currencies(StorageDictionary storage)
    {
        foreach (string currency in storage.InternalDictionary.Keys) _currencies[currency] = storage.Get(currency, 0m);
    }

    public int KeyCount => _currencies.Count;
    public decimal SumValues => _currencies.Values.Sum();

    public void SetValue(string currency, decimal value)
    {
        if (string.IsNullOrEmpty(currency)) throw new ArgumentException("Currency can't be null or empty.", nameof(currency));
        _currencies[currency] = value;
    }

    public decimal GetValue(string? currency) => string.IsNullOrEmpty(currency) ? 0 : _currencies.GetValueOrDefault(currency);

    public Currency GetCurrency(int index) =>
        index >= 0 && index < KeyCount && _currencies.GetAt(index) is var (name, value) ? new Currency(name, value) : Currency.Invalid;

    public void Remove(string currency) => _currencies.Remove(currency);

    public bool IsEmpty() => _currencies.Values.All(value => value == 0);
    public bool Contains(string currency) => _currencies.ContainsKey(currency);
    public bool ContainsPositive(string currency) => GetValue(currency) > 0;
    public bool ContainsApproximate(string currency) => GetValue(currency) != 0;
    public bool ContainsNegative() => _currencies.Values.Any(value => value < 0);

    public Currencies WithoutNegative() => new(this.Where(currency => currency.Value > 0));
    public Currencies WithoutEmpty() => new(this.Where(currency => currency.Value != 0));
    public Currencies Filter(IEnumerable<string> names) => new(this.Where(currency => !names.Contains(currency.Name)));

    /// <summary>What this balance lacks to pay a price.</summary>
    public Currencies MissingCurrencies(Currencies price) =>
        new(price.Where(part => part.Value > 0 && MissingCurrency(part)).Select(part => part with { Value = part.Value - GetValue(part.Name) }));

    public bool MissingCurrency(Currency price) => Math.Max(GetValue(price.Name), KVOUtilities.Shown(GetValue(price.Name))) - price.Value < 0;

    public Currencies Round(RoundingMethod method = RoundingMethod.Nearest, int precision = 0) => Each(value => KVOUtilities.Round(value, method, precision));
    public Currencies Round(int precision) => Round(RoundingMethod.Nearest, precision);

    public static Currencies operator -(Currencies c) => c.Each(value => -value);
    public static Currencies operator *(Currencies c, decimal factor) => c.Each(value => value * factor);
    public static Currencies operator *(decimal factor, Currencies c) => c * factor;
    public static Currencies operator /(Currencies c, decimal divisor) => c.Each(value => value / divisor);

    public static Currencies operator +(Currencies? c, Currency currency) => new(c == null ? [currency] : c.Append(currency));
    [return: NotNullIfNotNull(nameof(c1)), NotNullIfNotNull(nameof(c2))]
    public static Currencies? operator +(Currencies? c1, Currencies? c2) => c1 == null ? c2 : c2 == null ? c1 : new Currencies(c1.Concat(c2));
    [return: NotNullIfNotNull(nameof(c1)), NotNullIfNotNull(nameof(c2))]
    public static Currencies? operator -(Currencies? c1, Currencies? c2) => c2 == null ? c1 : c1 + -c2;

    public static bool operator ==(Currencies? c1, Currencies? c2) => c1 is null ? c2 is null : c1.Equals(c2);
    public static bool operator !=(Currencies? c1, Currencies? c2) => !(c1 == c2);

    /// <summary>Equal amounts in any order; an amount of 0 is as good as none.</summary>
    public bool Equals(Currencies? other) =>
        other is not null && this.All(currency => other.GetValue(currency.Name) == currency.Value) && other.All(currency => GetValue(currency.Name) == currency.Value);

    public override bool Equals(object? other) => Equals(other as Currencies);
    public override int GetHashCode() => this.Where(currency => currency.Value != 0).Aggregate(0, (hash, currency) => hash ^ currency.GetHashCode());

    /// <summary>Reads "Cash, 500, Gold, 5".</summary>
    public static Currencies Parse(string? text)
    {
        Currencies parsed = new();
        if (text is null or "" or "empty") return parsed;
        string[] pieces = text.Split(',');
        if (pieces.Length % 2 != 0) throw new FormatException($"currenciesString '{text}' does not contains an even amount of entries.");
        for (int i = 0; i < pieces.Length; i += 2)
        {
            string name = pieces[i].Trim();
            if (name == "") throw new FormatException($"currenciesString '{text}' holds an amount without a name.");
            parsed.SetValue(name, Currency.ParseAmount(pieces[i + 1])
                ?? throw new FormatException($"The second value of an entry could not be parsed to long: {pieces[i + 1]}."));
        }
        return parsed;
    }

    public StorageDictionary Serialize()
    {
        StorageDictionary node = new();
        foreach ((string currency, decimal value) in _currencies) node.Set(currency, value);
        return node;
    }

    public IEnumerator<Currency> GetEnumerator()
    {
        foreach ((string currency, decimal value) in _currencies) yield return new Currency(currency, value);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() =>
        "{" + string.Join(",", this.Select(currency => string.Create(CultureInfo.InvariantCulture, $"[{currency.Name}, {currency.Value}]"))) + "}";

    void Add(Currency currency) => SetValue(currency.Name, GetValue(currency.Name) + currency.Value);

    Currencies Each(Func<decimal, decimal> change) => new(this.Select(currency => currency with { Value = change(currency.Value) }));
}
