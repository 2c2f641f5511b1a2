using System.Globalization;

namespace Lanting.Engine;

/// <summary>What ships with the program, and the folder of the player's own files. Nobody else on his machine may read those.</summary>
public static class Files
{
    const UnixFileMode OwnFile = UnixFileMode.UserRead | UnixFileMode.UserWrite, OwnFolder = OwnFile | UnixFileMode.UserExecute;

    const int LeastRoom = 1024 * 1024;

    static readonly string Assets = Path.Combine(AppContext.BaseDirectory, "assets");

    public static string DataFolder { get; private set; } = "";

    /// <summary>Pictures and sounds that the program has made and can make again.</summary>
    public static string MadeFolder { get; private set; } = "";

    public static string? Text(string resource) => Find(resource) is { } path ? File.ReadAllText(path) : null;

    /// <summary>There is no room for another save beside the player's files.</summary>
    public static bool IsDiskFull
    {
        get
        {
            try
            {
                return new DriveInfo(OperatingSystem.IsWindows() ? Path.GetPathRoot(Path.GetFullPath(DataFolder))! : DataFolder).AvailableFreeSpace < LeastRoom;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
            {
                return false; // nobody can tell
            }
        }
    }

    /// <summary>None when there is no such file, or it can't be read.</summary>
    public static byte[]? Read(string path)
    {
        path = Path.Combine(DataFolder, path);
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, path);
            return null;
        }
    }

    /// <summary>The file holds the old content or the new one, whenever the process dies or the disk is full. May be called from any thread.</summary>
    public static void Replace(string path, ReadOnlySpan<byte> content)
    {
        path = Path.Combine(DataFolder, path);
        string folder = Path.GetDirectoryName(path)!, temporary = Path.Combine(folder, "tmp_" + Path.GetFileName(path));
        CreateFolder(folder);
        if (Directory.Exists(path)) PutAside(path);
        File.Delete(temporary); // one that a kill has left may be open to others
        try
        {
            using (FileStream file = Create(temporary))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            File.Move(temporary, path, overwrite: true);
        }
        catch
        {
            File.Delete(temporary); // half a file would take the room that the next try needs
            throw;
        }
    }

    /// <summary>Makes sure that a folder is there. A file in its place is put aside.</summary>
    public static void CreateFolder(string path)
    {
        if (Directory.Exists(path)) return;
        if (File.Exists(path)) PutAside(path);
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(path);
        else Directory.CreateDirectory(path, OwnFolder);
    }

    /// <summary>What stands where something else belongs may still be the player's: it gets another name beside the old one.</summary>
    public static void PutAside(string path)
    {
        string name = $"unreadable_{Time.UtcNow.ToString("yyyyMMdd_HHmmss", CultureInfo.InvariantCulture)}_{Path.GetFileName(path)}";
        Directory.Move(path, Path.Combine(Path.GetDirectoryName(path)!, name));
        Log.Warn($"{path} was in the way. It is called {name} now.");
    }

    internal static FileStream Create(string path, FileMode mode = FileMode.CreateNew, FileShare share = FileShare.Read)
    {
        FileStreamOptions options = new() { Mode = mode, Access = FileAccess.ReadWrite, Share = share, BufferSize = 0 };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OwnFile;
        return new FileStream(path, options);
    }

    /// <summary>A game that only shows a message goes on without a folder.</summary>
    internal static void Open(string folder, string? madeFolder = null)
    {
        (DataFolder, MadeFolder) = (folder, madeFolder ?? folder);
        try
        {
            CreateFolder(folder);
            CloseToOthers(folder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, folder);
        }
    }

    /// <summary>Older games left their folder open. One that many share on purpose, as the system's for temporary files, stays so.</summary>
    internal static void CloseToOthers(string path)
    {
        if (IsOpenToOthers(path) && !OperatingSystem.IsWindows()) File.SetUnixFileMode(path, File.GetUnixFileMode(path) & OwnFolder);
    }

    internal static bool IsOpenToOthers(string path) =>
        !OperatingSystem.IsWindows() && File.GetUnixFileMode(path) is var mode && (mode & ~OwnFolder) != 0 && (mode & UnixFileMode.StickyBit) == 0;

    internal static bool IsInUse(IOException error) => Is(error, OperatingSystem.IsWindows() ? [32] : OperatingSystem.IsMacOS() ? [35] : [11]);

    /// <summary>Or the player has used up his share of it.</summary>
    internal static bool IsOfFullDisk(Exception error) => error is IOException && Is(error, OperatingSystem.IsWindows() ? [39, 112] : OperatingSystem.IsMacOS() ? [28, 69] : [28, 122]);

    static bool Is(Exception error, ReadOnlySpan<int> numbers) => numbers.Contains(error.HResult & 0xFFFF);

    /// <summary>Whoever opens it makes sure that it is there, and tells the player when it can't be.</summary>
    internal static string UsualFolder() =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Lanting");

    static string? Find(string resource)
    {
        string path = Path.Combine(Assets, resource);
        return File.Exists(path) ? path : null;
    }
}
