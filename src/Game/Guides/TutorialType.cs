namespace Lanting;

/// <summary>The guides. Their numbers are stored nowhere: the save knows them by the order of their creation.</summary>
public enum TutorialType
{
    None, Start, BuildResidential, BuildRoad, BuildCommercial, BuildCommunity, JianCai, Move, CangKu, ShangYe, SheShi, Watch, XiuLian, TianGongLu, HaoYou,
    WorldMapStart, WorldMapUnlockIsland, WorldMapWrapUp, InsufficientCranes, Warehouse, CurrencyConversion, TreasureChest, FishingEvent, Expansion, BigWarehouse
}
