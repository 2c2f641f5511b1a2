namespace Lanting;

/// <summary>
/// What the reward pop-up hands out in one go, by slot: 0 cash, 1 gold, 2 silver keys, 3 gold keys, 4 a material, 5 a piece of
/// equipment, 6 to 11 cards, which are only shown, 12 buildings.
/// </summary>
public sealed class RewardPack : IStorable
{
    public const int SlotCount = 13, MaterialSlot = 4, PieceSlot = 5, BuildingSlot = 12;

    const string AmountsKey = "Amounts", ItemsKey = "Items", BuildingsKey = "Buildings";
    static readonly string[] CurrencyOfSlot = [GameState.CashCurrency, GameState.GoldCurrency, GameState.SilverKeyCurrency, GameState.GoldKeyCurrency];

    readonly List<int> _amounts, _items;

    public RewardPack() => (_amounts, _items, Buildings) = ([.. new int[SlotCount]], [.. new int[SlotCount]], []);

    public RewardPack(ServerReward reward) : this()
    {
        Fill(0, reward.Cash);
        Fill(1, reward.Gold);
        Fill(2, reward.SilverKeys);
        Fill(3, reward.GoldKeys);
        Fill(MaterialSlot, reward.Material.Count, reward.Material.Kind);
        Fill(PieceSlot, reward.Piece.Count, reward.Piece.Kind);
    }

    public RewardPack(StorageDictionary storage) =>
        (_amounts, _items, Buildings) = (storage.GetList<int>(AmountsKey), storage.GetList<int>(ItemsKey), storage.GetList<string>(BuildingsKey));

    /// <summary>Base keys of the buildings; the amount of their slot is only the number that is shown.</summary>
    public List<string> Buildings { get; }
    public bool IsEmpty => Buildings.Count == 0 && _amounts.TrueForAll(amount => amount <= 0);

    public int Amount(int slot) => _amounts[slot];

    /// <summary>Which material, or which piece of equipment.</summary>
    public int Item(int slot) => _items[slot];

    /// <summary>None for slots that hold no money.</summary>
    public static string? CurrencyOf(int slot) => slot < CurrencyOfSlot.Length ? CurrencyOfSlot[slot] : null;

    /// <summary>Filling a slot again replaces what was in it. Other numbers are ignored.</summary>
    public void Fill(int slot, int amount, int item = 0)
    {
        if ((uint)slot < SlotCount) (_amounts[slot], _items[slot]) = (amount, item);
    }

    public StorageDictionary Serialize()
    {
        StorageDictionary node = new();
        node.Set(AmountsKey, _amounts);
        node.Set(ItemsKey, _items);
        node.Set(BuildingsKey, Buildings);
        return node;
    }
}
