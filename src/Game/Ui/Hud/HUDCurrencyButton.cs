namespace Lanting;

/// <summary>A way in that receives what is spent behind it: keys fly to the stall, lots to the wheel. It shows no number.</summary>
public class HUDCurrencyButton : HUDCurrencyTweenHelper, IHUDButton
{
    readonly Func<PopupRequest> _request;
    readonly HUDBead _bead;
    readonly Tweener _iconTweener;
    PopupManager _popupManager = null!;

    public HUDCurrencyButton(Button disc, Func<PopupRequest> request, params CurrencyType[] received)
    {
        _request = request;
        disc.Clicked += OnClicked;
        _bead = HUDBead.Create(disc.Owner);
        _iconTweener = CreateBounce(disc.Owner);
        Receive(disc.Owner, received);
        disc.Owner.Add(this);
        Region = new HUDRegionCurrencyElement(this);
    }

    /// <summary>It shows itself while icons fly to it.</summary>
    public HUDRegionElement Region { get; }

    public virtual void Initialize(Game game)
    {
        _popupManager = game.PopupManager;
        Initialize();
        SetActiveTweener(_iconTweener);
    }

    protected virtual void OnClicked() => _popupManager.RequestPopup(_request());
    protected void ShowNews(bool waits, bool isNews) => _bead.Show(waits, isNews);
    protected override void UpdateValue(decimal value) { }
}
