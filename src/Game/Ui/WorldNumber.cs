/*
 * Shows a whole number as a row of digit sprites along a slanted line. Show turns the number into
 * sprites, and Draw lays them out around the transform. A digit is painted on its first use, and
 * its sprite is then shared by all instances until a reset empties the array.
 */
using SkiaSharp;

namespace Lanting;

/// <summary>The number on a board in the world, written along it. Whatever stands before the board hides it too.</summary>
public sealed class WorldNumber : Renderer
{
    const float DigitWidth = 8, DigitHeight = 22, LetterSize = 14, Slope = 0.5f;
    static readonly Sprite?[] Digits = new Sprite?[10];

    readonly List<Sprite> _shown = [];

    static WorldNumber() => Statics.OnReset(() => Array.Clear(Digits));

    public override RectF Bounds => new(Transform.Position.X - Width / 2, Transform.Position.Y - DigitHeight / 2, Width, DigitHeight);

    float Width => _shown.Count * DigitWidth;

    /// <summary>
    /// Takes numbers from 0 up, because each character has to give an index from 0 to 9.
    /// </summary>
    public void Show(int number, Color color)
    {
        Color = color;
        _shown.Clear();
        foreach (char digit in number.ToString()) _shown.Add(Digit(digit - '0'));
    }

    public override void Draw(Batch batch)
    {
        for (int i = 0; i < _shown.Count; i++)
        {
            // With two digits the middles lie at -4 and 4, which moves them by 2 and -2 in y.
            float middle = (i + 0.5f) * DigitWidth - Width / 2;
            batch.Draw(_shown[i], Transform, new RectF(middle - DigitWidth / 2, -middle * Slope - DigitHeight / 2, DigitWidth, DigitHeight), Color);
        }
    }

    internal static Sprite Digit(int digit)
    {
        if (Digits[digit] is { } known) return known;
        string name = $"digit {digit}";
        SKTypeface letters = Fonts.Find(Typeface.Body, bold: true);
        // The name may still be known after a reset emptied the array, so it is looked up before
        // adding.
        if (!Pictures.Has(name)) Pictures.Add(new Picture(name, DigitWidth, DigitHeight, canvas => Paint(canvas, digit, letters)) { Scale = 4, Group = TownPictures.Common });
        return Digits[digit] = Pictures.Get(name);
    }

    static void Paint(SKCanvas canvas, int digit, SKTypeface letters)
    {
        using SKFont font = new(letters, LetterSize);
        using SKPaint paint = new() { Color = SKColors.White, IsAntialias = true };
        // Moving the origin first makes the skew work around the middle of the picture.
        canvas.Translate(DigitWidth / 2, DigitHeight / 2);
        canvas.Skew(0, Slope);
        canvas.DrawText(digit.ToString(), 0, LetterSize * 0.37f, SKTextAlign.Center, font, paint);
    }
}
