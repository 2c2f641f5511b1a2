/*
 * Checks the way from screen to world and back, which camera is the main one, and which pictures a
 * camera's world holds while the tree changes. Cameras and objects hang below the shared
 * Scenes.Always.Root, so a test opens its own HeadlessHost before it puts anything there.
 */
namespace Lanting.Engine.Tests;

public class CameraTests
{
    [Theory]
    [InlineData(false, 0, 640, 360)]
    [InlineData(false, 0, 1000, 30)]
    [InlineData(true, 0, 1000, 30)]
    [InlineData(true, 500, 700, 500)]
    public void ScreenAndWorldAgree(bool perspective, float z, float x, float y)
    {
        using HeadlessHost host = new();
        // The viewport takes the right three quarters of the screen, so a conversion that forgets
        // the strip on its left fails.
        Camera camera = Put(new Camera { Perspective = perspective, Viewport = new RectF(0.25f, 0, 0.75f, 1) }, new Vector3(30, -40, -600));
        Vector3 world = camera.ToWorld(new Vector2(x, y), z);
        Assert.Equal(z, world.Z);
        Vector2 back = camera.ToScreen(world);
        Assert.True((back - new Vector2(x, y)).Length() < 0.01f, $"{back}");
    }

    [Fact]
    public void TheMainCameraDrawsToTheScreen()
    {
        using HeadlessHost host = new();
        // Has the lowest depth of the three, yet isn't the main camera, because it draws to an
        // image.
        Put(new Camera { Depth = -2, Target = new OffscreenImage(64, 32) }, default);
        Camera late = Put(new Camera { Depth = 1 }, default), early = Put(new Camera(), default);
        // Among those that draw to the screen the lowest depth wins, and a later change of depth
        // counts at once.
        Assert.Same(early, Camera.Main);
        late.Depth = -1;
        Assert.Same(late, Camera.Main);
        Assert.Equal(new RectF(-640, -360, 1280, 720), late.View);
        Assert.Equal(new Vector2(12, 34), Camera.Interface.ToScreen(new Vector3(12, 34, 0)));
    }

    [Fact]
    public void AWorldShowsWhoeverCameWentOrChangedPlaces()
    {
        using HeadlessHost host = new();
        // c lies below a, so the first order is a c b: parents before their children, siblings by
        // index. The steps build on each other and can't be reordered.
        SceneObject world = Trees.Child(Scenes.Always.Root, "World"), a = Add("a", world), b = Add("b", world), c = Add("c", a);
        Camera camera = Trees.Child(world, "Camera").Add(new Camera());
        (string Deed, Action Do, string Seen)[] steps =
        [
            ("all", () => { }, "a c b"),
            ("moves in the order", () => b.SiblingIndex = 0, "b a c"),
            ("switched off with all below", () => a.Active = false, "b"),
            ("switched on", () => a.Active = true, "b a c"),
            ("only its picture off", () => a.Need<SpriteRenderer>().Enabled = false, "b c"),
            ("gets another parent", () => c.SetParent(b), "b c"),
            ("a newcomer", () => Add("d", b), "b c d"),
            ("a picture taken away", () => b.Need<SpriteRenderer>().Destroy(), "c d"),
            ("another camera's world", () => Trees.Child(c, "Camera").Add(new Camera()), "d"),
            ("destroyed", () => b.Destroy(), "")
        ];
        foreach ((string deed, Action step, string seen) in steps)
        {
            step();
            // Gets the worlds of the other cameras too, to leave out what belongs to them: once c
            // has a camera of its own, c is no longer seen here.
            camera.Contents.Refresh(camera.World, [.. Camera.InOrder.Select(other => other.World)]);
            // The deed stands on both sides so that a failure names its step.
            Assert.Equal((deed, seen), (deed, string.Join(' ', camera.Contents.Renderers.ToArray().Select(renderer => renderer.Owner.Name))));
        }

        static SceneObject Add(string name, SceneObject parent)
        {
            SceneObject item = Trees.Child(parent, name);
            item.Add(new SpriteRenderer());
            return item;
        }
    }

    static Camera Put(Camera camera, Vector3 at)
    {
        SceneObject item = new("Camera");
        item.SetParent(Scenes.Always.Root);
        item.Transform.LocalPosition = at;
        return item.Add(camera);
    }
}
