/*
 * Builds the row of pictures that shows what a reward holds. Of makes a cell for each currency and
 * each collectible, plus one for the buildings together, then sorts the row; Create sizes the box
 * and the constructor draws the halo, amount and name into it. The finished cells go back to the
 * caller, who may restyle them with WriteOnPaper and send them off with FlyHome. FlyHome depends
 * on the collectible type that Of notes on a cell after creating it.
 */
namespace Lanting;

/// <summary>One thing of a reward on its slot, with its amount and name. Money is larger and stands in the middle.</summary>
public sealed class RewardCell : RewardScrollRectItem
{
    const float Large = 176, Small = 136, NameHeight = 46;

    readonly LocalizedText _caption, _amount;
    /// <summary>
    /// Stays null for money and buildings, which is why FlyHome does nothing for them.
    /// </summary>
    CollectibleType? _type;

    RewardCell(SceneObject box, CurrencyType type, Sprite picture, long count, ILocalizedString name) : base(box)
    {
        (Type, Picture) = (type, picture);
        // The box is taller than wide by NameHeight, so its width is the side of the square slot.
        float size = box.Rect.Size.X;
        // The halo is 1.9 slots wide and starts 0.45 above the top, so its middle lies at 0.95 -
        // 0.45 = 0.5, the middle of the slot. It reaches over the neighbours and therefore must
        // not take the pointer.
        Image halo = Ui.Image(Container, "Halo", Place.Top(size * 1.9f, size * 1.9f, -size * 0.45f), "ui/glow");
        (halo.Color, halo.TakesPointer) = (new Color(255, 240, 200, 120), false);
        _amount = Pieces.Prize(Container, "Slot", Place.Top(size, size), size, picture, EdgeOf(type));
        _amount.LocalizedString = Localization.Integer(count);
        _caption = GameText.Title(Container, "Name", Place.BottomStrip(26, 0, -7, -7), 18, Palette.PaperLight);
        _caption.LocalizedString = name;
        // The limit is 160 for a small cell and 200 for a large one, measured at the size the name
        // was just given.
        if (Fonts.Measure(name.Translate(), 18, Typeface.Title).X > size + 24)
        {
            (_caption.TextField.Fit, _caption.TextField.Size) = (TextFit.Wrap, 16); // two lines are easier to read than tiny letters
            _caption.TextField.Rect.Set(Place.BottomStrip(44, -16, -7, -7));
        }
        _caption.Owner.Add(new Outline { Color = Palette.Edge, Width = 2.4f });
        // The slot fills the top of the box and the name the lowest 46, so the slot's centre is 23
        // above the centre of the box.
        Source = box.Add(new CurrencyAnimationSource { PositionType = CurrencyAnimPositionType.RawPosition, Offset = new Vector3(0, NameHeight / 2, 0) });
    }

    public CurrencyType Type { get; }
    public Sprite Picture { get; }
    public CurrencyAnimationSource Source { get; }

    /// <summary>Cells for all that a reward holds, from left to right.</summary>
    public static List<RewardCell> Of(Reward reward, SceneObject row)
    {
        List<RewardCell> cells = [];
        // Amounts below 1 get no cell, and the cast cuts fractions: 2.7 is shown as 2.
        foreach (Currency money in reward.Currencies.WithoutNegative())
            if (money.Value >= 1) cells.Add(Create(row, money.ToCurrencyType(), $"currency/{money.Name} Special", (long)money.Value, money.Title));
        foreach (Collectible thing in reward.Collectibles)
        {
            cells.Add(Create(row, TypeOf(thing.Type), thing.Picture, thing.Count, thing.Title));
            // TypeOf turns several collectible types into card, so the exact type has to be kept
            // for FlyHome.
            cells[^1]._type = thing.Type;
        }
        if (reward.Buildings.Count > 0)
        {
            // The currency made here lends only its title; the amount is the length of the list.
            cells.Add(Create(row, CurrencyType.Building, "currency/Building Special", reward.Buildings.Count, new Currency(nameof(CurrencyType.Building), reward.Buildings.Count).Title));
            cells[^1].ShowBuilding(reward.Buildings[0].BaseKey);
        }
        // Half of the small cells, rounded down, go left of the money. With three small ones and
        // cash, one stands on the left and two on the right.
        List<RewardCell> small = cells.FindAll(cell => !IsLarge(cell.Type));
        cells = [.. small.Take(small.Count / 2), .. cells.Where(cell => IsLarge(cell.Type)), .. small.Skip(small.Count / 2)];
        // The boxes were added in the order of the reward, so the scene has to be brought into the
        // order of the list.
        for (int place = 0; place < cells.Count; place++) cells[place].Owner.SiblingIndex = place;
        return cells;
    }

    /// <summary>Names are light for the dark behind a great reward. On a small plate they are ink, and each thing says how often it is there.</summary>
    public void WriteOnPaper()
    {
        // The sign is put before whatever text is there, so this is to be called once per cell.
        _amount.LocalizedString = Localization.Concat(Localization.Literal("×"), _amount.LocalizedString!);
        _caption.TextField.Color = Palette.Ink;
        _caption.Owner.Need<Outline>().Enabled = false;
    }

    /// <summary>Materials, equipment and pieces of cards fly to the bag. Money does when it is credited.</summary>
    public void FlyHome()
    {
        if (_type == CollectibleType.Material) CurrencyAnimator.Instance.OnSuiPianAdd(Picture, Source);
        if (_type == CollectibleType.Piece) CurrencyAnimator.Instance.OnZhuangbeiAdd(Picture, Source);
        if (_type == CollectibleType.CardPiece) CurrencyAnimator.Instance.OnCardAdd(Picture, Source);
    }

    protected override void OnStart() => Source.Initialize(this);

    /// <summary>The first of them stands for all.</summary>
    void ShowBuilding(string key)
    {
        // Without an asset, a sample, a tile or a sprite the general building picture stays.
        if (BuildingsAssetCollection.GetAsset(key)?.Sample.Get<GridTile>()?.SpriteRenderer.Sprite is not { } sprite) return;
        SceneObject slot = Container.Find("Slot")!;
        slot.Find("Picture")!.Active = false;
        SceneObject picture = Ui.Box(slot, "Building", Place.Fill(16, 6, 16, 42));
        // As the first child it lies beneath the other parts of the slot.
        picture.SiblingIndex = 0;
        picture.Add(new BuildingImage { AllowUpscale = true }).Initialize(sprite, null);
    }

    static RewardCell Create(SceneObject row, CurrencyType type, string picture, long count, ILocalizedString name)
    {
        // Boxes come out 176 by 222 or 136 by 182.
        float size = IsLarge(type) ? Large : Small;
        SceneObject box = Ui.Box(row, type.ToString(), Place.Center(size, size + NameHeight));
        RewardCell cell = box.Add(new RewardCell(box, type, Pictures.Get(picture), count, name));
        cell.ResetAnimation(false);
        return cell;
    }

    static bool IsLarge(CurrencyType type) => type is CurrencyType.Cash or CurrencyType.Gold;

    static CurrencyType TypeOf(CollectibleType type) => type switch
    {
        CollectibleType.Material => CurrencyType.suiPian,
        CollectibleType.Piece => CurrencyType.zhuangBei,
        _ => CurrencyType.card
    };

    static string EdgeOf(CurrencyType type) => type switch
    {
        CurrencyType.Cash => " legend",
        CurrencyType.Gold or CurrencyType.zhuangBei => " epic",
        CurrencyType.Building => " jade",
        CurrencyType.card => " common",
        _ => " rare"
    };
}
