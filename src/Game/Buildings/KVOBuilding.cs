namespace Lanting;

/// <summary>What all buildings of the player have in common: a tap tells of them, a long press lifts them.</summary>
public abstract class KVOBuilding : HappinessBuilding
{
    const string WasBuiltWithCashKey = "WasBuiltWithCash";
    const int FamousLevel = 10;
    const double SecondsBetweenMoves = 1.2;

    static double _nextMoveShown;

    static KVOBuilding() => Statics.OnReset(() => _nextMoveShown = 0);

    /// <summary>Counts as a cash copy in the price of the next one.</summary>
    public bool WasBuiltWithCash { get; private set; }

    FetterEffects? _fetterEffects;

    /// <summary>What its fetters give, in words.</summary>
    public string JiBanJieShao { get; private set; } = "";

    /// <summary>The complete set to which the building belongs, and whose gift it enjoys.</summary>
    public Fetter? Fetter
    {
        get;
        set
        {
            if (field == value) return;
            int? before = field == null ? null : FetterPercent;
            field = value;
            JiBanJieShao = value?.MemberLine(BuildingProperties) ?? "";
            if (value == null) TeXiaoHide();
            OnFetterChanged();
            // In a town that has just opened, what its houses hold has the first one's share in it already.
            if (State == BuildingState.Normal) OnBoostedPercentageChanged(ClampedBoostPercentage, before ?? FetterPercent);
        }
    }

    /// <summary>Deaf to taps while a guide has it moved.</summary>
    public bool move { get; set; }

    public override int Happiness
    {
        get => base.Happiness;
        set
        {
            int difference = value - base.Happiness;
            base.Happiness = value;
            if (difference != 0) Services.IslandState.AddHappiness(difference);
        }
    }

    public override bool InfoRequiresFrequentRefresh => IsUpgrading || State is BuildingState.Constructing or BuildingState.Demolishing;

    bool UseGreyShader => BuildingProperties.Activatable && CurrentLevel == 0;

    /// <summary>A new copy that is being placed.</summary>
    public void Initialize(StorageDictionary storage, IslandServices services, BuildingProperties properties, bool isCashBuilding)
    {
        Initialize(storage, services, properties);
        WasBuiltWithCash = isCashBuilding;
    }

    public override void Initialize(StorageDictionary storage, IslandServices services, GridTileProperties properties, GridIndex? index = null)
    {
        base.Initialize(storage, services, properties, index);
        SetGreyShader(UseGreyShader);
    }

    public override void Deserialize(StorageDictionary storage)
    {
        base.Deserialize(storage);
        WasBuiltWithCash = storage.Get(WasBuiltWithCashKey, false);
    }

    public override StorageDictionary Serialize()
    {
        StorageDictionary storage = base.Serialize();
        storage.Set(WasBuiltWithCashKey, WasBuiltWithCash);
        return storage;
    }

    public override void BuildFromWarehouse(bool newBuilding, int level)
    {
        base.BuildFromWarehouse(newBuilding, level);
        if (KVOIslandStats.HasMaxLevel(this)) Services.GameStats.AddNumberOfMaxLevelBuildings(1);
    }

    /// <summary>Shows one of the effects that <see cref="FetterEffects"/> knows by number, and no other.</summary>
    public void TeXiaoShow(int num)
    {
        if (_fetterEffects == null)
        {
            _fetterEffects = FetterEffects.Create(Owner, Properties.Size);
            _fetterEffects.UpdateSortingOrder(SpriteRenderer.SortingOrder);
            _fetterEffects.Owner.Active = !Hidden;
        }
        _fetterEffects.Show(num);
    }

    protected override int FetterPercent => GiftOf(FetterGift.Life);

    /// <summary>Percent, 0 without such a fetter.</summary>
    protected int GiftOf(FetterGift gift) => Fetter?.Gift == gift ? Fetter.Percent : 0;

    protected virtual void OnFetterChanged() => UpdateJiaCheng = 100 - GiftOf(FetterGift.UpgradeTime);

    public void TeXiaoHide() => _fetterEffects?.Show(-1);

    public override void UpdateSortingOrder()
    {
        base.UpdateSortingOrder();
        _fetterEffects?.UpdateSortingOrder(SpriteRenderer.SortingOrder);
    }

    public void SetGreyShader(bool enabled) => SetMaterial(enabled ? Material.Grey : Material.Normal);

    public override void OnBuildingPressed()
    {
        if (move) return;
        if (State == BuildingState.Normal && !IsUpgrading)
            Services.PopupManager.RequestPopup(new BuildingPopupRequest(this, CanActivate ? BuildingPopupContent.Activate : BuildingPopupContent.Upgrade));
        else base.OnBuildingPressed();
    }

    protected override void OnBuildingLongPressed()
    {
        if (State != BuildingState.Normal || IsUpgrading || !BuildingProperties.Movable) return;
        Services.PopupManager.RequestPopup(new BuildConfirmMovePopupRequest(this, false, null));
    }

    protected override void OnUpgradeStarted()
    {
        if (CanActivate) EarnConstructionReward();
        base.OnUpgradeStarted();
    }

    protected override void OnUpgradeCompleted(double completionTime)
    {
        base.OnUpgradeCompleted(completionTime);
        GameStats stats = Services.GameStats;
        if (CurrentLevel == FamousLevel) stats.AddNumberOfLevel10Upgrades(1);
        if (CurrentLevel == BuildingProperties.MaximumLevel && BuildingProperties.MaximumLevel > 1) stats.AddNumberOfMaxLevelBuildings(1);
        if (!BuildingProperties.Activatable || CurrentLevel > 1) stats.AddNumberOfUpgrades(1);
        if (BuildingProperties.Activatable && CurrentLevel == 1) SetGreyShader(false);
    }

    protected override void OnHiddenChanged(bool hidden)
    {
        base.OnHiddenChanged(hidden);
        if (_fetterEffects != null) _fetterEffects.Owner.Active = !hidden;
    }

    /// <summary>People come and go one by one: soon after one another, and where nobody moved it is looked after now and then.</summary>
    /// <param name="move">False when nobody did.</param>
    protected IEnumerator MoveOneByOne(Func<bool> move)
    {
        bool moved = true;
        WaitForGameTimeSeconds wait = new(Services.Timing, 0);
        while (true)
        {
            yield return wait.Again(moved ? Dice.Range(1f, 3f) : Dice.Range(2f, 30f));
            moved = move();
        }
    }

    /// <summary>Not across somebody's words, and in a large town only now and then: the display counts it anyway.</summary>
    protected void ShowMove(PlingType type, int difference, string cameKey, string leftKey)
    {
        if (GridTileIconManager.HasIcon(GridTileIconType.talk) || Time.UnscaledNow < _nextMoveShown) return;
        _nextMoveShown = Time.UnscaledNow + SecondsBetweenMoves;
        string key = difference > 0 ? cameKey : leftKey;
        ILocalizedString text = Localization.Concat(Localization.Key(key), Localization.Literal(" "), Localization.Key(key + "1"));
        PlingManager.ShowPling(type, Localization.Format(text, Localization.Integer(Math.Abs(difference))), difference > 0 ? TextStyleType.GreenOutlined22 : TextStyleType.RedOutlined22);
    }
}
