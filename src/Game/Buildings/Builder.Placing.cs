namespace Lanting;

/// The placement mode: a building is carried over the ground until it is set down or given up.
public sealed partial class Builder
{
    /// <summary>So many cells a building goes by itself from where the player points.</summary>
    const int Nudge = 2;

    KVOBuilding? _building;
    readonly List<KVODecoration> _plantsBelow = [];
    GridIndex _moveStartIndex = GridIndex.invalid;
    bool _isLanding, _isTurnedByHand;

    public event Action<SurfaceType>? StartBuildingEvent;
    public event Action? StopBuildingEvent;

    /// <summary>A click on the carried building, or on the ground with something that is set down by it.</summary>
    public event Action? SetDownEvent;

    /// <summary>From the begin of a placement until the building has landed or the placement is given up.</summary>
    public bool IsBuilding { get; private set; }
    public PreviewBuilding? PreviewTile { get; private set; }
    public KVOBuilding? CurrentBuilding => _building;

    /// <summary>The building in the hand needs a road, and the town's roads don't come to where it is held. The very first home is built before there are any.</summary>
    public bool IsAwayFromRoads => PreviewTile != null && _building is { BuildingProperties.CheckForRoad: true } building && !IsBesideStreet(building, PreviewTile.Index) && Grid.FindAll<Road>().Count > 0;

    /// <summary>Starts placing a new copy of a kind.</summary>
    /// <param name="isNewBuilding">False for one that the player had put away.</param>
    /// <param name="level">The one it had then.</param>
    /// <param name="beside">Where the search for a place begins; none for the middle of the view.</param>
    public void BeginBuild(BuildingProperties properties, bool moveCameraToTarget, bool isNewBuilding, bool isCashBuilding, int level = 0, GridIndex? beside = null)
    {
        if (!CanBegin("begin building") || BuildingsAssetCollection.GetAsset(properties.BaseKey) is not { } template) return;
        KVOBuilding building = template.Create<KVOBuilding>(Grid.Owner);
        StorageDictionary state = new();
        if (level > 0) state.Set(UpgradableBuilding.LevelKey, level);
        building.Initialize(state, _services, properties, isCashBuilding);
        Begin(building, FindFirstPlace(building, beside), isNewBuilding, moveCameraToTarget);
    }

    public void BeginMove(KVOBuilding building, bool moveCameraToBuilding)
    {
        if (!CanBegin("moving building")) return;
        building.TryStopPulseRoutine();
        _moveStartIndex = building.Index;
        Grid.RemoveAtIndex(building.Index, building.Properties.Size, false);
        Begin(building, _moveStartIndex, false, moveCameraToBuilding);
        // Lifted it floats higher than it stood: the finger may lie beside it now, and carries it all the same.
        if (building.HeldBy is { } finger) PreviewTile!.TakeOver(finger);
        building.HeldBy = null;
    }

    public void UpdateMirrored(bool mirrored)
    {
        if (_isLanding) return;
        _isTurnedByHand = true;
        PreviewTile?.UpdateMirrored(mirrored);
    }

    /// <summary>Whether a new house has to be turned for its door to open to a street. None: it can stay as it is held, or the player has turned it himself.</summary>
    public bool? FindTurn(GridIndex place)
    {
        if (_building is not { Properties: { CanMirror: true, Size: var size }, BuildingProperties.CheckForRoad: true } || _isTurnedByHand || !_moveStartIndex.isInvalid) return null;
        return Opens(false) ? false : Opens(true) ? true : null;

        bool Opens(bool mirrored) => Enumerable.Range(0, size.u).Any(step => Grid.GetTileAt(Doorsteps.Before(place, mirrored, step)) is Road { RoadType: not RoadType.River });
    }

    /// <summary>Why the carried building can't stand where it is held.</summary>
    public ILocalizedString Obstacle
    {
        get
        {
            GridTileProperties kind = _building!.Properties;
            if (Plot.Exists(cell => !cell.Type.Suits(kind.SurfaceType)))
                return kind.SurfaceType == SurfaceType.AnyTypeOfLand ? Localization.Key("building.place_land")
                    // In the middle of a sentence.
                    : Localization.Format(Localization.Key("building.place_ground"), Localization.Literal(kind.SurfaceType.ToLocalizedString().Translate().ToLowerInvariant()));
            if (HasNoRoom) return Localization.Key("building.place_full");
            if (NeedsLand) return Localization.Key("building.place_unowned");
            return kind.Size is (1, 1) ? Localization.Key("building.place_taken")
                : Localization.Format(Localization.Key("building.place_narrow"), Localization.Integer(kind.Size.u), Localization.Integer(kind.Size.v));
        }
    }

