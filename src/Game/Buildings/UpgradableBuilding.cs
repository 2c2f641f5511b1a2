namespace Lanting;

/// <summary>Gives a building levels. An upgrade takes time, money and cranes, pays silver keys when it starts, and can be finished early.</summary>
public abstract class UpgradableBuilding : Building
{
    internal const string LevelKey = "level";
    const string UpgradeProcessKey = "UpgradeUpspeedableProcess";
    const float GlowSeconds = 0.6f, SparksAbove = 40;

    /// <summary>What ended while nobody was there isn't celebrated all at once.</summary>
    const double SecondsOfNews = 2;

    static readonly Color Glow = new(1f, 0.78f, 0.35f, 0);
    static readonly ParticleLook Sparks = new()
    {
        Picture = "sparkle", Burst = 20, Duration = 0.15f, Life = (0.6f, 1.3f), Speed = (90, 280), Angle = (15, 165), Size = (0.8f, 1.8f), Spin = (-180, 180),
        Gravity = new Vector2(0, -150), Drag = 0.85f, Colors = [new Color(255, 232, 150), new Color(255, 232, 150), new Color(255, 232, 150, 0)]
    };

    static readonly Listeners<Action<bool>> ToggleLevelIcon = new();
    static bool _levelIconsActive;

    UpspeedableProcess? _upgradeProcess;
    IEnumerator? _upgradeRoutine;
    ProgressOverlay? _upgradeProgressBar;

    static UpgradableBuilding() => Statics.OnReset(() =>
    {
        _levelIconsActive = false;
        ToggleLevelIcon.Clear();
    });

    public static event Action<bool>? ToggleLevelIconEvent { add => ToggleLevelIcon.Add(value); remove => ToggleLevelIcon.Remove(value); }

    /// <summary>Levels stand over all buildings.</summary>
    public static bool LevelIconsActive => _levelIconsActive;

    public UpgradeSign UpgradeSign => Parts.Sign;

    /// <summary>A new building stands at 0.</summary>
    public int CurrentLevel { get; private set; }
    public virtual int DisplayLevel => CurrentLevel;
    public bool IsUpgrading => _upgradeProcess != null;

    /// <summary>Percent of the usual time that upgrades take.</summary>
    public int UpdateJiaCheng { get; set; } = 100;

    public virtual bool CanUpgrade => !IsUpgrading && CurrentLevel < BuildingProperties.MaximumLevel;
    public virtual Currency UpgradeCost => AmountAtLevel(BuildingProperties.UpgradeCashCosts);
    public virtual Currency UpgradeInstantCost => AmountAtLevel(BuildingProperties.UpgradeGoldCosts);
    protected virtual bool CanShowUpgradeSign => State == BuildingState.Normal && CurrentLevel <= BuildingProperties.MaximumLevel && !IsUpgrading && !Hidden;

    public Currency UpgradeCashReward => Scaled(AmountAtLevel(BuildingProperties.UpgradeCashRewards), MultiplierType.UpgradeSilverKeyReward);
    public Currency UpgradeGoldReward => Scaled(AmountAtLevel(BuildingProperties.UpgradeGoldRewards), MultiplierType.UpgradeGoldKeyReward);

    public int UpgradeDuration => (int)(AtLevel(BuildingProperties.UpgradeDurationsSeconds) / 100f * UpdateJiaCheng);

    public static void ToggleLevelIcons(bool active)
    {
        if (_levelIconsActive == active) return;
        _levelIconsActive = active;
        foreach (Action<bool> listener in ToggleLevelIcon.All) listener(active);
    }

    public virtual ILocalizedString? ReasonWhyCantUpgrade() => CanUpgrade ? null : Localization.Key("object_upgraded_to_maximum_level");

    public override void Initialize(StorageDictionary storage, IslandServices services, GridTileProperties properties, GridIndex? index = null)
    {
        base.Initialize(storage, services, properties, index);
        UpdateLook();
        UpgradeSign.Initialize(false);
        UpdateLevelIcon(CurrentLevel);
        UpdateUpgradeSign();
        if (_upgradeProcess != null) StartRoutine(ref _upgradeRoutine, Upgrade(_upgradeProcess));
        ToggleLevelIconEvent += OnToggleLevelIcon;
        services.GameState.ValueChangedEvent += OnGameStateValueChanged;
    }

    public override void Deserialize(StorageDictionary storage)
    {
        base.Deserialize(storage);
        CurrentLevel = storage.Get(LevelKey, 0);
        _upgradeProcess = LoadProcess(storage, UpgradeProcessKey);
    }

