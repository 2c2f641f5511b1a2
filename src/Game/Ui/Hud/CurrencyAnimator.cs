namespace Lanting;

/// <summary>
/// Sends an icon from where something was earned to the counter that counts it. The purse holds the amount from the first
/// moment; the counter rises when the icon lands.
/// </summary>
public sealed class CurrencyAnimator : SingletonBehaviour<CurrencyAnimator>
{
    const float LandingPause = 0.35f;

    readonly List<CurrencyAnimationSource> _animationSources = [];
    readonly Dictionary<CurrencyType, CurrencyAnimationTarget> _animationTargets = [];
    CurrencyAnimationTarget? _overrideAnimationTarget;
    Game? _game;
    Timing _timing = null!;
    double _lastLanding;
    Clip _landing;

    /// <summary>An icon is on its way to its counter.</summary>
    public event Action<Currency, RectTransform>? FlewEvent;

    /// <summary>In a friend's town nothing is earned.</summary>
    public void Initialize(Town town)
    {
        (_game, _timing) = (town as Game, town.Timing);
        // Painted only when it first flies, an icon would come after its landing.
        Pictures.Load(InterfacePictures.Icons);
        if (_game == null) return;
        _game.GameState.BalanceChangedEvent += OnBalanceChanged;
        _game.BuildingWarehouseManager.WarehouseBuildingAddedEvent += OnWarehouseBuildingAdded;
        _game.CraneManager.CraneCountChangedEvent += OnCraneCountChanged;
    }

    public void RegisterCurrencySource(CurrencyAnimationSource source)
    {
        if (_animationSources.Contains(source)) Log.Warn($"CurrencyAnimationSource '{source.Owner.Name}' already registered.");
        else _animationSources.Add(source);
    }

    public void UnregisterCurrencySource(CurrencyAnimationSource source) => _animationSources.Remove(source);

    public void RegisterCurrencyTarget(CurrencyType type, CurrencyAnimationTarget target)
    {
        if (!_animationTargets.TryAdd(type, target))
            Log.Warn($"CurrencyAnimationTarget for CurrencyType '{type}' is already registered by '{_animationTargets[type].Owner.Name}'.");
    }

    public void UnregisterCurrencyTarget(CurrencyType type) => _animationTargets.Remove(type);

    /// <summary>While set it receives every flight, whatever flies.</summary>
    public void SetOverrideAnimationTarget(CurrencyAnimationTarget? target) => _overrideAnimationTarget = target;

    /// <summary>Without icons the counters show the change at once.</summary>
    public void CheckForFlyingCurrencies(Currencies currencies, FlyingCurrenciesData data)
    {
        if (data.Count > 0)
        {
            PlayAnimations(currencies, data);
            return;
        }
        foreach (Currency currency in currencies)
            if (_animationTargets.TryGetValue(currency.ToCurrencyType(), out CurrencyAnimationTarget? target)) target.Target?.FlyingCurrencyFinishedPlaying(currency, false);
    }

    public void PlayAnimations(Currencies currencies, FlyingCurrenciesData data)
    {
        foreach (Currency currency in currencies)
            if (currency.Value > 0) PlayAnimation(currency, data);
    }

    public void PlayAnimation(Currency currency, FlyingCurrenciesData data)
    {
        if (TargetOf(currency) == null) Log.Warn($"No CurrencyAnimationTarget found for {currency}.");
        else Run(FlyingCurrenciesRoutine(currency, data));
    }

    /// <summary>One icon, from the middle of the screen without a source.</summary>
    public FlyingCurrency? PlayAnimation(Currency currency, CurrencyAnimationSource? source) => PlayAnimation(currency, CalcSourcePosition(source));

    // Things that belong to no purse. What their landing does is up to their target.
    public void OnZhuangbeiAdd(Sprite picture, CurrencyAnimationSource? source = null) => Fly("zhuangBei", picture, source);
    public void OnSuiPianAdd(Sprite picture, CurrencyAnimationSource? source = null) => Fly("suiPian", picture, source);
    public void OnCardAdd(Sprite picture, CurrencyAnimationSource? source = null) => Fly("card", picture, source);

