namespace Lanting;

/// The road from a running cycle to coins in the purse.
public sealed partial class KVOCommercialBuilding
{
    const int LevelOfDrops = 13;
    const float BounceSeconds = 0.22f, BounceScale = 1.1f;

    /// <summary>Chances of a find, of a hundred, by level; beyond the last the last counts.</summary>
    static readonly int[] DropChances = [0, 5, 6, 7, 8, 9, 10, 11, 12, 13, 15];

    Tweener? _bounce;

    /// <summary>The rolls' upper bounds, and the fetter's share of the bonus. Fetters change them.</summary>
    public int ChanChuGaiLv { get; set; } = 100;
    public int ZhuangBeiGaiLv { get; set; } = 100;
    public int CardGaiLv { get; private set; } = 100;
    public int ChanChuZengJia { get; private set; }

    double CycleSeconds => CommercialProperties.ProfitDurationSeconds * ShouYiJiaSu / 100.0;

    public override void OnBuildingPressed()
    {
        if (State != BuildingState.Normal || _profitCollectBehaviour == null)
        {
            base.OnBuildingPressed();
            return;
        }
        CollectNext(_profitCollectBehaviour);
        Save();
    }

    /// <summary>All that waits. What an exchange pays one by one comes as it would by as many clicks, in one go.</summary>
    public void CollectAll()
    {
        if (State != BuildingState.Normal || _profitCollectBehaviour == null) return;
        CollectNext(_profitCollectBehaviour, whole: true);
        Save();
    }

    /// <summary>Held down, a full bag empties itself. The shop is lifted when there is none.</summary>
    protected override void OnBuildingLongPressed()
    {
        if (State != BuildingState.Normal || _profitCollectBehaviour == null) base.OnBuildingLongPressed();
        else if (HeldBy is { } finger) EmptyFor(finger);
    }

    /// <summary>Its release is no further click.</summary>
    public void EmptyFor(PointerEvent finger)
    {
        finger.CanClick = false;
        CollectAll();
    }

    /// <summary>Credits what waits over the shop, before something else takes its place.</summary>
    void CollectWaiting()
    {
        if (_profitCollectBehaviour != null) CollectNext(_profitCollectBehaviour, whole: true);
    }

    void CollectNext(ProfitCollectBehaviour waiting, bool whole = false)
    {
        if (waiting.CanCollect) Collect(waiting, whole);
        if (waiting.CanCollect) return;
        Services.GameStats.AddTimesCollected();
        _profitCollectBehaviour = null;
    }

    void Collect(ProfitCollectBehaviour waiting, bool whole)
    {
        Currencies earned = new();
        List<Collectible> drops = [];
        do
        {
            drops.AddRange(RollDrops());
            Currencies collected = waiting.Collect();
            if (collected.KeyCount > 1) Deeds.Count(Deed.Income);
            earned += CollectBonus.Apply(collected, Properties.SurfaceType, WornEquipment.Current, UserInfo.Level_xl, ChanChuZengJia);
        }
        while (whole && waiting.CanCollect);
        drops = [.. drops.CountBy(drop => drop).Select(drop => drop.Key with { Count = drop.Value })];
        Services.GameState.EarnCurrencies(earned, waiting.CurrenciesEarnedReason, new FlyingCurrenciesData(this, 1));
        PlingManager.ShowCurrencyPlings(Services.Timing, earned, null, [.. drops.Select(drop => (drop.Type == CollectibleType.Material ? PlingType.SuiPian : PlingType.ZhuangBei, drop.Title))]);
        AudioManager.Play(Clip.CollectCoinsCash);
        Services.GameStats.AddProfitCollected(earned);
        Bounce();
        Announce(drops);
    }

    /// <summary>On a plate, unless a guide is speaking: then they fly into the bag.</summary>
    void Announce(List<Collectible> drops)
    {
        if (drops.Count == 0) return;
        if (Const.yindaofinish)
        {
            SuiPianLingQu.ShowDrops(drops);
            return;
        }
        foreach (Collectible drop in drops)
        {
            if (drop.Type == CollectibleType.Material) CurrencyAnimator.Instance.OnSuiPianAdd(Pictures.Get(drop.Picture), Parts.CurrencySource);
            else CurrencyAnimator.Instance.OnZhuangbeiAdd(Pictures.Get(drop.Picture), Parts.CurrencySource);
        }
    }

