namespace Lanting;

/// <summary>
/// The last page of a chest's popup: all that was in it, side by side, and what the buildings are worth. Whoever takes it from a wooden
/// chest gets its currencies doubled.
/// </summary>
public sealed class TreasureChestPopupContentOverview : Component
{
    const float LandmarkImageWidth = 250, BuildingImageWidth = 150, CurrencyWidth = 132, RowHeight = 270, WidestRow = 1190, Gap = 18;

    const int MostHighlighted = 2;

    /// <summary>The first of these are shown large.</summary>
    static readonly string[] Highlighted = [GameState.GoldCurrency, GameState.CraneCurrency, GameState.TokenCurrency];

    readonly SceneObject _treasures, _currencies, _values, _doubleRewardButton, _continueButton;
    readonly DoubledBadge _doubledBadge;
    readonly Tweener _openTweener, _buttonTweener;
    readonly List<AnimatedCurrencyView> _currencyItems = [];
    readonly List<(NumberTweenHelper Number, decimal Total)> _totals = [];
    TreasureChestRewards _rewards = null!;

    public TreasureChestPopupContentOverview(SceneObject box, Action collect)
    {
        _treasures = Row(box, "Treasures", Place.Center(WidestRow, RowHeight, 0, 30));
        _currencies = Row(box, "Currencies", Place.Center(WidestRow, 56, 0, -142));
        _values = Row(box, "Values", Place.Center(WidestRow, 44, 0, -196));
        _doubledBadge = DoubledBadge.Create(box, Place.Center(130, 130, 290, 150));

        Button twice = Ui.IconButton(box, "Double", Place.Bottom(300, 70, 44), "ui/button gold", OnWatchVideoForDoubleRewardClicked);
        GameText.Caption(twice, "reward.double", 28);
        _doubleRewardButton = twice.Owner;
        Button take = Ui.IconButton(box, "Collect", Place.Bottom(240, 66, 44), "ui/button gold", collect);
        GameText.Caption(take, "reward.take", 28);
        (_continueButton, WaysOn) = (take.Owner, [take, twice]);

        CanvasGroup group = _treasures.Add(new CanvasGroup());
        _openTweener = box.Add(new Tweener(
            Scaling.Pop(_treasures.Transform, 0.5f, 0.4f),
            new CanvasGroupAlphaTweenerTrack(group) { From = 0, To = 1, Duration = 0.2f },
            Scaling.Pop(_currencies.Transform, 0, 0.3f, 0.25f),
            Scaling.Pop(_values.Transform, 0, 0.3f, 0.45f)));
        _openTweener.FinishedPlaying += _ => CountValues();
        _buttonTweener = _continueButton.Add(new Tweener(
            Scaling.Pop(_continueButton.Transform, 0, 0.35f)));
    }

    public IReadOnlyList<Button> WaysOn { get; }

    public static TMPTextStyleType GetHeaderStyle(TreasureChestType type)
    {
        switch (type)
        {
            case TreasureChestType.Wooden: return TMPTextStyleType.Wood;
            case TreasureChestType.Silver: return TMPTextStyleType.Silver;
            case TreasureChestType.Gold: return TMPTextStyleType.Gold;
            case TreasureChestType.Platinum: return TMPTextStyleType.Boost;
            default:
                Log.Error($"Cannot determine header style for TreasureChestType {type}");
                return TMPTextStyleType.None;
        }
    }

    public void Initialize(TreasureChestRewards rewards)
    {
        _rewards = rewards;
        rewards.VideoWatchedForDoubleRewardEvent += OnDoubleRewardDecided;
        if (rewards.TreasureChestType == TreasureChestType.Wooden) SetWoodenChestContent(rewards.Reward);
        else SetOtherChestsContent(rewards.TreasureChestType, rewards.Reward);
        (_currencies.Active, _values.Active) = (_currencies.ChildCount > 0, _totals.Count > 0);
    }

    public void Deinitialize()
    {
        if (_rewards != null) _rewards.VideoWatchedForDoubleRewardEvent -= OnDoubleRewardDecided;
        foreach (SceneObject row in new[] { _treasures, _currencies, _values }) row.DestroyChildren();
        _currencyItems.Clear();
        _totals.Clear();
    }

