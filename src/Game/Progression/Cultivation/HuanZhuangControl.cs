/*
 * Builds and runs the page where the player looks at, wears and sells clothes. _curType, the open
 * tab, and _selectIndex, the chosen set, together name one piece; tabs and cells change them, and
 * the buttons act on them. Wearing and selling go through Wardrobe, and the page is then redrawn
 * from its state: UpdateTypes paints the tabs and the grid, UpDateBeiBao the grid alone, ShowEquip
 * the strip of worn pieces. Initialize must come before a sale is asked for, and Show fills the
 * page.
 */
namespace Lanting;

/// <summary>The chest of clothes: hats, robes and ornaments, what they do, and what the player wears.</summary>
public sealed class HuanZhuangControl : Component
{
    const int Columns = 5;
    const float CellWidth = 114, CellHeight = 78, LargestLetters = 16, SmallestLetters = 13;

    /// <summary>
    /// Slots and Words run in parallel, and _types, _typeWords and _curEquip follow the same index.
    /// A new order must be made in both lists, or a tab's word no longer fits its clothes.
    /// </summary>
    static readonly OutfitSlot[] Slots = [OutfitSlot.Hat, OutfitSlot.Robe, OutfitSlot.Ornament];
    static readonly string[] Words = ["hat", "robe", "ornament"];

    readonly PracticeScene _scene;
    readonly Image[] _types = new Image[3], _curEquip = new Image[3];
    readonly LocalizedText[] _typeWords = new LocalizedText[3];
    /// <summary>
    /// The index is the number of the set. A cell shows that set's piece for the open tab, so a
    /// change of tab repaints the cells and builds none.
    /// </summary>
    readonly (Image Slot, Image Picture, LocalizedText Count, SceneObject Worn)[] _cells = new (Image, Image, LocalizedText, SceneObject)[Wardrobe.Sets];
    readonly LocalizedText _wornBonus, _pieceBonus, _setBonus;
    readonly Button _wear, _sell, _sellSpares;
    OutfitSlot _curType;
    /// <summary>
    /// -1 while nothing is chosen, which keeps the wear and sell buttons off.
    /// </summary>
    int _selectIndex = -1;
    Game _game = null!;

    public HuanZhuangControl(SceneObject box, PracticeScene scene)
    {
        _scene = scene;
        SceneObject worn = Ui.Image(box, "Worn", Place.TopStrip(76), "ui/band").Owner;
        for (int i = 0; i < 3; i++)
        {
            Pieces.Item(worn, $"Worn{i}", Place.Left(60, 60, 10 + i * 66), null, " gold");
            // Pieces.Item hands back only the count, so the picture is looked up by path; the name
            // must match the one given just above.
            _curEquip[i] = worn.Find($"Worn{i}/Picture")!.Need<Image>();
        }
        _wornBonus = GameText.Create(worn, "Bonus", Place.Fill(216, 4, 14, 6), 17, Palette.Ink, Align.Left);

        for (int i = 0; i < 3; i++)
        {
            // A copy for each round: the click handler would otherwise capture i, which all rounds
            // share and which is 3 after the loop.
            OutfitSlot slot = Slots[i];
            Button type = Ui.IconButton(box, Words[i], Place.TopLeft(136, 42, i * 142, 84), "ui/button paper", () => OnTypeClick(slot));
            _types[i] = type.Owner.Need<Image>();
            _typeWords[i] = GameText.Create(type.Owner, "Word", Place.Fill(10, 2, 10, 7), $"wardrobe.{Words[i]}", 19, Palette.Ink);
        }
        _sellSpares = Ui.IconButton(box, "SellSpares", Place.TopRight(150, 42, 0, 84), "ui/button paper", OnSellSparesClick);
        GameText.Create(_sellSpares.Owner, "Word", Place.Fill(10, 2, 10, 7), "wardrobe.sell_spares", 18, Palette.Ink).TextField.Fit = TextFit.Shrink;
        // Room for three rows of five. It ends at 132 + 234 = 366, just above the line of text at
        // 370, so a fourth row would run into the words.
        SceneObject chest = Ui.Box(box, "Chest", Place.TopLeft(Columns * CellWidth, 3 * CellHeight, 0, 132));
        for (int i = 0; i < Wardrobe.Sets; i++) _cells[i] = CreateCell(chest, i);

        _pieceBonus = GameText.Create(box, "Piece", Place.TopStrip(24, 370, 4, 250), "wardrobe.choose", 17, Palette.Ink, Align.Left);
        _setBonus = GameText.Create(box, "Set", Place.TopStrip(64, 394, 4, 250), 15, Palette.InkSoft, Align.TopLeft);
        _pieceBonus.TextField.Fit = TextFit.Shrink;
        _wear = Ui.IconButton(box, "Wear", Place.BottomRight(118, 62, 0, 0), "ui/button gold", OnEquipClick);
        _sell = Ui.IconButton(box, "Sell", Place.BottomRight(118, 62, 124, 0), "ui/button paper", OnSaleClick);
        GameText.Caption(_wear, "wardrobe.wear", 24);
        GameText.Create(_sell.Owner, "Caption", Place.Fill(12, 2, 12, 8), "wardrobe.sell", 22, Palette.Ink).TextField.Fit = TextFit.Shrink;
    }

