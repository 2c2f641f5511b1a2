namespace Lanting;

/// <summary>Single pictures that the code asks for by what they mean. The numbers are stored.</summary>
public enum UISpriteType
{
    Crane = 2, RedCross, FishingQuestIcon = 5, FishingRodBalloonIcon, CitizensIcon = 8, JobsIcon, BalloonIcon = 11,
    ExpansionChest = 15, DemolishIcon, DemolishCancelIcon, WaitIcon, UpgradeIcon, GenericPopupDefaultIconBackground, LevelUp, WoodenChest = 27, SilverChest, GoldChest, PlatinumChest, Keys, VideoSmallest,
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