    public void SetActive(bool active)
    {
        Owner.Active = active;
        if (!active) return;
        bool offersDouble = _rewards is { TreasureChestType: TreasureChestType.Wooden, IsDoubled: false } && ThirdManager.vedioIsReady;
        (_doubleRewardButton.Active, _continueButton.Active) = (offersDouble, !offersDouble);
        _openTweener.Restart();
        if (_rewards.IsDoubled) _doubledBadge.Play();
        else _doubledBadge.Hide();
        if (!offersDouble) _buttonTweener.Restart();
        AudioManager.Play(Clip.ShowReward);
    }

    protected override void OnDestroy()
    {
        if (_rewards != null) _rewards.VideoWatchedForDoubleRewardEvent -= OnDoubleRewardDecided;
    }

    static SceneObject Row(SceneObject box, string name, in Place place)
    {
        SceneObject row = Ui.Box(box, name, place);
        row.Add(new Row { Spacing = Gap, ChildAlign = Align.Center });
        return row;
    }

    void SetWoodenChestContent(Reward reward)
    {
        foreach (Currency currency in reward.Currencies)
            if (currency.Value > 0) AddLarge(currency);
    }

    void SetOtherChestsContent(TreasureChestType type, Reward reward)
    {
        Currencies rest = new(reward.Currencies);
        List<BuildingProperties> buildings = [.. reward.Buildings];
        BuildingProperties? landmark = buildings.Find(building => building is LandmarkBuildingProperties);
        if (landmark != null)
        {
            buildings.Remove(landmark);
            AddBuilding(landmark, LandmarkImageWidth, "legend");
        }
        if (type == TreasureChestType.Gold && landmark == null && rest.ContainsPositive(GameState.GoldCurrency)) TakeOut(GameState.GoldCurrency);
        foreach (BuildingProperties building in buildings) AddBuilding(building, BuildingImageWidth, building.IsGoldBuilding ? "epic" : "rare");
        foreach (string currency in Highlighted.Where(rest.ContainsPositive).Take(MostHighlighted).ToArray()) TakeOut(currency);
        foreach (Currency currency in rest)
            if (currency.Value > 0) AddSmall(currency);
        Fit();

        AddValue("chest.value_gold", "currency/Gold Medium", SumOf(GameState.GoldCurrency));
        AddValue("chest.value_cash", "currency/Cash Medium", SumOf(GameState.CashCurrency));
        AddValue("chest.value_rare", "icon/star", reward.Buildings.Count(building => building.IsGoldBuilding));

        decimal SumOf(string currency) => reward.Buildings.Sum(building => building.BaseConstructionCost.IsMatchingName(currency) ? building.BaseConstructionCost.Value : 0);

        void TakeOut(string currency)
        {
            AddLarge(new Currency(currency, rest.GetValue(currency)));
            rest.Remove(currency);
        }
    }

    void AddBuilding(BuildingProperties building, float width, string edge)
    {
        SceneObject card = Ui.Image(_treasures, building.BaseKey, Place.Center(width + 34, width * 0.82f + 68), "ui/card " + edge).Owner;
        SceneObject scene = Ui.Box(card, "Scene", Place.Fill(11, 11, 11, 50));
        scene.Add<ClipArea>();
        Pieces.Passive(Ui.Image(scene, "Backdrop", Place.Fill())).Sprite = BuildingImage.BackdropOf(building);
        Ui.Box(scene, "Building", Place.Fill(3, 3, 3, 4)).Add(new BuildingImage { AllowUpscale = true }).Initialize(building, width * 0.92f);
        GameText.Title(card, "Name", Place.BottomStrip(28, 16, 12, 12), 18, Palette.Ink).LocalizedString = building.LocalizedName;
    }

