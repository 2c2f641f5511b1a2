using System.Globalization;

namespace Lanting;

/// <summary>
/// One save tree in memory and its file. The player's own store reads the newest sound save of its folder, or else the newest
/// good copy, and writes "myData.txt"; the store of a friend's town reads that friend's file and never writes.
/// </summary>
public sealed class Storage
{
    public const string OwnFile = "myData.txt";
    const string OwnName = "myData", DataFilename = "Data";
    public const int LargestFriendFile = 16 * 1024 * 1024;

    static readonly SaveWriter Writer = new();

    readonly SaveFile? _file;
    readonly Dictionary<string, object?> _root;

    /// <param name="path">The folder of the saves; none keeps everything in memory.</param>
    /// <param name="index">−1 for the player's own save, else a friend's id.</param>
    public Storage(string? path, int index)
    {
        bool isOwn = index < 0;
        _root = (path == null ? null : isOwn ? ReadOwn(path) : ReadFriend(Path.Combine(path, $"{DataFilename}{index}.txt"))) ?? [];
        if (path != null && isOwn && !IsLocked) _file = SaveFile.Open(Path.Combine(path, OwnFile));
    }

    /// <summary>The name that a damaged save of the player was put aside under.</summary>
    public string? PutAside { get; private set; }

    /// <summary>The copy that took the damaged save's place.</summary>
    public SaveCopy? Restored { get; private set; }

    /// <summary>A damaged save could not even be put aside. Rather than write over it, this store writes nothing.</summary>
    public bool IsLocked { get; private set; }

    /// <summary>Changes with the town itself, not with the clocks and settings that every save notes.</summary>
    public SaveSeal TownSeal { get; private set; }

    public TownStamp? Stamp => TownStamp.Of(_root);

    public Dictionary<string, object?> GetDictionary(string name)
    {
        if (string.IsNullOrEmpty(name)) return [];
        if (_root.TryGetValue(name, out object? value) && value is Dictionary<string, object?> node) return node;
        node = [];
        _root[name] = node;
        return node;
    }

    /// <summary>Builds the file's bytes now and writes them on another thread; <see cref="WaitForFile"/> waits for it.</summary>
    /// <param name="townChanged">Told before the town's stamp is written.</param>
    /// <returns>The bytes, valid until the next save; none when there is nothing to write to.</returns>
    public ReadOnlyMemory<byte>? Save(Action? townChanged = null)
    {
        if (_file == null) return null;
        try
        {
            ReadOnlyMemory<byte> content = Writer.Write(_root, town =>
            {
                SaveSeal seal = SaveSeal.Of(town.Span);
                if (seal == TownSeal) return;
                TownSeal = seal;
                townChanged?.Invoke();
            });
            _file.Write(content.Span, OwnTown.IsLivedIn ? Stamp?.Owner : null);
            return content;
        }
        catch (CaughtException error)
        {
            Log.Error($"Unable to save dictionary to {_file.Path}: {error}");
            return null;
        }
    }

    public void WaitForFile() => _file?.Wait();

    /// <summary>What is in a save. One that would open as an empty town, or could never be written again, is as bad as a torn one.</summary>
    public static Dictionary<string, object?> Tree(ReadOnlySpan<byte> save, int mostValues = SaveReader.MostValues)
    {
        Dictionary<string, object?> root = SaveReader.Read(save, mostValues);
        if (root.Count > 0 && root.GetValueOrDefault("GameRoot") is not Dictionary<string, object?>) throw new InvalidDataException("There is no town in it.");
        _ = TownStamp.Of(root);
        return root;
    }

    /// <summary>
    /// Puts another save, or an empty one, in the place of the player's own, which stays among the copies. Without any file the
    /// next start would take the newest copy.
    /// </summary>
    public static void Exchange(string folder, byte[]? save)
    {
        string own = Path.Combine(folder, OwnFile);
        if (File.Exists(own) && Read(own, save => SaveSeal.Fits(own, save)) is { } before && TownStamp.Of(before) is { } stamp)
            new SaveCopies(folder).Add(stamp.Owner, Time.UtcNow, File.ReadAllBytes(own));
        SaveFile.Exchange(own, save ?? Writer.Write([]).ToArray());
    }

