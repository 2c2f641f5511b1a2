namespace Lanting;

/// <summary>What players ask most, with the answers.</summary>
public sealed class VRPFaqContentView : VRPMenuContentView
{
    const int Questions = 9;

    public VRPFaqContentView(SceneObject box)
    {
        SceneObject rows = Ui.List(box, "Questions", Place.Fill(), 18).WithEnds().Content.Owner;
        for (int i = 1; i <= Questions; i++)
        {
            SceneObject pair = Ui.Box(rows, $"Pair{i}", Place.TopStrip(0));
            pair.Add(new Column { Spacing = 2, StretchItems = true });
            pair.Add(new FitToContent { Height = true });
            Row(pair, "Question", $"faq.{i}.question", 20, Palette.Lacquer).TextField.Typeface = Typeface.Title;
            Row(pair, "Reply", $"faq.{i}.answer", 18, Palette.Ink);
        }
    }

    public override VRPMenuTab Tab => VRPMenuTab.Faq;
    public override ILocalizedString HeaderText => Localization.Key("VRP_MENU_FAQ");

    static LocalizedText Row(SceneObject rows, string name, string key, float size, Color color)
    {
        LocalizedText text = GameText.Create(rows, name, Place.TopStrip(0), key, size, color, Align.Left);
        text.Owner.Add(new FitToContent { Height = true });
        return text;
    }
}
