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
    public int Rank => recipe.Rank;
    public int Storeys => Rank >= 5 && recipe.Size > 2 ? 3 : Rank >= trade.TallFrom ? 2 : 1;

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

    public Roof Roof
    {
        get
        {
            SKColor[] choice = Dress.Roofs.Length > 0 ? Dress.Roofs : [trade.Roof, .. trade.OtherRoofs];
            SKColor colour = choice[(recipe.Seed + trade.Title.Length) % choice.Length];
            Cover cover = Rank <= Dress.CoverUpTo ? Dress.Cover : trade.Cover;
            SKColor gable = (recipe.Land == Land.Grass ? trade.Wall ?? Dress.Wall : Dress.Wall) switch
            {
                Skin.Planks => Palette.Plank, Skin.Bamboo => Palette.Bamboo, Skin.Adobe => Palette.Adobe, Skin.Stone => Palette.Stone, Skin.Brick => Palette.Brick, _ => Palette.Plaster,
            };
            return new Roof(cover == Cover.Thatch && trade.Cover == Cover.Thatch ? Palette.Straw : colour, cover) { Hip = trade.Hip, Snow = Dress.Snow, Gable = gable };
        }
    }

    public Hall Hall(float x, float y, float width, float depth) => new(x, y, width, depth)
    {
        Roof = Roof,
        Base = 5 + Dress.Terrace,
        Skin = recipe.Land == Land.Grass ? trade.Wall ?? Dress.Wall : Dress.Wall,
        Post = trade.Post,
        Front = trade.Front,
        Storeys = Storeys,
    };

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