    /// <summary>Icons that land close together sound one step higher each time.</summary>
    public static void PlayLanding()
    {
        if (!IsAvailable) return;
        CurrencyAnimator animator = Instance;
        bool follows = Time.UnscaledNow - animator._lastLanding < LandingPause;
        animator._landing = !follows ? Clip.Landing1 : animator._landing < Clip.Landing5 ? animator._landing + 1 : Clip.Landing5;
        animator._lastLanding = Time.UnscaledNow;
        AudioManager.Play(animator._landing);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (_game == null) return;
        _game.GameState.BalanceChangedEvent -= OnBalanceChanged;
        _game.BuildingWarehouseManager.WarehouseBuildingAddedEvent -= OnWarehouseBuildingAdded;
        _game.CraneManager.CraneCountChangedEvent -= OnCraneCountChanged;
    }

    void OnBalanceChanged(Currencies old, Currencies balance, FlyingCurrenciesData data) => CheckForFlyingCurrencies(balance - old, data);

    void OnWarehouseBuildingAdded(BuildingProperties building) =>
        Fly(GameState.BuildingCurrency, BuildingImage.SpriteOf(building), FindAnimationSource(building));

    void OnCraneCountChanged(int change)
    {
        if (change > 0) CheckForFlyingCurrencies(new Currencies([Currency.CraneCurrency(change)]), new FlyingCurrenciesData(null, change));
    }

    void Fly(string name, Sprite? picture, CurrencyAnimationSource? source)
    {
        if (PlayAnimation(new Currency(name, 1), source) is { } flight && picture != null) flight.CurrencyImage.Sprite = picture;
    }

    /// <summary>
    /// Only the last icon carries the amount, so the counter counts once however many fly. What earned may register its place
    /// later in the same frame, and may be gone before its last icon starts.
    /// </summary>
    IEnumerator FlyingCurrenciesRoutine(Currency currency, FlyingCurrenciesData data)
    {
        CurrencyAnimationSource? source = FindAnimationSource(data.EarnSource);
        if (source == null && data.EarnSource != null)
        {
            yield return null;
            source = FindAnimationSource(data.EarnSource);
            if (source == null) Log.Warn($"No CurrencyAnimationSource found for Earn Source '{data.EarnSource}'");
        }
        Vector3 start = CalcSourcePosition(source);
        for (int i = 1; i <= data.Count; i++)
        {
            if (source.Exists()) start = CalcSourcePosition(source);
            PlayAnimation(i < data.Count ? currency with { Value = 0 } : currency, start);
            if (i < data.Count) yield return new WaitForGameTimeSeconds(_timing, FlyingCurrenciesData.DelayBetweenSameSourceFlyingCurrencies);
        }
    }

    FlyingCurrency? PlayAnimation(Currency currency, Vector3 start)
    {
        if (TargetOf(currency) is not { } target) return null;
        FlyingCurrency flight = FlyingCurrency.Templates[currency.ToCurrencyType()].Create<FlyingCurrency>(Owner);
        flight.PlayAnimation(currency, start, target);
        FlewEvent?.Invoke(currency, target.Destination);
        return flight;
    }

    CurrencyAnimationTarget? TargetOf(Currency currency) => _overrideAnimationTarget ?? _animationTargets.GetValueOrDefault(currency.ToCurrencyType());

    CurrencyAnimationSource? FindAnimationSource(object? earnSource) =>
        earnSource == null ? null : _animationSources.Find(source => ReferenceEquals(source.AnimationSource, earnSource));

    /// <summary>In the interface, whose places are pixels of the screen.</summary>
    Vector3 CalcSourcePosition(CurrencyAnimationSource? source)
    {
        if (source == null) return Transform.Position;
        if (source.PositionType != CurrencyAnimPositionType.WorldPosition) return source.Position;
        if (IsometricIsland.Current.Exists() && Camera.Main is { } camera) return new Vector3(camera.ToScreen(source.Position), 0);
        Log.Error("There is no island loaded. This is necessary for an animated currency to play from a world position.");
        return Transform.Position;
    }
}
