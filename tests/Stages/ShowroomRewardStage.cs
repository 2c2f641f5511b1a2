/*
 * Builds a reward screen from fixed samples, without using the model. Show lays it down from back
 * to front: scenery, a dark shade, warm glow and rays, the ribbon with its headline, a row of
 * prizes with halos, and the button. The order of creation is the order of the layers, so moving a
 * line can hide a piece. Only then does it wait for the pictures.
 */
namespace Lanting;

/// <summary>A moment with a stage of its own: rays turn, petals fall, rewards stand in slots of their rarity. Copy from here.</summary>
public sealed class ShowroomRewardStage : Stage
{
    public override string Scene => "Welcome";
    public override float SecondsToSettle => 5;

    public override IEnumerator Show(Model model)
    {
        SceneObject canvas = Ui.Canvas(Scenes.Active.Root, "Reward", CanvasOrder.Spinner);
        _ = new TitleScenery(canvas);
        Ui.Image(canvas, "Shade", Place.Fill()).Color = new Color(38, 22, 28, 205);
        Ui.Image(canvas, "Warmth", Place.Center(1500, 1100, 0, 30), "ui/glow").Color = new Color(255, 190, 90, 150);
        Ui.Image(canvas, "Rays", Place.Center(1500, 1500, 0, 30), "scene/rays").Color = new Color(255, 255, 255, 110);
        SceneObject ribbon = Ui.Image(canvas, "Ribbon", Place.Top(780, 150, 50), "scene/ribbon").Owner;
        // The bottom inset of 34 lifts the headline above the middle of the ribbon.
        Text head = Ui.Text(ribbon, "Head", Place.Fill(bottom: 34), "恭喜获得", 50);
        (head.Typeface, head.Color, head.LowerColor) = (Typeface.Title, new Color(255, 246, 207), Palette.Gold);
        head.Owner.Add(new Outline { Color = new Color(78, 36, 24), Width = 3 });
        (string Picture, string Amount, string Edge, float Size)[] things =
            [("currency/GoldKey Special", "5", " rare", 136), ("currency/Cash Special", "250,000", " legend", 184), ("currency/Gold Special", "40", " epic", 184), ("material/7", "3", " rare", 136)];
        // Half the width of the row, so that it stands centred: 136 + 184 + 184 + 136 and three
        // gaps of 20 make 700. Other sizes or another prize need a new start.
        float left = -350;
        foreach (var (picture, amount, edge, size) in things)
        {
            // Place.Center takes the middle of a piece, hence left + size / 2: -282, -102, 102 and
            // 282. The halo is 1.9 times the slot and made before its prize, to shine out from
            // behind it.
            Ui.Image(canvas, "Halo", Place.Center(size * 1.9f, size * 1.9f, left + size / 2, 0), "ui/glow").Color = new Color(255, 240, 200, 120);
            Pieces.Prize(canvas, picture, Place.Center(size, size, left + size / 2), size, Pictures.Get(picture), edge).LocalizedString = Localization.Literal(amount);
            left += size + 20;
        }
        GameText.Caption(Ui.IconButton(canvas, "Take", Place.Bottom(240, 66, 84), "ui/button gold", () => { }), 28).LocalizedString = Localization.Literal("收下");
        yield return Pictures.Load(InterfacePictures.Group);
    }
}
