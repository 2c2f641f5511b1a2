/*
 * Paints one drawing at several sizes and stores it in the given folder as Icon.ico and Icon.bmp.
 * Save turns the small sizes into PNGs through Paint and leaves the bitmap to SaveBitmap; both
 * take their picture from Draw, so a change there reaches both files. The formats are written
 * field by field, so the order and width of the Write calls are the format itself.
 */
using Lanting.Art;
using SkiaSharp;

namespace Lanting;

/// <summary>The game's own icon, for the window and the desktop: the display's main button without its word. <c>Stages icon src/Game</c> paints it anew.</summary>
static class AppIcon
{
    static readonly int[] Sizes = [256, 64, 48, 32, 24, 16];

    public static void Save(string folder)
    {
        byte[][] pictures = [.. Sizes.Select(Paint)];
        using BinaryWriter file = new(File.Create(Path.Combine(folder, "Icon.ico")));
        foreach (int number in new[] { 0, 1, Sizes.Length }) file.Write((short)number);
        // The first picture lies behind the 6 bytes of header and six entries of 16 bytes: 6 + 16
        // * 6 = 102. The pictures must follow in the order of their entries.
        int at = 6 + 16 * Sizes.Length;
        for (int i = 0; i < Sizes.Length; i++)
        {
            file.Write((byte)Sizes[i]);             // 256 is written as 0
            file.Write((byte)Sizes[i]);
            file.Write((short)0);
            file.Write((short)1);
            file.Write((short)32);
            file.Write(pictures[i].Length);
            file.Write(at);
            at += pictures[i].Length;
        }
        foreach (byte[] picture in pictures) file.Write(picture);
        SaveBitmap(Path.Combine(folder, "Icon.bmp"), 128);
    }

    static byte[] Paint(int size)
    {
        using SKImage image = Draw(size);
        using SKData png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    static SKImage Draw(int size)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        // From here on the drawing counts in hundredths of the edge, whatever the size in pixels.
        surface.Canvas.Scale(size / 100f);
        Buttons.Disc(new Brush(surface.Canvas), 50, 48, 46, Icons.Build, default, SKColor.Parse("#FFD877"));
        return surface.Snapshot();
    }

    /// <summary>The window's own loader reads nothing newer: 32 bits a pixel with a mask for each colour, lines from below.</summary>
    static void SaveBitmap(string path, int size)
    {
        const int headers = 14 + 108;
        using SKImage image = Draw(size);
        using SKBitmap pixels = new(new SKImageInfo(size, size, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        // Reading into an Unpremul bitmap converts the premultiplied colours of the surface.
        image.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        using BinaryWriter file = new(File.Create(path));
        file.Write("BM"u8);
        // For 128 pixels: 122 + 65536 = 65658 bytes in the file, with the pixels from byte 122.
        // The positive height announces the lowest line first.
        foreach (int number in new[] { headers + pixels.ByteCount, 0, headers, 108, size, size }) file.Write(number);
        file.Write((short)1);
        file.Write((short)32);
        foreach (uint number in new uint[] { 3, (uint)pixels.ByteCount, 2835, 2835, 0, 0, 0x00FF0000, 0x0000FF00, 0x000000FF, 0xFF000000, 0x57696E20 }) file.Write(number);
        // Zeros fill the 108-byte header: 122 - 14 - 40 - 20 = 48 bytes.
        file.Write(new byte[headers - 14 - 40 - 20]);
        for (int y = size - 1; y >= 0; y--) file.Write(pixels.GetPixelSpan().Slice(y * pixels.RowBytes, size * 4));
    }
}
