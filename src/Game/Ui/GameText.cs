namespace Lanting;

/// <summary>Texts and captions in the language of the player.</summary>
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

    /// <summary>In brush letters on one line, smaller where that is short.</summary>
    public static LocalizedText Title(SceneObject parent, string name, in Place place, float size, Color color, Align align = Align.Center)
    {
        LocalizedText title = Create(parent, name, place, size, color, align);
        (title.TextField.Typeface, title.TextField.Fit) = (Typeface.Title, TextFit.Shrink);
        return title;
    }

    /// <summary>
    /// A name or a title that somebody else wrote: it stands there letter by letter, for nothing in it is formatting. One that is too
    /// long for its place slides back and forth.
    /// </summary>
    public static Text Verbatim(SceneObject parent, string name, in Place place, string words, float size, Color color, Align align = Align.Center)
    {
        SceneObject frame = Ui.Box(parent, name, place);
        frame.Add<ClipArea>();
        Text text = Ui.Text(frame, "Words", Place.Fill(), words, size, align);
        (text.Color, text.Typeface, text.Rich, text.Fit) = (color, Typeface.Title, false, TextFit.OneLine);
        text.Owner.Add(new WidthOfWords(text));
        frame.Add(new ScrollingText(frame.Rect, text.Rect));
        return text;
    }

    /// <summary>The caption of a coloured button: light letters with a dark edge.</summary>
    public static LocalizedText Caption(Button button, float size = 24)
    {
        LocalizedText caption = Create(button.Owner, "Caption", Place.Fill(16, 2, 16, 8), size, Palette.PaperLight);
        caption.TextField.Fit = TextFit.Shrink;
        caption.Owner.Add(new Outline { Color = Palette.Edge, Width = 1.6f });
        return caption;
    }

    public static LocalizedText Caption(Button button, string key, float size = 24)
    {
        LocalizedText caption = Caption(button, size);
        caption.LocalizedString = Localization.Key(key);
        return caption;
    }
}
