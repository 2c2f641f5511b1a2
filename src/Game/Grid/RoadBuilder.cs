namespace Lanting;

/// <summary>
/// Keeps an island's roads and runs the road mode: taps and strokes become coloured previews that join what is there, and all of
/// them are built, or forgotten, at once. Roads cost nothing. Who demolishes may click trees and lanterns away, too.
/// </summary>
public sealed class RoadBuilder : Component, IPointerClickHandler, IPointerDownHandler, IPointerUpHandler
{
    const float StrokeVolume = 0.5f;
    static readonly Color PreviewColor = new(128, 196, 255), RemoveColor = new(255, 128, 128);

    readonly Dictionary<GridIndex, Road> _roadsToRemove = [];
    readonly Dictionary<GridIndex, Road> _roadsToAdd = [];
    readonly Dictionary<GridIndex, KVODecoration> _plantsToRemove = [];
    readonly List<Road> _roads = [];
    IslandServices _services = null!;
    IslandInput? _islandInput;
    RoadPen _pen = null!;
    RoadType _currentRoadType;

    /// <summary>The stroke takes only what was just drawn; none before it has met a road.</summary>
    bool? _takesBack;

    public event Action<Road>? RoadBuiltEvent;
    public event Action<Road>? RoadRemovedEvent;
    public event Action<int, int>? RoadsAppliedEvent;

    public bool IsBuildingRoad { get; private set; }

    /// <summary>What the player planted goes to the warehouse when all this is built.</summary>
    public bool ClearsPlants => _plantsToRemove.Count > 0 || _roadsToAdd.Keys.Any(index => PlantAt(index) != null);
    public bool HasChanges => _roadsToRemove.Count > 0 || _roadsToAdd.Count > 0 || _plantsToRemove.Count > 0;

    IsometricGrid Grid => _services.IsometricGrid;

    public void Initialize(IslandServices services, IslandInput islandInput)
    {
        (_services, _islandInput) = (services, islandInput);
        _roads.AddRange(Grid.FindAll<Road>());
        PickAllPictures();
        _pen = Owner.AddChild("Pen").Add(new RoadPen(Draw));
        _pen.Initialize(Grid);
        Grid.GridTileAddedEvent += OnTileAdded;
        Grid.GridTileRemovedEvent += OnTileRemoved;
    }

    public int GetRoadCount(Predicate<Road> predicate)
    {
        int count = 0;
        foreach (Road road in _roads)
            if (predicate(road)) count++;
        return count;
    }

    public bool RoadExists(Predicate<Road> predicate) => _roads.Exists(predicate);

