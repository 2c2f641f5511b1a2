using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>Building is wood on wood, with a string only where something has been achieved.</summary>
static class BuildingClips
{
    public static readonly ClipRecipe[] All =
    [
        // Let go, and it lands while the picture does.
        new("PlaceBuilding", Family.Building, Room.Workshop, (t, i) => t
            .Add(0, i.Knock(430, 0.6), 0.45, 0.3)
            .Add(0.13, i.Thud(104, 0.9), 0.6)
            .Add(0.133, i.Knock(320, 0.9), 1, -0.2)
            .Add(0.205, i.Knock(380, 0.6), 0.4, 0.2)) { Takes = 3 },

        new("PlaceRoad", Family.Step, Room.None, (t, i) => t
            .Add(0, i.Knock(360, 0.6), 0.8)
            .Add(0.002, i.Thud(150, 0.5), 0.6)) { Takes = 3 },

        new("Demolish", Family.Building, Room.Courtyard, (t, i) =>
        {
            t.Add(0, i.Creak(0.26, 34, 70, 310, 0.5), 0.7);
            for (int n = 0; n < 12; n++)
                t.Add(0.24 + 0.055 * n + i.Chance.Between(0, 0.03), i.Knock(i.Chance.Between(170, 460), i.Chance.Between(0.5, 0.9)),
                    0.75 * Math.Pow(0.88, n), i.Chance.Between(-0.6, 0.6));
            t.Add(0.25, i.Thud(72, 0.9)).Add(0.30, i.Whoosh(0.6, 900, 300, 0.3, 0.15), 0.6);
        }),

        new("Speedup", Family.Building, Room.Workshop, (t, i) =>
        {
            for (int n = 0; n < 9; n++)
                t.Add(0.52 * (1 - Math.Pow(1 - n / 9.0, 1.7)) , i.Block(Signal.Hz(Pitch(4 + n)), 0.6), 0.55, n % 2 == 0 ? -0.3 : 0.3);
            t.Add(0.56, i.Chime(Do + 24, 0.7, 0.6), 0.40).Add(0.62, i.Chime(Do + 31, 0.6, 0.7), 0.35);
        }),

        new("UpgradeBuilding", Family.Building, Room.Courtyard, (t, i) => t
            .Add(0, i.Knock(240, 0.8), 0.8, -0.2)
            .Add(0.15, i.Knock(240, 0.7), 0.7, -0.2)
            .Add(0.30, i.Knock(320, 0.9), 0.9, 0.2)
            .Play(0.34, 0.20, Do, "1_ 3_ 5_ 1'", i.Guzheng, 0.5, ring: 0.45)),

        new("LiftBuilding", Family.Building, Room.Workshop, (t, i) => t
            .Add(0, i.Creak(0.16, 60, 110, 380, 0.4), 0.55)
            .Add(0.05, i.Whoosh(0.26, 350, 1300, 0.35), 0.7)
            .Add(0.14, i.Block(587, 0.5), 0.5)),

        new("DropBuilding", Family.Building, Room.Workshop, (t, i) => t
            .Add(0, i.Thud(118, 0.7), 0.5)
            .Add(0.003, i.Knock(300, 0.7), 0.9)
            .Add(0.062, i.Knock(350, 0.5), 0.4, 0.2)) { Takes = 3 },

        new("MoveBuilding", Family.Step, Room.None, (t, i) => t
            .Add(0, i.Block(520, 0.4), 0.8)
            .Add(0, i.Knock(250, 0.4), 0.4)) { Takes = 4 },

        new("NewBuilding", Family.Building, Room.Workshop, (t, i) => t
            .Add(0, i.Cloth(0.24, 0.4), 0.7)
            .Add(0.13, i.Knock(260, 0.6), 0.6, -0.2)
            .Add(0.20, i.Knock(340, 0.6), 0.6, 0.2)
            .Add(0.20, i.Guzheng(Do + 7, 0.5, Ornament.Plain, 0.3), 0.5)),

        new("FlipBuilding", Family.Building, Room.Workshop, (t, i) => t
            .Add(0, i.Whoosh(0.15, 700, 1800, 0.3), 0.6)
            .Add(0.02, i.Knock(390, 0.5), 0.6, -0.4)
            .Add(0.115, i.Knock(300, 0.7), 0.9, 0.4)),

        new("SceneryDestroy", Family.Building, Room.Workshop, (t, i) => t
            .Add(0, i.Creak(0.10, 90, 50, 520, 0.5), 0.8)
            .Add(0.03, i.Paper(0.38, 0.6, 380), 0.9)
            .Add(0.10, i.Knock(270, 0.6), 0.5)
            .Add(0.24, i.Thud(105, 0.5), 0.5)) { Takes = 4 },

        // Heard for every house: short, and not the town's call.
        new("ConstructionFinished", Family.Building, Room.Courtyard, (t, i) => t
            .Add(0, i.Knock(250, 0.8), 0.7, -0.2)
            .Add(0.11, i.Knock(330, 0.8), 0.7, 0.2)
            .Play(0.22, 0.20, Do, i.Turn("6_ 1'_ 5", "3_ 6_ 5", "1'_ 2'_ 6"), i.Guzheng, 0.7, ring: 0.4)) { Takes = 3 },
    ];
}
