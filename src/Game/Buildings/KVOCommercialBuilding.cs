namespace Lanting;

/// <summary>
/// A shop or workshop. People of the island fill its jobs one by one; at the end of each cycle the profit waits for the player's
/// tap. Instead of a cycle it can exchange one currency for another.
/// </summary>
public sealed partial class KVOCommercialBuilding : KVOBuilding
{
    const string MaxEmployeesKey = "maxEmployees", EmployeesKey = "employees", ProfitKey = "profit", ProfitProcessKey = "ProfitProcess",
        ConversionKey = "CurrencyConversion", BehaviourKey = "ProfitCollectBehaviour", BehaviourTypeKey = "ProfitBehaviourType";

    /// <summary>A trade for a greater part of the purse than one in so many asks first.</summary>
    const int UnaskedPart = 3;

    int _currentEmployees, _currentMaxEmployees;
    Currencies _currentProfit = new();
    UpspeedableProcess? _profitProcess;
    ProfitCollectBehaviour? _profitCollectBehaviour;
    IEnumerator? _profitLoopRoutine, _employeesRoutine;

    public enum ProfitRoutineStateType { WaitForProfit, WaitForConversion, WaitForCollect }

    public event Action<bool>? CurrencyConversionStateChangedEvent;

    public CommercialBuildingProperties CommercialProperties => (CommercialBuildingProperties)BuildingProperties;
    public CurrencyConversionProcess? CurrencyConversionProcess { get; private set; }

    /// <summary>Percent of the usual time until profit; fetters lower it, from the next cycle on.</summary>
    public int ShouYiJiaSu { get; set; } = 100;

    public int MaxEmployees
    {
        get => _currentMaxEmployees;
        private set
        {
            int difference = value - _currentMaxEmployees;
            _currentMaxEmployees = value;
            if (difference != 0) Services.IslandState.AddJobs(difference);
        }
    }

    public int Employees
    {
        get => _currentEmployees;
        private set
        {
            int difference = value - _currentEmployees;
            if (difference == 0) return;
            _currentEmployees = value;
            Services.IslandState.AddEmployees(difference);
            UpdateNoEmployeesIcon();
            if (Owner.IsActive) ShowMove(PlingType.Worker, difference, "workerzengjia", "workerjianshao");
        }
    }

    /// <summary>What one full cycle earns with every job filled.</summary>
    public Currencies CurrentProfit => GetMultipliedProfit(_currentProfit);

    /// <summary>What a cycle that ends now would give.</summary>
    public Currencies Profit => MaxEmployees == 0 ? new Currencies() : CurrentProfit * Employees / MaxEmployees;
    public Currencies UnboostedCurrentProfit => GetMultipliedProfit(AtLevel(CommercialProperties.ProfitPerLevel) ?? new Currencies());
    public Currencies ExtraProfitNextLevel
    {
        get
        {
            IReadOnlyList<Currencies> profits = CommercialProperties.ProfitPerLevel;
            return CurrentLevel < 0 || CurrentLevel + 1 >= profits.Count ? new Currencies() : profits[CurrentLevel + 1] - profits[CurrentLevel];
        }
    }

    public int UnboostedMaxEmployees => AtLevel(CommercialProperties.EmployeesPerLevel);
    public int ExtraEmployeesNextLevel => ExtraNextLevel(CommercialProperties.EmployeesPerLevel, MaxEmployees);

    public ProfitRoutineStateType ProfitRoutineState => CurrencyConversionProcess != null ? ProfitRoutineStateType.WaitForConversion
        : _profitCollectBehaviour != null ? ProfitRoutineStateType.WaitForCollect : ProfitRoutineStateType.WaitForProfit;

    public double ProfitTimeLeft => CurrencyConversionProcess?.TimeLeft ?? _profitProcess?.TimeLeft ?? 0;
    public bool HasTimeLeft => ProfitTimeLeft > 0;
    public ILocalizedString TimeLeftString() => Localization.TimeSpan(TimeSpan.FromSeconds(ProfitTimeLeft), false);

    public override bool CanUpgrade => CurrencyConversionProcess == null && base.CanUpgrade;
    public override bool CanDemolish => CurrencyConversionProcess == null && base.CanDemolish;
    public override bool CanMoveToWarehouse => CurrencyConversionProcess == null && base.CanMoveToWarehouse;
    public override Currency UpgradeCost => Scaled(base.UpgradeCost, MultiplierType.CommercialCashCostUpgrade);
    public override Currency UpgradeInstantCost => Scaled(base.UpgradeInstantCost, MultiplierType.CommercialInstantGoldCostUpgrade);
    public override bool InfoRequiresFrequentRefresh => State == BuildingState.Normal && !IsUpgrading && !CanActivate ? ProfitRoutineState != ProfitRoutineStateType.WaitForCollect : base.InfoRequiresFrequentRefresh;

