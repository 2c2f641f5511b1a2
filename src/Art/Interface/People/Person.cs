namespace Lanting.Art;

public enum Hair { Topknot, Ponytail, TwinBuns, Updo, Long, Bald, Messy, Bob, Hidden }

public enum Headgear { None, RoundCap, RichCap, SageCap, Constable, Felt, Horns, Hood, Flowers, Ribbon }

public enum Beard { None, Moustache, Goatee, Sage, Stubble }

public enum HeldThing { None, Abacus, Fan, Ladle, Talisman, Baton, Staff, Bun, Lantern, Flame, Scroll, Herbs, Ingot }

/// <summary>A person of the town as a list of choices; one row makes one face.</summary>
public sealed record Person(SKColor Skin, SKColor HairColour, Hair Hair, Headgear Headgear, Beard Beard, SKColor Cloth, SKColor Under, SKColor Trim,
    HeldThing Held, float Width = 1, float Brow = 2.2f, bool Lashes = false, bool Old = false, Pattern Pattern = Pattern.Plain, bool Patched = false);
