using SkiaSharp;

namespace Lanting.Engine.Tests;

public class WidgetWindowTests
{
    static readonly Color Clay = new(200, 100, 60);

    [WindowFact]
    public void Widgets_look_the_way_they_are()
    {
        SKBitmap picture = Studio.Photograph("widgets", Build, after: 0.4f);
        SKColor plain = picture.GetPixel(100, 60), hovered = picture.GetPixel(300, 60), disabled = picture.GetPixel(500, 60);
        Assert.Equal(new SKColor(200, 100, 60), plain);
        Assert.True(hovered.Red > plain.Red && hovered.Green > plain.Green, $"{hovered} is not lighter than {plain}");
        Assert.True(disabled.Red == disabled.Green && disabled.Green == disabled.Blue, $"{disabled} is not grey");

        // What is clipped, and what a fill has not reached yet, shows the ground.
        Assert.Equal([plain, SKColors.Black], [picture.GetPixel(60, 250), picture.GetPixel(60, 350)]);
        Assert.Equal([plain, SKColors.Black], [picture.GetPixel(340, 230), picture.GetPixel(260, 230)]);
        Assert.Equal([plain, plain, SKColors.Black], [picture.GetPixel(440, 250), picture.GetPixel(505, 250), picture.GetPixel(540, 250)]);
    }

    static IEnumerator Build(SceneObject root)
    {
        SceneObject canvas = Ui.Canvas(root, "Canvas", CanvasOrder.Hud);
        for (int i = 0; i < 3; i++) Paint(canvas, $"Button{i}", Place.TopLeft(160, 60, 20 + 200 * i, 30)).Owner.Add<Button>();
        yield return null;
        canvas.Find("Button1")!.Add<Pointed>();
        canvas.Find("Button2")!.Need<Button>().Interactable = false;

        SceneObject view = Ui.Box(canvas, "View", Place.TopLeft(100, 100, 20, 200));
        view.Add<ClipArea>();
        Paint(view, "Long", Place.TopLeft(80, 300));
        Image ring = Paint(canvas, "Ring", Place.TopLeft(100, 100, 250, 200));
        (ring.Kind, ring.Fill) = (ImageKind.FillRadial, 0.5f);
        Image bar = Paint(canvas, "Bar", Place.TopLeft(140, 100, 420, 200));
        (bar.Kind, bar.Fill) = (ImageKind.FillLeft, 0.7f);
    }

    static Image Paint(SceneObject parent, string name, in Place place)
    {
        Image image = Ui.Image(parent, name, place);
        image.Color = Clay;
        return image;
    }

    sealed class Pointed : Component
    {
        protected override void OnStart() => Owner.Need<Button>().OnPointerEnter(null!);
    }
}
