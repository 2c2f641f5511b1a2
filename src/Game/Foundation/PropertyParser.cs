using System.Globalization;
using System.Numerics;

namespace Lanting;

/// <summary>The value syntax of the balance file: "1,000.5", "true", "Cash,5,Gold,1", "[1, 2]", "[Cash,5|Gold,1]", "[1,2|3,4]".</summary>
public static class PropertyParser
{
    static readonly Dictionary<Type, Func<string, object>> Parsers = new()
    {
        [typeof(bool)] = text => bool.TryParse(text, out bool value) ? value : throw Malformed(text),
        [typeof(string)] = text => text,
        [typeof(Currencies)] = Currencies.Parse,
        [typeof(Currency)] = text => Currency.Parse(text),
        [typeof(List<string>)] = text => ParseList(text, item => item),
        [typeof(List<List<string>>)] = text => ParseJaggedList(text, item => item),
        [typeof(List<Currencies>)] = text => ParseList(text, Currencies.Parse, '|'),
        [typeof(List<Currency>)] = text => ParseList(text, Currency.Parse, '|')
    };

    static PropertyParser()
    {
        AddNumber<int>();
        AddNumber<long>();
        AddNumber<float>();
        AddNumber<double>();
        AddNumber<decimal>();
    }

    /// <summary>Text that is no such value raises a format error, numbers beyond the range of their kind included.</summary>
    public static T Parse<T>(string text) => Parsers.TryGetValue(typeof(T), out Func<string, object>? parse)
        ? (T)parse(text)
        : throw new FormatException($"Type {typeof(T).Name} is not a supported property type");

    public static T ParseNumber<T>(string text) where T : INumber<T> =>
        T.TryParse(text, NumberStyles.Number, CultureInfo.InvariantCulture, out T? value) && T.IsFinite(value) ? value : throw Malformed(text);

    public static List<T> ParseList<T>(string text, Func<string, T> parse, char separator = ',') =>
        [.. Split(Inside(text, "Unable to parse array"), separator).Select(parse)];

    public static List<List<T>> ParseJaggedList<T>(string text, Func<string, T> parse) =>
        [.. Split(Inside(text, "Unable to parse nested array"), '|').Select(group => Split(group, ',').Select(parse).ToList())];

    static void AddNumber<T>() where T : INumber<T>
    {
        Parsers.Add(typeof(T), text => ParseNumber<T>(text));
        Parsers.Add(typeof(List<T>), text => ParseList(text, ParseNumber<T>));
        Parsers.Add(typeof(List<List<T>>), text => ParseJaggedList(text, ParseNumber<T>));
    }

    static string Inside(string text, string complaint)
    {
        int open = text.IndexOf('['), close = text.IndexOf(']');
        return open >= 0 && open < close ? text[(open + 1)..close] : throw new FormatException(complaint);
    }

    static IEnumerable<string> Split(string text, char separator) =>
        text.Split(separator, StringSplitOptions.RemoveEmptyEntries).Select(piece => piece.Trim());

    static FormatException Malformed(string text) => new($"'{text}' is not in the correct format");
}
