namespace Lanting;

/// <summary>Single pictures that the code asks for by what they mean. The numbers are stored.</summary>
public enum UISpriteType
{
    GameIcon, FiveStarIcon, Crane, RedCross, LandmarkBuildingBackground, FishingQuestIcon, FishingRodBalloonIcon, VideoRewardIcon,
    CitizensIcon, JobsIcon, HappinessIcon, BalloonIcon, GoldBackgroundOutline, LandmarkBackgroundOutline, LandmarkBuildingFrame,
    ExpansionChest, DemolishIcon, DemolishCancelIcon, WaitIcon, UpgradeIcon, GenericPopupDefaultIconBackground, LevelUp,
    GoldFrameOutline, LandmarkFrameOutline, WoodenChest = 27, SilverChest, GoldChest, PlatinumChest, Keys, VideoSmallest,
    ExclamationBalloonIcon = 35, CashBalloonIcon, XpBalloonIcon, SilverKeyBalloonIcon, WarehouseSlot
}

public static class UISpriteAssetCollection
{
    public static Sprite GetAsset(UISpriteType type) => Pictures.Get($"sign/{type}");
    public static Sprite GetChestSprite(TreasureChestType type) => Pictures.Get($"sign/{type}Chest");

    public static Sprite GetWalkerBalloonSprite(WalkerBalloonType type) => GetAsset(type switch
    {
        WalkerBalloonType.XP => UISpriteType.XpBalloonIcon,
        WalkerBalloonType.SilverKey => UISpriteType.SilverKeyBalloonIcon,
        WalkerBalloonType.FishingRod => UISpriteType.FishingRodBalloonIcon,
        WalkerBalloonType.Advice => UISpriteType.ExclamationBalloonIcon,
        _ => UISpriteType.CashBalloonIcon
    });
}
