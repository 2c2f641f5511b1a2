namespace Lanting;

/// <summary>
/// Regions of the display that popups ask to hide. Some buttons have no bit of their own but share those of others:
/// they hide with any of them. Layouts and requests rely on the numbers.
/// </summary>
[Flags]
public enum HUDRegionType
{
    None = 0,
    Level = 1,
    CurrencyBars = 2,
    PopulationBars = 4,
    Quests = 8,
    ShopButton = 16,
    RoadsButton = 32,
    MapButton = 64,
    MinigamesButton = 128,
    LeaderboardButton = 256,
    SocialButton = 512,
    SettingsButton = 1024,
    MagnifyingGlassButton = 2048,
    UpgradesButton = 4096,
    KeyDealsButton = 8192,
    WarehouseButton = 16384,
    VisitingInfo = 32768,
    FlyingStartDealButton = 65536,

    LotteryButton = UpgradesButton | KeyDealsButton,
    FishingButton = UpgradesButton | KeyDealsButton | WarehouseButton,
    JianYuButton = FishingButton | LeaderboardButton,
    CardButton = FishingButton | SocialButton,
    FetterButton = UpgradesButton | WarehouseButton,
    XiuLianButton = KeyDealsButton | WarehouseButton,

    TopRightButtons = SettingsButton | MagnifyingGlassButton | UpgradesButton | FlyingStartDealButton,
    BottomLeft = ShopButton | RoadsButton | MapButton | MinigamesButton,
    BottomRight = LeaderboardButton | SocialButton | KeyDealsButton | WarehouseButton,
    TopLeft = Level | CurrencyBars | Quests,
    TopRight = PopulationBars | TopRightButtons,
    Top = TopLeft | TopRight,
    Bottom = BottomLeft | BottomRight,

    /// <summary>All but the panel shown during a visit.</summary>
    All = 98303
}
