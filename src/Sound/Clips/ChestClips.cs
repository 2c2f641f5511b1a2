using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>Chests: old wood, an iron latch, and whatever shines inside.</summary>
static class ChestClips
{
    public static readonly ClipRecipe[] All =
    [
        new("ChestAppear", Family.Building, Room.Courtyard, (t, i) => t
            .Add(0, i.Whoosh(0.42, 420, 1700, 0.25, 0.5), 0.7)
            .Play(0.04, 0.12, Do + 12, "3_ 5_ 1'", i.Chime, 0.35, ring: 0)),

        new("ChestHitFloor", Family.Building, Room.Workshop, (t, i) => Lid(t, i, 0, 0.9)
            .Add(0, i.Thud(104, 0.9), 0.5)
            .Add(0.11, i.Knock(200, 0.5), 0.4, 0.2)
            .Coins(i, 0.05, 3, 0.12, 0.15)),

        new("ChestCoins", Family.Coins, Room.None, (t, i) => t.Coins(i, 0, 3, 0.07, 0.7)),

        new("ChestClose", Family.Building, Room.Workshop, (t, i) => Lid(t, i, 0, 0.8)),

        new("ChestDisappear", Family.Building, Room.Courtyard, (t, i) => t
            .Add(0, i.Whoosh(0.42, 1700, 420, 0.5, 0.25), 0.7)
            .Play(0.04, 0.12, Do + 12, "1'_ 5_ 3", i.Chime, 0.35, ring: 0)),

        new("ChestCollect", Family.Reward, Room.Courtyard, (t, i) => t
            .Add(0, i.Creak(0.14, 60, 120, 360, 0.4), 0.5)
            .Add(0.12, i.Knock(260, 0.7), 0.6)
            .Sweep(i, 0.14, 3, 10, 0.28, 0.5)
            .Coins(i, 0.20, 13, 0.62, 0.40)),

        new("TreasureChestEnter", Family.Building, Room.Courtyard, (t, i) => t
            .Add(0, i.Whoosh(0.30, 1500, 380, 0.4, 0.75), 0.6)
            .Add(0.27, i.Thud(100, 1), 0.55)
            .Add(0.273, i.Knock(270, 0.9), 0.9)
            .Add(0.39, i.Knock(330, 0.6), 0.45, 0.3)
            .Coins(i, 0.33, 4, 0.20, 0.16)),

        new("TreasureChestIdleWiggle", Family.Step, Room.Workshop, (t, i) => t
            .Add(0, i.Knock(250, 0.5), 0.7, -0.3)
            .Add(0.09, i.Knock(280, 0.5), 0.6, 0.3)
            .Add(0.18, i.Knock(250, 0.4), 0.5, -0.3)
            .Coins(i, 0.03, 3, 0.17, 0.14)),

        new("TreasureChestShake", Family.Building, Room.Workshop, (t, i) =>
        {
            for (int n = 0; n < 6; n++)
                t.Add(n * 0.075, i.Knock(n % 2 == 0 ? 215 : 260, 0.5 + 0.06 * n), 0.55 + 0.07 * n, n % 2 == 0 ? -0.4 : 0.4);
            t.Coins(i, 0.03, 8, 0.46, 0.20);
        }),

        // Three taps climb: each is nearer to the secret.
        new("TreasureChestTap1", Family.Building, Room.Workshop, (t, i) => Tap(t, i, 0)),
        new("TreasureChestTap2", Family.Building, Room.Workshop, (t, i) => Tap(t, i, 1)),
        new("TreasureChestTap3", Family.Building, Room.Workshop, (t, i) => Tap(t, i, 2)),

        new("TreasureChestOpenTap", Family.Building, Room.Workshop, (t, i) => t
            .Add(0, i.Knock(300, 0.7), 0.8)
            .Add(0.05, i.Coin(0.5, 2100), 0.30)
            .Add(0.06, i.Creak(0.12, 80, 150, 420, 0.4), 0.5)),

        new("TreasureChestBurstOpen", Family.Reward, Room.Courtyard, (t, i) => Burst(t, i)
            .Play(0.16, 0.20, Do + 12, "1_ 3_ 5_ 1'", i.Chime, 0.42, ring: 0)),

        new("TreasureChestBurstOpen2", Family.Reward, Room.Courtyard, (t, i) => Burst(t, i)
            .Add(0.10, i.Gong(147, 0.6), 0.42, 0, 0.6)
            .Play(0.16, 0.20, Do + 12, "3_ 5_ 6_ 1'_ 3'", i.Chime, 0.42, ring: 0)),

        new("TreasureChestItemDrop", Family.Building, Room.Workshop, (t, i) => t
            .Add(0, i.Thud(125, 0.6), 0.7)
            .Add(0.002, i.Knock(330, 0.6), 0.6)
            .Add(0.02, i.Chime(Do + 19, 0.5, 0.5), 0.35)),

        new("TreasureChestClose", Family.Building, Room.Workshop, (t, i) => Lid(t.Add(0, i.Creak(0.15, 120, 60, 380, 0.4), 0.5), i, 0.14, 0.9)),

        new("TreasureChestLeaveRegular", Family.Building, Room.Courtyard, (t, i) => t
            .Add(0, i.Knock(230, 0.6), 0.6)
            .Add(0.05, i.Whoosh(0.45, 420, 1700, 0.5, 0.4), 0.9)
            .Coins(i, 0.04, 3, 0.15, 0.12)),
    ];

    static Take Lid(Take take, Instruments i, double at, double force) => take
        .Add(at, i.Knock(275, force))
        .Add(at + 0.004, i.Thud(120, force), 0.4)
        .Add(at + 0.052, i.Anvil(988, 0.4), 0.16);

    static Take Tap(Take take, Instruments i, int turn) => take
        .Add(0, i.Knock(290 + 45 * turn, 0.6 + 0.1 * turn), 0.9)
        .Add(0.004, i.Thud(125 + 15 * turn, 0.6), 0.4)
        .Add(0.015, i.Chime(Pitch(7 + turn), 0.5, 0.35), 0.22 + 0.08 * turn)
        .Coins(i, 0.03, 1 + turn, 0.06 + 0.03 * turn, 0.14);

    static Take Burst(Take take, Instruments i) => take
        .Add(0, i.Knock(280, 0.9), 0.9)
        .Add(0, i.Thud(104, 0.9), 0.5)
        .Add(0.01, i.Whoosh(0.5, 500, 2300, 0.4, 0.2), 0.6)
        .Sweep(i, 0.05, 2, 11, 0.26, 0.45)
        .Coins(i, 0.16, 10, 0.55, 0.30);
}
