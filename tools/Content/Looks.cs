namespace Lanting.Content;

/// <summary>What the town's painters need of the buildings' table.</summary>
public static class Looks
{
    public static void Write(Balance balance, string output) => File.WriteAllLines(Path.Combine(output, "looks.tsv"),
        balance.Buildings.Select(building => string.Join('\t', building.Key, building.Class, building.Ground, building.Row["size"], building.Row["look"], building.Row["nameZh"])));
}
