/*
 * Lays out the pictures whose names begin with one prefix in a grid on a paper-coloured canvas.
 * The stages at the end differ in prefix and, for two of them, in the largest cell. Show picks the
 * names, CellFor finds the cell with which they fit, SizeIn the size of each picture in it, and
 * the load of the interface group is awaited last.
 */
namespace Lanting;

/// <summary>All pictures of one kind on one sheet, each with its name and drawn by the engine as the game draws it.</summary>
public abstract class ContactSheetStage(string kind, float largest = 130) : Stage
{
    const float Width = 1268, Height = 712, Caption = 12;

    public override string Scene => "Welcome";
    public override float SecondsToSettle => 5;

    public override IEnumerator Show(Model model)
    {
        SceneObject canvas = Ui.Canvas(Scenes.Active.Root, "ContactSheet", CanvasOrder.Spinner);
        Ui.Image(canvas, "Paper", Place.Fill()).Color = new Color(222, 205, 172);
        string[] names = [.. Pictures.Names.Where(name => name.StartsWith(kind))];
        float cell = CellFor(names.Length);
        // Must round down as CellFor does, or the rows would not be those it counted.
        int columns = (int)(Width / cell);
        for (int i = 0; i < names.Length; i++)
        {
            SceneObject box = Ui.Box(canvas, names[i], Place.TopLeft(cell - 4, cell + Caption - 4, 8 + i % columns * cell, 4 + i / columns * (cell + Caption)));
            // In a cell of 130 a sprite with a border is 124 wide and 0.7 of that high, or of its
            // own height up to 124 if top and bottom have no border. One without a border is
            // scaled to fit, so 256 by 128 becomes 124 by 62.
            Vector2 size = SizeIn(cell - 6, Pictures.Get(names[i]));
            Ui.Image(box, "Picture", Place.Top(size.X, size.Y, (cell - size.Y) / 2), names[i]);
            Text text = Ui.Text(box, "Name", Place.BottomStrip(Caption), names[i][kind.Length..], 8);
            (text.Fit, text.Color) = (TextFit.Shrink, Palette.Ink);
        }
        yield return Pictures.Load(InterfacePictures.Group);
    }

    /// <summary>The largest cell with which all fit on the sheet.</summary>
    float CellFor(int count)
    {
        // Shrinks by one until the rows fit the height. With 50 pictures, 127 gives 9 columns and
        // 6 rows, 834 high, which is too much; 126 gives 10 columns and 5 rows, 690 high, and is
        // taken. Without pictures the largest cell stays.
        float cell = largest;
        while (MathF.Ceiling(count / MathF.Floor(Width / cell)) * (cell + Caption) > Height) cell--;
        return cell;
    }

    /// <summary>Frames are stretched, as in use.</summary>
    static Vector2 SizeIn(float cell, Sprite sprite) =>
        sprite.Border != default ? new Vector2(cell, sprite.Border.Top + sprite.Border.Bottom == 0 ? Math.Min(cell, sprite.Size.Y) : cell * 0.7f)
            : sprite.Size * Math.Min(cell / sprite.Size.X, cell / sprite.Size.Y);
}

public sealed class FramePicturesStage() : ContactSheetStage("ui/");
public sealed class MenuPicturesStage() : ContactSheetStage("menu/");
public sealed class IconPicturesStage() : ContactSheetStage("icon/");
public sealed class CurrencyPicturesStage() : ContactSheetStage("currency/");
public sealed class TilePicturesStage() : ContactSheetStage("tile/");
public sealed class SignPicturesStage() : ContactSheetStage("sign/");
public sealed class QuestPicturesStage() : ContactSheetStage("quest/");
public sealed class SurfacePicturesStage() : ContactSheetStage("surface/");
public sealed class AvatarPicturesStage() : ContactSheetStage("avatar/");
public sealed class PortraitPicturesStage() : ContactSheetStage("portrait/");
public sealed class MaterialPicturesStage() : ContactSheetStage("material/");
public sealed class EquipmentPicturesStage() : ContactSheetStage("equipment/");
public sealed class ScenePicturesStage() : ContactSheetStage("scene/", 250);
public sealed class FortunePicturesStage() : ContactSheetStage("wheel/", 200);
public sealed class FishingPicturesStage() : ContactSheetStage("fishing/");
public sealed class PackPicturesStage() : ContactSheetStage("pack/");
