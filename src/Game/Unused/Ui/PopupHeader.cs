namespace Lanting;

/// <summary>The head of a festive popup. It stands still; its popup tells it all the same when to begin and to end.</summary>
public sealed class PopupHeader : Component
{
    public void Initialize(Timing timing) { }
    public void Play() { }
    public void Stop() { }
}
