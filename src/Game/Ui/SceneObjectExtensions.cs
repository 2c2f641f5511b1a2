namespace Lanting;

public static class SceneObjectExtensions
{
    /// <summary>Drawn above its siblings, and first to take the pointer.</summary>
    public static void MoveToFront(this SceneObject item)
    {
        if (item.Parent is { } parent) item.SiblingIndex = parent.ChildCount - 1;
    }

    /// <summary>Adds a component that lays out its own object.</summary>
    public static T With<T>(this SceneObject item, Func<SceneObject, T> layout) where T : Component => item.Add(layout(item));
}
