/*
 * Checks how pictures are registered, painted, stored, loaded and shown. Pictures.Add takes a size
 * and a painter; the painter runs when the picture is loaded, painted ahead or needed for a
 * photograph, and the result is kept in the data directory for later starts. Painters made by
 * Plain count their calls in _painted, which tells painting from reading. Tests marked WindowFact
 * draw through Studio.Photograph or a Darkroom shared with a host; the others check sizes, slabs
 * and colours in memory.
 */
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Lanting.Engine.Tests;

public sealed class PictureTests : IDisposable
{
    /// <summary>
    /// Each test has its own directory, as xUnit makes a new instance for each, so none finds what
    /// another has stored. Several starts within one test share it on purpose.
    /// </summary>
    readonly string _data = Directory.CreateTempSubdirectory("lanting-test").FullName;
    readonly Dictionary<string, int> _painted = [];

    public void Dispose() => Directory.Delete(_data, true);

    [Fact]
    public void PicturesHaveTheirSizeBeforeTheyArePainted()
    {
        using HeadlessHost host = new();
        Pictures.Add(new Picture("roof", 40, 20, _ => { }) { Pivot = new Vector2(0.5f, 0) });
        // The pivot is the middle of the lower edge, so x begins at -0.5 * 40 = -20 and y at 0.
        Assert.Equal(new RectF(-20, 0, 40, 20), Pictures.Get("roof").Painted);
        Assert.False(Pictures.Load("common").KeepWaiting);
        Assert.Throws<ArgumentException>(() => Pictures.Add(new Picture("roof", 1, 1, _ => { })));
        // Unknown names get one common sprite instead of an error.
        Assert.Same(Pictures.Get("not there"), Pictures.Get("nor there"));
    }

