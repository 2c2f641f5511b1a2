using SkiaSharp;

namespace Lanting;

/// <summary>A small number that stands in the world among houses and trees, and is hidden by what stands before it.</summary>
public sealed class WorldNumber : Renderer
{
    const float DigitWidth = 9, DigitHeight = 16;
    static readonly Sprite?[] Digits = new Sprite?[10];

    readonly List<Sprite> _shown = [];

    static WorldNumber() => Statics.OnReset(() => Array.Clear(Digits));

    public override RectF Bounds => new(Transform.Position.X - Width / 2, Transform.Position.Y - DigitHeight / 2, Width, DigitHeight);

    float Width => _shown.Count * DigitWidth;

    public void Show(int number, Color color)
    {
        Color = color;
        _shown.Clear();
        foreach (char digit in number.ToString()) _shown.Add(Digit(digit - '0'));
    }

    public override void Draw(Batch batch)
    {
        for (int i = 0; i < _shown.Count; i++)
            batch.Draw(_shown[i], Transform, new RectF(i * DigitWidth - Width / 2, -DigitHeight / 2, DigitWidth, DigitHeight), Color);
    }

    static Sprite Digit(int digit)
    {
        if (Digits[digit] is { } known) return known;
        string name = $"digit {digit}";
        if (!Pictures.Has(name)) Pictures.Add(new Picture(name, DigitWidth, DigitHeight, canvas => Paint(canvas, digit)) { Scale = 4, Group = TownPictures.Common });
        return Digits[digit] = Pictures.Get(name);
    }

    static void Paint(SKCanvas canvas, int digit)
    {
        using SKFont font = new(SKTypeface.FromFamilyName(null, SKFontStyle.Bold), 15);
        using SKPaint paint = new() { Color = SKColors.White, IsAntialias = true };
        canvas.DrawText(digit.ToString(), DigitWidth / 2, DigitHeight - 3, SKTextAlign.Center, font, paint);
    }
}
