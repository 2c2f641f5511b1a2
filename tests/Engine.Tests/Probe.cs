/*
 * Gives the tests a component that logs its hooks as "name word" lines, and short ways to build
 * objects below the root of the always loaded scene. The list belongs to the test, so several
 * probes can write to one and show their order.
 */
namespace Lanting.Engine.Tests;

/// <summary>Writes down which hooks and pointer events reach it.</summary>
sealed class Probe(string name, List<string> told) : Component,
    IPointerDownHandler, IPointerUpHandler, IPointerClickHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IPointerEnterHandler, IPointerExitHandler, IScrollHandler
{
    /// <summary>
    /// Lets a test act from inside a hook. What it throws leaves through that hook.
    /// </summary>
    public Action<string>? React { get; init; }

    protected override void OnCreate() => Tell("create");
    protected override void OnEnable() => Tell("enable");
    protected override void OnStart() => Tell("start");
    protected override void OnDisable() => Tell("disable");
    protected override void OnDestroy() => Tell("destroy");
    protected override void OnPause(bool paused) => Tell(paused ? "pause" : "resume");
    protected override void OnQuit() => Tell("quit");

    public void OnPointerDown(PointerEvent e) => Tell("down");
    public void OnPointerUp(PointerEvent e) => Tell("up");
    public void OnPointerClick(PointerEvent e) => Tell("click");
    public void OnBeginDrag(PointerEvent e) => Tell("begin");
    public void OnDrag(PointerEvent e) => Tell("drag");
    public void OnEndDrag(PointerEvent e) => Tell("end");
    public void OnPointerEnter(PointerEvent e) => Tell("enter");
    public void OnPointerExit(PointerEvent e) => Tell("exit");
    public void OnScroll(PointerEvent e) => Tell("scroll");

    void Tell(string what)
    {
        // Written before React runs, so the reaction finds its own line in the list, and lines it
        // causes come after.
        told.Add($"{name} {what}");
        React?.Invoke(what);
    }
}

static class Trees
{
    public static SceneObject Child(SceneObject? parent, string name, Vector2 at = default)
    {
        // Name and position are set before the object joins its parent.
        SceneObject child = new(name, at);
        child.SetParent(parent);
        return child;
    }

    /// <summary>
    /// Read anew at each use, so it is not kept from one host to the next.
    /// </summary>
    public static SceneObject Root => Scenes.Always.Root;
}
