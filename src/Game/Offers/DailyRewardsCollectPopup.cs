namespace Lanting;

public sealed class DailyRewardCollectPopupRequest(Currency todaysReward) : PopupRequest(typeof(DailyRewardsCollectPopup), dismissable: false)
{
    public Currency TodaysReward => todaysReward;
}

/// <summary>Today's present, large, and doubled for whoever takes it. It was taken already, so it goes home by itself.</summary>
public sealed class DailyRewardsCollectPopup : OwnPopup
{
    public static readonly Template Template = Ui.View("DailyRewardsCollectPopup", Place.Fill(), box => new DailyRewardsCollectPopup(box));

    const int Coins = 26;
    const float SecondsToSee = 0.5f;

    readonly FestiveStage _stage;
    readonly Image _icon;
    readonly LocalizedText _amountText, _name;
    readonly NumberTweenHelper _amountTweener;
    readonly Tweener _appearTweener, _collectTweener;
    readonly DoubledBadge _doubledBadge;
    readonly ParticleSystem _sparks;
    DailyRewardsManager _dailyRewardsManager = null!;
    Currency _todaysReward;

    DailyRewardsCollectPopup(SceneObject box) : base(box, Place.Fill())
    {
        _stage = new FestiveStage(View, 50);
        _stage.Title.LocalizedString = Localization.Key("dailygift.today");
        SceneObject gift = Ui.Box(View, "Gift", Place.Center(300, 330, 0, -16));
        _sparks = HUDSparks.Create(gift, Place.Center(0, 0, 0, 40), HUDSparks.Many with { Burst = Coins * 2, Speed = (160, 620), Life = (0.5f, 1), Size = (0.8f, 1.9f) });
        _icon = Pieces.Passive(Ui.Image(gift, "Icon", Place.Top(220, 220)));
        _icon.KeepAspect = true;
        _amountText = GameText.Create(gift, "Amount", Place.BottomStrip(70, 36, -80, -80), 62, Palette.Gilded);
        (_amountText.TextField.Typeface, _amountText.TextField.LowerColor) = (Typeface.Title, Palette.Gold);
        _amountText.Owner.Add(new Outline { Color = Palette.Ink, Width = 3 });
        _amountTweener = gift.Add(new NumberTweenHelper(_amountText.TextField) { TweenTime = 0.7f });
        _name = GameText.Create(gift, "Name", Place.BottomStrip(30, 4, -80, -80), 22, Palette.Paper);
        _name.Owner.Add(new Outline { Color = Palette.Edge, Width = 2 });
        _doubledBadge = DoubledBadge.Create(gift, Place.TopRight(130, 118, -40, -14));

        _appearTweener = gift.Add(new Tweener(Scaling.Pop(gift.Transform, 0.3f, 0.5f)));
        _collectTweener = gift.Add(new Tweener(Scaling.Swell(gift.Transform, 1.18f, 0.45f)));
    }

    public override string AnalyticsScreenName => "daily_reward_collect";

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _dailyRewardsManager = game.DailyRewardsManager;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        _todaysReward = ((DailyRewardCollectPopupRequest)request).TodaysReward;
        (_icon.Sprite, _amountText.LocalizedString) = DailyRewardItem.LookOf(_todaysReward);
        _name.LocalizedString = _todaysReward.Title;
        _doubledBadge.Hide();
        _collectTweener.StopIfPlaying();
        _appearTweener.Restart();
        _stage.Play();
        _dailyRewardsManager.Double(_todaysReward, worth => Run(Collect(worth)));
    }

    IEnumerator Collect(Currency worth)
    {
        yield return Wait.Seconds(SecondsToSee);
        if (_dailyRewardsManager.RewardIsDoubled) _doubledBadge.Play();
        if (worth.Value > _todaysReward.Value)
        {
            if (worth.Name == GameState.LevelUpCurrency) _amountText.LocalizedString = DailyRewardItem.LookOf(worth).Amount;
            else _amountTweener.TweenTo(_todaysReward.Value, worth.Value);
            while (_amountTweener.Running) yield return null;
            yield return Wait.Seconds(SecondsToSee);
        }
        AudioManager.Play(Clip.QuestComplete);
        _sparks.Play();
        _collectTweener.Restart();
        while (_collectTweener.IsPlaying) yield return null;
        _dailyRewardsManager.Collect();
        OnCloseClicked();
        EventSystem.TellClosed(_collectTweener.Rect.WorldArea); // an impatient click was meant for the present
    }
}
