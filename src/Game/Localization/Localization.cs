using System.Globalization;

namespace Lanting;

/// <summary>
/// The languages of the game, the tables of the current one and of the fallback, and the factory of all texts the player sees.
/// </summary>
public static partial class Localization
{
    const string FallbackIdentifier = "Chinese_Simplified", ForeignIdentifier = "English";

    static readonly Culture[] Cultures =
    [
        new(FallbackIdentifier, "简体中文", "zh-CN", "localization/Chinese_Simplified"),
        new(ForeignIdentifier, "English", "en-US", "localization/English")
    ];

    static Culture? _currentCulture;
    static TextTable _translations = new();
    static TextTable? _fallbackTranslations;

    static Localization() => Statics.OnReset(() => (_currentCulture, _translations) = (null, new TextTable()));

    /// <summary>A language with its own name for itself. Numbers look the same in both.</summary>
    public sealed class Culture(string identifier, string nativeName, string locale, string translationFileName)
    {
        public string Identifier => identifier;
        public ILocalizedString NativeName { get; } = Literal(nativeName);
        public IReadOnlyList<string> Names { get; } = [locale];
        public string TranslationFileName => translationFileName;
    }

    public static IReadOnlyList<Culture> AvailableCultures => Cultures;

    public static Culture? CurrentCulture
    {
        get => _currentCulture;
        set
        {
            ArgumentNullException.ThrowIfNull(value);
            if (value == _currentCulture) return;
            if (!ContainsCulture(value)) throw new ArgumentException("Localization: The specified Culture is not in the list of available cultures");
            _currentCulture = value;
            _translations = TextTable.Load(value.TranslationFileName);
        }
    }

    public static bool ContainsCulture(string identifier) => Array.Exists(Cultures, culture => culture.Identifier == identifier);
    public static bool ContainsCulture(Culture culture) => Array.IndexOf(Cultures, culture) >= 0;

    /// <summary>As the desktop speaks, English where it speaks another language, and Chinese where nobody asked it.</summary>
    public static Culture GetSystemDefaultCulture() => FindCulture(Desktop.Languages);

    /// <summary>The first language that fits a wish in language and country, else one that fits in language. More strangers read English than Chinese.</summary>
    internal static Culture FindCulture(IReadOnlyList<string> preferred)
    {
        Culture? partial = null;
        foreach (string wish in preferred)
        {
            (string language, string country) = SplitLocale(wish);
            foreach (Culture culture in Cultures)
            {
                if (culture.Names.All(name => SplitLocale(name).Language != language)) continue;
                if (country == "" || culture.Names.Any(name => SplitLocale(name).Country == country)) return culture;
                partial ??= culture;
            }
        }
        return partial ?? (preferred.Count == 0 ? Cultures[0] : Array.Find(Cultures, culture => culture.Identifier == ForeignIdentifier)!);
    }

    static (string Language, string Country) SplitLocale(string name)
    {
        int cut = name.IndexOf('-');
        if (cut < 0) cut = name.IndexOf('_');
        return cut < 0 ? (name, "") : (name[..cut], name[(cut + 1)..]);
    }

    static TextTable Fallback => _fallbackTranslations ??= TextTable.Load(Cultures[0].TranslationFileName);

    /// <summary>Somebody has written words for it.</summary>
    public static bool Has(string key) => _translations.TryGet(key, out _) || Fallback.TryGet(key, out _);

    /// <summary>A key that no table holds is its own text.</summary>
    internal static string TranslateInternal(string key)
    {
        if (_translations.TryGet(key, out string text)) return text;
        if (!Fallback.TryGet(key, out text)) return key;
        Log.Warn($"Localization: No translation found for '{key}'; falling back to {FallbackIdentifier}");
        return text;
    }

    internal static string TranslatePluralInternal(string key, long count)
    {
        string[] keys = [string.Create(CultureInfo.InvariantCulture, $"{key}${count}"), key + "$n", key];
        foreach (string candidate in keys)
            if (_translations.TryGet(candidate, out string text)) return text;
        foreach (string candidate in keys)
        {
            if (!Fallback.TryGet(candidate, out string text)) continue;
            Log.Warn($"Localization: No plural translation found for '{key}'; falling back to {FallbackIdentifier}");
            return text;
        }
        Log.Error($"Localization: Not even {FallbackIdentifier} has a plural translation for {key}");
        return key;
    }
}
