/*
 * Shows a shop window put together from the shared pieces, with sample goods and buttons that do
 * nothing. Show lays scenery, shade and the counters of ShowroomDisplayStage on a canvas, then a
 * framed window that Tabs, Ware, Rewards and Settings fill, each with its own area. Positions are
 * fixed numbers measured from the window's edges, so a piece that grows can run into its
 * neighbour. Show ends when the interface pictures are loaded.
 */
namespace Lanting;

/// <summary>How windows are put together from <see cref="Pieces"/> and named pictures: copy from here.</summary>
public sealed class ShowroomStage : Stage
{
    /// <summary>
    /// Ware picks from this by card index, both for the card's picture and its tag, so it needs an
    /// entry for each card.
    /// </summary>
    static readonly string[] Rarities = ["common", "rare", "epic", "legend", "limited"];

    public override string Scene => "Welcome";
    public override float SecondsToSettle => 6;

    public override IEnumerator Show(Model model)
    {
        SceneObject canvas = Ui.Canvas(Scenes.Active.Root, "Showroom", CanvasOrder.Spinner);
        _ = new TitleScenery(canvas);
        Ui.Image(canvas, "Shade", Place.Fill()).Color = new Color(44, 22, 28, 128);
        // Comes after the shade, so the counters stay bright while the scenery behind them is
        // dimmed.
        ShowroomDisplayStage.Counters(canvas);
        SceneObject window = Ui.Box(canvas, "Window", Place.Center(1130, 572, 0, -26));
        new PopupFrame(window, () => { }).Title = Words("澜汀商铺");
        Tabs(window);
        // The count of five is tied to Rarities and to the lists of keys, tags and names in Ware;
        // a sixth card would run past their ends.
        for (int i = 0; i < 5; i++) Ware(window, i);
        Rewards(window);
        Settings(window);
        yield return Pictures.Load(InterfacePictures.Group);
    }

    static void Tabs(SceneObject window)
    {
        (string Name, string Icon)[] wares = [("民居", "icon/house"), ("商铺", "currency/Cash Smallest"), ("公用", "icon/smile"), ("园景", "icon/flower"), ("宝箱", "sign/GoldChest")];
        TabView tabs = Pieces.Tabs(window, "Tabs", Place.TopStrip(48, 44, 38, 38), 122, [.. wares.Select(ware => Words(ware.Name))]);
        // Icons are matched to tabs by position, which holds because the tabs were made from the
        // same list in the same order.
        for (int i = 0; i < wares.Length; i++) tabs[i].Icon = wares[i].Icon;
        tabs.SetActiveTab(1);
    }

    /// <summary>A card's edge and tag carry its rarity; what cannot be bought yet is grey, locked and says why.</summary>
    static void Ware(SceneObject window, int i)
    {
        string[] keys = ["grassHouse07", "grassHouse16", "grassHouse18", "snowHouse04", "grassLargeHouse01"];
        // Only the last card shows the locked state.
        bool locked = i == 4;
        // Cards of 204 stand 211 apart, a gap of 7. The fifth starts at 38 + 4 * 211 = 882 and
        // ends at 1086, inside the window's 1130.
        SceneObject card = Ui.IconButton(window, "Ware" + i, Place.TopLeft(204, 226, 38 + i * 211, 102), "ui/card " + Rarities[i], () => { }).Owner;
        // Index 3 is the snow house, so it alone stands on snow.
        Ui.Image(card, "Backdrop", Place.TopStrip(132, 11, 12, 12), i == 3 ? "surface/Snow Background" : "surface/Grass Background");
        // The offset of -42 lets the roof rise above the card's upper edge. A locked house is
        // drawn grey below.
        Image house = Ui.Image(card, "House", Place.Top(196, 206, -42));
        (house.Sprite, house.KeepAspect, house.Material) = (TownPictures.Building(keys[i]), true, locked ? Material.Grey : Material.Normal);
        Pieces.Tag(card, "Rarity", Place.TopLeft(64, 36, 4, 5), Rarities[i]).LocalizedString = Words(new[] { "普通", "稀有", "史诗", "传说", "限定" }[i]);
        LocalizedText name = GameText.Create(card, "Name", Place.TopStrip(26, 146, 10, 10), 18, Palette.Ink);
        (name.TextField.Typeface, name.LocalizedString) = (Typeface.Title, Words(new[] { "临水小院", "春来茶馆", "邀月酒楼", "风雪客栈", "观澜大宅" }[i]));
        // The button's look goes with the currency: the card at index 3 costs gold and has the
        // plain button, the others have the golden one.
        Button buy = Ui.IconButton(card, "Buy", Place.Bottom(164, 46, 8), i == 3 ? "ui/button" : "ui/button gold", () => { });
        buy.Interactable = !locked;
        // A locked card shows a lock and the level it needs in place of a price. The others cost
        // 1200 * (i * i + 1), which gives 1,200, 2,400, 6,000 and 12,000.
        if (locked)
        {
            Ui.Image(card, "Lock", Place.Top(50, 50, 56), "icon/lock");
            GameText.Caption(buy, 16).LocalizedString = Words("18级解锁");
        }
        else Pieces.Price(buy, i == 3 ? "currency/Gold Medium" : "currency/Cash Medium").LocalizedString = Localization.Integer(1200 * (i * i + 1));
    }

