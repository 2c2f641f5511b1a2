namespace Lanting;

/// <summary>A button of a message: a caption, a line above it and an icon, each only when given.</summary>
public sealed class MessageButton
{
    readonly SceneObject _root;
    readonly LocalizedText _label, _upperLabel;
    readonly Image _icon;

    public MessageButton(SceneObject parent, string name, string picture, Action clicked)
    {
        _root = Ui.Button(parent, name, Place.Center(210, 68), "", clicked, picture).Owner;
        _label = GameText.Create(_root, "Caption", Place.Fill(16, 4, 16, 10), 24, Palette.PaperLight);
        _upperLabel = GameText.Create(_root, "UpperCaption", Place.TopStrip(22, 6), 15, Palette.PaperLight);
        _icon = Ui.Image(_root, "Icon", Place.Left(40, 40, 18, 3));
        _icon.TakesPointer = false;
    }

    /// <summary>Shows the button and answers what a click does; without settings it hides.</summary>
    public Action? Show(ButtonSettings? settings)
    {
        _root.Active = settings != null;
        if (settings == null) return null;
        _label.LocalizedString = settings.Text;
        _upperLabel.Owner.Active = settings.UpperText != null;
        _upperLabel.LocalizedString = settings.UpperText;
        _icon.Owner.Active = settings.Icon != null;
        _icon.Sprite = settings.Icon;
        return settings.Action;
    }
}
