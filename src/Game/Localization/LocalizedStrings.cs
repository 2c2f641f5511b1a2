using System.Globalization;

namespace Lanting;

sealed class RawKeyString(string key, long count = RawKeyString.NoCount) : ILocalizedString
{
    const long NoCount = long.MinValue;

    readonly string _key = key ?? throw new ArgumentNullException("Localization: key");

    public string Translate() => count == NoCount ? Localization.TranslateInternal(_key) : Localization.TranslatePluralInternal(_key, count);
    public override string ToString() => count == NoCount ? $"[KeyString={_key}]" : $"[KeyString={_key},Count={count}]";
}

sealed class RawLiteralString(string text) : ILocalizedString
{
    readonly string _string = text ?? throw new ArgumentNullException("Localization: s");

    public string Translate() => _string;
    public override string ToString() => $"[Literal={_string}]";
}

sealed class FormatString(ILocalizedString format, ILocalizedString[] args) : ILocalizedString
{
    readonly ILocalizedString _format = format ?? throw new ArgumentNullException("Localization: format");

    public string Translate()
    {
        object[] texts = Array.ConvertAll<ILocalizedString, object>(args, arg => arg.Translate());
        return string.Format(CultureInfo.InvariantCulture, _format.Translate(), texts);
    }

    public override string ToString() => $"[FormatString={_format},Args=[{string.Join<ILocalizedString>(";", args)}]]";
}

sealed class LocalizedConcat(ILocalizedString[] args) : ILocalizedString
{
    public string Translate() => string.Concat(args.Select(arg => arg.Translate()));
    public override string ToString() => $"[Concat={string.Join<ILocalizedString>(";", args)}]";
}

sealed class LocalizedJoin(ILocalizedString separator, ILocalizedString[] args) : ILocalizedString
{
    public string Translate() => string.Join(separator.Translate(), args.Select(arg => arg.Translate()));
}

sealed class RawNumberString(IFormattable number, string format) : ILocalizedString
{
    public string Translate() => number.ToString(format, CultureInfo.InvariantCulture);
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"[Number={number},Format={format}]");
}

sealed class RawPercentageString(float percentage, int decimals) : ILocalizedString
{
    public string Translate() => Localization.Format(Localization.Key("percentage"), Localization.Float(percentage, decimals, false)).Translate();
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"[PercantageString={percentage},Decimals={decimals}]");
}

sealed class RawTimeString(DateTime moment, string key) : ILocalizedString
{
    public string Translate() => moment.ToString(Localization.TranslateInternal(key), CultureInfo.InvariantCulture);
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"[Time={moment},Format={key}]");
}

sealed class RawCapitalizedString(ILocalizedString original) : ILocalizedString
{
    public string Translate() => original.Translate().ToUpperInvariant();
    public override string ToString() => $"[CapitalizedString={original}]";
}

sealed class StylizedString(ILocalizedString original, string openTag, string closeTag) : ILocalizedString
{
    public string Translate() => $"<{openTag}>{original.Translate()}</{closeTag}>";
    public override string ToString() => $"[StylizedString={original}, OpenTag={openTag}, CloseTag={closeTag}]";
}

/// <summary>A duration in its largest units. The first part hidden ends the text, also when later ones are not zero.</summary>
sealed class RawTimeSpanString(TimeSpan duration, bool hidePartWhenZero, int showParts) : ILocalizedString
{
    static readonly string[] Units = ["day_symbol", "hour_symbol", "minute_symbol", "second_symbol"];

    public string Translate()
    {
        int[] values = [duration.Days, duration.Hours, duration.Minutes, duration.Seconds];
        int first = values[0] > 0 ? 0 : values[1] > 0 ? 1 : 2;

        // Below a minute the first part stays empty, so that the seconds stand where they always stand.
        string text = values[first] > 0 ? Part(first) : "";
        for (int i = first + 1; i < Math.Min(Units.Length, first + showParts); i++)
        {
            if (hidePartWhenZero && values[i] <= 0) break;
            text += " " + Part(i);
        }
        // A Chinese minute without its seconds would read as a cent.
        return first == 2 && text == Part(2) ? Part(2, "minutes_alone") : text;

        string Part(int unit, string? key = null) =>
            Localization.Format(Localization.Key(key ?? Units[unit]), Localization.Literal(values[unit].ToString(CultureInfo.InvariantCulture))).Translate();
    }

    public override string ToString() => $"[TimeSpan={duration},HideZero={hidePartWhenZero},#Parts={showParts}]";
}
