namespace Lanting;

public static class SceneObjectExtensions
{
    /// <summary>A new, empty object in the world, below this one.</summary>
    public static SceneObject AddChild(this SceneObject parent, string name)
    {
        SceneObject child = new(name);
        child.SetParent(parent);
        return child;
    }

    /// <summary>Drawn above its siblings, and first to take the pointer.</summary>
    public static void MoveToFront(this SceneObject item)
    {
        if (item.Parent is { } parent) item.SiblingIndex = parent.ChildCount - 1;
    }

    /// <summary>Adds a component that lays out its own object.</summary>
    public static T With<T>(this SceneObject item, Func<SceneObject, T> layout) where T : Component => item.Add(layout(item));
}
