/*
 * Lays out the display that stands over the town, with fixed sample values instead of a running
 * game's. Show makes one canvas and hands it to a method for each area: counters, news, quest,
 * menus and bubble. Nothing is yielded until all of them have built their pieces, then it waits
 * for the interface pictures. Disc and Words are the small helpers that the areas share. Counters
 * is also used by ShowroomStage, so a change there shows in both.
 */
namespace Lanting;

/// <summary>What stays over the town while playing: copy from here.</summary>
public sealed class ShowroomDisplayStage : Stage
{
    static readonly Color Edge = new(58, 35, 27);

    /// <summary>
    /// On this scene StageDirector enters neither map nor town, so Show can't count on a game in
    /// the model and doesn't use it.
    /// </summary>
    public override string Scene => "Welcome";
    public override float SecondsToSettle => 5;

    public override IEnumerator Show(Model model)
    {
        SceneObject canvas = Ui.Canvas(Scenes.Active.Root, "Display", CanvasOrder.Spinner);
        _ = new TitleScenery(canvas);
        Counters(canvas);
        News(canvas);
        Quest(canvas);
        Menus(canvas);
        Bubble(canvas);
        // Waiting for the pictures last makes the settling time begin only once they are loaded.
        yield return Pictures.Load(InterfacePictures.Group);
    }

    /// <summary>Counters stand on dark lacquer; the player's face in a ring that shows his progress.</summary>
    internal static void Counters(SceneObject canvas)
    {
        // The plate begins at 56 and the ring covers it up to 100, so the name is inset by 52 and
        // starts at 108, just clear of the ring. The ring is made after the plate to lie over it.
        SceneObject profile = Ui.Image(canvas, "Profile", Place.TopLeft(230, 40, 56, 14), "ui/plate").Owner;
        GameText.Create(profile, "Name", Place.Fill(52, 0, 12, 2), 18, Palette.PaperLight, Align.Left).LocalizedString = Localization.Literal("沈小满");
        SceneObject ring = Ui.Image(canvas, "Ring", Place.TopLeft(88, 88, 12, 8), "ui/ring").Owner;
        // Lies exactly over the ring and is filled around to 0.64, so 64 percent of the circle
        // shows as progress.
        Image progress = Ui.Image(ring, "Progress", Place.Fill(), "ui/ring fill");
        (progress.Kind, progress.Fill) = (ImageKind.FillRadial, 0.64f);
        Ui.Image(ring, "Face", Place.Center(70, 70), "avatar/0");
        GameText.Create(Ui.Image(ring, "Level", Place.Bottom(40, 36, -14), "ui/shield").Owner, "Number", Place.Fill(0, 0, 0, 6), 17, Palette.Ink).LocalizedString = Localization.Integer(16);

        (string Icon, ILocalizedString Value, float Width)[] counters =
        [
            ("currency/Cash Medium", Localization.Integer(1286400), 166), ("currency/Gold Medium", Localization.Integer(368), 112), ("currency/Crane Medium", Localization.Literal("2/3"), 88),
            ("icon/smile", Localization.Percentage(0.86f, 0), 96), ("icon/people", Localization.Literal("940/1,024"), 140), ("icon/jobs", Localization.Literal("716/796"), 124),
        ];
        // The plate ends at 56 + 230 = 286, which leaves 40 before the first counter. Each one
        // moves the next by its own width and a gap of 22: 326, 514, 648, 758, 876, 1038. A wider
        // counter pushes all that follow to the right.
        float left = 326;
        foreach (var (icon, value, width) in counters)
        {
            // The icon path also names the object, so two counters with the same icon would share
            // a name.
            Pieces.Counter(canvas, icon, Place.TopLeft(width, 38, left, 14), icon).LocalizedString = value;
            left += width + 22;
        }
        Ui.IconButton(canvas, "Settings", Place.TopRight(54, 54, 12, 8), "menu/settings", () => { });
    }

    static void News(SceneObject canvas)
    {
        SceneObject news = Ui.Image(canvas, "News", Place.Top(560, 30, 64), "ui/news").Owner;
        Ui.Image(news, "Horn", Place.Left(28, 28, 46), "icon/horn");
        // The line carries colour tags, so Rich is switched on below; PaperLight colours the words
        // outside the tags.
        Text line = Ui.Text(news, "Line", Place.Fill(82, 0, 50, 0), "恭喜 <color=#a6e6c6>云起</color> 求得传说建筑 <color=#ffe9a3>观澜宝塔</color>，隔壁都看傻了！", 15, Align.Left);
        (line.Rich, line.Color) = (true, Palette.PaperLight);
    }

