namespace Lanting;

/// <summary>What a player sees of an island's land, and how the mouse moves the view over it.</summary>
public sealed class IslandViewTests
{
    static readonly Vector2 Middle = new(640, 360);

    static IsometricIsland Island => IsometricIsland.Current!;

    [Fact]
    public void The_way_down_to_the_town_begins_as_the_clouds_part()
    {
        using TestGame game = new();
        game.WaitFor("Welcome");
        StageDirector.EnterTown();
        Assert.True(game.Host.RunUntil(() => IsometricIsland.Current != null && !Scenes.FindFirst<IslandsManagerView>()!.IsLoading));
        Assert.InRange(Island.CameraOperator.Zoom, 990, 1000);
        game.Host.RunFor(CinematicEffect.FadeDurationInSeconds / 2);
        Assert.InRange(Island.CameraOperator.Zoom, 800, 900);
        game.Host.RunFor(CinematicEffect.FadeDurationInSeconds);
        Assert.Equal(700, Island.CameraOperator.Zoom, 1f);
    }

    [Fact]
    public void The_loading_screen_opens_on_the_clouds_that_part()
    {
        using TestGame game = new TestGame().EnterTown();
        TownSwitch.GoHome(game.Model);
        Assert.True(game.Host.RunUntil(() => Scenes.FindFirst<IslandsManagerView>() is { IsLoading: true }));
        while (Scenes.FindFirst<IslandsManagerView>()!.IsLoading)
        {
            Assert.Equal(1, Scenes.FindFirst<QELTLoader>()!.Owner.Need<CanvasGroup>().Alpha);
            game.Host.Step();
        }
        Assert.True(game.Host.RunUntil(() => !Loader.IsLoading, 0.5f));
        Assert.True(CinematicEffect.Instance.IsShowing);
    }

    [Fact]
    public void A_click_on_the_clouds_hurries_them_and_the_way_down()
    {
        using TestGame game = new TestGame().EnterMap();
        game.Game.IslandsManager.OpenIsland(IslandId.Island01);
        Assert.True(game.Host.RunUntil(() => IsometricIsland.Current != null && !Scenes.FindFirst<IslandsManagerView>()!.IsLoading));
        game.Host.RunFor(CinematicEffect.FadeDurationInSeconds / 4);
        game.Host.Click(Middle);
        game.Host.RunFor(CinematicEffect.FadeDurationInSeconds / 4);
        Assert.False(CinematicEffect.Instance.IsShowing);
        Assert.Equal(700, Island.CameraOperator.Zoom, 1f);
    }

    [Fact]
    public void A_press_that_stops_the_glide_lets_the_machine_rest_too() => InTown.Play(game =>
    {
        game.Host.RunFor(2);
        game.Host.Drag(Middle, Middle + new Vector2(300, 0), 6);
        game.Host.Click(Middle);
        Vector2 held = Island.CameraOperator.CameraPosition;
        game.Host.RunFor(4);
        Assert.Equal(held, Island.CameraOperator.CameraPosition);
        Assert.Equal(FPSLimiter.Instance.LimitedFPS, Time.TargetRate);
    });

    [Fact]
    public void The_view_glides_no_farther_on_a_slow_machine() => InTown.Play(game =>
    {
        game.Host.RunFor(2);
        Vector2 start = Island.CameraOperator.CameraPosition;
        Assert.InRange(Glide(0.1f), Glide(1 / 60f) * 0.8f, Glide(1 / 60f) * 1.2f);

        float Glide(float frame)
        {
            Island.CameraOperator.SetPosition(start);
            Island.CameraOperator.SetVelocityAnimation(new Vector2(600, 0));
            game.Host.Step((int)(4 / frame), frame);
            return start.X - Island.CameraOperator.CameraPosition.X;
        }
    });

