namespace Lanting;

/// <summary>A text field that shows a localized text.</summary>
public static class GameText
{
    public static LocalizedText Create(SceneObject parent, string name, in Place place, float size, Color color, Align align = Align.Center)
    {
        Text text = Ui.Text(parent, name, place, "", size, align);
        text.Color = color;
        return text.Owner.Add(new LocalizedText());
    }

    public static LocalizedText Create(SceneObject parent, string name, in Place place, string key, float size, Color color, Align align = Align.Center)
    {
        LocalizedText text = Create(parent, name, place, size, color, align);
        text.LocalizedString = Localization.Key(key);
        return text;
    }
}
