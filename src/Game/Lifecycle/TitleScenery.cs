namespace Lanting;

/// <summary>The water at dawn with the game's name above it. Splash and welcome scene share it, so one passes into the other.</summary>
public sealed class TitleScenery
{
    public TitleScenery(SceneObject canvas)
    {
        Ui.Image(canvas, "Water", Place.Fill()).Color = new Color(46, 124, 146);
        Text name = Ui.Text(canvas, "Name", Place.Center(800, 240, 0, 150), "澜汀", 180);
        name.Typeface = Typeface.Title;
        name.Color = Palette.PaperLight;
    }
}
