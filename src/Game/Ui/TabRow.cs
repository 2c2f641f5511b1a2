namespace Lanting;

/// <summary>Tabs side by side: the chosen one is paper like the page below it, the others are wood.</summary>
public sealed class TabRow
{
    const float Gap = 8;

    readonly List<(Image Tab, Text Caption)> _tabs = [];

    /// <param name="turned">Gets the number of the clicked tab; the page shows it by <see cref="Show"/>.</param>
    public TabRow(SceneObject parent, in Place place, float width, Action<int> turned, params string[] captions)
    {
        SceneObject row = Ui.Box(parent, "Tabs", place);
        row.Add(new Row { Spacing = Gap, ChildAlign = Align.Bottom });
        for (int i = 0; i < captions.Length; i++)
        {
            int page = i;
            Button tab = Ui.IconButton(row, captions[i], Place.Center(width, 48), "ui/tab", () =>
            {
                AudioManager.Play(Clip.ButtonClick);
                turned(page);
            });
            _tabs.Add((tab.Owner.Need<Image>(), GameText.Create(tab.Owner, "Caption", Place.Fill(8, 4, 8, 0), captions[i], 18, Palette.PaperLight).TextField));
        }
    }

    public void Show(int page)
    {
        for (int i = 0; i < _tabs.Count; i++)
        {
            _tabs[i].Tab.Sprite = Pictures.Get(i == page ? "ui/tab chosen" : "ui/tab");
            _tabs[i].Caption.Color = i == page ? Palette.Ink : Palette.PaperLight;
        }
    }
}
