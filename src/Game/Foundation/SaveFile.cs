using System.Numerics;

namespace Lanting;

/// <summary>
/// Writes whole saves to one file, with their seal and now and then a copy, on a thread of its own. Saves that arrive meanwhile
/// wait, the newest takes the place of an older one. The thread keeps the process alive until the file stands.
/// </summary>
sealed class SaveFile(string path)
{
    readonly object _lock = new();
    readonly SaveCopies _copies = new(System.IO.Path.GetDirectoryName(path)!);

    /// <summary>Of what stands in the file.</summary>
    SaveSeal? _standing;

    /// <summary>They change places, so that regular saves of a large town leave no garbage. Only the thread touches the second.</summary>
    byte[] _waiting = [], _beingWritten = [];
    int _waitingLength;
    (string Name, DateTime Now)? _owner, _ownerOfWritten;
    bool _writing;

    public string Path => path;

    /// <param name="content">Copied before the call returns.</param>
    /// <param name="owner">Whose copies it joins; none for a town that nobody has entered.</param>
    public void Write(ReadOnlySpan<byte> content, string? owner)
    {
        lock (_lock)
        {
            if (_waiting.Length < content.Length) _waiting = new byte[BitOperations.RoundUpToPowerOf2((uint)content.Length)];
            content.CopyTo(_waiting);
            (_waitingLength, _owner) = (content.Length, owner == null ? null : (owner, Time.UtcNow));
            if (_writing) return;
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
                _standing ??= File.Exists(path) ? SaveSeal.Of(File.ReadAllBytes(path)) : null;
                _standing = Replace(path, content, _standing);
                if (_ownerOfWritten is { } owner) _copies.AddIfDue(owner.Name, owner.Now, content);
            }
            catch (Exception error)
            {
                Log.Error($"Unable to save dictionary to {path}: {error}");
                MainThread.Post(StorageController.TellFailure);
            }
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