    /// <summary>The newest sound copy of the player's town that differs from the one in place.</summary>
    /// <param name="failed">This one and later ones have been tried.</param>
    public static SaveCopy? LastGood(string folder, SaveCopy? failed)
    {
        string own = Path.Combine(folder, OwnFile);
        byte[] save = File.Exists(own) ? File.ReadAllBytes(own) : [];
        SaveSeal seal = SaveSeal.Of(save);
        string? owner = save.Length == 0 ? null : Read(own, _ => true) is { } root ? TownStamp.Of(root)?.Owner : null;
        List<SaveCopy> copies = new SaveCopies(folder).All;
        // What is spoilt may name a stranger. Before the log-in the newest of all copies will do: each player finds his own town from there.
        if (!copies.Exists(copy => copy.Owner == owner)) owner = UserInfo.Account == "" ? null : UserInfo.Account;
        return copies[(copies.FindIndex(copy => copy.Path == failed?.Path) + 1)..].Find(copy =>
            copy.Seal != seal && (owner == null || copy.Owner == owner) && SaveCopies.Read(copy) != null);
    }

    public static void PutInPlace(string folder, SaveCopy copy)
    {
        string own = Path.Combine(folder, OwnFile);
        if (File.Exists(own)) File.Copy(own, Path.Combine(folder, AsideName(own)), overwrite: true);
        SaveFile.Exchange(own, File.ReadAllBytes(copy.Path));
    }

    /// <summary>An empty save takes the place of the player's own. That one and all his copies move into a folder of their own.</summary>
    /// <returns>Its name.</returns>
    public static string PutAllAside(string folder, string? owner)
    {
        string own = Path.Combine(folder, OwnFile), name = AsideName("");
        Directory.CreateDirectory(Path.Combine(folder, name));
        foreach (SaveCopy copy in new SaveCopies(folder).All.Where(copy => copy.Owner == owner)) File.Move(copy.Path, Path.Combine(folder, name, Path.GetFileName(copy.Path)), overwrite: true);
        if (File.Exists(own)) File.Copy(own, Path.Combine(folder, name, OwnFile), overwrite: true);
        SaveFile.Exchange(own, Writer.Write([]).ToArray());
        return name;
    }

    Dictionary<string, object?>? ReadOwn(string folder)
    {
        string own = Path.Combine(folder, OwnFile);
        if (SaveFile.Open(own).Unwritten is { } newest) return Tree(newest);
        if (!Directory.Exists(folder)) return null;
        foreach (string file in Candidates(folder))
        {
            if (Read(file, save => file != own || SaveSeal.Fits(own, save)) is { } root) return root;
            Log.Warn("Failed to load file! Will try to load a backup!");
            Move(file);
        }
        return IsLocked ? null : Restore(folder);
    }

    /// <summary>Whoever played last goes on with the newest sound copy. Should the game's server know a later town, it comes with the log-in.</summary>
    Dictionary<string, object?>? Restore(string folder)
    {
        foreach (SaveCopy copy in new SaveCopies(folder).All)
        {
            if (Read(copy.Path, save => SaveSeal.Of(save) == copy.Seal) is not { } root) continue;
            Restored = copy;
            return root;
        }
        return null;
    }

    static Dictionary<string, object?>? ReadFriend(string file)
    {
        if (!File.Exists(file)) return null;
        if (new FileInfo(file).Length <= LargestFriendFile) return Read(file, _ => true, SaveReader.MostFriendValues);
        Log.Error($"Unable to load dictionary to {file}: larger than a town can be");
        return null;
    }

    static Dictionary<string, object?>? Read(string file, Func<byte[], bool> isSound, int mostValues = SaveReader.MostValues)
    {
        try
        {
            byte[] save = File.ReadAllBytes(file);
            return isSound(save) ? Tree(save, mostValues) : throw new InvalidDataException("Something has changed in it since it was written.");
        }
        catch (Exception error)
        {
            Log.Error($"Unable to load dictionary to {file}: {error}");
            return null;
        }
    }

    /// <summary>The newest first. A file without a number is as old as can be, and of those the one we write comes first.</summary>
    static IEnumerable<string> Candidates(string folder) => Directory.GetFiles(folder, OwnName + "*")
        .OrderByDescending(Version)
        .ThenByDescending(file => Path.GetFileName(file) == OwnFile);

    static long Version(string file) =>
        long.TryParse(Path.GetFileName(file)[OwnName.Length..], NumberStyles.None, CultureInfo.InvariantCulture, out long version) ? version : 0;

    static string AsideName(string file) => $"unreadable_{Time.UtcNow:yyyyMMdd_HHmmss}_{Path.GetFileName(file)}".TrimEnd('_');

    /// <summary>What we cannot read is still the player's town and must not be written over.</summary>
    void Move(string file)
    {
        string name = AsideName(file);
        try
        {
            File.Move(file, Path.Combine(Path.GetDirectoryName(file)!, name));
            PutAside ??= name;
        }
        catch (Exception error)
        {
            IsLocked = true;
            Log.Error($"Unable to put {file} aside: {error.Message}");
        }
    }
}
