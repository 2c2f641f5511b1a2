namespace Lanting;

/// <param name="todaysReward">May be worth more than the streak says.</param>
public sealed class DailyRewardPopupRequest(List<Currency> streak, int dayIndex, Currency todaysReward) : PopupRequest(typeof(DailyRewardPopup), dismissable: false)
{
    public List<Currency> Streak => streak;
    public int DayIndex => dayIndex;
    public Currency TodaysReward => todaysReward;
}

/// <summary>The presents of all days in a row: what was taken, what there is today, and why to come again tomorrow.</summary>
public sealed class DailyRewardPopup : OwnPopup
{
    public static readonly Template Template = Ui.View("DailyRewardPopup", Place.Fill(), box => new DailyRewardPopup(box));

    const float Gap = 10, WidestRow = 1060;

    readonly SceneObject _itemsParent;

    DailyRewardPopup(SceneObject box) : base(box, Place.Center(1140, 440))
    {
        new PopupFrame(View, () => { }) { Title = Localization.Key("dailygift.title") }.CloseButton.Owner.Active = false;
        GameText.Create(View, "Words", Place.TopStrip(30, 56, 60, 60), "dailygift.words", 20, Palette.InkSoft);
        _itemsParent = Ui.Box(View, "Days", Place.Fill(30, 96, 30, 46));
        _itemsParent.Add(new Row { Spacing = Gap, ChildAlign = Align.Center });
    }

    public override string AnalyticsScreenName => "daily_reward";

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        DailyRewardPopupRequest daily = (DailyRewardPopupRequest)request;
        _itemsParent.DestroyChildren();
        int days = daily.Streak.Count;
        float width = Math.Min(DailyRewardItem.Width, (WidestRow + Gap) / days - Gap);
        for (int day = 0; day < days; day++)
        {
            DailyRewardItem.ItemState state = day < daily.DayIndex ? DailyRewardItem.ItemState.Collected : day == daily.DayIndex ? DailyRewardItem.ItemState.Active : DailyRewardItem.ItemState.Inactive;
            SceneObject item = Ui.Box(_itemsParent, $"Day{day + 1}", Place.Center(width, DailyRewardItem.Height));
            DailyRewardItem shown = item.With(card => new DailyRewardItem(card, day, state == DailyRewardItem.ItemState.Active ? daily.TodaysReward : daily.Streak[day], state, day == days - 1, Take));
            if (state == DailyRewardItem.ItemState.Active) WaysOn = [shown.CollectButton!];
        }
    }

    /// <summary>Who left the window open over midnight takes the new day's.</summary>
    void Take()
    {
        if (Request is not DailyRewardPopupRequest request) return;
        PopupManager.RequestPopup(new DailyRewardCollectPopupRequest(Game.DailyRewardsManager.Newest ?? request.TodaysReward));
        OnCloseClicked();
    }
}
