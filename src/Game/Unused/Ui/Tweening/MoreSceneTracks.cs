/*
 * Switches or animates things of the scene: components, objects, particles, trails, cameras and
 * animated sprites. On-and-off tracks supply a bool, and their base class writes it only when it
 * differs from the present one. Camera size and frame rate are plain numbers. The viewport and the
 * trail need steps of their own and override the update.
 */
namespace Lanting;

public sealed class CanvasGroupInteractableTweenerTrack(CanvasGroup canvasGroup) : SwitchTweenerTrack<CanvasGroup>(canvasGroup)
{
    protected override bool Value { get => Component.Interactable; set => Component.Interactable = value; }
}

/// <summary>
/// Affects one component; the scene object track below switches a whole object.
/// </summary>
public sealed class ComponentToggleTweenerTrack(Component component) : SwitchTweenerTrack<Component>(component)
{
    protected override bool Value { get => Component.Enabled; set => Component.Enabled = value; }
}

public sealed class CameraOrthographicSizeTweenerTrack(Camera camera) : FloatTweenerTrack<Camera>(camera)
{
    protected override float Value { get => Component.OrthographicSize; set => Component.OrthographicSize = value; }
}

public sealed class CameraViewPortRectTweenerTrack(Camera camera) : TweenerTrack<Camera, RectF>(camera)
{
    protected override RectF Value { get => Component.Viewport; set => Component.Viewport = value; }

    protected override void UpdateComponentValue(float evaluatedTime)
    {
        // Corner and size are blended separately. From (0, 0, 1, 1) to (0.5, 0, 0.5, 1), half time
        // gives (0.25, 0, 0.75, 1), so the right edge stays at 1.
        Vector2 corner = From.Min + (To.Min - From.Min) * evaluatedTime;
        Value = new RectF(corner.X, corner.Y, From.Width + (To.Width - From.Width) * evaluatedTime, From.Height + (To.Height - From.Height) * evaluatedTime);
    }
}

/// <summary>
/// From off to on, the object stays inactive until the end; from on to off, it goes inactive as
/// soon as the time leaves the start.
/// </summary>
public sealed class SceneObjectToggleTweenerTrack(SceneObject item) : SwitchTweenerTrack<SceneObject>(item)
{
    protected override bool Value { get => Component.Active; set => Component.Active = value; }
}

public sealed class ParticleSystemToggleTweenerTrack(ParticleSystem particles) : SwitchTweenerTrack<ParticleSystem>(particles)
{
    /// <summary>
    /// Play and Stop are commands, not a stored flag. As the base class compares with IsPlaying
    /// first, a system that already plays is not told to play at each update.
    /// </summary>
    protected override bool Value
    {
        get => Component.IsPlaying;
        set
        {
            if (value) Component.Play();
            else Component.Stop();
        }
    }
}

/// <summary>Cuts off the trail of what has just jumped to another place.</summary>
public sealed class TrailRendererClearTweenerTrack(Trail trail) : TweenerTrack<Trail, bool, bool>(trail)
{
    /// <summary>
    /// Clears at the start too, so that a trail left from before is not drawn across the jump.
    /// </summary>
    protected override void ResetDynamicFromValue() => Component.Clear();

    protected override void UpdateComponentValue(float evaluatedTime)
    {
        if (IsAtEnd(evaluatedTime)) Component.Clear();
    }
}

/// <summary>
/// Changes how fast the frames follow each other, not which frame is shown.
/// </summary>
public sealed class AnimatedSpriteFrameRateTweenerTrack(AnimatedSpriteBase sprite) : FloatTweenerTrack<AnimatedSpriteBase>(sprite)
{
    protected override float Value { get => Component.FPS; set => Component.FPS = value; }
}