    void AddLarge(Currency currency)
    {
        SceneObject cell = Ui.Box(_treasures, currency.Name, Place.Center(CurrencyWidth, CurrencyWidth + 56));
        Pieces.Passive(Ui.Image(cell, "Halo", Place.Top(CurrencyWidth * 1.7f, CurrencyWidth * 1.7f, -CurrencyWidth * 0.35f), "ui/glow")).Color = new Color(255, 236, 190, 130);
        Image icon = Pieces.Passive(Ui.Image(cell, "Icon", Place.Top(CurrencyWidth, CurrencyWidth)));
        icon.KeepAspect = true;
        LocalizedText amount = GameText.Create(cell, "Amount", Place.BottomStrip(50, 0, -16, -16), 40, Palette.Gilded);
        amount.Owner.Add(new Outline { Color = Palette.Ink, Width = 2.6f });
        amount.TextField.Typeface = Typeface.Title;
        Count(cell, amount, icon, CurrencySpriteSize.Special, currency);
    }

    void AddSmall(Currency currency)
    {
        SceneObject cell = Ui.Box(_currencies, currency.Name, Place.Center(150, 46));
        LocalizedText amount = Pieces.Counter(cell, "Counter", Place.Fill(), $"currency/{currency.ToCurrencyType()} Medium");
        amount.TextField.Size = 22;
        Count(cell, amount, amount.Owner.Parent!.Find("Icon")!.Need<Image>(), CurrencySpriteSize.Medium, currency);
    }

    void Count(SceneObject cell, LocalizedText amount, Image icon, CurrencySpriteSize size, Currency currency)
    {
        AnimatedCurrencyView view = cell.Add(new AnimatedCurrencyView(amount, icon, size, cell.Add(new NumberTweenHelper(amount.TextField) { TweenTime = 0.6f })));
        // A level is no point of experience, though both belong to one counter.
        view.Initialize(currency.Name == GameState.LevelUpCurrency ? CurrencyType.LevelUp : currency.ToCurrencyType(), currency.Value);
        _currencyItems.Add(view);
    }

    void AddValue(string key, string icon, decimal total)
    {
        if (total <= 0) return;
        SceneObject cell = Ui.Box(_values, key, Place.Center(270, 40));
        LocalizedText words = GameText.Create(cell, "Words", Place.Left(130, 30, 0, 2), key, 17, Palette.Paper, Align.Right);
        words.TextField.Fit = TextFit.Shrink;
        words.Owner.Add(new Outline { Color = Palette.Edge, Width = 1.8f });
        LocalizedText number = Pieces.Counter(cell, "Counter", Place.Right(118, 40, 0), icon);
        NumberTweenHelper counter = cell.Add(new NumberTweenHelper(number.TextField) { PlayIncrementSound = total < 30 });
        counter.TweenTo(0, 0, 0);
        _totals.Add((counter, total));
    }

    /// <summary>A rich chest holds more than a row does.</summary>
    void Fit()
    {
        float width = -Gap;
        for (int i = 0; i < _treasures.ChildCount; i++) width += _treasures.Child(i).Rect.Size.X + Gap;
        float scale = Math.Min(1, WidestRow / width);
        if (scale >= 1) return;
        for (int i = 0; i < _treasures.ChildCount; i++)
        {
            SceneObject item = _treasures.Child(i);
            item.Transform.LocalScale = new Vector3(scale, scale, 1);
            item.Add(new LayoutElement { PreferredSize = item.Rect.Size * scale });
        }
    }

    void CountValues()
    {
        foreach ((NumberTweenHelper number, decimal total) in _totals) number.TweenTo(total);
    }

    void OnWatchVideoForDoubleRewardClicked() => _rewards.WatchVideoForDoubleReward();

    /// <summary>What is shown doubled is paid doubled. Without luck the player simply goes on.</summary>
    void OnDoubleRewardDecided(bool success)
    {
        if (!Owner.IsActive) return;
        _doubleRewardButton.Active = false;
        if (success) Run(ShowDoubled());
        else ShowContinue();
    }

    IEnumerator ShowDoubled()
    {
        _doubledBadge.Play();
        while (_doubledBadge.IsPlaying) yield return null;
        yield return Wait.Seconds(0.2f);
        foreach (AnimatedCurrencyView item in _currencyItems) item.UpdateValue(item.CurrentValue * 2);
        AudioManager.Play(Clip.CoinsCashSpent);
        ShowContinue();
    }

    void ShowContinue()
    {
        _continueButton.Active = true;
        _buttonTweener.Restart();
    }
}
