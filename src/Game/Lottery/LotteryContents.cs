namespace Lanting;

/// <summary>Lies over the stage: everything that the pool holds, and how likely each rarity is.</summary>
public sealed class LotteryContents
{
    const int Columns = 5;
    const float Gap = 10;

    static readonly string[] Rarities = ["pt", "xy", "ss", "cs", "cswy"];

    readonly SceneObject _panel;
    readonly RecyclerGridLayoutGroup _list;
    readonly LocalizedText _single, _ten;

    public LotteryContents(SceneObject view, in Place place)
    {
        _panel = Pieces.Sheet(view, "ContentsPanel", place);
        LocalizedText title = GameText.Create(_panel, "Title", Place.TopStrip(30, 30, 40, 80), "lottery.contents", 22, Palette.Ink, Align.Left);
        title.TextField.Typeface = Typeface.Title;
        _single = GameText.Create(_panel, "SingleOdds", Place.TopStrip(22, 24, 300, 90), 16, Palette.InkSoft, Align.Right);
        _ten = GameText.Create(_panel, "TenOdds", Place.TopStrip(22, 45, 300, 90), 16, Palette.InkSoft, Align.Right);
        GameText.Create(_panel, "Rules", Place.TopStrip(24, 70, 42, 42), "lottery.rules", 16, Palette.Ink, Align.Left).TextField.Fit = TextFit.Shrink;
        _single.TextField.Fit = _ten.TextField.Fit = TextFit.Shrink;
        _list = RecyclerGridLayoutGroup.Create(_panel, "List", Place.Fill(42, 100, 34, 36), LotteryBuilding.Template,
            new Vector2(LotteryBuilding.Width, LotteryBuilding.Height), new Vector2(Gap), Columns);
        Ui.IconButton(_panel, "CloseContents", Place.TopRight(48, 48, 26, 20), "ui/close", () =>
        {
            AudioManager.Play(Clip.PopupClose);
            Hide();
        });
        _panel.Active = false;
    }

    public bool IsShown => _panel.Active;

    public void Show(PopupManager popupManager, LotteryManager lottery)
    {
        _panel.Active = true;
        _single.LocalizedString = Odds("lottery.single", lottery.Properties.SingleOdds);
        _ten.LocalizedString = Odds("lottery.ten", lottery.Properties.TenOdds);
        _list.PushInstances();
        _list.Init(lottery.Buildings.Count, (card, index) =>
        {
            if (index < 0 || index >= lottery.Buildings.Count) return false;
            card.Need<LotteryBuilding>().Initialize(popupManager, lottery.Buildings[index]);
            return true;
        });
    }

    public void Hide()
    {
        if (!IsShown) return;
        _list.PushInstances();
        _panel.Active = false;
    }

    /// <summary>"One wish: Common 65%, Rare 22.5% …"</summary>
    static ILocalizedString Odds(string draw, IReadOnlyList<int> begins)
    {
        IEnumerable<string> parts = Rarities.Select((rarity, tier) =>
        {
            int from = tier == 0 ? 0 : begins[tier - 1], to = tier < begins.Count ? begins[tier] : 1000;
            return FormattableString.Invariant($"{Localization.Key("kind." + rarity).Translate()} {(to - from) / 10f:0.#}%");
        });
        return Localization.Format(Localization.Key("labelled"), Localization.Key(draw), Localization.Literal(string.Join("  ", parts)));
    }
}
