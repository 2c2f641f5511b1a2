namespace Lanting;

/// <summary>
/// The one entry to the save tree. <see cref="Save"/> only leaves a mark: one save is made at the end of the frame, its file
/// written on another thread. Whoever needs the file calls <see cref="Finish"/>.
/// </summary>
public static class StorageController
{
    const float SecondsUntilNextTry = 5;

    static Storage? _storage;
    static StorageDictionary? _game, _forever, _device, _purchase;
    static bool _marked, _markedAtHome, _saving, _toldFailure, _toldLoss, _waitsForRoom;
    static SaveNews? _news;
    static SaveCopy? _restored;

    static StorageController() => Statics.OnReset(Forget);

    /// <summary>Whose town is open; none before anybody has entered it.</summary>
    public static TownStamp? Stamp
    {
        get
        {
            if (_storage == null) Open(-1);
            return _storage!.Stamp;
        }
    }

    /// <summary>Changes with the town itself, not with the clocks and settings that every save notes.</summary>
    public static SaveSeal TownSeal => _storage?.TownSeal ?? default;

    /// <summary>Everybody writes the current state into the own nodes.</summary>
    public static event Action? SerializeEvent;
    public static event Action? SerializedEvent;

    /// <summary>The save that is being built holds another town than the one before. Its stamp can still be changed.</summary>
    public static event Action? TownChangedEvent;

    /// <summary>The bytes of the player's save, on their way to the disk. Whoever needs them for longer than the call copies them.</summary>
    public static event Action<ReadOnlyMemory<byte>>? SavedEvent;

    public static string StoragePath => Path.Combine(Files.DataFolder, "Storage");
    public static string OwnPath => Path.Combine(StoragePath, Storage.OwnFile);

    public static StorageDictionary GameRoot => Opened(ref _game);
    public static StorageDictionary ForeverRoot => Opened(ref _forever);
    public static StorageDictionary DeviceRoot => Opened(ref _device);
    public static StorageDictionary PurchaseRoot => Opened(ref _purchase);

    /// <summary>Opens the player's save (−1) or that of a friend. Views of the tree before it are no longer saved.</summary>
    public static void NewStorageController(int index)
    {
        Finish();
        Open(index);
    }

    /// <summary>
    /// Puts a save from elsewhere, or none, in the place of the player's own and opens it. What the old tree still had marked
    /// is dropped; the old file stays among the copies. A save that cannot be read throws and changes nothing.
    /// </summary>
    public static void Replace(byte[]? save)
    {
        TownStamp? stamp = save == null ? null : TownStamp.Of(Storage.Tree(save));
        SaveNews? before = _news;
        _marked = _markedAtHome = false;
        _restored = null; // what was tried before has nothing to do with this one
        _storage?.WaitForFile();
        Storage.Exchange(StoragePath, save);
        Open(-1);
        _news = before != null && stamp != null ? SaveNews.Restored(stamp.Changed) : before;
    }

    /// <summary>A copy has taken the place of a town that couldn't be opened, and no island of it has been seen yet.</summary>
    public static bool IsRestoring => _restored != null;

    /// <summary>The player has agreed to a new town, and no island of it has been seen yet.</summary>
    public static bool IsBeginningAnew { get; private set; }
    public static void EndRestoring() => (_restored, IsBeginningAnew) = (null, false);

    /// <summary>The copy that <see cref="Restore"/> would take.</summary>
    public static SaveCopy? LastGood => Storage.LastGood(StoragePath, _restored);

    /// <summary>
    /// The open save can be read, but no game can be built from it. It is put aside, and the newest copy that hasn't failed yet
    /// takes its place. False when there is none: then nothing has changed.
    /// </summary>
    public static bool Restore()
    {
        if (LastGood is not { } copy) return false;
        TownStamp? failed = Stamp;
        _marked = _markedAtHome = false;
        _storage?.WaitForFile();
        Storage.PutInPlace(StoragePath, copy);
        _restored = copy;
        Open(-1);
        failed?.GiveWay();
        _storage!.Save();
        Tell(SaveNews.Restored(copy.Written));
        return true;
    }

