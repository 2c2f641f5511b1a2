namespace Lanting.Content;

/// <summary>
/// The talks of the story and of the citizens: rows of who says something, from which side and with which face. Their words are
/// texts like all others; the rest is a table for the game.
/// </summary>
public static class Talks
{
    static readonly string[] Moods = ["calm", "happy", "laughing", "surprised", "sad", "scared", "angry", "smug"];

    /// <summary>The key of a row's text: its own, or "story.EPISODE.LINE" and "event.EVENT.PART". Notes have none.</summary>
    public static string? KeyOf(Row row) =>
        row.Has("key") ? row["key"] : row.Has("episode") ? $"story.{row["episode"]}.{row["line"]}" : row.Has("event") ? $"event.{row["event"]}.{row["part"]}" : null;

    public static void Write(Texts texts, string output) => File.WriteAllLines(Path.Combine(output, "talks.tsv"), Lines(texts));

    /// <summary>Text key, side, picture number, mood, key of the speaker's name.</summary>
    public static List<string> Lines(Texts texts)
    {
        Dictionary<string, Row> speakers = texts.All.Where(text => text.Row.Has("picture")).ToDictionary(text => text.Chinese, text => text.Row);
        return [.. texts.All.Where(text => text.Row.Has("speaker")).Select(Line)];

        string Line(Translation text)
        {
            Row row = text.Row;
            if (!speakers.TryGetValue(row["speaker"], out Row? speaker)) throw new TableException(row, $"nobody in speakers.tsv is called \"{row["speaker"]}\"");
            if (!Moods.Contains(row["mood"])) throw new TableException(row, $"no face is \"{row["mood"]}\"");
            if (row["side"] is not ("left" or "right")) throw new TableException(row, "people stand on the left or on the right");
            return string.Join('\t', text.Key, row["side"], speaker["picture"], row["mood"], speaker["key"]);
        }
    }
}