    public void Initialize(Game game) => _game = game;

    public void Show()
    {
        // This also redraws the grid, so only the strip of worn pieces is left to do.
        UpdateTypes();
        ShowEquip();
    }

    (Image, Image, LocalizedText, SceneObject) CreateCell(SceneObject chest, int set)
    {
        // Set 7 lands in column 7 % 5 = 2 and row 7 / 5 = 1, at 228 across and 78 down. Each cell
        // is 8 narrower and 6 lower than its place in the grid, which leaves the gaps.
        LocalizedText count = Pieces.Item(chest, $"Set{set}", Place.TopLeft(CellWidth - 8, CellHeight - 6, set % Columns * CellWidth, set / Columns * CellHeight), null);
        SceneObject cell = chest.Find($"Set{set}")!;
        // The button covers sets the player lacks as well, so that their bonus can be read.
        cell.Add<Button>().Clicked += () => SetSelect(set);
        SceneObject worn = Pieces.Passive(Ui.Image(cell, "Worn", Place.TopRight(26, 26, -2, -4), "icon/tick")).Owner;
        return (cell.Need<Image>(), cell.Find("Picture")!.Need<Image>(), count, worn);
    }

    void OnTypeClick(OutfitSlot slot)
    {
        // A tap on the open tab keeps the choice. Another tab drops it, since the same set number
        // would mean a different piece there.
        if (_curType == slot) return;
        AudioManager.Play(Clip.ToggleClick);
        (_curType, _selectIndex) = (slot, -1);
        UpdateTypes();
    }

    void UpdateTypes()
    {
        for (int i = 0; i < 3; i++)
        {
            bool isChosen = Slots[i] == _curType;
            _types[i].Sprite = Pictures.Get(isChosen ? "ui/button" : "ui/button paper");
            _typeWords[i].TextField.Color = isChosen ? Palette.PaperLight : Palette.Ink;
        }
        UpDateBeiBao();
    }

    /// <summary>Pieces that the player lacks are shades; a tap still tells what they would be.</summary>
    void UpDateBeiBao()
    {
        // Negative when nothing is worn in this slot, so that no cell matches it.
        int worn = WornEquipment.Current[_curType];
        for (int set = 0; set < _cells.Length; set++)
        {
            int held = Wardrobe.Held(set, _curType);
            _cells[set].Picture.Sprite = Pictures.Get($"equipment/{Wardrobe.PieceOf(set, _curType)}");
            // The worn piece keeps its full colour even when Held gives 0 for it.
            _cells[set].Picture.Color = held > 0 || set == worn ? Color.White : new Color(120, 96, 80, 110);
            _cells[set].Count.LocalizedString = held > 0 ? Localization.Literal($"×{held}") : Localization.EmptyLocalizedString;
            _cells[set].Worn.Active = set == worn;
            _cells[set].Slot.Sprite = Pictures.Get(set == _selectIndex ? "ui/slot gold" : "ui/slot");
        }
        _sellSpares.Interactable = Wardrobe.Spares.Count > 0;
        // A set may be chosen without being held: it is described, but can be neither worn nor
        // sold.
        _wear.Interactable = _sell.Interactable = _selectIndex >= 0 && Wardrobe.Held(_selectIndex, _curType) > 0;
        if (_selectIndex >= 0) Describe(_selectIndex);
        else (_pieceBonus.LocalizedString, _setBonus.LocalizedString) = (Localization.Key("wardrobe.choose"), Localization.EmptyLocalizedString);
    }

    void SetSelect(int set)
    {
        AudioManager.Play(Clip.ToggleClick);
        _selectIndex = set;
        UpDateBeiBao();
    }

    void Describe(int set)
    {
        _pieceBonus.LocalizedString = Localization.Format(Localization.Key("labelled"), Wardrobe.NameOf(set, _curType), Wardrobe.BonusOf(set, _curType));
        // The text takes four values in this order: the names of hat, robe and ornament as Slots
        // lists them, then the bonus of the whole set.
        _setBonus.LocalizedString = Localization.Format(Localization.Key("outfit.set_card"),
            [.. Slots.Select(slot => Wardrobe.NameOf(set, slot)), Wardrobe.BonusOfSet(set)]);
        Fit(_setBonus.TextField);
    }

