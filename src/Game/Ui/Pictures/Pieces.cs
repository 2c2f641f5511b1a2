namespace Lanting;

/// <summary>
/// What windows are put together from: one method a piece, with the pictures, distances and colours that belong to it.
/// The stage Showroom shows them all in use.
/// </summary>
public static class Pieces
{
    public const float TailLength = 17;

    /// <summary>The crane's number among the faces.</summary>
    const int Crane = 9;

    static readonly Color Grain = new(255, 255, 255, 107);

    /// <summary>The big framed sheet. Content begins 36 from its sides, 44 below its upper edge.</summary>
    public static SceneObject Sheet(SceneObject parent, string name, in Place place)
    {
        SceneObject sheet = Ui.Image(parent, name, place, "ui/panel").Owner;
        SceneObject paper = Ui.Box(sheet, "Paper", Place.Fill(26, 25, 26, 34));
        paper.Add(new ClipArea());
        Passive(Ui.Image(paper, "Hills", Place.BottomStrip(150), "ui/hills"));
        Image grain = Passive(Ui.Image(paper, "Grain", Place.Fill(), "ui/fibres"));
        (grain.Kind, grain.Color) = (ImageKind.Tiled, Grain);
        return sheet;
    }

    /// <summary>A row of tabs on its golden line, 48 high.</summary>
    public static TabView Tabs(SceneObject parent, string name, in Place place, float tabWidth, params ILocalizedString[] captions)
    {
        SceneObject row = Ui.Box(parent, name, place);
        SceneObject box = Ui.Box(row, "Tabs", Place.BottomLeft(tabWidth * captions.Length, 46, 0, 2));
        TabView tabs = box.Add(new TabView(box, tabWidth, captions));
        Passive(Ui.Image(row, "Line", Place.BottomStrip(4), "ui/line"));
        return tabs;
    }

    /// <summary>A number over the town on dark lacquer; its icon stands over the left end.</summary>
    public static LocalizedText Counter(SceneObject parent, string name, in Place place, string icon)
    {
        SceneObject pill = Ui.Image(parent, name, place, "ui/pill").Owner;
        Passive(Ui.Image(pill, "Icon", Place.Left(42, 42, -14, 1), icon));
        LocalizedText number = GameText.Create(pill, "Number", Place.Fill(30, 0, 14, 3), 18, Palette.PaperLight, Align.Right);
        number.TextField.Fit = TextFit.Shrink;
        return number;
    }

    /// <summary>An amount on a button. Money stands on dark lacquer: gold on gold would drown.</summary>
    public static LocalizedText Price(Button button, string icon, float width = 112)
    {
        SceneObject plate = Passive(Ui.Image(button.Owner, "Price", Place.Center(width, 28, 0, 3), "ui/price")).Owner;
        Passive(Ui.Image(plate, "Icon", Place.Left(32, 32, 5), icon));
        LocalizedText amount = GameText.Create(plate, "Amount", Place.Fill(38, 0, 10, 1), 18, Palette.PaperLight);
        amount.TextField.Fit = TextFit.Shrink;
        return amount;
    }

    /// <summary>Writes an amount on such a price or counter, and puts its currency's picture beside it.</summary>
    public static void ShowAmount(LocalizedText number, Currency currency)
    {
        number.Owner.Parent!.Find("Icon")!.Need<Image>().Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(currency, CurrencySpriteSize.Medium);
        number.LocalizedString = Localization.Integer(currency.Value);
    }

    /// <summary>One thing in a hollow of the paper, its amount in the lower corner. Edge: "", " gold", " rare" …</summary>
    public static LocalizedText Item(SceneObject parent, string name, in Place place, Sprite? picture, string edge = "")
    {
        SceneObject slot = Ui.Image(parent, name, place, "ui/slot" + edge).Owner;
        Image thing = Passive(Ui.Image(slot, "Picture", Place.Fill(10, 7, 10, 13)));
        (thing.Sprite, thing.KeepAspect) = (picture, true);
        LocalizedText amount = GameText.Create(slot, "Amount", Place.BottomStrip(22, 6, 8, 9), 18, Palette.PaperLight, Align.Right);
        amount.Owner.Add(new Outline { Color = Palette.Ink, Width = 2 });
        return amount;
    }

