namespace Lanting;

/// <summary>The column of numbers beside a building's picture. It keeps itself up to date while it shows.</summary>
public sealed class BuildingPopupStats : Component
{
    const int MostLines = 6;
    const float LineHeight = 41, BusySeconds = 1, QuietSeconds = 60;

    readonly InfoLine[] _lines;
    Timing _timing = null!;
    BuildingProperties? _kind;
    KVOBuilding? _building;

    public BuildingPopupStats(SceneObject box) => _lines = [.. Enumerable.Range(0, MostLines).Select(i => new InfoLine(box, i, LineHeight))];

    /// <summary>Of the lines that show.</summary>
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
        Height = shown.Count * LineHeight;
        for (int i = 0; i < _lines.Length; i++)
        {
            if (i >= shown.Count) _lines[i].Hide();
            else _lines[i].Show(BuildingFigures.Icon(shown[i]), Localization.Key($"info.{shown[i]}"), figures.Value(shown[i]), canGrow ? figures.NextLevel(shown[i]) : null);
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
