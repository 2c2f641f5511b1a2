namespace Lanting;

/// <summary>A player's whole figure in a painted window, in what he wears.</summary>
public sealed class FigureWindow
{
    /// <summary>Of the figure in a window 440 high.</summary>
    const float Scale = 0.84f, Height = 440;

    readonly DressedFigure _figure;

    public FigureWindow(SceneObject parent, string name, in Place place)
    {
        SceneObject box = Ui.Box(parent, name, place), valley = Ui.Box(box, "Valley", Place.Fill(6, 6, 6, 6));
        valley.Add(new ClipArea());
        Ui.Image(valley, "Ground", Place.Center(500, 560, 0, 16), "scene/practice").TakesPointer = false;
        Ui.Image(valley, "Glow", Place.Center(400, 420, 0, -10), "ui/glow").TakesPointer = false;
        float part = box.Rect.Size.Y / Height;
        SceneObject stand = Ui.Box(valley, "Figure", Place.Bottom(10, 10, 34 * part));
        _figure = new DressedFigure(stand);
        stand.Transform.LocalScale = new Vector3(Scale * part);
        Ui.Image(box, "Rim", Place.Fill(), "ui/window").TakesPointer = false;
    }

    /// <param name="icon">His face.</param>
    public void Dress(int icon, WornEquipment worn) => _figure.Dress(icon, worn);
}
