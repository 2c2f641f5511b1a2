namespace Lanting;

/// <summary>The way to a pack that can be bought once: gone with it.</summary>
public sealed class OncePackButton(Button disc, Func<bool> isOffered, Func<PopupRequest> request) : HUDButton(disc)
{
    GiftPackManager? _gifts;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _gifts = model.Game!.GiftPackManager;
        _gifts.OfferUsedUpEvent += Look;
        Look();
    }

    protected override void OnClicked() => PopupManager.RequestPopup(request());

    protected override void OnDestroy()
    {
        if (_gifts != null) _gifts.OfferUsedUpEvent -= Look;
    }

    void Look() => IsOffered = isOffered();
}
