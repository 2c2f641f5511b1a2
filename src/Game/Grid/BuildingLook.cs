using Lanting.Art;

namespace Lanting;

/// <summary>What the painters need to know of a building kind, from the table that also holds its balance.</summary>
public sealed record BuildingLook(string Key, string Class, Land Land, int Size, string Look, string Sign)
{
    /// <summary>Chance in a picture hangs on the key, so that a kind stays itself wherever its row moves.</summary>
    readonly int _seed = Key.Aggregate(17, static (sum, letter) => sum * 31 + letter) & 1023;

    static readonly Lazy<Dictionary<string, BuildingLook>> Looks = new(Read);

    /// <summary>In the order of the shop.</summary>
    public static IReadOnlyCollection<BuildingLook> All => Looks.Value.Values;

    public static BuildingLook Of(string key) => Looks.Value.TryGetValue(key, out BuildingLook? look) ? look : throw new ArgumentException($"no building is called {key}");

    /// <summary>A house grows at the levels 3, 5 and 10; a landmark has only half as many.</summary>
    public Recipe At(int level, bool mirrored)
    {
        int step = Class == "landmark" ? level * 2 : level;
        return new(Look, Land, Size, step < 3 ? 0 : step < 5 ? 1 : step < 10 ? 2 : 3, _seed, mirrored) { Sign = Sign };
    }

    static Dictionary<string, BuildingLook> Read()
    {
        Dictionary<string, BuildingLook> looks = [];
        foreach (string line in Files.Text("looks.tsv")!.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] cells = line.TrimEnd('\r').Split('\t');
            // Some decorations stand on any land; they are painted for a meadow.
            looks.Add(cells[0], new BuildingLook(cells[0], cells[1], Enum.TryParse(cells[2], out Land land) ? land : Land.Grass, int.Parse(cells[3]), cells[4], cells[5]));
        }
        return looks;
    }
}