    [Fact]
    public void Arrow_keys_and_letters_move_the_view_but_not_under_a_window_or_a_talk() => InTown.Play(game =>
    {
        game.Host.RunFor(2);
        Vector2 right = Steer(Keys.Right), up = Steer(Keys.W);
        Assert.True(right is { X: > 100, Y: 0 } && up is { X: 0, Y: > 100 });
        TalkView.Instance.Show(Talks.Of("story.3").Take(1).ToList());
        Assert.Equal(Vector2.Zero, Steer(Keys.Left));
        while (TalkView.Instance.IsTalking) TalkView.Instance.Tap();
        game.Game.PopupManager.RequestPopup(new QuestPopupRequest(false));
        game.Host.RunFor(1);
        Assert.Equal(Vector2.Zero, Steer(Keys.S));
        Island.RoadBuilder.BeginRoad(RoadType.Road); // what he draws or carries lies under it
        Assert.Equal(Vector2.Zero, Steer(Keys.A));

        Vector2 Steer(Keys key)
        {
            Vector2 start = Island.CameraOperator.CameraPosition;
            game.Host.Hold(key);
            game.Host.RunFor(0.3f);
            game.Host.Hold();
            game.Host.RunFor(0.3f);
            return Island.CameraOperator.CameraPosition - start;
        }
    });

    [Fact]
    public void The_pan_button_moves_the_ground_with_the_mouse_and_clicks_nothing() => InTown.Play(game =>
    {
        IslandCameraOperator camera = Island.CameraOperator;
        KVOBuilding home = InTown.Finished(game, "residential", 15, 15);
        camera.SetPosition(home.Collider.Bounds.Center);
        Vector2 before = camera.CameraPosition;
        float unit = 2 * camera.Zoom / Screen.Height;
        game.Host.Pan(Middle, Middle + new Vector2(200, 100), 40);
        Vector2 moved = (before - camera.CameraPosition) / unit;
        Assert.InRange(moved.X, 199, 215);
        Assert.InRange(moved.Y, 99, 110);
        game.Host.RunFor(2);
        Assert.False(game.Game.PopupManager.IsShowingPopup);
    });

    [Fact]
    public void Wheel_and_pan_button_work_over_a_carried_building_too() => InTown.Play(game =>
    {
        IslandCameraOperator camera = Island.CameraOperator;
        game.Host.RunFor(1.5f);
        Island.Builder.BeginBuild(InTown.Kind(game, "residential"), true, true, true);
        game.Host.RunFor(1);
        Vector3 building = Island.Builder.PreviewTile!.Transform.Position;
        Vector2 over = Camera.Main!.ToScreen(building + new Vector3(0, 60, 0));
        (float zoom, Vector2 position, GridIndex index) = (camera.Zoom, camera.CameraPosition, Island.Builder.PreviewTile.Index);
        game.Host.Wheel(1, over);
        game.Host.RunFor(1);
        Assert.True(camera.Zoom < zoom - 10);
        game.Host.Pan(over, over + new Vector2(100, 0));
        Assert.True(Vector2.Distance(position, camera.CameraPosition) > 50);
        Assert.Equal(index, Island.Builder.PreviewTile.Index);
        Island.Builder.CancelBuild();
    });

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void A_wheel_turned_on_at_the_limit_moves_nothing(int notch) => InTown.Play(game =>
    {
        IslandCameraOperator camera = Island.CameraOperator;
        game.Host.RunFor(1.5f);
        Turn(40);
        Vector2 before = camera.CameraPosition;
        Turn(10);
        Assert.True(Vector2.Distance(before, camera.CameraPosition) < 5, $"{before} became {camera.CameraPosition}");

        void Turn(int notches)
        {
            for (int i = 0; i < notches; i++) game.Host.Wheel(notch, Middle + new Vector2(300, 100));
            game.Host.RunFor(5);
        }
    });

    [Fact]
    public void The_wheel_holds_the_ground_under_the_cursor_that_moves_on() => InTown.Play(game =>
    {
        game.Host.RunFor(1.5f);
        game.Host.Wheel(2, Middle);
        game.Host.Step();
        Vector2 there = Middle + new Vector2(300, 100);
        Vector3 ground = Camera.Main!.ToWorld(there);
        game.Host.Wheel(2, there);
        game.Host.RunFor(1);
        Assert.InRange(Vector3.Distance(ground, Camera.Main.ToWorld(there)), 0, 5);
    });

