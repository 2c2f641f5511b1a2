namespace Lanting;

/// <summary>The way to a pack that can be bought once, and gone with it. Its bead tells that the savings box can pay it.</summary>
public sealed class OncePackButton(Button disc, Func<GiftPackManager, GiftPackProperties?> choose, Func<PopupRequest> request) : HUDButton(disc)
{
    GiftPackManager? _gifts;
    PrizeEvent? _payments;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _gifts = game.GiftPackManager;
        _gifts.OfferUsedUpEvent += Look;
        _payments = game.PrizeEvents.TopUps;
        _payments.ChangedEvent += Look;
        Look();
    }

    protected override void OnClicked() => PopupManager.RequestPopup(request());

    protected override void OnDestroy()
    {
        if (_gifts != null) _gifts.OfferUsedUpEvent -= Look;
        if (_payments != null) _payments.ChangedEvent -= Look;
    }

    void Look()
    {
        GiftPackProperties? pack = choose(_gifts!);
        IsOffered = pack != null;
        ShowNews(0, pack != null && SavingsBox.CanPay(pack.Price));
    }
}
