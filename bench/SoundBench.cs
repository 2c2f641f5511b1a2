using System.Globalization;
using Lanting.Sound;

namespace Lanting;

/// <summary>
/// What a newcomer hears in his first minutes, mixed as the speakers would play it: how loud it gets, and how much of the
/// time the effects cover the music. He never rests, so he makes two or three times the noise of a person.
/// </summary>
static class SoundBench
{
    const double Loud = -18, HighestPeak = -3;

    /// <summary>The standard's meters read as much more than the game's own ear.</summary>
    const double ToStandard = 0.8;

    const int MostTold = 20;

    /// <param name="folder">Gets the mix as sound files.</param>
    public static void Run(double minutes, string? folder)
    {
        using TestGame game = new();
        game.WaitFor("Welcome");
        // Without a sound device the game doesn't make any.
        SoundLoader loader = new(AudioPlaybackEngine.Instance);
        Task loading = loader.LoadAll(opening: 0);
        for (int piece = 1; piece < Music.Count; piece++) loading = loader.LoadMusic(piece);
        game.Host.RunUntil(() => loading.Wait(10), float.MaxValue);
        Player player = new(game);
        player.EnterTown(isNewcomer: true);
        SceneObject owner = new("Recorder");
        Recorder recorder = owner.Add(new Recorder());
        owner.SetParent(Scenes.Always.Root);
        new TownFounder(game, player, Console.WriteLine).Play(minutes * 60);
        recorder.Tell();
        if (folder != null) recorder.Write(folder);
    }

    /// <summary>Looks at every voice in each frame and adds what it plays until the next.</summary>
    sealed class Recorder : Component
    {
        readonly Dictionary<string, float[]> _samples = [];
        readonly Dictionary<string, (int Times, double Seconds)> _heard = [];
        readonly Track _music = new(), _effects = new(), _place = new();
        readonly List<(double At, string Name)> _begun = [];
        readonly double _begin = Time.UnscaledNow;
        Dictionary<Voice, (double Position, float Volume)> _sounding = [];
        double _lookedAt;

        public void Tell()
        {
            int seconds = (int)(Time.UnscaledNow - _begin);
            Track mix = Track.Sum(_music, _effects, _place);
            double[] music = _music.Loudness(seconds, 1), effects = _effects.Loudness(seconds, 1), both = mix.Loudness(seconds, 1), peaks = mix.Peaks(seconds);
            int playing = music.Count(loudness => loudness > -60), covered = music.Where((loudness, i) => loudness > -60 && effects[i] > loudness).Count();
            Print($"above {Loud} LUFS for {mix.Loudness(seconds, 0.1).Count(loudness => loudness > Loud) / 10.0:0.0} s");
            Print($"seconds with a peak above {HighestPeak} dB {peaks.Count(peak => peak > HighestPeak)}, highest {peaks.Max():0.0}");
            Print($"music plays {100.0 * playing / seconds:0} % of the time; effects are louder in {100.0 * covered / Math.Max(1, playing):0} % of that");
            Print($"whole: effects {Whole(_effects):0.0}, music {Whole(_music):0.0}, the place {Whole(_place):0.0}, all {Whole(mix):0.0} LUFS");
            foreach (int second in Enumerable.Range(0, both.Length).OrderByDescending(i => both[i]).Take(8))
            {
                string begun = string.Join(' ', _begun.Where(clip => (int)clip.At == second || (int)clip.At == second - 1).Select(clip => clip.Name));
                Print($"  {second / 60}:{second % 60:00} {both[second]:0.0} LUFS, peak {peaks[second]:0.0}: {begun}");
            }
            foreach (var (name, (times, length)) in _heard.OrderByDescending(clip => clip.Value.Seconds).Take(MostTold)) Print($"{name,-24} {times,5} times {length,5:0} s");
        }

        public void Write(string folder)
        {
            Directory.CreateDirectory(folder);
            foreach (var (name, track) in new[] { ("music", _music), ("effects", _effects), ("place", _place), ("all", Track.Sum(_music, _effects, _place)) })
                File.WriteAllBytes(Path.Combine(folder, name + ".wav"), Wave.Write(track.Samples));
        }

