namespace Lanting;

/// <summary>Holds the pieces of interface that hang over things of the island or the map, and makes them deaf while somebody needs the ground alone.</summary>
public sealed class OverlayManager(Canvas canvas) : Component
{
    readonly List<object> _disableInteractionSources = [];

    public event Action<bool>? InteractionEnabledChangedEvent;

    public bool InteractionDisabled => _disableInteractionSources.Count > 0;

    /// <summary>Hangs a new overlay over a thing. All overlays of one thing share their parent.</summary>
    public T CreateOverlay<T>(SceneObject linked, Template template) where T : Overlay
    {
        OverlayLink link = linked.Get<OverlayLink>() ?? Link(linked);
        return template.Create<T>(link.OverlayParent);
    }

    public Pling CreatePling(Template template, Vector3 position)
    {
        SceneObject pling = template.Create(Owner);
        pling.Transform.Position = position;
        return pling.Need<Pling>();
    }

    public void DisableInteractionRequest(object source)
    {
        _disableInteractionSources.Add(source);
        canvas.TakesPointer = false;
        InteractionEnabledChangedEvent?.Invoke(false);
    }

    public void EnableInteractionRequest(object source)
    {
        _disableInteractionSources.Remove(source);
        if (InteractionDisabled) return;
        canvas.TakesPointer = true;
        InteractionEnabledChangedEvent?.Invoke(true);
    }

    OverlayLink Link(SceneObject linked)
    {
        SceneObject parent = new($"Overlay({linked.Name})", Place.Center(0, 0));
        parent.SetParent(Owner);
        OverlayLink link = linked.Add<OverlayLink>();
        link.Initialize(parent);
        return link;
    }
}
