namespace Lanting;

/// <summary>The views of a friend's town.</summary>
public sealed class FriendScene : TownScene
{
    /// <summary>All that can open there.</summary>
    static readonly Template[] Popups = [GenericPopup.Template, SettingsPopup.Template, VRPMenuPopup.Template];

    public FriendScene(SceneObject root) : base(root, Popups)
    {
        GuestDisplay = Display.Add(new GuestDisplay(Display, Windows));
        Complete(GuestDisplay);
    }

    public GuestDisplay GuestDisplay { get; }
}
