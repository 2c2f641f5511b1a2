namespace Lanting.Engine;

/// <summary>A rendered sequence shown on the <see cref="Image"/> beside it. Runs once and stays on its last frame.</summary>
public sealed class Film(int frameCount, float framesPerSecond, Func<int, Sprite> frame) : Component
{
    double _position;

    public int Frame { get; private set; }
    public bool IsPlaying { get; private set; }

    /// True keeps time, false shows every frame.
    public bool SkipsOnDrop { get; set; }

    public void Play()
    {
        if (Frame >= frameCount - 1) Seek(0);
        IsPlaying = frameCount > 0;
        Show();
    }

    public void Pause() => IsPlaying = false;

    public void Stop()
    {
        IsPlaying = false;
        Seek(0);
    }

    public void Seek(int frame)
    {
        Frame = Math.Clamp(frame, 0, Math.Max(0, frameCount - 1));
        _position = Frame;
        Show();
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying) return;
        _position += Time.Delta * framesPerSecond;
        int due = (int)_position;
        if (!SkipsOnDrop && due > Frame + 1) _position = due = Frame + 1;
        if (due == Frame) return;
        if (due >= frameCount) IsPlaying = false;
        Frame = Math.Min(due, frameCount - 1);
        Show();
    }

    void Show()
    {
        if (frameCount > 0 && Owner.Get<Image>() is { } image) image.Sprite = frame(Frame);
    }
}
