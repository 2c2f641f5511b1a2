namespace Lanting;

/// <summary>One thing of a reward on its slot, with its amount and name. Money is larger and stands in the middle.</summary>
public sealed class RewardCell : RewardScrollRectItem
{
    const float Large = 176, Small = 136, NameHeight = 46;

    readonly LocalizedText _caption;

    RewardCell(SceneObject box, int slot, Sprite picture, string edge, string amount, ILocalizedString name) : base(box)
    {
        (Slot, Picture) = (slot, picture);
        float size = box.Rect.Size.X;
        Image halo = Ui.Image(Container, "Halo", Place.Top(size * 1.9f, size * 1.9f, -size * 0.45f), "ui/glow");
        (halo.Color, halo.TakesPointer) = (new Color(255, 240, 200, 120), false);
        LocalizedText number = Pieces.Item(Container, "Slot", Place.Top(size, size), picture, edge);
        number.LocalizedString = Localization.Literal(amount);
        number.TextField.Rect.Set(Place.BottomStrip(size / 4, -size * 0.05f, -20, -20));
        (number.TextField.Size, number.TextField.Align, number.TextField.Fit) = (size / 4.6f, Align.Center, TextFit.Shrink);
        (number.TextField.Typeface, number.TextField.Color, number.TextField.LowerColor) = (Typeface.Title, Palette.Gilded, Palette.Gold);
        _caption = GameText.Create(Container, "Name", Place.BottomStrip(26, 0, -7, -7), 18, Palette.PaperLight);
        (_caption.TextField.Typeface, _caption.TextField.Fit, _caption.LocalizedString) = (Typeface.Title, TextFit.Shrink, name);
        _caption.Owner.Add(new Outline { Color = Palette.Edge, Width = 2.4f });
        Source = box.Add(new CurrencyAnimationSource { PositionType = CurrencyAnimPositionType.RawPosition, Offset = new Vector3(0, NameHeight / 2, 0) });
    }

    public int Slot { get; }
    public Sprite Picture { get; }
    public CurrencyAnimationSource Source { get; }

    /// <summary>Cells for all that a pack holds, from left to right.</summary>
    public static List<RewardCell> Of(RewardPack pack, SceneObject row)
    {
        List<int> slots = [.. Enumerable.Range(0, RewardPack.SlotCount).Where(slot => pack.Amount(slot) > 0)];
        List<int> small = slots.FindAll(slot => slot > 1);
        slots = [.. small.Take(small.Count / 2), .. slots.Where(slot => slot <= 1), .. small.Skip(small.Count / 2)];
        return slots.ConvertAll(slot =>
        {
            float size = slot <= 1 ? Large : Small;
            SceneObject box = Ui.Box(row, $"Slot{slot}", Place.Center(size, size + NameHeight));
            (string picture, string edge, ILocalizedString name) = LookOf(slot, pack.Item(slot));
            RewardCell cell = box.Add(new RewardCell(box, slot, Pictures.Get(picture), edge, slot <= 1 ? Localization.Integer(pack.Amount(slot)).Translate() : "×" + pack.Amount(slot), name));
            if (slot == RewardPack.BuildingSlot && pack.Buildings.Count > 0) cell.ShowBuilding(pack.Buildings[0]);
            cell.ResetAnimation(false);
            return cell;
        });
    }

    /// <summary>Names are light for the dark behind a great reward. In a window they are ink.</summary>
    public void WriteOnPaper()
    {
        _caption.TextField.Color = Palette.Ink;
        _caption.Owner.Need<Outline>().Enabled = false;
    }

    protected override void OnStart() => Source.Initialize(this);

    /// <summary>The first of them stands for all.</summary>
    void ShowBuilding(string key)
    {
        if (BuildingsAssetCollection.GetAsset(key)?.Sample.Get<GridTile>()?.SpriteRenderer.Sprite is not { } sprite) return;
        SceneObject slot = Container.Find("Slot")!;
        slot.Find("Picture")!.Active = false;
        SceneObject picture = Ui.Box(slot, "Building", Place.Fill(8, 8, 8, 22));
        picture.SiblingIndex = 0;
        picture.Add(new BuildingImage { AllowUpscale = true }).Initialize(sprite, null);
    }

    static (string Picture, string Edge, ILocalizedString Name) LookOf(int slot, int item) => slot switch
    {
        _ when RewardPack.CurrencyOf(slot) is { } money => ($"currency/{money} Special", slot switch { 0 => " legend", 1 => " epic", _ => " rare" }, new Currency(money, 0).Title),
        RewardPack.MaterialSlot => ($"material/{item}", " rare", Localization.Key($"material.{item + 1:00}")),
        RewardPack.PieceSlot => ($"equipment/{item}", " epic", Localization.Key($"outfit.{item / 3:00}.{(item % 3) switch { 0 => "hat", 1 => "robe", _ => "ornament" }}")),
        RewardPack.BuildingSlot => ("currency/Building Special", " jade", Localization.Key("reward.buildings")),
        _ => ("currency/card Special", " common", Localization.Key("reward.card"))
    };
}
