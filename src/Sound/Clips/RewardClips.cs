using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>Money is bronze, success is strings and cloud gongs, and bad luck makes the fiddle laugh.</summary>
static class RewardClips
{
    public static readonly ClipRecipe[] All =
    [
        new("LevelUp", Family.Reward, Room.Pavilion, (t, i) => t
            .Add(0, i.Drum(110, 0.8), 0.7)
            .Sweep(i, 0, -2, 10, 0.42, 0.45)
            .Add(0.45, i.SmallGong(587, 0.6), 0.30, -0.2, 0.6)
            .Add(0.45, i.Drum(110, 0.9), 0.7)
            .Sing(0.45, 0.30, Do + 12, "5,_ 1_ 2_ 3_! 5-%", i.Dizi, 0.75, 0.15, 0.45)
            .Play(0.45, 0.30, Do, "5,_ 1_ 2_ 3_ 5+1'-", i.Guzheng, 0.75, -0.15, ring: 0.9)
            .Play(1.05, 0.15, Do + 24, "1_ 2_ 3_ 5", i.Chime, 0.25, 0.4, 0.6, 0)
            .Add(1.05, i.Guzheng(Do - 12, 0.8, Ornament.Plain, 1.3), 0.7)),

        new("ChapterComplete", Family.Reward, Room.Courtyard, (t, i) => t
            .Add(0, i.Block(587, 0.6), 0.45)
            .Play(0.02, 0.24, Do, "5_ 1'_ 3'+5'", i.Guzheng, 0.8, ring: 0.6)
            .Play(0.26, 0.10, Do + 24, "1 5", i.Chime, 0.40, 0.3, 0.4, 0)),

        // One task of many; the fanfare belongs to a chapter's end.
        new("QuestComplete", Family.Coins, Room.Courtyard, (t, i) => t
            .Add(0, i.Block(587, 0.5), 0.4)
            .Play(0.02, 0.16, Do + 12, i.Turn("3_ 5", "2_ 5", "1_ 3"), i.Guzheng, 0.7, ring: 0.3)) { Takes = 3 },

        new("CollectXP", Family.Coins, Room.Workshop, (t, i) => t
            .Play(0, 0.11, Do + 24, "1_ 3_ 5", i.Chime, 0.7, ring: 0)),

        new("IAPCompleted", Family.Reward, Room.Courtyard, (t, i) => t
            .Add(0, i.SmallGong(587, 0.6), 0.40, -0.2, 0.5)
            .Sweep(i, 0.04, 4, 9, 0.30, 0.25)
            .Coins(i, 0.02, 11, 0.6, 0.50)
            .Play(0.38, 0.26, Do + 12, "3_ 5_ 1'-", i.Guzheng, 0.8, ring: 0.6)
            .Add(0.64, i.Bell(Do + 24, 0.5, 1.4), 0.45, 0.2, 0.5)),

        new("CollectCoinsCash", Family.Coins, Room.None, (t, i) => t
            .Coins(i, 0, 6, 0.26, 0.6)
            .Add(0.03, i.Chime(Do + 24, 0.5, 0.4), 0.30)
            .Add(0.12, i.Chime(Do + 31, 0.5, 0.4), 0.30)) { Takes = 5 },

        new("CoinsCashSpent", Family.Coins, Room.None, (t, i) => t
            .Add(0, i.Knock(310, 0.5), 0.7)
            .Add(0.006, i.Coin(0.8, i.Chance.Between(2500, 3000)), 0.6, -0.1)
            .Add(0.085, i.Coin(0.6, i.Chance.Between(2200, 2500)), 0.45, 0.15)
            .Add(0.088, i.Knock(360, 0.4), 0.3)) { Takes = 3 },

        new("ShowReward", Family.Interface, Room.Workshop, (t, i) => t
            .Add(0, i.Whoosh(0.18, 600, 1700, 0.25), 0.5)
            .Add(0.09, i.Guzheng(Do + 19, 0.6, Ornament.Plain, 0.3), 0.9)),

        new("RewardPling", Family.Coins, Room.Workshop, (t, i) => t
            .Add(0, i.Chime(Do + 24, 0.7, 0.55))
            .Add(0.012, i.Chime(Do + 31, 0.5, 0.45), 0.45)),

        Practice(1, 0), Practice(2, 7), Practice(3, 14), Practice(4, 21), Practice(5, 28),

        new("PracticeFull", Family.Reward, Room.Courtyard, (t, i) => t
            .Add(0, i.SmallGong(440, 0.5), 0.4, 0, 0.4)
            .Play(0.02, 0.11, Do + 12, "1_ 3_ 5_ 1'_ 3'", i.Chime, 0.6, 0.3, 0.4, 0)),

        new("BreakThrough", Family.Reward, Room.Courtyard, (t, i) => t
            .Add(0, i.Whoosh(0.5, 300, 2200, 0.5), 0.6)
            .Add(0.42, i.Thud(70, 0.9), 0.7)
            .Add(0.44, i.SmallGong(294, 0.8), 0.5, 0, 0.6)
            .Play(0.5, 0.16, Do, "1_ 5_ 1'_ 3'_ 5'", i.Guzheng, 0.8, ring: 0.6)
            .Play(0.66, 0.12, Do + 24, "1_ 3_ 5_ 1'", i.Chime, 0.35, 0.3, 0.4, 0)),

        new("PutOn", Family.Interface, Room.Workshop, (t, i) => t
            .Add(0, i.Cloth(0.3, 0.5), 0.8)
            .Add(0.16, i.Chime(Do + 24, 0.5, 0.4), 0.5)),

        Landing(1, 12), Landing(2, 19), Landing(3, 24), Landing(4, 31), Landing(5, 36),

        new("CurrencyFountain", Family.Coins, Room.Workshop, (t, i) => t
            .Coins(i, 0, 24, 1.0, 0.5)
            .Sweep(i, 0, 5, 12, 0.5, 0.25)),

        new("WheelOfFortuneTick", Family.Step, Room.None, (t, i) => t
            .Add(0, i.Knock(740, 0.5))),

        new("WheelOfFortuneSuccess", Family.Reward, Room.Courtyard, (t, i) => t
            .Play(0, 0.22, Do + 12, "5,_ 5,_ 1_ 3_ 5", i.Pipa, 0.8, ring: 0.5)
            .Add(0.44, i.SmallGong(587, 0.6), 0.32, 0, 0.5)
            .Play(0.46, 0.12, Do + 24, "1_ 3_ 5_ 1'", i.Chime, 0.35, 0.3, 0.4, 0)),

        new("WheelOfFortuneCollect", Family.Reward, Room.Workshop, (t, i) => t
            .Coins(i, 0, 9, 0.42, 0.5)
            .Play(0.05, 0.16, Do + 12, "3_ 5_ 1'", i.Pipa, 0.6, ring: 0.3)),

        new("WheelOfFortuneTooBad", Family.Voice, Room.Workshop, (t, i) => t
            .Sing(0, 0.34, Do, "6_\\ 5_\\ 3_\\ 2.>", i.Erhu)
            .Add(0.98, i.Block(370, 0.6), 0.5)
            .Add(1.10, i.Block(294, 0.5), 0.45)),
    ];

    /// <summary>Breath after breath the bowl sings higher.</summary>
    static ClipRecipe Practice(int step, int note) => new($"Practice{step}", Family.Step, Room.None, (t, i) => t
        .Add(0, i.Whoosh(0.2, 260 + 60 * step, 520 + 120 * step, 0.3), 0.4)
        .Add(0.04, i.Chime(Do + note, 0.5, 0.3), 0.7));

    /// <summary>Icons that reach their counter one after the other climb by fifths and fourths.</summary>
    static ClipRecipe Landing(int step, int note) => new($"Landing{step}", Family.Step, Room.None, (t, i) => t
        .Add(0, i.Chime(Do + note, 0.5, 0.22)));
}
