namespace Lanting;

/// <summary>Groups of the display's buttons; each has its corner.</summary>
public enum HUDGroup
{
    /// <summary>Left, below the player: what to do next.</summary>
    Journey,

    /// <summary>Lower left: out of the town.</summary>
    Map,

    /// <summary>Lower right while the islands are seen from above.</summary>
    OverMap,

    /// <summary>Beside the way to the map: everything about other people.</summary>
    Neighbours,

    /// <summary>Lower right, beside the shop: tools of the town.</summary>
    Town,

    /// <summary>Right, below the views: luck and trade.</summary>
    Market,

    /// <summary>Folded away behind one button of the market: what is sold once, and prizes for what was reached.</summary>
    Events,

    /// <summary>Upper right, in a row: offers that run out, there only as long as they last.</summary>
    Offers
}

/// <summary>A button of the display. Its feature brings what stands behind it; without one the button is absent.</summary>
/// <param name="Region">Popups hide it with this. Buttons without a bit of their own hide with any of those they share.</param>
/// <param name="Create">Makes the disc that the display has laid out into the feature's button.</param>
public sealed record HUDEntry(string Name, HUDGroup Group, HUDRegionType Region, string Picture, string Word, Func<Button, HUDRegionElement>? Create = null)
{
    /// <summary>The player's level that brings it; 0 for what is there as soon as there is something behind it.</summary>
    public int From { get; init; }

    /// <summary>Nobody needs it each day: an arrow puts it away with its group.</summary>
    public bool Folds { get; init; }

    /// <summary>All of them, each group in its order: from the corner inwards.</summary>
    public static readonly HUDEntry[] All =
    [
        new("Quests", HUDGroup.Journey, HUDRegionType.Quests, "quests", "hud.quests", disc => new HUDQuestButton(disc)) { From = 1 },
        new("Wheel", HUDGroup.Journey, HUDRegionType.MinigamesButton, "wheel", "hud.wheel", disc => new HUDMinigamesButton(disc).Region) { From = 3, Folds = true },
        new("Fishing", HUDGroup.Journey, HUDRegionType.FishingButton, "fishing", "hud.fishing", disc => new FishingEventButton(disc)),

        new("Map", HUDGroup.Map, HUDRegionType.MapButton, "map", "hud.map", disc => new HUDMapButton(disc)) { From = 2 },
        new("MapNews", HUDGroup.OverMap, HUDRegionType.Level, "notice", "hud.news", disc => new HUDMapNewsButton(disc)),
        new("Return", HUDGroup.OverMap, HUDRegionType.Level, "home", "hud.home", disc => new HUDReturnButton(disc)),
        new("Friends", HUDGroup.Neighbours, HUDRegionType.SocialButton, "friends", "hud.friends", disc => new HUDFriendsButton(disc)) { From = Gongnengjiesuo.FriendsLevel, Folds = true },
        new("Mail", HUDGroup.Neighbours, HUDRegionType.SocialButton, "mail", "hud.mail", disc => new HUDEmailButton(disc)) { From = 2, Folds = true },
        new("Rankings", HUDGroup.Neighbours, HUDRegionType.LeaderboardButton, "ranking", "hud.rankings", disc => new HUDPopupButton(disc, () => new PaihangPopupRequest())) { From = 7, Folds = true },
        new("News", HUDGroup.Neighbours, HUDRegionType.SocialButton, "notice", "hud.news", disc => new HUDNewsButton(disc)) { From = 7, Folds = true },

        new("Cultivation", HUDGroup.Town, HUDRegionType.XiuLianButton, "cultivation", "hud.cultivation", disc => new HUDXiuLianButton(disc)) { From = Gongnengjiesuo.CultivationLevel, Folds = true },
        new("Fetters", HUDGroup.Town, HUDRegionType.FetterButton, "fetters", "hud.fetters", disc => new HUDPopupButton(disc, () => new FetterPopupRequest())) { From = 5, Folds = true },

        new("Lottery", HUDGroup.Market, HUDRegionType.LotteryButton, "lottery", "hud.lottery", disc => new HUDLotteryButton(disc)) { From = 6, Folds = true },
        new("KeyDeals", HUDGroup.Market, HUDRegionType.KeyDealsButton, "keys", "hud.keydeals",
            disc => new HUDCurrencyButton(disc, () => new KeyDealsPopupRequest(), CurrencyType.GoldKey, CurrencyType.SilverKey).Region) { From = 1, Folds = true },

        new("OneTimeOffer", HUDGroup.Events, HUDRegionType.CardButton, "sale", "hud.onetimeoffer", disc => new HUDOneTimeOffer(disc)),
        new("FirstTopUp", HUDGroup.Events, HUDRegionType.CardButton, "gift", "hud.firsttopup",
            disc => new OncePackButton(disc, gifts => GiftPackManager.HasFirstPack ? gifts.FirstPack : null, () => new HuoDongPopupRequest())) { From = 4 },
        new("LimitedBag", HUDGroup.Events, HUDRegionType.CardButton, "bag", "hud.limitedbag",
            disc => new OncePackButton(disc, gifts => GiftPackManager.HasLimitedBag ? gifts.LimitedBag : null, () => new XianShiBagPoPupRequest())) { From = 4 },
        new("LevelRush", HUDGroup.Events, HUDRegionType.CardButton, "levels", "hud.levelrush",
            disc => new HUDPrizeButton(disc, events => [events.Levels, events.Rebates], () => new chongjiPopupRequest(), () => SDKControl.ChongjiActivity != 1)) { From = 4 },
        new("CumulativeTopUp", HUDGroup.Events, HUDRegionType.CardButton, "chest", "hud.cumulative", disc => new HUDPrizeButton(disc, events => [events.TopUps], () => new ChongzhifanliPpupRequest())) { From = 4 },
        new("Cards", HUDGroup.Events, HUDRegionType.CardButton, "card", "hud.cards", disc => new HUDPopupButton(disc, () => ShopPopupRequest.ForMoney(ShopMenuTabs.yueka))) { From = 4 },
        new("Ingots", HUDGroup.Events, HUDRegionType.CardButton, "ingots", "hud.cash", disc => new HUDPopupButton(disc, () => ShopPopupRequest.ForMoney(ShopMenuTabs.Cash))) { From = 4 },

        new("DailyGift", HUDGroup.Offers, HUDRegionType.UpgradesButton, "gift", "hud.dailygift", disc => new HUDDailyGift(disc)),
        new("CraneOffer", HUDGroup.Offers, HUDRegionType.UpgradesButton, "crane", "hud.craneoffer", disc => new HUDCraneOffer(disc)),
        new("Sale", HUDGroup.Offers, HUDRegionType.UpgradesButton, "sale", "hud.sale", disc => new HUDSaleButton(disc)),
        new("StarterDeal", HUDGroup.Offers, HUDRegionType.FlyingStartDealButton, "start", "hud.starterdeal", disc => new HUDFlyingStartDealButton(disc)),
    ];
}

/// <summary>Wants the managers of the running game. Buttons of the display get them once, in the own town only.</summary>
public interface IHUDButton
{
    void Initialize(Game game);
}
