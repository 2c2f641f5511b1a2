/*
 * Decides when chests can be opened and keeps their rewards until they are taken. A wait, keys and
 * money are three ways in that all end in Present, which stores the rewards and saves before it
 * shows them; ConsumeRewards gives them out later. Whether a type can be opened is remembered in
 * _canOpenChest, refreshed when the balance, the wait or the player's progress changes, and
 * announced by ChestOpenableChangedEvent. Rewards left from an earlier session are shown again
 * once the town stands.
 */
namespace Lanting;

/// <summary>
/// Knows which chests can be opened, opens them, and keeps what came out until the player has taken it. The wooden chest costs a
/// wait, the others keys or money.
/// </summary>
public sealed class TreasureChestManager : IProductConsumer, IHasNotification, IKeeper
{
    const double WoodenChestRefreshTimeHours = 8;
    const string LastWoodenChestCollectTimeKey = "LastWoodenChestCollectTime", UnconsumedRewardsKey = "UnconsumedRewards";

    /// <summary>
    /// The order is used: GetOpenableChestType returns the first type that can be opened. Wooden is
    /// missing because it goes by time and not by the purse.
    /// </summary>
    public static readonly IReadOnlyList<TreasureChestType> PaidChestTypes = [TreasureChestType.Silver, TreasureChestType.Gold, TreasureChestType.Platinum];

    /// <summary>Who came later than this opens the wooden chest for a video.</summary>
    static readonly KVOGameVersion WoodenChestWithVideoGameVersion = new(1, 8, 0);

    readonly StorageDictionary _storage;
    readonly GameState _gameState;
    readonly GameStats _gameStats;
    readonly CraneManager _craneManager;
    readonly BuildingWarehouseManager _buildingWarehouseManager;
    readonly RoutineRunner _routineRunner;
    readonly PopupManager _popupManager;
    readonly Properties _properties;
    readonly Multipliers _multipliers;
    readonly TutorialIntermediary _tutorialManager;
    /// <summary>
    /// The last known answer for each type. A type without an entry counts as not openable.
    /// </summary>
    readonly Dictionary<TreasureChestType, bool> _canOpenChest = [];
    readonly List<TreasureChest> _treasureChests;
    /// <summary>
    /// Rolled but not yet taken. Present adds, ConsumeRewards removes, and Serialize writes the
    /// list to the storage.
    /// </summary>
    readonly List<TreasureChestRewards> _unconsumedRewards;
    DateTime _lastWoodenChestCollectTime;
    /// <summary>
    /// The wait now running, kept so that it can be stopped; null when there is none.
    /// </summary>
    IEnumerator? _waitForWoodenChestRoutine;

    public TreasureChestManager(StorageDictionary storage, GameState gameState, LocalNotificationManager localNotificationManager, CraneManager craneManager,
        BuildingWarehouseManager buildingWarehouseManager, RoutineRunner routineRunner, PopupManager popupManager, GameStats gameStats, Properties properties,
        Multipliers multipliers, TutorialIntermediary tutorialManager, KVOGameVersion firstVersion, OwnTown ownTown)
    {
        (_storage, _gameState, _gameStats, _craneManager) = (storage, gameState, gameStats, craneManager);
        (_buildingWarehouseManager, _routineRunner, _popupManager) = (buildingWarehouseManager, routineRunner, popupManager);
        (_properties, _multipliers, _tutorialManager) = (properties, multipliers, tutorialManager);
        // The version itself counts: a firstVersion of 1.8.0 needs the video, one of 1.7.9 does
        // not.
        ShouldWatchVideoToOpenWoodenChest = firstVersion >= WoodenChestWithVideoGameVersion;
        // With nothing stored the wait starts now, so the first wooden chest is due in eight hours
        // unless TryGiveFreeWoodenChest brings it forward.
        if (!storage.Contains(LastWoodenChestCollectTimeKey)) storage.Set(LastWoodenChestCollectTimeKey, AntiCheatDateTime.UtcNow);
        _lastWoodenChestCollectTime = storage.GetDateTime(LastWoodenChestCollectTimeKey, AntiCheatDateTime.UtcNow);
        _unconsumedRewards = storage.GetModels(UnconsumedRewardsKey, node => new TreasureChestRewards(node, properties));
        _treasureChests = properties.TreasureChestManagerProperties.TreasureChestProperties.ConvertAll(chest => new TreasureChest(gameState, chest));

        // Fills the remembered answers for the first time. Nobody can have subscribed yet, so the
        // events raised here reach no one.
        UpdateOpenablePaidChests();
        UpdateOpenableWoodenChest();
        // Needs the answer from the line above; a chest that can be opened already has nothing to
        // wait for.
        if (!CanOpenChest(TreasureChestType.Wooden)) WaitForWoodenChest();
        localNotificationManager.HasNotification(this);
        gameState.BalanceChangedEvent += (_, _, _) => UpdateOpenablePaidChests();
        gameState.LevelUpEvent += OnLevelUp;
        tutorialManager.TutorialFinishedEvent += OnTutorialFinished;
        ownTown.WhenStanding(() =>
        {
            // The log-in fills the purse without a word.
            UpdateOpenablePaidChests();
            // Goes through a copy, because ConsumeRewards takes entries out of the list, and a
            // list changed during foreach throws.
            foreach (TreasureChestRewards rewards in _unconsumedRewards.ToArray()) ShowPopup(rewards);
        });
    }

