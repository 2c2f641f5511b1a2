/*
 * Draws scenes in a window and judges them by their pixels. Studio.Photograph gets a scene as a
 * coroutine and a function that registers its pictures, and returns what is seen after some
 * seconds; AssertColor then looks at single points. The tests of remembered frames ignore that
 * photograph: through WindowHost.AfterDrawing they draw the same moment with a painter that has
 * seen the earlier frames and with a new one, and compare the two. Small components such as
 * Restless and Thief disturb the scenes while they run.
 */
using SkiaSharp;

namespace Lanting.Engine.Tests;

public class DrawingWindowTests
{
    /// <summary>
    /// Bounds the wait of a painter that is held back on purpose, so that a failed test ends
    /// instead of hanging.
    /// </summary>
    const int SecondsForABusyMachine = 20;

    static readonly Color Paper = new(240, 228, 200), Water = new(127, 181, 190);

    [WindowFact]
    public void EverythingVisibleInOnePicture()
    {
        // The points follow from the places in Gallery, with world 0, 0 at pixel 640, 360 and y
        // upwards. The overlay's left corner is at world -100, 260 and its first cell is centred
        // 25 further right, at -75, 260: that is pixel 565, 100. Whoever moves something in
        // Gallery must move its point too.
        SKBitmap picture = Studio.Photograph("gallery", Gallery, after: 1, register: Register);
        (string What, int X, int Y, Color Color)[] expected =
        [
            ("what is grey has no colour", 170, 75, new Color(102, 102, 102)),
            ("the first pixel of the overlay lies on the left", 565, 100, Color.Blue),
            ("the off-screen camera has its own background", 1120, 20, new Color(40, 30, 60)),
            ("and its own world", 1190, 50, new Color(180, 70, 50)),
            ("a clip area cuts what sticks out", 815, 500, Paper),
            ("what is drawn last lies on top, although its page was used before", 240, 210, Color.Red),
        ];
        foreach ((string what, int x, int y, Color color) in expected) AssertColor(what, color, picture.GetPixel(x, y));
    }

    [WindowFact]
    public void OddWindowsGetBarsAndLostPicturesComeBack()
    {
        // The edge of the bar must fall between rows 130 and 140. That fits a centred play area of
        // 600 by 450: (720 - 450) / 2 = 135 rows above it, and the lower bar from row 585.
        SKBitmap picture = Studio.Photograph("bars", Island, after: 1.8f, width: 600, height: 720, register: Register);
        AssertColor("bar above", Color.Black, picture.GetPixel(300, 130));
        AssertColor("play area", Water, picture.GetPixel(300, 140));
        AssertColor("bar below", Color.Black, picture.GetPixel(300, 590));
        AssertColor("the house, painted again", new Color(180, 70, 50), picture.GetPixel(300, 340));

        static IEnumerator Island(SceneObject root)
        {
            Put(root, "Camera", 0, 0).Add(new Camera { Background = Water });
            Put(root, "House", 0, -40).Add(new SpriteRenderer { Sprite = Pictures.Get("house") });
            root.Add<Thief>();
            yield break;
        }
    }

    /// <summary>Things move, come, go and change under and over each other, and the camera jumps once: what is left of earlier frames must never show.</summary>
    [WindowFact]
    public void WhatWasPaintedBeforeLooksLikeNew() => CompareWithNew(Crowd, atMost: 0);

    /// <summary>What is kept by itself is rounded once more.</summary>
    [WindowFact]
    public void WhatWasPaintedOverTheRainLooksLikeNew() => CompareWithNew(WetCrowd, atMost: 2);

