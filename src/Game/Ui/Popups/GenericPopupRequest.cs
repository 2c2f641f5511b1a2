namespace Lanting;

/// <summary>A message with up to two buttons, put together by chained calls.</summary>
public class GenericPopupRequest(string analyticsScreenName, bool enqueue) : PopupRequest(typeof(GenericPopup), enqueue)
{
    public string AnalyticsScreenName { get; } = analyticsScreenName;
    public ILocalizedString Title { get; private set; } = Localization.EmptyLocalizedString;
    public ILocalizedString? Subtitle { get; private set; }
    public ILocalizedString? Body { get; private set; }
    public ButtonSettings? GreenButton { get; private set; }
    public ButtonSettings? RedButton { get; private set; }
    public IconSettings? IconSettings { get; private set; }
    public Complaint Complaint { get; private set; }

    /// <summary>It pays, gives away what can't be had back, or ends the game: no key says yes to that, pressed in a hurry.</summary>
    public bool WantsClick { get; init; }

    /// <summary>Runs when the close button, a click beside the popup or a window that needs its room ends it, not for the other two buttons.</summary>
    public Action? CloseAction { get; private set; }

    /// <summary>The open island lacks the ground that a building wants: the map may show another that has it.</summary>
    public static GenericPopupRequest UnavailableSurfaceTypePopupRequest(PopupManager popupManager, IslandsManager islandsManager, BuildingProperties building)
    {
        ILocalizedString surface = Localization.Key("surfacetype_" + building.SurfaceType.ToString().ToLowerInvariant());
        return new GenericPopupRequest("unavailable_surface", false)
            .SetTexts(building.LocalizedName, Localization.Format(Localization.Key("no_x_available_explore"), surface), Localization.Format(Localization.Key("has_to_be_built_on_x"), surface))
            .SetGreenButton(Localization.Key("explore"), null, () =>
            {
                popupManager.CloseAllOpenPopups(true);
                islandsManager.CloseCurrentIsland();
            })
            .SetRedButton(Localization.Key("perhaps_later"))
            .SetIcon(building, Pictures.Get("sign/BalloonIcon"));
    }

    /// <summary>A hosted backend refused something; the key says what.</summary>
    public static GenericPopupRequest GameBackendErrorPopup(string errorKey) => new GenericPopupRequest("gs_error", false)
        .SetTexts(Localization.Key("error"), Localization.Key(errorKey))
        .SetGreenOkButton();

    public GenericPopupRequest SetTexts(ILocalizedString title, ILocalizedString? body, ILocalizedString? subtitle = null)
    {
        (Title, Body, Subtitle) = (title, body, subtitle);
        return this;
    }

    /// <summary>Is heard when the message opens.</summary>
    public GenericPopupRequest SetComplaint(Complaint complaint)
    {
        Complaint = complaint;
        return this;
    }

    public GenericPopupRequest SetDismissable(bool dismissable, Action? action = null)
    {
        (Dismissable, CloseAction) = (dismissable, action);
        return this;
    }

    public GenericPopupRequest SetGreenButton(ILocalizedString text, ILocalizedString? upperText = null, Action? action = null, Sprite? icon = null)
    {
        GreenButton = new ButtonSettings(text, upperText, action, icon);
        return this;
    }

    public GenericPopupRequest SetRedButton(ILocalizedString text, ILocalizedString? upperText = null, Action? action = null, Sprite? icon = null)
    {
        RedButton = new ButtonSettings(text, upperText, action, icon);
        return this;
    }

    public GenericPopupRequest SetGreenOkButton(Action? action = null, Sprite? icon = null) => SetGreenButton(Localization.Key("ok"), null, action, icon);
    public GenericPopupRequest SetRedCancelButton(Action? action = null, Sprite? icon = null) => SetRedButton(Localization.Key("cancel"), null, action, icon);

    public GenericPopupRequest SetIcon(Sprite largeIcon, Sprite? smallIcon = null, Sprite? iconBackground = null)
    {
        IconSettings = new IconSettings(null, largeIcon, smallIcon, iconBackground);
        return this;
    }

    public GenericPopupRequest SetIcon(BuildingProperties building, Sprite? smallIcon = null)
    {
        IconSettings = new IconSettings(building, null, smallIcon);
        return this;
    }
}
