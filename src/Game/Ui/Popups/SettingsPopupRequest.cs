/*
 * Requests SettingsPopup with the defaults of PopupRequest, so it queues and can be dismissed.
 */
namespace Lanting;

public sealed class SettingsPopupRequest() : PopupRequest(typeof(SettingsPopup));
