/*
 * Leads through a breakthrough in two views that replace each other: one sets the needed herbs
 * against those held, the other compares the old rank with the new. Show fills the first from the
 * current rank and unlocks the button if the herbs suffice. A click lets Cultivation make the
 * step, and only if that succeeds does the second view open. Both views leave through the callback
 * given to the constructor. Initialize has to come before Show, which reads shops and herbs from
 * the game.
 */
namespace Lanting;

/// <summary>The step to the next rank: three herbs, where they are found, and afterwards what has changed.</summary>
public sealed class TuPoPanelContrl : Component
{
    readonly PracticeScene _scene;
    readonly SceneObject _asking, _success;
    readonly Image[] _pictures = new Image[3];
    /// <summary>
    /// The last array holds four lines in a fixed order: speed and income before, then speed and
    /// income now.
    /// </summary>
    readonly LocalizedText[] _names = new LocalizedText[3], _amounts = new LocalizedText[3], _properties;
    readonly LocalizedText _words, _reached;
    readonly Button _advance;
    Game _game = null!;

    public TuPoPanelContrl(SceneObject box, PracticeScene scene, Action back)
    {
        _scene = scene;
        _asking = Ui.Box(box, "Asking", Place.Fill());
        Pieces.Heading(_asking, "Heading", Place.TopStrip(30, 2, 60)).LocalizedString = Localization.Key("breakthrough.title");
        WayBack = Ui.IconButton(_asking, "Back", Place.TopLeft(48, 48, 0, -8), "menu/back", back);
        for (int i = 0; i < 3; i++)
        {
            // Offsets of -180, 0 and 180 centre the three places on the page.
            SceneObject place = Ui.Box(_asking, $"Need{i}", Place.Top(150, 170, 60, (i - 1) * 180));
            _amounts[i] = Pieces.Item(place, "Slot", Place.Top(118, 118), null, " rare");
            _pictures[i] = place.Find("Slot/Picture")!.Need<Image>();
            _names[i] = GameText.Create(place, "Name", Place.BottomStrip(28, 14), 19, Palette.Ink);
        }
        _words = GameText.Create(_asking, "Words", Place.TopStrip(82, 234, 10, 10), 17, Palette.InkSoft);
        // Apart from the buttons that lead here and that follow: a second click on those buys nothing.
        _advance = Ui.IconButton(_asking, "TuPo", Place.Bottom(280, 68, 0), "ui/button gold", OnAdvanceClicked);
        GameText.Caption(_advance, "practice.breakthrough", 30);

        _success = Ui.Box(box, "Success", Place.Fill());
        Ui.Image(_success, "Rays", Place.Center(420, 420, 0, 70), "scene/rays").TakesPointer = false;
        GameText.Create(_success, "Head", Place.TopStrip(36, 18), "breakthrough.done", 24, Palette.InkSoft);
        _reached = GameText.Create(_success, "Rank", Place.TopStrip(70, 60), 56, Palette.Lacquer);
        _reached.TextField.Typeface = Typeface.Title;
        _reached.Owner.Add(new Outline { Color = Palette.PaperLight, Width = 3 });
        SceneObject before = Column("Before", "breakthrough.before", -136), now = Column("Now", "breakthrough.now", 136);
        Pieces.Passive(Ui.Image(_success, "Arrow", Place.Center(44, 44, 0, -44), "icon/arrow")).Transform.LocalAngles = new Vector3(0, 0, -90);
        // Goes through the columns first and the heights second, which gives the order in which
        // OnAdvanceClicked writes its lines. Swapping the two would mix old and new values.
        _properties = [.. new[] { before, now }.SelectMany(column => new[] { 46f, 78f }.Select(top => GameText.Create(column, $"Line{top}", Place.TopStrip(28, top, 8, 8), 18, Palette.Ink)))];
        // Hides this view before going back; the callback then reads the new rank for the main
        // page.
        GameText.Caption(Ui.IconButton(_success, "Ok", Place.Bottom(220, 68, 0), "ui/button", () =>
        {
            _success.Active = false;
            back();
        }), "ok", 28);
    }

    /// <summary>
    /// It belongs to the asking view and vanishes with it, so after a breakthrough Ok is the way
    /// out.
    /// </summary>
    public Button WayBack { get; }

    public void Initialize(Game game) => _game = game;

    /// <summary>
    /// Begins with the asking view each time, whatever was open before.
    /// </summary>
    public void Show()
    {
        (_asking.Active, _success.Active) = (true, false);
        CultivationRank rank = CultivationRank.Current;
        // Counts along the three prepared places, so a rank must not list more than three
        // materials.
        int slot = 0;
        List<ILocalizedString> words = [];
        foreach (int herb in rank.Materials)
        {
            ILocalizedString name = Localization.Key($"material.{herb + 1:00}");
            _pictures[slot].Sprite = Pictures.Get($"material/{herb}");
            (_names[slot].LocalizedString, _amounts[slot].LocalizedString) = (name, Localization.Literal($"{UserInfo.GetXLSP(herb)}/{rank.Herbs}"));
            _amounts[slot++].TextField.Color = UserInfo.GetXLSP(herb) >= rank.Herbs ? Palette.PaperLight : Palette.Short;
            // The sentence takes pairs of herb name and shop name. A herb that no shop yields
            // still adds an empty text, or the later names would slip into the wrong gaps. Shops
            // count herbs from 1, hence herb + 1.
            words.AddRange([name, _game.Properties.AllCommercialBuildings.Find(shop => shop.SuiPianBuilding == herb + 1)?.LocalizedName ?? Localization.EmptyLocalizedString]);
        }
        _words.LocalizedString = Localization.Format(Localization.Key("practice.materials"), [.. words]);
        // Set only when the page is shown; the click still depends on what BreakThrough answers.
        _advance.Interactable = _game.Cultivation.HasHerbs;
    }

    void OnAdvanceClicked()
    {
        // Read before the step, because afterwards Current gives the new rank and the comparison
        // would lose its left side.
        CultivationRank before = CultivationRank.Current;
        // At the highest rank a message takes the place of the step, and the asking view stays.
        if (before.Number == CultivationRank.Highest)
        {
            ThirdManager.ShowMessage("practice.top_rank");
            return;
        }
        // A refused step changes nothing on the page.
        if (!_game.Cultivation.BreakThrough()) return;
        CultivationRank now = CultivationRank.Current;
        AudioManager.PlayFanfare(Clip.BreakThrough);
        _scene.Burst();
        // The new rank starts with an empty ring. The main page would redraw it only on return,
        // while the beads are in view already.
        _scene.ShowProgress(0);
        (_asking.Active, _success.Active) = (false, true);
        _reached.LocalizedString = now.Name;
        // Two lines for each rank, the old one first, to match the layout of _properties.
        ILocalizedString[] lines = [.. new[] { before, now }.SelectMany(rank => new[]
        {
            Localization.Format(Localization.Key("practice.speed"), Localization.Integer(rank.BuildSpeed)),
            Localization.Format(Localization.Key("practice.income"), Localization.Integer(rank.Income))
        })];
        for (int i = 0; i < lines.Length; i++) _properties[i].LocalizedString = lines[i];
    }

    SceneObject Column(string name, string key, float x)
    {
        SceneObject column = Ui.Image(_success, name, Place.Center(236, 122, x, -44), "ui/band").Owner;
        GameText.Create(column, "Head", Place.TopStrip(28, 10), key, 19, Palette.InkSoft);
        return column;
    }
}
