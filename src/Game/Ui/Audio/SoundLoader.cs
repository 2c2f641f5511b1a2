using System.Threading;
using System.Threading.Tasks;
using Lanting.Sound;

namespace Lanting;

/// <summary>
/// Makes all sounds on a thread of its own while the game already runs, and keeps them on disk, so that later starts only
/// read them. What is heard first comes first. A file that can't be read is made again, one that can't be written is left out.
/// </summary>
sealed class SoundLoader(AudioPlaybackEngine engine)
{
    const string Folder = "sounds";

    static readonly Clip[] First = [Clip.ButtonClick, Clip.ToggleClick, Clip.PopupOpen, Clip.PopupClose];

    /// <summary>Another build of the instruments plays anew.</summary>
    readonly string _folder = Path.Combine(Folder, typeof(Clips).Assembly.ManifestModule.ModuleVersionId.ToString("N"));

    readonly Lock _writing = new();
    bool _isStopped;

    public Task LoadSplash() => Task.Run(() => LoadClip(Clip.SplashMirvane));

    public Task LoadAll() => Task.Factory.StartNew(() =>
    {
        Thread.CurrentThread.Priority = ThreadPriority.BelowNormal;
        foreach (Clip clip in First) LoadClip(clip);
        LoadMusic(0);
        foreach (Clip clip in Enum.GetValues<Clip>().Except([.. First, Clip.SplashMirvane])) LoadClip(clip);
        LoadMusic(1);
        Try("old sounds", RemoveOldBuilds);
    }, TaskCreationOptions.LongRunning);

    /// <summary>Afterwards nothing is written any more.</summary>
    public void Stop()
    {
        lock (_writing) _isStopped = true;
    }

    void LoadClip(Clip clip) => Load(clip.ToString(), () => Clips.Make(clip.ToString()), sound => engine.SetClip(clip, sound));
    void LoadMusic(int track) => Load($"music {track}", () => Music.Make(track), sound => engine.SetMusic(track, sound));

    void Load(string name, Func<float[]> make, Action<AudioClip> handOver) => Try($"sound {name}", () =>
    {
        if (_isStopped) return;
        string path = Path.Combine(_folder, name + ".wav");
        byte[]? samples = null, made = null;
        Try(path, () => samples = Read(path));
        if (samples == null) samples = Wave.Read(new MemoryStream(made = Wave.Write(make())))!;
        AudioClip clip = new(name, samples);
        MainThread.Post(() => handOver(clip));
        if (made != null) Keep(path, made);
    });

    static byte[]? Read(string path)
    {
        path = Path.Combine(Files.DataFolder, path);
        if (!File.Exists(path)) return null;
        using FileStream file = File.OpenRead(path);
        return Wave.Read(file);
    }

    void Keep(string path, byte[] wave)
    {
        lock (_writing)
            if (!_isStopped) Files.Replace(path, wave);
    }

    void RemoveOldBuilds()
    {
        lock (_writing)
        {
            if (_isStopped) return;
            foreach (string folder in Directory.GetDirectories(Path.Combine(Files.DataFolder, Folder)))
                if (Path.GetFileName(folder) != Path.GetFileName(_folder)) Directory.Delete(folder, true);
        }
    }

    static void Try(string what, Action work)
    {
        try
        {
            work();
        }
        catch (Exception error)
        {
            Log.Exception(error, what);
        }
    }
}
