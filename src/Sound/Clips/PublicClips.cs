using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>What belongs to everybody speaks with drum and bell.</summary>
static class PublicClips
{
    public static readonly ClipRecipe[] All =
    [
        // Frogs in the rice.
        Public("kxz_daoTian", "3", (t, i) => t
            .Add(0.04, i.Creak(0.14, 46, 60, 640, 0.5), 0.45, -0.5).Add(0.34, i.Creak(0.14, 46, 60, 640, 0.5), 0.40, -0.5)
            .Add(0.62, i.Creak(0.16, 40, 52, 520, 0.5), 0.45, 0.5).Add(0.86, i.Drop(700, 0.5), 0.30)),

        Public("kxz_leiTai", "1'", (t, i) =>
        {
            for (int n = 0; n < 8; n++) t.Add(0.40 * Math.Pow(n / 8.0, 0.75), i.Drum(124, 0.4 + 0.06 * n), 0.30 + 0.05 * n, 0.2);
            t.Add(0.44, i.Drum(110, 0.9), 0.8).Add(0.44, i.SmallGong(587, 0.7), 0.30);
        }),

        // Pupils sing their lesson until the ruler falls.
        Public("kxz_siShu", "2", (t, i) => t
            .Sing(0.05, 0.24, Do + 12, "3_ 5_ 3_ 5_", i.Xiao, 0.8).Add(0.70, i.Knock(520, 0.8), 0.65).Add(0.80, i.Paper(0.2, 0.4), 0.4)),

        Public("kxz_yaMen", "1", (t, i) => t
            .Add(0, i.Drum(82, 0.9), 0.9).Add(0.34, i.Drum(82, 0.9), 0.9).Rattle(i, 0.40, 7, 0.34, 380, 0.34).Add(0.76, i.Gong(110, 0.6, 1.1), 0.5)),

        Public("kxz_yiZhan", "5", (t, i) => t.Hooves(i, 0.02, "h.lh.lh.l", 0.095, 0.6)),
    ];

    static ClipRecipe Public(string name, string end, Action<Take, Instruments> work)
        => new(name, Family.Voice, Room.Workshop, (t, i) =>
        {
            t.Add(0, i.Drum(124, 0.6), 0.4).Play(0, 0.34, Do + 12, $"1_ 5,_ {end}", n => i.Bell(n.Midi, n.Force, 0.8), 0.55);
            work(t, i);
        });
}
