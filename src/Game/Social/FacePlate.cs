namespace Lanting;

/// <summary>A player's face in its ring, with the level on a shield below.</summary>
public sealed class FacePlate
{
    readonly Image _face;
    readonly Text _level;

    /// <param name="place">A square.</param>
    public FacePlate(SceneObject parent, string name, in Place place)
    {
        SceneObject ring = Pieces.Passive(Ui.Image(parent, name, place, "ui/ring")).Owner;
        float size = ring.Rect.Size.X;
        _face = Pieces.Passive(Ui.Image(ring, "Face", Place.Center(size * 0.8f, size * 0.8f)));
        SceneObject shield = Pieces.Passive(Ui.Image(ring, "Shield", Place.Bottom(size * 0.44f, size * 0.4f, -size * 0.1f), "ui/shield")).Owner;
        _level = Ui.Text(shield, "Level", Place.Fill(2, 0, 2, size * 0.07f), "", Math.Max(13, size * 0.19f));
        (_level.Color, _level.Fit) = (Palette.Ink, TextFit.Shrink);
    }

    public void Show(int icon, int level)
    {
        _face.Sprite = PeoplePictures.Avatar(icon);
        _level.ShowNumber(level);
    }
}
