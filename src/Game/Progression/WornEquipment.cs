using System.Globalization;

namespace Lanting;

/// <summary>What the player wears: hat, clothes and ornament by the number of their set, −1 for none.</summary>
public readonly record struct WornEquipment(int Hat, int Clothes, int Ornament)
{
    /// <summary>Of the player who is logged in.</summary>
    public static WornEquipment Current
    {
        get
        {
            int[] worn = [.. UserInfo.Level_zb.Split(',').Select(set => int.Parse(set, CultureInfo.InvariantCulture))];
            return new WornEquipment(worn[0], worn[1], worn[2]);
        }
    }

    public bool IsAny => Hat >= 0 || Clothes >= 0 || Ornament >= 0;
    public bool IsWholeSet => Hat >= 0 && Hat == Clothes && Hat == Ornament;

    /// <summary>The set's bonus, or those of the single pieces; empty when nothing is worn.</summary>
    public ILocalizedString Description
    {
        get
        {
            if (!IsAny) return Localization.EmptyLocalizedString;
            if (IsWholeSet) return Bonus(Hat, "set");
            ILocalizedString[] pieces = [.. new[] { (Hat, "hat"), (Clothes, "robe"), (Ornament, "ornament") }.Where(piece => piece.Item1 >= 0).Select(piece => Bonus(piece.Item1, piece.Item2))];
            return Localization.Join(Localization.Literal(" ,"), pieces);
        }
    }

    static ILocalizedString Bonus(int set, string piece) => Localization.Key($"outfit.{set:00}.{piece}.bonus");
}
