namespace Lanting;

/// <summary>
/// Level and name of a building, and what it can yield besides money. The board is as large as those of the display at every zoom;
/// where it would cover another one its name is left out.
/// </summary>
public sealed class LevelGridTileIcon : GridTileIcon
{
    const float Width = 182, Height = 40;
    const int FramesBetweenLooks = 8;

    static readonly string[] KindPlates = ["ui/ribbon gold", "ui/ribbon jade", "ui/ribbon purple"];
    static readonly List<LevelGridTileIcon> Shown = [];
    static float _arrangedAt;

    static LevelGridTileIcon() => Statics.OnReset(Shown.Clear);

    /// <summary>The shield at the end of its name, and alone.</summary>
    static readonly Place WithName = Place.BottomLeft(46, 44, 4, 0), Alone = Place.Bottom(46, 44);

    readonly Transform _board;
    readonly SceneObject _plate;
    readonly RectTransform _shield;
    readonly LocalizedText _levelLabel;
    readonly SceneObject[] _type;
    readonly LocalizedText[] _name;
    readonly Image _material, _equipment;

    public LevelGridTileIcon(SceneObject box)
    {
        SceneObject board = Ui.Box(box, "Board", Place.Bottom(Width, Height));
        _board = board.Transform;
        _plate = Ui.Box(board, "Plate", Place.Fill());
        _type = [.. KindPlates.Select((plate, i) => Ui.Image(_plate, $"Kind{i}", Place.Fill(), plate).Owner)];
        _name = [.. _type.Select(kind => GameText.Create(kind, "Name", Place.Fill(52, 2, 20, 10), 17, Color.White))];
        foreach (LocalizedText name in _name) name.TextField.Fit = TextFit.Shrink;
        SceneObject shield = Ui.Image(board, "Level", WithName, "ui/shield").Owner;
        _shield = shield.Rect;
        _levelLabel = GameText.Create(shield, "Label", Place.Fill(0, 0, 0, 4), 22, Palette.Ink);
        _material = Ui.Image(_plate, "Material", Place.BottomRight(30, 30, 16, 28));
        _equipment = Ui.Image(_plate, "Equipment", Place.BottomRight(30, 30, -10, 28));
        List<Image> images = [];
        box.Collect(images);
        foreach (Image image in images) image.TakesPointer = false;
        Tweener = PopIn(box);
    }

    public override bool ShowWhileTilesHidden => true;

    /// <param name="materialSign">The kind's cultivation material, from 1; −1 for none. The same for equipment.</param>
    /// <param name="kind">0 shop, 1 home, 2 community building, −1 any other.</param>
    public void SetLevel(int level, ILocalizedString name, int materialSign, int equipmentSign, int cardSign, int kind)
    {
        _levelLabel.LocalizedString = Localization.Integer(level);
        for (int i = 0; i < _type.Length; i++)
        {
            _type[i].Active = i == kind;
            if (i == kind) _name[i].LocalizedString = name;
        }
        BuildingImage.ShowYield(_material, "material", materialSign);
        BuildingImage.ShowYield(_equipment, "equipment", equipmentSign);
    }

    protected override void OnEnable()
    {
        Shown.Add(this);
        _arrangedAt = 0;
        ShowName(false);
    }

    protected override void OnDisable()
    {
        Shown.Remove(this);
        _arrangedAt = 0;
    }

    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } camera) return;
        float scale = camera.View.Height / IslandSky.Height;
        _board.LocalScale = new Vector3(scale, scale, 1);
        if (Shown[0] == this && scale != _arrangedAt && Time.Frame % FramesBetweenLooks == 0) Arrange(scale);
    }

    /// <summary>Everybody's level comes first. Then the names, the nearest to the eye before those behind them.</summary>
    static void Arrange(float scale)
    {
        _arrangedAt = scale;
        List<(LevelGridTileIcon Board, RectF Shield)> boards = [.. Shown.Select(board => (board, board.Area(WithName.SizeDelta.X, scale))).OrderBy(board => board.Item2.Y)];
        List<RectF> names = [];
        foreach (var (board, _) in boards)
        {
            RectF area = board.Area(Width, scale);
            bool hasRoom = !names.Exists(name => name.Overlaps(area)) && !boards.Exists(other => other.Board != board && other.Shield.Overlaps(area));
            if (hasRoom) names.Add(area);
            board.ShowName(hasRoom);
        }
    }

    void ShowName(bool isShown)
    {
        _plate.Active = isShown;
        _shield.Set(isShown ? WithName : Alone);
    }

    RectF Area(float width, float scale) => new(Transform.Position.X - width / 2 * scale, Transform.Position.Y, width * scale, Height * scale);
}
