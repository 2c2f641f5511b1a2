namespace Lanting;

/// <summary>
/// Every sound effect by name: first those of the interface, then complaints (qy) and the voices of buildings (kxz, sy, zz). They keep
/// their numbers; what comes new stands at the end.
/// </summary>
public enum Clip
{
    LevelUp, PlaceBuilding, PlaceRoad, ButtonClick, QuestComplete, Demolish, Speedup, UpgradeBuilding, CollectXP, LiftBuilding,
    DropBuilding, MoveBuilding, NewBuilding, FlipBuilding, SceneryDestroy, ChestAppear, ChestHitFloor, ChestCoins, ChestClose,
    ChestDisappear, ChestCollect, Woosh, ToWorldMap, ToIsland, PopupOpen, PopupClose, IAPCompleted, CollectCoinsCash, ToggleClick,
    ConstructionFinished, CoinsCashSpent, SplashMirvane, TreasureChestBurstOpen, TreasureChestBurstOpen2, TreasureChestClose,
    TreasureChestEnter, TreasureChestIdleWiggle, TreasureChestLeaveRegular, TreasureChestShake, TreasureChestTap1,
    TreasureChestTap2, TreasureChestTap3, ShowReward, WheelOfFortuneTick, WheelOfFortuneSuccess, WheelOfFortuneCollect,
    WheelOfFortuneTooBad, RewardPling, TreasureChestOpenTap, TreasureChestItemDrop, CurrencyFountain, FishingCatchNone,
    FishingCatchOne, FishingCatchTwo, FishingCountdown, FishingCountdownFinished, FishingTimesUp, FishingSplat, FishingTimer,
    Click, qy_noJob1, qy_noJob2, qy_noJob3, qy_noHappy1, qy_noHappy2, qy_noHappy3, qy_noHouse1, qy_noHouse2, qy_noHouse3,
    kxz_daoTian, kxz_leiTai, kxz_siShu, kxz_yaMen, kxz_yiZhan, sy_biaoJu, sy_buFang, sy_buFang1, sy_chaGuan, sy_ciQiFang,
    sy_dangPu, sy_duFang, sy_huaDian, sy_huaFang, sy_jiShi, sy_jiuGuan, sy_keZhan, sy_liangCang, sy_maJiu, sy_maTou, sy_miPu,
    sy_moFang, sy_muGongFang, sy_qianZhuang, sy_ranBuFang, sy_tieJiangPu, sy_xiLou, sy_yaoPu, sy_yiZhan, sy_yiZhan1, sy_zaHuoPu,
    sy_zaoZhiFang, sy_zhuRouPu, zz_daZhai, zz_maoCaoWu, zz_minFang, zz_minFang1, zz_muZhiMinFang, zz_yuanWaiFu, zz_zhaiYuan,
    Landing1, Landing2, Landing3, Landing4, Landing5, Practice1, Practice2, Practice3, Practice4, Practice5, PracticeFull, BreakThrough, PutOn, ChapterComplete, Refusal
}