    /// <summary>It is held over ground that would suit it, if only the player owned that, or he has no room for it anywhere.</summary>
    public bool NeedsLand => HasNoRoom || (_building != null && Plot.Exists(cell => !cell.Unlocked) && Plot.TrueForAll(cell => cell.Type.Suits(_building.Properties.SurfaceType)));

    List<GridElement> Plot
    {
        get
        {
            (GridIndex place, GridSize size) = (PreviewTile!.Index, _building!.Properties.Size);
            return [.. from v in Enumerable.Range(0, size.v) from u in Enumerable.Range(0, size.u)
                let cell = new GridIndex(place.u - u, place.v - v) where Grid.IsWithinBounds(cell) select Grid[cell]];
        }
    }

    /// <summary>The player has no plot for the carried building, wherever he holds it.</summary>
    public bool HasNoRoom => _building != null && !HasRoomFor(_building.Properties);

    /// <summary>Somewhere on the player's land there is a plot for this kind. What gives way to it counts as free ground.</summary>
    public bool HasRoomFor(GridTileProperties kind)
    {
        for (int v = 0; v < Grid.Size.v; v++)
            for (int u = 0; u < Grid.Size.u; u++)
                if (IsPlot(kind, new GridIndex(u, v))) return true;
        return false;
    }

    bool IsPlot(GridTileProperties kind, GridIndex place)
    {
        if (!Grid.IsWithinBounds(place, kind.Size)) return false;
        for (int v = place.v; v > place.v - kind.Size.v; v--)
            for (int u = place.u; u > place.u - kind.Size.u; u--)
                if (Grid[u, v] is var cell && (!cell.Unlocked || !cell.Type.Suits(kind.SurfaceType) || cell.Tile is { } occupant && !KVODecoration.GivesWay(occupant, kind))) return false;
        return true;
    }

    /// <summary>The closest land he could buy for it.</summary>
    public ExpansionBlock? LandForIt => _building != null && PreviewTile != null ? IsometricIsland.Current?.Expansions.FindForSale(PreviewTile.Index, _building.Properties) : null;

    /// <summary>Where the land that the player is about to buy for it wouldn't help, half over a house of his, say, the building comes to its plot there.</summary>
    public void BringToLand(ExpansionBlock block)
    {
        if (Plot.TrueForAll(cell => KVOExpansions.IsFree(cell) && (cell.Unlocked || KVOExpansions.GetExpansionIndex(cell.Index) == KVOExpansions.GetExpansionIndex(block.Origin)))) return;
        GridIndex plot = IsometricIsland.Current!.Expansions.FindPlot(block, _building!.Properties, PreviewTile!.Index);
        if (plot.isInvalid) return;
        PreviewTile.UpdatePosition(plot, Vector2.Zero, false);
        if (!IsWellInView(PreviewTile.Transform.Position)) _cameraOperator.ScrollTo(PreviewTile.Owner);
    }

    public bool CanBuild() => _building != null && PreviewTile != null && CanBuildTile(_building, PreviewTile.Index, false, false, overPlants: true);

    /// <summary>
    /// Where somebody means who points there: at the street that lies near, when the kind needs one, and else on the closest ground that
    /// has room. What was planted goes only where nothing near is free. The very place when nothing near has any room.
    /// </summary>
    public GridIndex FindPlaceNear(GridPoint point)
    {
        GridIndex pointed = new(point);
        // Who points at a tree with another tree in the hand means neither the one beside it nor to plant two by a double click.
        if (_building is not { } building || building is KVODecoration && Grid.GetTileAt(pointed) is KVODecoration) return pointed;
        List<GridIndex> near = [.. from v in Enumerable.Range(pointed.v - Nudge, 2 * Nudge + 1) from u in Enumerable.Range(pointed.u - Nudge, 2 * Nudge + 1)
            let place = new GridIndex(u, v) where CanBuildTile(building, place, false, false, overPlants: true)
            orderby IsFree(place) ? 0 : 1, Distance(place) select place];
        return near.Where(place => building.BuildingProperties.CheckForRoad && IsFree(place) && IsBesideStreet(building, place)).Concat(near).Append(pointed).First();

        bool IsFree(GridIndex place) => CanBuildTile(building, place, false, false);

        float Distance(GridIndex place) => MathF.Pow(place.u + 0.5f - point.U, 2) + MathF.Pow(place.v + 0.5f - point.V, 2);
    }

    /// <summary>Trees stand where the building is held, and go when it is set down.</summary>
    public bool ClearsPlants => _plantsBelow.Count > 0;

