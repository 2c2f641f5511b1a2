/*
 * Shows the first currency still to be collected, with its amount and icon on a plate. Initialize
 * ties the sign to a behaviour, whose CollectedEvent then makes UpdateContent read RemainingProfit
 * anew; OnDestroy unties it.
 */
namespace Lanting;

/// <summary>What an exchange still has to pay, one tap each, and how to have it all at once.</summary>
public sealed class MultiTapCollectGridTileIcon : BagIcon
{
    readonly LocalizedText _amountText;
    readonly Image _currencyIcon;
    readonly SceneObject _hint;
    MultiTapProfitCollectBehaviour? _behaviour;

    public MultiTapCollectGridTileIcon(SceneObject box) : base(box, "tile/MultiTapCollect")
    {
        SceneObject plate = Ui.Image(box, "Plate", Place.Bottom(104, 32, -14), "ui/pill").Owner;
        _currencyIcon = Ui.Image(plate, "Icon", Place.Left(24, 24, 8));
        _amountText = GameText.Create(plate, "Amount", Place.Fill(32, 0, 10, 4), 19, Palette.Gilded);
        _amountText.TextField.Fit = TextFit.Shrink;
        plate.Need<Image>().TakesPointer = _currencyIcon.TakesPointer = false;
        _hint = GameText.Create(box, "Hint", Place.Bottom(180, 22, -36), "building.exchange.hold", 16, Palette.PaperLight).Owner;
        _hint.Add(new Outline { Color = Palette.Ink, Width = 2 });
    }

    public void Initialize(KVOCommercialBuilding shop, MultiTapProfitCollectBehaviour behaviour)
    {
        Init(shop);
        // A sign given a new behaviour must let go of the old one, or both would refresh it.
        if (_behaviour != null) _behaviour.CollectedEvent -= UpdateContent;
        _behaviour = behaviour;
        behaviour.CollectedEvent += UpdateContent;
        UpdateContent();
    }

    protected override void OnDestroy()
    {
        if (_behaviour != null) _behaviour.CollectedEvent -= UpdateContent;
    }

    void UpdateContent()
    {
        Currencies remaining = _behaviour!.RemainingProfit;
        // The label's parent is the plate, so amount and icon vanish together once nothing is
        // left.
        _amountText.Owner.Parent!.Active = !remaining.IsEmpty();
        // The amounts of all currencies count together: 1 and 1 make 2 and show the hint, a single
        // 1 doesn't.
        _hint.Active = remaining.Sum(currency => currency.Value) > 1;
        if (remaining.IsEmpty()) return;
        Currency next = remaining.GetCurrency(0);
        _amountText.LocalizedString = Localization.Format(Localization.Key("plus"), Localization.Integer(next.Value));
        _currencyIcon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(next, CurrencySpriteSize.Smallest);
    }
}
