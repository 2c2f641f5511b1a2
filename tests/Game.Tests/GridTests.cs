using Lanting.Art;

namespace Lanting;

public sealed class GridTests
{
    [Theory]
    [InlineData(0, -1, 0, 0)]
    [InlineData(0, -49.9f, 0, 0)]
    [InlineData(0, -50, 1, 1)]
    [InlineData(100, -50, 2, 0)]
    [InlineData(-1000, 0, -1, -1)]
    public void A_place_of_the_island_lies_in_a_cell(float x, float y, int u, int v) => InTown.Play(game =>
    {
        IsometricGrid grid = IsometricIsland.Current!.IsometricGrid;
        Assert.Equal(new GridIndex(u, v), grid.ConvertIslandCoordinateToGridIndex(new Vector2(x, y), false));
    });

    [Fact]
    public void Directions_lead_round_the_cell()
    {
        GridIndex cell = new(5, 5);
        Assert.Equal(new GridIndex(5, 6), cell.GetNeighbour(Direction.NE));
        Assert.Equal(new GridIndex(6, 4), cell.GetNeighbour(Direction.NW_SW));
        Direction side = Direction.NE;
        for (int i = 0; i < 4; i++)
        {
            Assert.Equal(side, side.Opposite().Opposite());
            Assert.Equal(side, side.Next().Previous());
            side = side.Next();
        }
        Assert.Equal(Direction.NE, side);
        Assert.Equal(new GridIndex(2, -1), new GridIndex(new GridPoint(2.99f, -0.01f)));
    }

