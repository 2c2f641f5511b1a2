namespace Lanting;

/// <summary>A sign that a click takes, and so does a finger that comes from another one.</summary>
public abstract class SweptIcon(SceneObject box, string picture) : ButtonGridTileIcon(box, picture), IPointerDownHandler
{
    public virtual void OnPointerDown(PointerEvent e) => Scenes.FindFirst<BagSweep>()?.Take(e);

    /// <summary>The finger is drawn over it.</summary>
    public abstract void Sweep();
}
