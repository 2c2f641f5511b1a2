namespace Lanting;

public sealed class DailyRewardCollectPopupRequest(Currency todaysReward) : PopupRequest(typeof(DailyRewardsCollectPopup), dismissable: false)
{
    public Currency TodaysReward => todaysReward;
}

/// <summary>Today's present, large. Whoever takes it gets it doubled.</summary>
public sealed class DailyRewardsCollectPopup : ToggleableInteractionPopup
{
    public static readonly Template Template = Ui.View("DailyRewardsCollectPopup", Place.Fill(), box => new DailyRewardsCollectPopup(box));

    const int Coins = 26;

    readonly FestiveStage _stage;
    readonly SceneObject _gift, _doubleButton, _collectButton;
    readonly Image _icon;
    readonly LocalizedText _amountText, _name;
    readonly NumberTweenHelper _amountTweener;
    readonly Tweener _appearTweener, _collectTweener, _buttonTweener;
    readonly DoubledBadge _doubledBadge;
    readonly ParticleSystem _sparks;
    DailyRewardsManager _dailyRewardsManager = null!;
    Currency _todaysReward;

    DailyRewardsCollectPopup(SceneObject box) : base(box, Place.Fill())
    {
        _stage = new FestiveStage(View, 50);
        _stage.Title.LocalizedString = Localization.Key("dailygift.today");
        _gift = Ui.Box(View, "Gift", Place.Center(300, 330, 0, -16));
        _sparks = HUDSparks.Create(_gift, Place.Center(0, 0, 0, 40), HUDSparks.Many with { Burst = Coins * 2, Speed = (160, 620), Life = (0.5f, 1), Size = (0.8f, 1.9f) });
        _icon = Pieces.Passive(Ui.Image(_gift, "Icon", Place.Top(220, 220)));
        _icon.KeepAspect = true;
        _amountText = GameText.Create(_gift, "Amount", Place.BottomStrip(70, 36, -80, -80), 62, Palette.Gilded);
        (_amountText.TextField.Typeface, _amountText.TextField.LowerColor) = (Typeface.Title, Palette.Gold);
        _amountText.Owner.Add(new Outline { Color = Palette.Ink, Width = 3 });
        _amountTweener = _gift.Add(new NumberTweenHelper(_amountText.TextField) { TweenTime = 0.7f });
        _name = GameText.Create(_gift, "Name", Place.BottomStrip(30, 4, -80, -80), 22, Palette.Paper);
        _name.Owner.Add(new Outline { Color = Palette.Edge, Width = 2 });
        _doubledBadge = DoubledBadge.Create(_gift, Place.TopRight(130, 118, -40, -14));

        Button twice = Ui.IconButton(View, "Double", Place.Bottom(300, 70, 60), "ui/button gold", OnWatchVideoClicked);
        GameText.Caption(twice, "reward.take", 28);
        Button take = Ui.IconButton(View, "Collect", Place.Bottom(240, 66, 60), "ui/button gold", OnCollectClicked);
        GameText.Caption(take, "reward.take", 28);
        Buttons.AddRange([twice, take]);
        (_doubleButton, _collectButton) = (twice.Owner, take.Owner);

        _appearTweener = _gift.Add(new Tweener(new TransformScaleTweenerTrack(_gift.Transform) { From = new Vector3(0.3f, 0.3f, 1), To = Vector3.One, Duration = 0.5f, Curve = Curves.Pop }));
        _collectTweener = _gift.Add(new Tweener(new TransformScaleTweenerTrack(_gift.Transform) { From = Vector3.One, To = new Vector3(1.18f, 1.18f, 1), Duration = 0.45f, Curve = Curves.Swell }));
        _buttonTweener = _collectButton.Add(new Tweener(new TransformScaleTweenerTrack(_collectButton.Transform) { From = new Vector3(0, 0, 1), To = Vector3.One, Duration = 0.35f, Curve = Curves.Pop }));
    }

    public override string AnalyticsScreenName => "daily_reward_collect";

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _dailyRewardsManager = model.Game!.DailyRewardsManager;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        _todaysReward = ((DailyRewardCollectPopupRequest)request).TodaysReward;
        (_icon.Sprite, _amountText.LocalizedString) = DailyRewardItem.LookOf(_todaysReward);
        _name.LocalizedString = _todaysReward.Title;
        _doubledBadge.Hide();
        bool offersDouble = _dailyRewardsManager is { CanDoubleReward: true, RewardIsDoubled: false };
        (_doubleButton.Active, _collectButton.Active) = (offersDouble, false);
        _collectTweener.StopIfPlaying();
        Restart(_appearTweener);
        _stage.Play();
        if (!offersDouble) ShowCollect();
        if (_dailyRewardsManager.RewardIsDoubled) _doubledBadge.Play();
    }

    static void Restart(Tweener tweener)
    {
        tweener.StopAndReset(false);
        tweener.Play();
    }

    void OnWatchVideoClicked()
    {
        Interactable = false;
        _dailyRewardsManager.WatchVideo(doubled => Run(ShowDoubled(doubled)), ShowCollect);
    }

    IEnumerator ShowDoubled(Currency doubled)
    {
        _doubleButton.Active = false;
        _doubledBadge.Play();
        yield return Wait.Seconds(0.2f);
        if (doubled.Name == GameState.LevelUpCurrency) _amountText.LocalizedString = DailyRewardItem.LookOf(doubled).Amount;
        else _amountTweener.TweenTo(_todaysReward.Value, doubled.Value);
        _todaysReward = doubled;
        while (_amountTweener.Running) yield return null;
        yield return Collect();
    }

    void ShowCollect()
    {
        Interactable = true;
        (_doubleButton.Active, _collectButton.Active) = (false, true);
        Restart(_buttonTweener);
    }

    void OnCollectClicked()
    {
        Interactable = false;
        Run(Collect());
    }

    IEnumerator Collect()
    {
        AudioManager.Play(Clip.QuestComplete);
        _sparks.Play();
        Restart(_collectTweener);
        while (_collectTweener.IsPlaying) yield return null;
        yield return Wait.Seconds(0.5f);
        _dailyRewardsManager.Collect();
        ForceClose();
    }
}