    public event Action? ChestOpenableChangedEvent;

    /// <summary>The player has begun to open a chest.</summary>
    public event Action? ChestOpenIntentEvent;

    public bool ShouldWatchVideoToOpenWoodenChest { get; }
    public bool HasFreeChest => CanOpenChest(TreasureChestType.Wooden);
    public bool HasOpenableChest => GetOpenableChestType() != null;
    /// <summary>
    /// Adds up the counters of the four types, so it stays true for good after the first chest.
    /// </summary>
    public bool HasOpenedAny => _gameStats.NumberOfWoodenChestsOpened + _gameStats.NumberOfSilverChestsOpened + _gameStats.NumberOfGoldChestsOpened + _gameStats.NumberOfPlatinumChestsOpened > 0;
    /// <summary>
    /// A chest collected at 10:00 is due again at 18:00.
    /// </summary>
    public DateTime WoodenChestRefreshTime => _lastWoodenChestCollectTime.AddHours(WoodenChestRefreshTimeHours);

    /// <summary>Below zero once the wait is over.</summary>
    public TimeSpan WoodenChestTimeRemaining => WoodenChestRefreshTime - AntiCheatDateTime.UtcNow;
    /// <summary>
    /// Exactly zero counts as over.
    /// </summary>
    public bool WoodenChestTimeExpired => WoodenChestTimeRemaining <= TimeSpan.Zero;

    /// <summary>The cheapest first; none when the player has to wait.</summary>
    public TreasureChestType? GetOpenableChestType()
    {
        // Asked before the paid ones, because it costs the player nothing.
        if (CanOpenChest(TreasureChestType.Wooden)) return TreasureChestType.Wooden;
        foreach (TreasureChestType type in PaidChestTypes)
            if (CanOpenChest(type)) return type;
        return null;
    }

    /// <summary>
    /// Reads the remembered answer and works nothing out, so it is as fresh as the last
    /// UpdateOpenableChest.
    /// </summary>
    public bool CanOpenChest(TreasureChestType type) => _canOpenChest.GetValueOrDefault(type);
    public TreasureChest? GetChest(TreasureChestType type) => _treasureChests.Find(chest => chest.Properties.TreasureChestType == type);
    /// <summary>
    /// Falls back to the unknown name both when there is no such chest and when the chest has no
    /// product.
    /// </summary>
    public string GetIAPGameProductNameFromChestType(TreasureChestType type) => GetChest(type)?.Properties.IAPGameProductName ?? BaseProperties.UnknownString;

    /// <summary>
    /// The intent is announced before any video, so listeners hear of it even if no chest follows.
    /// With a video, the chest is opened in the callback and only after success.
    /// </summary>
    public void OpenWoodenChest()
    {
        Log.Info("木箱子广告");
        ChestOpenIntentEvent?.Invoke();
        if (!ShouldWatchVideoToOpenWoodenChest) OpenWoodenChestNow();
        else ThirdManager.ShowVedioAd((success, clicked) =>
        {
            if (success) OpenWoodenChestNow();
        }, VideoSource.OpenWoodenChest);
    }

