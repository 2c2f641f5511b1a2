using System.Numerics;

namespace Lanting;

/// <summary>
/// Writes whole contents to one file on a thread of its own. Contents that arrive meanwhile wait, the newest takes the place
/// of an older one. The thread keeps the process alive until the file stands.
/// </summary>
sealed class SaveFile(string path)
{
    readonly object _lock = new();

    /// <summary>They change places, so that regular saves of a large town leave no garbage. Only the thread touches the second.</summary>
    byte[] _waiting = [], _beingWritten = [];
    int _waitingLength;
    bool _writing;

    public string Path => path;

    /// <param name="content">Copied before the call returns.</param>
    public void Write(ReadOnlySpan<byte> content)
    {
        lock (_lock)
        {
            if (_waiting.Length < content.Length) _waiting = new byte[BitOperations.RoundUpToPowerOf2((uint)content.Length)];
            content.CopyTo(_waiting);
            _waitingLength = content.Length;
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

    void WriteAll()
    {
        while (TakeNext() is { Length: > 0 } content)
        {
            try
            {
                Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
                Files.Replace(path, content);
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
            (_waiting, _beingWritten) = (_beingWritten, _waiting);
            ReadOnlySpan<byte> content = _beingWritten.AsSpan(0, _waitingLength);
            _waitingLength = 0;
            _writing = content.Length > 0;
            if (!_writing) Monitor.PulseAll(_lock);
            return content;
        }
    }
}
