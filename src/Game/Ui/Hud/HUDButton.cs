namespace Lanting;

/// <summary>
/// A feature's way in: a click opens its window, a bead counts what is new, and it is absent while there is nothing to offer.
/// Buttons that icons fly to are counters instead and bring their own region element.
/// </summary>
public abstract class HUDButton : HUDRegionElement, IHUDButton
{
    readonly SceneObject _news;
    readonly Text _count;
    bool _isOffered = true;

    protected HUDButton(Button disc)
    {
        disc.Clicked += OnClicked;
        _count = Pieces.Badge(disc.Owner, "New", Place.TopRight(30, 25, -2, -2)).TextField;
        _news = _count.Owner.Parent!;
        _news.Active = false;
    }

    protected PopupManager PopupManager { get; private set; } = null!;

    /// <summary>False takes the button away until there is something behind it again.</summary>
    protected bool IsOffered
    {
        get => _isOffered;
        set
        {
            _isOffered = value;
            UpdateVisibility();
        }
    }

    public virtual void Initialize(Model model) => PopupManager = model.Game!.PopupManager;

    public override void UpdateVisibility() => Owner.Active = RegionShowing && _isOffered;

    protected abstract void OnClicked();

    /// <summary>None for 0; without a number when it is only "something".</summary>
    protected void ShowNews(int count)
    {
        _news.Active = count > 0;
        if (count > 0) _count.ShowNumber(count);
    }
}

/// <summary>The plain case: a click asks for a window.</summary>
public sealed class HUDPopupButton(Button disc, Func<PopupRequest> request) : HUDButton(disc)
{
    protected override void OnClicked() => PopupManager.RequestPopup(request());
}
