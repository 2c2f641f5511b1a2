namespace Lanting;

/// <summary>Celebrates a level. Its reward is paid when the popup closes.</summary>
public sealed class LevelUpPopupRequest(int level, Currencies reward) : PopupRequest(typeof(LevelUpPopup), dismissable: false, hiddenHudRegion: HUDRegionType.All)
{
    public int Level => level;
    public Currencies Reward => reward;
}
