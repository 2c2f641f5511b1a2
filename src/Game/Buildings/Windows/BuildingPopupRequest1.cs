namespace Lanting;

/// <summary>Tells of a kind that doesn't stand yet, and sells it, or offers what the caller has in mind.</summary>
public sealed class BuildingPopupRequest1(BuildingProperties buildingProperties, BuildingPopupContent content) : PopupRequest(typeof(BuildingPopup1), enqueue: false)
{
    public BuildingProperties BuildingProperties => buildingProperties;
    public BuildingPopupContent Content => content;

    /// <summary>Stands in for the two buy buttons.</summary>
    public Action? GreenButton { get; private set; }

    /// <summary>What the green button says that it costs.</summary>
    public Currency GreenPrice { get; private set; }

    public BuildingPopupRequest1 SetGreenButton(Action action, Currency price)
    {
        (GreenButton, GreenPrice) = (action, price);
        return this;
    }
}
