/*
 * Requests the popup for an unavailable surface type with the fourth commercial building, index 3
 * of the keys; with fewer than four the index would fail.
 */
namespace Lanting;

/// <summary>The message box with all it can show.</summary>
public sealed class MessageStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        Game game = model.Game!;
        BuildingProperties building = game.Properties.GetProperties<BuildingProperties>(game.Properties.GetBaseKeysWithType("commercial")[3])!;
        game.PopupManager.RequestPopup(GenericPopupRequest.UnavailableSurfaceTypePopupRequest(game.PopupManager, game.IslandsManager, building));
        yield break;
    }
}
