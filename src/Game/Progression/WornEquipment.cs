using System.Globalization;

namespace Lanting;

/// <summary>What the player wears: hat, clothes and ornament by the number of their set, −1 for none.</summary>
public readonly record struct WornEquipment(int Hat, int Clothes, int Ornament)
{
    /// <summary>What the player who is logged in wears.</summary>
    public static WornEquipment Current => Parse(UserInfo.Level_zb);

    /// <summary>As the server writes it: "2,-1,-1". Anything else is nothing, since it may come from another player.</summary>
    public static WornEquipment Parse(string text)
    {
        int[] worn = [.. text.Split(',').Select(set => int.TryParse(set, CultureInfo.InvariantCulture, out int number) && number < Wardrobe.Sets ? number : -1)];
        return worn.Length == 3 ? new WornEquipment(worn[0], worn[1], worn[2]) : new WornEquipment(-1, -1, -1);
    }

    public int this[OutfitSlot slot] => slot switch { OutfitSlot.Hat => Hat, OutfitSlot.Robe => Clothes, _ => Ornament };

    public WornEquipment With(OutfitSlot slot, int set) => slot switch
    {
        OutfitSlot.Hat => this with { Hat = set }, OutfitSlot.Robe => this with { Clothes = set }, _ => this with { Ornament = set }
    };

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Hat},{Clothes},{Ornament}");

    /// <summary>Of <see cref="PlayerFigure"/>: only a whole set is seen on it.</summary>
    public string Skin => IsWholeSet ? $"ZB{Hat + 1}" : "ZB0";

    public bool IsAny => Hat >= 0 || Clothes >= 0 || Ornament >= 0;

    /// <summary>Only then do clothes and practice raise what shops earn.</summary>
    public bool IsComplete => Hat >= 0 && Clothes >= 0 && Ornament >= 0;
    public bool IsWholeSet => Hat >= 0 && Hat == Clothes && Hat == Ornament;

    /// <summary>The set's bonus, or those of the single pieces; empty when nothing is worn.</summary>
    public ILocalizedString Description
    {
        get
        {
            if (!IsAny) return Localization.EmptyLocalizedString;
            if (IsWholeSet) return Bonus(Hat, "set");
            ILocalizedString[] pieces = [.. new[] { (Hat, "hat"), (Clothes, "robe"), (Ornament, "ornament") }.Where(piece => piece.Item1 >= 0).Select(piece => Bonus(piece.Item1, piece.Item2))];
            return Localization.Join(Localization.Key("comma"), pieces);
        }
    }

    static ILocalizedString Bonus(int set, string piece) => Localization.Key($"outfit.{set:00}.{piece}.bonus");
}