    /// <summary>Each pixel that holds anything is painted once, and much of what holds nothing isn't.</summary>
    [Theory]
    [InlineData("M100 0 L200 100 L100 200 L0 100 Z", 0.75f)]
    [InlineData("M100 10 L190 80 V190 H10 V80 Z", 0.95f)]
    [InlineData("M0 0 H30 V120 H170 V20 H200 V200 H0 Z", 1.01f)]
    [InlineData("M90 0 H110 V150 H200 V200 H0 V150 H90 Z", 0.6f)]
    public unsafe void ShapesArePaintedOnceAndWithoutTheirCorners(string outline, float most)
    {
        // Slabs are measured in parts of the picture including its border on both sides.
        const int side = 200, border = PagePacker.Border, whole = side + 2 * border;
        using SKBitmap picture = new(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        picture.Erase(SKColors.Transparent);
        using (SKCanvas canvas = new(picture)) canvas.DrawPath(SKPath.ParseSvgPathData(outline), new SKPaint { Color = SKColors.Red, IsAntialias = true });
        Slab[] slabs = Slab.Find((uint*)picture.GetPixels(), side, side, side, border);
        // A slab is a trapezoid: its height times the mean of its lower and upper widths. No slabs
        // at all count as the whole picture, 1, which only the outline with the limit 1.01 may
        // reach.
        float painted = slabs.Length == 0 ? 1 : slabs.Sum(slab => (slab.High - slab.Low) * (slab.LowRight - slab.LowLeft + slab.HighRight - slab.HighLeft) / 2);
        Assert.InRange(painted, 0.1f, most);
        // Pixel centres are shifted by the border and turned over, because rows count downwards
        // and slabs upwards. A visible pixel in no slab would be missing, and one in two would be
        // painted twice.
        for (int y = 0; y < side; y++)
            for (int x = 0; x < side; x++)
                if (picture.GetPixel(x, y).Alpha > 0 && slabs.Length > 0) Assert.Equal(1, slabs.Count(slab => Holds(slab, (x + border + 0.5f) / whole, 1 - (y + border + 0.5f) / whole)));

        // The low edge belongs to the slab and the high one doesn't, so a height where two slabs
        // meet counts once. The sides run straight between both edges.
        static bool Holds(in Slab slab, float x, float y)
        {
            if (y < slab.Low || y >= slab.High) return false;
            float part = (y - slab.Low) / (slab.High - slab.Low);
            return x >= float.Lerp(slab.LowLeft, slab.HighLeft, part) && x <= float.Lerp(slab.LowRight, slab.HighRight, part);
        }
    }

    /// <summary>A sky from blue to gold, of which no stretch is darker, lighter or of another colour than before.</summary>
    [Fact]
    public unsafe void SoftColoursStaySoftInHalfTheMemory()
    {
        const int side = 256, patch = 16;
        uint[] sky = new uint[side * side];
        // Red is the lowest byte and grows to the right; downwards blue falls from 255 to 0 and
        // green climbs from 120 to 183.
        for (int i = 0; i < sky.Length; i++) sky[i] = 0xFF000000 | (uint)(255 - i / side) << 16 | (uint)(120 + i / side / 4) << 8 | (uint)(i % side);
        uint* pixels = (uint*)NativeMemory.Alloc((nuint)sky.Length, sizeof(uint));
        sky.CopyTo(new Span<uint>(pixels, sky.Length));
        // Take is given the unmanaged block, and only the block it returns is freed below. The
        // comparison uses sky.
        ushort* halved = (ushort*)HalfColours.Take((nint)pixels, side, side);
        for (int top = 0; top < side; top += patch)
            for (int left = 0; left < side; left += patch)
            {
                (double red, double green, double blue) = (0, 0, 0);
                for (int i = 0; i < patch * patch; i++)
                {
                    int at = (top + i / patch) * side + left + i % patch;
                    // Five bits of red and blue and six of green are stretched back to 0 to 255: a
                    // red of 16 becomes 16 * 255 / 31, about 132. The differences keep their sign,
                    // so they can cancel out within a patch.
                    red += (halved[at] >> 11) * 255 / 31.0 - (sky[at] & 255);
                    green += (halved[at] >> 5 & 63) * 255 / 63.0 - (sky[at] >> 8 & 255);
                    blue += (halved[at] & 31) * 255 / 31.0 - (sky[at] >> 16 & 255);
                }
                // Neighbouring reds are about 8 levels apart, so single pixels can't all be exact,
                // but the mean of 256 must be within one level.
                foreach (double off in (double[])[red, green, blue]) Assert.InRange(off / (patch * patch), -1, 1);
            }
        NativeMemory.Free(halved);
    }

    [WindowFact]
    public void PicturesThatLookAlikeShareTheirPlace()
    {
        List<string> seen = [];
        Studio.Photograph("alike", Look, register: () =>
        {
            foreach ((string name, SKColor color) in ((string, SKColor)[])[("washing", SKColors.Red), ("the same washing", SKColors.Red), ("sheets", SKColors.White)])
                Pictures.Add(new Picture(name, 40, 30, canvas => canvas.Clear(color)));
        }, data: _data);
        Assert.Equal(["the same washing"], seen);

        IEnumerator Look(SceneObject root)
        {
            yield return Pictures.Load("common");
            Sprite washing = Pictures.Get("washing");
            // The same page and corners mean the same place. The sheets have the same size but
            // another colour, so they must not appear here.
            seen.AddRange(Pictures.Names.Where(name => name != "washing" && Pictures.Get(name) is var other && (other.Page, other.UpperLeft, other.LowerRight) == (washing.Page, washing.UpperLeft, washing.LowerRight)));
        }
    }

    [WindowFact]
    public void PicturesAreReleasedAndComeBack()
    {
        List<string> seen = [];
        // The faulty painter throws, yet the load must end and the other pictures must come.
        Studio.Photograph("pictures", Change, register: () => Register("red", "green", "faulty"), data: _data);
        Assert.Equal(["loaded", "released", "back again"], seen);

        IEnumerator Change(SceneObject root)
        {
            yield return Pictures.Load("common");
            // This one sprite is held throughout: Release takes its page away and the next Load
            // gives it one again, so holders needn't fetch it anew.
            Sprite sprite = Pictures.Get("red");
            if (sprite.Page != null) seen.Add("loaded");
            Pictures.Release("common");
            if (sprite.Page == null) seen.Add("released");
            yield return Pictures.Load("common");
            if (sprite.Page != null) seen.Add("back again");
        }
    }

    [WindowFact]
    public void LaterStartsReadWhatTheFirstOnePainted()
    {
        Studio.Photograph("first start", Load, register: () => Register("red", "green"), data: _data);
        Assert.Equal(2, _painted.Values.Sum());

        // One stored file is cut in half, and the stream is closed before the second start reads
        // it. Only that picture is painted again: 2 + 1 = 3.
        using (FileStream torn = File.OpenWrite(Stored()[0])) torn.SetLength(torn.Length / 2);
        Studio.Photograph("second start", Load, register: () => Register("red", "green"), data: _data);
        Assert.Equal(3, _painted.Values.Sum());

        IEnumerator Load(SceneObject root)
        {
            yield return Pictures.Load("common");
            // Keeps the run from ending before both files are there.
            yield return Wait.Until(() => Stored().Length == 2);
        }

        string[] Stored() => Directory.GetFiles(Path.Combine(_data, "pictures"), "*", SearchOption.AllDirectories);
    }

    [WindowFact]
    public void WhatIsPaintedAheadIsOnlyReadLater()
    {
        bool stayedOnDisk = false;
        Studio.Photograph("painted ahead", Ahead, register: () => Register("red", "green"), data: _data);
        Assert.Equal((true, 3), (stayedOnDisk, _painted.Values.Sum()));

        IEnumerator Ahead(SceneObject root)
        {
            yield return Pictures.PaintAhead("common");
            yield return Pictures.PaintAhead([Plain("blue")]);
            // Three painters have run but red has no page: painting ahead fills the store and
            // loads nothing.
            stayedOnDisk = _painted.Values.Sum() == 3 && Pictures.Get("red").Page == null;
            // This is a new Picture of the same name, and still its stored pixels are used, as the
            // count stays at 3.
            Pictures.Add(Plain("blue"));
            yield return Pictures.Load("common");
        }
    }

    [WindowFact]
    public void OneDarkroomServesManyGames()
    {
        Studio.OwnThread();
        // The darkroom outlives all three hosts. Its window is 40 by 30 pixels, so (20, 15) is the
        // middle of the wall.
        using (Darkroom darkroom = new(_data, 40, 30))
            foreach (string name in (string[])["red", "green", "red"])
            {
                using HeadlessHost host = new(new HostOptions { Darkroom = darkroom });
                // Each host starts without pictures, so the names can be added again, yet the
                // painters run only twice in all.
                Register("red", "green");
                SceneObject canvas = Ui.Canvas(Scenes.Always.Root, "Wall", CanvasOrder.Popups);
                Ui.Image(canvas, "Picture", Place.Fill()).Sprite = Pictures.Get(name);
                string file = Path.Combine(_data, "wall.png");
                host.Photograph(file);
                using SKBitmap wall = SKBitmap.Decode(file);
                Assert.Equal(name == "red" ? SKColors.Red : SKColors.Green, wall.GetPixel(20, 15));
            }
        Studio.ForgetClosedWindow();
        Assert.Equal(2, _painted.Values.Sum());
    }

    /// <summary>Of a picture that is usually seen small only some pixels are kept. Shown large it is sharp all the same, also the next time.</summary>
    [WindowFact]
    public void WhatIsShownLargeHasAllItsPixels()
    {
        Studio.OwnThread();
        using (Darkroom darkroom = new(_data))
        using (HeadlessHost host = new(new HostOptions { Darkroom = darkroom }))
        {
            Pictures.Add(new Picture("stripes", 64, 64, Stripes) { Closest = 0.9f });
            Image image = Ui.Image(Ui.Canvas(Scenes.Always.Root, "Wall", CanvasOrder.Popups), "Picture", Place.TopLeft(64, 64));
            image.Sprite = Pictures.Get("stripes");
            // With one pixel to a unit, a pixel holds half a white stripe and half a black one, so
            // neighbours are nearly the same grey. At twice the size stripe and gap fill a pixel
            // each, and the contrast is 255.
            int small = Contrast();
            image.Rect.Size *= 2;
            Assert.Equal((true, 255), (small < 100, Contrast()));
            image.Owner.Active = false;
            // Here and below, calls whose result is dropped only draw a frame. After 20 seconds
            // out of sight the full version, named "stripes closely", has lost its page.
            Contrast();
            host.RunFor(20);
            Contrast();
            Assert.Null(Pictures.Get("stripes closely").Page);
            image.Owner.Active = true;
            Assert.Equal(255, Contrast());

            // A window that has grown gets finer pictures, and the others go.
            image.Rect.Size /= 2;
            Contrast();
            // Taken before the resize, because the sprite then gets another page and this one must
            // be disposed.
            Texture2D page = image.Sprite.Page!;
            host.Resize(2560, 1440);
            Contrast();
            Contrast();
            Assert.Equal((false, true), (image.Sprite.IsReduced, page.IsDisposed));

            // Draws a frame and compares two neighbours in red: 0 for an even grey, 255 for white
            // beside black.
            int Contrast()
            {
                string file = Path.Combine(_data, "wall.png");
                host.Photograph(file);
                using SKBitmap wall = SKBitmap.Decode(file);
                return Math.Abs(wall.GetPixel(30, 30).Red - wall.GetPixel(31, 30).Red);
            }
        }
        Studio.ForgetClosedWindow();

        static void Stripes(SKCanvas canvas)
        {
            canvas.Clear(SKColors.Black);
            for (float x = 0; x < 64; x++) canvas.DrawRect(x, 0, 0.5f, 64, new SKPaint { Color = SKColors.White });
        }
    }

    /// <summary>Also where a unit is one and a half pixels, and the picture begins amid one.</summary>
    [WindowFact]
    public void PicturesOfAnInterfaceLieOnThePixelsOfTheScreen()
    {
        Studio.OwnThread();
        using (Darkroom darkroom = new(_data, 1920, 1080))
        using (HeadlessHost host = new(new HostOptions { Darkroom = darkroom }))
        {
            Pictures.Add(new Picture("stripes", 40, 40, Stripes) { Closest = 1, IsStill = true });
            // 13 units are 19.5 pixels here, so the stripes blur unless the picture is moved to a
            // whole pixel.
            Image image = Ui.Image(Ui.Canvas(Scenes.Always.Root, "Wall", CanvasOrder.Popups), "Picture", Place.TopLeft(40, 40, 13, 13));
            image.Sprite = Pictures.Get("stripes");
            // The tuple is evaluated from left to right, so the frame is drawn before the sprite's
            // size is read: 40 * 1.5 = 60.
            Assert.Equal((0, 60f), (Blurred(), MathF.Round(image.Sprite.Pixels.X)));
            host.Resize(1280, 720);
            // The first frame after the resize is drawn but not judged.
            Blurred();
            Assert.Equal((0, 40f), (Blurred(), MathF.Round(image.Sprite.Pixels.X)));

            // Counts pixels neither dark nor bright at x 30 to 49 in row 40, which lies inside the
            // picture at both sizes.
            int Blurred()
            {
                string file = Path.Combine(_data, "wall.png");
                host.Photograph(file);
                using SKBitmap wall = SKBitmap.Decode(file);
                return Enumerable.Range(30, 20).Count(x => wall.GetPixel(x, 40).Red is > 50 and < 205);
            }
        }
        Studio.ForgetClosedWindow();

        static void Stripes(SKCanvas canvas)
        {
            canvas.Clear(SKColors.Black);
            // Stripes and gaps of 2 units are 3 pixels wide at the first size and 2 at the second,
            // so sharp edges are possible at both.
            for (float x = 0; x < 40; x += 4) canvas.DrawRect(x, 0, 2, 40, new SKPaint { Color = SKColors.White });
        }
    }

    void Register(params string[] names)
    {
        foreach (string name in names) Pictures.Add(Plain(name));
    }

    Picture Plain(string name) => new(name, 30, 20, canvas =>
    {
        // The lock keeps painters running at the same time from losing a count. Counting comes
        // before the fault, so failed attempts count too.
        lock (_painted) _painted[name] = _painted.GetValueOrDefault(name) + 1;
        if (name == "faulty") throw new InvalidOperationException("the painter dropped his brush (expected)");
        // Names other than red give green, blue included.
        canvas.Clear(name == "red" ? SKColors.Red : SKColors.Green);
    });
}
