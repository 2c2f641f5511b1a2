namespace Lanting;

/// <summary>What people say of a building, and one of them saying it. It takes the room that the numbers above leave, and goes where they leave none.</summary>
public sealed class BuildingTale : Component
{
    const float Highest = 112, LowestBubble = 66, Lowest = 46, Gap = 10, UpperMargin = 5, LowerMargin = 9, Air = 10, LargestLetters = 18, SmallestLetters = 13;

    readonly SceneObject _row;
    readonly Image _face;
    readonly RectTransform _bubble;
    readonly LocalizedText _line;

    public BuildingTale(SceneObject box)
    {
        _row = Ui.Box(box, "Row", Place.Fill());
        _face = Ui.Image(_row, "Face", Place.Left(Highest, Highest));
        _bubble = Ui.Image(_row, "Bubble", Place.Fill(), "ui/bubble").Rect;
        Pieces.TailOnLeft(_bubble.Owner);
        _line = GameText.Create(_bubble.Owner, "Introduction", Place.Fill(18, UpperMargin, 18, LowerMargin), LargestLetters, Palette.Ink, Align.Left);
    }

    /// <param name="top">Where the numbers end.</param>
    public void Show(BuildingProperties building, float top)
    {
        _face.Sprite = PeoplePictures.Neighbour(building.Teller);
        _line.LocalizedString = Localization.Key(building.StringReference + ".line");
        Rect.Set(Place.Fill(top: top + Gap));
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
