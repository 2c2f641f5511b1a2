/*
 * Sets up its own camera and a grid of walkers, a row for each value of Wear, after hiding the
 * canvases it finds so that they do not cover the view.
 */
using Lanting.Art;

namespace Lanting;

/// <summary>People from nearer than a player comes: a row for each calling, coming and going.</summary>
public sealed class CrowdStage : Stage
{
    const int Columns = 16;
    const float Width = 34, Depth = 40;

    public override string Scene => "Welcome";
    public override float SecondsToSettle => 0.5f;

    public override IEnumerator Show(Model model)
    {
        foreach (Canvas canvas in Scenes.FindAll<Canvas>()) canvas.Owner.Active = false;
        Wear[] callings = Enum.GetValues<Wear>();
        SceneObject root = new("Crowd"), view = new("Camera");
        view.Transform.LocalPosition = new Vector3(0, 0, -1000);
        // Half the height of the rows, so that they just fill the view: ten callings at 40 give a
        // size of 200, which is 400 from top to bottom.
        view.Add(new Camera { OrthographicSize = callings.Length * Depth / 2, Background = new Color(0xD8, 0xC4, 0xA0), Depth = 50 });
        view.SetParent(root);
        for (int row = 0; row < callings.Length; row++)
            for (int column = 0; column < Columns; column++)
            {
                SceneObject place = new("Walker", new Vector2((column - (Columns - 1) / 2f) * Width, ((callings.Length - 1) / 2f - row) * Depth + 8));
                // Headings repeat over four columns as 0, 3, 0, 1.
                place.Add(new Walker(Villager.Of(callings[row], column)) { Heading = column % 4 == 3 ? 1 : column % 2 * 3 });
                place.SetParent(root);
            }
        root.SetParent(Scenes.Active.Root);
        yield return Pictures.Load(TownPictures.Common);
    }
}