    public override void Initialize(StorageDictionary storage, IslandServices services, GridTileProperties properties, GridIndex? index = null)
    {
        base.Initialize(storage, services, properties, index);
        if (State != BuildingState.Normal) return;
        _currentProfit = ProfitOfLevel; // by today's table, not by the one it was saved under
        UpdateNoEmployeesIcon();
        StartEmployeesRoutine();
        if (!IsUpgrading) StartProfitRoutine();
    }

    public override void Deserialize(StorageDictionary storage)
    {
        base.Deserialize(storage);
        _currentMaxEmployees = storage.Get(MaxEmployeesKey, 0);
        _currentEmployees = storage.Get(EmployeesKey, 0);
        _currentProfit = storage.GetModel(ProfitKey, node => new Currencies(node), new Currencies());
        _profitProcess = LoadProcess(storage, ProfitProcessKey);
        if (storage.Contains(ConversionKey))
            CurrencyConversionProcess = new CurrencyConversionProcess(storage.GetStorageDict(ConversionKey), Services.Timing, Services.Multipliers, Services.GameState) { Ended = Save };
        if (storage.Contains(BehaviourKey))
            _profitCollectBehaviour = (ProfitCollectBehaviour.BehaviourType)storage.Get(BehaviourTypeKey, -1) switch
            {
                ProfitCollectBehaviour.BehaviourType.Full => new FullProfitCollectBehaviour(storage.GetStorageDict(BehaviourKey)),
                ProfitCollectBehaviour.BehaviourType.MultiTap => new MultiTapProfitCollectBehaviour(storage.GetStorageDict(BehaviourKey)),
                _ => null
            };
    }

    public override StorageDictionary Serialize()
    {
        StorageDictionary storage = base.Serialize();
        storage.Set(MaxEmployeesKey, _currentMaxEmployees);
        storage.Set(EmployeesKey, _currentEmployees);
        storage.Set(ProfitKey, _currentProfit);
        storage.SetOrRemove(ProfitProcessKey, _profitProcess);
        storage.SetOrRemove(ConversionKey, CurrencyConversionProcess);
        storage.SetOrRemove(BehaviourKey, _profitCollectBehaviour);
        storage.SetOrRemove(BehaviourTypeKey, (int?)_profitCollectBehaviour?.ProfitCollectBehaviourType);
        return storage;
    }

    public Currencies GetMultipliedProfit(Currencies profit)
    {
        Currencies multiplied = profit * Services.Multipliers.GetMultiplier(MultiplierType.CommercialBuildingProfit);
        multiplied.SetValue(GameState.XPCurrency, multiplied.GetValue(GameState.XPCurrency) * Services.Multipliers.GetMultiplier(MultiplierType.XP));
        return multiplied;
    }

    public Currencies ApplyMultiplierToCurrencyConversion(Currencies toCurrency) => (toCurrency * (decimal)CommercialProperties.CurrencyConversionMultiplier).Round();

    /// <summary>What takes a good part of the purse, and can't be had back, is asked for first.</summary>
    public void ChooseCurrencyConversion(CurrencyConversionProperties offer)
    {
        if (offer.FromCurrency.All(price => price.Value * UnaskedPart <= Services.GameState.Balance.GetValue(price.Name)))
        {
            StartCurrencyConversion(offer);
            return;
        }
        (Currency from, Currency to) = (offer.FromCurrency.GetCurrency(0), ApplyMultiplierToCurrencyConversion(offer.ToCurrency).GetCurrency(0));
        Services.PopupManager.RequestPopup(new GenericPopupRequest("currency_conversion_confirm", false) { WantsClick = true }
            .SetTexts(Localization.Key("building.exchange"), Localization.Format(Localization.Key("building.exchange.confirm"),
                Localization.Integer(from.Value), from.Title, Localization.Integer(to.Value), to.Title, Localization.TimeSpan(TimeSpan.FromSeconds(offer.Duration), true)))
            .SetIcon(CurrencySpriteAssetCollection.GetCurrencySprite(to, CurrencySpriteSize.Large))
            .SetGreenButton(Localization.Key("building.exchange"), null, () => StartCurrencyConversion(offer))
            .SetRedCancelButton());
    }

