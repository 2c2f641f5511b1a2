using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>On the pier: water, a reed flute, and a wooden clock.</summary>
static class FishingClips
{
    public static readonly ClipRecipe[] All =
    [
        new("FishingCatchNone", Family.Building, Room.Workshop, (t, i) => t
            .Add(0, i.Drop(420, 0.8, 0.12))
            .Sing(0.12, 0.20, Do, "3_ 2\\", i.Erhu, 0.8)),

        new("FishingCatchOne", Family.Building, Room.Workshop, (t, i) => t
            .Add(0, i.Splash(0.3, 0.8))
            .Add(0.10, i.Pipa(Do + 12, 0.7, Ornament.Plain, 0.35), 0.7)),

        new("FishingCatchTwo", Family.Building, Room.Workshop, (t, i) => t
            .Add(0, i.Splash(0.5, 0.8))
            .Play(0.10, 0.20, Do + 12, "1_ 5", i.Pipa, 0.75, ring: 0.35)
            .Add(0.20, i.Chime(Do + 31, 0.5, 0.5), 0.25)),

        new("FishingCountdown", Family.Building, Room.Workshop, (t, i) => t
            .Add(0, i.Drum(220, 0.7), 0.7)
            .Add(0, i.Block(587, 0.7), 0.8)),

        new("FishingCountdownFinished", Family.Reward, Room.Courtyard, (t, i) => t
            .Add(0, i.Drum(220, 0.9), 0.8)
            .Add(0, i.SmallGong(587, 0.7), 0.5, 0, 0.4)
            .Add(0.02, i.Splash(0.3, 0.5), 0.4)),

        new("FishingTimesUp", Family.Reward, Room.Courtyard, (t, i) => t
            .Add(0, i.SmallGong(587, 0.6), 0.5, -0.2, 0.4)
            .Add(0.24, i.SmallGong(587, 0.7), 0.55, 0.2, 0.4)
            .Play(0.24, 0.2, Do, "5_ 1'", i.Guzheng, 0.6, ring: 0.5)),

        new("FishingSplat", Family.Step, Room.None, (t, i) => t
            .Add(0, i.Drop(760, 0.7, 0.05))
            .Add(0.002, i.Splash(0.0, 0.5), 0.4)),

        new("FishingTimer", Family.Interface, Room.None, (t, i) => t
            .Add(0, i.Block(880, 0.6))
            .Add(0.10, i.Block(587, 0.5), 0.7)),
    ];
}
