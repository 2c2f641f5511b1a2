using static Lanting.Sound.Scale;

namespace Lanting.Sound;

/// <summary>
/// The two tracks that take turns, each a suite of several pieces. All use the five notes of the clips, so that every coin and
/// every knock fits into them; each rests on another of the five.
/// </summary>
public static partial class Music
{
    static readonly Func<Piece>[][] Tracks = [[Ferry, Mooring], [Lanterns, Tea, Kites]];
    static readonly Func<Piece>[] Pieces = [.. Tracks.SelectMany(track => track)];

    public static int Count => Pieces.Length;

    /// <summary>The pieces of one round: the first track, then the second, each beginning with another piece at every opening.</summary>
    public static int[] Programme(int opening) =>
        [.. Tracks.SelectMany(track => track.Select((_, i) => Array.IndexOf(Pieces, track[(opening + i) % track.Length])))];

    /// <summary>Left and right in turn, at <see cref="Signal.Rate"/>.</summary>
    public static float[] Make(int piece) => Pieces[piece]().Record();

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

    /// <summary>Two chords a bar, as somebody rocks on a chair.</summary>
    static void Sway(Piece piece, int bar, string chords, double gain) => piece.Play(bar, Do - 12,
        string.Join(' ', chords.Split(' ').Select(name => Chords[name[0]]).Select(c => $"{c[0]}?- {c[1]}_? {c[2]}_? {c[3]}? |")), Zheng, gain, -0.25, 0.5, 2.4);

    /// <summary>Short steps, every other one on the toes.</summary>
    static void Skip(Piece piece, int bar, string chords, double gain) => piece.Play(bar, Do - 12,
        string.Join(' ', chords.Split(' ').Select(name => Chords[name[0]]).Select(c => $"{c[0]} {c[2]}_? {c[3]}_? {c[1]} {c[3]}_? {c[2]}_? |")), Zheng, gain, -0.25, 0.4, 0.5);
}
