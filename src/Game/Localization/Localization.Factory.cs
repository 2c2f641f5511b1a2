namespace Lanting;

public static partial class Localization
{
    public static readonly ILocalizedString EmptyLocalizedString = Literal("");
    public static readonly ILocalizedString LiteralWhiteSpace = Literal(" ");
    public static readonly ILocalizedString LiteralNewLineString = Literal("\n");
    public static readonly ILocalizedString LiteralDoubleNewLineString = Literal("\n\n");
    public static readonly ILocalizedString LiteralSemiColonSpaceString = Literal(": ");

    /// <summary>True for none and for the shared empty text itself; another text may also turn out empty when it is shown.</summary>
    public static bool IsNullOrEmpty(ILocalizedString? text) => text == null || text == EmptyLocalizedString;

    public static ILocalizedString Key(string key) => new RawKeyString(key);
    public static ILocalizedString PluralKey(string key, long count) => new RawKeyString(key, count);
    public static ILocalizedString Literal(string text) => new RawLiteralString(text);

    public static ILocalizedString Format(ILocalizedString format, params ILocalizedString[]? args) => new FormatString(format, args ?? []);
    public static ILocalizedString Format(string format, params ILocalizedString[]? args) => new FormatString(Literal(format), args ?? []);
    public static ILocalizedString Concat(params ILocalizedString[]? args) => new LocalizedConcat(args ?? []);
    public static ILocalizedString Join(ILocalizedString? separator, params ILocalizedString[]? args) => new LocalizedJoin(separator ?? EmptyLocalizedString, args ?? []);

    public static ILocalizedString Integer(int number) => new RawNumberString(number, "N0");
    public static ILocalizedString Integer(long number) => new RawNumberString(number, "N0");
    public static ILocalizedString Integer(decimal number) => new RawNumberString(number, "N0");
    public static ILocalizedString Float(float number, int decimals, bool showTrailingZeroes) => new RawNumberString(number, NumberFormat(decimals, showTrailingZeroes));
    public static ILocalizedString Float(decimal number, int decimals, bool showTrailingZeroes) => new RawNumberString(number, NumberFormat(decimals, showTrailingZeroes));

    /// <summary>A fraction: 0.5 is shown as 50 percent.</summary>
    public static ILocalizedString Percentage(float fraction, int decimals) => new RawPercentageString(fraction * 100, decimals);
    public static ILocalizedString Percentage(int percent) => new RawPercentageString(percent, 0);

    /// <summary>The two largest units of a duration.</summary>
    public static ILocalizedString TimeSpan(TimeSpan duration, bool hideSecondPartWhenZero) => new RawTimeSpanString(duration, hideSecondPartWhenZero, 2);
    /// <summary>Days to seconds.</summary>
    public static ILocalizedString FullTimeSpan(TimeSpan duration, bool hidePartWhenZero) => new RawTimeSpanString(duration, hidePartWhenZero, 4);

    /// <summary>A moment as each language writes it.</summary>
    /// <param name="key">Of the format.</param>
    public static ILocalizedString Time(DateTime moment, string key) => new RawTimeString(moment, key);

    public static ILocalizedString ToUpper(ILocalizedString text) => new RawCapitalizedString(text);
    public static ILocalizedString FontSize(ILocalizedString text, int fontSize) => new StylizedString(text, "size=" + fontSize, "size");

    static string NumberFormat(int decimals, bool showTrailingZeroes) =>
        !showTrailingZeroes ? "0." + new string('#', Math.Max(0, decimals)) : decimals < 0 ? "N" : "N" + decimals;
}
