/*
 * Compares the engine's cost for 3000 walking sprites with that of drawing the same sprites
 * straight through a SpriteBatch. Build fills the scene. After each shown frame Measure runs a
 * full engine frame with its own Painter and then DrawBare, timing both, until enough frames are
 * gathered and Report prints the medians. Both sides read the same Sprites list, so they draw the
 * same pictures at the same positions, and the difference is what the engine adds.
 */
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Lanting;

/// <summary>Thousands of moving objects through the whole engine, against the same sprites drawn bare in the same run.</summary>
static class FrameBench
{
    /// <summary>
    /// Warmup and Frames count calls of Measure with the scene complete: 0 to 299 are skipped, 300
    /// to 899 measured, and 900 reports.
    /// </summary>
    const int Objects = 3000, Warmup = 300, Frames = 600;
    const int Width = 8, Height = 9;

    static readonly List<SpriteRenderer> Sprites = [];
    static readonly List<double> Logic = [], Drawing = [], Bare = [];
    static SpriteBatch? _bare;
    static Painter? _painter;
    static long _garbage;
    static int _frame;

    public static void Run()
    {
        WindowHost.AfterDrawing = Measure;
        WindowHost.Run(new HostOptions { Seed = 1, DataFolder = Directory.CreateTempSubdirectory("lanting-bench").FullName }, () =>
        {
            // Three pictures that differ only in name; Build deals them out in turn.
            for (int i = 0; i < 3; i++) Pictures.Add(new Picture($"walker{i}", Width, Height, canvas => canvas.DrawOval(Width / 2f, Height / 2f, 3, 4, new SKPaint { Color = SKColors.SeaGreen })));
            Scenes.Register("Bench", Build);
            Scenes.Load("Bench");
        });
        Directory.Delete(Files.DataFolder, true);
    }

    static IEnumerator Build(SceneObject root)
    {
        yield return Pictures.Load("common");
        SceneObject camera = new("Camera");
        camera.Add(new Camera());
        camera.SetParent(root);
        for (int i = 0; i < Objects; i++)
        {
            SceneObject item = new("Walker", new Vector2(Dice.Range(-600f, 600f), Dice.Range(-330f, 330f)));
            Sprites.Add(item.Add(new SpriteRenderer { Sprite = Pictures.Get($"walker{i % 3}") }));
            item.Add(new Walker());
            item.SetParent(root);
        }
    }

    /// A whole frame more, step by step, each followed by the bare one. Everything is sent, as to a graphics card. Each is measured right
    /// after itself: where the processor paints, the window's own picture has taken its cache.
    static void Measure(GraphicsDevice device, Painter shown)
    {
        // The order matters: _frame goes up only when all walkers exist and the first is active,
        // so loading doesn't use up the warmup.
        if (Sprites.Count < Objects || !Sprites[0].IsActive || ++_frame < Warmup) return;
        // Separate from the painter that draws the window, and made once, so its buffers are not
        // counted anew in each frame.
        _painter ??= new Painter(device);
        if (_frame == Warmup + Frames)
        {
            Report(_painter.Batch);
            Desktop.Quit();
            return;
        }

        // Runs once unmeasured, so that the next one finds the caches filled with its own data.
        // The bare drawing is done twice for the same reason, which keeps the comparison even.
        ProcessorTime.OfFrame(_painter);
        long before = GC.GetAllocatedBytesForCurrentThread();
        (double logic, double drawing) = ProcessorTime.OfFrame(_painter);
        // Garbage is taken only from the later half, when lists and buffers have had time to grow,
        // and is divided by Frames / 2 in the report.
        if (_frame > Warmup + Frames / 2) _garbage += GC.GetAllocatedBytesForCurrentThread() - before;
        DrawBare(device);
        double begun = ProcessorTime.Now;
        DrawBare(device);
        Bare.Add(ProcessorTime.Now - begun);
        Drawing.Add(drawing);
        Logic.Add(logic);
    }

    static void DrawBare(GraphicsDevice device)
    {
        _bare ??= new SpriteBatch(device);
        device.Clear(Color.Black);
        _bare.Begin(SpriteSortMode.Deferred, BlendState.AlphaBlend);
        foreach (SpriteRenderer renderer in Sprites)
        {
            Texture2D page = renderer.Sprite!.Page!;
            // The scene has its origin in the middle and Y upwards, the batch starts at the upper
            // left. A walker at (100, 50) is drawn from 100 + 640 - 4 = 736 and 360 - 50 - 4.5 =
            // 305.5.
            Vector3 at = renderer.Transform.LocalPosition;
            // The corners are fractions of the page. Both axes are multiplied by its width, which
            // holds for square pages. The size found here also gives the scale: a piece 16 pixels
            // wide is drawn at 8 / 16 = 0.5.
            Vector2 from = renderer.Sprite.UpperLeft * page.Width, size = renderer.Sprite.LowerRight * page.Width - from;
            // At the very same places: a driver has less to do for whole pixels.
            _bare.Draw(page, new Vector2(at.X + 640 - Width / 2f, 360 - at.Y - Height / 2f), new Rectangle((int)from.X, (int)from.Y, (int)size.X, (int)size.Y), Color.White, 0, Vector2.Zero,
                new Vector2(Width / size.X, Height / size.Y), SpriteEffects.None, 0);
        }
        // In deferred mode the sprites are sent only here, so the time taken by Measure has to
        // include it.
        _bare.End();
    }

    static void Report(Batch batch)
    {
        // The bare time is both the divisor of the ratios and what is subtracted to leave the
        // engine's own share.
        double logic = BenchProgram.Median(Logic), drawing = BenchProgram.Median(Drawing), bare = BenchProgram.Median(Bare);
        Console.WriteLine($"""
            {Objects} moving objects, {batch.Quads} quads in {batch.Calls} calls, median of {Frames} frames
              updates, waits, layout       {logic:0.00} ms
              collecting, sorting, drawing {drawing:0.00} ms = {drawing / bare:0.00} × bare
              the same sprites bare        {bare:0.00} ms
              own processor time a frame   {logic + drawing - bare:0.00} ms beside the bare drawing
              whole frame                  {(logic + drawing) / bare:0.00} × bare
              garbage                      {_garbage / (Frames / 2)} bytes a frame
            """);
    }

    sealed class Walker : Component
    {
        readonly float _speed = Dice.Range(10f, 60f);
        SpriteRenderer _sprite = null!;

        /// <summary>
        /// Build adds the renderer before the walker, so it is there to be found.
        /// </summary>
        protected override void OnCreate() => _sprite = Owner.Need<SpriteRenderer>();

        protected override void OnUpdate()
        {
            Vector3 at = Transform.LocalPosition;
            // Past the right edge it starts again at the left, so the number of walkers in the
            // scene stays the same. At speed 60 a frame of 1/60 second moves it by 1.
            at.X = at.X > 600 ? -600 : at.X + _speed * Time.Delta;
            Transform.LocalPosition = at;
            // Y is negated and then cut to a whole number: 50.7 gives -50. It is set in each frame
            // although Y stays the same, so the setting is part of the measured work.
            _sprite.SortingOrder = (int)-at.Y;
        }
    }
}
