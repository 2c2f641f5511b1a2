namespace Lanting;

/// <summary>
/// Shows what a shop yielded besides money: the last herb and the last piece of clothing. They lie in the bag already; closing lets their
/// pictures fly there. It comes while the player is collecting, so it stands aside, waits, and takes no click but those on its buttons.
/// </summary>
public sealed class SuiPianLingQu : Panel
{
    const float Width = 474, Height = 212, RowWidth = 206, CellWidth = 150, LargestScale = 0.7f;

    static SuiPianLingQu? _instance;

    readonly SceneObject _row;
    readonly SortedDictionary<CollectibleType, (Collectible Find, RewardCell? Cell)> _slots = [];

    static SuiPianLingQu() => Statics.OnReset(() => _instance = null);

    public SuiPianLingQu(SceneObject box) : base(box, Place.BottomRight(Width, Height, 104, 112), "drop.title", isSmall: true, isLight: true)
    {
        _row = Ui.Box(View, "Row", Place.Left(RowWidth, 150, 16, -14));
        _row.Add(new CanvasGroup { TakesPointer = false });
        _row.Add(new Row { Spacing = 12, ChildAlign = Align.Center });
        GameText.Create(View, "Words", Place.TopRight(216, 62, 30, 56), "drop.words", 16, Palette.InkSoft);
        WaysOn = [Button(View, "Take", Place.BottomRight(170, 58, 52, 32), "reward.take", OnCloseClicked, "ui/button gold")];
        View.Find("Panel")!.Need<Image>().TakesPointer = false; // bags lie behind it
        _instance = this;
    }

    /// <summary>Who still looks at the last ones sees them go before the next take their place.</summary>
    public static void ShowDrops(IEnumerable<Collectible> drops)
    {
        if (!_instance.Exists()) return;
        foreach (Collectible drop in drops)
        {
            if (_instance._slots.GetValueOrDefault(drop.Type).Cell is { } last) last.FlyHome();
            _instance._slots[drop.Type] = (drop, null);
        }
        _instance.Hide();
        _instance.Show();
    }

    /// <summary>Escape and Enter, where nothing else answers them.</summary>
    public static bool PutAway()
    {
        if (!_instance.Exists() || !_instance.View.IsActive || !_instance.IsNoticed) return false;
        _instance.OnCloseClicked();
        return true;
    }

    protected override void Opened()
    {
        _row.DestroyChildren();
        Reward finds = new();
        foreach ((Collectible find, _) in _slots.Values) finds.Add(find.Type, find.Kind, find.Count);
        List<RewardCell> cells = RewardCell.Of(finds, _row);
        float scale = Math.Min(LargestScale, RowWidth / (CellWidth * cells.Count));
        _row.Transform.LocalScale = new Vector3(scale, scale, 1);
        _row.Rect.Size = _row.Rect.Size with { X = RowWidth / scale };
        foreach ((CollectibleType type, RewardCell cell) in _slots.Keys.ToArray().Zip(cells))
        {
            _slots[type] = (_slots[type].Find, cell);
            cell.WriteOnPaper();
            cell.AnimateIn();
        }
    }

    protected override void OnUpdate()
    {
        View.Active = !Whereabouts.IsOverMap && !Hands.AreFull; // the ground belongs to the house in the hand
        Owner.Need<CanvasGroup>().TakesPointer = IsNoticed;
        base.OnUpdate();
    }

    protected override void OnCloseClicked()
    {
        foreach ((_, RewardCell? cell) in _slots.Values) cell?.FlyHome();
        _slots.Clear();
        base.OnCloseClicked();
    }
}
