namespace Lanting;

/// <summary>Holds the pieces of interface that hang over things of the island or the map, and makes them deaf while somebody needs the ground alone.</summary>
public sealed class OverlayManager(Canvas canvas, Camera? camera = null) : Component
{
    const float PlingScalePerSize = 1 / 600f;

    readonly List<object> _disableInteractionSources = [];

    public event Action<bool>? InteractionEnabledChangedEvent;

    public bool InteractionDisabled => _disableInteractionSources.Count > 0;

    /// <summary>Hangs a new overlay over a thing. All overlays of one thing share their parent.</summary>
    public T CreateOverlay<T>(SceneObject linked, Template template) where T : Overlay
    {
        OverlayLink link = linked.Get<OverlayLink>() ?? Link(linked);
        return template.Create<T>(link.OverlayParent);
    }

    /// <param name="offset">In the measure of the pling: it grows as the camera draws back, so that its figure stays readable.</param>
    public Pling CreatePling(Template template, Vector3 position, Vector3 offset)
    {
        float scale = MathF.Max(1, (camera?.OrthographicSize ?? 0) * PlingScalePerSize);
        SceneObject pling = template.Create(Owner);
        pling.Transform.Position = position + offset * scale;
        pling.Transform.LocalScale = new Vector3(scale, scale, 1);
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
