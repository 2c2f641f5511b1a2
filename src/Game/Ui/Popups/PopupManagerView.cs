namespace Lanting;

/// <summary>
/// Shows what the <see cref="PopupManager"/> decides: one hidden popup of each class stands ready, the requested ones come
/// to the front over a dimmed scene, and the display hides what they ask for.
/// </summary>
public sealed class PopupManagerView(ModalBackground modalBackground, HUDRegionUpdater hudRegionUpdater, IReadOnlyList<Popup> popups)
    : SingletonBehaviour<PopupManagerView>
{
    const double SecondsToBreathe = 8, SecondsOfRest = 1.5, SecondsOfLeisure = 10, SecondsToArrive = 1.5;

    readonly Dictionary<Type, Popup> _popupsDict = [];
    readonly List<PopupRequest> _openedPopupRequests = [];
    GameState? _gameState;
    double _lastBusy = Time.UnscaledNow, _lastMoved;
    Vector2 _pointer;

    /// <summary>A popup was opened for a request and stands in front.</summary>
    public event Action<Popup>? PopupShownEvent;

    /// <summary>A popup was closed for a request, and the one below has the focus.</summary>
    public event Action<Popup>? PopupHiddenEvent;

    public PopupManager PopupManager { get; private set; } = null!;
    public bool IsShowingPopup => _openedPopupRequests.Count > 0;

    /// <summary>
    /// The player looks at his town and does nothing, and nobody has wanted his attention for a moment: whatever comes uninvited may
    /// come now, one at a time. Who has just come home is welcomed sooner.
    /// </summary>
    public bool IsPeaceful => !Const.suijishijian && (HasRested(SecondsOfLeisure, SecondsToBreathe) || Hands.HaveJustCome && HasRested(SecondsToArrive, SecondsToArrive));

    /// <summary>
    /// Asked by all that opens by itself, until it may: each needs a quiet moment of its own. Also where nothing can be seen, but not while
    /// a town is built.
    /// </summary>
    public static bool MayInterrupt => IsAvailable ? Instance.IsPeaceful : !Loader.IsLoading;

    public Popup? TopPopup => IsShowingPopup ? GetPopup(_openedPopupRequests[^1].PopupType) : null;

    public void Initialize(Town town)
    {
        PopupManager = town.PopupManager;
        foreach (Popup popup in popups)
        {
            popup.Initialize(town);
            _popupsDict.Add(popup.GetType(), popup);
        }
        _gameState = town.GameState;
        _gameState.BalanceChangedEvent += OnBalanceChanged;
        PopupManager.CurrentPopupChangedEvent += OnCurrentPopupChanged;
        PopupManager.PopupOpenedEvent += OnPopupOpened;
        PopupManager.PopupClosedEvent += OnPopupClosed;
        foreach (PopupRequest request in PopupManager.OpenedPopupRequests.ToArray()) OnCurrentPopupChanged(request);
    }

    public T? GetPopup<T>() where T : Popup => GetPopup(typeof(T)) as T;

    public IEnumerable<T> GetPopups<T>() where T : Popup => popups.OfType<T>();

    public bool IsShowingPopupOfType<T>() where T : Popup => _openedPopupRequests.Exists(request => request.PopupType == typeof(T));

    /// <summary>The popup that shows a request now.</summary>
    public Popup? PopupOf(PopupRequest request) => popups.FirstOrDefault(popup => popup.Request == request);

    /// <summary>Somebody else speaks to the player.</summary>
    public void Disturb() => _lastBusy = Time.UnscaledNow;

    bool HasRested(double hands, double ears) => Hands.Rest > hands && Time.UnscaledNow - _lastBusy > ears && Time.UnscaledNow - _lastMoved > SecondsOfRest;

    protected override void OnUpdate()
    {
        if (Const.suijishijian || !Const.yindaofinish || Whereabouts.IsOverMap) Disturb();
        // A pointer on its way is about to press: what comes now would swallow that.
        if (Input.Position != _pointer) (_pointer, _lastMoved) = (Input.Position, Time.UnscaledNow);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (_gameState != null) _gameState.BalanceChangedEvent -= OnBalanceChanged;
        if (PopupManager == null) return;
        PopupManager.CurrentPopupChangedEvent -= OnCurrentPopupChanged;
        PopupManager.PopupOpenedEvent -= OnPopupOpened;
        PopupManager.PopupClosedEvent -= OnPopupClosed;
        PopupManager.ClearAllPopups();
    }

    /// <summary>Whoever has just paid sees for what, before a second hasty click pays again.</summary>
    static void OnBalanceChanged(Currencies old, Currencies balance, FlyingCurrenciesData flying)
    {
        foreach (Currency before in old)
            if (balance.GetValue(before.Name) < before.Value) EventSystem.TellChange();
    }

    Popup? GetPopup(Type popupType)
    {
        if (_popupsDict.TryGetValue(popupType, out Popup? popup)) return popup;
        Log.Error("Requested popup cannot be found: " + popupType.Name);
        return null;
    }

    void OnPopupOpened(PopupRequest request) => TopPopup?.SetFocus(false);

    void OnCurrentPopupChanged(PopupRequest request)
    {
        if (GetPopup(request.PopupType) is not { } popup)
        {
            // Left open it would keep every request behind it waiting for ever.
            PopupManager.ClosePopup(request, true);
            return;
        }
        if (!_openedPopupRequests.Contains(request))
        {
            if (request.ShowModalBackground) modalBackground.Show(popup);
            if (request.HiddenHudRegion != HUDRegionType.None) hudRegionUpdater.RequestHide(popup, request.HiddenHudRegion);
            _openedPopupRequests.Add(request);
        }
        if (popup.Request != request)
        {
            if (popup.IsOpen) popup.Close(true);
            popup.Open(request);
            popup.PushScreenView(popup.AnalyticsScreenName);
            PopupShownEvent?.Invoke(popup);
        }
        popup.Owner.MoveToFront();
    }

    void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (!_openedPopupRequests.Remove(request)) return;
        Popup popup = _popupsDict[request.PopupType];
        if (request.ShowModalBackground) modalBackground.Hide(popup);
        if (request.HiddenHudRegion != HUDRegionType.None) hudRegionUpdater.RequestShow(popup);
        // The same popup may show another request by now.
        if (popup.Request == request) popup.Close(instant);
        if (TopPopup is { IsOpen: true } top) top.SetFocus(true);
        PopupHiddenEvent?.Invoke(popup);
    }
}