    public override StorageDictionary Serialize()
    {
        StorageDictionary storage = base.Serialize();
        storage.Set(LevelKey, CurrentLevel);
        storage.SetOrRemove(UpgradeProcessKey, _upgradeProcess);
        return storage;
    }

    public override void BuildFromWarehouse(bool newBuilding, int level)
    {
        CurrentLevel = level;
        UpdateLook();
        UpdateLevelIcon(level);
        base.BuildFromWarehouse(newBuilding, level);
    }

    public override void UpdateSortingOrder()
    {
        base.UpdateSortingOrder();
        UpdateUpgradeSign();
        UpgradeSign.UpdateSortingOrder(SpriteRenderer.SortingOrder + 1);
    }

    /// <summary>Asks for cranes, then for the money; nothing changes before both are there.</summary>
    public void StartUpgrade()
    {
        if (!CanUpgrade) return;
        Services.CraneManager.CheckCraneAvailable(hireCost =>
        {
            Currencies cost = new([UpgradeCost]);
            if (hireCost.IsValid) cost += new Currencies([hireCost]);
            Services.GameState.SpendCurrencies(cost, (int)UpgradeInstantCost.Value, true, CurrenciesSpentReason.BuildingUpgrade, (success, spent) =>
            {
                if (success && CanUpgrade) StartUpgrading();
                else if (success) Services.GameState.GiveBack(spent);
            });
        }, null, BuildingProperties.UpgradeCranes);
    }

    public void UpgradeImmediately()
    {
        if (!CanUpgrade) return;
        Services.GameState.SpendCurrencies(UpgradeInstantCost, CurrenciesSpentReason.BuildingUpgradeInstant, (success, spent) =>
        {
            if (!success) return;
            if (!CanUpgrade)
            {
                Services.GameState.GiveBack(spent);
                return;
            }
            OnUpgradePaid();
            EarnUpgradeReward(UpgradeGoldReward);
            PerformUpgrade(Services.Timing.GameTime);
        });
    }

    public void UpdateUpgradeSign()
    {
        bool shown = CanShowUpgradeSign && (CurrentLevel > 0 || Services.GameState.Level > 0);
        UpgradeSign.Owner.Active = shown;
        if (shown && CurrentLevel > 0) UpgradeSign.UpdateSign(Mirrored, CurrentLevel, BuildingProperties.MaximumLevel);
    }

    protected override void OnMirroredChanged(bool mirrored) => UpdateLook();

    protected virtual void UpdateLevelIcon(int level)
    {
        if (!_levelIconsActive || IsUpgrading)
        {
            GridTileIconManager.RemoveIcon(GridTileIconType.Level);
            return;
        }
        if (BuildingProperties.MaximumLevel == 0 || State == BuildingState.Constructing) return;
        int kind = BuildingProperties.Type switch { "commercial" => 0, "residential" => 1, "community" => 2, _ => -1 };
        GridTileIconManager.SetIcon<LevelGridTileIcon>(GridTileIconType.Level).SetLevel(level, BuildingProperties.LocalizedName,
            BuildingProperties.SuiPianBuilding, BuildingProperties.ZhuangBeiBuilding, BuildingProperties.CardSuiPian, kind);
    }

    protected virtual void OnUpgradeStarted()
    {
        EarnUpgradeReward(UpgradeCashReward);
        _upgradeProcess = NewProcess(UpgradeDuration, CurrenciesSpentReason.SpeedupUpgrade);
        Services.CraneManager.StartTracking(this, _upgradeProcess.EndTime, BuildingProperties.UpgradeCranes);
    }

    protected virtual void OnUpgradeCompleted(double completionTime)
    {
        if (_upgradeProgressBar.Exists()) _upgradeProgressBar.Remove();
        _upgradeProgressBar = null;
        GridTileIconManager.RemoveIcon(GridTileIconType.UpgradeArrow);
        UpdateLevelIcon(CurrentLevel);
        UpdateUpgradeSign();
    }

    public override void OnBuildingPressed()
    {
        if (State == BuildingState.Normal && _upgradeProcess != null)
            RequestSpeedup(_upgradeProcess, "upgrading_verb", "wait", null, UISpriteType.WaitIcon, UISpriteType.UpgradeIcon, "building_upgrade");
        else base.OnBuildingPressed();
    }

    protected override void OnConstructionFinished()
    {
        UpdateLevelIcon(CurrentLevel);
        UpdateUpgradeSign();
        base.OnConstructionFinished();
    }

