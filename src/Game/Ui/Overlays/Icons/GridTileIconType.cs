namespace Lanting;

/// <summary>What can float over a building, walker or fishing spot.</summary>
public enum GridTileIconType
{
    Activate, Demolish, MissingRoad, NoEmployees, Level, Profit, LowProfit, UpgradeArrow, WalkerBalloon, OpeningBanner,
    MultiTapCollect, IslandVisitingCollect, CommercialConvert, FishingMinigame, thief, talk, card, Citizen
}
