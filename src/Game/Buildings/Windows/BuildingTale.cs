namespace Lanting;

/// <summary>
/// What people say of a building, and one of them saying it. It takes the room that the numbers above leave, and goes where they leave
/// none. A click on it has him tell of the old trade at length, in the place of the numbers.
/// </summary>
public sealed class BuildingTale : Component
{
    const float Highest = 112, LowestBubble = 66, Lowest = 46, Gap = 10, UpperMargin = 5, LowerMargin = 9, Air = 10, LargestLetters = 18, SmallestLetters = 13;
    const float Side = 18, SideWithSign = 40;

    readonly SceneObject _row;
    readonly Image _face, _sign;
    readonly RectTransform _bubble;
    readonly LocalizedText _line;
    BuildingProperties? _building;

    /// <param name="clicked">Clears the room for <see cref="TellTrade"/>, or shows the numbers again.</param>
    public BuildingTale(SceneObject box, Action clicked)
    {
        _row = Ui.Box(box, "Row", Place.Fill());
        _face = Ui.Image(_row, "Face", Place.Left(Highest, Highest));
        _bubble = Ui.Image(_row, "Bubble", Place.Fill(), "ui/bubble").Rect;
        Pieces.TailOnLeft(_bubble.Owner);
        _line = GameText.Create(_bubble.Owner, "Introduction", Place.Fill(Side, UpperMargin, Side, LowerMargin), LargestLetters, Palette.Ink, Align.Left);
        _sign = Pieces.Passive(Ui.Image(Ui.Box(_bubble.Owner, "More", Place.Right(20, 20, 12, 2)), "Picture", Place.Center(20, 20), "icon/arrow"));
        _row.Add(new ClickArea(() =>
        {
            if (_sign.Owner.Active) clicked();
        }));
    }

    /// <summary>He is in the middle of his tale.</summary>
    public bool IsTelling { get; private set; }

    /// <param name="top">Where the numbers end.</param>
    public void Show(BuildingProperties building, float top)
    {
        (_building, IsTelling) = (building, false);
        Say(".line", top + Gap);
    }

    public void TellTrade()
    {
        IsTelling = true;
        Say(".trade", 0);
    }

    void Say(string part, float top)
    {
        string reference = _building!.StringReference;
        _face.Sprite = PeoplePictures.Neighbour(_building.Teller);
        _line.LocalizedString = Localization.Key(reference + part);
        _sign.Owner.Active = Localization.Key(reference + ".trade").Translate() != Localization.Key(reference + ".line").Translate();
        _sign.Transform.LocalAngles = new Vector3(0, 0, IsTelling ? 90 : -90);
        _line.TextField.Rect.Set(Place.Fill(Side, UpperMargin, _sign.Owner.Active ? SideWithSign : Side, LowerMargin));
        Rect.Set(Place.Fill(top: top));
        _row.Active = Rect.Size.Y >= Lowest;
        if (!_row.Active) return;
        float height = Math.Min(Highest, Rect.Size.Y);
        _row.Rect.Set(new Place(new Vector2(0, 0.5f), new Vector2(1, 0.5f), new Vector2(0.5f), Vector2.Zero, new Vector2(0, height)));
        _face.Rect.Size = new Vector2(height);
        Stretch(Math.Min(height, (height + LowestBubble) / 2));

        // Some have more to say: their bubble takes what room there is, then the letters get smaller.
        Text words = _line.TextField;
        words.Size = LargestLetters;
        if (IsTooLong()) Stretch(Math.Min(words.PreferredSize.Y + UpperMargin + LowerMargin + Air, Rect.Size.Y));
        while (words.Size > SmallestLetters && IsTooLong()) words.Size--;

        bool IsTooLong() => words.PreferredSize.Y > words.Rect.Size.Y;

        void Stretch(float bubble)
        {
            float margin = (height - bubble) / 2;
            _bubble.Set(Place.Fill(height + Pieces.TailLength + 4, margin, 0, margin));
        }
    }
}