    public void StartCurrencyConversion(CurrencyConversionProperties offer)
    {
        if (CurrencyConversionProcess != null) return;
        Services.GameState.SpendCurrencies(offer.FromCurrency, CurrenciesSpentReason.CurrencyConversion, (success, spent) =>
        {
            if (!success) return;
            // The question for more money may have been open for long.
            if (CurrencyConversionProcess != null || State != BuildingState.Normal)
            {
                Services.GameState.GiveBack(spent);
                return;
            }
            CollectWaiting(); // it would be lost behind the exchange's yield
            _profitProcess?.Cancel();
            _profitProcess = null;
            Currencies to = ApplyMultiplierToCurrencyConversion(offer.ToCurrency);
            CurrencyConversionProcess = new CurrencyConversionProcess(Services.Timing, Services.Multipliers, Services.GameState, offer.FromCurrency, to, offer.Duration) { Ended = Save };
            Services.GameStats.AddCurrencyConversion(offer.FromCurrency, to);
            Deeds.Count(Deed.Exchange);
            StartProfitRoutine();
            CurrencyConversionStateChangedEvent?.Invoke(true);
            Save();
        });
    }

    protected override void OnConstructionFinished()
    {
        if (!BuildingProperties.Activatable)
        {
            SetMaxEmployeesAndProfit();
            StartProfitRoutine();
            StartEmployeesRoutine();
            UpdateNoEmployeesIcon();
        }
        base.OnConstructionFinished();
    }

    protected override void OnUpgradeStarted()
    {
        base.OnUpgradeStarted();
        StopProfitRoutine();
    }

    /// <summary>The new cycle counts from the upgrade's end, also when that was while the game was closed.</summary>
    protected override void OnUpgradeCompleted(double completionTime)
    {
        base.OnUpgradeCompleted(completionTime);
        SetMaxEmployeesAndProfit(MaxEmployees);
        _profitProcess = NewProcess(Math.Max(0, CycleSeconds - (Services.Timing.GameTime - completionTime)), CurrenciesSpentReason.Unknown);
        UpdateNoEmployeesIcon();
        StartProfitRoutine();
    }

    protected override void OnFetterChanged()
    {
        base.OnFetterChanged();
        ChanChuZengJia = GiftOf(FetterGift.Profit);
        ShouYiJiaSu = 100 - GiftOf(FetterGift.ProfitTime);
        (ChanChuGaiLv, ZhuangBeiGaiLv, CardGaiLv) = (100 - GiftOf(FetterGift.MaterialChance), 100 - GiftOf(FetterGift.PieceChance), 100 - GiftOf(FetterGift.CardChance));
    }

    protected override void OnBoostedPercentageChanged(int boostBefore, int fetterBefore)
    {
        base.OnBoostedPercentageChanged(boostBefore, fetterBefore);
        SetMaxEmployeesAndProfit(Reboosted(MaxEmployees, UnboostedMaxEmployees, boostBefore, fetterBefore));
        Save();
    }

    protected override void OnDemolishStarted()
    {
        base.OnDemolishStarted();
        CollectWaiting();
        StopProfitRoutine();
        StopRoutine(ref _employeesRoutine);
        Employees = 0;
        MaxEmployees = 0;
    }

    protected override void OnDemolishCancelled()
    {
        SetMaxEmployeesAndProfit();
        base.OnDemolishCancelled();
        UpdateNoEmployeesIcon();
        StartProfitRoutine();
        StartEmployeesRoutine();
    }

    protected override void OnDestroy()
    {
        StopRoutine(ref _profitLoopRoutine);
        StopRoutine(ref _employeesRoutine);
        base.OnDestroy();
    }

    Currencies ProfitOfLevel => (AtLevel(CommercialProperties.ProfitPerLevel) ?? new Currencies()) * ((ClampedBoostPercentage + 100) / 100m);

    /// <param name="least">What it keeps, whatever the tables were when the shop was built.</param>
    void SetMaxEmployeesAndProfit(int least = 0)
    {
        _currentProfit = ProfitOfLevel;
        MaxEmployees = Math.Max(least, Boosted(AtLevel(CommercialProperties.EmployeesPerLevel)));
        Employees = Math.Min(Employees, MaxEmployees);
    }

    void StartEmployeesRoutine() => StartRoutine(ref _employeesRoutine, MoveOneByOne(UpdateEmployees));

    /// <summary>One worker at a time, until the island has as many workers as people.</summary>
    bool UpdateEmployees()
    {
        int step = HasRoad ? Math.Sign(Services.IslandState.AvailablePopulation - Services.IslandState.Employees) : -1;
        int employees = Math.Max(0, Math.Min(Employees + step, MaxEmployees));
        if (employees == Employees) return false;
        Employees = employees;
        Serialize();
        return true;
    }

    void UpdateNoEmployeesIcon()
    {
        if (Employees > 0 || State != BuildingState.Normal) GridTileIconManager.RemoveIcon(GridTileIconType.NoEmployees);
        else GridTileIconManager.SetIcon<ButtonGridTileIcon>(GridTileIconType.NoEmployees).Init(OnBuildingPressed);
    }
}
