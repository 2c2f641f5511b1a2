namespace Lanting;

/// <summary>What players collect besides money and buildings. Saved as numbers.</summary>
public enum CollectibleType { Material, Piece, Card, CardPiece }

/// <summary>Some of one kind of material, equipment or card. Kinds count from 0.</summary>
public readonly record struct Collectible(CollectibleType Type, int Kind, int Count)
{
    /// <summary>This kind is in the game: letters, codes and old saves may name others.</summary>
    public bool IsKnown => Kind >= 0 && Type switch
    {
        CollectibleType.Material => Kind < UserInfo.Materials.Count,
        CollectibleType.Piece => Kind < UserInfo.Pieces.Count,
        CollectibleType.Card or CollectibleType.CardPiece => true,
        _ => false
    };

    public string Picture => Type switch
    {
        CollectibleType.Material => $"material/{Kind}",
        CollectibleType.Piece => $"equipment/{Kind}",
        _ => "currency/card Special"
    };

    public ILocalizedString Title => Localization.Key(Type switch
    {
        CollectibleType.Material => $"material.{Kind + 1:00}",
        CollectibleType.Piece => $"outfit.{Kind / 3:00}.{(Kind % 3) switch { 0 => "hat", 1 => "robe", _ => "ornament" }}",
        _ => "reward.card"
    });

    /// <summary>Puts it into the player's bag. Cards are only shown.</summary>
    public void Collect()
    {
        if (Type == CollectibleType.Material) UserInfo.SetXLSP(Kind, UserInfo.GetXLSP(Kind) + Count);
        if (Type == CollectibleType.Piece) UserInfo.SetZBs(Kind, UserInfo.GetZBs(Kind) + Count);
    }
}