    /// <summary>Starts the mode, or changes what the next taps place; none demolishes.</summary>
    public void BeginRoad(RoadType roadType)
    {
        if (!IsBuildingRoad)
        {
            _services.OverlayManager.DisableInteractionRequest(this);
            _islandInput!.PushDisableIslandInteractionRequest(this);
        }
        IsBuildingRoad = true;
        _currentRoadType = roadType;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!IsBuildingRoad)
        {
            _islandInput!.OnPointerClick(e);
            return;
        }
        GridIndex index = new(Grid.GetGridPointForWorldPosition(e.Hit.World));
        PlaceRoad(_currentRoadType == RoadType.None && !CanTap(index) && TreeOver(new Vector2(e.Hit.World.X, e.Hit.World.Y)) is { } tree ? tree.Index : index);
    }

    /// <summary>Whose crown hides the ground there, or did until it was clicked away. What can be seen comes first, and of that the one in front.</summary>
    KVODecoration? TreeOver(Vector2 place) => Grid.FindAll<KVODecoration>()
        .Where(plant => plant.IsPlant && (plant.Owner.Active || _plantsToRemove.ContainsKey(plant.Index)) && plant.Collider.Contains(place))
        .MinBy(plant => (!plant.Owner.Active, plant.Transform.Position.Y));

    public void OnPointerDown(PointerEvent e)
    {
        _islandInput!.OnPointerDown(e);
        GridIndex index = new(Grid.GetGridPointForWorldPosition(e.Hit.World));
        _takesBack = null;
        if (IsBuildingRoad && (CanTap(index) || IsSpring(index) || IsBesideRoads(index))) _pen.Take(e);
    }

    public void OnPointerUp(PointerEvent e) => _islandInput!.OnPointerUp(e);

    public void PlaceRoad(GridIndex index)
    {
        if (!Grid.IsWithinBounds(index)) return;
        Road? built = Grid[index].Tile as Road;
        _roadsToAdd.TryGetValue(index, out Road? preview);
        _roadsToRemove.TryGetValue(index, out Road? marked);

        if (_currentRoadType == RoadType.None) Demolish(index, built, preview, marked);
        else if (Place(index, built, preview, marked) is { } sound) AudioManager.Play(sound, playOneAtATime: sound == Clip.Demolish);
    }

    bool CanTap(GridIndex index) => Grid.IsWithinBounds(index)
        && (_roadsToAdd.ContainsKey(index) || Grid[index].Tile is Road || (_currentRoadType == RoadType.None ? PlantAt(index) is { IsPlant: true } : CanPreview(_currentRoadType, index)));

    /// <summary>Who takes roads away may begin on the free ground before them. Farther off he moves the view.</summary>
    bool IsBesideRoads(GridIndex index) => _currentRoadType == RoadType.None && Grid.IsWithinBounds(index) && Grid[index] is { Unlocked: true, Tile: null }
        && _roads.Select(road => road.Index).Concat(_roadsToAdd.Keys).Any(road => Math.Abs(road.u - index.u) <= 2 && Math.Abs(road.v - index.v) <= 2);

    /// <summary>A canal may be led out of the player's own lake.</summary>
    bool IsSpring(GridIndex index) => _currentRoadType == RoadType.River && Grid.IsWithinBounds(index) && Grid[index] is { Unlocked: true, Type: SurfaceType.Water };

    /// <summary>
    /// A stroke only adds, or takes away when it demolishes. One that meets a road first that was just drawn takes only such roads back.
    /// Coming back over a cell changes nothing, and what was planted goes only by a click of its own.
    /// </summary>
    void Draw(GridIndex index)
    {
        if (!IsBuildingRoad || !CanTap(index)) return;
        Road? built = Grid[index].Tile as Road, preview = _roadsToAdd.GetValueOrDefault(index);
        bool marked = _roadsToRemove.ContainsKey(index);
        if (_currentRoadType == RoadType.None)
        {
            if (preview == null && built == null) return; // a tree says nothing of what is meant
            bool takesBack = _takesBack ??= preview != null;
            if (preview == null && (marked || takesBack)) return;
            RemovePreview(index);
            if (built != null && takesBack) RemoveMark(index);
            else if (built != null) MarkForDemolition(built);
        }
        else
        {
            RoadType there = preview?.RoadType ?? (marked ? RoadType.None : built?.RoadType ?? RoadType.None);
            if (there.Contains(_currentRoadType) || !CanPreview(there | _currentRoadType, index)) return;
            Place(index, built, preview, _roadsToRemove.GetValueOrDefault(index));
        }
        AudioManager.Play(_currentRoadType == RoadType.None ? Clip.Demolish : Clip.PlaceRoad, playOneAtATime: true, StrokeVolume);
    }

    void Demolish(GridIndex index, Road? built, Road? preview, Road? marked)
    {
        if (preview != null)
        {
            RemovePreview(index);
            RemoveMark(index);
            PlayDemolish();
        }
        else if (marked != null)
        {
            RemoveMark(index);
            PlayPlaced();
        }
        else if (built != null)
        {
            MarkForDemolition(built);
            PlayDemolish();
        }
        else if (_plantsToRemove.Remove(index, out KVODecoration? uprooted))
        {
            uprooted.Owner.Active = true;
            PlayPlaced();
        }
        else if (PlantAt(index) is { IsPlant: true } plant)
        {
            // It is gone for the eye, and comes back when all is forgotten.
            _plantsToRemove[index] = plant;
            plant.Rustle();
            plant.Owner.Active = false;
        }
    }

    /// <summary>What is there and the new way make a crossing; the same way twice takes it back.</summary>
    /// <returns>What is to be heard: nothing where nothing has changed.</returns>
    Clip? Place(GridIndex index, Road? built, Road? preview, Road? marked)
    {
        if (preview != null)
        {
            RoadType combined = _currentRoadType ^ preview.RoadType;
            if (combined == RoadType.None || (built != null && combined == built.RoadType))
            {
                RemovePreview(index);
                RemoveMark(index);
                return Clip.Demolish;
            }
            if (!CanPreview(combined, index)) return null;
            RemovePreview(index);
            AddPreview(combined, index, built);
            return Clip.PlaceRoad;
        }
        if (marked != null)
        {
            if (marked.RoadType == _currentRoadType) RemoveMark(index);
            else if (!AddPreview(_currentRoadType, index, built)) return null;
        }
        else if (built != null)
        {
            MarkForDemolition(built);
            AddPreview(_currentRoadType ^ built.RoadType, index, built);
        }
        else if (!AddPreview(_currentRoadType, index, null))
        {
            return null;
        }
        return Clip.PlaceRoad;
    }

    public void ApplyRoads()
    {
        int added = _roadsToAdd.Count, removed = _roadsToRemove.Count;
        foreach (Road road in _roadsToRemove.Values) road.DestroyTile();
        _roadsToRemove.Clear();
        foreach (KVODecoration plant in _plantsToRemove.Values) plant.PutAway();
        _plantsToRemove.Clear();

        Road[] previews = [.. _roadsToAdd.Values];
        _roadsToAdd.Clear();
        foreach (Road road in previews)
        {
            PlantAt(road.Index)?.MakeRoom();
            if (CanBuild(road.Properties, road.Index, asPreview: false))
            {
                Grid.AddTileAt(road, road.Index, false);
                ShowBuilt(road);
            }
            else
            {
                road.DestroyTile();
            }
        }
        PickAllPictures();
        Grid.Serialize();
        StopBuilding();
        RoadsAppliedEvent?.Invoke(added, removed);
    }

    public void CancelRoads()
    {
        foreach (Road road in _roadsToRemove.Values) ShowBuilt(road);
        _roadsToRemove.Clear();
        foreach (Road road in _roadsToAdd.Values)
        {
            PlantAt(road.Index)?.Owner.Active = true;
            road.DestroyTile();
        }
        _roadsToAdd.Clear();
        foreach (KVODecoration plant in _plantsToRemove.Values) plant.Owner.Active = true;
        _plantsToRemove.Clear();
        PickAllPictures();
        StopBuilding();
    }

    public void StopBuilding()
    {
        _currentRoadType = RoadType.None;
        if (!IsBuildingRoad) return;
        IsBuildingRoad = false;
        _services.OverlayManager.EnableInteractionRequest(this);
        _islandInput!.PopDisableIslandInteractionRequest(this);
    }

    protected override void OnDestroy()
    {
        if (_islandInput == null) return;
        Grid.GridTileAddedEvent -= OnTileAdded;
        Grid.GridTileRemovedEvent -= OnTileRemoved;
        StopBuilding();
    }

    bool CanPreview(RoadType type, GridIndex index) => KindOf(type) is { } kind && CanBuild(kind, index, asPreview: true);

    GridTileProperties? KindOf(RoadType type)
    {
        string key = type.ToString();
        return _services.Properties.HasProperties(key) && BuildingsAssetCollection.GetAsset(key) != null ? _services.Properties.GetProperties<GridTileProperties>(key) : null;
    }

    bool AddPreview(RoadType type, GridIndex index, Road? over)
    {
        if (KindOf(type) is not { } properties || !CanBuild(properties, index, asPreview: true)) return false;
        Road road = BuildingsAssetCollection.GetAsset(properties.BaseKey)!.Create<Road>(Grid.Owner);
        road.Initialize(new StorageDictionary(), _services, properties, index);
        road.UpdateTransform();
        Tint(road, PreviewColor);
        _roadsToAdd[index] = road;
        _plantsToRemove.Remove(index);
        PlantAt(index)?.Owner.Active = false;
        OnRoadChanged(road);
        if (over != null) Tint(over, Color.Transparent);
        return true;
    }

    void RemovePreview(GridIndex index)
    {
        if (!_roadsToAdd.Remove(index, out Road? road)) return;
        PlantAt(index)?.Owner.Active = true;
        OnRoadChanged(road);
        road.DestroyTile();
    }

    void MarkForDemolition(Road road)
    {
        _roadsToRemove[road.Index] = road;
        Tint(road, RemoveColor);
    }

    void RemoveMark(GridIndex index)
    {
        if (_roadsToRemove.Remove(index, out Road? road)) ShowBuilt(road);
    }

    bool CanBuild(GridTileProperties properties, GridIndex index, bool asPreview)
    {
        if (!Grid.IsWithinBounds(index, properties.Size)) return false;
        for (int v = index.v; v > index.v - properties.Size.v; v--)
            for (int u = index.u; u > index.u - properties.Size.u; u--)
            {
                GridElement cell = Grid[u, v];
                if (!cell.Unlocked || !cell.Type.Suits(properties.SurfaceType)) return false;
                if (cell.Tile is { } tile && !(asPreview && (tile is Road || KVODecoration.GivesWay(tile, properties)))) return false;
            }
        return true;
    }

    /// <summary>What a new road takes the place of.</summary>
    KVODecoration? PlantAt(GridIndex index) => Grid[index].Tile as KVODecoration;

    void OnTileAdded(GridTile tile)
    {
        if (tile is not Road road) return;
        _roads.Add(road);
        OnRoadChanged(road);
        RoadBuiltEvent?.Invoke(road);
    }

    void OnTileRemoved(GridTile tile)
    {
        if (tile is not Road road) return;
        _roads.Remove(road);
        OnRoadChanged(road);
        RoadRemovedEvent?.Invoke(road);
    }

    /// <summary>The road and those beside it look around anew, and houses beside it may have won or lost their way.</summary>
    void OnRoadChanged(Road road)
    {
        road.SetNeighbours(TileAt);
        foreach (Direction side in Road.Sides)
            if (TileAt(road.Index.GetNeighbour(side)) is Road neighbour) neighbour.SetNeighbours(TileAt);
        foreach (Direction side in Road.Sides)
            if (TileAt(road.Index.GetNeighbour(side)) is Building building) building.OnAdjacentRoadsChanged(road);
    }

    void PickAllPictures()
    {
        foreach (Road road in _roads) road.SetNeighbours(TileAt);
    }

    /// <summary>Previews join before anything is built.</summary>
    GridTile? TileAt(GridIndex index) => _roadsToAdd.GetValueOrDefault(index) ?? Grid.GetTileAt(index);

    static void ShowBuilt(Road road)
    {
        road.SetMaterial(Material.Normal);
        road.SetColor(Color.White);
    }

    static void Tint(Road road, Color color)
    {
        road.SetMaterial(Material.GreyTinted);
        road.SetColor(color);
    }

    static void PlayDemolish() => AudioManager.Play(Clip.Demolish, playOneAtATime: true);
    static void PlayPlaced() => AudioManager.Play(Clip.PlaceRoad);
}
