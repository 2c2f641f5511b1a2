namespace Lanting;

/// <summary>
/// Hangs over the whole view of an island, whatever the camera does: light, clouds and what falls from them. Its children live in a
/// view of 720 units' height. The late sun is always there.
/// </summary>
public sealed class IslandSky(Camera camera) : Component
{
    public const float Height = 720;

    readonly List<SpriteRenderer> _veils = [];

    public Camera Camera => camera;

    protected override void OnCreate() => camera.Sun = 1;

    /// <summary>A light or haze that fills the view.</summary>
    public SpriteRenderer AddVeil(SceneObject parent, string picture)
    {
        SceneObject owner = new(picture);
        SpriteRenderer veil = owner.Add(new SpriteRenderer { Sprite = Pictures.Get(picture), SortingLayer = SortingLayer.Effects, SortingOrder = short.MaxValue });
        owner.SetParent(parent);
        _veils.Add(veil);
        return veil;
    }

    protected override void OnLateUpdate()
    {
        RectF view = camera.View;
        float scale = view.Height / Height;
        Transform.LocalPosition = new Vector3(view.Center, 0);
        Transform.LocalScale = new Vector3(scale, scale, 1);
        // Pictures end softly: their last pixels belong beyond the view.
        const float beyond = 1.03f;
        foreach (SpriteRenderer veil in _veils) veil.DrawnSize = new Vector2(view.Width / scale, Height) * beyond;
    }
}
