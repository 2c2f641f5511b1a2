namespace Lanting;

/// <summary>The round buttons of the display: their word stands on the lower rim, what is new hangs on the upper one.</summary>
public static class HUDDisc
{
    public static Button Create(SceneObject parent, string name, float size, string picture, string word, Action clicked)
    {
        Button disc = Ui.IconButton(parent, name, Place.Center(size, size), picture, clicked);
        if (word == "") return disc;
        float letters = size > 80 ? 21 : 15;
        LocalizedText caption = GameText.Create(disc.Owner, "Word", Place.BottomStrip(letters + 6, -7, -14, -14), word, letters, Palette.PaperLight);
        caption.TextField.Fit = TextFit.Shrink;
        caption.Owner.Add(new Outline { Color = Palette.Ink, Width = 2.4f });
        return disc;
    }

    /// <summary>Marks a view that is switched on.</summary>
    public static HUDToggleButton Toggle(Button disc)
    {
        Image mark = Ui.Image(disc.Owner, "On", Place.TopRight(26, 26, -1, -2), "icon/tick");
        (mark.TakesPointer, mark.Owner.Active) = (false, false);
        return disc.Owner.Add(new HUDToggleButton(mark.Owner));
    }
}
