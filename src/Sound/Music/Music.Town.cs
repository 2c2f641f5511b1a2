using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>The suite of the town: it walks through streets and looks into houses.</summary>
public static partial class Music
{
    /// <summary>灯市, the lantern market: lute, fiddle, and a few feet on the boards.</summary>
    static Piece Lanterns()
    {
        var piece = new Piece(78, 45, (11, 1.08), (19, 1.10), (27, 1.16), (31, 1.06), (39, 1.12), (41, 1.12), (42, 1.25), (43, 1.4));

        piece.Surround((i, seconds) => i.Murmur(seconds), 0.20);
        foreach (int bar in new[] { 5, 9, 15, 18, 25, 30, 35, 38 })
            piece.Hear(bar, 1.5 + bar % 3, i => i.Cup(i.Chance.Between(84, 92), 0.5), 0.05, bar % 2 == 0 ? -0.6 : 0.6);

        // One lantern after the other.
        piece.Play(0, Do, "5,_? 0_ 5,_? 1_? 2?- | 5,_? 0_ 5,_? 1_? 3?- | 5,_ 0_ 5,_ 1_ 2_ 3_ 5 | 6_ 5_ 3_ 2_ 5,- |", Lute, 0.64, -0.2)
            .Play(0, Do + 24, "0- 2?- | 0- 3?- | 0- 0 5? | 0- 2?- |", Chime, 0.10, 0.5, 0.8, 0)
            .Beat(2, 2, "x..x..x.", Feet, 0.14, 0.3);

        piece.Play(4, Do, """
                5_. 6__ 1'_ 6_ 5 3_ 5_ | 6_ 5_ 3_ 2_ 3-~ v | 5_. 6__ 1'_ 2'_ 1' 6_ 1'_ | 2'_ 1'_ 6_ 1'_ 5-~ v |
                3'_. 2'__ 1'_ 2'_ 3' 1'_ 6_ | 5_ 6_ 1'_ 6_ 5 3 v | 2_ 3_ 5_ 6_ 1'_ 6_ 5_ 3_ | 5-- 0 |
                """, Lute, 0.74, -0.15)
            .Beat(4, 8, "X..x..x.X..x.xx.", Feet, 0.13, 0.3);
        LeftHand(piece, 4, "5 1 5 5 1 1 2 5", calm: true, 0.40);

        // A flute from the bridge answers whenever the lute holds its breath.
        piece.Play(12, Do, """
                5_. 6__ 1'_ 6_ 5 3_ 5_ | 6_ 5__ 6__ 3_ 2_ 3-~ v | 5__ 6__ 5__ 6__ 1'_ 2'_ 1' 6_ 1'_ | 2'_ 1'__ 2'__ 6_ 1'_ 5-~ v |
                3'_ 2'__ 3'__ 1'_ 2'_ 3' 1'_ 6_ | 5_ 6__ 5__ 1'_ 6_ 5 3 v | 2__ 3__ 5_ 5_ 6_ 1'_ 6__ 1'__ 5_ 3_ | 5-- 0 |
                """, Lute, 0.72, -0.15)
            .Sing(12, Do + 12, """
                0--- | 0- 3_ 5_ 3_ 2_ v | 1--- | 0- 5_ 6_ 5_ 3_ v |
                5- 3- | 2-- 0 v | 0--- | 0 5_ 6_ 5- |
                """, Dizi, 0.42, 0.4, 0.8)
            .Beat(12, 8, "X..x..x.X..x.xx.", Feet, 0.13, 0.3)
            .Beat(12, 8, "X.......x.......", Skin, 0.20, 0.1);
        LeftHand(piece, 12, "5 1 5 5 1 1 2 5", calm: false, 0.30);

        // In the boat-house someone plays the fiddle; the street falls silent.
        piece.Sing(20, Do, """
                6- 5_ 6_ 1' | 2'-/ 1'_ 6_ 5 v | 3 5_ 6_ 1'_ 6_ 5 | 6--- v |
                1'- 2'_ 1'_ 6 | 5 6_ 5_ 3- v | 2_ 3_ 5 6_ 5_ 3_ 2_ | 3--- |
                """, Erhu, 0.72, 0.1, 0.5)
            .Sweep(24, 0, 2, 9, 0.7, 0.20);
        LeftHand(piece, 20, "6 5 6 6 6 1 5 3", calm: false, 0.36);

        // Cloud gongs: lights on the water.
        piece.Play(28, Do + 12, "5_ 0_ 3_ 5_ 6- | 5_ 0_ 3_ 2_ 3- | 2_ 0_ 1_ 2_ 3_ 5_ 3 | 2-- 0 |", Chime, 0.42, 0.3, 0.7, 0)
            .Beat(28, 4, "X..x..x.", Feet, 0.12, -0.3);
        LeftHand(piece, 28, "1 6 5 5", calm: true, 0.40);

        // Everybody; the lute shows off a little.
        piece.Sweep(32, 0, 0, 9, 0.6, 0.26)
            .Play(32, Do, """
                5_. 6__ 1'_ 6__ 1'__ 5 3_ 5_ | 6__ 1'__ 6__ 5__ 3_ 2_ 3-~ v | 5_. 6__ 1'_ 2'_ 1'_ 2'__ 1'__ 6_ 1'_ | 2'__ 3'__ 2'__ 1'__ 6_ 1'_ 5-~ v |
                3'_. 5'__ 3'_ 2'_ 3' 1'_ 6_ | 5_ 6__ 1'__ 6_ 5_ 3- v | 2_ 3_ 5_ 6_ 1'__ 2'__ 1'__ 6__ 5_ 3_ | 5-- 0 |
                """, Lute, 0.72, -0.2)
            .Sing(32, Do, "5- 3- | 6_ 5_ 3 3- v | 5- 1'- | 2'_ 1'_ 6 5- v | 3'- 1'- | 5 6 5 3 v | 2 5 6 3 | 5-- 0 |", Erhu, 0.40, 0.35, 0.7)
            .Beat(32, 8, "X..x..x.X..x.xx.", Feet, 0.13, 0.3)
            .Beat(32, 8, "X.......x.......", Skin, 0.20, 0.1);
        LeftHand(piece, 32, "5 1 5 5 1 1 2 5", calm: false, 0.30);

        // The lanterns go out, the last one late.
        piece.Play(40, Do, "5_? 6_? 1'_? 6_? 5?- | 3_? 5_? 3_? 2_? 5,?- | 5,?+2?+5?--- | 0--- |", Lute, 0.66, -0.2, ring: 2)
            .Play(42, Do - 12, "5,?+2?+5?--- |", Zheng, 0.60, 0, ring: 4)
            .Play(43, Do + 24, "5,?--- |", Bell, 0.11, 0.4, 0.9);
        LeftHand(piece, 40, "1 5", calm: true, 0.34);
        return piece;
    }

