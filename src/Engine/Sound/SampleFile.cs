namespace Lanting.Engine;

/// 16-bit samples that fill a file from one place to its end, read piece by piece.
sealed class SampleFile(string path, int from) : IDisposable
{
    FileStream? _file;

    /// Fills the piece, over the end from the beginning again when it loops; 0 when nothing is left.
    public int Read(Span<byte> piece, bool loops)
    {
        if (_file == null)
        {
            _file = File.OpenRead(path);
            _file.Position = from;
        }
        int count = _file.ReadAtLeast(piece, piece.Length, false);
        if (count == piece.Length || !loops) return count;
        _file.Position = from;
        return count + _file.ReadAtLeast(piece[count..], piece.Length - count, false);
    }

    public void Dispose() => _file?.Dispose();
}
