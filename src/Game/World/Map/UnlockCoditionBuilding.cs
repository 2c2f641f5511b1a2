namespace Lanting;

/// <summary>What the newest town must still reach before the next island opens, and what that costs: lines with what is there and what it takes.</summary>
public sealed class UnlockCoditionBuilding : Panel
{
    const int Lines = 6;

    readonly LocalizedText _islandName, _hint, _notice;
    readonly SceneObject _conditions;
    readonly (Image Icon, LocalizedText Word, Image Fill, LocalizedText Amount)[] _progress;

    public UnlockCoditionBuilding(SceneObject box) : base(box, Place.Center(600, 530, 0, -12), "map.conditions")
    {
        _islandName = GameText.Create(View, "Island", Place.TopStrip(40, 52, 40, 40), 26, Palette.Lacquer);
        _islandName.TextField.Typeface = Typeface.Title;
        _conditions = Ui.Box(View, "Conditions", Place.Fill(48, 102, 48, 92));
        _conditions.Add(new Column { Spacing = 10, ChildAlign = Align.Top });
        _progress = [.. Enumerable.Range(0, Lines).Select(Line)];
        _hint = GameText.Create(View, "Hint", Place.BottomStrip(34, 48, 40, 40), 17, Palette.InkSoft);
        _hint.TextField.Fit = TextFit.Shrink;
        _notice = GameText.Create(View, "Notice", Place.Fill(48, 110, 48, 110), 26, Palette.Ink);
        WhenClickedBeside(OnCloseClicked);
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
            Judge(IslandConditions.GoalsFor(island));
        }
        Show();
    }

    void Judge(IReadOnlyList<IslandGoal> goals)
    {
        for (int i = 0; i < Lines; i++)
        {
            (Image icon, LocalizedText word, Image fill, LocalizedText amount) = _progress[i];
            icon.Sprite = Pictures.Get(goals[i].Icon);
            word.LocalizedString = Localization.Key(goals[i].Name);
            fill.Fill = goals[i].Part;
            amount.LocalizedString = goals[i].Amount;
            amount.TextField.Color = goals[i].IsReached ? Palette.Jade : Palette.Lacquer;
        }
    }

    (Image, LocalizedText, Image, LocalizedText) Line(int number)
    {
        SceneObject row = Ui.Box(_conditions, $"Line{number}", Place.Center(500, 46));
        Image icon = Pieces.Passive(Ui.Image(row, "Icon", Place.Left(38, 38)));
        icon.KeepAspect = true;
        LocalizedText word = GameText.Create(row, "Word", Place.Left(110, 40, 48), 19, Palette.Ink, Align.Left);
        SceneObject groove = Ui.Image(row, "Groove", Place.Left(138, 22, 152), "ui/bar").Owner;
        Image fill = Ui.Image(groove, "Filling", Place.Fill(3, 3, 3, 3), "ui/bar fill");
        fill.Kind = ImageKind.FillLeft;
        LocalizedText amount = GameText.Create(row, "Amount", Place.Right(186, 40), 19, Palette.Ink, Align.Right);
        word.TextField.Fit = amount.TextField.Fit = TextFit.Shrink;
        return (icon, word, fill, amount);
    }
}