    /// <summary>What a shop yields besides money, credited at once.</summary>
    List<Collectible> RollDrops()
    {
        List<Collectible> drops = [];
        if (CurrentLevel <= 0 || UserInfo.level < LevelOfDrops) return drops;
        int chance = DropChances[Math.Min(CurrentLevel, DropChances.Length - 1)];
        Roll(CollectibleType.Material, BuildingProperties.SuiPianBuilding, ChanChuGaiLv);
        Roll(CollectibleType.Piece, BuildingProperties.ZhuangBeiBuilding, ZhuangBeiGaiLv);
        foreach (Collectible drop in drops)
        {
            drop.Collect();
            if (drop.Type == CollectibleType.Material) Const.curXlShowIndex = drop.Kind;
            else Const.curHzShowIndex = drop.Kind;
        }
        return drops;

        void Roll(CollectibleType type, int number, int bound)
        {
            if (number > 0 && Dice.Range(0, bound) <= chance) drops.Add(new Collectible(type, number - 1, 1));
        }
    }

    void Bounce()
    {
        float side = Mirrored ? -1 : 1;
        Vector3 rest = new(side, 1, 1), swollen = new(side * BounceScale, BounceScale, 1);
        _bounce?.StopIfPlaying();
        _bounce?.Destroy();
        _bounce = Owner.Add(new Tweener(
            new TransformScaleTweenerTrack(Transform) { From = rest, To = swollen, Duration = BounceSeconds * 0.4f },
            new TransformScaleTweenerTrack(Transform) { From = swollen, To = rest, Duration = BounceSeconds * 0.6f, Delay = BounceSeconds * 0.4f, Curve = Curves.Pop }));
        _bounce.Play();
    }

    void StartProfitRoutine()
    {
        StopProfitRoutine();
        StartRoutine(ref _profitLoopRoutine, ProfitLoop());
    }

    /// <summary>The process and what waits to be collected stay.</summary>
    void StopProfitRoutine()
    {
        if (_profitLoopRoutine == null) return;
        StopRoutine(ref _profitLoopRoutine);
        HideProfitIcon();
        GridTileIconManager.RemoveIcon(GridTileIconType.CommercialConvert);
    }

    IEnumerator ProfitLoop()
    {
        while (true)
        {
            if (CurrencyConversionProcess != null) yield return WaitForConversion(CurrencyConversionProcess);
            else if (_profitCollectBehaviour != null) yield return WaitForCollect();
            else yield return WaitForProfit();
        }
    }

    IEnumerator WaitForProfit()
    {
        if (_profitProcess == null)
        {
            _profitProcess = NewProcess(CycleSeconds, CurrenciesSpentReason.Unknown);
            Serialize();
        }
        yield return _profitProcess;
        if (!_profitProcess.Cancelled && Profit is var profit && !profit.IsEmpty())
            _profitCollectBehaviour = new FullProfitCollectBehaviour(profit, CurrenciesEarnedReason.BuildingCollect, !(profit - _currentProfit).ContainsNegative(), 0);
        _profitProcess = null;
        Serialize();
    }

    IEnumerator WaitForConversion(CurrencyConversionProcess conversion)
    {
        GridTileIconManager.SetIcon<GridTileIcon>(GridTileIconType.CommercialConvert);
        yield return conversion;
        GridTileIconManager.RemoveIcon(GridTileIconType.CommercialConvert);
        if (!conversion.Cancelled) _profitCollectBehaviour = new MultiTapProfitCollectBehaviour(conversion.ToCurrencies, CurrenciesEarnedReason.CurrencyConversion);
        CurrencyConversionProcess = null;
        CurrencyConversionStateChangedEvent?.Invoke(false);
        Save();
    }

    IEnumerator WaitForCollect()
    {
        ShowProfitIcon();
        while (_profitCollectBehaviour is { CanCollect: true }) yield return null;
        _profitCollectBehaviour = null;
        HideProfitIcon();
        Save();
    }

    void ShowProfitIcon()
    {
        HideProfitIcon();
        if (_profitCollectBehaviour is MultiTapProfitCollectBehaviour exchange)
            GridTileIconManager.SetIcon<MultiTapCollectGridTileIcon>(GridTileIconType.MultiTapCollect).Initialize(this, exchange);
        else if (_profitCollectBehaviour is FullProfitCollectBehaviour profit)
            GridTileIconManager.SetIcon<BagIcon>(profit.Maxed ? GridTileIconType.Profit : GridTileIconType.LowProfit).Init(this);
    }

    void HideProfitIcon()
    {
        GridTileIconManager.RemoveIcon(GridTileIconType.Profit);
        GridTileIconManager.RemoveIcon(GridTileIconType.LowProfit);
        GridTileIconManager.RemoveIcon(GridTileIconType.MultiTapCollect);
    }
}