    protected override void OnDemolishStarted()
    {
        base.OnDemolishStarted();
        _upgradeProcess?.Cancel();
        GridTileIconManager.RemoveIcon(GridTileIconType.Level);
    }

    protected override void OnDemolishCancelled()
    {
        base.OnDemolishCancelled();
        UpdateLevelIcon(CurrentLevel);
        UpdateUpgradeSign();
    }

    protected override void OnHiddenChanged(bool hidden)
    {
        base.OnHiddenChanged(hidden);
        if (IsInitialized) UpdateUpgradeSign();
        UpgradeSign.SetHidden(hidden);
    }

    protected override void OnDestroy()
    {
        StopRoutine(ref _upgradeRoutine);
        ToggleLevelIconEvent -= OnToggleLevelIcon;
        if (IsInitialized) Services.GameState.ValueChangedEvent -= OnGameStateValueChanged;
        base.OnDestroy();
    }

    protected Currency Scaled(Currency amount, MultiplierType type) => amount.Multiply(Services.Multipliers.GetMultiplier(type), RoundingMethod.Nearest);

    /// <summary>The entry of the present level; beyond the list its last one counts.</summary>
    protected T? AtLevel<T>(IReadOnlyList<T> perLevel) => perLevel.Count == 0 ? default : perLevel[Math.Clamp(CurrentLevel, 0, perLevel.Count - 1)];

    /// <summary>A kind without upgrades costs and gives nothing.</summary>
    Currency AmountAtLevel(IReadOnlyList<Currency> amounts) => amounts.Count == 0 ? Currency.Invalid : AtLevel(amounts);

    /// <summary>A house grows with its levels, and a turned one is painted turned.</summary>
    void UpdateLook()
    {
        if (IsInitialized) BuildingView.Show(GridTileSpriteRenderer, Properties.BaseKey, CurrentLevel, Mirrored);
    }

    void OnToggleLevelIcon(bool active) => UpdateLevelIcon(CurrentLevel);

    void OnGameStateValueChanged(string key, object? before, object? now)
    {
        if (key is "EarnedBalance" or "GiftedBalance") UpdateUpgradeSign();
    }

    void StartUpgrading()
    {
        OnUpgradePaid();
        OnUpgradeStarted();
        StartRoutine(ref _upgradeRoutine, Upgrade(_upgradeProcess!));
        Save();
    }

    static void OnUpgradePaid()
    {
        AudioManager.Play(Clip.UpgradeBuilding);
        Deeds.Count(Deed.Upgrade);
    }

    void EarnUpgradeReward(Currency reward)
    {
        if (!reward.IsValid) return;
        Services.GameState.EarnCurrencies(reward, CurrenciesEarnedReason.BuildingUpgrade, new FlyingCurrenciesData(this, (int)reward.Value));
        if (reward.Value > 0) PlingManager.ShowCurrencyPlings(Services.Timing, reward, null);
    }

    IEnumerator Upgrade(UpspeedableProcess process)
    {
        UpdateLevelIcon(CurrentLevel);
        UpdateUpgradeSign();
        _upgradeProgressBar ??= Services.OverlayManager.CreateOverlay<ProgressOverlay>(Owner, ProgressOverlay.Template);
        _upgradeProgressBar.Initialize(process);
        GridTileIconManager.SetIcon<GridTileIcon>(GridTileIconType.UpgradeArrow);
        yield return process;

        _upgradeRoutine = null;
        if (process.Cancelled)
        {
            Services.CraneManager.FinishTracking(this);
            _upgradeProcess = null;
        }
        else
        {
            PerformUpgrade(process.EndTime);
        }
    }

    void PerformUpgrade(double completionTime)
    {
        CurrentLevel++;
        UpdateLook();
        _upgradeProcess = null;
        OnUpgradeCompleted(completionTime);
        if (IsActive && Services.Timing.GameTime - completionTime < SecondsOfNews) Celebrate();
        Services.CraneManager.FinishTracking(this);
        Save();
        IsometricIsland.Current?.JudgeJB();
    }

    /// <summary>What was paid and waited for is to be seen.</summary>
    void Celebrate()
    {
        PulseColor(Glow, GlowSeconds);
        ParticlesAssetCollection.Spawn(Sparks, IsometricGrid.Owner, IsometricGrid.GetWorldPositionForGridPoint(Middle) + new Vector3(0, SparksAbove, 0));
        AudioManager.Play(Clip.ConstructionFinished);
    }
}
