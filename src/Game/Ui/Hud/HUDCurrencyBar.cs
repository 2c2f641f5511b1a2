namespace Lanting;

/// <summary>
/// The counter of cash or gold. It shows the purse less what is still in the air, so it is right again after every landing,
/// whatever was spent in the meantime.
/// </summary>
public sealed class HUDCurrencyBar : HUDCurrencyTweenHelper
{
    readonly string _currencyType;
    readonly Text _currencyLabel;
    readonly Tweener _iconTweener;
    GameState? _gameState;
    decimal _currentValue, _onTheWay;

    public HUDCurrencyBar(SceneObject box, CurrencyType type)
    {
        TweenTime = 0.6f;
        _currencyType = type.ToString();
        _currencyLabel = Pieces.Counter(box, "Counter", Place.Fill(), $"currency/{type} Medium").TextField;
        _iconTweener = CreateBounce(box);
        Receive(box.Find("Counter/Icon")!, type);
    }

    decimal EndValue => Math.Max(0, _gameState!.Balance.GetValue(_currencyType) - _onTheWay);

    public void Initialize(GameState gameState)
    {
        _gameState = gameState;
        Initialize();
        gameState.BalanceChangedEvent += OnBalanceChanged;
        SetActiveTweener(_iconTweener);
        UpdateValue(EndValue);
    }

    public override void FlyingCurrencyFinishedPlaying(Currency earnedCurrency, bool animateHudElement)
    {
        if (!animateHudElement) TweenTo(EndValue, EndValue, 0);
        else if (earnedCurrency.Value > 0)
        {
            _onTheWay = Math.Max(0, _onTheWay - earnedCurrency.Value);
            TweenTo(_currentValue, EndValue);
        }
        base.FlyingCurrencyFinishedPlaying(earnedCurrency, animateHudElement);
    }

    protected override void UpdateValue(decimal value)
    {
        _currentValue = value;
        _currencyLabel.ShowNumber(value);
    }

    protected override void OnDestroy()
    {
        if (_gameState != null) _gameState.BalanceChangedEvent -= OnBalanceChanged;
        base.OnDestroy();
    }

    void OnBalanceChanged(Currencies old, Currencies balance, FlyingCurrenciesData flying)
    {
        decimal change = balance.GetValue(_currencyType) - old.GetValue(_currencyType);
        if (change > 0 && flying.Count > 0) _onTheWay += change;
        else if (change < 0) TweenTo(_currentValue, EndValue);
    }
}
