using System.Globalization;
using Lanting.Art;

namespace Lanting;

/// <summary>
/// Reads an island's data file. Lines "name: values" come first, then "blocks:" with a letter for each block of 8 × 8 cells, then
/// "ground:" with a letter for each cell; both run along u, one line for each v. "plants:" names what grows
/// on wild land, "rises:" and "sights:" what stands round the town.
/// </summary>
public static class IslandFile
{
    static readonly Dictionary<char, SurfaceType> Grounds = new()
    {
        ['.'] = SurfaceType.None, ['g'] = SurfaceType.Grass, ['s'] = SurfaceType.Snow, ['d'] = SurfaceType.Sand, ['w'] = SurfaceType.Water,
        ['b'] = SurfaceType.Beach, ['r'] = SurfaceType.Rock, ['m'] = SurfaceType.Mud
    };

    public static IslandSetup Read(IslandId id) =>
        Parse(id, Files.Text($"islands/{id}.txt") ?? throw new FileNotFoundException($"There is no data file for {id}."));

    public static IslandSetup Parse(IslandId id, string text)
    {
        Dictionary<string, string> values = [];
        List<string> blocks = [], ground = [], plants = [], rises = [], sights = [];
        List<string>? map = null;
        foreach (string line in text.Split('\n').Select(line => line.TrimEnd()))
        {
            if (line.Length == 0 || line[0] == '#') continue;
            int colon = line.IndexOf(':');
            if (colon < 0) (map ?? throw Fault(id, $"'{line}' belongs to no map")).Add(line);
            else if (line == "blocks:") map = blocks;
            else if (line == "ground:") map = ground;
            else if (line == "plants:") map = plants;
            else if (line == "rises:") map = rises;
            else if (line == "sights:") map = sights;
            else values[line[..colon]] = line[(colon + 1)..].Trim();
        }
        if (ground.Count == 0) throw Fault(id, "the ground is missing");
        GridSize size = new(ground[0].Length, ground.Count);

        float[] bounds = Numbers("bounds");
        float[] airship = Numbers("airship");
        int scenery = (int)Numbers("scenery")[0];
        return new IslandSetup
        {
            IslandId = id,
            BaseHappiness = (int)Numbers("happiness")[0],
            Size = size,
            Tiles = [.. ground.SelectMany((row, v) => row.Length == size.u ? row.Select(Ground) : throw Fault(id, $"ground row {v} has {row.Length} cells"))],
            IslandBounds = new RectF(bounds[0], bounds[1], bounds[2], bounds[3]),
            AirshipIndex = new GridIndex((int)airship[0], (int)airship[1]),
            FishingLocations = [.. Numbers("fishing").Chunk(2).Select(spot => new Vector3(spot[0], spot[1], 0))],
            ExclusiveScenery = Enum.Parse<SurfaceType>(values.GetValueOrDefault("exclusive", "None")),
            Plants = [.. plants.SelectMany(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))],
            Surroundings = new Surroundings([.. rises.Select(Rise)], [.. sights.Select(Sight)],
                Enum.Parse<Beyond>(values.GetValueOrDefault("beyond", nameof(Beyond.Sea)), true), Enum.Parse<Waters>(values.GetValueOrDefault("water", nameof(Waters.Lagoon)), true)),
            ExpansionData = [.. blocks.SelectMany((row, v) => row.Select((letter, u) => Block(letter, u, v))).OfType<IslandSetup.Expansion>()]
        };

        float[] Numbers(string name) => values.TryGetValue(name, out string? list)
            ? [.. list.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(number => float.Parse(number, CultureInfo.InvariantCulture))]
            : throw Fault(id, $"'{name}' is missing");

        Rise Rise(string line)
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            float[] at = [.. words[1..].Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
            return at.Length == 6 && Art.Rise.Kinds.Contains(words[0]) ? new Rise(words[0], at[0], at[1], at[2], at[3], at[4], at[5]) : throw Fault(id, $"'{line}' is nothing that rises");
        }

        Sight Sight(string line) => line.Split(' ', 4) is [string u, string v, string size, string look]
            ? new Sight(look, float.Parse(u, CultureInfo.InvariantCulture), float.Parse(v, CultureInfo.InvariantCulture), int.Parse(size, CultureInfo.InvariantCulture))
            : throw Fault(id, $"'{line}' is nothing to look at");

        SurfaceType Ground(char letter) => Grounds.TryGetValue(letter, out SurfaceType type) ? type : throw Fault(id, $"no ground is called '{letter}'");

        IslandSetup.Expansion? Block(char letter, int u, int v) => letter switch
        {
            '.' => null,
            'f' => new(new GridIndex(u, v)) { InitiallyUnlocked = true, HasExpansionChest = false },
            'b' => new(new GridIndex(u, v)) { HasExpansionChest = false, SceneryItemCount = scenery },
            'c' => new(new GridIndex(u, v)) { SceneryItemCount = scenery },
            _ => throw Fault(id, $"no kind of block is called '{letter}'")
        };
    }

    static FormatException Fault(IslandId id, string what) => new($"{id}: {what}.");
}
