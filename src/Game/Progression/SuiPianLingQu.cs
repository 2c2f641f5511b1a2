namespace Lanting;

/// <summary>
/// Shows what a shop yielded for the first time besides money. It lies in the bag already; closing lets its pictures fly there. It
/// comes while the player is collecting, so it stands aside, takes no click that was on its way, and goes by itself.
/// </summary>
public sealed class SuiPianLingQu : Panel
{
    const float Width = 520, Height = 226, RowWidth = 290, CellWidth = 148, LargestScale = 0.74f, SecondsToLook = 6;

    static SuiPianLingQu? _instance;

    readonly SceneObject _row;
    readonly List<RewardCell> _cells = [];
    Reward _drops = new();

    static SuiPianLingQu() => Statics.OnReset(() => _instance = null);

    public SuiPianLingQu(SceneObject box) : base(box, Place.Top(Width, Height, 74), "drop.title", isSmall: true, isLight: true)
    {
        _row = Ui.Box(View, "Row", Place.Left(RowWidth, 150, 40, -10));
        _row.Add(new Row { Spacing = 12, ChildAlign = Align.Center });
        GameText.Create(View, "Words", Place.TopRight(216, 62, 30, 56), "drop.words", 16, Palette.InkSoft);
        WaysOn = [Button(View, "Take", Place.BottomRight(170, 58, 52, 32), "reward.take", OnCloseClicked, "ui/button gold")];
        View.Find("Panel")!.Need<Image>().TakesPointer = false; // bags lie behind it
        _instance = this;
    }

    public static void ShowDrops(IEnumerable<Collectible> drops)
    {
        if (!_instance.Exists()) return;
        foreach (Collectible drop in drops) _instance._drops.Add(drop.Type, drop.Kind, drop.Count);
        _instance.Show();
        _instance.Opened();
    }

    protected override void Opened()
    {
        foreach (RewardCell cell in _cells) cell.Owner.Destroy();
        _cells.Clear();
        _cells.AddRange(RewardCell.Of(_drops, _row));
        float scale = Math.Min(LargestScale, RowWidth / (CellWidth * _cells.Count));
        _row.Transform.LocalScale = new Vector3(scale, scale, 1);
        foreach (RewardCell cell in _cells)
        {
            cell.WriteOnPaper();
            cell.AnimateIn();
        }
        Cancel(OnCloseClicked);
        After(SecondsToLook, OnCloseClicked);
    }

    protected override void OnUpdate()
    {
        Owner.Need<CanvasGroup>().TakesPointer = IsNoticed;
        base.OnUpdate();
    }

    protected override void OnCloseClicked()
    {
        Cancel(OnCloseClicked);
        foreach (RewardCell cell in _cells) cell.FlyHome();
        _drops = new Reward();
        base.OnCloseClicked();
    }
}
