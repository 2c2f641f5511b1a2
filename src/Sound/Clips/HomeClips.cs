using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>Homes share one warm tune on the zither; the richer the house, the fuller the hand.</summary>
static class HomeClips
{
    public static readonly ClipRecipe[] All =
    [
        Home("zz_maoCaoWu", "3_ 5_ 3", (t, i) => t
            .Add(0, i.Paper(0.35, 0.4, 420), 0.45).Add(0.62, i.Chirp(2700, 0.5), 0.18, 0.4).Add(0.75, i.Chirp(2700, 0.5), 0.18, 0.4)),

        Home("zz_minFang", "3_ 5_ 1'", (t, i) => t
            .Add(0.56, i.Knock(290, 0.6), 0.50, 0.3).Add(0.70, i.Knock(290, 0.6), 0.50, 0.3)),

        // A broom on the threshold.
        Home("zz_minFang1", "3_ 5_ 6", (t, i) => t
            .Add(0.30, i.Whoosh(0.20, 1500, 2500, 0.4, 0.4, 0.7), 0.40, -0.3).Add(0.58, i.Whoosh(0.22, 1500, 2500, 0.4, 0.4, 0.7), 0.40, 0.3)),

        Home("zz_muZhiMinFang", "3_ 5_ 2'", (t, i) => t
            .Add(0.04, i.Creak(0.34, 36, 64, 300, 0.5), 0.45).Add(0.60, i.Knock(230, 0.7), 0.55)),

        Home("zz_zhaiYuan", "3_ 5_ 1+5+1'", (t, i) => t
            .Add(0.30, i.Stream(0.7, 0.4, 900), 0.40).Add(0.62, i.Bell(Do + 24, 0.4, 0.9), 0.22)),

        Home("zz_yuanWaiFu", "3_ 5_ 6_ 1+3'", (t, i) => t
            .Add(0.34, i.Chirp(3200, 0.5), 0.20, -0.4).Add(0.45, i.Chirp(3600, 0.5), 0.20, -0.4).Add(0.78, i.Cup(88, 0.5), 0.25, 0.4)),

        // Bronze rings on a great gate.
        Home("zz_daZhai", "3_ 5_ 1,+5,+1+3+1'", (t, i) => t
            .Add(0.50, i.Anvil(494, 0.6), 0.25).Add(0.50, i.Thud(110, 0.7), 0.5).Add(0.70, i.Anvil(494, 0.6), 0.25).Add(0.70, i.Thud(110, 0.7), 0.5)
            .Add(0.30, i.Gong(147, 0.5, 1.2), 0.25)),
    ];

    static ClipRecipe Home(string name, string tune, Action<Take, Instruments> life)
        => new(name, Family.Voice, Room.Workshop, (t, i) =>
        {
            t.Play(0, 0.32, Do, tune, i.Guzheng, 0.36, ring: 0.40);
            life(t, i);
        });
}
