using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>The suite of the water: it looks at boats and the far bank.</summary>
public static partial class Music
{
    /// <summary>晨渡, the morning ferry: zither and end-blown flute.</summary>
    static Piece Ferry()
    {
        var piece = new Piece(62, 41, (3, 1.10), (7, 1.05), (11, 1.14), (19, 1.14), (23, 1.05), (27, 1.20), (35, 1.16), (37, 1.15), (38, 1.3), (39, 1.4));

        piece.Surround((i, seconds) => i.Shore(seconds), 0.12);
        foreach ((int bar, double pan) in new[] { (3, 0.6), (7, -0.5), (11, 0.7), (19, -0.6), (27, 0.5), (31, -0.7), (37, 0.6) }) Bird(piece, bar, pan);

        // Mist: an open fifth, and someone calls from the other bank.
        piece.Play(0, Do - 12, "1,?+5,?--- | 0- 5,_? 1_? 2_? 3_? | 5--%- | 0--- |", Zheng, 0.75, -0.1)
            .Sweep(0, 3, 0, 7, 1.3, 0.26)
            .Sing(2, Do + 12, "0 5,_ 1_ 2- | 3--- |", Xiao, 0.45, 0.25, 1)
            .Play(3, Do + 24, "0- 5,?- |", Bell, 0.10, 0.5, 0.9)
            .Hear(0, 2, i => i.Creak(0.5, 22, 34, 240, 0.4), 0.12, -0.5)
            .Hear(0, 3.2, i => i.Splash(0.5, 0.5), 0.09, -0.4)
            .Hear(1, 2, i => i.Creak(0.5, 24, 32, 250, 0.4), 0.10, -0.3)
            .Hear(1, 3.2, i => i.Splash(0.4, 0.5), 0.08, -0.2);

        // The theme, alone with its own left hand.
        piece.Play(4, Do, """
                5, 1_ 2_ 3-% | 5_ 3_ 2_ 1_ 2-% v | 5, 1_ 2_ 3 5 | 6_/ 5_ 3_ 5_ 2-% v |
                3 5_ 6_ 1'-% | 6_/ 1'_ 6_ 5_ 3-% v | 2 3_ 5_ 3_ 2_ 1_ 6,_ | 1--% 0 |
                """, Zheng, 0.78, -0.1);
        LeftHand(piece, 4, "1 5 1 5 6 6 2 1", calm: true, 0.42);

        // Again, with running water below and long breaths above.
        piece.Sweep(12, 0, 0, 7, 0.7, 0.26)
            .Play(12, Do, """
                5,_ 6,_ 1_ 2_ 3-% | 5_ 6_ 3_ 5_ 2-% v | 5,_ 6,_ 1_ 2_ 3_ 5_ 6_ 1'_ | 6_/ 5_ 3_ 5_ 2-% v |
                3_ 5_ 6_ 1'_ 2'-~ | 1'_ 2'_ 1'_ 6_ 5-% v | 3_ 5_ 6_ 5_ 3_ 2_ 1_ 6,_ | 1--% 0 |
                """, Zheng, 0.78, -0.1)
            .Sing(12, Do, "0- 5- | 6- 5- v | 3--- | 2-- 3_ 5_ v | 6--- | 1'- 5- v | 6- 3- | 5-- 0 |", Xiao, 0.48, 0.3, 0.7);
        LeftHand(piece, 12, "1 5 1 5 6 1 2 1", calm: false, 0.30);

        // The flute steps forward, in the shade of 6, and climbs to the highest note of the piece.
        piece.Sing(20, Do + 12, """
                6,- 1_ 2_ 3 | 2_ 3_ 1_ 2_ 6,- v | 5,_ 6,_ 1 2- | 3_ 2_ 1_ 2_ 6,- v |
                3- 5_ 3_ 2 | 1 2_ 3_ 5- v | 6_ 5_ 3_ 5_ 3_ 2_ 1 | 2--- |
                """, Xiao, 0.95, 0.15, 0.5)
            .Play(20, Do + 24, "0--- | 0- 6,?- | 0--- | 0- 3,?- | 0--- | 0- 5,?- | 0--- | 0- 2?- |", Bell, 0.08, 0.5, 0.9)
            .Sweep(26, 0, 3, 11, 0.9, 0.22);
        LeftHand(piece, 20, "6 6 5 6 6 1 6 5", calm: false, 0.34);

        // Home: both sing the theme, each in its own manner.
        piece.Sweep(28, 0, 0, 9, 0.8, 0.28)
            .Play(28, Do, """
                5, 1_ 2_ 3-% | 5_ 3_ 2_ 1_ 2-% v | 5,_ 6,_ 1_ 2_ 3 5 | 6_/ 5_ 3_ 5_ 2-% v |
                3 5_ 6_ 1'+1-% | 6_/ 1'_ 6_ 5_ 3-% v | 2 3_ 5_ 3_ 2_ 1_ 6,_ | 1--% 0 |
                """, Zheng, 0.78, -0.1)
            .Sing(28, Do + 12, """
                5,- 3- | 5_ 3_ 1 2- v | 5,- 3 5 | 6_ 5_ 3 2- v |
                3- 1- | 6,_ 1_ 6,_ 5,_ 3,- v | 2, 3,_ 5,_ 3,- | 1-- 0 |
                """, Xiao, 0.50, 0.3, 0.7);
        LeftHand(piece, 28, "1 5 1 5 6 6 2 1", calm: false, 0.32);

        // The boat is small now.
        piece.Play(36, Do, "5, 1_ 2_ 3-% | 0 5,_? 1_? 2-% | 1,?+5,?+1?--- | 0--- |", Zheng, 0.72, -0.1, ring: 3)
            .Sing(37, Do + 12, "0- 0 5,_ 1_ | 2- 1- |", Xiao, 0.55, 0.3, 0.9)
            .Play(39, Do + 24, "1?--- |", Bell, 0.12, 0.4, 0.9);
        LeftHand(piece, 36, "1 5", calm: true, 0.34);
        piece.Hear(38, 2, i => i.Splash(0.4, 0.5), 0.06, 0.5).Hear(39, 2.5, i => i.Drop(660, 0.5), 0.08, 0.6);
        return piece;
    }

