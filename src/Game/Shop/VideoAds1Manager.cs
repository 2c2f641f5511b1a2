namespace Lanting;

/// <summary>The free keys of the shop.</summary>
public sealed class VideoAds1Manager(StorageDictionary storage, PopupManager popupManager, VideoAds1Properties properties) : BaseVideoAdsManager(storage)
{
    public void WatchVideoForKeys() => popupManager.RequestPopup(new GenericPopupRequest("watch_key_video_confirm", enqueue: false)
        .SetTexts(Localization.Key("watch_video"), Localization.Format(Localization.Key("watch_video_popup_text_simple"), Localization.Key("free_keys")))
        .SetIcon(Pictures.Get("sign/Keys"))
        .SetGreenOkButton(() => ThirdManager.ShowVedioAd(OnVideoWatched, VideoSource.FreeKeys), Pictures.Get("sign/VideoSmallest"))
        .SetRedCancelButton());

    void OnVideoWatched(bool success, bool clicked)
    {
        if (!success) return;
        TimeControl.ResetTime();
        Currency keys = Dice.Value <= properties.GoldKeysChance
            ? Currency.GoldKeyCurrency(Dice.Range(properties.MinGoldKeys, properties.MaxGoldKeys + 1))
            : Currency.SilverKeyCurrency(Dice.Range(properties.MinSilverKeys, properties.MaxSilverKeys + 1));
        popupManager.RequestPopup(new ReceiveRewardPopupRequest(new Reward(keys), enqueue: false));
    }
}
