namespace Lanting.Engine;

/// <summary>
/// Step 8 of a frame: what changed is measured from the inside out, then placed from the outside in. A placed text may need
/// another height, so the two take turns until nothing changes any more.
/// </summary>
static class LayoutPass
{
    const int MostTurns = 8;

    static readonly PriorityQueue<SceneObject, int> ToMeasure = new(), ToPlace = new();
    static readonly HashSet<SceneObject> Waiting = [];
    static readonly List<(Component Part, Vector2 Size)> Watched = [];
    static SceneObject? _busy;

    static LayoutPass() => Statics.OnReset(static () =>
    {
        ToMeasure.Clear();
        ToPlace.Clear();
        Waiting.Clear();
        Watched.Clear();
        _busy = null;
    });

    public static void Mark(SceneObject item)
    {
        if (item != _busy && Waiting.Add(item)) ToMeasure.Enqueue(item, -DepthOf(item));
    }

    public static void ContentChanged(SceneObject item)
    {
        if (Watched.Count == 0 || item.Transform is not RectTransform) return;
        if (item.IsActive && IsLaidOut(item)) Mark(item);
        if (item.Parent is { IsActive: true } parent && parent.Get<LayoutGroup>() != null) Mark(parent);
    }

    /// Rectangles that hang on their parent's edges change their size without being told.
    public static void Watch(Component part)
    {
        Watched.Add((part, part.Rect.Size));
        Mark(part.Owner);
    }

    public static void Unwatch(Component part)
    {
        for (int i = Watched.Count - 1; i >= 0; i--)
            if (Watched[i].Part == part) Watched.RemoveAt(i);
    }

    public static void Run()
    {
        for (int turn = 0; turn < MostTurns; turn++)
        {
            FindResized();
            if (ToMeasure.Count == 0) return;
            while (ToMeasure.TryDequeue(out SceneObject? item, out int depth)) Measure(item, depth);
            while (ToPlace.TryDequeue(out SceneObject? item, out _))
                if (item.Get<LayoutGroup>() is { IsDestroyed: false } group) Place(group);
        }
    }

    public static void Place(LayoutGroup group)
    {
        SceneObject? outer = _busy;
        _busy = group.Owner;
        Guard.Call(group, static placed => ((LayoutGroup)placed).Place());
        _busy = outer;
    }

    static void Measure(SceneObject item, int depth)
    {
        Waiting.Remove(item);
        if (item.IsDestroyed) return;
        LayoutGroup? group = item.Get<LayoutGroup>();
        if (group is { Enabled: true })
        {
            Guard.Call(group, static measured => ((LayoutGroup)measured).Measure());
            ToPlace.Enqueue(item, -depth);
        }
        if (item.Get<FitToContent>() is not { Enabled: true } fit) return;
        _busy = item;
        fit.Apply(group);
        _busy = null;
    }

    static void FindResized()
    {
        for (int i = 0; i < Watched.Count; i++)
        {
            (Component part, Vector2 known) = Watched[i];
            Vector2 size = part.Rect.Size;
            if (known == size) continue;
            Watched[i] = (part, size);
            Mark(part.Owner);
        }
    }

    static bool IsLaidOut(SceneObject item) => item.Get<LayoutGroup>() != null || item.Get<FitToContent>() != null;

    static int DepthOf(SceneObject item)
    {
        int depth = 0;
        for (SceneObject? at = item.Parent; at != null; at = at.Parent) depth++;
        return depth;
    }
}
