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
        Put(new Camera { Depth = -2, Target = new OffscreenImage(64, 32) }, default);
        Camera late = Put(new Camera { Depth = 1 }, default), early = Put(new Camera(), default);
        Assert.Same(early, Camera.Main);
        late.Depth = -1;
        Assert.Same(late, Camera.Main);
        Assert.Equal(new RectF(-640, -360, 1280, 720), late.View);
        Assert.Equal(new Vector2(12, 34), Camera.Interface.ToScreen(new Vector3(12, 34, 0)));
    }

    static Camera Put(Camera camera, Vector3 at)
    {
        SceneObject item = new("Camera");
        item.SetParent(Scenes.Always.Root);
        item.Transform.LocalPosition = at;
        return item.Add(camera);
    }
}
