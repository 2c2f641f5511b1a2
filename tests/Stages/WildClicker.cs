namespace Lanting;

/// <summary>
/// Five clicks a second on whatever shows, often several on one place. Throws when a series of clicks pays twice, when something won
/// is put away before it could be seen, and when a window has no way out.
/// </summary>
public sealed class WildClicker : IDisposable
{
    const string Town = "the town";
    const float BetweenClicks = 0.2f;

    /// <summary>Who moves to a button on purpose has seen what it closes. Nobody reacts faster.</summary>
    const double SecondsToSee = 0.25, SecondsToFindOut = 180;

    /// <summary>They lead out of the game, or to somebody else's.</summary>
    static readonly string[] Avoided = ["Settings", "Account", "Exit", "Profile"];

    readonly TestGame _game;
    readonly Random _random;
    readonly Dictionary<PopupRequest, double> _openSince = [];
    readonly List<PointerHit> _hits = [];
    Game? _followed;
    int _payments;
    double _lastFree;

    public WildClicker(TestGame game, int seed) => (_game, _random) = (game, new Random(seed));

    /// <summary>What happened, for those who wonder.</summary>
    public Dictionary<string, int> Seen { get; } = [];

    public void Play(double seconds)
    {
        _lastFree = Time.UnscaledNow;
        for (double end = Time.UnscaledNow + seconds; Time.UnscaledNow < end;) Click();
    }

    public void Dispose() => Follow(null);

    /// <summary>He may find his way into a neighbour's town, and back.</summary>
    void Follow(Game? game)
    {
        if (_followed == game) return;
        if (_followed is { } left)
        {
            left.GameState.BalanceChangedEvent -= OnBalanceChanged;
            left.PopupManager.PopupOpenedEvent -= OnOpened;
            left.PopupManager.PopupClosedEvent -= OnClosed;
        }
        _followed = game;
        _openSince.Clear();
        if (game == null) return;
        game.GameState.BalanceChangedEvent += OnBalanceChanged;
        game.PopupManager.PopupOpenedEvent += OnOpened;
        game.PopupManager.PopupClosedEvent += OnClosed;
    }

    void Click()
    {
        Follow(StageDirector.RunningModel?.Game);
        List<Vector2> places = Places();
        Vector2 place = places.Count > 0 && _random.Next(4) > 0 ? places[_random.Next(places.Count)] : new Vector2(_random.Next(Screen.Width), _random.Next(Screen.Height));
        _payments = 0;
        string before = Top();
        EventSystem.Current!.HitAll(place, _hits);
        bool isQuick = _hits.Count > 0 && _hits[0].Object?.GetInParents<QuickClicks>() != null; // each click there is meant
        for (int i = _random.Next(1, 5); i > 0; i--)
        {
            _game.Host.Click(place);
            Rest(BetweenClicks);
        }
        if (_payments > 1 && !isQuick) throw new InvalidOperationException($"Clicks at {place} on {before} pay {_payments} times; now {Top()}.");
        Rest(_random.Next(3) * BetweenClicks);
        if (Top() == Town) _lastFree = Time.UnscaledNow;
        if (Time.UnscaledNow - _lastFree > SecondsToFindOut) throw new InvalidOperationException($"There is no way out of {Top()}.");
    }

    /// <summary>Every button in sight.</summary>
    List<Vector2> Places()
    {
        List<Vector2> places = [];
        foreach (Button button in Scenes.FindAll<Button>())
        {
            if (!button.IsUsable || Avoided.Contains(button.Owner.Name)) continue;
            Vector2 place = button.Rect.WorldArea.Center;
            EventSystem.Current!.HitAll(place, _hits);
            if (_hits.Count > 0 && _hits[0].Object?.GetInParents<Button>() == button) places.Add(place);
        }
        return places;
    }

    static string Top() => Panel.IsAnyShown ? "a panel" : !PopupManagerView.IsAvailable || !TalkView.IsAvailable ? "no town"
        : PopupManagerView.Instance.TopPopup?.GetType().Name ?? (TalkView.Instance.IsTalking ? "a talk" : Town);

    void Rest(float seconds) => _game.Host.Step((int)MathF.Ceiling(seconds * 30), 1 / 30f);

    void OnBalanceChanged(Currencies old, Currencies balance, FlyingCurrenciesData flying)
    {
        if (old.Any(before => balance.GetValue(before.Name) < before.Value)) _payments++;
    }

    void OnOpened(PopupRequest request)
    {
        _openSince[request] = Time.UnscaledNow;
        Seen[request.PopupType.Name] = Seen.GetValueOrDefault(request.PopupType.Name) + 1;
    }

    void OnClosed(PopupRequest request, bool instant)
    {
        if (!_openSince.Remove(request, out double since) || Time.UnscaledNow - since >= SecondsToSee) return;
        if (request is LevelUpPopupRequest or ReceiveRewardPopupRequest or JiangLiTanChuangRequest or TreasureChestPopupRequest)
            throw new InvalidOperationException($"{request.PopupType.Name} was there for {Time.UnscaledNow - since:0.00} s.");
    }
}
