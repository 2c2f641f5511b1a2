namespace Lanting;

/// <summary>
/// The one entry to the save tree. <see cref="Save"/> only leaves a mark: one save is made at the end of the frame, its file
/// written on another thread. Whoever needs the file calls <see cref="Finish"/>.
/// </summary>
public static class StorageController
{
    static Storage? _storage;
    static StorageDictionary? _game, _forever, _device, _purchase;
    static bool _marked, _markedAtHome, _saving, _toldFailure;
    static ILocalizedString? _trouble;

    static StorageController() => Statics.OnReset(Forget);

    /// <summary>Everybody writes the current state into the own nodes.</summary>
    public static event Action? SerializeEvent;
    public static event Action? SerializedEvent;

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
    /// is dropped; the old file stays beside it as a backup. A save that cannot be read throws and changes nothing.
    /// </summary>
    public static void Replace(byte[]? save)
    {
        if (save != null) SaveReader.Read(save);
        _marked = _markedAtHome = false;
        _storage?.WaitForFile();
        Storage.Exchange(StoragePath, save);
        Open(-1);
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

    /// <summary>What the player has to know about an unreadable save; told once.</summary>
    public static ILocalizedString? TakeTrouble()
    {
        ILocalizedString? trouble = _trouble;
        _trouble = null;
        return trouble;
    }

    /// <summary>Once a run, so that the player can make room before anything is lost.</summary>
    internal static void TellFailure()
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
        if (_storage.IsLocked) _trouble = Localization.Key("save.locked");
        else if (_storage.PutAside is { } name) _trouble = Localization.Format(Localization.Key("save.unreadable"), Localization.Literal(name));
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
            if (write && _storage!.Save() is { } file) SavedEvent?.Invoke(file);
            SerializedEvent?.Invoke();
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
        _marked = _markedAtHome = _saving = _toldFailure = false;
        _trouble = null;
        SerializeEvent = SerializedEvent = null;
        SavedEvent = null;
    }

    sealed class SaverComponent : Component;
}
