/*
 * Asks for the building warehouse popup and carries no data of its own.
 */
namespace Lanting;

public sealed class BuildingWarehousePopupRequest() : PopupRequest(typeof(BuildingWarehousePopup));
