namespace Lanting;

/// <summary>Shows what a shop yielded besides money. It lies in the bag already; closing lets its pictures fly there.</summary>
public sealed class SuiPianLingQu : Panel
{
    const float Width = 440;

    static SuiPianLingQu? _instance;

    readonly SceneObject _row;
    readonly List<RewardCell> _cells = [];
    RewardSlots _drops = new();

    static SuiPianLingQu() => Statics.OnReset(() => _instance = null);

    public SuiPianLingQu(SceneObject box) : base(box, Place.Center(Width, 410), "drop.title")
    {
        Ui.Image(View, "Rays", Place.Top(300, 300, 30), "scene/rays").TakesPointer = false;
        _row = Ui.Box(View, "Row", Place.TopStrip(190, 66));
        _row.Add(new Row { Spacing = 30, ChildAlign = Align.Center });
        GameText.Create(View, "Words", Place.BottomStrip(26, 114, 30, 30), "drop.words", 17, Palette.InkSoft);
        Button(View, "Take", Place.Bottom(200, 64, 40), "reward.take", OnCloseClicked, "ui/button gold");
        _instance = this;
    }

    /// <param name="material">Its number, none when there was none; the same for the piece of equipment.</param>
    public static void ShowDrops(int? material, int? equipment)
    {
        if (!_instance.Exists()) return;
        if (material is { } herb) _instance._drops.Fill(RewardSlots.Material, 1, herb);
        if (equipment is { } piece) _instance._drops.Fill(RewardSlots.Piece, 1, piece);
        if (material != null || equipment != null) _instance.Show();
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
    }

    protected override void OnCloseClicked()
    {
        foreach (RewardCell cell in _cells) cell.FlyHome();
        _drops = new RewardSlots();
        base.OnCloseClicked();
    }
}
