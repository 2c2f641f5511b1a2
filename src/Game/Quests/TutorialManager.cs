namespace Lanting;

/// <summary>The guides, in the order in which they are stored.</summary>
public enum TutorialType
{
    None, Start, BuildResidential, BuildRoad, BuildCommercial, BuildCommunity, JianCai, Move, CangKu, ShangYe, SheShi, Watch, XiuLian, TianGongLu, HaoYou,
    WorldMapStart, WorldMapUnlockIsland, WorldMapWrapUp, InsufficientCranes, Warehouse, CurrencyConversion, TreasureChest, FishingEvent, Expansion, BigWarehouse
}

/// <summary>Guides the first steps. Still to come: until then nobody waits for them, and their node of the save stays as it is.</summary>
public sealed class TutorialManager
{
    /// <summary>The opening guide is over: gifts, chests and balloons may come.</summary>
    public bool InitialTutorialFinished => true;

    public void TryStartTutorial(TutorialType type) { }
}
