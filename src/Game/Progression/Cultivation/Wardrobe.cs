/*
 * Keeps the rules for the player's clothes and holds no state of its own: counts of pieces lie in
 * UserInfo under a piece number, and the worn outfit is a text in Level_zb. A worn piece is not in
 * the chest, so wearing moves pieces between the two, and selling touches only the chest. Set and
 * slot are turned into the piece number by PieceOf, which the counts and prices share.
 */
namespace Lanting;

/// <summary>
/// The order matters: the values go into the piece number, so moving one would shift prices and
/// stored counts.
/// </summary>
public enum OutfitSlot { Hat, Robe, Ornament }

/// <summary>What lies in the player's chest of clothes: wearing takes a piece out and puts the old one back, selling pays for it.</summary>
public static class Wardrobe
{
    /// <summary>
    /// Fifteen sets of three make 45 prices, with piece numbers 0 to 44.
    /// </summary>
    public const int Sets = 15;

    /// <summary>In cash, by set: hat, robe, ornament.</summary>
    static readonly int[] Prices =
    [
        2000, 3000, 2500, 3000, 4000, 3500, 4000, 5000, 4500, 3000, 4000, 3500, 4000, 5000, 4500, 5000, 6000, 5500, 4000, 5000, 4500, 5000, 6000, 5500, 6000, 7000, 6000,
        5000, 6000, 5500, 6000, 7000, 6500, 7000, 8000, 7500, 6000, 7000, 6500, 7000, 8000, 7500, 8000, 9000, 8500
    ];

    /// <summary>
    /// The ornament of set 4 is piece 14 and costs 4500.
    /// </summary>
    public static int PieceOf(int set, OutfitSlot slot) => 3 * set + (int)slot;
    public static int Held(int set, OutfitSlot slot) => UserInfo.GetZBs(PieceOf(set, slot));
    public static int PriceOf(int set, OutfitSlot slot) => Prices[PieceOf(set, slot)];

    static string Word(OutfitSlot slot) => slot switch { OutfitSlot.Hat => "hat", OutfitSlot.Robe => "robe", _ => "ornament" };
    public static ILocalizedString NameOf(int set, OutfitSlot slot) => Localization.Key($"outfit.{set:00}.{Word(slot)}");
    public static ILocalizedString BonusOf(int set, OutfitSlot slot) => Localization.Key($"outfit.{set:00}.{Word(slot)}.bonus");
    public static ILocalizedString BonusOfSet(int set) => Localization.Key($"outfit.{set:00}.set.bonus");

    /// <summary>Nothing happens without the piece.</summary>
    public static bool Wear(int set, OutfitSlot slot)
    {
        if (Held(set, slot) <= 0) return false;
        int before = WornEquipment.Current[slot];
        if (before == set) return false;
        // A negative set means the slot was bare, so nothing goes back. Changing the hat of set 2
        // for that of set 5 adds one to piece 6 and takes one from piece 15.
        if (before >= 0) UserInfo.SetZBs(PieceOf(before, slot), Held(before, slot) + 1);
        UserInfo.SetZBs(PieceOf(set, slot), Held(set, slot) - 1);
        // The whole outfit is stored again with this one slot changed.
        UserInfo.Level_zb = WornEquipment.Current.With(slot, set).ToString();
        return true;
    }

    /// <summary>All but one of each piece, and what they are worth.</summary>
    public static (int Count, int Price) Spares
    {
        get
        {
            (int count, int price) = (0, 0);
            // Three of piece 0 and one of piece 1 give two spares worth 4000.
            for (int piece = 0; piece < Prices.Length; piece++)
                if (UserInfo.GetZBs(piece) - 1 is > 0 and var spare) (count, price) = (count + spare, price + spare * Prices[piece]);
            return (count, price);
        }
    }

    /// <param name="source">Where the coins fly from.</param>
    public static void SellSpares(GameState purse, object source)
    {
        // Taken before the counts are cut to one, after which no spares would be left to price.
        int price = Spares.Price;
        if (price == 0) return;
        for (int piece = 0; piece < Prices.Length; piece++)
            if (UserInfo.GetZBs(piece) > 1) UserInfo.SetZBs(piece, 1);
        purse.EarnCurrencies(Currency.CashCurrency(price), CurrenciesEarnedReason.Unknown, new FlyingCurrenciesData(source, 5));
    }

    /// <param name="source">Where the coins fly from.</param>
    public static bool Sell(int set, OutfitSlot slot, GameState purse, object source)
    {
        // Unlike SellSpares, this also sells the last piece in the chest.
        if (Held(set, slot) <= 0) return false;
        UserInfo.SetZBs(PieceOf(set, slot), Held(set, slot) - 1);
        purse.EarnCurrencies(Currency.CashCurrency(PriceOf(set, slot)), CurrenciesEarnedReason.Unknown, new FlyingCurrenciesData(source, 1));
        return true;
    }
}
