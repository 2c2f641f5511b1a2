/*
 * Shows one quest as a row and redraws it when the quest's state or progress changes. The pieces
 * that the base class works with are built here and handed to it, while icon and bar belong to the
 * row. Initialize attaches the row to a quest and Deinitialize must let go of the same one, or the
 * quest would go on calling a row that no longer shows it.
 */
namespace Lanting;

/// <summary>A row of the list: what is to be done, how far it is, what it pays.</summary>
public sealed class QuestItem : QuestItemBase
{
    public static readonly Template Template = Ui.View("QuestItem", Place.TopLeft(740, 92), box => new QuestItem(box));

    readonly LocalizedText _progressText;
    readonly Image _progress;

    public QuestItem(SceneObject box) : base(box,
        Pieces.Passive(Ui.Image(Card(box), "Rays", Place.Left(120, 120, -12), "ui/glow")),
        GameText.Create(box, "Description", new Place(new Vector2(0, 0.5f), Vector2.One, Vector2.Zero, new Vector2(98, 0), new Vector2(-340, 0)), 19, Palette.Ink, Align.BottomLeft),
        Reward(box, Place.Right(100, 92, 136)), Place.Right(112, 50, 16, 1))
    {
        // Set only after the base constructor has run, which therefore can't use it yet.
        Icon = Pieces.Passive(Ui.Image(box, "Icon", Place.Left(66, 66, 18, 2)));
        SceneObject bar = Pieces.Passive(Ui.Image(box, "Bar", new Place(new Vector2(0, 0.5f), new Vector2(1, 0.5f), new Vector2(0, 1), new Vector2(98, -6), new Vector2(-342, 22)), "ui/bar")).Owner;
        _progress = Pieces.Passive(Ui.Image(bar, "Filling", Place.Fill(3, 3, 3, 3), "ui/bar fill"));
        _progress.Kind = ImageKind.FillLeft;
        _progressText = GameText.Create(bar, "Progress", Place.Fill(0, 0, 0, 1), 15, Palette.PaperLight);
        _progressText.Owner.Add(new Outline { Color = Palette.Edge, Width = 1.6f });
    }

    protected override Image Icon { get; }

    public override void Initialize(Quest quest)
    {
        base.Initialize(quest);
        quest.StateChangedEvent += OnStateChanged;
        quest.ProgressChangedEvent += OnProgressChanged;
    }

    public override void Deinitialize()
    {
        // Lets go while Quest is still at hand, so before the base call.
        if (Quest != null)
        {
            Quest.StateChangedEvent -= OnStateChanged;
            Quest.ProgressChangedEvent -= OnProgressChanged;
        }
        base.Deinitialize();
    }

    protected override void UpdateProgress()
    {
        // Progress may run past the target: 12 of 10 is shown as 10 / 10. ProgressPercent caps
        // itself.
        _progressText.LocalizedString = Localization.Format("{0} / {1}", Localization.Integer(Math.Min(Quest!.Progress, Quest.TargetAmount)), Localization.Integer(Quest.TargetAmount));
        _progress.Fill = Quest.ProgressPercent;
    }

    /// <summary>
    /// Gives back the box it got, so that it can stand inside the base call, where the card is
    /// added before the other pieces.
    /// </summary>
    static SceneObject Card(SceneObject box)
    {
        box.Add(new Image { Sprite = Pictures.Get("ui/card"), TakesPointer = false });
        return box;
    }

    internal static QuestReward Reward(SceneObject box, in Place place)
    {
        SceneObject reward = Ui.Box(box, "Reward", place);
        return reward.Add(new QuestReward(reward));
    }

    void OnStateChanged(Quest quest, QuestState state) => UpdateLook();

    void OnProgressChanged(long old, long progress) => UpdateLook();
}
