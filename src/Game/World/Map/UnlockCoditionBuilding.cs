namespace Lanting;

/// <summary>What the newest town must still reach before the next island opens: five lines with what is there and what it takes.</summary>
public sealed class UnlockCoditionBuilding : Panel
{
    static readonly (string Icon, string Key)[] Lines = [("currency/XP Medium", "map.level"), ("icon/build", "map.buildings"), ("icon/people", "map.people"), ("icon/jobs", "map.jobs"), ("icon/smile", "map.happiness")];

    readonly LocalizedText _islandName, _hint, _notice;
    readonly SceneObject _conditions;
    readonly (Image Fill, LocalizedText Amount)[] _progress;

    public UnlockCoditionBuilding(SceneObject box) : base(box, Place.Center(600, 480, 0, -12), "map.conditions")
    {
        _islandName = GameText.Create(View, "Island", Place.TopStrip(40, 52, 40, 40), 26, Palette.Lacquer);
        _islandName.TextField.Typeface = Typeface.Title;
        _conditions = Ui.Box(View, "Conditions", Place.Fill(48, 102, 48, 92));
        _conditions.Add(new Column { Spacing = 10, ChildAlign = Align.Top });
        _progress = [.. Lines.Select(Line)];
        _hint = GameText.Create(View, "Hint", Place.BottomStrip(34, 48, 40, 40), 17, Palette.InkSoft);
        _hint.TextField.Fit = TextFit.Shrink;
        _notice = GameText.Create(View, "Notice", Place.Fill(48, 110, 48, 110), 26, Palette.Ink);
        Instance = this;
    }

    static UnlockCoditionBuilding() => Statics.OnReset(() => Instance = null!);

    public static UnlockCoditionBuilding Instance { get; private set; } = null!;

    public void Show(IslandProperties island)
    {
        ILocalizedString previous = Localization.Key($"island.{(int)island.IslandId:00}.name");
        bool applies = island.Conditions != null && IslandConditions.IsNext(island.IslandId);
        _islandName.LocalizedString = applies ? previous : Localization.EmptyLocalizedString;
        _conditions.Active = _hint.Owner.Active = applies;
        _notice.Owner.Active = !applies;
        _notice.LocalizedString = Localization.Format(Localization.Key("map.unlock_first"), previous);
        if (applies)
        {
            _hint.LocalizedString = Localization.Format(Localization.Key("map.finish_first"), previous);
            Judge(IslandConditions.Reached, island.Conditions!);
        }
        Show();
    }

    void Judge(IslandConditions reached, IslandConditions wanted)
    {
        Set(0, reached.Level, wanted.Level);
        Set(1, reached.Buildings, wanted.Buildings);
        Set(2, reached.People, wanted.People);
        Set(3, reached.Employees, wanted.Employees);
        Set(4, reached.Happiness, wanted.Happiness);

        void Set(int line, int value, int target)
        {
            _progress[line].Fill.Fill = Math.Clamp(value / (float)target, 0, 1);
            _progress[line].Amount.LocalizedString = Localization.Literal($"({value}/{target})");
            _progress[line].Amount.TextField.Color = value < target ? Palette.Lacquer : Palette.Jade;
        }
    }

    (Image, LocalizedText) Line((string Icon, string Key) line)
    {
        SceneObject row = Ui.Box(_conditions, line.Key, Place.Center(500, 46));
        Pieces.Passive(Ui.Image(row, "Icon", Place.Left(38, 38))).KeepAspect = true;
        row.Find("Icon")!.Need<Image>().Sprite = Pictures.Get(line.Icon);
        GameText.Create(row, "Word", Place.Left(110, 40, 48), line.Key, 19, Palette.Ink, Align.Left).TextField.Fit = TextFit.Shrink;
        SceneObject groove = Ui.Image(row, "Groove", Place.Left(190, 22, 160), "ui/bar").Owner;
        Image fill = Ui.Image(groove, "Filling", Place.Fill(3, 3, 3, 3), "ui/bar fill");
        fill.Kind = ImageKind.FillLeft;
        LocalizedText amount = GameText.Create(row, "Amount", Place.Right(146, 40), 19, Palette.Ink, Align.Right);
        amount.TextField.Fit = TextFit.Shrink;
        return (fill, amount);
    }
}
