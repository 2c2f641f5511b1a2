namespace Lanting;

/// <summary>Who hasn't chosen a name yet has one from the server, a word and his number. It is said in the language that he reads now.</summary>
static class NewcomerName
{
    const string Key = "server.newcomer";

    static readonly string[] Words = [.. Localization.AvailableCultures.Select(culture => TextTable.Load(culture.TranslationFileName).TryGet(Key, out string word) ? word : "")];

    public static string InOwnLanguage(string name)
    {
        string word = name.TrimEnd([.. "0123456789"]);
        return word.Length < name.Length && Words.Contains(word) ? Localization.Key(Key).Translate() + name[word.Length..] : name;
    }
}
