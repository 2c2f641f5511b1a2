namespace Lanting.Engine;

/// <summary>What ships with the program, and the folder of the player's own files.</summary>
public static class Files
{
    static readonly string Assets = Path.Combine(AppContext.BaseDirectory, "assets");

    public static string DataFolder { get; private set; } = "";

    /// <summary>Pictures and sounds that the program has made and can make again.</summary>
    public static string MadeFolder { get; private set; } = "";

    public static string? Text(string resource) => Find(resource) is { } path ? File.ReadAllText(path) : null;

    /// <summary>The file holds the old content or the new one, whenever the process dies. May be called from any thread.</summary>
    public static void Replace(string path, ReadOnlySpan<byte> content)
    {
        path = Path.Combine(DataFolder, path);
        string folder = Path.GetDirectoryName(path)!, temporary = Path.Combine(folder, "tmp_" + Path.GetFileName(path));
        Directory.CreateDirectory(folder);
        using (FileStream file = new(temporary, FileMode.Create))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(temporary, path, overwrite: true);
    }

    internal static void Open(string folder, string? madeFolder = null)
    {
        (DataFolder, MadeFolder) = (folder, madeFolder ?? folder);
        Directory.CreateDirectory(folder);
    }

    internal static string UsualFolder() =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Lanting");

    static string? Find(string resource)
    {
        string path = Path.Combine(Assets, resource);
        return File.Exists(path) ? path : null;
    }
}