    public void BuyChestWithKeys(TreasureChest chest)
    {
        ChestOpenIntentEvent?.Invoke();
        // Rolled ahead of the payment but given to nobody yet: if the keys are missing or the
        // spending fails, the roll is simply dropped.
        TreasureChestRewards rewards = GetChestRewards(chest.Properties);
        if (!chest.CanAfford)
        {
            Log.Error("Trying to open a metallic chest while the player does not have enough keys.");
            return;
        }
        // The answer comes through the callback, and the chest is counted and presented there once
        // the keys are spent.
        _gameState.SpendCurrencies(chest.Properties.Cost, CurrenciesSpentReason.TreasureChest, (success, spent) =>
        {
            if (!success) return;
            _gameStats.AddTreasureChestPurchased(chest.Properties.TreasureChestType, chest.Properties.Cost);
            Present(rewards);
        });
    }

    /// <summary>A chest that was paid for with money.</summary>
    public bool ConsumeProduct(QELTStoreProduct product)
    {
        // The chest is found by its product name, and the category must fit as well. True means
        // that the rewards have been presented; in both other cases the product is logged and left
        // unconsumed.
        if (_treasureChests.Find(chest => chest.Properties.IAPGameProductName == product.GameProductName) is not { } chest)
            Log.Error($"Can't consume product '{product.Title}' because game product name '{product.GameProductName}' can't be matched to a chest.");
        else if (product.Category is not (StoreProductCategory.Chest or StoreProductCategory.ChestOTO))
            Log.Error($"Missing product consumer for product category '{product.Category}'");
        else
        {
            Present(GetChestRewards(chest.Properties));
            // An empty price, since no keys were spent.
            _gameStats.AddTreasureChestPurchased(chest.Properties.TreasureChestType, new Currencies());
            return true;
        }
        return false;
    }

    /// <summary>
    /// Makes empty rewards of the chest's type and lets TreasureChestRoll fill their Reward in
    /// place. Nothing is stored or given here; that is left to Present and ConsumeRewards.
    /// </summary>
    public TreasureChestRewards GetChestRewards(TreasureChestProperties chest)
    {
        TreasureChestRewards rewards = new(chest.TreasureChestType);
        new TreasureChestRoll(chest, _properties, _gameState, _multipliers, _gameStats.HasGroundFor, IsOwned, rewards.Reward).Fill();
        return rewards;
    }

    /// <summary>Gives what was taken out of a chest, once.</summary>
    public void ConsumeRewards(TreasureChestRewards rewards)
    {
        // Removing is also the test: a second call with the same rewards finds nothing in the list
        // and gives nothing.
        if (!_unconsumedRewards.Remove(rewards)) return;
        rewards.Reward.Give(_gameState, _craneManager, _buildingWarehouseManager, WarehouseSource.Chest);
        // Saved after both steps, so that the emptied list and the player's gain are kept
        // together.
        StorageController.Save();
    }

    /// <summary>
    /// With 7.5 hours left the notice is planned in 27000 seconds, and fractions of a second are
    /// cut off. Once the wait is over there is nothing to announce.
    /// </summary>
    public PlannedNotification[] GetNotifications() => WoodenChestTimeRemaining is { Ticks: > 0 } left
        ? [new PlannedNotification((int)left.TotalSeconds, Localization.Key("notification_wooden_chest"), false, (int)NotificationId.TreasureChests)]
        : [];

    /// <summary>
    /// The remembered answers are not stored, as the constructor works them out anew from the time
    /// and the purse.
    /// </summary>
    public void Serialize()
    {
        _storage.Set(LastWoodenChestCollectTimeKey, _lastWoodenChestCollectTime);
        _storage.Set(UnconsumedRewardsKey, _unconsumedRewards);
    }

    /// <summary>
    /// A landmark lying in the warehouse counts as owned just like one that the stats know of.
    /// TreasureChestRoll gets this as a question to ask while it fills a chest.
    /// </summary>
    bool IsOwned(BuildingProperties landmark) => _gameStats.NumberOf(landmark.BaseKey) > 0 || _buildingWarehouseManager.GetBuildingCount(landmark.BaseKey) > 0;

    void OpenWoodenChestNow()
    {
        // Must come before Present, which saves: if the game ended right after, the old time would
        // let the chest be opened again on top of the stored rewards.
        _lastWoodenChestCollectTime = AntiCheatDateTime.UtcNow;
        // Relies on the properties holding a wooden chest.
        Present(GetChestRewards(GetChest(TreasureChestType.Wooden)!.Properties));
        _gameStats.AddWoodenTreasureChestOpened();
        // The time has just been set to now, so this turns the answer to no and tells the
        // listeners; the next line then waits for the new time.
        UpdateOpenableWoodenChest();
        WaitForWoodenChest();
    }

