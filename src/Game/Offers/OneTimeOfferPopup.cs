namespace Lanting;

/// <summary>A click beside it is no answer to a new offer. Who comes back to one that he declined may leave as he likes.</summary>
public sealed class OneTimeOfferPopupRequest(OneTimeOfferBase oneTimeOffer) : PopupRequest(typeof(OneTimeOfferPopup), dismissable: oneTimeOffer.IsDeclined)
{
    public OneTimeOfferBase OneTimeOffer => oneTimeOffer;
    public override bool IsValid => oneTimeOffer is not OneTimeOfferBuilding { BuildingProperties: null };
}

/// <summary>
/// A good price after a new level, for a building or a chest. Its cross declines it, so the popup asks, once. Beside it stands a
/// small bargain of the day that has nothing to do with levels.
/// </summary>
public sealed class OneTimeOfferPopup : IAPPopup
{
    public static readonly Template Template = Ui.View("OneTimeOfferPopup", Place.Fill(), box => new OneTimeOfferPopup(box));

    readonly OneTimeOfferPopupContent _content;
    readonly DailyBargain _bargain;
    readonly Tweener _starTweener;
    OneTimeOfferManager _manager = null!;
    OneTimeOfferBase? _heard;
    Routine? _animation;
    string _kind = "";

    OneTimeOfferPopup(SceneObject box) : base(box, Place.Center(980, 540))
    {
        PopupFrame frame = new(View, OnCloseClicked) { Title = Localization.Key("onetimeoffer.title") };
        SceneObject page = Ui.Box(View, "Offer", Place.LeftStrip(630, 40, 52, 34));
        _content = page.With(part => new OneTimeOfferPopupContent(part, OnBuyClicked));
        _bargain = Ui.Image(View, "Bargain", Place.TopRight(250, 420, 44, 64), "ui/card red").Owner.With(part => new DailyBargain(part, OnBargainBought));
        Buttons.AddRange([frame.CloseButton, _content.BuyButton, _bargain.BuyButton]);
        _starTweener = page.Add(new Tweener(Scaling.Pop(_content.Picture, 0.4f, 0.5f)));
    }

    public override string AnalyticsScreenName => "one_time_offer_" + _kind;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _manager = game.OneTimeOfferManager;
        _bargain.Initialize(game);
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        OneTimeOfferBase offer = ((OneTimeOfferPopupRequest)request).OneTimeOffer;
        // Nobody puts the same house beside itself at a second price.
        _bargain.Owner.Active = _bargain.IsForSale && !_manager.HasBargained && _bargain.Building != (offer as OneTimeOfferBuilding)?.BuildingProperties;
        offer.SettledEvent += ForceClose;
        _heard = offer;
        switch (offer)
        {
            case OneTimeOfferBuilding building:
                _kind = "building";
                _content.Show(building);
                break;
            case OneTimeOfferTreasureChest chest:
                _kind = "treasure_chest";
                _content.Show(chest);
                break;
            default:
                _kind = "";
                Log.Error("Invalid OneTimeOffer type in OneTimeOfferPopup.");
                ForceClose();
                return;
        }
        _animation = Run(Animate());
    }

    /// <summary>The cross is an answer, so it asks.</summary>
    public override void OnCloseClicked() => OnIgnoreClicked();

    /// <summary>Escape is none: the offer waits among the others.</summary>
    public override bool GoBack()
    {
        if (!IsMoving && Interactable) ForceClose();
        return true;
    }

    public void OnIgnoreClicked()
    {
        if (!Interactable || Request is not OneTimeOfferPopupRequest { OneTimeOffer: var offer }) return;
        if (offer.IsDeclined)
        {
            ForceClose();
            return;
        }
        Interactable = false;
        PopupManager.RequestPopup(new GenericPopupRequest("one_time_offer_confirm_close", enqueue: false)
            .SetTexts(Localization.Key("confirmspend.sure"), Localization.Key("limited_time_offer_close"))
            .SetDismissable(false)
            .SetGreenButton(Localization.Key("transfer_accept_confirm_yes"), null, () =>
            {
                if (IsOpen) offer.IgnoreOffer(); // its time may be up by now
                ForceClose();
            })
            .SetRedButton(Localization.Key("transfer_accept_confirm_no"), null, () => Interactable = true));
    }

    protected override void Closed()
    {
        StopRoutine(_animation);
        _starTweener.StopAndReset(true);
        _content.StopAnimation();
        base.Closed();
    }

    protected override void LetGo()
    {
        base.LetGo();
        if (_heard != null) _heard.SettledEvent -= ForceClose;
        _heard = null;
    }

    IEnumerator Animate()
    {
        _starTweener.Restart();
        while (_starTweener.IsPlaying) yield return null;
        yield return _content.AnimateIn();
    }

    void OnBuyClicked()
    {
        if (Request is not OneTimeOfferPopupRequest { OneTimeOffer: var offer }) return;
        Interactable = false;
        if (offer is OneTimeOfferBuilding building) building.Purchase(() => Interactable = true, ShowWhereItIs);
        if (offer is OneTimeOfferTreasureChest { DiscountedChestIAP: { } product } chest) PurchaseHandler.InitiatePurchase(product, chest.Purchase, () => Interactable = true);
    }

    /// <summary>A landmark that was saved for doesn't vanish without a word: it lies in the warehouse, ready to be placed.</summary>
    void ShowWhereItIs() => PopupManager.RequestPopup(new BuildingWarehousePopupRequest());

    void OnBargainBought()
    {
        if (Request == null) return;
        Interactable = false;
        _bargain.Buy(isBought =>
        {
            _manager.HasBargained |= isBought;
            _bargain.Owner.Active = !isBought;
            Interactable = true;
        });
    }
}
