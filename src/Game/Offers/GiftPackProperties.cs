namespace Lanting;

/// <summary>
/// What a pack, a card or a step of an event brings. What is paid for is named like its product. Materials, equipment and
/// buildings are drawn when it is handed over.
/// </summary>
public sealed class GiftPackProperties : BaseProperties
{
    /// <summary>Buildings of these rarities may be drawn; what exists only once may not.</summary>
    static readonly string[] DrawnRarities = ["pt", "xy", "ss", "cs"];

    public GiftPackProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        Contents = GetProperty("contents", new Currencies());
        (Pieces, PieceKind, PieceKinds) = (GetProperty("pieces", 0), GetProperty("pieceKind", 0), GetProperty("pieceKinds", 1));
        (Materials, MaterialKind, MaterialKinds) = (GetProperty("materials", 0), GetProperty("materialKind", 0), GetProperty("materialKinds", 1));
        Buildings = GetProperty("buildings", 0);
        (ListPrice, Goal, Days) = (GetProperty("listPrice", 0), GetProperty("goal", 0), GetProperty("days", 0));
    }

    public Currencies Contents { get; }

    /// <summary>Pieces of equipment, all of one kind: one of so many from this one upwards. The same for materials.</summary>
    public int Pieces { get; }
    public int PieceKind { get; }
    public int PieceKinds { get; }
    public int Materials { get; }
    public int MaterialKind { get; }
    public int MaterialKinds { get; }
    public int Buildings { get; }

    /// <summary>What it cost before the discount, in coins.</summary>
    public int ListPrice { get; }

    /// <summary>The level, or the sum of all payments in coins, that a step of an event asks for.</summary>
    public int Goal { get; }

    /// <summary>After so many days a rebate can be collected once more.</summary>
    public int Days { get; }

    /// <summary>Its price in the payment window.</summary>
    public MoneyPrice Price => SDKControl.RequireGood(ThirdManager.GetGoodID(BaseKey)) is { } goods ? new MoneyPrice(goods.Id, goods.Yuan) : throw new InvalidOperationException($"'{BaseKey}' isn't sold.");

    /// <summary>What is in it, as windows show it: money first. What will be drawn has the picture of its sort.</summary>
    public IEnumerable<(string Picture, int Amount, ILocalizedString Name)> Show(CurrencySpriteSize size)
    {
        foreach (Currency money in Contents) yield return ($"currency/{money.ToCurrencyType()} {size}", (int)money.Value, money.Title);
        if (Buildings > 0) yield return ($"currency/Building {size}", Buildings, new Currency(nameof(CurrencyType.Building), Buildings).Title);
        if (Pieces > 0) yield return (PieceKinds < UserInfo.Pieces.Count ? $"equipment/{PieceKind}" : $"currency/zhuangBei {size}", Pieces, new Currency(nameof(CurrencyType.zhuangBei), Pieces).Title);
        if (Materials > 0) yield return (MaterialKinds < UserInfo.Materials.Count ? $"material/{MaterialKind}" : $"currency/suiPian {size}", Materials, new Currency(nameof(CurrencyType.suiPian), Materials).Title);
    }

    /// <summary>Buildings are of the islands that are open, as in the lottery: a late one would outgrow a young town, or find no ground there.</summary>
    public Reward Draw(Properties properties)
    {
        Reward reward = new(new Currencies(Contents));
        reward.Add(CollectibleType.Material, MaterialKind + Dice.Range(0, MaterialKinds), Materials);
        reward.Add(CollectibleType.Piece, PieceKind + Dice.Range(0, PieceKinds), Pieces);
        BuildingProperties[] candidates = [.. properties.AllBuildingProperties.Where(building => DrawnRarities.Contains(building.BuildingType) && building.BuildXuLie <= Math.Max(1, GameInfo.landUnlockNum))];
        for (int i = 0; i < Buildings && candidates.Length > 0; i++) reward.Buildings.Add(Dice.Pick(candidates));
        return reward;
    }
}
