/*
 * Answers which chests can be opened now. The wooden one goes by the time since it was last
 * collected, the paid ones by whether their cost can be met, and nothing is cached, so each
 * question sees the current clock and balance.
 */
namespace Lanting;

/// <summary>Treasure chests and their keys. Opening them is still to come; until then the shop keeps them back and saved values stay as they are.</summary>
public sealed class TreasureChestManager(StorageDictionary storage, GameState gameState, Properties properties) : IProductConsumer
{
    public static readonly IReadOnlyList<TreasureChestType> PaidChestTypes = [TreasureChestType.Silver, TreasureChestType.Gold, TreasureChestType.Platinum];

    readonly List<TreasureChest> _chests = properties.AllTreasureChests.ConvertAll(chest => new TreasureChest(chest, gameState));

    public event Action? ChestOpenableChangedEvent;

    /// <summary>The shop shows its chests.</summary>
    public bool IsOffered { get; set; }
    public bool HasOpenableChest => CanOpenChest(TreasureChestType.Wooden) || PaidChestTypes.Any(CanOpenChest);
    public bool ShouldWatchVideoToOpenWoodenChest => false;
    /// <summary>
    /// Collected at 10:00, at 15:00 it has three hours left. Without a saved time the count starts
    /// from MinValue, far below zero, so the chest is ready.
    /// </summary>
    public TimeSpan WoodenChestTimeRemaining => storage.GetDateTime("LastWoodenChestCollectTime", DateTime.MinValue).AddHours(8) - AntiCheatDateTime.UtcNow;
    public bool WoodenChestTimeExpired => WoodenChestTimeRemaining <= TimeSpan.Zero;

    /// <summary>
    /// The kind must be configured: Find gives null otherwise, and CanOpenChest reads the result at
    /// once.
    /// </summary>
    public TreasureChest GetChest(TreasureChestType type) => _chests.Find(chest => chest.Properties.TreasureChestType == type)!;
    public bool CanOpenChest(TreasureChestType type) => type == TreasureChestType.Wooden ? WoodenChestTimeExpired : GetChest(type).CanAfford;
    public void OpenWoodenChest() => ChestOpenableChangedEvent?.Invoke();
    public void BuyChestWithKeys(TreasureChest chest) => ChestOpenableChangedEvent?.Invoke();
    public bool ConsumeProduct(QELTStoreProduct product) => false;
}
