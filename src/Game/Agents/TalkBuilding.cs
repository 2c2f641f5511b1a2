namespace Lanting;

/// <summary>A speech bubble: a few seconds of small talk over a house or somebody on the road.</summary>
public sealed class TalkBuilding : GridTileIcon, IPointerClickHandler
{
    const float Seconds = 5, LetterSize = 30, Margin = 26, LowerMargin = 6;

    /// <summary>Who speaks, by the number of the table.</summary>
    static readonly string[] Speakers = ["walker", "cart", "boat", "home", "shop", "community", "landmark"];

    readonly Image _bubble;
    readonly LocalizedText _talkcontent;
    GridTileIconManager? _iconManager;
    float _time = Seconds;

    public TalkBuilding(SceneObject box)
    {
        _bubble = Ui.Image(box, "Bubble", Place.Bottom(0, 0, 26), "ui/bubble");
        Ui.Image(_bubble.Owner, "Tail", Place.Bottom(32, 36, -26), "ui/bubble tail").TakesPointer = false;
        _talkcontent = GameText.Create(_bubble.Owner, "Text", Place.Fill(0, 0, 0, LowerMargin), LetterSize, Palette.Ink);
        Tweener = PopIn(box);
    }

    /// <summary>Says a line of a table. A bubble that is already there changes its words and keeps its time.</summary>
    public void Show(int count, GridTileIconManager iconManager)
    {
        _iconManager = iconManager;
        _talkcontent.LocalizedString = (uint)count < (uint)Speakers.Length ? Voices.Pick(Speakers[count]) : Localization.EmptyLocalizedString;
        _bubble.Rect.Size = Fonts.Measure(_talkcontent.TextField.Value, LetterSize) + new Vector2(2 * Margin, Margin + LowerMargin);
    }

    /// <summary>The bubble hides signs of its house, so a tap on it is for the house.</summary>
    public void OnPointerClick(PointerEvent e) => _iconManager?.Owner.Get<IPointerClickHandler>()?.OnPointerClick(e);

    protected override void OnUpdate()
    {
        _time -= Time.Delta;
        if (_time < 0) _iconManager?.RemoveIcon(GridTileIconType.talk);
    }
}
