namespace Lanting;

public enum ArrowDirection { Up, Down, Left, Right }

/// <summary>Shows an arrow while there is more to see in its direction.</summary>
public sealed class ScrollArrow(ScrollView scrollRect, Image image, ArrowDirection direction) : Component
{
    protected override void OnCreate() => scrollRect.Moved += OnScrolled;

    protected override void OnDestroy() => scrollRect.Moved -= OnScrolled;

    void OnScrolled(Vector2 position)
    {
        Vector2 content = scrollRect.Content.Size, view = scrollRect.Viewport.Size;
        image.Enabled = direction switch
        {
            ArrowDirection.Up => content.Y > view.Y && IsBelow(position.Y, 1),
            ArrowDirection.Down => content.Y > view.Y && IsBelow(0, position.Y),
            ArrowDirection.Left => content.X > view.X && IsBelow(0, position.X),
            _ => content.X > view.X && IsBelow(position.X, 1)
        };
    }

    static bool IsBelow(float value, float limit) => value < limit && !KVOUtilities.Approximately(value, limit);
}
