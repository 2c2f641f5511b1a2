namespace Lanting;

public enum ScrollingDirection { Horizontal, Vertical }

/// <summary>Moves a text that is too long for its frame slowly back and forth, with a rest at each end.</summary>
public sealed class ScrollingText(RectTransform view, RectTransform content, ScrollingDirection direction = ScrollingDirection.Horizontal) : Component
{
    float _contentSize, _viewSize;
    Routine? _scrollRoutine;

    /// <summary>Units a second.</summary>
    public float ScrollSpeed { get; init; } = 20;
    public float PauseDuration { get; init; } = 2;

    bool IsTooLong => _contentSize > _viewSize;

    float Position
    {
        set => content.AnchoredPosition = direction == ScrollingDirection.Horizontal ? content.AnchoredPosition with { X = value } : content.AnchoredPosition with { Y = value };
    }

    protected override void OnEnable()
    {
        if (IsTooLong) StartScrolling();
    }

    protected override void OnDisable() => StopScrolling();

    protected override void OnLateUpdate()
    {
        float contentSize = Along(content.Size), viewSize = Along(view.Size);
        if (KVOUtilities.Approximately(contentSize, _contentSize) && KVOUtilities.Approximately(viewSize, _viewSize)) return;
        (_contentSize, _viewSize) = (contentSize, viewSize);
        if (IsTooLong) StartScrolling();
        else StopScrolling();
    }

    void StartScrolling()
    {
        StopScrolling();
        _scrollRoutine = Run(Scroll());
    }

    void StopScrolling()
    {
        if (_scrollRoutine == null) return;
        StopRoutine(_scrollRoutine);
        _scrollRoutine = null;
        Position = 0;
    }

    IEnumerator Scroll()
    {
        float overflow = _contentSize - _viewSize, duration = overflow / ScrollSpeed;
        float from = overflow * Along(content.Pivot), to = from - overflow;
        while (true)
        {
            for (float time = 0; time < duration; time += Time.Delta)
            {
                Position = MathHelper.Lerp(from, to, time / duration);
                yield return null;
            }
            Position = to;
            (from, to) = (to, from);
            yield return Wait.Seconds(PauseDuration);
        }
    }

    float Along(Vector2 size) => direction == ScrollingDirection.Horizontal ? size.X : size.Y;
}

/// <summary>Fills its frame, or is as wide as its words where those are longer.</summary>
public sealed class WidthOfWords(Text text) : Component
{
    protected override void OnLateUpdate() => text.Rect.SizeDelta = new Vector2(MathF.Max(0, text.PreferredSize.X - text.Owner.Parent!.Rect.Size.X), 0);
}
