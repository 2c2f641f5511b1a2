namespace Lanting;

/// <summary>A reward as it comes out of a chest: buildings large and with their worth, landmarks in a shower of sparks.</summary>
public sealed class TreasureChestRewardItem : RewardItem
{
    const float CurrencyMaxImageWidth = 112, BuildingMaxImageWidth = 225;

    readonly ParticleSystem _particles;
    readonly SceneObject _price;
    readonly Image _priceIcon;
    readonly LocalizedText _priceAmount, _name;
    float _maxImageWidth;

    public TreasureChestRewardItem(SceneObject box) : base(box)
    {
        Ui.Image(Container, "Card", Place.Fill(-6, -6, -6, -18), "ui/card gold").Owner.SiblingIndex = 0;
        (Text.TextField.Typeface, Text.TextField.Size) = (Typeface.Title, 28);
        _name = GameText.Create(Container, "Name", Place.BottomStrip(28, -3), 20, Palette.InkSoft);
        _particles = Ui.Box(Container, "Sparks", Place.Center(0, 0)).Add(new ParticleSystem(new ParticleLook
        {
            Picture = "ui/light", Rate = 24, Loops = true, Life = (0.6f, 1.2f), Speed = (30, 90), Size = (0.2f, 0.6f), Area = new Vector2(180, 140),
            InWorld = false, Material = Material.Additive, Colors = [Palette.Gilded, Palette.Gold, new Color(242, 185, 63, 0)]
        }));
        _price = Pieces.Passive(Ui.Image(Container, "Price", Place.TopRight(112, 32), "ui/pill")).Owner;
        _priceIcon = Pieces.Passive(Ui.Image(_price, "Icon", Place.Left(32, 32, 0, 1)));
        _priceAmount = GameText.Create(_price, "Amount", Place.Fill(32, 0, 10, 3), 16, Palette.PaperLight);
        _priceAmount.TextField.Fit = TextFit.Shrink;
    }

    protected override float MaxImageWidth => _maxImageWidth;

    public override void Initialize(RewardItemData data)
    {
        bool isBuilding = data.BuildingProperties != null;
        _maxImageWidth = isBuilding ? BuildingMaxImageWidth : CurrencyMaxImageWidth;
        // Its worth as the last page adds it up. One more of a kind may cost the player ink jade.
        Currency worth = data.BuildingProperties?.BaseConstructionCost ?? Currency.Invalid;
        _price.Active = worth.IsValid;
        if (_price.Active)
        {
            _priceIcon.Sprite = Pictures.Get($"currency/{worth.ToCurrencyType()} Medium");
            _priceAmount.LocalizedString = Localization.Integer(worth.Value);
        }
        // A count makes room for what is counted.
        Text.TextField.Rect.Set(Place.BottomStrip(36, data.Name == null ? 0 : 25, 8, 8));
        _name.LocalizedString = data.Name;
        _particles.Owner.Active = data.BuildingProperties is LandmarkBuildingProperties;
        if (_particles.Owner.Active) _particles.Play();
        base.Initialize(data);
    }
}
