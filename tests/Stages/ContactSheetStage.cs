namespace Lanting;

/// <summary>All pictures of one kind on one sheet, each with its name and drawn by the engine as the game draws it.</summary>
public abstract class ContactSheetStage(string kind, float cell, float scale = 1) : Stage
{
    public override string Scene => "Welcome";
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        SceneObject canvas = Ui.Canvas(Scenes.Active.Root, "ContactSheet", CanvasOrder.Spinner);
        Ui.Image(canvas, "Paper", Place.Fill()).Color = new Color(222, 205, 172);
        string[] names = [.. Pictures.Names.Where(name => name.StartsWith(kind))];
        int columns = (int)(1260 / cell);
        for (int i = 0; i < names.Length; i++)
        {
            SceneObject box = Ui.Box(canvas, names[i], Place.TopLeft(cell - 4, cell + 8, 12 + i % columns * cell, 6 + i / columns * (cell + 12)));
            Sprite sprite = Pictures.Get(names[i]);
            Vector2 size = sprite.Size * Math.Min(scale, Math.Min((cell - 6) / sprite.Size.X, (cell - 6) / sprite.Size.Y));
            Ui.Image(box, "Picture", Place.Top(size.X, size.Y, (cell - size.Y) / 2), names[i]);
            Text text = Ui.Text(box, "Name", Place.BottomStrip(10), names[i][kind.Length..], 8);
            text.Fit = TextFit.Shrink;
            text.Color = Palette.Ink;
        }
        yield return Pictures.Load(InterfacePictures.Group);
    }
}

public sealed class FramePicturesStage() : ContactSheetStage("ui/", 88);
public sealed class MenuPicturesStage() : ContactSheetStage("menu/", 76);
public sealed class IconPicturesStage() : ContactSheetStage("icon/", 100, 2);
public sealed class CurrencyPicturesStage() : ContactSheetStage("currency/", 104);
public sealed class TilePicturesStage() : ContactSheetStage("tile/", 130, 2);
public sealed class SignPicturesStage() : ContactSheetStage("sign/", 130, 2);
public sealed class QuestPicturesStage() : ContactSheetStage("quest/", 130, 2);
public sealed class SurfacePicturesStage() : ContactSheetStage("surface/", 150);
public sealed class AvatarPicturesStage() : ContactSheetStage("avatar/", 130, 2);
public sealed class PortraitPicturesStage() : ContactSheetStage("portrait/", 78);
public sealed class MaterialPicturesStage() : ContactSheetStage("material/", 130);
public sealed class EquipmentPicturesStage() : ContactSheetStage("equipment/", 108);
public sealed class ScenePicturesStage() : ContactSheetStage("scene/", 250);
public sealed class FortunePicturesStage() : ContactSheetStage("wheel/", 200);
public sealed class FishingPicturesStage() : ContactSheetStage("fishing/", 160);
public sealed class PackPicturesStage() : ContactSheetStage("pack/", 200);
