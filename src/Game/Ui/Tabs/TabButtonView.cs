namespace Lanting;

/// <summary>One tab. The active one is made of paper, like the sheet it belongs to; the others are wood.</summary>
public sealed class TabButtonView : Component
{
    static readonly Color ActiveTabColor = Palette.Ink, InactiveTabColor = Palette.Paper;

    readonly Image _tabBackground;
    readonly Text _activeTabText;
    bool _isActive;

    public TabButtonView(SceneObject box, ILocalizedString caption)
    {
        _tabBackground = box.Add(new Image());
        LocalizedText text = GameText.Create(box, "Caption", Place.Fill(10, 6, 10, 4), 18, InactiveTabColor);
        text.LocalizedString = caption;
        _activeTabText = text.TextField;
        (_activeTabText.Fit, _activeTabText.Typeface) = (TextFit.Shrink, Typeface.Title);
        Button = box.Add<Button>();
        IsActiveTab = false;
    }

    public Button Button { get; }

    public bool IsActiveTab
    {
        get => _isActive;
        set
        {
            _isActive = value;
            _tabBackground.Sprite = Pictures.Get(value ? "ui/tab chosen" : "ui/tab");
            _activeTabText.Color = value ? ActiveTabColor : InactiveTabColor;
        }
    }

    /// <summary>A picture before the caption.</summary>
    public string Icon
    {
        set
        {
            Ui.Image(Owner, "Icon", Place.Left(28, 28, 14, -2), value).TakesPointer = false;
            _activeTabText.Rect.Set(Place.Fill(42, 6, 10, 4));
        }
    }

    public bool IsVisible { get => Owner.Active; set => Owner.Active = value; }
}
