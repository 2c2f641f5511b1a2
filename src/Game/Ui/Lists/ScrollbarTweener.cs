namespace Lanting;

/// <summary>Shows a scrollbar while its list moves and lets it fade afterwards. Its handle never gets too small or too large.</summary>
public sealed class ScrollbarTweener(ScrollView scrollRect, Scrollbar scrollBar, CanvasGroup canvasGroup, Tweener tweener) : Component
{
    public float MinHandleSize { get; init; }
    public float MaxHandleSize { get; init; } = 1;
    public bool StartHidden { get; init; } = true;

    protected override void OnEnable()
    {
        if (!StartHidden)
        {
            OnScrolled(scrollRect.NormalizedPosition);
            return;
        }
        canvasGroup.Alpha = 0;
        canvasGroup.Interactable = false;
    }

    protected override void OnStart()
    {
        scrollRect.Moved += OnScrolled;
        tweener.FinishedPlaying += OnFinishedPlaying;
    }

    protected override void OnLateUpdate() => ClampHandle();

    protected override void OnDestroy()
    {
        scrollRect.Moved -= OnScrolled;
        tweener.FinishedPlaying -= OnFinishedPlaying;
    }

    void OnScrolled(Vector2 position)
    {
        tweener.StopAndReset(false);
        canvasGroup.Interactable = true;
        ClampHandle();
        tweener.Play();
    }

    void OnFinishedPlaying(Tweener _) => canvasGroup.Interactable = false;

    void ClampHandle() => scrollBar.Size = Math.Clamp(scrollBar.Size, MinHandleSize, MaxHandleSize);
}
