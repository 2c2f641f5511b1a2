using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>
/// Citizens speak through instruments, and every line follows the spoken tones of a real sentence.
/// Idle hands talk on the lute and drum on the table, low spirits on the fiddle, the homeless on a flute in the wind;
/// a small noise beside each line tells what is missing.
/// </summary>
static class AdviceClips
{
    public static readonly ClipRecipe[] All =
    [
        // 没活干啊 · 找点事做 · 手都痒了
        new("qy_noJob1", Family.Voice, Room.Workshop, (t, i) => NoJob(t, i, "3_< 3_< 6> 2")),
        new("qy_noJob2", Family.Voice, Room.Workshop, (t, i) => NoJob(t, i, "1_ 2_< 6_> 5.>")),
        new("qy_noJob3", Family.Voice, Room.Workshop, (t, i) => NoJob(t, i, "1_ 5 1_ 2")),

        // 好没意思 · 闷死人了 · 想听戏呀
        new("qy_noHappy1", Family.Voice, Room.Workshop, (t, i) => NoHappy(t, i, "1_ 3< 6_> 1.").Add(0.80, i.Whoosh(0.55, 1500, 420, 0.5, 0.2), 0.5)),
        new("qy_noHappy2", Family.Voice, Room.Workshop, (t, i) => NoHappy(t, i, "6_> 1_ 3< 2.").Add(0.98, i.Thud(130, 0.7), 0.7).Add(0.98, i.Knock(300, 0.5), 0.4)),
        new("qy_noHappy3", Family.Voice, Room.Workshop, (t, i) => NoHappy(t, i, "1_ 5 6_> 2.%").Add(0.62, i.Block(980, 0.6), 0.4).Add(0.72, i.Block(980, 0.6), 0.4).Add(0.82, i.SmallGong(587, 0.5), 0.35)),

        // 没地方住 · 哪有空房 · 想有个家
        new("qy_noHouse1", Family.Voice, Room.Courtyard, (t, i) => NoHouse(t, i, "3_< 6_> 2_ 6>")),
        new("qy_noHouse2", Family.Voice, Room.Courtyard, (t, i) => NoHouse(t, i, "1_ 2_ 6_> 5.<").Add(0.50, i.Knock(300, 0.8), 0.9, 0.3).Add(0.64, i.Knock(300, 0.8), 0.9, 0.3)),
        new("qy_noHouse3", Family.Voice, Room.Courtyard, (t, i) => NoHouse(t, i, "1_ 2_ 2_ 5.%").Add(0.30, i.Creak(0.20, 44, 44, 3000, 0.5), 0.5, 0.5).Add(0.72, i.Creak(0.20, 44, 44, 3000, 0.5), 0.5, 0.5)),
    ];

    static Take NoJob(Take take, Instruments i, string words) => take
        .Play(0, 0.30, Do, words, i.Pipa, 0.5, ring: 0.22)
        .Add(0.96, i.Block(494, 0.5), 0.40, 0.3)
        .Add(1.05, i.Block(494, 0.5), 0.40, 0.3)
        .Add(1.18, i.Block(440, 0.5), 0.45, 0.3);

    static Take NoHappy(Take take, Instruments i, string words) => take
        .Sing(0, 0.30, Do, words, i.Erhu, 0.7);

    static Take NoHouse(Take take, Instruments i, string words) => take
        .Add(0, i.Whoosh(1.3, 420, 760, 0.3, 0.5, 1.6), 0.45, -0.3, 0.5)
        .Sing(0.04, 0.32, Do + 7, words, i.Xiao, 1, 0.1);
}
