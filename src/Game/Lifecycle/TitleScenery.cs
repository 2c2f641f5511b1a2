namespace Lanting;

/// <summary>The water at dusk with the game's name above it. Splash and welcome scene share it, so one passes into the other.</summary>
public sealed class TitleScenery : Component
{
    const float ViewWidth = 1720, ViewHeight = 720, Drift = 20, DriftTime = 14, SoftEdge = 20;

    static readonly ParticleLook Petals = new()
    {
        Picture = "scene/petal", Rate = 2.2f, Loops = true, Life = (9, 13), Speed = (30, 60), Angle = (250, 285), Size = (0.5f, 1),
        Spin = (-90, 90), Area = new Vector2(1700, 20), Gravity = new Vector2(-3, -4), Colors = [Color.White, Color.White, Color.White, new Color(255, 255, 255, 0)]
    };

    /// <summary>They rise over the hills, and some are on their way when the game opens.</summary>
    static readonly ParticleLook Lanterns = new()
    {
        Picture = "scene/sky lantern", Burst = 16, Rate = 0.6f, Loops = true, Life = (18, 30), Speed = (7, 15), Angle = (78, 106), Size = (0.2f, 0.6f), Area = new Vector2(1500, 300),
        Colors = [new Color(255, 255, 255, 0), Color.White, Color.White, Color.White, Color.White, Color.White, Color.White, Color.White, new Color(255, 255, 255, 0)]
    };

    /// <summary>They are painted last, and come out of the dusk when they are there.</summary>
    const float SecondsToRise = 0.5f;

    readonly RectTransform _view, _boat;
    readonly CanvasGroup _banks;
    readonly PictureLoad _evening, _houses;
    readonly SceneObject _firstLight;

    public TitleScenery(SceneObject canvas)
    {
        Pictures.Load(ScenePictures.FirstLight);
        (_evening, _houses) = (Pictures.Load(ScenePictures.Opening), Pictures.Load(ScenePictures.Banks));
        _firstLight = FirstLight(canvas);
        _view = Ui.Image(canvas, "View", Place.Center(ViewWidth, ViewHeight), "scene/dusk").Rect;
        Ui.Box(canvas, "Lanterns", Place.Center(10, 10, 0, 70)).Add(new ParticleSystem(Lanterns) { PlayOnStart = true });
        SceneObject banks = Ui.Box(canvas, "Banks", Place.Fill());
        _banks = banks.Add(new CanvasGroup { Alpha = _houses.KeepWaiting ? 0 : 1 });
        _boat = Ui.Image(banks, "Boat", Place.Bottom(104, 114, 176, -216), "scene/boat").Rect;
        Ui.Image(banks, "LeftBank", Place.BottomLeft(560, 420), "scene/bank left");
        Ui.Image(banks, "RightBank", Place.BottomRight(560, 420), "scene/bank right");
        Ui.Image(canvas, "Name", Place.Top(560, 320, 30), "scene/title");
        Text latin = Ui.Text(canvas, "LatinName", Place.Top(560, 44, 304), "L a n t i n g", 34);
        (latin.Typeface, latin.Color) = (Typeface.Title, Palette.Gilded);
        latin.Owner.Add(new Outline { Color = Palette.Edge, Width = 2.4f });
        Ui.Box(canvas, "Petals", Place.Top(10, 10)).Add(new ParticleSystem(Petals) { PlayOnStart = true });
        canvas.Add(this);
    }

    /// <summary>The dusk in a few colours. It is there in the first frame of all, before anything else is built.</summary>
    public static SceneObject FirstLight(SceneObject canvas)
    {
        SceneObject light = Ui.Box(canvas, "FirstLight", Place.Fill());
        Ui.Image(light, "Water", Place.Fill()).Color = new Color(122, 120, 168);
        Ui.Image(light, "Light", Place.Fill(-SoftEdge, -SoftEdge, -SoftEdge, -SoftEdge), "scene/first light");
        return light;
    }

    /// <summary>While the town is played nobody needs these large pictures.</summary>
    protected override void OnDestroy()
    {
        if (Scenes.FindAll<TitleScenery>().Count > 0) return;
        foreach (string group in ScenePictures.Title) Pictures.Release(group);
    }

    protected override void OnUpdate()
    {
        _firstLight.Active = _evening.KeepWaiting; // covered from now on; while two of these fade into each other it would shine through
        if (_banks.Alpha < 1 && !_houses.KeepWaiting) _banks.Alpha = MathF.Min(1, _banks.Alpha + Time.Delta / SecondsToRise);
        // Taller windows see the same sky, larger; in wider ones the hills run longer, and the water's edge stays where the boat sails.
        float scale = Rect.Area.Height / ViewHeight;
        _view.LocalScale = new Vector3(Math.Max(scale, Rect.Area.Width / ViewWidth), scale, 1);
        float time = (float)Time.UnscaledNow;
        _boat.AnchoredPosition = new Vector2(-216 + Drift * MathF.Sin(time * MathF.Tau / DriftTime), 176 + 2 * MathF.Sin(time * 1.7f));
    }
}
