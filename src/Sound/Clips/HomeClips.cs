using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>Homes share one warm tune on the zither; the richer the house, the fuller the hand.</summary>
static class HomeClips
{
    public static readonly ClipRecipe[] All =
    [
        // Hens before the hut.
        Home("zz_maoCaoWu", "3_ 5_ 3", (t, i) =>
        {
            foreach (double at in (double[])[0.02, 0.15, 0.30, 0.74, 0.86]) t.Add(at, i.Chirp(i.Chance.Between(760, 900), 0.7, 0.05), 0.55, 0.4);
            t.Add(0.98, i.Chirp(1050, 0.8, 0.22), 0.6, 0.4);
        }),

        // A visitor knocks, the door answers.
        Home("zz_minFang", "3_ 5_ 1'", (t, i) => t
            .Add(0.10, i.Knock(290, 0.8), 0.9, 0.3).Add(0.24, i.Knock(290, 0.8), 0.9, 0.3).Add(0.70, i.Creak(0.42, 24, 60, 520, 0.6), 0.9, 0.2)),

        // A broom on the threshold.
        Home("zz_minFang1", "3_ 5_ 6", (t, i) => t
            .Add(0.02, i.Whoosh(0.26, 2400, 4200, 0.5, 0.4, 0.7), 0.8, -0.4).Add(0.36, i.Whoosh(0.26, 2400, 4200, 0.5, 0.4, 0.7), 0.8, 0.4)
            .Add(0.74, i.Whoosh(0.32, 2400, 4200, 0.5, 0.4, 0.7), 0.8, -0.4)),

        // Firewood splits.
        Home("zz_muZhiMinFang", "3_ 5_ 2'", (t, i) => t
            .Add(0.08, i.Thud(150, 0.9), 0.8).Add(0.08, i.Knock(560, 0.9), 0.9)
            .Add(0.62, i.Thud(150, 0.9), 0.8).Add(0.62, i.Knock(560, 0.9), 0.9).Rattle(i, 0.68, 5, 0.24, 620, 0.6)),

        // Water over stones, a bell in the wind.
        Home("zz_zhaiYuan", "3_ 5_ 1+5+1'", (t, i) => t
            .Add(0, i.Stream(1.2, 0.6, 900), 0.85).Add(0.50, i.Bell(Do + 36, 0.5, 0.9), 0.30, 0.4).Add(0.78, i.Bell(Do + 33, 0.4, 0.9), 0.24, 0.4)),

        // Birds in a cage, tea in a cup.
        Home("zz_yuanWaiFu", "3_ 5_ 6_ 1+3'", (t, i) =>
        {
            for (int n = 0; n < 7; n++) t.Add(0.04 + n * 0.085 + (n > 3 ? 0.2 : 0), i.Chirp(i.Chance.Between(2900, 4100), 0.6, 0.07), 0.42, -0.4);
            t.Add(1.0, i.Cup(88, 0.6), 0.5, 0.4);
        }),

        // Bronze rings on a great gate.
        Home("zz_daZhai", "3_ 5_ 1,+5,+1+3+1'", (t, i) => t
            .Add(0.50, i.Anvil(494, 0.6), 0.25).Add(0.50, i.Thud(110, 0.7), 0.5).Add(0.70, i.Anvil(494, 0.6), 0.25).Add(0.70, i.Thud(110, 0.7), 0.5)
            .Add(0.30, i.Gong(147, 0.5, 1.2), 0.25)),
    ];

    static ClipRecipe Home(string name, string tune, Action<Take, Instruments> life)
        => new(name, Family.Voice, Room.Workshop, (t, i) =>
        {
            t.Play(0, 0.32, Do, tune, i.Guzheng, 0.34, ring: 0.25);
            life(t, i);
        });
}
