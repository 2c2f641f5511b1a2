namespace Lanting;

/// <summary>
/// Where a chest is opened, page by page: taps open it and take things out, a landmark has its own page, the last one shows it all.
/// What was in it is the player's when he takes it there.
/// </summary>
public sealed class TreasureChestPopup : OwnPopup
{
    public static readonly Template Template = Ui.View("TreasureChestPopup", Place.Fill(), box => new TreasureChestPopup(box));

    enum Content { Opening, Landmark, Overview }

    readonly FestiveStage _stage;
    readonly TMPTextStyleView _titleStyle;
    readonly Tweener _landmarkBackgroundTweener;
    readonly TreasureChestPopupOpeningView _openingView;
    readonly TreasureChestPopupLandmarkView _landmarkContentView;
    readonly TreasureChestPopupContentOverview _contentOverview;
    TreasureChestRewards? _rewards;

    TreasureChestPopup(SceneObject box) : base(box, Place.Fill())
    {
        _stage = new FestiveStage(View, 24);
        _titleStyle = _stage.Title.Owner.Add(new TMPTextStyleView(_stage.Title.TextField));
        Image background = Pieces.Passive(Ui.Image(View, "LandmarkBackground", Place.Fill(-500, -400, -500, -400), "ui/glow"));
        background.Color = new Color(196, 120, 255, 0);
        background.Owner.SiblingIndex = View.Find("Ribbon")!.SiblingIndex;
        _landmarkBackgroundTweener = background.Owner.Add(new Tweener(new ImageAlphaTweenerTrack(background) { From = 0, To = 0.75f, Duration = 1.2f }));
        _openingView = new TreasureChestPopupOpeningView(View);
        _landmarkContentView = new TreasureChestPopupLandmarkView(View, ShowRewards);
        _contentOverview = Ui.Box(View, "Overview", Place.Fill()).With(page => new TreasureChestPopupContentOverview(page, OnCloseClicked));
        WaysOn = [.. _contentOverview.WaysOn, _openingView.WayOn, _landmarkContentView.WayOn];
        View.Add<QuickClicks>(); // things fly by under a hurried pointer

        _openingView.Chest.TreasureChestClosedEvent += landmark =>
        {
            if (landmark) _landmarkBackgroundTweener.PlayIfStopped();
        };
        _openingView.Chest.TreasureChestLeftEvent += ShowRewards;
        _openingView.Chest.TreasureChestLandmarkOpenedEvent += landmark =>
        {
            _landmarkContentView.Initialize(landmark);
            ToggleContent(Content.Landmark);
        };
    }

    public override string AnalyticsScreenName => "treasure_chest";
    protected override bool IsLively => true;

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        _rewards = ((TreasureChestPopupRequest)request).Rewards;
        _titleStyle.ApplyStyle(TreasureChestPopupContentOverview.GetHeaderStyle(_rewards.TreasureChestType));
        _landmarkBackgroundTweener.StopAndReset(false);
        _stage.Play(isGreat: _rewards.TreasureChestType != TreasureChestType.Wooden);
        ToggleContent(Content.Opening);
        _openingView.Begin();
        _openingView.Chest.Initialize(_rewards.TreasureChestType,
            RewardItemData.FromReward(_rewards.Reward, Game.GameState, Game.GameStats, Game.BuildingWarehouseManager));
        _contentOverview.Initialize(_rewards);
    }

    /// <summary>Taking what was in the chest is the only way out.</summary>
    public override void OnCloseClicked()
    {
        if (Request == null || _rewards is not { } rewards) return;
        _rewards = null;
        AudioManager.Play(Clip.QuestComplete);
        Game.TreasureChestManager.ConsumeRewards(rewards);
        base.OnCloseClicked();
        EventSystem.TellClosed(WaysOn[0].Rect.WorldArea); // the shop may come back, where a second click on that place would buy something
    }

    protected override void OnFocusChanged() => _openingView.Chest.SetActive(IsInFocus);

    protected override void Closed()
    {
        _openingView.Deinitialize();
        _contentOverview.Deinitialize();
        base.Closed();
    }

    void ShowRewards() => ToggleContent(Content.Overview);

    void ToggleContent(Content content)
    {
        _openingView.SetActive(content == Content.Opening);
        _landmarkContentView.SetActive(content == Content.Landmark);
        if (content == Content.Overview) _contentOverview.SetActive(true);
        else _contentOverview.Owner.Active = false;
        _stage.Title.LocalizedString = content switch
        {
            Content.Opening => TreasureChest.GetName(_rewards!.TreasureChestType),
            Content.Landmark => Localization.Key("chest.landmark"),
            _ => Localization.Key("reward.title")
        };
    }
}
