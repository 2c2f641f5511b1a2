namespace Lanting;

/// <summary>A landmark in a friend's town glows now and then, and the houses in its reach glow with it.</summary>
public sealed class VisitingLandmarkView : Component
{
    static readonly ReadOnlyWrapper.BuildingType[] Lifted =
        [ReadOnlyWrapper.BuildingType.Residential, ReadOnlyWrapper.BuildingType.Community, ReadOnlyWrapper.BuildingType.Commercial, ReadOnlyWrapper.BuildingType.Decoration];

    BuildingParticles _particles = null!;
    ReadOnlyWrapper _parent = null!;
    IsometricGrid _isometricGrid = null!;
    int _boostTiles;

    /// <summary>Found on first use, when the whole town stands; nothing moves in it.</summary>
    List<ReadOnlyWrapper>? _buildingsInRange;

    public void Initialize(StorageDictionary storage, ReadOnlyWrapper parent, IsometricGrid isometricGrid)
    {
        (_parent, _isometricGrid) = (parent, isometricGrid);
        _boostTiles = storage.Get(KVOLandmarkBuilding.TilesKey, 0);
        _particles = BuildingParts.CreateGlow(Owner, parent.Properties.Size);
        _particles.PlayedEvent += OnParticlesPlayed;
        _particles.Play(KVOLandmarkBuilding.ParticleMinWaitTime, KVOLandmarkBuilding.ParticleMaxWaitTime);
    }

    public void UpdateSortingOrder(int order) => _particles.SetSortingOrder(order);

    void OnParticlesPlayed()
    {
        Pulse(_parent);
        After(KVOLandmarkBuilding.BuildingParticlesDelay, PulseBuildingsInRange);
    }

    void PulseBuildingsInRange()
    {
        _buildingsInRange ??= [.. _isometricGrid.FindInRange<ReadOnlyWrapper>(_parent, _boostTiles).Where(building => building.IsOfType(Lifted))];
        foreach (ReadOnlyWrapper building in _buildingsInRange) Pulse(building);
    }

    static void Pulse(GridTile building) => building.PulseColor(KVOLandmarkBuilding.Flash, KVOLandmarkBuilding.PulseDuration);
}
