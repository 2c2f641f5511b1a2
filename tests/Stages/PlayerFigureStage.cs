namespace Lanting;

/// <summary>The wardrobe on both figures, breathing.</summary>
public sealed class PlayerFigureStage : Stage
{
    public override string Scene => "Welcome";
    public override float SecondsToSettle => 4;

    public override IEnumerator Show(Model model)
    {
        SceneObject canvas = Ui.Canvas(Scenes.Active.Root, "Wardrobe", CanvasOrder.Spinner);
        Ui.Image(canvas, "Wall", Place.Fill()).Color = new Color(206, 222, 204);
        for (int i = 0; i < 16; i++)
        {
            SceneObject spot = Ui.Box(canvas, "Set" + i, Place.TopLeft(150, 340, 30 + i % 8 * 155, 10 + i / 8 * 350));
            SceneObject stand = Ui.Box(spot, "Stand", Place.Bottom(10, 10, 20));
            stand.Transform.LocalScale = new Vector3(0.72f);
            Puppet puppet = stand.Add(new Puppet(PlayerFigure.Of(i % PeoplePictures.Avatars), "ZB" + i));
            puppet.Play("idle", true);
        }
        for (int i = 0; i < 16; i++) yield return Pictures.Load(PlayerFigure.GroupOf("ZB" + i));
    }
}
