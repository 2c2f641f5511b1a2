namespace Lanting;

/// <summary>Tabs on a golden line, like shop signs: the chosen one is lit paper, the others dark wood.</summary>
public sealed class TabBar
{
    const float Gap = 4;

    readonly SceneObject _bar;
    readonly float _tabWidth;
    readonly List<(Image Board, LocalizedText Caption)> _tabs = [];
    int _chosen = -1;

    /// <param name="place">48 high; the line runs along its lower edge.</param>
    public TabBar(SceneObject parent, string name, in Place place, float tabWidth)
    {
        _bar = Ui.Box(parent, name, place);
        _tabWidth = tabWidth;
        Ui.Image(_bar, "Line", Place.BottomStrip(4, -1), "ui/line");
    }

    public int Chosen
    {
        get => _chosen;
        set
        {
            _chosen = value;
            for (int i = 0; i < _tabs.Count; i++) Show(i == value, _tabs[i].Board, _tabs[i].Caption.TextField);
        }
    }

    /// <summary>Choosing is up to the caller: a tab that may not be opened yet stays as it is.</summary>
    public Button Add(string name, ILocalizedString? caption, Action clicked, string? icon = null)
    {
        Button tab = Ui.IconButton(_bar, name, Place.BottomLeft(_tabWidth, 46, _tabs.Count * (_tabWidth + Gap)), "ui/tab", clicked);
        if (icon != null) Ui.Image(tab.Owner, "Icon", Place.Left(28, 28, 14, -2), icon).TakesPointer = false;
        LocalizedText words = GameText.Create(tab.Owner, "Caption", Place.Fill(icon == null ? 10 : 42, 6, 10, 2), 18, Palette.Gilded);
        (words.TextField.Typeface, words.TextField.Fit, words.LocalizedString) = (Typeface.Title, TextFit.Shrink, caption);
        _tabs.Add((tab.Owner.Need<Image>(), words));
        return tab;
    }

    static void Show(bool chosen, Image board, Text caption)
    {
        board.Sprite = Pictures.Get(chosen ? "ui/tab chosen" : "ui/tab");
        caption.Color = chosen ? Palette.Ink : Palette.Gilded;
    }
}
