/*
 * Compares the Markdown docs with the source tree, so that renaming a folder, stage or word
 * without its text fails a test. The tests read both sides from the folder where this source was
 * compiled, pull names out with the generated patterns, and look for them on disk or through
 * Stage.Find. Those patterns fix the layout the docs must keep: table rows that start with a bar,
 * and names in backticks.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Lanting;

/// <summary>A newcomer trusts what docs say: folders, stages and words that they name are there.</summary>
public sealed partial class DocumentTests
{
    static readonly string Root = SourceFolder();

    [Fact]
    public void Every_room_of_the_game_has_its_place_in_the_map()
    {
        // Piece 1 of the split is the section under the first "## " heading, so a table of rooms
        // moved below a later heading is missed.
        HashSet<string> rooms = [.. Rooms().Matches(Document("architecture.md").Split("\n## ")[1]).SelectMany(row => Quoted().Matches(row.Groups[1].Value)).Select(name => name.Groups[1].Value)];
        string[] folders = [.. Directory.GetDirectories(Path.Combine(Root, "src/Game")).Select(folder => Path.GetFileName(folder)!).Where(name => char.IsUpper(name[0]))];
        Assert.Equal(folders.Order(), rooms.Order());
    }

    [Fact]
    public void Stages_are_called_as_the_docs_call_them() => Assert.All(Directory.GetFiles(Path.Combine(Root, "docs"), "*.md"), file =>
        Assert.DoesNotContain(StageNames().Matches(File.ReadAllText(file)), call => Stage.Find(call.Groups[1].Value) == null));

    [Fact]
    public void Words_that_are_explained_are_used()
    {
        string[] places = ["src", "content"];
        string all = string.Concat(places.SelectMany(place => Directory.EnumerateFiles(Path.Combine(Root, place), "*.*", SearchOption.AllDirectories))
            .Where(file => Path.GetExtension(file) is ".cs" or ".csv" or ".tsv" or ".sql" && !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}")).Select(File.ReadAllText));
        // Of a word with a gap, as `Judge…Num`, each part.
        string[] words = [.. FirstColumn().Matches(Document("words.md")).SelectMany(row => Quoted().Matches(row.Groups[1].Value)).SelectMany(word => word.Groups[1].Value.Split('…', ' ')).Where(word => word != "")];
        // Without this, a changed table layout would yield no words and the next check would pass
        // on nothing.
        Assert.NotEmpty(words);
        // A case-sensitive search for a substring: a word inside a longer identifier counts as
        // used.
        Assert.DoesNotContain(words, word => !all.Contains(word));
    }

    static string Document(string name) => File.ReadAllText(Path.Combine(Root, "docs", name));

    /// <summary>
    /// The compiler fills in the path of this source file, and two folders above its own lies the
    /// root.
    /// </summary>
    static string SourceFolder([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../.."));

    /// <summary>The first column of the table of rooms, whose names are those of folders.</summary>
    [GeneratedRegex(@"^\| ((?:`[A-Z]\w+`(?:, )?)+) \|", RegexOptions.Multiline)]
    private static partial Regex Rooms();

    [GeneratedRegex(@"^\| ([^|]*`[^|]*) \|", RegexOptions.Multiline)]
    private static partial Regex FirstColumn();

    [GeneratedRegex("`([^`]+)`")]
    private static partial Regex Quoted();

    [GeneratedRegex("tests/Stages -- ([A-Z][A-Za-z]+)")]
    private static partial Regex StageNames();
}
