namespace Lanting;

/// <summary>What saving, loading and the balance file cost.</summary>
static class SaveBench
{
    public static void Run()
    {
        using HeadlessHost host = new();
        Dictionary<string, object?> tree = Tree(100_000);
        SaveWriter writer = new();
        byte[] file = writer.Write(tree).ToArray();
        Console.WriteLine($"100,000 values, {file.Length / 1024} KB");
        BenchProgram.Measure("save: bytes of the tree", () => writer.Write(tree));
        BenchProgram.Measure("load: tree from the bytes", () => SaveReader.Read(file));

        StorageController.Replace(file);
        BenchProgram.Measure("save: cost for the frame that asks", () =>
        {
            StorageController.Save();
            host.Step();
        });
        BenchProgram.Measure("save: until the file stands", () =>
        {
            StorageController.Save();
            StorageController.Finish();
        });
        BenchProgram.Measure("load: open the player's save", () => StorageController.NewStorageController(-1));

        string lines = string.Concat(Enumerable.Range(0, 10_000).Select(i => $"thing{i / 20}.value{i % 20} = [1,2,{i}]\n"));
        BenchProgram.Measure("balance file of 10,000 lines", () => _ = new CombinedPropertiesDictionary(Parser.ParsePropertyFileFormat(lines), new Dictionary<string, string>()));
        BenchProgram.Measure("all balance objects of the game", () => _ = new Properties(new Dictionary<string, string>()));
    }

    /// <summary>Much like a town: nodes of ten values, few keys, some texts of their own.</summary>
    static Dictionary<string, object?> Tree(int values)
    {
        Dictionary<string, object?> root = [];
        for (int i = 0; i < values / 10; i++)
        {
            root[$"tile{i}"] = new Dictionary<string, object?>
            {
                ["Name"] = $"grassHouse{i % 300}", ["Id"] = $"{i:x8}", ["U"] = i, ["V"] = i, ["Level"] = 3, ["Mirrored"] = i % 2 == 0,
                ["StartTime"] = i * 1.5, ["EndTime"] = i * 2.5, ["Cash"] = i * 1.25m
            };
        }
        return new Dictionary<string, object?> { ["GameRoot"] = root };
    }
}
