namespace Lanting;

/// <summary>Level and name of a building, and what it can yield besides money. In one line, so that neighbours can be read, too.</summary>
public sealed class LevelGridTileIcon : GridTileIcon
{
    static readonly string[] KindPlates = ["ui/ribbon gold", "ui/ribbon jade", "ui/ribbon purple"];

    readonly LocalizedText _levelLabel;
    readonly SceneObject[] _type;
    readonly LocalizedText[] _name;
    readonly Image _material, _equipment;

    public LevelGridTileIcon(SceneObject box)
    {
        _type = [.. KindPlates.Select((plate, i) => Ui.Image(box, $"Kind{i}", Place.Bottom(182, 40), plate).Owner)];
        _name = [.. _type.Select(kind => GameText.Create(kind, "Name", Place.Fill(52, 2, 20, 10), 17, Color.White))];
        foreach (LocalizedText name in _name) name.TextField.Fit = TextFit.Shrink;
        SceneObject shield = Ui.Image(box, "Level", Place.BottomLeft(46, 44, -12, 0), "ui/shield").Owner;
        _levelLabel = GameText.Create(shield, "Label", Place.Fill(0, 0, 0, 4), 22, Palette.Ink);
        _material = Ui.Image(box, "Material", Place.BottomRight(30, 30, 16, 28));
        _equipment = Ui.Image(box, "Equipment", Place.BottomRight(30, 30, -10, 28));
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
}
