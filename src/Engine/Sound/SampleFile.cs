namespace Lanting.Engine;

/// 16-bit samples that fill a file from one place to its end, read piece by piece.
/// <param name="heard">So many bytes are left out the first time.</param>
sealed class SampleFile(string path, int from, int heard = 0) : IDisposable
{
    FileStream? _file;

    /// The file can't be read any more: what was to come stays silent.
    public bool IsLost { get; private set; }

    /// Fills the piece, over the end from the beginning again when it loops; 0 when nothing is left.
    public int Read(Span<byte> piece, bool loops)
    {
        try
        {
            return Fill(piece, loops);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "sound file");
            IsLost = true;
            return 0;
        }
    }

    public void Dispose() => _file?.Dispose();

    int Fill(Span<byte> piece, bool loops)
    {
        if (_file == null)
        {
            _file = File.OpenRead(path);
            _file.Position = from + heard;
        }
        int count = _file.ReadAtLeast(piece, piece.Length, false);
        if (count == piece.Length || !loops) return count;
        _file.Position = from;
        return count + _file.ReadAtLeast(piece[count..], piece.Length - count, false);
    }
}
