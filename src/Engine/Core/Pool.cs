namespace Lanting.Engine;

/// Lists that are handed out again, for walks that must survive changes of the tree.
static class Pool<T>
{
    static readonly Stack<List<T>> Free = new();

    public static List<T> Take() => Free.TryPop(out List<T>? list) ? list : [];

    public static void Return(List<T> list)
    {
        list.Clear();
        Free.Push(list);
    }
}
