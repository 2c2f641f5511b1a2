using System.IO;
using Lanting.Art;

namespace Lanting;

/// <summary>What the painters need to know of a building kind, from the table that also holds its balance.</summary>
public sealed record BuildingLook(string Key, string Look, Land Land, int Size, int Seed)
{
    static readonly Dictionary<string, BuildingLook> Looks = Read();

    public static IReadOnlyCollection<BuildingLook> All => Looks.Values;

    public static BuildingLook Of(string key) => Looks.TryGetValue(key, out BuildingLook? look) ? look : throw new ArgumentException($"no building is called {key}");

    public Recipe At(int level, bool mirrored) => new(Look, Land, Size, level < 5 ? 2 : level < 10 ? 3 : 4, Seed, mirrored);

    static Dictionary<string, BuildingLook> Read()
    {
        using StreamReader table = new(typeof(BuildingLook).Assembly.GetManifestResourceStream("buildings.csv")!);
        string[] head = table.ReadLine()!.Split(',');
        int land = Array.IndexOf(head, "ground"), size = Array.IndexOf(head, "size"), look = Array.IndexOf(head, "look");
        Dictionary<string, BuildingLook> looks = [];
        while (table.ReadLine() is { } line)
        {
            // Nothing before the looks is quoted.
            string[] cells = line.Split(',', look + 2);
            looks.Add(cells[0], new BuildingLook(cells[0], cells[look], Enum.TryParse(cells[land], out Land ground) ? ground : Land.Grass, int.Parse(cells[size]), looks.Count + 1));
        }
        return looks;
    }
}
