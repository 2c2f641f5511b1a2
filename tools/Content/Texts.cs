using System.Text;

namespace Lanting.Content;

/// <summary>A text in both languages and the row it comes from.</summary>
public readonly record struct Translation(string Key, string Chinese, string English, Row Row);

/// <summary>
/// The texts of all tables, and the buildings' names. Rows of "…lines.tsv" are also found under the
/// Chinese line itself, for places that show the line as it stands.
/// </summary>
public sealed class Texts
{
    public Texts(string folder, Balance balance)
    {
        foreach (string file in Directory.GetFiles(folder, "*.tsv", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            foreach (Row row in Table.Read(file))
            {
                if (Talks.KeyOf(row) is not { } key) continue;
                All.Add(new Translation(key, row["zh"], row["en"], row));
                if (file.EndsWith("lines.tsv") && CanBeKey(row["zh"])) Lines.TryAdd(row["zh"], row["en"]);
            }
        }
        foreach (Building building in balance.Buildings)
        {
            All.Add(new Translation(NameKey(building), building.Row["nameZh"], building.Row["nameEn"], building.Row));
            Translation line = building.Row.Has("lineZh") ? new Translation("", building.Row["lineZh"], building.Row["lineEn"], building.Row) : IntroductionOf(building);
            All.Add(line with { Key = NameKey(building) + ".line" });
            All.Add(TradeOf(building) with { Key = NameKey(building) + ".trade" });
        }
    }

    public List<Translation> All { get; } = [];

    /// <summary>English by Chinese line.</summary>
    public OrderedDictionary<string, string> Lines { get; } = [];

    public static string NameKey(Building building) => $"building.{building.Key}";

    public static bool CanBeKey(string text) => text != "" && text == text.Trim() && !text.Contains('=') && !text.Contains('\\');

    Translation IntroductionOf(Building building) =>
        All.Find(text => text.Key == $"intro.{building.Key}") is { Key: not null } own ? own : All.Find(text => text.Key == "intro.default");

    /// <summary>What is told of it at length: its own words, or those of its trade. The nearest wins: the kind, what is heard there, its class.</summary>
    Translation TradeOf(Building building)
    {
        if (All.Find(text => text.Key == $"intro.{building.Key}") is { Key: not null } own) return own;
        foreach (string name in (string[])[building.Key, building.Row["voice"], building.Row["class"]])
            if (name != "" && All.Find(text => text.Key.StartsWith("trade.") && text.Row.Words("kinds").Contains(name)) is { Key: not null } trade) return trade;
        return All.Find(text => text.Key == "intro.default");
    }

    public void Write(string folder)
    {
        folder = Path.Combine(folder, "localization");
        Directory.CreateDirectory(folder);
        Write(Path.Combine(folder, "Chinese_Simplified"), All.Select(text => (text.Key, text.Chinese)));
        HashSet<string> keys = [.. All.Select(text => text.Key)];
        IEnumerable<(string Key, string Text)> english = All.Select(text => (text.Key, text.English)).Concat(Lines.Where(line => !keys.Contains(line.Key)).Select(line => (line.Key, line.Value)));
        // Chinese fonts set their … at half height, where no English reader looks for it.
        Write(Path.Combine(folder, "English"), english.Select(text => (text.Key, text.Text.Replace("…", "..."))));
    }

    static void Write(string path, IEnumerable<(string Key, string Text)> texts)
    {
        StringBuilder file = new();
        foreach ((string key, string text) in texts) file.Append(key).Append('=').Append(KeepBlanks(text)).Append('\n');
        File.WriteAllText(path, file.ToString());
    }

    /// <summary>Readers trim their lines; blanks at the ends survive as escapes.</summary>
    static string KeepBlanks(string text)
    {
        string inner = text.Trim(' ');
        if (inner.Length == text.Length) return text;
        int before = text.Length - text.TrimStart(' ').Length;
        return string.Concat(Enumerable.Repeat(@"\s", before)) + inner + string.Concat(Enumerable.Repeat(@"\s", text.Length - before - inner.Length));
    }
}
