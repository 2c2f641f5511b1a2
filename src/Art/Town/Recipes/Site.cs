namespace Lanting.Art;

/// <summary>One building being laid out: its plot, its trade and the land it stands on.</summary>
sealed class Site(Recipe recipe, Trade trade)
{
    static readonly SKColor[] Lacquers = [Palette.Vermilion, new(0x3E, 0x72, 0x62), new(0x8E, 0x36, 0x2A), new(0x6A, 0x40, 0x2E), new(0x3C, 0x5E, 0x86)];
    static readonly Bay[][] UpperWalls = [[Bay.Lattice, Bay.Plain, Bay.Lattice], [Bay.Plain, Bay.Moon, Bay.Plain], [Bay.Lattice, Bay.Lattice, Bay.Lattice], [Bay.Shutter, Bay.Plain, Bay.Shutter]];

    public Recipe Recipe => recipe;
    public Trade Trade => trade;
    public Dress Dress { get; } = Dress.Of(recipe.Land);
    public Luck Luck { get; } = new(recipe.Seed * 7919 + recipe.Look.Length * 31 + (int)recipe.Land);
    public Plot Plot { get; } = new(recipe.Size, new Luck(recipe.Seed));
    public float Size => Plot.Size;

    /// <summary>0 new, 1 cared for, 2 enlarged, 3 as fine as it gets.</summary>
    public int Growth => recipe.Growth;
    public int Rank => Math.Min(5, trade.Rank + (Growth + 1) / 2);
    public int Storeys => (trade.Storeys ?? (trade.Rank >= 5 && recipe.Size > 2 ? 3 : trade.Rank >= trade.TallFrom ? 2 : 1)) + Added;

    /// <summary>The storey that an enlarged house has more than a new one.</summary>
    public int Added => Growth > 1 ? 1 : 0;

    /// <summary>An enlarged house has its woodwork lacquered, and not everybody in red.</summary>
    public SKColor Post => Growth > 1 && trade.Post == Palette.Timber ? Lacquers[recipe.Seed / 3 % Lacquers.Length] : trade.Post;

    /// <summary>Bamboo first, then a wall.</summary>
    public Fence Fence => trade.Fence == Fence.Bamboo && Growth > 1 ? Fence.Wall : trade.Fence;

    /// <summary>The name over the door, short enough for a board.</summary>
    public string Sign => recipe.Sign.Length > 0 && trade.Title.Length > 0 ? recipe.Sign : trade.Title;

    /// <summary>Boats need no floor, shops pave theirs, and a home keeps the land's own ground until it can afford to.</summary>
    public Floor? Floor
    {
        get
        {
            if (trade.Afloat || trade.Bare) return null;
            if (trade.OwnFloor is { } own) return own;
            Floor? usual = recipe.Land is Land.Grass or Land.Mud ? trade.Floor : null;
            return trade.Kind switch
            {
                Kind.Home => Growth > 1 ? Dress.Shop : usual ?? Dress.Yard,
                Kind.Decoration => usual ?? Dress.Yard,
                _ => usual ?? Dress.Shop,
            };
        }
    }

    public Skin Wall => trade.OwnWall ?? (recipe.Land == Land.Grass ? trade.Wall ?? Dress.Wall : Dress.Wall);

    public Roof Roof
    {
        get
        {
            SKColor[] choice = Dress.Roofs.Length > 0 ? Dress.Roofs : [trade.Roof, .. trade.OtherRoofs];
            Cover cover = trade.OwnCover ?? (trade.Rank <= Dress.CoverUpTo ? Dress.Cover : trade.Cover);
            SKColor colour = trade.OwnRoof ?? (cover == Cover.Thatch ? Palette.Straw : choice[recipe.Seed % choice.Length]);
            SKColor gable = Wall switch
            {
                Skin.Planks => Palette.Plank, Skin.Bamboo => Palette.Bamboo, Skin.Adobe => Palette.Adobe, Skin.Stone => Palette.Stone, Skin.Brick => Palette.Brick, _ => Palette.Plaster,
            };
            return new Roof(colour, cover) 
            {
                Hip = trade.Hip, Snow = Dress.Snow, Gable = gable, Finish = Growth,
                // Every family has its own idea of a proper roof.
                Pitch = trade.Kind == Kind.Home ? 0.83f + recipe.Seed % 5 * 0.06f : 0.95f,
                Adornment = trade.Kind == Kind.Home ? (Adornment)(recipe.Seed / 5 % 3) : Adornment.None,
            };
        }
    }

    public Hall Hall(float x, float y, float width, float depth) => new(x, y, width, depth)
    {
        Roof = Roof,
        Base = 5 + Dress.Terrace + (Growth + 1) / 2 * 2,
        Skin = Wall,
        Post = Post,
        Front = trade.Front,
        Storeys = Storeys,
        Upper = UpperWalls[recipe.Seed / 7 % UpperWalls.Length],
    };

    /// <summary>A tall cloth with the trade's character, moving in the wind.</summary>
    public void Banner(float x, float y, float height)
    {
        if (trade.Mark == "") return;
        Plot.Add(x - 2, x + 2, y - 2, y + 1, 50, stage => Signs.BannerPole(stage, x, y, height));
        Plot.Move(x - 2, x + 19, y - 2, y + 2, (stage, phase) => Signs.BannerCloth(stage, trade.Mark, trade.Cloth, x, y, height, phase));
    }

    /// <summary>A small house that an enlarged place gets, and its second floor in the end.</summary>
    public void Lodge(float x, float y, float width, float depth)
    {
        if (Growth < 2) return;
        Hall lodge = Hall(x, y, width, depth) with { Storeys = Growth - 1, Height = 25, Base = 4, Shrink = 3.5f, Front = [Bay.Moon, Bay.Door], Side = [Bay.Lattice] };
        Plot.Add(lodge with { Roof = lodge.Roof with { Hip = 0.55f, Overhang = 7, Cover = Cover.Tiles } });
    }

    public Prop Tree() => Luck.Pick(Dress.Green);

    /// <summary>A few goods from one x on, the trade's most telling ware first; never a parade, and never further than the other x.</summary>
    public void Spread(float from, float to, float y, params ReadOnlySpan<Prop> goods)
    {
        float x = from;
        for (int i = 0; i < Math.Max(3, goods.Length) && !goods.IsEmpty; i++)
        {
            Prop prop = goods[i % goods.Length];
            // The third of a kind stands behind the others, between them: a heap and no row.
            float behind = x - prop.Width - 5, back = y - prop.Depth - 5;
            if (i == 2 && goods.Length < 3 && behind > from && Plot.IsFree(behind - prop.Width / 2, behind + prop.Width / 2, back - prop.Depth / 2, back + prop.Depth / 2))
            {
                Plot.Add(prop, behind, back);
                return;
            }
            if (x + prop.Width > to) return;
            Plot.Add(prop, x + prop.Width / 2, y - Luck.Between(0, 6));
            x += prop.Width + Luck.Between(3, 10);
        }
    }
}
