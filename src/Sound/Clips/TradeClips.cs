using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>
/// Every shop answers with the tune of its guild and the noise of its own work. The head of the tune is
/// the guild's; only its end belongs to the shop.
/// </summary>
static class TradeClips
{
    public static readonly ClipRecipe[] All =
    [
        // Money: the lute, quick and bright.
        Money("sy_qianZhuang", "1'", (t, i) => t.Coins(i, 0.42, 8, 0.42, 0.30)),
        Money("sy_dangPu", "3", (t, i) => t.Rattle(i, 0.42, 7, 0.30, 1150, 0.30).Add(0.80, i.Coin(0.7, 2600), 0.30)),
        Money("sy_duFang", "6", (t, i) => t.Rattle(i, 0.36, 9, 0.36, 1500, 0.28).Add(0.80, i.Knock(260, 0.8), 0.7)),

        // Guests: the bamboo flute calls from the door.
        Guests("sy_chaGuan", "5", (t, i) => t.Add(0.30, i.Stream(0.55, 0.4, 820), 0.6).Add(0.90, i.Cup(90, 0.5), 0.30, 0.3)),
        Guests("sy_jiuGuan", "1'", (t, i) => t.Add(0.02, i.Stream(0.36, 0.4, 560), 0.5).Add(0.66, i.Cup(85, 0.6), 0.38, -0.3).Add(0.69, i.Cup(88, 0.6), 0.38, 0.3)),
        Guests("sy_keZhan", "2", (t, i) => t.Add(0, i.Creak(0.28, 40, 80, 330, 0.5), 0.40).Add(0.70, i.Bell(Do + 31, 0.5, 0.7), 0.25)),

        // Crafts: low strings in the rhythm of the hands.
        Craft("sy_muGongFang", "3'", (t, i) => t
            .Add(0, i.Whoosh(0.17, 1500, 2300, 0.4, 0.5, 1.6), 0.5).Add(0.21, i.Whoosh(0.17, 2300, 1500, 0.4, 0.5, 1.6), 0.5)
            .Add(0.66, i.Knock(340, 0.8), 0.6).Add(0.82, i.Knock(340, 0.8), 0.6)),
        Craft("sy_tieJiangPu", "1", (t, i) => t
            .Add(0.10, i.Anvil(880, 0.6), 0.34).Add(0.40, i.Anvil(880, 0.5), 0.26).Add(0.50, i.Anvil(880, 0.7), 0.36)
            .Add(0.82, i.Whoosh(0.4, 3200, 1500, 0.3, 0.1, 0.7), 0.35)),
        Craft("sy_ciQiFang", "5'", (t, i) => t
            .Add(0.16, i.Cup(86, 0.6), 0.34, -0.3).Add(0.46, i.Cup(88, 0.6), 0.34).Add(0.78, i.Cup(93, 0.6), 0.38, 0.3)),
        Craft("sy_zaoZhiFang", "2'", (t, i) => t
            .Add(0, i.Splash(0.25, 0.5), 0.45).Add(0.50, i.Paper(0.50, 0.6, 240), 0.75)),
        Craft("sy_ranBuFang", "6", (t, i) => t
            .Add(0, i.Splash(0.45, 0.6), 0.55).Add(0.52, i.Drop(640, 0.6), 0.45, -0.3).Add(0.70, i.Drop(820, 0.6), 0.40, 0.3).Add(0.86, i.Drop(560, 0.6), 0.40)),
        Craft("sy_buFang", "3", (t, i) =>
        {
            for (int n = 0; n < 3; n++)
                t.Add(0.02 + n * 0.30, i.Knock(420, 0.6), 0.45, -0.5).Add(0.11 + n * 0.30, i.Whoosh(0.10, 900, 1500, 0.3), 0.25).Add(0.17 + n * 0.30, i.Knock(300, 0.7), 0.5, 0.5);
        }),
        Craft("sy_buFang1", "1'", (t, i) => t
            .Add(0, i.Cloth(0.42, 0.6), 0.6).Add(0.62, i.Coin(0.5, 3400), 0.14).Add(0.66, i.Whoosh(0.12, 2400, 3300, 0.3), 0.35).Add(0.84, i.Coin(0.5, 3500), 0.14)),
        Craft("sy_moFang", "5,", (t, i) => t
            .Add(0, i.Creak(1.0, 26, 34, 190, 0.6), 0.5).Add(0, i.Whoosh(0.55, 380, 620, 0.4, 0.5, 0.7), 0.5).Add(0.5, i.Whoosh(0.55, 620, 380, 0.4, 0.5, 0.7), 0.5)),

        // Goods: a hawker's call on the lute, answered by a cloud gong.
        Goods("sy_miPu", "5", (t, i) => t.Add(0.10, i.Paper(0.6, 0.5, 1500), 0.55).Add(0.78, i.Knock(330, 0.5), 0.4)),
        Goods("sy_liangCang", "3", (t, i) => t.Add(0.05, i.Paper(0.5, 0.5, 900), 0.45).Add(0.60, i.Thud(92, 0.8), 0.8)),
        Goods("sy_zhuRouPu", "2", (t, i) => t
            .Add(0.06, i.Creak(0.11, 85, 60, 270, 0.6), 0.55).Add(0.24, i.Creak(0.13, 95, 55, 250, 0.6), 0.55)
            .Add(0.62, i.Knock(280, 0.8), 0.7).Add(0.76, i.Knock(280, 0.8), 0.7)),
        Goods("sy_zaHuoPu", "1'", (t, i) => t
            .Add(0.10, i.Knock(380, 0.6), 0.45, -0.5).Add(0.30, i.Cup(87, 0.5), 0.28, 0.4).Add(0.52, i.Coin(0.6), 0.25, -0.2).Rattle(i, 0.66, 4, 0.16, 900, 0.3)),
        Goods("sy_jiShi", "6", (t, i) =>
        {
            // The pedlar's rattle drum.
            for (int n = 0; n < 7; n++)
                t.Add(0.02 + n * 0.125, i.Drum(n % 2 == 0 ? 330 : 392, 0.6), 0.34, n % 2 == 0 ? -0.4 : 0.4);
        }),
        Goods("sy_yaoPu", "3", (t, i) =>
        {
            for (int n = 0; n < 4; n++)
                t.Add(0.05 + n * 0.23, i.Cup(73, 0.5), 0.26).Add(0.05 + n * 0.23, i.Knock(260, 0.6), 0.40);
        }),
        Goods("sy_huaDian", "5", (t, i) => t
            .Add(0.04, i.Chirp(3100, 0.5), 0.22, -0.5).Add(0.17, i.Chirp(3500, 0.5), 0.22, -0.5)
            .Add(0.62, i.Chirp(2900, 0.5), 0.20, 0.5).Add(0.74, i.Chirp(3300, 0.5), 0.20, 0.5).Add(0.86, i.Chirp(3300, 0.4), 0.18, 0.5)),

        // Roads and water: the bright flute over hooves or waves.
        Road("sy_yiZhan", "5", (t, i) => t.Hooves(i, 0, "hl.hl.hl.hl", 0.085, 0.6)),
        Road("sy_yiZhan1", "3", (t, i) => t.Hooves(i, 0, "h.l.h.l.h", 0.115, 0.6).Add(0.50, i.Bell(Do + 31, 0.5, 0.6), 0.22)),
        Road("sy_maJiu", "2", (t, i) => t.Hooves(i, 0.02, "h.l", 0.11, 0.6).Add(0.52, i.Creak(0.42, 30, 20, 420, 0.5), 0.30).Add(0.52, i.Whoosh(0.42, 1500, 700, 0.5, 0.3), 0.36)),
        Road("sy_biaoJu", "1'", (t, i) => t.Add(0, i.Drum(165, 0.8), 0.45).Add(0.27, i.Drum(165, 0.7), 0.40).Add(0.54, i.Drum(165, 0.9), 0.5).Add(0.54, i.SmallGong(587, 0.6), 0.25, 0, 0.5)),
        Road("sy_maTou", "6", (t, i) => t.Add(0, i.Whoosh(1.1, 420, 900, 0.5, 0.5, 0.7), 0.45, -0.3).Add(0.20, i.Creak(0.30, 30, 45, 260, 0.5), 0.35).Add(0.66, i.Bell(Do + 19, 0.6, 0.9), 0.30, 0.3)),

        // Stage and pleasure boat: the fiddle takes the floor.
        Stage("sy_xiLou", "5", (t, i) => t
            .Add(0, i.SmallGong(587, 0.6), 0.30, 0.2).Add(0.17, i.Block(980, 0.7), 0.4, -0.3).Add(0.255, i.Block(980, 0.7), 0.4, -0.3).Add(0.34, i.SmallGong(587, 0.7), 0.34, 0.2)),
        Stage("sy_huaFang", "3", (t, i) => t
            .Add(0, i.Whoosh(0.9, 700, 400, 0.4, 0.4, 0.7), 0.35).Add(0.10, i.Drop(520, 0.6), 0.35, -0.4).Add(0.33, i.Drop(680, 0.6), 0.35, 0.4).Add(0.80, i.Drop(590, 0.5), 0.30, -0.2)),
    ];

