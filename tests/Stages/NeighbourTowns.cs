using System.IO.Compression;

namespace Lanting;

/// <summary>
/// Builds the towns of the six neighbours with the game's own buildings and saves them for the server. Run it again when
/// buildings or the save change: <c>dotnet run --project tests/Stages -- neighbours content/server</c>.
/// </summary>
public static class NeighbourTowns
{
    const int LongestRow = 60, SecondsToMoveIn = 600;

    /// <summary>What each of them builds in turn, how wide the blocks between the streets are and how much land stays wild.</summary>
    static readonly (string Name, int Level, int Islands, int Block, int Margin, string[] Kinds)[] Neighbours =
    [
        ("qinglan", 18, 2, 6, 8, ["commercial", "residential", "commercial", "community"]),
        ("zimo", 12, 1, 5, 11, ["residential", "community", "residential", "decoration"]),
        ("mancang", 30, 4, 5, 4, ["commercial", "commercial", "residential"]),
        ("sanniang", 24, 3, 5, 7, ["residential", "decoration", "community", "decoration", "commercial"]),
        ("xiaodou", 9, 1, 6, 12, ["community", "residential", "community"]),
        ("yunqi", 42, 6, 6, 5, ["residential", "community", "residential", "decoration", "commercial", "residential", "community", "landmark", "residential", "community", "commercial"])
    ];

    public static void Save(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var (name, level, islands, block, margin, kinds) in Neighbours)
        {
            using TestGame game = new TestGame().EnterTown();
            for (IslandId island = IslandId.Island01; (int)island < islands; island++)
            {
                TownPlan plan = new TownPlan(game.Model, island).OwnEverything();
                List<BuildingProperties>[] choice = [.. kinds.Select(kind => plan.Kinds(kind))];
                plan.Fill([.. Enumerable.Range(0, LongestRow).Select(i => choice[i % kinds.Length]).Select((list, i) => list[(i * 5 + level) % list.Count])], margin, block);
                game.Game.IslandsManager.OpenIsland(island);
                game.Host.RunFor(SecondsToMoveIn);
            }
            StorageController.GameRoot.GetStorageDict("GameState").Set("Level", level);
            StorageController.Save();
            StorageController.Finish();
            using FileStream town = File.OpenRead(Path.Combine(StorageController.StoragePath, "myData.txt"));
            using GZipStream packed = new(File.Create(Path.Combine(folder, name + ".town")), CompressionLevel.SmallestSize);
            town.CopyTo(packed);
        }
    }
}
