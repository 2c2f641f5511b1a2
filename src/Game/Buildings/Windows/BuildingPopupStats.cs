namespace Lanting;

/// <summary>The column of numbers beside a building's picture. It keeps itself up to date while it shows.</summary>
public sealed class BuildingPopupStats : Component
{
    const int MostLines = 6;
    const int MostFaces = 5;
    const float Face = 54, LineHeight = 41, BusySeconds = 1, QuietSeconds = 60;

    readonly InfoLine[] _lines;
    readonly SceneObject _residents;
    readonly Image[] _faces;
    Timing _timing = null!;
    BuildingProperties? _kind;
    KVOBuilding? _building;

    public BuildingPopupStats(SceneObject box)
    {
        _lines = [.. Enumerable.Range(0, MostLines).Select(i => new InfoLine(box, i, LineHeight))];
        _residents = Ui.Box(box, "Residents", Place.TopStrip(Face));
        _faces = [.. Enumerable.Range(0, MostFaces).Select(i => Pieces.Passive(Ui.Image(_residents, $"Face{i}", Place.TopLeft(Face, Face, 10 + i * (Face + 10)))))];
    }

    /// <summary>The height of the lines that show.</summary>
    public float Height { get; private set; }

    public void Initialize(Timing timing) => _timing = timing;

    public void Show(BuildingProperties kind, KVOBuilding? building)
    {
        (_kind, _building) = (kind, building);
        Owner.Active = true;
        StopRoutines();
        Fill();
        if (building != null) Run(Refresh());
    }

    public void Hide()
    {
        StopRoutines();
        _building = null;
        Owner.Active = false;
    }

    void Fill()
    {
        BuildingFigures figures = new(_kind!, _building);
        List<BuildingProperty> shown = figures.Lines();
        bool canGrow = _building is { Activated: true } && _building.CurrentLevel < _kind!.MaximumLevel;
        Collectible? find = _building == null ? figures.Find : null;
        Height = (shown.Count + (find == null ? 0 : 1)) * LineHeight;
        for (int i = 0; i < _lines.Length; i++)
        {
            if (i < shown.Count) _lines[i].Show(BuildingFigures.Icon(shown[i]), figures.Title(shown[i]), figures.Value(shown[i]), canGrow ? figures.NextLevel(shown[i]) : null);
            else if (i == shown.Count && find is { } found) _lines[i].Show(found.Picture, Localization.Key("info.Find"), found.Title, null);
            else _lines[i].Hide();
        }
        _residents.Active = _building is KVOResidentialBuilding { CanActivate: false, MaxPeople: > 0 };
        if (_residents.Active) ShowResidents((KVOResidentialBuilding)_building!);
    }

    /// <summary>Who looks out of the windows; places that are still free are pale.</summary>
    void ShowResidents(KVOResidentialBuilding home)
    {
        _residents.Rect.Set(Place.TopStrip(Face, Height + 6));
        Height += Face + 8;
        int seen = (int)MathF.Ceiling(MostFaces * Math.Min(1, home.People / (float)home.MaxPeople)), first = home.Index.u * 7 + home.Index.v * 3;
        for (int i = 0; i < MostFaces; i++)
        {
            _faces[i].Sprite = PeoplePictures.Neighbour((first + i * 3) % PeoplePictures.Avatars);
            (_faces[i].Material, _faces[i].Color) = i < seen ? (Material.Normal, Color.White) : (Material.Grey, new Color(255, 255, 255, 70));
        }
    }

    IEnumerator Refresh()
    {
        while (_building.Exists())
        {
            yield return new WaitForGameTimeSeconds(_timing, _building.InfoRequiresFrequentRefresh ? BusySeconds : QuietSeconds);
            if (_building.Exists()) Fill();
        }
    }
}
