using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>
/// The two pieces that take turns. Both use the five notes of the clips, so that every coin and every
/// knock fits into them; one rests on 1 and looks at the water, the other rests on 5 and walks through the market.
/// </summary>
public static class Music
{
    /// <summary>Left and right in turn, at <see cref="Signal.Rate"/>.</summary>
    public static float[] Make(int track) => (track == 0 ? Ferry() : Lanterns()).Record();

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

        const string stroll = """
                5_. 6__ 1'_ 6_ 5 3_ 5_ | 6_ 5_ 3_ 2_ 3-~ v | 5_. 6__ 1'_ 2'_ 1' 6_ 1'_ | 2'_ 1'_ 6_ 1'_ 5-~ v |
                3'_. 2'__ 1'_ 2'_ 3' 1'_ 6_ | 5_ 6_ 1'_ 6_ 5 3 v | 2_ 3_ 5_ 6_ 1'_ 6_ 5_ 3_ | 5-- 0 |
                """;
        piece.Play(4, Do, stroll, Lute, 0.74, -0.15)
            .Beat(4, 8, "X..x..x.X..x.xx.", Feet, 0.13, 0.3);
        LeftHand(piece, 4, "5 1 5 5 1 1 2 5", calm: true, 0.40);

        // A flute from the bridge answers whenever the lute holds its breath.
        piece.Play(12, Do, stroll, Lute, 0.72, -0.15)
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

    /// <summary>Calls twice or three times from a tree.</summary>
    static void Bird(Piece piece, int bar, double pan)
    {
        for (int n = 0; n < 2 + bar % 2; n++)
            piece.Hear(bar, 1.5 + n * 0.45, i => i.Chirp(i.Chance.Between(2700, 3300), 0.5, 0.1), 0.05, pan)
                .Hear(bar, 1.62 + n * 0.45, i => i.Chirp(i.Chance.Between(3300, 3900), 0.5, 0.08), 0.05, pan);
    }

    static float[] Zheng(Instruments i, Sung note) => i.Guzheng(note);

    static float[] Lute(Instruments i, Sung note) => i.Pipa(note);

    static float[] Bell(Instruments i, Sung note) => i.Bell(note.Midi, note.Force, 3.5);

    static float[] Chime(Instruments i, Sung note) => i.Chime(note.Midi, note.Force, 1.3);

    static float[] Xiao(Instruments i, IReadOnlyList<Sung> line) => i.Xiao(line);

    static float[] Dizi(Instruments i, IReadOnlyList<Sung> line) => i.Dizi(line);

    static float[] Erhu(Instruments i, IReadOnlyList<Sung> line) => i.Erhu(line);

    static float[] Feet(Instruments i) => i.Block(i.Chance.Between(0, 1) < 0.4 ? 440 : 587, 0.4);

    static float[] Skin(Instruments i) => i.Drum(110, 0.5);

    static readonly Dictionary<char, string[]> Chords = new()
    {
        ['1'] = ["1,", "5,", "1", "3", "5"],
        ['2'] = ["2,", "6,", "2", "5", "6"],
        ['3'] = ["3,", "6,", "1", "3", "6"],
        ['5'] = ["5,", "2", "5", "6", "2'"],
        ['6'] = ["6,", "3", "6", "1'", "3'"],
    };

    /// <summary>Broken chords under the melody, one bar each: resting, or flowing in eighths.</summary>
    static void LeftHand(Piece piece, int bar, string chords, bool calm, double gain)
    {
        IEnumerable<string> bars = chords.Where(c => c != ' ').Select((name, n) =>
        {
            string[] c = Chords[name];
            return (calm, n % 4) switch
            {
                (true, 3) => $"{c[0]} {c[2]}_? {c[1]}_? {c[2]}?- |",
                (true, _) => $"{c[0]} {c[1]}_? {c[2]}_? {c[3]}?- |",
                (false, 1) => $"{c[0]}_ {c[1]}_? {c[3]}_? {c[2]}_? {c[4]}_? {c[2]}_? {c[3]}_? {c[1]}_? |",
                (false, 3) => $"{c[0]}_ {c[1]}_? {c[2]}_? {c[3]}_? {c[4]}?- |",
                (false, _) => $"{c[0]}_ {c[1]}_? {c[2]}_? {c[3]}_? {c[4]}_? {c[3]}_? {c[2]}_? {c[1]}_? |",
            };
        });
        piece.Play(bar, Do - 12, string.Join(' ', bars), Zheng, gain, -0.25, 0.5, 2.4);
    }
}
