using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>Clicks are dry bamboo; windows are paper and two strings; journeys are wind.</summary>
static class InterfaceClips
{
    public static readonly ClipRecipe[] All =
    [
        new("ButtonClick", Family.Interface, Room.None, (t, i) => t
            .Add(0, i.Block(880, 0.6))
            .Add(0.001, i.Knock(330, 0.5), 0.45)) { Takes = 4 },

        new("Click", Family.Interface, Room.None, (t, i) => t
            .Add(0, i.Block(1175, 0.45))) { Takes = 3 },

        new("ToggleClick", Family.Interface, Room.None, (t, i) => t
            .Add(0, i.Block(740, 0.5), 0.8)
            .Add(0.058, i.Block(988, 0.6))) { Takes = 3 },

        new("PopupOpen", Family.Interface, Room.Workshop, (t, i) => t
            .Add(0, i.Paper(0.20, 0.35))
            .Play(0.035, 0.15, Do + 12, i.Turn("5,_? 1", "6,_? 1", "3,_? 5,", "5,_? 6,"), i.Guzheng, 0.8, ring: 0.10)) { Takes = 4 },

        new("PopupClose", Family.Interface, Room.Workshop, (t, i) => t
            .Add(0, i.Paper(0.13, 0.35))
            .Play(0.02, 0.12, Do + 12, i.Turn("1_? 5,", "1_? 6,", "5,_? 3,", "6,_? 5,"), i.Guzheng, 0.7, ring: 0.10)
            .Add(0.10, i.Knock(300, 0.4), 0.35)) { Takes = 4 },

        new("Woosh", Family.Step, Room.None, (t, i) => t
            .Add(0, i.Whoosh(0.20, 600, 1500))),

        // No: a head is shaken, and nothing lands.
        new("Refusal", Family.Step, Room.None, (t, i) => t
            .Add(0, i.Block(440, 0.5))
            .Add(0.09, i.Block(370, 0.5), 0.9)),

        new("ToWorldMap", Family.Building, Room.Courtyard, (t, i) => t
            .Add(0, i.Whoosh(1.0, 300, 1700, 0.5, 0.6))
            .Sweep(i, 0.10, 0, 10, 0.55, 0.28)
            .Add(0.72, i.Bell(Do + 24, 0.4, 1.0), 0.5)),

        new("ToIsland", Family.Building, Room.Courtyard, (t, i) => t
            .Add(0, i.Whoosh(0.9, 1700, 320, 0.5, 0.35))
            .Sweep(i, 0.08, 10, 2, 0.5, 0.26)
            .Add(0.62, i.Splash(0.35, 0.5), 0.5)
            .Add(0.70, i.Guzheng(Do, 0.7, Ornament.Plain, 0.45), 0.7)),

        // The town's call, 5 1 2 3, which the music and the great rewards take up again.
        new("SplashMirvane", Family.Reward, Room.Pavilion, (t, i) => t
            .Add(0, i.Gong(110, 0.6, 2.8), 0.55, 0, 0.6)
            .Sweep(i, 0.15, -5, 7, 0.8, 0.40)
            .Sing(0.95, 0.42, Do + 12, "5,_ 1_ 2_ 3-", i.Xiao, 1.0, 0.1, 0.5)
            .Add(1.60, i.Guzheng(Do - 12, 0.7, Ornament.Plain, 1.4), 0.7)
            .Add(1.62, i.Bell(Do + 24, 0.35, 1.5), 0.35, 0.3, 0.6)
            .Add(1.95, i.Drop(880, 0.5), 0.35, -0.4, 0.6)),
    ];
}
