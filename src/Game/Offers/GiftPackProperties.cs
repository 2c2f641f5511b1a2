namespace Lanting;

/// <summary>What a gift pack or a card brings at once. It is named like the product that is paid for.</summary>
public sealed class GiftPackProperties : BaseProperties
{
    public GiftPackProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        Contents = GetProperty("contents", new Currencies());
        (Pieces, PieceKind) = (GetProperty("pieces", 0), GetProperty("pieceKind", 0));
        (Materials, MaterialKind) = (GetProperty("materials", 0), GetProperty("materialKind", 0));
        ListPrice = GetProperty("listPrice", 0);
    }

    public Currencies Contents { get; }

    /// <summary>Pieces of equipment, and of materials: from these kinds upwards.</summary>
    public int Pieces { get; }
    public int PieceKind { get; }
    public int Materials { get; }
    public int MaterialKind { get; }

    /// <summary>What it cost before the discount, in yuan.</summary>
    public int ListPrice { get; }
}