    [Fact]
    public void Roads_join_as_they_are_drawn_and_stay_after_a_restart()
    {
        using TemporaryFolder folder = new();
        string pictureBefore;
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            RoadBuilder roads = IsometricIsland.Current!.RoadBuilder;
            Lay(roads, RoadType.Road, (10, 10), (11, 10), (12, 10), (12, 11), (12, 12));
            Assert.True(roads.HasChanges);
            roads.ApplyRoads();

            // The corner of the L: from the upper left and to the lower left.
            Assert.Equal((int)Direction.SE_NE, RoadAt(12, 10).SpriteIndex);
            Lay(roads, RoadType.River, (11, 9), (11, 10), (11, 11));
            roads.ApplyRoads();
            Assert.Equal(RoadType.RoadOverWater, RoadAt(11, 10).RoadType);

            pictureBefore = Picture();
            Lay(roads, RoadType.None, (10, 10), (11, 10));
            Lay(roads, RoadType.Path, (14, 14));
            roads.CancelRoads();
            Assert.Equal(pictureBefore, Picture());
            Assert.Empty(game.Errors);
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown()) Assert.Equal(pictureBefore, Picture());
    }

    [Fact]
    public void A_canal_is_led_out_of_the_players_own_lake() => InTown.Play(game =>
    {
        IsometricIsland island = IsometricIsland.Current!;
        ExpansionBlock bought = island.Expansions.AllBlocks.First(block => block is { CanUnlock: true, BuySign.Element.Type: SurfaceType.Water });
        EventSystem.Press(bought.BuySign!.Owner);
        game.Host.RunFor(1);
        PopupManagerView.Instance.GetPopup<BuyExpansionPopup>()!.OnBuyWithGoldClicked();
        game.Host.RunFor(2);
        GridElement lake = bought.Cells().First(cell => cell.Type == SurfaceType.Water), land = bought.Cells().First(cell => cell is { Type: SurfaceType.Grass, Tile: null });
        island.CameraOperator.SetPosition(Middle(lake));
        game.Host.RunFor(1);
        Vector2 view = island.CameraOperator.CameraPosition;
        island.RoadBuilder.BeginRoad(RoadType.River);
        game.Host.Drag(Camera.Main!.ToScreen(new Vector3(Middle(lake), 0)), Camera.Main.ToScreen(new Vector3(Middle(land), 0)), 5);
        Assert.Equal((view, true), (island.CameraOperator.CameraPosition, island.RoadBuilder.HasChanges));
        island.RoadBuilder.CancelRoads();

        Vector2 Middle(GridElement cell) => island.IsometricGrid.GetWorldPositionForGridPoint(new GridPoint(cell.Index.u + 0.5f, cell.Index.v + 0.5f)) is var at ? new Vector2(at.X, at.Y) : default;
    });

    [Fact]
    public void A_canal_runs_out_into_the_pond_it_leads_to() => InTown.Play(_ =>
    {
        RoadBuilder roads = IsometricIsland.Current!.RoadBuilder;
        Lay(roads, RoadType.River, (22, 9), (23, 9), (23, 10), (23, 11));
        roads.ApplyRoads();
        Assert.Equal("River 11", RoadAt(23, 9).SpriteRenderer.Sprite!.Name);
        // along the shore it keeps its bank
        Assert.Equal("River 5", RoadAt(23, 10).SpriteRenderer.Sprite!.Name);
    });

    [Fact]
    public void What_this_version_cannot_read_stays_in_the_save()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            StorageDictionary entry = new();
            entry.Set("Index", new GridIndex(9, 9));
            entry.Set("PrefabName", "houseOfTheFuture");
            Node().Set("(9,9)", entry);
            Node().Set("(8,8)", "torn");
            StorageDictionary road = new(), tile = new();
            tile.Set("Mirrored", "maybe");
            road.Set("Index", new GridIndex(10, 10));
            road.Set("PrefabName", "Road");
            road.Set("GridTile", tile);
            Node().Set("(10,10)", road);
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            Assert.Null(IsometricIsland.Current!.IsometricGrid.GetTileAt(new GridIndex(9, 9)));
            Assert.Equal(3, game.Errors.Count);
            Assert.Empty(Scenes.FindAll<Road>());
            IsometricIsland.Current.IsometricGrid.Serialize();
            Assert.Equal("houseOfTheFuture", Node().GetStorageDict("(9,9)").Get("PrefabName", ""));
            Assert.Equal("torn", Node().Get("(8,8)", ""));
            Assert.Equal("Road", Node().GetStorageDict("(10,10)").Get("PrefabName", ""));

            // What stands on it takes its place.
            InTown.Place(game, InTown.Kind(game, "residential"), 10, 10);
            Assert.Equal(["(10,10)", "(8,8)"], Node().InternalDictionary.Keys.Where(key => key is "(8,8)" or "(9,9)" or "(10,10)").Order());
        }
    }

    [Fact]
    public void Cells_show_what_is_free_and_what_land_can_be_had() => InTown.Play(game =>
    {
        IsometricGrid grid = IsometricIsland.Current!.IsometricGrid;
        Assert.Equal(new Color(1, 1, 1, 0.2f), grid[10, 10].Color);
        Assert.Equal(new Color(1, 1, 1, 0.15f), grid[10, 11].Color);
        Assert.Equal(new Color(0.53f, 0.54f, 0.12f, 0.4f), grid[10, 5].Color);
        Assert.Equal(Color.Transparent, grid[7, 5].Color);
    });

    [Fact]
    public void Locked_land_keeps_its_trees()
    {
        using TemporaryFolder folder = new();
        string before;
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            before = Picture();
            Assert.True(IsometricIsland.Current!.IsometricGrid.FindAll<Scenery>().Count > 50);
            Assert.DoesNotContain(IsometricIsland.Current.IsometricGrid.FindAll<Scenery>(), tree => tree.Element.Unlocked);
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            Assert.Equal(before, Picture());
            IsometricIsland.Current!.Expansions.AllBlocks.First(block => block.CanUnlock).Unlock(new Currencies());
            game.Host.RunFor(0.3f);
            Assert.Contains(IsometricIsland.Current.IsometricGrid.FindAll<Scenery>(), tree => tree.Element.Unlocked);
        }
        // The game ended while trees were being felled.
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            game.Host.RunFor(1);
            Assert.DoesNotContain(IsometricIsland.Current!.IsometricGrid.FindAll<Scenery>(), tree => tree.Element.Unlocked);
        }
    }

    [Theory]
    [InlineData(1920, 1080, 480, 250)]
    [InlineData(1920, 1080, 160, 400)]
    [InlineData(1920, 1080, 240, 390)]
    public void The_closest_view_depends_on_the_screen(int width, int height, float dpi, float zoom) =>
        Assert.Equal(zoom, IslandCameraOperator.ClosestZoom(width, height, dpi), 1f);

    [Fact]
    public void A_drag_moves_the_ground_a_flick_glides_and_the_wheel_stops_softly() => InTown.Play(game =>
    {
        IslandCameraOperator camera = IsometricIsland.Current!.CameraOperator;
        Vector2 middle = new(640, 360);
        game.Host.RunFor(1.5f);
        Assert.Equal(700, camera.Zoom, 1f);

        Vector2 before = camera.CameraPosition;
        game.Host.Drag(middle, middle + new Vector2(200, 0), 20);
        game.Host.RunFor(3);
        float moved = before.X - camera.CameraPosition.X, units = 2 * camera.Zoom / 720;
        Assert.InRange(moved, 180 * units, 700 * units);

        for (int i = 0; i < 40; i++)
        {
            game.Host.Wheel(1, middle);
            game.Host.Step();
        }
        game.Host.RunFor(5);
        Assert.Equal(camera.MaxZoom, camera.Zoom, 2f);
    });

    [Fact]
    public void A_house_that_is_held_long_enough_follows_the_hand() => InTown.Play(game =>
    {
        KVOBuilding shop = InTown.Finished(game, "commercial", 12, 12);
        game.Host.RunFor(1.5f);
        IslandCameraOperator camera = IsometricIsland.Current!.CameraOperator;
        camera.ScrollTo(shop.Owner);
        game.Host.RunFor(2);
        // At its foot: lifted it floats out from under the hand.
        Vector2 view = camera.CameraPosition, grip = Camera.Main!.ToScreen(new Vector3(shop.Collider.Bounds.Center.X, shop.Collider.Bounds.Y, 0));
        while (EventSystem.Current!.Topmost(grip).Object != shop.Owner) grip.Y += 1;
        for (int i = 0; i <= 60; i++)
        {
            game.Host.Touch(1, grip + new Vector2(8 * Math.Max(0, i - 35), 0), i == 0 ? TouchPhase.Began : i == 60 ? TouchPhase.Ended : TouchPhase.Held);
            game.Host.Step();
        }
        Assert.Equal(view, camera.CameraPosition);
        GridIndex index = IsometricIsland.Current!.Builder.PreviewTile!.Index;
        Assert.True(index.u > 12 && index.v < 12, $"{index}");
    });

    [Fact]
    public void A_hand_that_rests_before_it_lets_go_throws_nothing() => InTown.Play(game =>
    {
        IslandCameraOperator camera = IsometricIsland.Current!.CameraOperator;
        game.Host.RunFor(1.5f);
        for (int i = 0; i <= 30; i++)
        {
            game.Host.Touch(1, new Vector2(640 + 15 * Math.Min(i, 15), 360), i == 0 ? TouchPhase.Began : i == 30 ? TouchPhase.Ended : TouchPhase.Held);
            game.Host.Step();
        }
        Vector2 held = camera.CameraPosition;
        game.Host.RunFor(1);
        Assert.Equal(held, camera.CameraPosition);
    });

    [Fact]
    public void Every_island_has_a_readable_file_and_room_for_its_town()
    {
        using HeadlessHost host = new();
        Properties properties = new(new Dictionary<string, string>());
        foreach (IslandId id in IslandExtensions.AllIslandIds.Take(8))
        {
            IslandSetup setup = IslandFile.Read(id);
            Assert.True(setup.IslandBounds is { Width: >= 3600, Height: >= 2000 }, $"{id} is too small for a wide window");
            int land = setup.ExpansionData.Sum(block => Cells(block.Index).Count(cell => setup[cell.u, cell.v].IsLand()));
            Assert.True(land > 31 * 3 * 6, $"{id} has only {land} cells of land");
            HashSet<GridIndex> owned = [.. setup.ExpansionData.Where(block => block.InitiallyUnlocked).SelectMany(block => Cells(block.Index))];
            IEnumerable<GridIndex> platform = Enumerable.Range(0, 9).Select(i => new GridIndex(setup.AirshipIndex.u - i % 3, setup.AirshipIndex.v - i / 3));
            Assert.True(platform.All(cell => owned.Contains(cell) && setup[cell.u, cell.v].IsLand()), $"{id}: the airship can't land on the player's first land");
            SurfaceType[] planted = [.. setup.Plants.Select(key => properties.GetProperties<GridTileProperties>(key)!.SurfaceType)];
            Assert.Subset(planted.ToHashSet(), setup.ExpansionData.SelectMany(block => Cells(block.Index)).Select(cell => setup[cell.u, cell.v]).Where(ground => ground != SurfaceType.None).ToHashSet());
        }
    }

    /// <summary>Mountains are only painted: where the player can build, the picture must be flat, unhidden and of the cells' own ground.</summary>
    [Fact]
    public void Mountains_leave_the_land_alone()
    {
        using HeadlessHost host = new();
        foreach (IslandId id in IslandExtensions.AllIslandIds.Take(8))
        {
            IslandSetup setup = IslandFile.Read(id);
            GroundMap map = new(BackgroundLoader.LandOf(setup), setup.Surroundings);
            foreach (GridIndex cell in setup.ExpansionData.SelectMany(block => Cells(block.Index)))
            {
                Assert.True(map.IsClear(cell.u + 0.5f, cell.v + 0.5f) && map.IsClear(cell.u + 0.05f, cell.v + 0.05f), $"{id}: something tall covers cell {cell}");
                Assert.True(map.IsSolid(cell.u, cell.v) == setup[cell.u, cell.v].IsLand(), $"{id}: cell {cell} looks like other ground");
            }
            foreach (Vector3 spot in setup.FishingLocations)
            {
                float u = -spot.Y / 50 + spot.X / 100, v = -spot.Y / 50 - spot.X / 100;
                Assert.True(map.IsClear(u, v) && map.Shore(u, v) < 0, $"{id}: nobody can fish at {spot}");
                GridIndex block = new((int)MathF.Floor(u / 8), (int)MathF.Floor(v / 8));
                Assert.False(setup.ExpansionData.Any(land => land.Index == block), $"{id}: a house may come to stand at {spot}");
            }
            Assert.Equal(12, setup.FishingLocations.Distinct().Count());
        }
    }

    static IEnumerable<GridIndex> Cells(GridIndex block) =>
        Enumerable.Range(0, 64).Select(i => new GridIndex(block.u * 8 + i % 8, block.v * 8 + i / 8));

    static void Lay(RoadBuilder roads, RoadType type, params (int U, int V)[] cells)
    {
        roads.BeginRoad(type);
        foreach ((int u, int v) in cells) roads.PlaceRoad(new GridIndex(u, v));
    }

    static Road RoadAt(int u, int v) => Assert.IsType<Road>(IsometricIsland.Current!.IsometricGrid.GetTileAt(new GridIndex(u, v)));

    static StorageDictionary Node() => StorageController.GameRoot.GetStorageDict("Island01").GetStorageDict("IsometricGrid");

    /// <summary>What stands where and how it looks.</summary>
    static string Picture() => string.Join('\n', IsometricIsland.Current!.IsometricGrid.Tiles
        .Select(tile => $"{tile.Index} {tile.Owner.Name} {tile.Mirrored} {tile.SpriteRenderer.Sprite?.Name} {tile.SpriteRenderer.Color} {tile.Transform.LocalPosition} {tile.Transform.LocalScale}").Order());
}