    /// <summary>The plot is shown as it would be: what gives way is out of sight as long as the building is held over it.</summary>
    public void ShowPlot()
    {
        foreach (KVODecoration plant in _plantsBelow) plant.Owner.Active = true;
        _plantsBelow.Clear();
        if (!CanBuild()) return;
        (GridIndex place, GridTileProperties kind) = (PreviewTile!.Index, _building!.Properties);
        for (int v = place.v; v > place.v - kind.Size.v; v--)
            for (int u = place.u; u > place.u - kind.Size.u; u--)
                if (Grid[u, v].Tile is KVODecoration plant)
                {
                    plant.Owner.Active = false;
                    _plantsBelow.Add(plant);
                }
    }

    /// <summary>
    /// Sets the building down. It stands on the grid, and in every save, from this call on; only its landing is still to be seen.
    /// </summary>
    /// <param name="onPlaced">Hears of the building as soon as it stands.</param>
    /// <returns>None when a new building fits no more; a moved one is then back at its old place.</returns>
    public KVOBuilding? FinishBuild(Action<KVOBuilding>? onPlaced)
    {
        if (!IsBuilding || _isLanding) return null;
        KVOBuilding building = _building!;
        PreviewBuilding preview = PreviewTile!;
        ReleaseInput();
        _isLanding = true;
        foreach (KVODecoration plant in _plantsBelow) plant.MakeRoom();
        _plantsBelow.Clear();
        if (!BuildAtInternal(building, preview.Index, preview.Mirrored, false, true))
        {
            Log.Warn("[FinishBuild] Can't place preview building back at the given index!");
            if (!_moveStartIndex.isInvalid) PutBack(building);
            else building.DestroyTile();
        }
        bool stands = building.Exists();
        if (stands) onPlaced?.Invoke(building);
        preview.FinishBuild(OnLanded);
        return stands ? building : null;
    }

    /// <summary>Gives up. A moved building stands where it stood before.</summary>
    public void CancelBuild()
    {
        if (!IsBuilding || _isLanding) return;
        ReleaseInput();
        PreviewTile!.CancelBuild();
        PreviewTile = null;
        ShowPlot();
        if (_moveStartIndex.isInvalid) _building!.DestroyTile();
        else PutBack(_building!);
        Stop();
    }

    protected override void OnDestroy()
    {
        if (IsBuilding && !_isLanding) ReleaseInput();
    }

    bool CanBegin(string what)
    {
        if (_isLanding) PreviewTile!.LandNow();
        if (!IsBuilding) return true;
        Log.Warn($"Can't {what} because this Builder is already building.");
        return false;
    }

    void Begin(KVOBuilding building, GridIndex index, bool isNewBuilding, bool moveCamera)
    {
        (_building, _isNewBuilding, IsBuilding, _isTurnedByHand) = (building, isNewBuilding, true, false);
        _services.OverlayManager.DisableInteractionRequest(this);
        _islandInput.PushDisableIslandInteractionRequest(this);
        _islandInput.PointerClickEvent += BringTo;
        PreviewTile = PreviewBuilding.Template.Create<PreviewBuilding>(Grid.Owner);
        PreviewTile.Initialize(_services, building, _moveStartIndex.isInvalid, index, this);
        if (moveCamera && IsWellInView(PreviewTile.Transform.Position)) _cameraOperator.Halt();
        else if (moveCamera) _cameraOperator.ScrollTo(PreviewTile.Owner);
        StartBuildingEvent?.Invoke(building.Properties.SurfaceType);
    }

    /// <summary>Clear of the edges and of the bar below: then the player keeps the view that he has chosen.</summary>
    static bool IsWellInView(Vector3 place)
    {
        if (Camera.Main is not { } camera) return false;
        RectF view = camera.View;
        float across = (place.X - view.X) / view.Width, up = (place.Y - view.Y) / view.Height;
        return across is > 0.2f and < 0.8f && up is > 0.34f and < 0.8f;
    }

    /// <summary>Moves the view when the bar with the building's buttons covers the building itself, and no farther than that takes: the next click is aimed already.</summary>
    public void BringFromBehindBar()
    {
        if (PreviewTile is not { } preview || Camera.Main is not { } camera) return;
        Vector2 place = camera.ToScreen(preview.Transform.Position);
        if (place.Y >= Screen.Height * 0.3f || Math.Abs(place.X - Screen.Width / 2f) >= Screen.Height * 0.4f) return;
        Vector3 way = camera.ToWorld(place) - camera.ToWorld(place with { Y = Screen.Height * 0.34f });
        _cameraOperator.ScrollTo(_cameraOperator.CameraPosition + new Vector2(way.X, way.Y));
    }

    void ReleaseInput()
    {
        _services.OverlayManager.EnableInteractionRequest(this);
        _islandInput.PopDisableIslandInteractionRequest(this);
        _islandInput.PointerClickEvent -= BringTo;
    }

    public void SetDown() => SetDownEvent?.Invoke();

