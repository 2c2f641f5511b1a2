namespace Lanting.Art;

enum Kind { Home, Shop, Community, Landmark, Decoration }

/// <summary>What makes one trade look like itself. Everything else comes from the plan, the land and the rank.</summary>
sealed record Trade(Kind Kind, string Mark, string Title, Action<Site> Plan)
{
    public SKColor Roof { get; init; } = Palette.SlateRoof;

    /// <summary>Other roofs the same house may wear, so that a street of homes is not one colour.</summary>
    public SKColor[] OtherRoofs { get; init; } = [];
    public SKColor Cloth { get; init; } = Palette.Vermilion;
    public float Hip { get; init; }
    public Cover Cover { get; init; }
    public Skin? Wall { get; init; }
    public SKColor Post { get; init; } = Palette.Timber;
    public Bay[] Front { get; init; } = [Bay.Lattice, Bay.Door, Bay.Lattice];
    public Prop[] Goods { get; init; } = [];

    /// <summary>The one large thing beside the house: a wheel, a kiln, a chimney.</summary>
    public Prop? Gear { get; init; }

    /// <summary>The large sign over the door, painted standing on the origin.</summary>
    public Action<Stage>? Emblem { get; init; }
    public Fence Fence { get; init; }
    public Floor? Floor { get; init; }
    public bool Afloat { get; init; }

    /// <summary>Stands on whatever ground there is, without a floor of its own.</summary>
    public bool Bare { get; init; }

    /// <summary>1 is a poor man's house, 5 the pride of the town.</summary>
    public int Rank { get; init; } = 2;

    /// <summary>The rank from which the house grows a second storey.</summary>
    public int TallFrom { get; init; } = 4;

    /// <summary>Set when a kind wants its own, whatever the land builds with.</summary>
    public SKColor? OwnRoof { get; init; }
    public Cover? OwnCover { get; init; }
    public Skin? OwnWall { get; init; }
    public Floor? OwnFloor { get; init; }
    public int? Storeys { get; init; }
}
