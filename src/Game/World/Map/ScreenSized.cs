namespace Lanting;

/// <summary>Keeps a piece of interface in the world as large as if it lay on the screen, however far the camera is.</summary>
public sealed class ScreenSized(Camera camera) : Component
{
    const float Width = 1280, Height = 720;

    protected override void OnEnable() => Fit();
    protected override void OnLateUpdate() => Fit();

    void Fit()
    {
        RectF view = camera.View;
        float scale = Math.Min(view.Width / Width, view.Height / Height);
        if (Transform.LocalScale.X != scale) Transform.LocalScale = new Vector3(scale, scale, 1);
    }
}
