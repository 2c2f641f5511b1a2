/*
 * Lists one ClipRecipe per shop, each laying a short guild tune over the sounds of the shop's
 * work. An entry hands one of six guild helpers its name, its own notes and a work delegate. The
 * helper fixes instrument, register, pace and, except in Craft, the opening notes. Voice then
 * joins tune and work into one delegate that writes both to the same Take. Building the list makes
 * no sound; that waits until the delegate is run with a Take and an Instruments.
 */
using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>
/// Every shop answers with the tune of its guild and the noise of its own work. The head of the tune is
/// the guild's; only its end belongs to the shop.
/// </summary>
static class TradeClips
{
    /// <summary>
    /// Start times are fixed points counted from the beginning of the clip, not from the end of the
    /// tune, so changing a tune does not move the work.
    /// </summary>
    public static readonly ClipRecipe[] All =
    [
        // Money: the lute, quick and bright.
        Money("sy_qianZhuang", "1'", (t, i) => t.Coins(i, 0.42, 8, 0.42, 0.30)),
        Money("sy_dangPu", "3", (t, i) => t.Rattle(i, 0.42, 7, 0.30, 1150, 0.30).Add(0.80, i.Coin(0.7, 2600), 0.30)),
        Money("sy_duFang", "6", (t, i) => t.Rattle(i, 0.36, 9, 0.36, 1500, 0.28).Add(0.80, i.Knock(260, 0.8), 0.7)),

        // Guests: the bamboo flute calls from the door.
        Guests("sy_chaGuan", "5", (t, i) => t.Add(0.30, i.Stream(0.55, 0.4, 820), 0.6).Add(0.90, i.Cup(90, 0.5), 0.30, 0.3)),
        Guests("sy_jiuGuan", "1'", (t, i) => t.Add(0.02, i.Stream(0.36, 0.4, 560), 0.5).Add(0.66, i.Cup(86, 0.6), 0.38, -0.3).Add(0.69, i.Cup(88, 0.6), 0.38, 0.3)),
        Guests("sy_keZhan", "2", (t, i) => t.Add(0, i.Creak(0.28, 40, 80, 330, 0.5), 0.40).Add(0.70, i.Bell(Do + 31, 0.5, 0.7), 0.25)),

        // Crafts: a muted low string keeps the time of the hands, and the hands are what one hears.
        Craft("sy_muGongFang", "1 1_ 5_ 3'", (t, i) => t
            .Saw(i, 0, 0.26, 0.7).Saw(i, 0.28, 0.22, 0.6).Saw(i, 0.52, 0.26, 0.7)
            .Add(0.88, i.Knock(340, 0.8), 0.8, 0.3).Add(1.02, i.Knock(430, 0.9), 0.9, 0.3)),
        Craft("sy_tieJiangPu", "1 1_ 5_ 1", (t, i) => t
            .Add(0, i.Anvil(880, 0.8), 0.75).Add(0.30, i.Anvil(880, 0.5), 0.45).Add(0.40, i.Anvil(880, 0.8), 0.75)
            .Add(0.78, i.Splash(0.4, 0.5), 0.4).Add(0.80, i.Whoosh(0.6, 5200, 2400, 0.5, 0.1, 0.6), 0.7)),
        Craft("sy_ciQiFang", "1_ 1_ 5 5'", (t, i) => t
            .Add(0, i.Whoosh(1.1, 240, 420, 0.4, 0.6, 2.5), 0.35)
            .Add(0.10, i.Cup(Do + 24, 0.7), 0.8, -0.4).Add(0.34, i.Cup(Do + 28, 0.7), 0.8).Add(0.58, i.Cup(Do + 31, 0.7), 0.8, 0.4).Add(0.94, i.Cup(Do + 36, 0.6), 0.7)),
        Craft("sy_zaoZhiFang", "1- 1_ 5_", (t, i) => t
            .Add(0, i.Stream(0.5, 0.5, 1100), 0.7, -0.3).Add(0.50, i.Paper(0.22, 0.7, 260), 1, 0.2).Add(0.80, i.Paper(0.42, 0.8, 420), 1.2, 0.2)),
        Craft("sy_ranBuFang", "1 1 5_ 6_", (t, i) =>
        {
            t.Add(0, i.Splash(0.9, 0.8), 0.9, -0.2).Add(0.42, i.Splash(0.7, 0.7), 0.8, 0.2);
            // Doubling n modulo 5 makes the drops leap instead of climb: 500, 720, 940, 610, 830
            // and 500 Hz, starting from 0.80 to 1.175.
            for (int n = 0; n < 6; n++) t.Add(0.80 + n * 0.075, i.Drop(500 + 110 * (n * 2 % 5), 0.7), 0.55, n % 2 == 0 ? -0.4 : 0.4);
        }),
        Craft("sy_buFang", "1_ 1_ 5_ 3_ 1", (t, i) =>
        {
            // One throw of the shuttle every 0.22: a knock, air 0.02 later, then thud and second
            // knock together at half time. The fifth starts at 0.88 and lands at 0.99.
            for (int n = 0; n < 5; n++)
                t.Add(n * 0.22, i.Knock(980, 0.6), 0.55, n % 2 == 0 ? -0.6 : 0.6).Add(0.02 + n * 0.22, i.Whoosh(0.09, 1900, 2900, 0.3), 0.3)
                    .Add(0.11 + n * 0.22, i.Thud(190, 0.8), 0.75).Add(0.11 + n * 0.22, i.Knock(420, 0.6), 0.5);
        }),
        Craft("sy_buFang1", "1- 5_ 1'_", (t, i) => t
            .Add(0, i.Cloth(0.55, 0.7), 1).Snip(i, 0.68).Snip(i, 0.86).Snip(i, 1.04)),
        Craft("sy_moFang", "1- 5,-", (t, i) => t
            .Add(0, i.Creak(1.15, 17, 17, 150, 0.7), 0.7).Add(0, i.Whoosh(1.2, 300, 340, 0.5, 0.5, 0.8), 0.8).Add(0.05, i.Paper(1.05, 0.5, 2200), 0.35)
            .Add(0.22, i.Bell(Do + 33, 0.5, 0.4), 0.30, 0.5).Add(0.72, i.Bell(Do + 33, 0.4, 0.4), 0.24, 0.5)),

        // Goods: a hawker's call on the lute, answered by a cloud gong.
        Goods("sy_miPu", "5", (t, i) => t.Add(0.10, i.Paper(0.6, 0.5, 1500), 0.55).Add(0.78, i.Knock(330, 0.5), 0.4)),
        Goods("sy_liangCang", "3", (t, i) => t.Add(0.05, i.Paper(0.5, 0.5, 900), 0.45).Add(0.60, i.Thud(92, 0.8), 0.8)),
        Goods("sy_zhuRouPu", "2", (t, i) => t
            .Add(0.06, i.Creak(0.11, 85, 60, 270, 0.6), 0.55).Add(0.24, i.Creak(0.13, 95, 55, 250, 0.6), 0.55)
            .Add(0.62, i.Knock(280, 0.8), 0.7).Add(0.76, i.Knock(280, 0.8), 0.7)),
        Goods("sy_zaHuoPu", "1'", (t, i) => t
            .Add(0.10, i.Knock(380, 0.6), 0.45, -0.5).Add(0.30, i.Cup(86, 0.5), 0.28, 0.4).Add(0.52, i.Coin(0.6), 0.25, -0.2).Rattle(i, 0.66, 4, 0.16, 900, 0.3)),
        Goods("sy_jiShi", "6", (t, i) =>
        {
            // The pedlar's rattle drum.
            for (int n = 0; n < 7; n++)
                t.Add(0.02 + n * 0.125, i.Drum(n % 2 == 0 ? 330 : 440, 0.6), 0.34, n % 2 == 0 ? -0.4 : 0.4);
        }),
        Goods("sy_yaoPu", "3", (t, i) =>
        {
            // Strokes fall at 0.05, 0.28, 0.51 and 0.74. Cup and knock share each start so that
            // they fuse into one blow; only the knock shifts with the turn, as Cup does not use
            // _wood.
            for (int n = 0; n < 4; n++)
                t.Add(0.05 + n * 0.23, i.Cup(74, 0.5), 0.26).Add(0.05 + n * 0.23, i.Knock(260, 0.6), 0.40);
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

    /// <summary>
    /// Only the last note differs: an end of 3 gives 5,_ 1_ 5,_ 3 as the tune. Pipa makes a
    /// separate sound for each note.
    /// </summary>
    static ClipRecipe Money(string name, string end, Action<Take, Instruments> work) => Voice(name, work, (t, i) => t
        .Play(0, 0.20, Do + 12, $"5,_ 1_ 5,_ {end}", i.Pipa, 0.32, ring: 0.25));

    /// <summary>
    /// Xiao takes the whole line as one sound, so its notes glide into one another. The dot after
    /// end is added here, so callers pass the bare note.
    /// </summary>
    static ClipRecipe Guests(string name, string end, Action<Take, Instruments> work) => Voice(name, work, (t, i) => t
        .Sing(0, 0.27, Do + 12, $"3_ 5_ 6_ {end}.", i.Xiao, 0.42));

    /// <summary>
    /// The caller writes the whole tune here, not just its end. What the crafts share is the
    /// string, its place an octave below Do, and a ring of 0.04 against the lute's 0.25.
    /// </summary>
    static ClipRecipe Craft(string name, string tune, Action<Take, Instruments> work) => Voice(name, work, (t, i) => t
        .Play(0, 0.30, Do - 12, tune, i.Guzheng, 0.26, ring: 0.04));

    /// <summary>
    /// The chime's 0.41 is a fixed time: it does not follow the 0.27 given to Play, so a change of
    /// pace means moving the chime too.
    /// </summary>
    static ClipRecipe Goods(string name, string end, Action<Take, Instruments> work) => Voice(name, work, (t, i) => t
        .Play(0, 0.27, Do, $"6_ 5_/ 3_ {end}", i.Pipa, 0.32, ring: 0.25)
        .Add(0.41, i.Chime(Do + 24, 0.5, 0.5), 0.20, 0.3));

    static ClipRecipe Road(string name, string end, Action<Take, Instruments> work) => Voice(name, work, (t, i) => t
        .Sing(0.02, 0.25, Do + 12, $"1_ 2_ 3_ {end}.", i.Dizi, 0.36));

    /// <summary>
    /// The fiddle waits until 0.10, so a gong struck at 0 is heard alone first. The dot and the
    /// percent sign are added here, after the bare note.
    /// </summary>
    static ClipRecipe Stage(string name, string end, Action<Take, Instruments> work) => Voice(name, work, (t, i) => t
        .Sing(0.10, 0.30, Do, $"6_ 1'_ 6_ {end}.%", i.Erhu, 0.38));

    static ClipRecipe Voice(string name, Action<Take, Instruments> work, Action<Take, Instruments> tune)
        => new(name, Family.Voice, Room.Workshop, (t, i) =>
        {
            // Tune and work draw on the one Chance inside i, so their order matters: swapping
            // them, or adding a note to a tune, changes the random detail of the sounds made
            // later.
            tune(t, i);
            work(t, i);
        });
}
