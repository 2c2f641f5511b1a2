using SkiaSharp;

namespace Lanting.Engine.Tests;

public sealed class PictureTests : IDisposable
{
    readonly string _data = Directory.CreateTempSubdirectory("lanting-test").FullName;
    readonly Dictionary<string, int> _painted = [];

    public void Dispose() => Directory.Delete(_data, true);

    [Fact]
    public void PicturesHaveTheirSizeBeforeTheyArePainted()
    {
        using HeadlessHost host = new();
        Pictures.Add(new Picture("roof", 40, 20, _ => { }) { Pivot = new Vector2(0.5f, 0) });
        Assert.Equal(new RectF(-20, 0, 40, 20), Pictures.Get("roof").Painted);
        Assert.False(Pictures.Load("common").KeepWaiting);
        Assert.Throws<ArgumentException>(() => Pictures.Add(new Picture("roof", 1, 1, _ => { })));
        Assert.Same(Pictures.Get("not there"), Pictures.Get("nor there"));
    }

    [WindowFact]
    public void PicturesAreReplacedAndReleased()
    {
        List<string> seen = [];
        Studio.Photograph("pictures", Change, register: () => Register("red", "green", "faulty"), data: _data);
        Assert.Equal(["loaded", "replaced in its place", "released", "back again"], seen);

        IEnumerator Change(SceneObject root)
        {
            yield return Pictures.Load("common");
            Sprite sprite = Pictures.Get("red");
            (object? page, var slot) = (sprite.Page, sprite.Slot);
            if (page != null) seen.Add("loaded");
            yield return Pictures.Replace("red", Plain("blue"));
            if (sprite == Pictures.Get("blue") && !Pictures.Has("red") && sprite.Page == page && sprite.Slot == slot) seen.Add("replaced in its place");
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

        using (FileStream torn = File.OpenWrite(Stored()[0])) torn.SetLength(torn.Length / 2);
        Studio.Photograph("second start", Load, register: () => Register("red", "green"), data: _data);
        Assert.Equal(3, _painted.Values.Sum());

        IEnumerator Load(SceneObject root)
        {
            yield return Pictures.Load("common");
            yield return Wait.Until(() => Stored().Length == 2);
        }

        string[] Stored() => Directory.GetFiles(Path.Combine(_data, "pictures"), "*", SearchOption.AllDirectories);
    }

    [WindowFact]
    public void OneDarkroomServesManyGames()
    {
        Studio.OwnThread();
        using (Darkroom darkroom = new(_data, 40, 30))
            foreach (string name in (string[])["red", "green", "red"])
            {
                using HeadlessHost host = new(new HostOptions { Darkroom = darkroom });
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

    void Register(params string[] names)
    {
        foreach (string name in names) Pictures.Add(Plain(name));
    }

    Picture Plain(string name) => new(name, 30, 20, canvas =>
    {
        lock (_painted) _painted[name] = _painted.GetValueOrDefault(name) + 1;
        if (name == "faulty") throw new InvalidOperationException("the painter dropped his brush (expected)");
        canvas.Clear(name switch { "red" => SKColors.Red, "green" => SKColors.Green, _ => SKColors.Blue });
    });
}
