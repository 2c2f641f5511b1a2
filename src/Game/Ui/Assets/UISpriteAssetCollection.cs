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

    public static Sprite? GetChestSprite(TreasureChestType type) => type switch
    {
        TreasureChestType.Wooden => GetAsset(UISpriteType.WoodenChest),
        TreasureChestType.Silver => GetAsset(UISpriteType.SilverChest),
        TreasureChestType.Gold => GetAsset(UISpriteType.GoldChest),
        TreasureChestType.Platinum => GetAsset(UISpriteType.PlatinumChest),
        _ => Missing($"No sprite available for chest type '{type}'.")
    };

    public static Sprite? GetWalkerBalloonSprite(WalkerBalloonType type) => type switch
    {
        WalkerBalloonType.Cash => GetAsset(UISpriteType.CashBalloonIcon),
        WalkerBalloonType.XP => GetAsset(UISpriteType.XpBalloonIcon),
        WalkerBalloonType.SilverKey => GetAsset(UISpriteType.SilverKeyBalloonIcon),
        WalkerBalloonType.FishingRod => GetAsset(UISpriteType.FishingRodBalloonIcon),
        _ => Missing($"No sprite available for walker balloon type '{type}'.")
    };

    static Sprite? Missing(string message)
    {
        Log.Error(message);
        return null;
    }
}
