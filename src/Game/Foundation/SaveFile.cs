using System.Numerics;

namespace Lanting;

/// <summary>
/// Writes whole saves to one file, with their seal and now and then a copy, on a thread of its own. Saves that arrive meanwhile
/// wait, the newest takes the place of an older one. The thread keeps the process alive until the file stands. On a full disk the
/// last save is kept here, and tried again.
/// </summary>
sealed class SaveFile
{
    static SaveFile() => Statics.OnReset(() => Last = null);

    readonly object _lock = new();
    readonly SaveCopies _copies;

    /// <summary>The seal of what stands in the file.</summary>
    SaveSeal? _standing;

    /// <summary>They change places, so that regular saves of a large town leave no garbage. Only the thread touches the second.</summary>
    byte[] _waiting = [], _beingWritten = [];
    int _waitingLength;
    (string Name, DateTime Now, double Uptime)? _owner, _ownerOfWritten;
    bool _writing;

    SaveFile(string path) => (Path, _copies) = (path, new SaveCopies(System.IO.Path.GetDirectoryName(path)!));

    /// <summary>The file of the player's own town, also while he is on a visit.</summary>
    public static SaveFile? Last { get; private set; }

    public string Path { get; }

    /// <summary>The last save, while there is no room for it. It is the player's town, whatever stands in the file.</summary>
    public byte[]? Unwritten
    {
        get
        {
            lock (_lock) return !_writing && _waitingLength > 0 ? _waiting[.._waitingLength] : null;
        }
    }

    /// <summary>What couldn't be written yet outlives the store that has saved it.</summary>
    public static SaveFile Open(string path) => Last = Last is { Unwritten: not null } last && last.Path == path ? last : new SaveFile(path);

    /// <param name="content">Copied before the call returns.</param>
    /// <param name="owner">Whose copies it joins; none for a town that nobody has entered.</param>
    public void Write(ReadOnlySpan<byte> content, string? owner)
    {
        lock (_lock)
        {
            if (_waiting.Length < content.Length) _waiting = new byte[BitOperations.RoundUpToPowerOf2((uint)content.Length)];
            content.CopyTo(_waiting);
            (_waitingLength, _owner) = (content.Length, owner == null ? null : (owner, Time.UtcNow, Time.Real));
        }
        TryAgain();
    }

    public void TryAgain()
    {
        lock (_lock)
        {
            if (_writing || _waitingLength == 0) return;
            _writing = true;
        }
        new Thread(WriteAll) { Name = "Save" }.Start();
    }

    public void Wait()
    {
        lock (_lock)
            while (_writing) Monitor.Wait(_lock);
    }

    /// <summary>Puts a save from elsewhere in the place of the one that stands there.</summary>
    public static void Exchange(string path, ReadOnlySpan<byte> content)
    {
        SaveSeal? standing = File.Exists(path) ? SaveSeal.Of(File.ReadAllBytes(path)) : null;
        Replace(path, content, standing);
        Last = null;
    }

    /// <summary>The seal comes first, together with that of the old save: whenever the process dies, what stands fits one of them.</summary>
    static SaveSeal Replace(string path, ReadOnlySpan<byte> content, SaveSeal? standing)
    {
        SaveSeal seal = SaveSeal.Of(content);
        SaveSeal.Write(path, seal, standing ?? seal);
        Files.Replace(path, content);
        return seal;
    }

    void WriteAll()
    {
        while (TakeNext() is { Length: > 0 } content)
        {
            try
            {
                _standing ??= File.Exists(Path) ? SaveSeal.Of(File.ReadAllBytes(Path)) : null;
                _standing = Replace(Path, content, _standing);
            }
            catch (Exception error)
            {
                Log.Error($"Unable to save dictionary to {Path}: {error}");
                MainThread.Post(StorageController.OnFailure);
                if (KeepForLater(content.Length)) return;
                continue;
            }
            Copy(content);
        }
    }

    /// <summary>The town itself stands: a copy that finds no room is no trouble.</summary>
    void Copy(ReadOnlySpan<byte> content)
    {
        try
        {
            if (_ownerOfWritten is { } owner) _copies.AddIfDue(owner.Name, owner.Now, owner.Uptime, content);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "copy of the save");
        }
    }

    /// <returns>False when a newer save has arrived meanwhile.</returns>
    bool KeepForLater(int length)
    {
        lock (_lock)
        {
            if (_waitingLength > 0) return false;
            (_waiting, _beingWritten, _waitingLength, _owner) = (_beingWritten, _waiting, length, _ownerOfWritten);
            _writing = false;
            Monitor.PulseAll(_lock);
            return true;
        }
    }

    ReadOnlySpan<byte> TakeNext()
    {
        lock (_lock)
        {
            (_waiting, _beingWritten, _ownerOfWritten) = (_beingWritten, _waiting, _owner);
            ReadOnlySpan<byte> content = _beingWritten.AsSpan(0, _waitingLength);
            _waitingLength = 0;
            _writing = content.Length > 0;
            if (!_writing) Monitor.PulseAll(_lock);
            return content;
        }
    }
}
