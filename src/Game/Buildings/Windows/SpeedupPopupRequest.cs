/*
 * Carries to SpeedupPopup the process to follow and all it shows around it: texts, pictures, the
 * cancel button and a name for analytics. The values are handed on unchanged.
 */
namespace Lanting;

/// <summary>Offers to finish a running process for gold, or to end it.</summary>
public sealed class SpeedupPopupRequest(
    UpspeedableProcess process, ILocalizedString title, ILocalizedString subtitle, ButtonSettings cancelButton, BuildingProperties building, Sprite smallIcon,
    string analyticsScreenName) : PopupRequest(typeof(SpeedupPopup), enqueue: false)
{
    public UpspeedableProcess UpspeedableProcess => process;
    public ILocalizedString Title => title;
    public ILocalizedString Subtitle => subtitle;
    public ButtonSettings CancelButton => cancelButton;
    public BuildingProperties BuildingProperties => building;
    public Sprite SmallIcon => smallIcon;
    public string AnalyticsScreenName => analyticsScreenName;
    /// <summary>
    /// Asked anew at each reading, so a request made in good time turns invalid once its process
    /// can no longer be hurried.
    /// </summary>
    public override bool IsValid => process.CanSpeedup;
}