    /// <summary>
    /// Both painters draw the same state of the scene one after the other, so a difference comes
    /// from what the keeper remembers. The tolerance atMost counts for each colour channel by
    /// itself.
    /// </summary>
    static void CompareWithNew(Func<SceneObject, IEnumerator> crowd, int atMost)
    {
        int frames = 0, wrong = 0;
        double share = 0;
        Painter? keeper = null;
        List<Painter> others = []; // held until the window closes: what the collector finds later would wait for its thread for ever
        WindowHost.AfterDrawing = (device, _) =>
        {
            // Nothing is compared before the last house stands, so the time of loading doesn't
            // count as frames.
            if (Scenes.FindObject("Last") == null) return;
            keeper ??= new Painter(device, remembers: true);
            keeper.DrawFrame();
            share += keeper.Share;
            Color[] kept = Read(device);
            others.Add(new Painter(device, remembers: true));
            others[^1].DrawFrame();
            Color[] fresh = Read(device);
            // One pixel that is off in one channel makes the whole frame wrong. Alpha isn't
            // compared.
            if (kept.Where((color, i) => Math.Abs(color.R - fresh[i].R) > atMost || Math.Abs(color.G - fresh[i].G) > atMost || Math.Abs(color.B - fresh[i].B) > atMost).Any()) wrong++;
            frames++;
        };
        try
        {
            Studio.Photograph("remembered", crowd, after: 0.8f, width: 640, height: 480, register: Register);
        }
        finally
        {
            // The hook is static: left in place, it would also run in the windows of later tests.
            WindowHost.AfterDrawing = null;
        }
        // Without this a run that compared nothing would pass as having no wrong frames.
        Assert.True(frames > 5, $"{frames} frames");
        Assert.Equal(0, wrong);
        // Right pixels are not enough: a keeper whose Share is 1 in every frame fails here, and so
        // does one that stays at 0.
        Assert.InRange(share / frames, 0.01, 0.7);

        static Color[] Read(Microsoft.Xna.Framework.Graphics.GraphicsDevice device)
        {
            // Must match the width and height asked of Photograph above.
            Color[] pixels = new Color[640 * 480];
            device.GetBackBufferData(pixels);
            return pixels;
        }
    }

    static IEnumerator Crowd(SceneObject root)
    {
        // The houses come first, so that the main camera and its world stand before the second one
        // is added.
        yield return Houses(root, new Shower());

        // A world in perspective in a corner of the view, and what flies before it.
        SceneObject far = Put(root, "Far", 3000, 0), eye = Put(far, "Eye", 0, 0);
        // The eye stands back from the kites, which lie at depth 0. The whole world is 3000 to the
        // right, out of the main camera's sight.
        eye.Transform.LocalPosition = new Vector3(0, 0, -300);
        eye.Add(new Camera { Perspective = true, Viewport = new RectF(0.5f, 0, 0.5f, 0.5f), Depth = 1, Background = Paper });
        for (int i = 0; i < 4; i++) Put(far, "Kite", i * 40 - 60, i * 20).Add(new SpriteRenderer { Sprite = Pictures.Get("house"), SortingOrder = 4 - i });
        // Here Restless finds five children, the eye and four kites: it moves the first kite and
        // makes the eye jump.
        far.Add(new Restless(eye.Transform));
    }

    static IEnumerator WetCrowd(SceneObject root) => Houses(root, new Shower { KeepsAbove = true });

    static IEnumerator Houses(SceneObject root, Shower shower)
    {
        yield return Pictures.Load("common");
        SceneObject camera = Put(root, "Camera", 0, 0);
        camera.Add(new Camera { Background = Water });
        // Remainders scatter the houses the same way in every run: i = 10 gives 530 % 500 - 250 =
        // -220 across and 310 - 200 = 110 up. Restless counts on the camera having been put before
        // them, and CompareWithNew waits for the name "Last".
        for (int i = 0; i < 40; i++)
            Put(root, i == 39 ? "Last" : "House", i * 53 % 500 - 250, i * 31 % 360 - 200).Add(new SpriteRenderer { Sprite = Pictures.Get(i % 3 == 0 ? "leaf" : "house"), SortingOrder = i, Sway = i % 7 == 0 ? 3 : 0 });
        // Houses 36 to 39 stand before the rain. Restless moves house 36 and others behind the
        // rain, so there is change on both sides of it.
        shower.SortingOrder = 35;
        Put(root, "Shower", 0, 0).Add(shower);
        root.Add(new Restless(camera.Transform));
    }

    /// <summary>Falls between the houses, and some of them stand before it.</summary>
    sealed class Shower : Renderer
    {
        public bool KeepsAbove { get; init; }

        public override RectF Bounds => new(-300, -220, 600, 440);

        public override void Draw(Batch batch)
        {
            // Has to come before the first streak, as KeepAbove has to come after the last: the
            // rain changes with every frame, while much of what lies below and above it stays.
            batch.KeepBelow();
            // A streak falls 7 units a frame and starts again at the top after 400. The factors 97
            // and 61 spread the streaks without chance.
            for (int i = 0; i < 60; i++)
                batch.Draw(Sprite.White, Transform, new RectF(i * 97 % 560 - 280, 200 - (i * 61 + Time.Frame * 7) % 400, 2, 30), new Color(255, 255, 255, 120));
            if (KeepsAbove) batch.KeepAbove();
        }
    }

