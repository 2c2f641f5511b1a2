namespace Lanting;

/// <summary>Makes a picture clickable that has no look of a button.</summary>
public sealed class ClickArea(Action clicked) : Component, IPointerClickHandler
{
    public void OnPointerClick(PointerEvent e) => clicked();
}