    static void Rewards(SceneObject window)
    {
        Pieces.Heading(window, "Head", Place.TopLeft(470, 28, 42, 342)).LocalizedString = Words("今日奖赏");
        (string Picture, string Amount, string Edge)[] things =
            [("currency/Cash Large", "4,000", " gold"), ("currency/Gold Large", "5", " jade"), ("material/7", "2", " rare"), ("equipment/18", "1", " epic"), ("sign/PlatinumChest", "1", " legend")];
        // Slots of 88 in steps of 95 run from 40 to 508, which keeps them clear of the options
        // card that begins at 532.
        for (int i = 0; i < things.Length; i++)
            Pieces.Item(window, "Reward" + i, Place.TopLeft(88, 88, 40 + i * 95, 378), Pictures.Get(things[i].Picture), things[i].Edge).LocalizedString = Words(things[i].Amount);
        // The three buttons keep gaps of 8: 40 to 230, 238 to 378 and 386 to 510. A wider one
        // means moving those after it.
        GameText.Caption(Ui.IconButton(window, "Collect", Place.BottomLeft(190, 58, 40, 38), "ui/button gold", () => { }), 23).LocalizedString = Words("全部领取");
        GameText.Caption(Ui.IconButton(window, "Go", Place.BottomLeft(140, 58, 238, 38), "ui/button", () => { }), 23).LocalizedString = Words("前往");
        GameText.Caption(Ui.IconButton(window, "Leave", Place.BottomLeft(124, 58, 386, 38), "ui/button red", () => { }), 23).LocalizedString = Words("退出");
    }

    /// <summary>Rows stand on quiet bands; a red bead says that something is new.</summary>
    static void Settings(SceneObject window)
    {
        // Starts at 532 and is 560 wide, so it ends at 1092 and leaves 38 to the window's right
        // edge, as the first ware does on the left.
        SceneObject card = Ui.Image(window, "Options", Place.TopLeft(560, 192, 532, 338), "ui/card").Owner;
        for (int i = 0; i < 2; i++)
        {
            // The rows start at 16 and 66, each 44 high. The second ends at 110, and the taller
            // last row follows at 118, so another row here would cover it.
            SceneObject row = Ui.Image(card, "Row" + i, Place.TopStrip(44, 16 + i * 50, 16, 16), "ui/band").Owner;
            Ui.Image(row, "Icon", Place.Left(32, 32, 10), i == 0 ? "icon/horn" : "icon/lantern");
            GameText.Create(row, "Name", Place.Left(90, 30, 50), 18, Palette.Ink, Align.Left).LocalizedString = Words(i == 0 ? "音乐" : "音效");
            Ui.Slider(row, "Volume", Place.Fill(140, 12, 20, 12), _ => { }).Value = i == 0 ? 0.7f : 0.9f;
        }
        SceneObject last = Ui.Image(card, "Row2", Place.TopStrip(48, 118, 16, 16), "ui/band").Owner;
        GameText.Create(last, "Name", Place.Left(120, 30, 14), 18, Palette.Ink, Align.Left).LocalizedString = Words("收益提醒");
        // Both states of the switch are shown side by side as plain pictures. The toggle and the
        // input after them are real controls.
        Ui.Image(last, "On", Place.Left(72, 36, 128), "ui/switch on");
        Ui.Image(last, "Off", Place.Left(72, 36, 212), "ui/switch off");
        Ui.Toggle(last, "Agree", Place.Left(36, 36, 300), _ => { }).IsOn = true;
        Ui.Input(last, "Code", Place.Fill(346, 3, 8, 3), "兑换码");
        // The negative offsets push the badge over the card's upper right corner.
        Pieces.Badge(card, "New", Place.TopRight(32, 25, -8, -8)).LocalizedString = Localization.Integer(3);
    }

    /// <summary>
    /// Wraps fixed text for the pieces that take an ILocalizedString; the words are shown as
    /// written here.
    /// </summary>
    static ILocalizedString Words(string text) => Localization.Literal(text);
}
