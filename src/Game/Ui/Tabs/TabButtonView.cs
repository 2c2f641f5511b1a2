/*
 * Draws one tab as a background picture with a caption, and keeps the picture and the caption's
 * colour in step with a single flag. The row that owns the tab listens to its button and sets the
 * flag. For a new width it first asks the tab which caption size would fit, then sends back a size
 * shared by the whole row.
 */
namespace Lanting;

/// <summary>One tab. The active one is made of paper, like the sheet it belongs to; the others are wood.</summary>
public sealed class TabButtonView : Component
{
    static readonly Color ActiveTabColor = Palette.Ink, InactiveTabColor = Palette.Paper;

    const float CaptionSize = 18, Side = 10, IconRoom = 46;

    readonly Image _tabBackground;
    readonly Text _activeTabText;
    Image? _icon;
    bool _isActive;

    public TabButtonView(SceneObject box, ILocalizedString caption)
    {
        _tabBackground = box.Add(new Image());
        LocalizedText text = GameText.Create(box, "Caption", Place.Fill(Side, 6, Side, 4), CaptionSize, InactiveTabColor);
        text.LocalizedString = caption;
        _activeTabText = text.TextField;
        (_activeTabText.Fit, _activeTabText.Typeface) = (TextFit.Shrink, Typeface.Title);
        Button = box.Add<Button>();
        // The flag is false already, but the setter also gives the background its first picture.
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
            _icon = Pieces.Passive(Ui.Image(Owner, "Icon", Place.Left(28, 28, 14, -2), value));
            _activeTabText.Rect.Set(Place.Fill(IconRoom, 6, Side, 4));
        }
    }

    /// <summary>How large the caption can be in a tab of this width.</summary>
    public float FittingSize(float width, bool withIcon)
    {
        // Without a picture, withIcon changes nothing and the left margin stays Side.
        float room = width - Side - (withIcon && _icon != null ? IconRoom : Side);
        // The caption is measured at full size and scaled down in proportion, never up. At width
        // 200 without a picture the room is 180, so a caption 240 wide gets 18 * 0.75 = 13.5. The
        // inner Max avoids a division by zero for an empty caption.
        return CaptionSize * Math.Min(1, room / Math.Max(1, Fonts.Measure(_activeTabText.Value, CaptionSize, Typeface.Title).X));
    }

    public void Resize(float width, float captionSize, bool withIcon)
    {
        Rect.Size = Rect.Size with { X = width };
        _activeTabText.Size = captionSize;
        if (_icon == null) return;
        _icon.Owner.Active = withIcon;
        _activeTabText.Rect.Set(Place.Fill(withIcon ? IconRoom : Side, 6, Side, 4));
    }

    public bool IsVisible { get => Owner.Active; set => Owner.Active = value; }
}
