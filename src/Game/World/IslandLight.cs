namespace Lanting;

/// <summary>The late sun over an island: warm from the upper left, a little cooler in the corners of the view, whatever the camera does.</summary>
public sealed class IslandLight(Camera camera) : Component
{
    SpriteRenderer _light = null!;

    protected override void OnCreate()
    {
        SceneObject owner = new("Light");
        _light = owner.Add(new SpriteRenderer { Sprite = Pictures.Get("afternoon"), SortingLayer = SortingLayer.Effects, SortingOrder = short.MaxValue });
        owner.SetParent(Owner.Parent);
    }

    protected override void OnLateUpdate()
    {
        RectF view = camera.View;
        _light.Transform.LocalPosition = new Vector3(view.Center, 0);
        _light.DrawnSize = new Vector2(view.Width, view.Height);
    }
}