    static ClipRecipe Money(string name, string end, Action<Take, Instruments> work) => Voice(name, work, (t, i) => t
        .Play(0, 0.20, Do + 12, $"5,_ 1_ 5,_ {end}", i.Pipa, 0.42, ring: 0.25));

    static ClipRecipe Guests(string name, string end, Action<Take, Instruments> work) => Voice(name, work, (t, i) => t
        .Sing(0, 0.27, Do + 12, $"3_ 5_ 6_ {end}.", i.Xiao, 0.6));

    static ClipRecipe Craft(string name, string end, Action<Take, Instruments> work) => Voice(name, work, (t, i) => t
        .Play(0, 0.32, Do - 12, $"1_ 1_ 5_ {end}", i.Guzheng, 0.30, ring: 0.16));

    static ClipRecipe Goods(string name, string end, Action<Take, Instruments> work) => Voice(name, work, (t, i) => t
        .Play(0, 0.27, Do, $"6_ 5_/ 3_ {end}", i.Pipa, 0.42, ring: 0.25)
        .Add(0.41, i.Chime(Do + 24, 0.5, 0.5), 0.20, 0.3));

    static ClipRecipe Road(string name, string end, Action<Take, Instruments> work) => Voice(name, work, (t, i) => t
        .Sing(0.02, 0.25, Do + 12, $"1_ 2_ 3_ {end}.", i.Dizi, 0.5));

    static ClipRecipe Stage(string name, string end, Action<Take, Instruments> work) => Voice(name, work, (t, i) => t
        .Sing(0.10, 0.30, Do, $"6_ 1'_ 6_ {end}.%", i.Erhu, 0.6));

    static ClipRecipe Voice(string name, Action<Take, Instruments> work, Action<Take, Instruments> tune)
        => new(name, Family.Voice, Room.Workshop, (t, i) =>
        {
            tune(t, i);
            work(t, i);
        });
}
