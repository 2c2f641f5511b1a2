namespace Lanting;

/// <summary>All written talks of the game, by name: "story.3", "event.12". The table knows who stands where and looks how; the words are texts.</summary>
public static class Talks
{
    static readonly Lazy<Dictionary<string, List<TalkLine>>> All = new(Read);

    public static IReadOnlyList<TalkLine> Of(string talk) => All.Value[talk];

    static Dictionary<string, List<TalkLine>> Read()
    {
        Dictionary<string, List<TalkLine>> talks = [];
        foreach (string row in Files.Text("talks.tsv")!.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] cells = row.TrimEnd('\r').Split('\t');
            string talk = cells[0][..cells[0].LastIndexOf('.')];
            if (!talks.TryGetValue(talk, out List<TalkLine>? lines)) talks[talk] = lines = [];
            lines.Add(new TalkLine(cells[1] == "right", int.Parse(cells[2]), cells[3], Localization.Key(cells[4]), Localization.Key(cells[0])));
        }
        return talks;
    }
}
