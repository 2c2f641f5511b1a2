/*
 * Paints a sample of interface motifs twice, each time on a fresh surface, and compares the raw
 * bytes, so that whatever a painter carries over from one call to the next shows as a difference.
 */
using SkiaSharp;

namespace Lanting.Art;

public sealed class InterfacePaintersTests
{
    /// <summary>Finished pictures are kept by name, so a painter may depend on nothing but its arguments.</summary>
    [Fact]
    public void A_picture_painted_twice_is_the_same()
    {
        Motif[] motifs =
        [
            Icons.Piece(19), a => Frames.Panel(a, new SKRect(8, 8, 92, 88)), a => Badges.Seal(a, "澜汀"), a => Portraits.Paint(a.Inked(.55f), Cast.Speakers[11], Mood.Smug),
            a => Figure.Paint(a, Outfits.All[7], 3), a => Vista.Hills(a, new SKRect(0, 0, 100, 60)), a => Atlas.Cloud(a, 1), a => Fibres.Tile(a.Canvas, 64),
        ];
        // The number in the message is the motif's place in the list, from 0.
        for (int i = 0; i < motifs.Length; i++) Assert.True(Paint(motifs[i]).SequenceEqual(Paint(motifs[i])), $"painter {i}");
    }

    static byte[] Paint(Motif motif)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(200, 200, SKColorType.Rgba8888, SKAlphaType.Premul));
        motif(new Brush(surface.Canvas));
        using SKImage image = surface.Snapshot();
        // Copied, since the span points into an image that is disposed on return.
        return image.PeekPixels().GetPixelSpan().ToArray();
    }
}