    [Fact]
    public void Who_looked_at_the_sea_last_finds_his_town_and_who_looked_at_a_street_finds_the_street() => InTown.Play(game =>
    {
        IslandCameraOperator camera = Island.CameraOperator;
        game.Host.RunFor(2);
        Vector2 town = camera.CameraPosition, street = town + new Vector2(60, 40);
        foreach ((Vector2 last, Vector2 found) in new[] { (street, street), (town - new Vector2(0, 1500), town) })
        {
            camera.Descend((last, 400));
            game.Host.RunFor(4);
            Assert.InRange(Vector2.Distance(found, camera.CameraPosition), 0, found == street ? 1 : 600);
        }
        // At the edge of his land, with what is for sale below, and at the shore.
        GridIndex shore = Enumerable.Range(0, Island.IsometricGrid.Size.u).Select(i => new GridIndex(i, i)).Where(cell => Island.IsometricGrid[cell].Type.IsLand())
            .MinBy(cell => IsometricGrid.GetPositionForGridIndex(cell).Y);
        foreach ((GridIndex cell, float zoom) in new[] { (new GridIndex(14, 22), 700f), (new GridIndex(22, 14), 450f), (shore, 450f) })
        {
            Vector2 edge = IsometricGrid.GetPositionForGridIndex(cell);
            camera.Descend((edge, zoom));
            game.Host.RunFor(4);
            Assert.InRange(Vector2.Distance(edge, camera.CameraPosition), 0, 1);
        }
    });

    /// <summary>Who turns the wheel over a list and picks a card of it: his window closes while the turn still glides.</summary>
    [Fact]
    public void What_is_left_of_a_turn_over_a_window_moves_no_town() => InTown.Play(game =>
    {
        game.Host.RunFor(1.5f);
        float zoom = Island.CameraOperator.Zoom;
        game.Game.PopupManager.RequestPopup(new ShopPopupRequest());
        game.Host.RunFor(1);
        game.Host.Wheel(8, Middle);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Host.RunFor(1);
        Assert.Equal(zoom, Island.CameraOperator.Zoom);
    });

    [Fact]
    public void A_frame_that_takes_long_throws_the_view_nowhere() => InTown.Play(game =>
    {
        IslandCameraOperator camera = Island.CameraOperator;
        game.Host.RunFor(2);
        game.Host.Drag(Middle, Middle + new Vector2(150, 0), 5);
        Vector2 flicked = camera.CameraPosition;
        game.Host.Step(1, 2);
        Assert.InRange(Vector2.Distance(flicked, camera.CameraPosition), 1, 500);
    });

    /// <summary>So many notches come from a free-running wheel while the game takes a breath.</summary>
    [Fact]
    public void A_wheel_that_spins_leads_to_the_limits_too() => InTown.Play(game =>
    {
        IslandCameraOperator camera = Island.CameraOperator;
        game.Host.RunFor(1.5f);
        foreach ((float notches, float limit) in new[] { (-40, IslandCameraOperator.FarthestZoom), (40, camera.MaxZoom) })
        {
            game.Host.Wheel(notches, Middle);
            game.Host.RunFor(5);
            Assert.Equal(limit, camera.Zoom, 5f);
        }
    });

    [Fact]
    public void Wild_land_carries_groves_of_what_may_grow_there() => InTown.Play(game =>
    {
        IslandSetup setup = IslandFile.Read(IslandId.Island01);
        List<Scenery> plants = Island.IsometricGrid.FindAll<Scenery>();
        foreach (IslandSetup.Expansion land in setup.ExpansionData)
        {
            ExpansionBlock block = Island.Expansions.GetBlock(land.Index.u, land.Index.v)!;
            int room = block.Cells().Count(cell => setup.Plants.Any(plant => cell.Type.Suits(Kind(game, plant).SurfaceType)));
            Assert.Equal(block.Unlocked ? 0 : Math.Min(room, land.SceneryItemCount), block.Cells().Count(cell => cell.Tile is Scenery));
        }
        Assert.All(plants, plant => Assert.True(setup.Plants.Contains(plant.Owner.Name) && plant.Element.Type.Suits(plant.Properties.SurfaceType)));

        int inCompany = plants.Count(plant => Island.IsometricGrid.FindInRange<Scenery>(plant, 1).Count > 0);
        Assert.True(inCompany > plants.Count * 0.85f, $"{plants.Count - inCompany} of {plants.Count} stand alone");
    });

    static GridTileProperties Kind(TestGame game, string key) => game.Game.Properties.GetProperties<GridTileProperties>(key)!;

