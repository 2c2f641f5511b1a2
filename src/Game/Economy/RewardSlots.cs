namespace Lanting;

/// <summary>
/// A reward by numbered slots, as events and earlier saves name its parts: 0 cash, 1 gold, 2 silver keys, 3 gold keys,
/// 4 a material, 5 a piece of equipment, 6 to 11 cards, 12 buildings.
/// </summary>
public sealed class RewardSlots
{
    public const int Material = 4, Piece = 5;
    const int Count = 13, Buildings = 12;

    static readonly string[] Currencies = [GameState.CashCurrency, GameState.GoldCurrency, GameState.SilverKeyCurrency, GameState.GoldKeyCurrency];

    readonly int[] _amounts = new int[Count], _items = new int[Count];

    /// <summary>Filling a slot again replaces what was in it. Other numbers are ignored.</summary>
    public void Fill(int slot, int amount, int item = 0)
    {
        if ((uint)slot < Count) (_amounts[slot], _items[slot]) = (amount, item);
    }

    public Reward ToReward()
    {
        Reward reward = new();
        for (int slot = 0; slot < Buildings; slot++)
        {
            if (_amounts[slot] <= 0) continue;
            if (slot < Currencies.Length) reward.Currencies.SetValue(Currencies[slot], _amounts[slot]);
            else reward.Add(TypeOf(slot), _items[slot], _amounts[slot]);
        }
        return reward;
    }

    static CollectibleType TypeOf(int slot) => slot switch
    {
        Material => CollectibleType.Material,
        Piece => CollectibleType.Piece,
        6 or 8 or 9 => CollectibleType.Card,
        _ => CollectibleType.CardPiece
    };
}
