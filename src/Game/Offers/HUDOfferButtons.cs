namespace Lanting;

/// <summary>There while today's present waits.</summary>
public sealed class HUDDailyGift(Button disc) : HUDButton(disc)
{
    const float SecondsBetweenLooks = 0.5f;

    DailyRewardsManager? _manager;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _manager = game.DailyRewardsManager;
        _manager.PresentChangedEvent += Refresh;
        Refresh();
        game.OwnTown.WhenStanding(() => game.GameRoutineRunner.StartRoutine(ShowItself()));
    }

    protected override void OnClicked()
    {
        if (_manager!.HasPresent) _manager.OpenPopup();
    }

    protected override void OnDestroy()
    {
        if (_manager != null) _manager.PresentChangedEvent -= Refresh;
    }

    IEnumerator ShowItself()
    {
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenLooks);
            if (!this.Exists()) yield break;
            _manager!.TryOpenPopup();
        }
    }

    void Refresh()
    {
        IsOffered = _manager!.HasPresent;
        ShowNews(IsOffered ? 1 : 0);
    }
}

/// <summary>There while a crane offer runs.</summary>
public sealed class HUDCraneOffer(Button disc) : HUDCountdownButton(disc)
{
    CraneOfferManager? _craneOfferManager;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _craneOfferManager = game.CraneOfferManager;
        _craneOfferManager.OfferStartedEvent += OnOfferStarted;
        _craneOfferManager.OfferEndedEvent += OnOfferEnded;
        if (_craneOfferManager.CraneOffer is { IsActive: true } offer) OnOfferStarted(offer);
        else OnOfferEnded();
    }

    protected override void OnClicked()
    {
        if (_craneOfferManager!.CraneOffer is { } offer) PopupManager.RequestPopup(new CraneOfferPopupRequest(offer));
    }

    protected override void OnDestroy()
    {
        if (_craneOfferManager == null) return;
        _craneOfferManager.OfferStartedEvent -= OnOfferStarted;
        _craneOfferManager.OfferEndedEvent -= OnOfferEnded;
    }

    void OnOfferStarted(CraneOffer offer) => Offer(offer.EndDateTime);
    void OnOfferEnded() => Withdraw();
}

/// <summary>There while the shop is cheaper, and leads to the tab that is.</summary>
public sealed class HUDSaleButton(Button disc) : HUDCountdownButton(disc)
{
    SaleManager? _saleManager;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _saleManager = game.SaleManager;
        _saleManager.SaleChangedEvent += OnSaleChanged;
        OnSaleChanged(null, _saleManager.CurrentSale);
    }

    protected override void OnClicked() => PopupManager.RequestPopup(ShopPopupRequest.ForMoney(_saleManager!.HasGoldSale ? ShopMenuTabs.Gold : ShopMenuTabs.Cash));

    protected override void OnDestroy()
    {
        if (_saleManager != null) _saleManager.SaleChangedEvent -= OnSaleChanged;
    }

    void OnSaleChanged(Sale? old, Sale? sale)
    {
        if (sale is { IsGoldSale: true } or { IsCashSale: true }) Offer(sale.Expiration);
        else Withdraw();
    }
}

/// <summary>There during the hour of the newcomers' deal.</summary>
public sealed class HUDFlyingStartDealButton(Button disc) : HUDCountdownButton(disc)
{
    FlyingStartDealManager? _manager;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _manager = game.FlyingStartDealManager;
        _manager.ActiveChangedEvent += OnActiveChanged;
        OnActiveChanged(_manager.IsActive);
    }

    protected override void OnClicked() => PopupManager.RequestPopup(new FlyingStartDealPopupRequest(_manager!));

    protected override void OnDestroy()
    {
        if (_manager != null) _manager.ActiveChangedEvent -= OnActiveChanged;
    }

    void OnActiveChanged(bool isActive)
    {
        if (isActive && _manager!.StoreProduct != null) Offer(_manager.ExpireTime);
        else Withdraw();
    }
}

/// <summary>There while a good price for a new level runs.</summary>
public sealed class HUDOneTimeOffer(Button disc) : HUDCountdownButton(disc)
{
    OneTimeOfferManager? _manager;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _manager = game.OneTimeOfferManager;
        _manager.ChangedEvent += Refresh;
        PopupManager.PopupClosedEvent += OnPopupClosed;
        Refresh();
    }

    protected override void OnClicked()
    {
        if (_manager!.Current is { } offer) PopupManager.RequestPopup(new OneTimeOfferPopupRequest(offer));
    }

    protected override void OnDestroy()
    {
        if (_manager == null) return;
        _manager.ChangedEvent -= Refresh;
        PopupManager.PopupClosedEvent -= OnPopupClosed;
    }

    /// <summary>It opens by itself, too. What was seen there is no news.</summary>
    void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request is OneTimeOfferPopupRequest) ShowNews(0, _manager!.Current != null, isSeen: true);
    }

    void Refresh()
    {
        if (_manager!.Current != null) Offer(_manager.EndTime);
        else Withdraw();
        ShowNews(0, _manager.EndTime > DateTime.MinValue); // known before the offer itself: what was seen stays seen after a restart
    }
}
