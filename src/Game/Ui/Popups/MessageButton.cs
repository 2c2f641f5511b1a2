namespace Lanting;

/// <summary>A button of a message: a caption, a line above it and an icon, each only when given.</summary>
public sealed class MessageButton
{
    const float Narrowest = 210, Widest = 290, Height = 66, Margin = 16;

    readonly SceneObject _root;
    readonly LocalizedText _label, _upperLabel;
    readonly Image _icon;

    public MessageButton(SceneObject parent, string name, string picture, Action clicked)
    {
        Button = Ui.IconButton(parent, name, Place.Center(Narrowest, Height), picture, clicked);
        _root = Button.Owner;
        _label = GameText.Caption(Button);
        _upperLabel = GameText.Create(_root, "UpperCaption", Place.Fill(), 15, Palette.PaperLight);
        _icon = Ui.Image(_root, "Icon", Place.Left(40, 40, 18, 3));
        _icon.TakesPointer = false;
    }

    public Button Button { get; }

    /// <summary>Shows the button and answers what a click does; without settings it hides.</summary>
    public Action? Show(ButtonSettings? settings)
    {
        _root.Active = settings != null;
        if (settings == null) return null;
        float left = settings.Icon == null ? Margin : 60;
        _label.LocalizedString = settings.Text;
        float letters = Fonts.Measure(_label.TextField.Value, _label.TextField.Size).X;
        _root.Rect.Size = new Vector2(Math.Clamp(left + letters + 2 * Margin, Narrowest, Widest), Height);
        _label.Owner.Rect.Set(Place.Fill(left, settings.UpperText == null ? 2 : 20, Margin, 8));
        _upperLabel.Owner.Active = settings.UpperText != null;
        _upperLabel.LocalizedString = settings.UpperText;
        _upperLabel.Owner.Rect.Set(Place.TopStrip(20, 6, left, Margin));
        _icon.Owner.Active = settings.Icon != null;
        _icon.Sprite = settings.Icon;
        return settings.Action;
    }
}
