namespace Lanting;

/// <summary>
/// Writes whole contents to one file on a thread of its own. Contents that arrive meanwhile wait, the newest takes the place
/// of an older one. The thread keeps the process alive until the file stands.
/// </summary>
sealed class SaveFile(string path)
{
    readonly object _lock = new();
    byte[]? _next;
    bool _writing;

    public string Path => path;

    public void Write(byte[] content)
    {
        lock (_lock)
        {
            _next = content;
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
        while (TakeNext() is { } content)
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

    byte[]? TakeNext()
    {
        lock (_lock)
        {
            byte[]? content = _next;
            _next = null;
            _writing = content != null;
            if (!_writing) Monitor.PulseAll(_lock);
            return content;
        }
    }
}
