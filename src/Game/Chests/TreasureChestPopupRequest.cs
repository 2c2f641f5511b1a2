namespace Lanting;

/// <summary>Opens a chest before the player's eyes. Closing its popup takes what was in it.</summary>
public sealed class TreasureChestPopupRequest(TreasureChestRewards rewards)
    : PopupRequest(typeof(TreasureChestPopup), dismissable: false, firstInQueue: true, hiddenHudRegion: HUDRegionType.All)
{
    public TreasureChestRewards Rewards => rewards;
}
