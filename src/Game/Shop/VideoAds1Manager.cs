namespace Lanting;

/// <summary>The free keys of the shop.</summary>
public sealed class VideoAds1Manager(StorageDictionary storage, GameState gameState, PopupManager popupManager, VideoAds1Properties properties) : BaseVideoAdsManager(storage)
{
    /// <param name="found">Hears of the usual ones, which are in the purse by then. A find of gold keys is celebrated.</param>
    public void WatchVideoForKeys(Action<Currency>? found = null) => ThirdManager.ShowVedioAd((success, _) =>
    {
        if (!success) return;
        TimeControl.ResetTime();
        if (Dice.Value <= properties.GoldKeysChance)
        {
            popupManager.RequestPopup(new ReceiveRewardPopupRequest(new Reward(Currency.GoldKeyCurrency(Dice.Range(properties.MinGoldKeys, properties.MaxGoldKeys + 1))), enqueue: false));
            return;
        }
        Currency keys = Currency.SilverKeyCurrency(Dice.Range(properties.MinSilverKeys, properties.MaxSilverKeys + 1));
        gameState.GiveCurrencies(new Currencies([keys]), CurrenciesEarnedReason.Reward);
        StorageController.Save();
        found?.Invoke(keys);
    }, VideoSource.FreeKeys);
}
