namespace Lanting;

/// <summary>Picks the ground whose buildings the shop lists. Each island shows the grounds it has.</summary>
public sealed class ShopGroundBar : Component
{
    sealed record Island(SurfaceType Arrival, SurfaceType Fallback, params SurfaceType[] Grounds);

    static readonly SurfaceType[] Order =
    [
        SurfaceType.Grass, SurfaceType.Snow, SurfaceType.Sand, SurfaceType.Rock, SurfaceType.Mud, SurfaceType.Water, SurfaceType.Beach, SurfaceType.AnyTypeOfLand
    ];

    /// <summary>By island id. Buildings for any ground can be listed everywhere.</summary>
    static readonly Island[] Islands =
    [
        new(SurfaceType.Grass, SurfaceType.Grass, SurfaceType.Grass, SurfaceType.Water),
        new(SurfaceType.Snow, SurfaceType.Snow, SurfaceType.Snow, SurfaceType.Rock),
        new(SurfaceType.Grass, SurfaceType.Grass, SurfaceType.Grass, SurfaceType.Mud, SurfaceType.Beach),
        new(SurfaceType.Grass, SurfaceType.Grass, SurfaceType.Grass, SurfaceType.Rock, SurfaceType.Water, SurfaceType.Beach),
        new(SurfaceType.Water, SurfaceType.Sand, SurfaceType.Sand, SurfaceType.Water),
        new(SurfaceType.Grass, SurfaceType.Grass, SurfaceType.Grass, SurfaceType.Water, SurfaceType.Beach),
        new(SurfaceType.Snow, SurfaceType.Snow, SurfaceType.Snow, SurfaceType.Rock),
        new(SurfaceType.Sand, SurfaceType.Sand, SurfaceType.Sand, SurfaceType.Mud)
    ];

    const float ButtonWidth = 114, ButtonHeight = 44;

    readonly Dictionary<SurfaceType, (Button Button, Text Label, SceneObject News)> _buttons = [];
    string _current = "";
    SurfaceType _chosen = SurfaceType.Grass;

    public ShopGroundBar(SceneObject box, Action changed)
    {
        box.Add(new Row { Spacing = 6, ChildAlign = Align.Right });
        foreach (SurfaceType ground in Order)
        {
            Button button = Ui.IconButton(box, ground.ToString(), Place.Center(ButtonWidth, ButtonHeight), "ui/button paper", () =>
            {
                AudioManager.Play(Clip.ToggleClick);
                _chosen = ground;
                changed();
            });
            Pieces.Passive(Ui.Image(button.Owner, "Icon", Place.Left(28, 28, 7, 2), $"surface/{ground} Icon"));
            LocalizedText label = GameText.Create(button.Owner, "Label", Place.Fill(38, 2, 10, 8), "surfacetype_" + ground.ToString().ToLowerInvariant(), 16, Palette.Ink);
            label.TextField.Fit = TextFit.Shrink;
            _buttons.Add(ground, (button, label.TextField, Pieces.Passive(Ui.Image(button.Owner, "New", Place.TopRight(20, 20, 0, -3), "ui/badge")).Owner));
        }
    }

    /// <summary>The ground whose buildings are listed.</summary>
    public SurfaceType Ground
    {
        get;
        private set
        {
            field = value;
            foreach (var (ground, (button, label, _)) in _buttons)
            {
                button.Owner.Need<Image>().Sprite = Pictures.Get(!button.Interactable ? "ui/button disabled" : ground == value ? "ui/button" : "ui/button paper");
                label.Color = ground == value ? Palette.PaperLight : Palette.Ink;
            }
        }
    }

    static Island? Here => Const.curLandId is >= 0 and var id && (int)id < Islands.Length ? Islands[(int)id] : null;

    /// <summary>Each time the shop opens: on another island than before it turns to that island's main ground.</summary>
    public void Arrive()
    {
        if (Const.Island == _current) return;
        _current = Const.Island;
        if (Here is { } island) _chosen = island.Arrival;
    }

    /// <summary>Shows the grounds that the island has, grey where no kind of the tab stands. A chosen one without any gives way until there is something again.</summary>
    public void OfferFor(IReadOnlyList<BuildingProperties> kinds)
    {
        foreach (var (ground, (button, _, _)) in _buttons) (button.Owner.Active, button.Interactable) = (IsFoundHere(ground), IsWanted(ground, kinds));
        Ground = GroundFor(kinds);
    }

    /// <summary>The number of a tab counts cards of all grounds: here is told on which they lie.</summary>
    public void ShowNews(IReadOnlyList<BuildingProperties> kinds, BuildingsManager manager)
    {
        foreach (var (ground, (button, _, news)) in _buttons)
            news.Active = button.Interactable && ground != Ground && kinds.Any(kind => kind.SurfaceType == ground && kind is not DecorationBuildingProperties && manager.IsNew(kind));
    }

    /// <summary>Where a tab begins that sells these kinds.</summary>
    public SurfaceType GroundFor(IReadOnlyList<BuildingProperties> kinds) => Here is { } island && !IsWanted(_chosen, kinds) ? island.Fallback : _chosen;

    /// <summary>Of the open island, its main one first.</summary>
    public static IReadOnlyList<SurfaceType> GroundsHere => Here?.Grounds ?? [];

    static bool IsWanted(SurfaceType ground, IReadOnlyList<BuildingProperties> kinds) => IsFoundHere(ground) && kinds.Any(kind => kind.SurfaceType == ground && !kind.Activatable);

    /// <summary>Without an island every ground is.</summary>
    public static bool IsFoundHere(SurfaceType ground) => ground == SurfaceType.AnyTypeOfLand || Here?.Grounds.Contains(ground) != false;
}