    /// <summary>茶烟, steam over the tea: lute and end-blown flute behind a window, in the light of 2.</summary>
    static Piece Tea()
    {
        var piece = new Piece(66, 33, (3, 1.12), (7, 1.08), (11, 1.15), (15, 1.06), (19, 1.15), (27, 1.16), (29, 1.1), (30, 1.2), (31, 1.35));
        piece.Surround((i, seconds) => i.Murmur(seconds), 0.07);
        foreach (int bar in new[] { 0, 11, 19, 28 })
            piece.Hear(bar, 1, i => i.Stream(1.5, 0.4, 820), 0.07, 0.4, 0.6).Hear(bar, 3.4, i => i.Cup(90, 0.4), 0.05, 0.45, 0.6);

        // Somebody lifts the lid.
        piece.Play(0, Do + 24, "2?--- | 0- 6,?- | 2?--- | 0- 5,?- |", Chime, 0.13, 0.4, 0.8, 0)
            .Play(1, Do, "0 2_? 5_? 6?- | 0 5_? 6_? 2'?- | 6_ 5_ 3_ 5_ 2- |", Lute, 0.58, -0.2, ring: 1.6);

        piece.Play(4, Do, """
                2 3_ 5_ 6-% | 5_ 3_ 2_ 3_ 5- v | 6 1'_ 6_ 5 3 | 2--% 0 v |
                5- 6_ 5_ 3 | 2_ 3_ 1_ 2_ 3- v | 5_ 3_ 2_ 1_ 6,_ 1_ 2 | 2--% 0 |
                """, Lute, 0.72, -0.15);
        Sway(piece, 4, "2 5 6 2 5 6 1 2", 0.42);

        // The talk at the next table is of far places.
        piece.Sing(12, Do + 12, """
                6,- 5,_ 6,_ 1 | 6,_ 5,_ 3,- 0 v | 5,- 3,_ 5,_ 6, | 5,_ 6,_ 2- 0 v |
                1- 2_ 1_ 6, | 5,_ 6,_ 3- 0 v | 2_ 3_ 5_ 3_ 2_ 1_ 6, | 2--- |
                """, Xiao, 0.72, 0.2, 0.5)
            .Play(12, Do, "0--- | 0- 6_? 5_? 3? | 0--- | 0- 0 5_? 6_? | 0--- | 0- 0 6_? 5_? | 0--- | 0 5_? 6_? 2'?- |", Lute, 0.40, -0.35, 0.6);
        Sway(piece, 12, "6 3 5 2 1 6 6 2", 0.40);

        // The second cup is the better one.
        piece.Sweep(20, 0, 1, 8, 0.8, 0.20)
            .Play(20, Do, """
                2_ 3_ 5_ 3__ 5__ 6-% | 5_ 6__ 5__ 3_ 2__ 3__ 5- v | 6_ 1'_ 2'_ 1'_ 6_ 5_ 3 | 2--% 0 v |
                5_ 6_ 5_ 3_ 6_ 5_ 3 | 2__ 3__ 2_ 1_ 2_ 3-% v | 5_ 3_ 2_ 1_ 6,_ 1_ 2 | 2--% 0 |
                """, Lute, 0.70, -0.15)
            .Sing(20, Do, "0- 6- | 5-- 3 v | 6- 5- | 2-- 0 | 0- 6- | 5- 3- v | 5- 6- | 2'-- 0 |", Xiao, 0.42, 0.3, 0.7);
        Sway(piece, 20, "2 5 6 2 5 6 1 2", 0.40);

        piece.Play(28, Do, "6_? 5_? 3_? 5_? 2?- | 0 3_? 2_? 6,?- | 0 5,_? 6,_? 2?- | 2,?+6,?+2?--- |", Lute, 0.60, -0.2, ring: 2.4)
            .Play(31, Do + 24, "0- 2?- |", Bell, 0.09, 0.4, 0.9);
        Sway(piece, 28, "2 6", 0.34);
        return piece;
    }

