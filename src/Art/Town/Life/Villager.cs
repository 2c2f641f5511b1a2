namespace Lanting.Art;

/// <summary>What somebody does in town; it decides what he may wear.</summary>
public enum Wear { Bun, StrawHat, Parasol, Porter, Scholar, Monk, Child, Keeper, Elder, Worker }

/// <summary>What people have with them.</summary>
public enum Burden
{
    None, Parasol, BlueParasol, Yoke, Basket, Lantern, Fan, Birdcage, Staff, Book, BackBasket, Sack, HawStick, Pinwheel,
    /// <summary>From here on: what a shop hands over.</summary>
    Parcel, Bowl, Jar, Fish, Greens, Flowers, Cloth, Buns, Cup,
    Broom, Shuttlecock,
}

public enum VillagerPart { Head, Garment, Sleeve, Legs, Burden }

/// <summary>
/// One of the people: head and garment by their place in <see cref="Heads"/> and <see cref="Garments"/>. Few parts make many people, so a
/// street shows no twins.
/// </summary>
public readonly record struct Villager(int Head, int Garment, Burden Burden, float Height, float Girth, bool IsChild = false)
{
    /// <summary>In the pictures' units, y up, from the place where one stands, heading to the right: where limbs are joined to the body.</summary>
    public const float Neck = 13, Shoulder = 12, Hip = 5.5f, ArmLength = 5.8f, Across = 2.3f;

    /// <summary>Legs are painted in so many places, both together, on the shade at their feet.</summary>
    public const int Strides = 5;

    public static int Heads => Art.Heads.Count;
    public static int Garments => Art.Garments.Count;

    /// <summary>The garment whose legs look the same.</summary>
    public static int LegsOf(int garment) => Art.Garments.LegsLike(garment);

    /// <summary>From −1, the one foot ahead, to 1, the other.</summary>
    public static float StrideOf(int place) => place * 2f / (Strides - 1) - 1;

    /// <summary>What customers of a shop with this look carry away.</summary>
    public static Burden SoldBy(string look) => Burdens.SoldBy(look);

    /// <summary>Held before the chest, not hanging from the hand.</summary>
    public static bool IsHeldUp(Burden burden) => Burdens.IsHeldUp(burden);

    public static bool IsOnBack(Burden burden) => Burdens.IsOnBack(burden);

    /// <param name="seed">The same number is always the same person.</param>
    public static Villager Of(Wear wear, int seed)
    {
        // Numbers that follow each other would begin alike.
        var luck = new Luck(seed * 7919 + (int)wear * 131);
        for (int i = 0; i < 3; i++) luck.Next();
        var (heads, garments, burdens) = Wardrobe(wear, luck.Chance(0.5f));
        bool isChild = wear == Wear.Child;
        float height = isChild ? luck.Between(0.66f, 0.78f) : wear == Wear.Elder ? luck.Between(0.9f, 0.96f) : luck.Between(0.94f, 1.08f);
        return new Villager(luck.Pick(heads), luck.Pick(garments), luck.Pick(burdens), height, luck.Between(0.92f, 1.12f), isChild);
    }

    static (int[] Heads, int[] Garments, Burden[] Burdens) Wardrobe(Wear wear, bool either) => wear switch
    {
        Wear.Bun => (Art.Heads.Women, Art.Garments.Dresses, [Burden.None, Burden.None, Burden.Basket, Burden.Fan, Burden.Lantern]),
        Wear.Parasol => (Art.Heads.Women, Art.Garments.Dresses, [Burden.Parasol, Burden.BlueParasol]),
        Wear.StrawHat => (Art.Heads.Farmers, Art.Garments.Jackets, [Burden.None, Burden.BackBasket, Burden.Basket]),
        Wear.Worker => (Art.Heads.Workers, Art.Garments.Jackets, [Burden.None, Burden.Sack, Burden.BackBasket]),
        Wear.Porter => (either ? Art.Heads.Farmers : Art.Heads.Workers, Art.Garments.Jackets, [Burden.Yoke]),
        Wear.Scholar => (Art.Heads.Men, Art.Garments.Robes, [Burden.None, Burden.None, Burden.Fan, Burden.Book]),
        Wear.Monk => (Art.Heads.Monks, Art.Garments.Habits, [Burden.None, Burden.Staff]),
        Wear.Child => (Art.Heads.Children, Art.Garments.Smocks, [Burden.None, Burden.HawStick, Burden.Pinwheel]),
        Wear.Keeper => (Art.Heads.Keepers, Art.Garments.Aprons, [Burden.None]),
        _ => (Art.Heads.Elders, Art.Garments.Gowns, [Burden.Staff, Burden.Birdcage, Burden.Staff]),
    };
}
