namespace Lanting;

/// <summary>Plays in a fresh town of the own player, where nothing may log an error.</summary>
static class InTown
{
    public static void Play(Action<TestGame> play)
    {
        using TestGame game = new TestGame().EnterTown();
        play(game);
        Assert.Empty(game.Errors);
    }

    public static BuildingProperties Kind(TestGame game, string type) =>
        game.Game.Properties.GetProperties<BuildingProperties>(game.Game.Properties.GetBaseKeysWithType(type)[0])!;

    /// <param name="type">None takes roads away.</param>
    public static void Road(TestGame game, int fromU, int fromV, int toU, int toV, RoadType type = RoadType.Road)
    {
        RoadBuilder roads = IsometricIsland.Current!.RoadBuilder;
        roads.BeginRoad(type);
        for (int u = fromU; u <= toU; u++)
            for (int v = fromV; v <= toV; v++) roads.PlaceRoad(new GridIndex(u, v));
        roads.ApplyRoads();
    }

    public static KVOBuilding Place(TestGame game, BuildingProperties kind, int u, int v)
    {
        Builder builder = IsometricIsland.Current!.Builder;
        builder.BeginBuild(kind, false, true, true);
        builder.PreviewTile!.UpdatePosition(new GridIndex(u, v), Vector2.Zero, false);
        Assert.True(builder.CanBuild());
        KVOBuilding building = builder.FinishBuild(null)!;
        game.Host.RunFor(1);
        Assert.False(builder.IsBuilding);
        return building;
    }

    public static KVOBuilding Finished(TestGame game, string type, int u, int v)
    {
        KVOBuilding building = Place(game, Kind(game, type), u, v);
        building.SpeedupConstruction();
        game.Host.RunFor(0.2f);
        if (building.State == BuildingState.WaitingForConstructionFinish) Tap(building);
        return building;
    }

    public static decimal Balance(TestGame game, string currency) => game.Game.GameState.Balance.GetValue(currency);

    public static void Tap(Building building) => EventSystem.Press(building.Owner);
}