    sealed class Restless(Transform camera) : Component
    {
        int _frame;

        protected override void OnUpdate()
        {
            ReadOnlySpan<SceneObject> all = Owner.Children;
            // Child 0 is the camera, which has no SpriteRenderer. Among the houses this takes
            // children 1, 10, 19, 28 and 37; the shower, child 41, has none either and must stay
            // out of the series.
            for (int i = 1; i < all.Length; i += 9)
            {
                all[i].Transform.LocalPosition += new Vector3(3, i % 2, 0);
                // Alpha runs from 100 to 240 in steps of 20 and then starts again, so these
                // pictures let what is below them shine through.
                all[i].Need<SpriteRenderer>().Color = new Color(255, 255, 255, 100 + (_frame + i) % 8 * 20);
            }
            // Comes and goes, three frames there and two away. The small world of kites has too
            // few children for it.
            if (all.Length > 20) all[20].Active = _frame % 5 < 3;
            // Jumps once, in the sixth update, so that frames with a resting camera are compared
            // before and after it.
            if (++_frame == 6) camera.LocalPosition += new Vector3(20, 7, 0);
        }
    }

    /// <summary>
    /// The painter of the new clothes waits until the game quits, so at the moment of the
    /// photograph they can't be ready and the old ones must still be worn.
    /// </summary>
    [WindowFact]
    public void NobodyStandsUndressedWhileNewClothesArePainted()
    {
        using ManualResetEventSlim seen = new();
        string data = Directory.CreateTempSubdirectory("lanting-undressed").FullName; // nothing is painted yet
        using SKBitmap picture = Studio.Photograph("dressing", Dress, after: 0.4f, register: () =>
        {
            Pictures.Add(new Picture("old", 200, 200, canvas => canvas.Clear(SKColors.Red)));
            Pictures.Add(new Picture("new", 200, 200, canvas =>
            {
                // Set by AtTheEnd. Were it not released, the painting would still be waiting while
                // the window wants to close.
                seen.Wait(SecondsForABusyMachine * 1000);
                canvas.Clear(SKColors.Blue);
            }) { Group = "later" });
        }, data: data);
        // After the photograph, when the game that used the folder has quit.
        Directory.Delete(data, true);
        AssertColor("the old clothes", Color.Red, picture.GetPixel(640, 360));

        IEnumerator Dress(SceneObject root)
        {
            root.Add(new AtTheEnd(seen.Set));
            yield return Pictures.Load("common");
            Put(root, "Camera", 0, 0).Add(new Camera());
            // The skin's name is also the picture's name, so changing the skin to "new" asks for
            // the picture that is held back. The pivot in the middle puts the red square under the
            // pixel looked at.
            Puppet puppet = Put(root, "Puppet", 0, 0).Add(new Puppet(new PuppetRig([new("body", null, new(0.5f), default)], [], (skin, _) => skin), "old"));
            // Gives the old clothes time to be seen; the change then comes well before the
            // photograph at 0.4 seconds.
            yield return Wait.Seconds(0.1f);
            puppet.Skin = "new";
        }
    }

    sealed class AtTheEnd(Action call) : Component
    {
        protected override void OnQuit() => call();
    }

    static void AssertColor(string what, Color expected, SKColor seen)
    {
        // The channel that is furthest off decides, and 6 of 255 are allowed for blending and
        // rounding.
        int difference = Math.Max(Math.Abs(expected.R - seen.Red), Math.Max(Math.Abs(expected.G - seen.Green), Math.Abs(expected.B - seen.Blue)));
        Assert.True(difference <= 6, $"{what}: expected {expected}, saw {seen}");
    }

    static void Register()
    {
        // The pivot is the middle of the lower edge, so a house stands on the point where it is
        // put.
        Pictures.Add(new Picture("house", 80, 80, House) { Pivot = new Vector2(0.5f, 0) });
        Pictures.Add(new Picture("leaf", 12, 12, canvas => canvas.DrawOval(6, 6, 5, 3, Fill(new SKColor(220, 120, 60)))));
        Pictures.Add(new Picture("limb", 16, 50, canvas => canvas.DrawRoundRect(1, 1, 14, 48, 7, 7, Fill(new SKColor(90, 110, 150)))));
        Pictures.Add(new Picture("grid", 20, 20, canvas => canvas.DrawRect(0, 0, 20, 20, new SKPaint { Color = SKColors.White, IsStroke = true, StrokeWidth = 2 })) { Tiles = true });
    }