    /// <summary>From this moment on the game may end at any time: the chest waits in the save.</summary>
    void Present(TreasureChestRewards rewards)
    {
        _unconsumedRewards.Add(rewards);
        StorageController.Save();
        ShowPopup(rewards);
    }

    /// <summary>Whatever is open makes room, but chests are opened one after the other.</summary>
    void ShowPopup(TreasureChestRewards rewards)
    {
        // Both answers are taken first, because the request and the closing below change what is
        // open.
        bool closeOthers = _popupManager.TopPopup is { } top and not TreasureChestPopupRequest, cameFromShop = _popupManager.OpenedPopupRequests.Any(open => open is ShopPopupRequest);
        _popupManager.RequestPopup(new TreasureChestPopupRequest(rewards));
        if (closeOthers) _popupManager.CloseAllOpenPopups(false);
        // The shop was closed with the rest, so it is asked for again and the player comes back to
        // its chests.
        if (cameFromShop) _popupManager.RequestPopup(ShopPopupRequest.ForMoney(ShopMenuTabs.Chests));
    }

    void UpdateOpenablePaidChests()
    {
        // A type that has no chest in the properties gives null here and counts as not openable.
        foreach (TreasureChestType type in PaidChestTypes) UpdateOpenableChest(type, GetChest(type) is { CanAfford: true });
    }

    /// <summary>
    /// The time alone is enough for players without the video; the others also need one to be ready
    /// at the moment of asking.
    /// </summary>
    void UpdateOpenableWoodenChest() =>
        UpdateOpenableChest(TreasureChestType.Wooden, WoodenChestTimeExpired && (!ShouldWatchVideoToOpenWoodenChest || ThirdManager.vedioIsReady));

    void UpdateOpenableChest(TreasureChestType type, bool canOpen)
    {
        // An unchanged answer raises no event. The first one for a type is stored and announced
        // even when it is false.
        if (_canOpenChest.TryGetValue(type, out bool known) && known == canOpen) return;
        _canOpenChest[type] = canOpen;
        ChestOpenableChangedEvent?.Invoke();
    }

    void WaitForWoodenChest()
    {
        // Opening a chest moves the time, and a wait for the old one must not go on beside the
        // new.
        if (_waitForWoodenChestRoutine != null) _routineRunner.StopRoutine(_waitForWoodenChestRoutine);
        _routineRunner.StartRoutine(_waitForWoodenChestRoutine = Wait());

        IEnumerator Wait()
        {
            // The time is read once, as the wait begins. Whoever moves it later has to start a new
            // wait for it to count.
            yield return new WaitUntilUTCDateTime(WoodenChestRefreshTime);
            // Cleared first, so that the next WaitForWoodenChest does not try to stop a routine
            // that has finished.
            _waitForWoodenChestRoutine = null;
            UpdateOpenableWoodenChest();
        }
    }

    /// <summary>
    /// Level and tutorial may be reached in either order. Both handlers call
    /// TryGiveFreeWoodenChest, which checks all the conditions itself, so the later of the two
    /// brings the chest.
    /// </summary>
    void OnLevelUp(int previousLevel, int newLevel)
    {
        if (newLevel == 2) TryGiveFreeWoodenChest();
    }

    void OnTutorialFinished(Tutorial tutorial)
    {
        if (tutorial.TutorialType == TutorialType.JianCai) TryGiveFreeWoodenChest();
    }

    /// <summary>The first chest comes without a wait, as soon as the player knows his way.</summary>
    void TryGiveFreeWoodenChest()
    {
        // Stops once a wooden chest has been opened, so the gift can't reset the wait of a later
        // one.
        if (_gameStats.NumberOfWoodenChestsOpened != 0 || !_tutorialManager.InitialTutorialFinished || _gameState.Level <= 1) return;
        // Dated back by the whole wait: at 12:00 it becomes 04:00, the chest is due at 12:00, and
        // so the time is over at once.
        _lastWoodenChestCollectTime = AntiCheatDateTime.UtcNow.AddHours(-WoodenChestRefreshTimeHours);
        // Goes through the usual check, so players who need the video still need one to be ready.
        UpdateOpenableWoodenChest();
    }
}