    [Fact]
    public void Brush_strokes_run_round_owned_land_and_move_out_with_it() => InTown.Play(game =>
    {
        SceneObject border = Scenes.FindFirst<LandBorder>()!.Owner;
        Assert.Equal(Border(), border.ChildCount);
        Assert.True(Border() > 20);
        Island.Expansions.AllBlocks.First(block => block.CanUnlock).Unlock(new Currencies());
        game.Host.RunFor(2);
        Assert.Equal(Border(), border.ChildCount);

        // Each cell tells of the sides on which the player's land ends.
        int Border()
        {
            IsometricGrid grid = Island.IsometricGrid;
            return Island.Expansions.AllBlocks.Where(block => block.Unlocked).SelectMany(block => block.Cells()).Where(cell => cell.Type.IsLand())
                .Sum(cell => new[] { Direction.NE, Direction.SE, Direction.SW, Direction.NW }.Count(side =>
                    cell.Index.GetNeighbour(side) is var next && grid.IsWithinBounds(next) && grid[next].Type.IsLand() && !grid[next].Unlocked));
        }
    });

    [Fact]
    public void A_stroke_draws_a_road_without_gaps_and_takes_nothing_back() => InTown.Play(game =>
    {
        IslandCameraOperator camera = Island.CameraOperator;
        game.Host.RunFor(1.5f);
        Island.RoadBuilder.BeginRoad(RoadType.Road);
        Vector2 view = camera.CameraPosition;
        game.Host.Drag(Cell(11, 12), Cell(19, 15), 2);
        game.Host.Drag(Cell(19, 15), Cell(11, 12), 3);
        Assert.Equal(view, camera.CameraPosition);
        Island.RoadBuilder.BeginRoad(RoadType.None);
        game.Host.Click(Cell(11, 12)); // the first road again
        Island.RoadBuilder.ApplyRoads();
        List<Road> roads = Island.IsometricGrid.FindAll<Road>();
        Assert.True(roads.Count >= 8 + 3 && roads.TrueForAll(road => road.RoadType == RoadType.Road && road.HasNeighbour(RoadType.Road)));

        Island.RoadBuilder.BeginRoad(RoadType.None);
        game.Host.Drag(Cell(19, 15), Cell(11, 12), 2);
        game.Host.Drag(Cell(11, 13), Cell(19, 15), 2);
        Island.RoadBuilder.ApplyRoads();
        Assert.True(Island.IsometricGrid.FindAll<Road>().Count < roads.Count / 2);

        Island.RoadBuilder.BeginRoad(RoadType.Road);
        game.Host.Drag(Cell(11, 17.6f), Cell(18, 17.4f), 2); // along the line between two rows
        int before = Island.IsometricGrid.FindAll<Road>().Count;
        Island.RoadBuilder.ApplyRoads();
        Assert.Equal(before + 8, Island.IsometricGrid.FindAll<Road>().Count);

        Island.RoadBuilder.BeginRoad(RoadType.Road);
        game.Host.Drag(Cell(5, 12), Cell(12, 12));
        Assert.False(Island.RoadBuilder.HasChanges);
        Assert.NotEqual(view, camera.CameraPosition);

        static Vector2 Cell(int u, float v) => Camera.Main!.ToScreen(Island.IsometricGrid.GetWorldPositionForGridPoint(new GridPoint(u + 0.5f, v + 0.5f)));
    });

    [Fact]
    public void Houses_turn_to_glass_while_roads_are_laid_and_roads_do_not() => InTown.Play(game =>
    {
        KVOBuilding home = InTown.Finished(game, "residential", 15, 15);
        InTown.Road(game, 16, 10, 16, 15);
        SpriteRenderer road = Island.IsometricGrid.GetTileAt(new GridIndex(16, 12))!.SpriteRenderer;
        Island.RoadBuilder.BeginRoad(RoadType.Road);
        game.Host.RunFor(0.5f);
        Assert.True(home.SpriteRenderer.Opacity < 0.5f && road.Opacity == 1);
        Island.RoadBuilder.CancelRoads();
        game.Host.RunFor(0.5f);
        Assert.Equal(1, home.SpriteRenderer.Opacity);
        Builder.TilesHidden = true;
        Assert.True(!home.SpriteRenderer.Enabled && road.Enabled);

        // Back to the usual look, and only then away.
        UpgradableBuilding.ToggleLevelIcons(true);
        game.Host.Press(Keys.Escape);
        game.Host.RunFor(0.5f);
        Assert.Equal((0, false), (Const.jilu, game.Game.PopupManager.IsShowingPopup));
        game.Host.Press(Keys.Escape);
        game.Host.RunFor(0.5f);
        Assert.True(game.Game.PopupManager.IsShowingPopup);
    });

