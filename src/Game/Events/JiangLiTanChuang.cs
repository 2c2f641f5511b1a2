namespace Lanting;

/// <summary>
/// Hands out what arrives from outside the town: letters, gift codes, events. Its pop-up is still to come; until then what was
/// put into its slots is credited when it is shown, and a message says so.
/// </summary>
public static class JiangLiTanChuang
{
    static readonly string[] CurrencyOfSlot = [GameState.CashCurrency, GameState.GoldCurrency, GameState.SilverKeyCurrency, GameState.GoldKeyCurrency];
    static readonly List<(int Slot, int Amount, int Item)> Filled = [];

    /// <summary>Slots: 0 cash, 1 gold, 2 silver keys, 3 gold keys, 4 a material, 5 a piece of equipment.</summary>
    public static void JiangliContent(int slot, int amount, int item = 0) => Filled.Add((slot, amount, item));

    public static void Show(Game game)
    {
        foreach ((int slot, int amount, int item) in Filled)
        {
            if (slot < CurrencyOfSlot.Length) game.GameState.EarnCurrencies(new Currency(CurrencyOfSlot[slot], amount), CurrenciesEarnedReason.Reward, null);
            else if (slot == 4) UserInfo.SetXLSP(item, UserInfo.GetXLSP(item) + amount);
            else UserInfo.SetZBs(item, UserInfo.GetZBs(item) + amount);
        }
        Filled.Clear();
        game.PopupManager.RequestPopup(new GenericPopupRequest("reward", enqueue: false)
            .SetTexts(Localization.Key("reward_received.title"), Localization.Key("reward_received.body"))
            .SetGreenOkButton());
    }
}
