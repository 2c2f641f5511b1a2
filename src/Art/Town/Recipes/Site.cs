using SkiaSharp;

namespace Lanting.Art;

/// <summary>One building being laid out: its plot, its trade and the land it stands on.</summary>
sealed class Site(Recipe recipe, Trade trade)
{
    public Recipe Recipe => recipe;
    public Trade Trade => trade;
    public Dress Dress { get; } = Dress.Of(recipe.Land);
    public Luck Luck { get; } = new(recipe.Seed * 7919 + recipe.Look.Length * 31 + (int)recipe.Land);
    public Plot Plot { get; } = new(recipe.Size, new Luck(recipe.Seed));
    public float Size => Plot.Size;
    public int Rank => Math.Min(5, trade.Rank + recipe.Growth);
    public int Storeys => trade.Storeys ?? (Rank >= 5 && recipe.Size > 2 ? 3 : Rank >= trade.TallFrom ? 2 : 1);

    /// <summary>The name over the door, short enough for a board.</summary>
    public string Sign => recipe.Sign.Length > 0 && trade.Title.Length > 0 ? recipe.Sign : trade.Title;

    /// <summary>Boats need no floor, homes keep the land's own ground, shops pave theirs.</summary>
    public Floor? Floor
    {
        get
        {
            if (trade.Afloat) return null;
            if (recipe.Land is Land.Grass or Land.Mud && trade.Floor is { } own) return own;
            return trade.Kind is Kind.Home or Kind.Decoration ? Dress.Yard : Dress.Shop;
        }
    }

    public Skin Wall => trade.OwnWall ?? (recipe.Land == Land.Grass ? trade.Wall ?? Dress.Wall : Dress.Wall);

    public Roof Roof
    {
        get
        {
            SKColor[] choice = Dress.Roofs.Length > 0 ? Dress.Roofs : [trade.Roof, .. trade.OtherRoofs];
            Cover cover = trade.OwnCover ?? (Rank <= Dress.CoverUpTo ? Dress.Cover : trade.Cover);
            SKColor colour = trade.OwnRoof ?? (cover == Cover.Thatch ? Palette.Straw : choice[recipe.Seed % choice.Length]);
            SKColor gable = Wall switch
            {
                Skin.Planks => Palette.Plank, Skin.Bamboo => Palette.Bamboo, Skin.Adobe => Palette.Adobe, Skin.Stone => Palette.Stone, Skin.Brick => Palette.Brick, _ => Palette.Plaster,
            };
            return new Roof(colour, cover) { Hip = trade.Hip, Snow = Dress.Snow, Gable = gable };
        }
    }

    public Hall Hall(float x, float y, float width, float depth) => new(x, y, width, depth)
    {
        Roof = Roof,
        Base = 5 + Dress.Terrace,
        Skin = Wall,
        Post = trade.Post,
        Front = trade.Front,
        Storeys = Storeys,
    };

    /// <summary>A tall cloth with the trade's character, moving in the wind.</summary>
    public void Banner(float x, float y, float height)
    {
        Plot.Add(x - 2, x + 2, y - 2, y + 1, 50, stage => Signs.BannerPole(stage, x, y, height));
        Plot.Move(x - 2, x + 19, y - 2, y + 2, (stage, phase) => Signs.BannerCloth(stage, trade.Mark, trade.Cloth, x, y, height, phase));
    }

    public Prop Tree() => Luck.Pick(Dress.Green);

    /// <summary>Goods side by side from one x to another, the trade's most telling ware first.</summary>
    public void Spread(float from, float to, float y, params ReadOnlySpan<Prop> goods)
    {
        if (goods.IsEmpty) return;
        int next = 0;
        for (float x = from; ;)
        {
            Prop prop = goods[next++ % goods.Length];
            if (x + prop.Width > to) return;
            Plot.Add(prop, x + prop.Width / 2, y);
            x += prop.Width + Luck.Between(3, 8);
        }
    }
}