    /// <summary>One thing that the player gets, with its amount on a plate below it, where no icon disturbs the digits.</summary>
    public static LocalizedText Prize(SceneObject parent, string name, in Place place, float size, Sprite? picture, string edge)
    {
        SceneObject slot = Ui.Image(parent, name, place, "ui/slot" + edge).Owner;
        Image thing = Passive(Ui.Image(slot, "Picture", Place.Fill(size * 0.1f, size * 0.07f, size * 0.1f, size * 0.3f)));
        (thing.Sprite, thing.KeepAspect) = (picture, true);
        SceneObject plate = Passive(Ui.Image(slot, "Plate", Place.BottomStrip(size * 0.22f, size * 0.065f, size * 0.08f, size * 0.08f), "ui/price")).Owner;
        LocalizedText amount = GameText.Create(plate, "Amount", Place.Fill(5, 0, 5, 1), MathF.Round(size * 0.175f), Palette.PaperLight);
        amount.TextField.Fit = TextFit.Shrink;
        return amount;
    }

    /// <summary>Rarity in colour, shape and word: "common", "rare", "epic", "legend", "limited".</summary>
    public static LocalizedText Tag(SceneObject parent, string name, in Place place, string rarity)
    {
        SceneObject tag = Passive(Ui.Image(parent, name, place, "ui/tag " + rarity)).Owner;
        return GameText.Title(tag, "Word", Place.Fill(8, 4, 8, 12), 15, Palette.PaperLight);
    }

    /// <summary>Head of a section, with a fine line to the right.</summary>
    public static LocalizedText Heading(SceneObject parent, string name, in Place place)
    {
        SceneObject row = Ui.Box(parent, name, place);
        LocalizedText words = GameText.Create(row, "Words", Place.Fill(), 19, Palette.Ink, Align.Left);
        words.TextField.Typeface = Typeface.Title;
        Passive(Ui.Image(row, "Line", Place.Fill(120, 8, 0, 8), "ui/divider")).KeepAspect = true;
        return words;
    }

    /// <summary>A number below its red bead; hide the bead when there is nothing new.</summary>
    public static LocalizedText Badge(SceneObject parent, string name, in Place place)
    {
        LocalizedText number = GameText.Create(Passive(Ui.Image(parent, name, place, "ui/badge wide")).Owner, "Number", Place.Fill(3, 0, 3, 3), 13, Color.White);
        number.TextField.Fit = TextFit.Shrink;
        return number;
    }

    /// <summary>Stands in for a list without rows: one of the cranes says why.</summary>
    public static SceneObject Nothing(SceneObject parent, string name, in Place place, string words)
    {
        SceneObject box = Ui.Box(parent, name, place);
        Passive(Ui.Image(box, "Face", Place.Center(104, 104, 0, 58))).Sprite = PeoplePictures.Avatar(Crane);
        GameText.Create(box, "Words", new Place(new Vector2(0, 0.5f), new Vector2(1, 0.5f), new Vector2(0.5f, 1), new Vector2(0, -8), new Vector2(0, 90)), words, 21, Palette.InkSoft);
        return box;
    }

    /// <summary>One of the cranes has a word on a short list.</summary>
    public static SceneObject Remark(SceneObject parent, string name, in Place place, string words)
    {
        SceneObject row = Ui.Box(parent, name, place);
        Passive(Ui.Image(row, "Face", Place.Left(84, 84))).Sprite = PeoplePictures.Avatar(Crane);
        SceneObject bubble = Passive(Ui.Image(row, "Bubble", Place.Fill(106, 6, 0, 6), "ui/bubble")).Owner;
        TailOnLeft(bubble);
        GameText.Create(bubble, "Words", Place.Fill(18, 5, 18, 9), words, 18, Palette.Ink, Align.Left);
        return row;
    }

    /// <summary>Towards whoever speaks beside a bubble.</summary>
    public static void TailOnLeft(SceneObject bubble) =>
        Passive(Ui.Image(Ui.Box(bubble, "Tail", Place.Left(25, 22, -TailLength)), "Picture", Place.Center(22, 25), "ui/bubble tail")).Transform.LocalAngles = new Vector3(0, 0, -90);

    /// <summary>Only to look at: what lies behind it gets the pointer.</summary>
    public static Image Passive(Image image)
    {
        image.TakesPointer = false;
        return image;
    }

    /// <summary>In as many lines as there is room for; only what is longer shrinks.</summary>
    public static void FitInto(Text words, float size)
    {
        (words.Size, words.Fit) = (size, TextFit.Wrap);
        if (words.PreferredSize.Y > words.Rect.Size.Y) words.Fit = TextFit.Shrink;
    }
}
