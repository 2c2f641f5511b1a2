namespace Lanting;

/// <summary>
/// Five clicks a second on whatever shows, often several on one place; right clicks, Escape, and now and then the end of the game, most
/// of all while a question stands over what it pays for. Throws when a series of clicks pays twice, when something is paid and doesn't come,
/// when something won is put away before it could be seen, and when a window has no way out.
/// </summary>
public sealed class WildClicker : IDisposable
{
    const string Town = "the town";
    const float BetweenClicks = 0.2f;

    /// <summary>Who moves to a button on purpose has seen what it closes. Nobody reacts faster.</summary>
    const double SecondsToSee = 0.25, SecondsToFindOut = 180;

    const double SecondsWithPurse = 60;

    /// <summary>Who has built nothing has little to pay for.</summary>
    const int Deeds = 150;

    /// <summary>They lead out of the game, or to somebody else's.</summary>
    static readonly string[] Avoided = ["Settings", "Account", "Exit", "Profile"];

    readonly LastingTown _town = new();
    readonly Ledger _ledger = new();
    readonly Random _random;
    readonly Dictionary<PopupRequest, double> _openSince = [];
    readonly List<PointerHit> _hits = [];
    TestGame _game;
    Game? _followed;
    int _payments;
    double _lastFree, _newPurse, _played;

    public WildClicker(int seed)
    {
        _random = new Random(seed);
        _game = _town.Start().EnterTown();
        GameState purse = _game.Game.GameState;
        purse.GiveCurrencies(new Currencies([Currency.XPCurrency(purse.GetXpForLevel(16)), Currency.CashCurrency(90_000), Currency.GoldCurrency(900)]), CurrenciesEarnedReason.CheatMenu);
        BusyHands hands = new(_game.Game, _random, frames => _game.Host.Step(frames));
        for (int i = 0; i < Deeds; i++) hands.Act();
    }

    /// <summary>What happened, for those who wonder.</summary>
    public Dictionary<string, int> Seen { get; } = [];
    public IReadOnlyDictionary<CurrenciesSpentReason, int> Deals => _ledger.Deals;
    public int Ends { get; private set; }
    public IReadOnlyList<string> Errors => _game.Errors;

    public void Play(double seconds)
    {
        _lastFree = Time.UnscaledNow;
        for (double end = _played + seconds; _played < end;) Act();
    }

    public void Dispose()
    {
        _game.Dispose();
        _town.Dispose();
    }

    void Act()
    {
        Follow(StageDirector.RunningModel?.Game);
        if (_followed is { OwnTown.Stands: true } && _played > _newPurse) ChangePurse();
        bool isAsked = _followed is { PopupManager.OpenedPopupRequests.Count: > 1 };
        // Over the map nobody sees what is being pulled down.
        if (_followed is { OwnTown.Stands: true } && !Loader.IsLoading && IsometricIsland.Current != null && _random.Next(isAsked ? 12 : 600) == 0) EndGame();
        else if (_random.Next(isAsked ? 3 : 12) == 0) GiveUp();
        else Click();
    }

    /// <summary>Mostly a little too small for what one wants.</summary>
    void ChangePurse()
    {
        _newPurse = _played + SecondsWithPurse;
        bool isRich = _random.Next(4) == 0;
        GameState purse = _followed!.GameState;
        purse.SetEarnCurrencies(isRich ? 3000 : _random.Next(60), isRich ? 2_000_000 : _random.Next(100, 20_000), 5, isRich ? 500 : _random.Next(40), 100, 3, (int)purse.Balance.GetValue(GameState.XPCurrency));
        if (_random.Next(2) == 0) _game.FillSavings();
    }

    void GiveUp()
    {
        if (_random.Next(2) == 0) _game.Host.Press(Keys.Escape);
        else if (new Vector2(_random.Next(Screen.Width), _random.Next(Screen.Height)) is var place) _game.Host.Pan(place, place, 1);
        Rest(BetweenClicks);
    }

    /// <summary>An orderly one, or a power cut.</summary>
    void EndGame()
    {
        decimal[] before = Ledger.Possessions(_followed!);
        string top = Top();
        Follow(null);
        _town.End(_game, isCut: _random.Next(2) == 0);
        _game = _town.Start().EnterTown();
        Ends++;
        _lastFree = Time.UnscaledNow;
        Follow(_game.Game);
        decimal[] after = Ledger.Possessions(_game.Game);
        if (before.Zip(after).Any(both => both.Second < both.First))
            throw new InvalidOperationException($"The game ended at {top} with {string.Join(", ", before)}, the next began with {string.Join(", ", after)}.");
    }

    /// <summary>He may find his way into a neighbour's town, and back.</summary>
    void Follow(Game? game)
    {
        _ledger.Follow(game);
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

    /// <summary>Every button in sight, and the houses.</summary>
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
        if (Top() == Town && Camera.Main is { } camera && IsometricIsland.Current is { } island)
            places.AddRange(island.BuildingsOnIsland.Select(building => camera.ToScreen(new Vector3(building.Collider.Bounds.Center, 0)))
                .Where(place => place.X > 0 && place.X < Screen.Width && place.Y > 0 && place.Y < Screen.Height));
        return places;
    }

    static string Top() => Panel.IsAnyShown ? "a panel" : !PopupManagerView.IsAvailable || !TalkView.IsAvailable ? "no town"
        : PopupManagerView.Instance.TopPopup?.GetType().Name ?? (TalkView.Instance.IsTalking ? "a talk" : Town);

    void Rest(float seconds)
    {
        _game.Host.Step((int)MathF.Ceiling(seconds * 30), 1 / 30f);
        _played += seconds;
        _ledger.Check();
    }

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
