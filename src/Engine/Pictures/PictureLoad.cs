namespace Lanting.Engine;

/// <summary>Pictures on their way: painted on worker threads, then uploaded bit by bit.</summary>
public sealed class PictureLoad : IWait
{
    const float PaintingShare = 0.8f;

    readonly PictureLoad? _before;
    volatile float _progress;
    volatile bool _dropped;
    int _pages, _arrived;

    /// Before: an unfinished load of the same group, whose pictures this one promises too.
    internal PictureLoad(string group, PictureLoad? before = null) => (Group, _before) = (group, before);

    public float Progress => _dropped ? 1 : _before == null ? _progress : MathF.Min(_progress, _before.Progress);
    public bool KeepWaiting => Progress < 1;

    internal string Group { get; }
    internal bool IsDropped => _dropped;

    internal void Painted(float part) => _progress = PaintingShare * part;

    internal void Expect(int pages)
    {
        _pages = pages;
        if (pages == 0) _progress = 1;
    }

    internal void Arrived() => _progress = ++_arrived == _pages ? 1 : PaintingShare + (1 - PaintingShare) * _arrived / _pages;

    /// Nobody wants the pictures any more; who still waits for them goes on.
    internal void Drop()
    {
        _dropped = true;
        _before?.Drop();
    }

    internal void Finish() => _progress = 1;
}
