using Lanting.Sound;

namespace Lanting;

/// <summary>
/// Makes all sounds on a thread of its own while the game already runs, and keeps them on disk, so that later starts only
/// read them. What is heard first comes first. A file that can't be read is made again, one that can't be written is left out.
/// </summary>
sealed class SoundLoader(AudioPlaybackEngine engine)
{
    const string Folder = "sounds";

    /// <summary>Making music takes a few hundred megabytes. .NET returns what has stayed free for so long, and a town at rest never collects.</summary>
    const int CollectionsToReturnMemory = 25;

    /// <summary>Each cleaning holds up the game for a moment, and a first start paints at the same time.</summary>
    const int SoundsBetweenCleaning = 8;

    /// <summary>What lasts longer is read from disk each time it plays: all sounds together would take as much memory as a street.</summary>
    const int LongestInMemory = Signal.Rate * 4;

    static readonly Clip[] First = [Clip.ButtonClick, Clip.ToggleClick, Clip.PopupOpen, Clip.PopupClose];

    /// <summary>Another build of the instruments plays anew.</summary>
    readonly string _folder = Path.Combine(Files.MadeFolder, Folder, typeof(Clips).Assembly.ManifestModule.ModuleVersionId.ToString("N"));

    readonly Lock _writing = new();
    Task _work = Task.CompletedTask;
    bool _isStopped, _hasMade;
    int _made;

    public Task LoadSplash() => Task.Run(() => LoadClip(Clip.SplashMirvane));

    /// <param name="opening">The piece of music that is to be heard first.</param>
    public Task LoadAll(int opening) => Work(() =>
    {
        foreach (Clip clip in First) LoadClip(clip);
        MakeMusic(opening);
        foreach (Clip clip in Enum.GetValues<Clip>().Except([.. First, Clip.SplashMirvane])) LoadClip(clip);
        foreach (PlaceSound what in Enum.GetValues<PlaceSound>()) LoadLoop(what);
        Try("old sounds", RemoveOldBuilds);
    });

    public Task LoadMusic(int piece) => Work(() => MakeMusic(piece));

    /// <summary>One thing after the other, beside the game.</summary>
    Task Work(Action work) => _work = _work.ContinueWith(_ =>
    {
        QuietThread.GiveWay();
        work();
        for (int i = 0; _hasMade && i < CollectionsToReturnMemory; i++)
        {
            ReturnMemory();
            Thread.Sleep(200);
        }
        _hasMade = false;
    }, CancellationToken.None, TaskContinuationOptions.LongRunning, TaskScheduler.Default);

    /// <summary>Ends the work. Afterwards nothing is written any more.</summary>
    public void Stop()
    {
        lock (_writing) _isStopped = true;
    }

    void LoadClip(Clip clip)
    {
        string name = clip.ToString();
        for (int i = 0; i < Clips.TakesOf(name); i++)
        {
            int turn = i;
            Load(turn == 0 ? name : $"{name} {turn + 1}", () => Clips.Make(name, turn),
                static (name, file) => file.Length > LongestInMemory ? Stream(name, file) : Wave.Read(file) is { } samples ? new AudioClip(name, samples) : null, sound => engine.AddClip(clip, sound));
        }
    }

    void MakeMusic(int piece)
    {
        if (!Load($"music {piece + 1}", () => Music.Make(piece), Stream, music => engine.SetMusic(piece, music))) MainThread.Post(() => engine.MissMusic(piece));
    }

    void LoadLoop(PlaceSound what) => Load($"place {what}", () => PlaceSounds.Make(what), Stream, loop => engine.SetLoop(what, loop));

    /// <summary>Plays a piece from its file: in memory, music would take as much as a town.</summary>
    static AudioClip? Stream(string name, FileStream file) => Wave.IsWhole(file) ? new AudioClip(name, file.Name, Wave.HeaderSize) : null;

    /// <returns>False when it could neither be read nor made.</returns>
    bool Load(string name, Func<float[]> make, Func<string, FileStream, AudioClip?> open, Action<AudioClip> handOver) => Try($"sound {name}", () =>
    {
        if (_isStopped) return;
        string path = Path.Combine(_folder, name + ".wav");
        AudioClip? sound = Find();
        if (sound == null)
        {
            _hasMade = true;
            byte[] made = Wave.Write(make());
            Try(path, () => Keep(path, made));
            if (++_made % SoundsBetweenCleaning == 0) ReturnMemory();
            sound = Find() ?? new AudioClip(name, Wave.Read(new MemoryStream(made))!);
        }
        MainThread.Post(() => handOver(sound));

        AudioClip? Find()
        {
            AudioClip? found = null;
            Try(path, () =>
            {
                if (!File.Exists(path)) return;
                using FileStream file = File.OpenRead(path);
                found = open(name, file);
            });
            return found;
        }
    });

    /// <summary>Another process may be writing the same sound.</summary>
    void Keep(string path, byte[] wave)
    {
        lock (_writing)
        {
            if (_isStopped) return;
            Files.CreateFolder(Path.GetDirectoryName(_folder)!);
            Directory.CreateDirectory(_folder);
            string draft = $"{path}.{Environment.ProcessId}";
            try
            {
                File.WriteAllBytes(draft, wave);
                File.Move(draft, path, overwrite: true);
            }
            finally
            {
                File.Delete(draft); // on a full disk it would take the room of the next save
            }
        }
    }

    void RemoveOldBuilds()
    {
        lock (_writing)
        {
            if (_isStopped) return;
            foreach (string folder in Directory.GetDirectories(Path.Combine(Files.MadeFolder, Folder)))
                if (Path.GetFileName(folder) != Path.GetFileName(_folder)) Directory.Delete(folder, true);
        }
    }

    /// <summary>Beside the game, which goes on.</summary>
    static void ReturnMemory() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    static bool Try(string what, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, what);
            return false;
        }
    }
}