    /// <summary>夜泊, the night mooring: low zither and flute, in the shade of 6.</summary>
    static Piece Mooring()
    {
        var piece = new Piece(54, 33, (3, 1.15), (7, 1.08), (11, 1.15), (19, 1.15), (27, 1.15), (29, 1.1), (30, 1.2), (31, 1.35));
        piece.Surround((i, seconds) => i.Shore(seconds), 0.14);

        // A boat is tied up; a bell from the far bank.
        piece.Play(0, Do - 12, "6,?+3?--- | 5,?+2?--- | 3?+6?--- | 5,?+3?--- |", Zheng, 0.50, -0.1, ring: 5)
            .Play(0, Do + 24, "0- 6,?- | 0--- | 0- 3,?- | 0--- |", Bell, 0.09, 0.5, 0.9)
            .Sing(1, Do, "0 3_ 5_ 6- | 5_ 3_ 2-- | 0 1_ 2_ 3- |", Xiao, 0.60, 0.3, 1);

        piece.Play(4, Do, """
                6,- 3_ 2_ 1 | 2_ 1_ 6,--% v | 6, 1 2_ 3_ 5 | 3--% 0 v |
                6- 5_ 3_ 2 | 3_ 5_ 3_ 2_ 1-% v | 2_ 3_ 2_ 1_ 6, 5, | 6,--% 0 |
                """, Zheng, 0.74, -0.1);
        LeftHand(piece, 4, "6 6 1 3 2 1 5 6", calm: true, 0.36);

        piece.Sing(12, Do + 12, """
                3- 5_ 6_ 5 | 3_ 2_ 3- 0 v | 2- 3_ 5_ 3 | 2_ 1_ 6,- 0 v |
                1- 2_ 3_ 6 | 5_ 3_ 5- 0 v | 3_ 5_ 3_ 2_ 1_ 2_ 3 | 6,--- |
                """, Xiao, 0.72, 0.2, 0.6)
            .Play(12, Do + 24, "0--- | 0- 6,?- | 0--- | 0- 3,?- | 0--- | 0- 5,?- | 0--- | 0- 6,?- |", Bell, 0.07, 0.5, 0.9);
        LeftHand(piece, 12, "6 3 2 6 1 5 1 6", calm: true, 0.32);

        piece.Play(20, Do, """
                6,- 3_ 2_ 1 | 2_ 1_ 6,--% v | 6,_ 1_ 2_ 3_ 5 6 | 3--% 0 v |
                6- 5_ 3_ 2 | 3_ 5_ 3_ 2_ 1-% v | 2_ 3_ 2_ 1_ 6, 5, | 6,--% 0 |
                """, Zheng, 0.70, -0.1)
            .Sing(20, Do, "0--- | 0- 3- | 2- 1- | 0- 6_ 5_ 3 v | 3--- | 0- 5- | 3- 2- | 3-- 0 |", Xiao, 0.42, 0.35, 0.8);
        LeftHand(piece, 20, "6 6 1 3 2 1 5 6", calm: true, 0.32);

        piece.Play(28, Do, "0 3_? 2_? 6,?- | 0 5,_? 3,_? 6,?- | 6,,?+3,?+6,?--- | 0--- |", Zheng, 0.62, -0.1, ring: 4)
            .Play(30, Do + 24, "0- 6,?- |", Bell, 0.10, 0.4, 0.9);
        return piece;
    }
}
