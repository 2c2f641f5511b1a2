/*
 * Runs one endless routine that fetches a game, waits until CanShowPopup and the view allow it,
 * and queues a popup request. The popup calls ShowedPromo when it opens, which restarts the
 * two-day wait and lets the routine go on to the next fetch. The time of the last promo is read
 * from storage in the constructor and goes back there in Serialize.
 */
namespace Lanting;

/// <summary>Shows one of our other games now and then: to players who know their way, at most every second day, never over the map.</summary>
public sealed class CrossPromoPopupScheduler : IKeeper
{
    public const string LastPromoPopupKey = "LastPromoPopupKey";
    const int FirstLevel = 10;
    /// <summary>
    /// ShortestWait keeps the pause at 5 seconds when TimeToNextPopup is zero or negative but
    /// another condition still fails.
    /// </summary>
    const float SecondsAfterSceneLoad = 60, ShortestWait = 5, WaitWithoutGame = 60;

    public static readonly TimeSpan DaysBetweenPromoPopup = TimeSpan.FromDays(2);

    readonly StorageDictionary _storage;
    readonly PopupManager _popupManager;
    readonly WorldMap _worldMap;
    readonly GameState _gameState;
    readonly CrossPromo _crossPromo;
    readonly OwnTown _ownTown;
    DateTime _lastPromoPopup;
    bool _isWaitingToShow;

    public CrossPromoPopupScheduler(StorageDictionary storage, RoutineRunner routineRunner, PopupManager popupManager, WorldMap worldMap, GameState gameState, CrossPromo crossPromo, OwnTown ownTown)
    {
        (_storage, _popupManager, _worldMap, _gameState, _crossPromo, _ownTown) = (storage, popupManager, worldMap, gameState, crossPromo, ownTown);
        // With nothing stored, the default lies one whole interval back, so TimeToNextPopup starts
        // near 0 and only the other conditions hold the first promo up.
        _lastPromoPopup = storage.GetDateTime(LastPromoPopupKey, AntiCheatDateTime.UtcNow - DaysBetweenPromoPopup);
        routineRunner.StartRoutine(ShowPromos());
    }

    /// <summary>
    /// In seconds, negative once it is due: 12 hours after a promo, 36 hours or 129600 seconds are
    /// left.
    /// </summary>
    public float TimeToNextPopup => (float)(_lastPromoPopup + DaysBetweenPromoPopup - AntiCheatDateTime.UtcNow).TotalSeconds;

    public bool CanShowPopup =>
        _ownTown.Stands && Time.SinceSceneLoad > SecondsAfterSceneLoad && !_worldMap.IsVisible && _gameState.Level >= FirstLevel && TimeToNextPopup <= 0;

    public void ShowedPromo()
    {
        _isWaitingToShow = false;
        _lastPromoPopup = AntiCheatDateTime.UtcNow;
    }

    public void Serialize() => _storage.Set(LastPromoPopupKey, _lastPromoPopup);

    IEnumerator ShowPromos()
    {
        while (true)
        {
            bool isFetching = true;
            MirvostGame? promo = null;
            // A null promo alone could mean "no answer yet" or "no game", so isFetching tells the
            // two apart.
            _crossPromo.GetPromoItem(game => (isFetching, promo) = (false, game));
            while (isFetching || !CanShowPopup || !PopupManagerView.MayInterrupt) yield return Wait.RealSeconds(Math.Max(ShortestWait, TimeToNextPopup));
            if (promo == null)
            {
                yield return Wait.RealSeconds(WaitWithoutGame);
                continue;
            }
            // Set before the request, so that a popup opening within RequestPopup can clear it;
            // set afterwards, it would undo that ShowedPromo.
            _isWaitingToShow = true;
            PromoPopupRequest request = new(promo);
            _popupManager.RequestPopup(request);
            // A scene that goes away takes the queue with it.
            while (_isWaitingToShow && _popupManager.IsPopupRequested(request)) yield return null;
        }
    }
}
