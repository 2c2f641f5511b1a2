namespace Lanting;

/// <summary>
/// Shows what a shop yielded for the first time besides money. It lies in the bag already; closing lets its pictures fly there. It
/// comes while the player is collecting, so it stands aside, takes no click that was on its way, and goes by itself.
/// </summary>
public sealed class SuiPianLingQu : Panel
{
    const float Width = 520, Height = 226, SecondsToLook = 6;

    static SuiPianLingQu? _instance;

    readonly SceneObject _row;
    readonly List<RewardCell> _cells = [];
    RewardSlots _drops = new();

    static SuiPianLingQu() => Statics.OnReset(() => _instance = null);

    public SuiPianLingQu(SceneObject box) : base(box, Place.Top(Width, Height, 74), "drop.title", isSmall: true, isLight: true)
    {
        _row = Ui.Box(View, "Row", Place.Left(290, 150, 40, -10));
        _row.Add(new Row { Spacing = 12, ChildAlign = Align.Center });
        _row.Transform.LocalScale = new Vector3(0.74f, 0.74f, 1);
        GameText.Create(View, "Words", Place.TopRight(216, 62, 30, 56), "drop.words", 16, Palette.InkSoft);
        Button(View, "Take", Place.BottomRight(170, 58, 52, 32), "reward.take", OnCloseClicked, "ui/button gold");
        _instance = this;
    }

    public static void ShowDrops(IEnumerable<Collectible> drops)
    {
        if (!_instance.Exists()) return;
        foreach (Collectible drop in drops) _instance._drops.Fill(drop.Type == CollectibleType.Material ? RewardSlots.Material : RewardSlots.Piece, drop.Count, drop.Kind);
        _instance.Show();
        _instance.Opened();
    }

    protected override void Opened()
    {
        foreach (RewardCell cell in _cells) cell.Owner.Destroy();
        _cells.Clear();
        _cells.AddRange(RewardCell.Of(_drops.ToReward(), _row));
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
        _drops = new RewardSlots();
        base.OnCloseClicked();
    }
}
