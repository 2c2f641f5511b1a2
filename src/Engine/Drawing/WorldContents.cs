using System.Runtime.InteropServices;

namespace Lanting.Engine;

/// <summary>What a camera's world holds, in tree order. It is gathered anew only after something came, went or changed places:
/// what merely moves is found in one list.</summary>
sealed class WorldContents
{
    readonly List<Renderer> _renderers = [];
    int _seen = -1;

    /// Counts whatever may change the list of any world. It only grows, so that no list of an earlier game looks fresh.
    public static int Changes { get; set; }

    public ReadOnlySpan<Renderer> Renderers => CollectionsMarshal.AsSpan(_renderers);
    public List<Canvas> Canvases { get; } = [];

    /// <param name="worlds">Those of all cameras: one in another belongs to its own camera alone.</param>
    public void Refresh(SceneObject world, List<SceneObject> worlds)
    {
        if (_seen == Changes) return;
        _seen = Changes;
        _renderers.Clear();
        Canvases.Clear();
        Gather(world, worlds);
    }

    void Gather(SceneObject item, List<SceneObject> worlds)
    {
        if (!item.IsActive) return;
        foreach (Component component in item.Components)
        {
            if (!component.GetsFrames) continue;
            if (component.Is(Hooks.HoldsCanvas))
            {
                if (component is Canvas { Order: CanvasOrder.World } canvas) Canvases.Add(canvas);
                return;
            }
            if (component.Is(Hooks.Draws) && component is Renderer renderer) _renderers.Add(renderer);
        }
        foreach (SceneObject child in item.Children)
            if (worlds.Count == 1 || !worlds.Contains(child)) Gather(child, worlds);
    }
}