    static IEnumerator Gallery(SceneObject root)
    {
        yield return Pictures.Load("common");
        SceneObject island = Put(root, "Island", 0, 0);
        Put(island, "Camera", 0, 0).Add(new Camera { Background = Water });

        Material[] materials = Enum.GetValues<Material>();
        // One house for each material, 90 apart from -560 on. The second, at -470, is the one
        // whose roof must be grey at pixel 170, 75. The fourth is translucent.
        for (int i = 0; i < materials.Length; i++)
            Put(island, "House", -560 + i * 90, 230).Add(new SpriteRenderer { Sprite = Pictures.Get("house"), Material = materials[i], Color = i == 3 ? new Color(255, 240, 200, 90) : new Color(200, 220, 255) });

        PixelTexture cells = new(4, 4);
        // A chessboard: i + i / 4 changes its parity from cell to cell and also from row to row.
        // The first cell is then made blue, to show which corner of the quad it lands on.
        for (int i = 0; i < 16; i++) cells[i % 4, i / 4] = (i + i / 4) % 2 == 0 ? new Color(80, 200, 90, 150) : new Color(220, 80, 60, 150);
        cells[0, 0] = Color.Blue;
        MeshRenderer overlay = Put(island, "Cells", 0, 260).Add(new MeshRenderer(cells));
        overlay.SetQuad(new(-100, 0), new(0, -50), new(100, 0), new(0, 50));
        MeshRenderer lines = Put(island, "Lines", 0, 260).Add(new MeshRenderer(Pictures.Get("grid"), new Vector2(4, 4)));
        lines.SetQuad(new(-100, 0), new(0, -50), new(100, 0), new(0, 50));

        // The order is the test: at -400 blue lies under red, and red was already used before
        // blue. If quads were gathered by texture without regard to order, blue could end on top.
        PixelTexture red = new(1, 1) { [0, 0] = Color.Red }, blue = new(1, 1) { [0, 0] = Color.Blue };
        foreach ((PixelTexture sheet, float x) in new[] { (red, -500f), (blue, -400), (red, -560), (red, -400) })
            Put(island, "Sheet", x, 150).Add(new MeshRenderer(sheet)).SetQuad(new(-20, -20), new(20, -20), new(20, 20), new(-20, 20));

        ParticleSystem leaves = Put(island, "Leaves", 200, 240).Add(new ParticleSystem(new ParticleLook
        {
            Picture = "leaf", Rate = 60, Loops = true, Area = new Vector2(80, 10), Speed = (20, 60), Spin = (-200, 200), Gravity = new Vector2(0, -60),
            Colors = [Color.White, new Color(255, 255, 255, 0)]
        }));
        leaves.PlayOnStart = true;
        Trail trail = Put(island, "Trail", 300, 300).Add(new Trail { Width = 16, Color = Color.Gold });
        trail.Owner.Add(new Orbit());

        // The leg is listed before the body it hangs on, and names it as its parent. Each part
        // gets the picture "limb", whatever the skin is called.
        PuppetRig rig = new([new("leg", "body", new(0.5f, 0.95f), new(0, 4)), new("body", null, new(0.5f, 0), new(0, 40)), new("arm", "body", new(0.5f, 0.95f), new(0, 45))],
            [new("wave", 1, new PuppetKeys("arm", Angle: Curves.Of((0, 0, 0, 0), (0.5f, 150, 0, 0), (1, 150, 0, 0))))], (_, _) => "limb");
        Puppet puppet = Put(island, "Puppet", -60, 100).Add(new Puppet(rig, "blue"));
        puppet.Play("wave", false);

        // Far outside the island camera's view, so the house in it can reach the screen only by
        // way of the image in the corner of the hud.
        SceneObject chest = Put(root, "Chest", 5000, 0);
        OffscreenImage seen = new(160, 120);
        Put(chest, "Camera", 0, 0).Add(new Camera { Target = seen, OrthographicSize = 60, Background = new Color(40, 30, 60) });
        Put(chest, "House", 0, -40).Add(new SpriteRenderer { Sprite = Pictures.Get("house") });

        SceneObject hud = Ui.Canvas(root, "Hud", CanvasOrder.Hud);
        Ui.Image(hud, "Offscreen", Place.TopRight(160, 120, 10, 10)).Sprite = seen.Sprite;
        Image house = Ui.Image(hud, "Rimmed", Place.TopRight(80, 80, 190, 20), "house");
        house.Owner.Add(new Outline { Color = Color.White, Width = 3 });
        house.Owner.Add(new Shadow { Offset = new Vector2(8, -8) });

        SceneObject paper = Ui.Image(hud, "Paper", Place.BottomStrip(420, 20, 20, 20)).Owner;
        paper.Get<Image>()!.Color = Paper;
        // Sizes run from 12 to 37, and the distances grow with them: the lines begin at 10, 38,
        // 74, 118, 170 and 230.
        for (int i = 0; i < 6; i++) Ui.Text(paper, "Line", Place.TopLeft(560, 60, 16, 10 + i * (24 + i * 4)), $"澜汀镇在水一方 Lanting {12 + i * 5}", 12 + i * 5, Align.TopLeft);
        Text gold = Ui.Text(paper, "Gold", Place.TopLeft(560, 90, 16, 270), "金玉满堂", 64, Align.Left);
        (gold.Typeface, gold.Color, gold.LowerColor) = (Typeface.Title, new Color(255, 240, 150), new Color(200, 110, 20));
        gold.Owner.Add(new Outline { Color = new Color(90, 40, 20), Width = 3 });
        gold.Owner.Add(new Shadow { Offset = new Vector2(4, -4) });
        Ui.Text(paper, "Rich", Place.TopRight(560, 140, 16, 16),
            "赶集的<color=#b5452c>乡亲们</color>说：“<b>澜汀</b>的<i>桂花糕</i>，<size=36>真香</size>！”（每日限量 <b>120</b> 份）The old bridge opens at eight o'clock; <u>unknown</u> tags stay.", 22, Align.TopLeft);
        SceneObject boxed = Ui.Image(paper, "Boxed", Place.TopRight(200, 40, 16, 190)).Owner;
        boxed.Get<Image>()!.Color = Color.White;
        Ui.Text(boxed, "Shrunk", Place.Fill(), "这一行字太长了要缩小才放得下", 24).Fit = TextFit.Shrink;
        // The text's room is 400 wide and the clip 200, so 100 would stick out on either side.
        // Pixel 815 lies five to the left of the clip and must show bare paper.
        SceneObject clip = Ui.Image(paper, "Clip", Place.TopRight(200, 60, 240, 190)).Owner;
        clip.Get<Image>()!.Color = Color.White;
        clip.Add<ClipArea>();
        Ui.Text(clip, "Clipped", Place.Center(400, 60), "只看得见中间的一部分文字", 48).Fit = TextFit.OneLine;
        Text typed = Ui.Text(paper, "Typed", Place.TopRight(560, 40, 16, 260), "一个字一个字地说出来", 24, Align.Left);
        // Six of the ten letters: the sentence stops after its second 一个字.
        typed.VisibleLetters = 6;
    }