    /// <summary>On the lower edge of the own land they would hide what the player wants to see.</summary>
    [Fact]
    public void Trees_before_the_land_turn_to_glass_near_the_pointer() => InTown.Play(game =>
    {
        IsometricGrid grid = IsometricIsland.Current!.IsometricGrid;
        Scenery tree = grid.FindAll<Scenery>().First(tree => grid.IsWithinBounds(tree.Index.u - 1, tree.Index.v - 1) && grid[tree.Index.u - 1, tree.Index.v - 1].Unlocked);
        Vector2 behind = Camera.Main!.ToScreen(grid.GetWorldPositionForGridIndex(new GridIndex(tree.Index.u - 1, tree.Index.v - 1)) - new Vector3(0, IsometricGrid.ElementSize.Y / 2, 0));
        foreach ((Vector2 pointer, bool glass) in new[] { (behind, true), (Vector2.One, false) })
        {
            game.Host.Wheel(0, pointer);
            game.Host.RunFor(1);
            Assert.Equal(glass, tree.SpriteRenderer.Opacity < 0.5f);
            Assert.Equal(!glass, tree.SpriteRenderer.Opacity == 1);
        }
    });

    /// <summary>They would hide it whole.</summary>
    [Fact]
    public void The_woods_step_back_from_a_house_at_their_edge() => InTown.Play(game =>
    {
        IsometricGrid grid = IsometricIsland.Current!.IsometricGrid;
        int before = grid.FindAll<Scenery>().Count;
        Scenery tree = grid.FindAll<Scenery>().First(tree => Enumerable.Range(1, 4).All(i => grid.IsWithinBounds(tree.Index.u - 2, tree.Index.v - 2)
            && grid[tree.Index.u - 1 - i % 2, tree.Index.v - 1 - i / 2 % 2] is { Unlocked: true, Tile: null } cell && cell.Type.IsLand()));
        GridIndex corner = new(tree.Index.u - 1, tree.Index.v - 1);
        InTown.Place(game, InTown.Kind(game, "residential"), corner.u, corner.v);
        foreach ((int u, int v) in new[] { (1, 1), (1, 0), (0, 1), (2, 2) })
            Assert.False(grid.IsWithinBounds(corner.u + u, corner.v + v) && grid[corner.u + u, corner.v + v].Tile is Scenery);
        Assert.InRange(before - grid.FindAll<Scenery>().Count, 1, 10);
    });

    [Fact]
    public void Whoever_opens_the_game_again_comes_back_to_the_street_he_left()
    {
        using TemporaryFolder folder = new();
        Vector2 street;
        using (new TestGame(folder.Path).EnterTown())
        {
            Island.CameraOperator.Zoom = 500;
            Island.CameraOperator.SetPosition(Island.CameraOperator.CameraPosition + new Vector2(-300, 150));
            street = Island.CameraOperator.CameraPosition;
        }
        using TestGame again = new TestGame(folder.Path).EnterTown();
        again.Host.RunFor(5);
        Assert.Equal(500, Island.CameraOperator.Zoom);
        Assert.InRange(Vector2.Distance(street, Island.CameraOperator.CameraPosition), 0, 2);
    }

    [Fact]
    public void Whoever_looks_at_the_map_comes_back_to_the_street_he_left() => InTown.Play(game =>
    {
        IslandCameraOperator view = IsometricIsland.Current!.CameraOperator;
        view.Zoom = 500;
        view.SetPosition(view.CameraPosition + new Vector2(-300, 150));
        Vector2 street = view.CameraPosition;
        HUDMapButton.Leave(game.Game);
        Assert.True(game.Host.RunUntil(() => IsometricIsland.Current == null));
        game.Host.RunFor(3);
        game.Game.WorldMap.Return();
        Assert.True(game.Host.RunUntil(() => IsometricIsland.Current != null));
        game.Host.RunFor(5);
        view = IsometricIsland.Current!.CameraOperator;
        Assert.Equal(500, view.Zoom);
        Assert.InRange(Vector2.Distance(street, view.CameraPosition), 0, 2);
    });
}
