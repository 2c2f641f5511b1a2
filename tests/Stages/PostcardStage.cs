using Lanting.Art;

namespace Lanting;

/// <summary>A whole market town as the engine shows it, at the middle zoom: the picture by which the game is sold.</summary>
public class PostcardStage : Stage
{
    const int Size = 40, Canal = 20;

    public override string Scene => "Welcome";
    public override float SecondsToSettle => 2;

    /// <summary>Units from the upper to the lower edge, and what stands in the middle.</summary>
    protected virtual float Height => 1480;
    protected virtual Vector2 Middle => new(0, -850);

    /// <summary>The level of every house, or none for a town that has grown here and there.</summary>
    protected virtual int? Level => null;

    /// <summary>What the hour leaves of the colours; less than white lights the lamps.</summary>
    protected virtual Color Hour => Color.White;

    static readonly Surroundings Around = new(
        [new("hills", -2, 18.5f, 2, 9.5f, 3.6f, 135), new("karst", 10, 3, 15, 0, 3.5f, 200), new("karst", 16, 41, 16, 42, 2.2f, 200), new("islets", 42, 19, 43, 19, 2, 60)],
        [new("pagoda", -0.6f, 15.4f, 1), new("trader", 37, 27, 1), new("fisher", 26, 40, 1)]);

    public override IEnumerator Show(Model model)
    {
        SceneObject root = new("Town");
        SceneObject view = new("Camera", Middle);
        view.Transform.LocalPosition += new Vector3(0, 0, -1000);
        view.Add(new Camera { OrthographicSize = Height / 2, Background = new Color(0x26, 0x99, 0xB4), Depth = 50, Sun = 1, SunColor = Hour });
        view.SetParent(root);

        Land?[,] land = Shape();
        IslandGround ground = new("Town", new RectF(-2000, -2000, 4000, 2000), land, Around);
        foreach ((Sprite sprite, Vector2 place) in ground.Tiles)
        {
            SceneObject tile = new("Ground", place);
            tile.Add(new SpriteRenderer { Sprite = sprite, SortingLayer = SortingLayer.Background, SortingOrder = -1 });
            tile.SetParent(root);
        }
        Settle(new Postcard(root, land, 5) { Level = Level, IsLit = Hour != Color.White });

        Sprite[] wings = TownPictures.Crane();
        for (int i = 0; i < 5; i++)
        {
            SceneObject bird = new("Crane", new Vector2(30 + MathF.Abs(i - 1.6f) * 44, -238 + i * 25));
            bird.Add(new SpriteRenderer { Sprite = wings[i % wings.Length], SortingLayer = SortingLayer.Effects });
            bird.SetParent(root);
        }

        root.SetParent(Scenes.Active.Root);
        foreach (Canvas canvas in Scenes.FindAll<Canvas>()) canvas.Owner.Active = false;

        double begin = Time.Real;
        foreach (string group in (string[])[ground.Group, TownPictures.Common, TownPictures.Buildings, TownPictures.Lights]) yield return Pictures.Load(group);
        Log.Info($"the town stood after {Time.Real - begin:0.0} s");
    }

    static void Settle(Postcard town)
    {
        town.Lay("River", Canal, 6, Canal, Size - 1);
        town.Lay("Road", Canal - 1, 8, Canal - 1, 33);
        town.Lay("Road", Canal + 1, 8, Canal + 1, 33);
        foreach (int v in (int[])[13, 17, 22, 26]) town.Lay("Road", 8, v, 32, v);
        town.Lay("Path", 12, 9, 28, 9);
        town.Lay("Path", 12, 30, 28, 30);
        foreach (int u in (int[])[13, 27]) town.Lay("Road", u, 9, u, 30);
        foreach (int u in (int[])[8, 32]) town.Lay("Path", u, 13, u, 26);
        town.Pave();

        foreach ((string key, int u, int v) in (ReadOnlySpan<(string, int, int)>)[
            ("famousChina", 21, 1), ("famousFrance", 35, 18), ("grassCityHall", 22, 18), ("grassLargeHouse04", 14, 18), ("grassHotel", 16, 14), ("grassShoppingMall", 14, 23), ("cinema", 24, 23),
            ("grassFerrisWheel", 24, 14), ("parkLarge01", 9, 18), ("grassObservatory", 30, 18), ("grassBank", 22, 10), ("grassSkyscraper02", 28, 23), ("grassKiosk", 17, 27), ("grassToyShop", 14, 27)])
            town.Build(key, u, v);
        foreach ((string key, int u, int v) in (ReadOnlySpan<(string, int, int)>)[("waterSailingCentre", 17, 34), ("waterBar", 22, 34), ("waterYacht", 12, 34),
            ("waterCargoShip", 3, 22), ("waterLuxuryCruiseLiner", 28, 29), ("waterDesertIsland", 31, 7)])
            town.Build(key, u, v);
        // Two shops, a home, a school or well, and so on, nothing twice.
        var kinds = BuildingLook.All.Where(look => look is { Land: Land.Grass, Size: 2, Class: not "decoration" }).GroupBy(look => look.Class)
            .ToDictionary(kind => kind.Key, kind => new Queue<string>(kind.Select(look => look.Key)));
        List<string> houses = [];
        for (int i = 0; kinds.Values.Any(queue => queue.Count > 0); i++)
            if (kinds[i % 5 == 4 ? "community" : i % 5 % 2 == 0 ? "residential" : "commercial"].TryDequeue(out string? key)) houses.Add(key);
        town.Settle(houses.Except(town.Kinds), 2);
        town.Grow(0.7f, "treeGrass01", "treeGrass02", "treeMud01", "treeGrass01", "treeRock01");
        town.Crowd(0.22f);
    }

    /// <summary>One large island, a small one for the pagoda, another for the bridge of magpies.</summary>
    static Land?[,] Shape()
    {
        Land?[,] land = new Land?[Size, Size];
        for (int u = 0; u < Size; u++)
            for (int v = 0; v < Size; v++)
            {
                float x = (u - v) * 50 / 930f, y = ((u + v + 1) * 25 - Size * 25) / 470f;
                float wave = MathF.Sin(u * 0.9f + v * 0.35f) * 0.09f + MathF.Sin(v * 0.8f - u * 0.3f) * 0.1f;
                float reach = MathF.Pow(MathF.Abs(x + 0.03f), 2.3f) + MathF.Pow(MathF.Abs(y), 2.3f) + wave;
                if (reach < 1) land[u, v] = reach > 0.86f && x < 0 ? Land.Beach : Land.Grass;
                if (Near(u, v, 22, 2) < 6.5f || Near(u, v, 36, 19) < 5.5f) land[u, v] = Land.Grass;
            }
        return land;

        static float Near(int u, int v, int atU, int atV) => (u - atU) * (u - atU) + (v - atV) * (v - atV);
    }
}

/// <summary>The same town when the lamps are lit.</summary>
public sealed class EveningPostcardStage : PostcardStage
{
    protected override Color Hour => new(140, 134, 186);
}

/// <summary>The same streets from as near as the player can go.</summary>
public sealed class StreetPostcardStage : PostcardStage
{
    protected override float Height => 800;
    protected override Vector2 Middle => new(-430, -1190);
}

/// <summary>A town in which nothing is left to improve: rich, but still a place to live in.</summary>
public sealed class RichPostcardStage : PostcardStage
{
    protected override int? Level => 10;
}

/// <summary>Its streets from near.</summary>
public sealed class RichStreetPostcardStage : PostcardStage
{
    protected override float Height => 800;
    protected override Vector2 Middle => new(-130, -1040);
    protected override int? Level => 10;
}