    /// <summary>The building comes to where the ground is clicked. A decoration is meant to stand there.</summary>
    public void BringTo(PointerEvent e)
    {
        PreviewTile!.MoveTo(e, false);
        if (_building is KVODecoration) SetDown();
    }

    void OnLanded()
    {
        if (_building.Exists()) _building.Owner.Active = true;
        Stop();
    }

    void Stop()
    {
        (IsBuilding, _isLanding, PreviewTile, _building, _moveStartIndex) = (false, false, null, null, GridIndex.invalid);
        StopBuildingEvent?.Invoke();
    }

    /// <summary>Without asking whether it fits: its own cells were freed for the move.</summary>
    void PutBack(KVOBuilding building)
    {
        building.Owner.Active = true;
        Grid.AddTileAt(building, _moveStartIndex, true);
        BuildingBuiltEvent?.Invoke(building, false);
    }

    /// <summary>
    /// In view as long as there is room, beside a street when the kind needs one; else as close as it can be, so that the view doesn't
    /// wander from building to building. Over what was planted only when no other ground is left, or none by a street; if nothing fits, on
    /// land for sale, and at last anywhere.
    /// </summary>
    GridIndex FindFirstPlace(KVOBuilding building, GridIndex? beside)
    {
        Vector2 toCell = building.Collider.Bounds.Center - new Vector2(building.Transform.Position.X, building.Transform.Position.Y + IsometricGrid.ElementSize.Y / 2);
        GridIndex hint = beside ?? Grid.ConvertIslandCoordinateToGridIndex(_cameraOperator.ObjectPosition - toCell, false);
        if (hint.isInvalid) hint = new GridIndex(Grid.Size.u / 2, Grid.Size.v / 2);
        return building.BuildingProperties.CheckForRoad
                && (TryFindSpaceOnGrid(hint, place => IsFree(place) && IsInView(place) && IsBesideStreet(building, place), out GridIndex index)
                    || TryFindSpaceOnGrid(hint, place => IsFree(place) && IsBesideStreet(building, place), out index)
                    || TryFindSpaceOnGrid(hint, place => HasOnlyPlants(place) && IsInView(place) && IsBesideStreet(building, place), out index)
                    || TryFindSpaceOnGrid(hint, place => HasOnlyPlants(place) && IsBesideStreet(building, place), out index))
            || TryFindSpaceOnGrid(hint, place => IsFree(place) && IsInView(place), out index)
            || TryFindSpaceOnGrid(hint, IsFree, out index)
            || TryFindSpaceOnGrid(hint, HasOnlyPlants, out index)
            || TryFindSpaceOnGrid(hint, place => CanBuildTile(building, place, false, false, ignoreLocked: true, ignoreOccupied: true) && IsForSale(place), out index)
            || TryFindSpaceOnGrid(hint, place => CanBuildTile(building, place, false, false, ignoreLocked: true, ignoreOccupied: true), out index) ? index : hint;

        bool IsInView(GridIndex place) => IsWellInView(Grid.GetWorldPositionForGridIndex(place));

        static bool IsForSale(GridIndex place) => IsometricIsland.Current?.Expansions.GetBlockForIndex(place) is { CanUnlock: true };

        bool IsFree(GridIndex place) => CanBuildTile(building, place, false, false);

        bool HasOnlyPlants(GridIndex place) => CanBuildTile(building, place, false, false, overPlants: true);
    }

    bool IsBesideStreet(KVOBuilding building, GridIndex place) => Grid.GetNeighbourTiles(place, building.Properties.Size).Exists(tile => tile is Road);

    /// <summary>Ring by ring round the hint; of the first ring with a place, the closest one.</summary>
    bool TryFindSpaceOnGrid(GridIndex hint, Predicate<GridIndex> fits, out GridIndex index)
    {
        index = hint;
        if (fits(hint)) return true;
        int farthest = Grid.Size.u + Grid.Size.v, best = farthest * farthest;
        int edge = Math.Max(Math.Max(hint.u, Grid.Size.u - hint.u), Math.Max(hint.v, Grid.Size.v - hint.v)); // a full town is searched to it several times
        for (int radius = 1; radius < Math.Min(farthest, edge + 1); radius++)
        {
            bool found = false;
            for (int along = -radius; along <= radius; along++)
                found |= Try(along, -radius, ref index) || Try(along, radius, ref index);
            for (int along = -radius + 1; along < radius; along++)
                found |= Try(-radius, along, ref index) || Try(radius, along, ref index);
            if (found) return true;
        }
        return false;

        bool Try(int u, int v, ref GridIndex place)
        {
            GridIndex candidate = new(hint.u + u, hint.v + v);
            if (u * u + v * v >= best || !fits(candidate)) return false;
            (best, place) = (u * u + v * v, candidate);
            return true;
        }
    }
}
