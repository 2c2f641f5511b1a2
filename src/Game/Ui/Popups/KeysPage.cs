namespace Lanting;

/// <summary>A page of the settings: what mouse and keys do, the most needed first.</summary>
public sealed class KeysPage
{
    const float RowHeight = 42, KeyWidth = 232;

    static readonly string[] Rows = ["look", "zoom", "lift", "sweep", "drop", "turn", "more", "yes", "back", "screen"];

    readonly SceneObject _root;

    public KeysPage(SceneObject view)
    {
        _root = Ui.Box(view, "Keys", Place.Fill(54, 68, 54, 40));
        for (int i = 0; i < Rows.Length; i++)
        {
            SceneObject row = Ui.Box(_root, Rows[i], Place.TopStrip(RowHeight, i * (RowHeight + 2)));
            SceneObject key = Pieces.Passive(Ui.Image(row, "Key", Place.Left(KeyWidth, 36), "ui/pill")).Owner;
            GameText.Create(key, "Name", Place.Fill(12, 0, 12, 3), $"keys.{Rows[i]}", 17, Palette.PaperLight).TextField.Fit = TextFit.Shrink;
            GameText.Create(row, "Does", Place.Fill(KeyWidth + 20), $"keys.{Rows[i]}.does", 19, Palette.Ink, Align.Left).TextField.Fit = TextFit.Shrink;
        }
    }

    public bool Active { set => _root.Active = value; }
}
