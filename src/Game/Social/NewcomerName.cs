namespace Lanting;

/// <summary>Who hasn't chosen a name yet has one from the server, a word and his number. It is said in the language that he reads now.</summary>
static class NewcomerName
{
    const string Key = "server.newcomer";
    const int Digits = 6;

    static readonly string[] Words = [.. Localization.AvailableCultures.Select(culture => TextTable.Load(culture.TranslationFileName).TryGet(Key, out string word) ? word : "")];

    public static bool IsOne(string name) => NumberOf(name) != null;

    public static string InOwnLanguage(string name) => NumberOf(name) is { } number ? Localization.Key(Key).Translate() + number : name;

    /// <summary>In his own town nobody is a number: there he is called what his people call him.</summary>
    public static string AtHome(string name) => NumberOf(name) == null ? name : Localization.Key("hud.newcomer").Translate();

    static string? NumberOf(string name)
    {
        string word = name.TrimEnd([.. "0123456789"]);
        return name.Length == word.Length + Digits && Words.Contains(word) ? name[word.Length..] : null;
    }
}
