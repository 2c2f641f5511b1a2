namespace Lanting;

/// <summary>Two people talking: the speaker in full light, the listener a step back. Copy from here.</summary>
public sealed class ShowroomTalkStage : Stage
{
    public override string Scene => "Welcome";
    public override float SecondsToSettle => 5;

    public override IEnumerator Show(Model model)
    {
        yield return Pictures.Load("portrait 2");
        yield return Pictures.Load("portrait 12");
        SceneObject canvas = Ui.Canvas(Scenes.Active.Root, "Talk", CanvasOrder.Spinner);
        _ = new TitleScenery(canvas);
        Ui.Image(canvas, "Shade", Place.Fill()).Color = new Color(34, 30, 60, 120);
        Image listener = Ui.Image(canvas, "Listener", Place.BottomLeft(446, 502, 70, 150), "portrait/2 surprised");
        listener.Color = new Color(178, 172, 188);
        Ui.Image(canvas, "Speaker", Place.BottomRight(480, 540, 70, 150), "portrait/12 scared");

        SceneObject sheet = Ui.Image(canvas, "Sheet", Place.BottomStrip(196, 14, 78, 78), "ui/dialogue").Owner;
        SceneObject ribbon = Ui.Image(sheet, "Ribbon", Place.TopRight(260, 46, 60, -16), "ui/ribbon").Owner;
        GameText.Create(ribbon, "Name", Place.Fill(44, 0, 44, 10), 22, Palette.PaperLight).LocalizedString = Localization.Literal("更夫老莫");
        GameText.Create(sheet, "Line", Place.Fill(56, 44, 56, 44), 25, Palette.Ink, Align.TopLeft).LocalizedString =
            Localization.Literal("三更天，我刚敲完锣，井里就有人喊我的名字！\n它说：“老莫——你又——忘了——关门——”");
        yield return Pictures.Load(InterfacePictures.Group);
    }
}
