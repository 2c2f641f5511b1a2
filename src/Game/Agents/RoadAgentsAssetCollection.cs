namespace Lanting;

/// <summary>The templates of all who travel on streets and canals.</summary>
public static class RoadAgentsAssetCollection
{
    static readonly Dictionary<RoadType, Template[]> RoadAgentPrefabs = new()
    {
        [RoadType.Road] = Kinds("Cart", TownPictures.Carts,
            (owner, kind) => new Car(RoadAgentParts.Create(owner, new SpriteRenderer(), [.. TownPictures.Cart(kind).Select(steps => new MovingAgentSprite(steps))], Car.StepsPerSecond)) { Pace = (0.45f, 0.8f) }),
        [RoadType.Path] = Kinds("Walker", 1, (owner, _) =>
        {
            Walker walker = Walker.Next();
            return new Pedestrian(RoadAgentParts.Create(owner, walker, [new MovingAgentSprite()]), walker) { Pace = (0.12f, 0.22f) };
        }),
        [RoadType.River] = Kinds("Boat", TownPictures.Boats, (owner, kind) => new Boat(RoadAgentParts.Create(owner, new SpriteRenderer(), Still(TownPictures.Boat(kind)))) { Pace = (0.2f, 0.35f) })
    };

    public static IReadOnlyList<Template> GetAsset(RoadType type) => RoadAgentPrefabs[type];

    /// <summary>Asks for the pictures of all kinds, so that they are painted together and not when somebody first turns a corner.</summary>
    public static void AskForPictures()
    {
        foreach (Template[] templates in RoadAgentPrefabs.Values)
            foreach (Template template in templates) _ = template.Sample;
    }

    static MovingAgentSprite[] Still(Sprite[] headings) => [.. headings.Select(sprite => new MovingAgentSprite(sprite))];

    static Template[] Kinds(string name, int count, Func<SceneObject, int, RoadAgent> build) => [.. Enumerable.Range(0, count).Select(kind => new Template($"{name}{kind}", () =>
    {
        SceneObject owner = new($"{name}{kind}");
        owner.Add(build(owner, kind));
        return owner;
    }))];
}
