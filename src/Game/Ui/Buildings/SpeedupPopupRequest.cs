namespace Lanting;

/// <summary>Offers to finish a running process for gold, or to end it.</summary>
public sealed class SpeedupPopupRequest(
    UpspeedableProcess process, ILocalizedString title, ILocalizedString subtitle, ILocalizedString cancelText, Action? cancelAction, Sprite cancelIcon,
    BuildingProperties? buildingProperties, Sprite smallIcon, string analyticsScreenName) : PopupRequest(typeof(SpeedupPopup), enqueue: false)
{
    public UpspeedableProcess Process => process;
    public ILocalizedString Title => title;
    public ILocalizedString Subtitle => subtitle;
    public ILocalizedString CancelText => cancelText;
    public Action? CancelAction => cancelAction;
    public Sprite CancelIcon => cancelIcon;
    public BuildingProperties? BuildingProperties => buildingProperties;
    public Sprite SmallIcon => smallIcon;
    public string AnalyticsScreenName => analyticsScreenName;
    public override bool IsValid => process.CanSpeedup;
}
