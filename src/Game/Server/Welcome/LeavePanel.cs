namespace Lanting;

/// <summary>Escape on the first screen: in full screen there is no other way out.</summary>
public sealed class LeavePanel : Panel
{
    public LeavePanel(SceneObject box) : base(box, Place.Center(540, 250), "confirm_exit.title", isSmall: true)
    {
        GameText.Create(View, "Text", Place.Fill(36, 54, 36, 104), "confirm_exit.body", 21, Palette.Ink);
        Button(View, "Stay", Place.BottomLeft(220, 64, 36, 24), "cancel", OnCloseClicked, "ui/button clay");
        Button(View, "Leave", Place.BottomRight(220, 64, 36, 24), "login.quit", KVOApp.Quit);
    }
}
