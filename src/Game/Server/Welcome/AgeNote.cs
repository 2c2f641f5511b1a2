namespace Lanting;

/// <summary>For whom the game is made.</summary>
public sealed class AgeNote : Panel
{
    public AgeNote(SceneObject box) : base(box, Place.Center(640, 400), "login.age") =>
        GameText.Create(View, "Body", Place.Fill(52, 58, 52, 48), "agreement.age", 20, Palette.Ink, Align.Left);
}