    void ShowEquip()
    {
        WornEquipment worn = WornEquipment.Current;
        for (int i = 0; i < 3; i++)
        {
            // An empty slot only hides its picture; the old sprite stays unseen until something is
            // worn there again.
            _curEquip[i].Owner.Active = worn[Slots[i]] >= 0;
            if (worn[Slots[i]] >= 0) _curEquip[i].Sprite = Pictures.Get($"equipment/{Wardrobe.PieceOf(worn[Slots[i]], Slots[i])}");
        }
        // The whole set is tested before the single pieces, because a player in a whole set wears
        // pieces too and would get the wrong text.
        _wornBonus.LocalizedString = !worn.IsAny ? Localization.Key("outfit.none")
            : worn.IsWholeSet ? Localization.Concat(Localization.Format(Localization.Key("outfit.set"), worn.Description), Localization.Key("wardrobe.set_only"))
            : Localization.Format(Localization.Key("outfit.pieces"), worn.Description);
        Fit(_wornBonus.TextField);
    }

    /// <summary>In the largest letters that leave room for all lines.</summary>
    static void Fit(Text words)
    {
        // Tries 16, 15, 14 and 13 and stops at the first size for which FitInto leaves the text
        // wrapping. If none does, the words stay as the try at 13 left them.
        for (float size = LargestLetters; size >= SmallestLetters; size--)
        {
            Pieces.FitInto(words, size);
            if (words.Fit == TextFit.Wrap) return;
        }
    }

    void OnEquipClick()
    {
        // Wear answers false when nothing was put on, and then sound, scene and page stay as they
        // were.
        if (_selectIndex < 0 || !Wardrobe.Wear(_selectIndex, _curType)) return;
        AudioManager.Play(Clip.PutOn);
        // Has to stand between Wear and UpdateTypes: it reads what is worn now, and the redraw
        // below shows the tab and choice it leaves.
        LayOutNext(_selectIndex);
        _scene.Dress();
        _scene.Pulse();
        ShowEquip();
        UpdateTypes();
    }

    /// <summary>Only a whole set is seen: its next piece lies ready below the same button.</summary>
    void LayOutNext(int set)
    {
        // After the hat of set 4 is put on, with its robe held and its ornament not, next is 1:
        // the robe's tab opens with set 4 still chosen, and another click wears the robe. When no
        // piece is left to put on, the tab stays, and the choice goes only if none of the chosen
        // piece is held any more.
        int next = Array.FindIndex(Slots, slot => WornEquipment.Current[slot] != set && Wardrobe.Held(set, slot) > 0);
        if (next >= 0) _curType = Slots[next];
        else if (Wardrobe.Held(set, _curType) == 0) _selectIndex = -1;
    }

    /// <summary>The question names the piece it was asked for: neither a click beside it nor another page changes what is sold.</summary>
    void OnSaleClick()
    {
        if (_selectIndex < 0) return;
        (int set, OutfitSlot slot) = (_selectIndex, _curType);
        _game.PopupManager.RequestPopup(new GenericPopupRequest("equipment_sale", enqueue: false) { WantsClick = true }
            .SetTexts(Wardrobe.NameOf(set, slot), Localization.Format(Localization.Key("outfit.sell"), Localization.Integer(Wardrobe.PriceOf(set, slot))))
            .SetIcon(Pictures.Get($"equipment/{Wardrobe.PieceOf(set, slot)}"))
            .SetGreenOkButton(() => OnSaleSuccess(set, slot))
            .SetRedCancelButton());
    }

    void OnSellSparesClick()
    {
        (int count, int price) = Wardrobe.Spares;
        _game.PopupManager.RequestPopup(new GenericPopupRequest("equipment_sale_spares", enqueue: false) { WantsClick = true }
            .SetTexts(Localization.Key("wardrobe.sell_spares"), Localization.Format(Localization.Key("wardrobe.spares"), Localization.Integer(count), Localization.Integer(price)))
            .SetGreenOkButton(() =>
            {
                // SellSpares is given neither the count nor the price from the question; Wardrobe
                // works them out itself.
                Wardrobe.SellSpares(_game.GameState, this);
                // The worn strip is left alone; the counts, shades and buttons of the grid are
                // drawn anew.
                UpDateBeiBao();
            })
            .SetRedCancelButton());
    }

    void OnSaleSuccess(int set, OutfitSlot slot)
    {
        // False means that nothing was sold, so there is nothing to redraw.
        if (!Wardrobe.Sell(set, slot, _game.GameState, this)) return;
        // The choice is dropped only when the last such piece went and it is still the chosen one.
        // With two held, the first sale leaves it chosen, ready for the second; a piece chosen
        // while the question was open stays chosen as well.
        if (Wardrobe.Held(set, slot) == 0 && _selectIndex == set && _curType == slot) _selectIndex = -1;
        UpDateBeiBao();
    }
}