    /// <summary>纸鸢, kites over the wall: bright flute and plucked strings, and the wind has a part of its own.</summary>
    static Piece Kites()
    {
        var piece = new Piece(86, 45, (3, 1.08), (11, 1.08), (19, 1.06), (27, 1.14), (31, 1.12), (39, 1.10), (41, 1.12), (42, 1.25), (43, 1.4));
        foreach ((int bar, double pan) in new[] { (1, -0.6), (9, 0.6), (17, -0.5), (29, 0.6), (38, -0.6) }) Bird(piece, bar, pan);
        foreach (int bar in new[] { 0, 3, 11, 19, 27, 28, 30, 39, 42 })
            piece.Hear(bar, 0.5, i => i.Whoosh(i.Chance.Between(2.6, 3.6), 260, i.Chance.Between(600, 900), 0.4, 0.5, 0.7), 0.07, bar % 2 == 0 ? -0.5 : 0.5);

        // They run until the string pulls.
        piece.Play(0, Do, "1_? 5_? 1'_? 5_? 3'?- | 1_? 5_? 2'_? 5_? 3'?- | 6,_? 3_? 1'_? 3_? 5'?- | 5,_? 2_? 5_? 6_? 1'_? 2'_? 3' |", Zheng, 0.56, -0.1)
            .Sweep(4, 0, 3, 11, 0.8, 0.20);

        const string kite = """
                5,_ 3,_ 5, 6,_ 1_ 5, | 3,_ 5,_ 3,_ 2,_ 1,- v | 2,_ 3,_ 5, 3,_ 2,_ 3, | 5,--- v |
                6,_ 5,_ 6, 1_ 6,_ 5, | 3,_ 5,_ 6,_ 5,_ 3,- v | 2,_ 1,_ 2,_ 3,_ 5,_ 3,_ 2, | 1,-- 0 |
                """;
        piece.Sing(4, Do + 24, kite, Dizi, 0.60, 0.15, 0.5);
        Skip(piece, 4, "1 1 5 5 6 3 2 1", 0.34);

        // The strings have learnt it and skip a little.
        piece.Play(12, Do + 12, """
                5,_ 3,__ 5,__ 5,_ 5,_ 6,_ 1_ 5, | 3,_ 5,__ 3,__ 3,_ 2,_ 1,- v | 2,_ 3,_ 5,_ 6,_ 3,_ 2,_ 3, | 5,--% 0 v |
                6,_ 5,__ 6,__ 6,_ 1_ 2_ 1_ 6, | 5,_ 6,_ 1_ 6,_ 5,- v | 3,_ 2,__ 1,__ 2,_ 3,_ 5,_ 3,_ 2, | 1,-- 0 |
                """, Lute, 0.66, -0.2)
            .Sing(12, Do + 12, "0--- | 0- 0 5_ 6_ | 5--- v | 0- 3_ 5_ 6 | 0--- | 0- 0 3_ 5_ | 6- 5- v | 3-- 0 |", Dizi, 0.36, 0.35, 0.7)
            .Beat(12, 8, "x...x.x.", Feet, 0.09, 0.3);
        Skip(piece, 12, "1 1 5 5 6 5 2 1", 0.32);

        // High up it is quiet; only the string hums.
        piece.Sing(20, Do, """
                3- 5_ 6_ 1' | 2'-- 1'_ 6_ v | 1'- 6_ 5_ 3 | 5--- v |
                6- 1'_ 2'_ 3' | 2'- 1'_ 6_ 5 v | 3_ 5_ 6_ 1'_ 6_ 5_ 3 | 2--- |
                """, Erhu, 0.55, 0.15, 0.6)
            .Play(20, Do + 24, "0- 1?- | 0--- | 0- 5,?- | 0--- | 0- 6,?- | 0--- | 0- 3,?- | 0--- |", Bell, 0.07, 0.5, 0.9);
        LeftHand(piece, 20, "1 2 6 5 6 2 1 5", calm: true, 0.36);

        piece.Play(28, Do + 24, "5,_ 0_ 1_ 0_ 3?- | 0- 2_? 1_? 6,? | 5,_ 0_ 6,_ 0_ 2?- | 0--- |", Chime, 0.30, 0.3, 0.7, 0);
        LeftHand(piece, 28, "1 6 5 5", calm: true, 0.38);

        // Home before dark, all of them.
        piece.Sweep(32, 0, 0, 9, 0.7, 0.24)
            .Sing(32, Do + 24, kite, Dizi, 0.56, 0.2, 0.5)
            .Play(32, Do, "5 3 6 5 | 3 5 1'- v | 2' 1' 6 5 | 5- 2'- v | 6 1' 2' 1' | 6 5 3- v | 2 5 6 5 | 1'-- 0 |", Lute, 0.46, -0.3)
            .Beat(32, 8, "x...x.x.", Feet, 0.09, -0.3);
        Skip(piece, 32, "1 1 5 5 6 3 2 1", 0.32);

        piece.Play(40, Do, "5_? 3_? 5? 6_? 1'_? 5? | 3_? 2_? 1?- 0 | 1?+5?+3'?--- | 0--- |", Zheng, 0.56, -0.1, ring: 3)
            .Play(42, Do + 24, "0- 1?- |", Bell, 0.09, 0.4, 0.9);
        return piece;
    }
}