    static void Quest(SceneObject canvas)
    {
        SceneObject quest = Ui.Image(canvas, "Quest", Place.TopLeft(268, 152, 12, 124), "ui/notice head").Owner;
        Ui.Image(quest, "Icon", Place.TopLeft(36, 36, 8, 2), "icon/scroll");
        Words(quest, "Head", Place.TopStrip(32, 6, 50, 14), "试炼 · 闹鬼一说", 17, Palette.PaperLight, Align.Left).Typeface = Typeface.Title;
        // Task and count share one strip, one aligned left and the other right. A long task would
        // run into the count.
        Words(quest, "Task", Place.TopStrip(26, 46, 20, 20), "建造3座商铺", 17, Palette.Ink, Align.Left);
        Words(quest, "Count", Place.TopStrip(26, 46, 20, 20), "(2/3)", 17, Palette.Lacquer, Align.Right);
        SceneObject bar = Ui.Image(quest, "Bar", Place.TopStrip(16, 76, 18, 18), "ui/bar").Owner;
        // The fill of 0.667 is the 2/3 of the count above. Both are written by hand and must
        // change together.
        Image filling = Ui.Image(bar, "Filling", Place.Fill(3, 3, 3, 3), "ui/bar fill");
        (filling.Kind, filling.Fill) = (ImageKind.FillLeft, 0.667f);
        Ui.Image(quest, "Cash", Place.BottomLeft(30, 30, 18, 17), "currency/Cash Medium");
        Words(quest, "Reward", Place.BottomLeft(80, 30, 52, 17), "3,200", 16, Palette.InkSoft, Align.Left);
        GameText.Caption(Ui.IconButton(quest, "Go", Place.BottomRight(86, 40, 16, 13), "ui/button", () => { }), 15).LocalizedString = Localization.Literal("前往");
    }

    /// <summary>A column and a row fold out from small knobs; the word of each disc stands on its lower rim.</summary>
    static void Menus(SceneObject canvas)
    {
        (string Picture, string Word)[] column = [("lottery", "祈愿"), ("fetters", "羁绊"), ("cultivation", "修炼"), ("ranking", "排行")];
        // Discs of 66 stand 78 apart, at 84, 162, 240 and 318 from the top, which leaves gaps of
        // 12. Even indexes, the first and third, get the badge.
        for (int i = 0; i < column.Length; i++) Disc(canvas, column[i].Picture, column[i].Word, Place.TopRight(66, 66, 12, 84 + i * 78), i % 2 == 0);
        // The column ends at 318 + 66 = 384, so the knob at 400 sits 16 below it. Its inset of 25
        // puts its middle at 45 from the right, as for the discs (12 + 33). A fifth disc would
        // need it moved.
        Ui.IconButton(canvas, "FoldUp", Place.TopRight(40, 40, 25, 400), "menu/up", () => { });
        (string Picture, string Word)[] row = [("road", "道路"), ("warehouse", "仓库"), ("map", "地图"), ("quests", "任务"), ("friends", "好友")];
        // Counts from the right edge: the build disc ends at 14 + 112 = 126, and the row starts 12
        // further on, at 138, in steps of 80. Only the quests, index 3, are marked as new.
        for (int i = 0; i < row.Length; i++) Disc(canvas, row[i].Picture, row[i].Word, Place.BottomRight(72, 72, 138 + i * 80, 22), i == 3);
        // The last disc of the row reaches 458 + 72 = 530, so 542 keeps the same gap of 12.
        Ui.IconButton(canvas, "FoldIn", Place.BottomRight(40, 40, 542, 36), "menu/back", () => { });
        Disc(canvas, "build large", "建造", Place.BottomRight(112, 112, 14, 20), false, 22);
        Disc(canvas, "fishing", "垂钓", Place.BottomLeft(80, 80, 16, 22), true);
        Pieces.Counter(canvas, "Left", Place.BottomLeft(112, 34, 112, 48), "icon/clock").LocalizedString = Localization.Literal("01:42:08");
    }

    /// <summary>
    /// The picture serves as the object's name and, behind "menu/", as the path of its image. The
    /// button does nothing when pressed.
    /// </summary>
    static void Disc(SceneObject canvas, string picture, string word, in Place place, bool fresh, float size = 15)
    {
        SceneObject disc = Ui.IconButton(canvas, picture, place, "menu/" + picture, () => { }).Owner;
        // The strip grows with the letters: 21 high for the usual size of 15, 28 for the 22 of the
        // build disc. The outline keeps the light word readable where it crosses the rim.
        Words(disc, "Word", Place.BottomStrip(size + 6, -8), word, size, Palette.PaperLight, Align.Center).Owner.Add(new Outline { Color = Edge, Width = 2.4f });
        if (fresh) Ui.Image(disc, "Fresh", Place.TopRight(24, 24, 0, -3), "ui/badge");
    }

    static void Bubble(SceneObject canvas)
    {
        SceneObject bubble = Ui.Image(canvas, "Bubble", Place.BottomLeft(266, 62, 150, 330), "ui/bubble").Owner;
        // Of its 36 in height, 26 hang below the bubble and 10 overlap it, so that no gap shows
        // between them.
        Ui.Image(bubble, "Tail", Place.BottomLeft(32, 36, 60, -26), "ui/bubble tail");
        Words(bubble, "Line", Place.Fill(16, 4, 16, 10), "谁家炖鱼？香得我账都算错了", 16, Palette.Ink, Align.Center);
        // The two tile signs belong to the canvas, not to the bubble, and don't move with it.
        Ui.Image(canvas, "Profit", Place.BottomRight(64, 64, 170, 300), "tile/Profit");
        Ui.Image(canvas, "Road", Place.BottomRight(56, 56, 300, 250), "tile/MissingRoad");
    }

    /// <summary>
    /// Sets the colour and returns the text, so that callers can go on to change its typeface or
    /// reach its owner.
    /// </summary>
    static Text Words(SceneObject parent, string name, in Place place, string value, float size, Color color, Align align)
    {
        Text text = Ui.Text(parent, name, place, value, size, align);
        text.Color = color;
        return text;
    }
}
