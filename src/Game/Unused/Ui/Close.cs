namespace Lanting;

/// <summary>Hides its own object when its button is clicked.</summary>
public sealed class Close : Component
{
    public void OnCloseClick() => Owner.Active = false;
}
