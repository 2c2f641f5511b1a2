/*
 * Measures generated sound in place of listening to it: peaks, loudness, length, likeness and the
 * seams of loops. Clips are made once into Made, which the clip tests share and only read; music
 * and place sounds are made in their own tests. Sound is interleaved stereo, so Sides splits it
 * before lengths and loudness are taken, and Spectrogram with Difference turns likeness into a
 * number.
 */
namespace Lanting.Sound.Tests;

/// <summary>Nobody listens to all clips after each change; these figures do.</summary>
public class ClipTests
{
    /// <summary>
    /// In decibels below full scale; -1 is an amplitude of about 0.89.
    /// </summary>
    const double HighestPeak = -1;

    /// <summary>
    /// Holds every take of every name. They are made in parallel, so Clips.Make must not keep state
    /// that calls share.
    /// </summary>
    static readonly Dictionary<(string Name, int Turn), float[]> Made = Clips.Names.SelectMany(name => Enumerable.Range(0, Clips.TakesOf(name)).Select(turn => (name, turn)))
        .AsParallel().ToDictionary(clip => clip, clip => Clips.Make(clip.name, clip.turn));

    [Fact]
    public void Clips_begin_and_end_softly_and_never_clip() => Assert.All(Made, clip =>
    {
        // Two floats are one moment, left and right. -60 dB is an amplitude of 0.001.
        Assert.InRange(Peak(clip.Value.AsSpan(0, 2)), -200, -60);
        Assert.InRange(Peak(clip.Value.AsSpan(clip.Value.Length - 2)), -200, -60);
        Assert.InRange(Peak(clip.Value), -40, HighestPeak);
    });

    [Fact]
    public void Clips_of_a_family_are_equally_loud_and_similarly_long() => Assert.All(Made, clip =>
    {
        Family family = Clips.FamilyOf(clip.Key.Name);
        (float[] left, float[] right) = Sides(clip.Value);
        Assert.InRange(Master.Loud(left, right), family.Loudness - 1.2, family.Loudness + 1.2);
        Assert.InRange(left.Length / (double)Signal.Rate, family.Shortest, family.Longest);
    });

    [Fact]
    public void Every_clip_has_a_character_of_its_own()
    {
        ((string Name, int Turn) Clip, double[] Look)[] looks = [.. Made.AsParallel().Select(clip => (clip.Key, Spectrogram(clip.Value)))];
        // Each pair is compared once. Takes of the same name need to differ by only 0.01,
        // different names by 0.09.
        for (int i = 0; i < looks.Length; i++)
            for (int j = 0; j < i; j++)
                Assert.True(Difference(looks[i].Look, looks[j].Look) > (looks[i].Clip.Name == looks[j].Clip.Name ? 0.01 : 0.09), $"{looks[i].Clip} sounds like {looks[j].Clip}");
    }

    [Fact]
    public void A_clip_is_the_same_at_every_start() => Assert.Equal(Made[("LevelUp", 0)], Clips.Make("LevelUp"));

    public static TheoryData<int> Pieces => [.. Enumerable.Range(0, Music.Count)];

    [Theory, MemberData(nameof(Pieces))]
    public void Music_begins_and_ends_in_silence(int number)
    {
        float[] piece = Music.Make(number);
        (float[] left, float[] right) = Sides(piece);
        // Whole seconds, rounded down.
        Assert.InRange(left.Length / Signal.Rate, Family.Music.Shortest, Family.Music.Longest);
        Assert.InRange(Master.Programme(left, right), Family.Music.Loudness - 1, Family.Music.Loudness + 1);
        Assert.InRange(Peak(piece), -20, HighestPeak);
        Assert.InRange(Peak(piece.AsSpan(0, 2)), -200, -60);
        Assert.InRange(Peak(piece.AsSpan(piece.Length - 2)), -200, -60);
    }

    /// <summary>From the last sample to the first it is no farther than between any others.</summary>
    [Fact]
    public void The_place_goes_on_without_a_seam() => Assert.All(Enum.GetValues<PlaceSound>(), what =>
    {
        float[] loop = PlaceSounds.Make(what);
        (float[] left, float[] right) = Sides(loop);
        Assert.Equal(PlaceSounds.Seconds, left.Length / (double)Signal.Rate, 3);
        Assert.InRange(Master.Programme(left, right), Family.Music.Loudness - 1, Family.Music.Loudness + 1);
        // The differences between neighbours in the 4000 steps around the seam; number 1999 goes
        // from the last sample to the first. At most nine steps may be larger.
        float[] steps = [.. Enumerable.Range(0, 4000).Select(i => Math.Abs(left[(left.Length - 2000 + i) % left.Length] - left[(left.Length - 1999 + i) % left.Length]))];
        Assert.True(steps[1999] <= steps.Order().ElementAt(3990), $"{what} clicks");
    });

    [Fact]
    public void A_torn_file_is_noticed()
    {
        byte[] file = Wave.Write([0, 0.5f, -0.5f, 0]);
        // Four samples of two bytes each.
        Assert.Equal(8, Read(file)!.Length);
        Assert.Null(Read(file[..^1]));
        Assert.Null(Read([]));
        // The length is right but the header is missing.
        Assert.Null(Read(new byte[file.Length]));

        static byte[]? Read(byte[] content) => Wave.Read(new MemoryStream(content));
    }

    static double Peak(ReadOnlySpan<float> sound)
    {
        float peak = 0;
        foreach (float x in sound) peak = Math.Max(peak, Math.Abs(x));
        // Silence would give minus infinity; the floor makes it -180, inside the ranges asked for.
        return 20 * Math.Log10(Math.Max(peak, 1e-9));
    }

    static (float[] Left, float[] Right) Sides(float[] sound) =>
        ([.. sound.Where((_, i) => i % 2 == 0)], [.. sound.Where((_, i) => i % 2 == 1)]);

    /// <summary>Ten bands in steps of a twentieth of a second: how strong each is, from 0 (40 dB below the loudest) to 1.</summary>
    static double[] Spectrogram(float[] sound)
    {
        // 32 steps are the first 1.6 seconds; what a shorter clip lacks stays 0.
        const int bands = 10, steps = 32, step = Signal.Rate / 20;
        (float[] left, float[] right) = Sides(sound);
        double[] power = new double[bands * steps];
        for (int band = 0; band < bands; band++)
        {
            // The bands lie a factor of 1.6 apart, from 160 to about 11000.
            Filter filter = new(160 * Math.Pow(1.6, band), 3);
            for (int i = 0; i < Math.Min(left.Length, steps * step); i++)
            {
                filter.Step(left[i] + right[i]);
                power[i / step * bands + band] += filter.Band * filter.Band;
            }
        }
        double most = power.Max();
        // Measured against the loudest cell, so volume doesn't count. A hundredth of its power is
        // -20 dB and gives 0.5.
        return [.. power.Select(p => Math.Max(0, 1 + Math.Log10(p / most + 1e-9) / 4))];
    }

    /// <summary>0 the same, 1 nothing in common.</summary>
    static double Difference(double[] a, double[] b) =>
        Math.Sqrt(a.Zip(b, (x, y) => (x - y) * (x - y)).Sum() / (a.Sum(x => x * x) + b.Sum(x => x * x)));
}