    static SceneObject Put(SceneObject parent, string name, float x, float y)
    {
        SceneObject item = new(name, new Vector2(x, y));
        item.SetParent(parent);
        return item;
    }

    static void House(SKCanvas canvas)
    {
        // Canvas coordinates, with y downwards. The roof's colour is the one that the tests look
        // for, so it can't change alone.
        canvas.DrawRect(14, 34, 52, 44, Fill(new SKColor(243, 231, 207)));
        using SKPathBuilder roof = new();
        roof.MoveTo(2, 36);
        roof.LineTo(40, 4);
        roof.LineTo(78, 36);
        canvas.DrawPath(roof.Detach(), Fill(new SKColor(180, 70, 50)));
        canvas.DrawRect(34, 52, 14, 26, Fill(new SKColor(90, 60, 40)));
    }

    /// Takes a texture away behind the engine's back, as a failing graphics device would.
    sealed class Thief : Component
    {
        protected override void OnUpdate()
        {
            // Waits until the picture has a page, takes that one away and then itself, so that the
            // page painted in its place stays.
            if (Pictures.Get("house").Page is not { } page) return;
            page.Dispose();
            Destroy();
        }
    }

    static SKPaint Fill(SKColor color) => new() { Color = color, IsAntialias = true };

    sealed class Orbit : Component
    {
        /// <summary>
        /// A circle of radius 40 around 330, 290 at 6 radians a second: nearly a whole turn by the
        /// photograph after one second, which gives the trail a bend to follow.
        /// </summary>
        protected override void OnUpdate() =>
            Transform.LocalPosition = new Vector3(330 + 40 * MathF.Cos((float)Time.Now * 6), 290 + 40 * MathF.Sin((float)Time.Now * 6), 0);
    }
}