        /// <summary>A voice that is gone has faded out since.</summary>
        protected override void OnLateUpdate()
        {
            double now = Time.UnscaledNow - _begin;
            foreach (var (voice, (position, volume)) in _sounding)
                (voice.IsOnce ? _effects : voice.Clip.Name.StartsWith("place", StringComparison.Ordinal) ? _place : _music)
                    .Add(_lookedAt, now, SamplesOf(voice.Clip.Name), position, volume, Speakers.Voices.Contains(voice) ? voice.Volume : 0);
            foreach (Voice voice in Speakers.Voices)
            {
                if (_sounding.ContainsKey(voice)) continue;
                (int times, double length) = _heard.GetValueOrDefault(voice.Clip.Name);
                _heard[voice.Clip.Name] = (times + 1, length + voice.Clip.Length);
                _begun.Add((now, voice.Clip.Name));
            }
            _sounding = Speakers.Voices.ToDictionary(voice => voice, voice => (voice.Position, voice.Volume));
            _lookedAt = now;
        }

        float[] SamplesOf(string name) => _samples.TryGetValue(name, out float[]? samples) ? samples : _samples[name] = Read(name);

        static float[] Read(string name)
        {
            using FileStream file = File.OpenRead(Directory.GetFiles(Path.Combine(Files.MadeFolder, "sounds"), name + ".wav", SearchOption.AllDirectories)[0]);
            return [.. System.Runtime.InteropServices.MemoryMarshal.Cast<byte, short>(Wave.Read(file)!).ToArray().Select(sample => sample / 32768f)];
        }

        static double Whole(Track track)
        {
            (float[] left, float[] right) = track.Sides();
            return Master.Programme(left, right) + ToStandard;
        }

        static void Print(FormattableString line) => Console.WriteLine(line.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Stereo samples, both sides in turn.</summary>
    sealed class Track
    {
        public float[] Samples = new float[Signal.Rate * 2 * 60];

        public static Track Sum(params Track[] tracks)
        {
            float[] sum = new float[tracks.Max(track => track.Samples.Length)];
            foreach (Track track in tracks)
                for (int i = 0; i < track.Samples.Length; i++) sum[i] += track.Samples[i];
            return new Track { Samples = sum };
        }

        public void Add(double from, double to, float[] sound, double position, float before, float after)
        {
            int begin = (int)(from * Signal.Rate), length = (int)(to * Signal.Rate) - begin, at = (int)Math.Round(position * Signal.Rate);
            if ((begin + length) * 2 > Samples.Length) Array.Resize(ref Samples, Samples.Length * 2);
            for (int i = 0; i < length && (at + i) * 2 + 1 < sound.Length; i++)
            {
                float gain = before + (after - before) * i / length;
                Samples[(begin + i) * 2] += sound[(at + i) * 2] * gain;
                Samples[(begin + i) * 2 + 1] += sound[(at + i) * 2 + 1] * gain;
            }
        }

        public (float[] Left, float[] Right) Sides()
        {
            float[] left = new float[Samples.Length / 2], right = new float[left.Length];
            for (int i = 0; i < left.Length; i++) (left[i], right[i]) = (Samples[i * 2], Samples[i * 2 + 1]);
            return (left, right);
        }

        /// <summary>Four tenths of a second at each step, or the whole step when that is longer.</summary>
        public double[] Loudness(int seconds, double step)
        {
            (float[] left, float[] right) = Sides();
            int length = (int)(Math.Max(step, 0.4) * Signal.Rate);
            return [.. Enumerable.Range(0, (int)((seconds - 0.4) / step)).AsParallel().AsOrdered().Select(i => (int)(i * step * Signal.Rate))
                .Select(from => Master.Mean(left.AsSpan(from, length), right.AsSpan(from, length)) + ToStandard)];
        }

        public double[] Peaks(int seconds) => [.. Enumerable.Range(0, seconds).Select(i => 20 * Math.Log10(Samples.AsSpan(i * 2 * Signal.Rate, 2 * Signal.Rate).ToArray().Max(Math.Abs) + 1e-9))];
    }
}