    /// <summary>None of the player's towns can be opened any more. They are put aside, and an empty one takes their place.</summary>
    /// <param name="giveWay">The server has only what has failed, too: it must not bring that back.</param>
    public static void BeginAnew(bool giveWay)
    {
        TownStamp? failed = Stamp;
        _marked = _markedAtHome = false;
        _storage?.WaitForFile();
        string folder = Storage.PutAllAside(StoragePath, failed?.Owner);
        (_restored, IsBeginningAnew) = (null, true);
        Open(-1);
        if (giveWay) failed?.GiveWay();
        _storage!.Save();
        Tell(SaveNews.BegunAnew(folder));
    }

    public static void Save()
    {
        if (_saving) return;
        _markedAtHome |= !Const.isVisting;
        if (_marked) return;
        _marked = true;
        Saver().Run(SaveAtEndOfFrame());
    }

    /// <summary>Carries out a marked save and waits until the file stands.</summary>
    public static void Finish()
    {
        if (_marked) SaveMarked();
        _storage?.WaitForFile();
    }

    /// <summary>What the player has to know about the save when the town opens next.</summary>
    public static void Tell(SaveNews news) => _news = news;

    /// <summary>What the player has to be told about his save. Whoever asks takes it: it is told once.</summary>
    public static SaveNews? TakeNews()
    {
        SaveNews? news = _news;
        _news = null;
        return news;
    }

    /// <summary>Whoever leaves while his town finds no room on the disk is held once, and told what he would lose.</summary>
    public static bool MayLeave()
    {
        Finish();
        if (_toldLoss || SaveFile.Last?.Unwritten == null) return true;
        _toldLoss = true;
        Const.ShowDescPanel("save.trouble", "save.leaving", null);
        return false;
    }

    /// <summary>The town waits in memory until there is room.</summary>
    internal static void OnFailure()
    {
        TellFailure();
        if (_waitsForRoom) return;
        _waitsForRoom = true;
        Saver().Run(TryAgain());
    }

    static IEnumerator TryAgain()
    {
        yield return Wait.RealSeconds(SecondsUntilNextTry);
        _waitsForRoom = false;
        SaveFile.Last?.TryAgain();
    }

    /// <summary>Once a run, so that the player can make room before anything is lost.</summary>
    static void TellFailure()
    {
        if (_toldFailure) return;
        _toldFailure = true;
        Const.ShowDescPanel("save.trouble", "save.failed", null);
    }

    static void Open(int index)
    {
        _storage = new Storage(StoragePath, index);
        _game = new StorageDictionary(_storage.GetDictionary("GameRoot"));
        _forever = new StorageDictionary(_storage.GetDictionary("ForeverRoot"));
        _device = new StorageDictionary(_storage.GetDictionary("DeviceRoot"));
        _purchase = new StorageDictionary(_storage.GetDictionary("PurchaseRoot"));
        if (_storage.IsLocked) _news = SaveNews.Locked;
        else if (_storage.Restored is { } copy) _news = SaveNews.Restored(copy.Written);
        else if (_storage.PutAside is { } name) _news = SaveNews.Unreadable(name);
    }

    static StorageDictionary Opened(ref StorageDictionary? root)
    {
        if (root == null) Open(-1);
        return root!;
    }

    static IEnumerator SaveAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        if (_marked) SaveMarked();
    }

    /// <summary>A mark made at home is honoured although a visit has begun since: the open tree is still the player's.</summary>
    static void SaveMarked()
    {
        bool write = _markedAtHome;
        _marked = _markedAtHome = false;
        _saving = true;
        try
        {
            SerializeEvent?.Invoke();
            if (_storage == null) Open(-1);
            if (write && _storage!.Save(TownChangedEvent) is { } file) SavedEvent?.Invoke(file);
            SerializedEvent?.Invoke();
        }
        catch
        {
            TellFailure();
            throw;
        }
        finally
        {
            _saving = false;
        }
    }

    static Component Saver() => Scenes.Always.Root.Get<SaverComponent>() ?? Scenes.Always.Root.Add<SaverComponent>();

    static void Forget()
    {
        _storage?.WaitForFile();
        _storage = null;
        _game = _forever = _device = _purchase = null;
        _marked = _markedAtHome = _saving = _toldFailure = _toldLoss = _waitsForRoom = false;
        (_news, _restored, IsBeginningAnew) = (null, null, false);
        SerializeEvent = SerializedEvent = TownChangedEvent = null;
        SavedEvent = null;
    }

    sealed class SaverComponent : Component;
}
