/*
 * Shows one reward and hands it over when the popup closes. Open registers the reward with
 * Game.PendingRewards and fills the list, Close claims that same reward and then calls the
 * requester back, and Closed empties the list. The field _reward holds the reward only while it is
 * unclaimed. Open casts its request, so it has to be a ReceiveRewardPopupRequest.
 */
namespace Lanting;

/// <summary>A reward in the light it deserves. It belongs to the player once the popup closes, however that happens.</summary>
public sealed class ReceiveRewardPopup : OwnPopup
{
    public static readonly Template Template = Ui.View("ReceiveRewardPopup", Place.Fill(), box => new ReceiveRewardPopup(box));

    const float ItemWidth = 220, ItemHeight = 220, Gap = 20;

    static readonly Template Item = Ui.View("Reward", Place.Center(ItemWidth, ItemHeight), box => new TreasureChestRewardItem(box));

    readonly FestiveStage _stage;
    readonly FocusRewardsScrollRect _rewardsScrollRect;
    readonly Tweener _headerTweener;
    Reward? _reward;
    Action<Reward>? _onCollect;

    ReceiveRewardPopup(SceneObject box) : base(box, Place.Fill())
    {
        _stage = new FestiveStage(View, 70);
        _stage.Title.LocalizedString = Localization.Key("reward.title");
        Transform header = _stage.Title.Owner.Parent!.Transform;
        _headerTweener = header.Owner.Add(new Tweener(Scaling.Pop(header, 0.4f, 0.35f)));
        // At 220 wide with gaps of 20, four items take 940 of the 1100 and a fifth, at 1180, no
        // longer fits.
        SceneObject list = Ui.Box(View, "Rewards", Place.Center(1100, ItemHeight + 60, 0, 10));
        _rewardsScrollRect = list.Add(new FocusRewardsScrollRect(list, ItemWidth, Gap));
        // The button merely closes; the claim sits in Close, so that another way of closing gives
        // the reward too.
        WaysOn = [Ui.IconButton(View, "Collect", Place.Bottom(240, 66, 84), "ui/button gold", OnCloseClicked)];
        GameText.Caption(WaysOn[0], "reward.take", 28);
    }

    public override string AnalyticsScreenName => "receive_currencies";
    protected override bool IsLively => true;

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        (_reward, _onCollect) = ((ReceiveRewardPopupRequest)request is var received ? received.Reward : null, received.OnCollect);
        Game.PendingRewards.Add(_reward!);
        _rewardsScrollRect.Initialize(Item, RewardItemData.FromReward(_reward!, Game.GameState, Game.GameStats, Game.BuildingWarehouseManager));
        _stage.Play();
        _headerTweener.Restart();
        _rewardsScrollRect.StartAnimation();
    }

    public override void Close(bool instant)
    {
        // Cleared before the claim and the callback: if either leads back into Close, the second
        // call finds null and gives nothing twice.
        if (_reward is { } reward)
        {
            _reward = null;
            Game.PendingRewards.Claim(reward);
            _onCollect?.Invoke(reward);
        }
        base.Close(instant);
    }

    protected override void Closed()
    {
        _rewardsScrollRect.Deinitialize();
        base.Closed();
    }
}
