namespace Lanting;

/// <summary>Clouds over the whole view. Their pictures are always there, so nobody sees them come bit by bit.</summary>
public sealed class CloudCover
{
    public const float ClosedScale = 5;
    const float Outside = 1.1f;

    /// <summary>Banks of clouds in the closed view: places from its middle, in halves of its size, and how large. They roll in from outside.</summary>
    static readonly (float X, float Y, float Size)[] Places =
        [(-0.65f, 0.85f, 2.2f), (0.35f, 0.95f, 2), (1, 0.75f, 1.9f), (-1, 0.1f, 1.9f), (1.05f, 0, 2.1f), (-0.8f, -0.75f, 2.2f), (0.1f, -0.95f, 2.5f), (0.9f, -0.8f, 2.2f)];

    readonly Image _background;
    readonly Image[] _banks;

    /// <summary>Lays the clouds over the view, closed.</summary>
    public CloudCover(SceneObject view)
    {
        // The clouds are painted once in the size of the closed view and only grow.
        _background = Ui.Image(view, "Background", Place.Center(512, 288), "scene/clouds");
        _banks = [.. Places.Select((place, i) => Ui.Image(view, "Bank", Place.Center(400 * place.Size, 200 * place.Size), $"scene/cloud {i % 3}"))];
        Set(1, 1, ClosedScale);
    }

    /// <param name="closed">From 0 to 1.</param>
    /// <param name="scale">Of what pales behind the banks.</param>
    public void Set(float closed, float alpha, float scale)
    {
        _background.Color = new Color(1, 1, 1, alpha);
        _background.Transform.LocalScale = new Vector3(scale, scale, 1);
        float spread = 1 + (1 - closed) * Outside;
        for (int i = 0; i < _banks.Length; i++)
            _banks[i].Rect.AnchorMin = _banks[i].Rect.AnchorMax = (Vector2.One + new Vector2(Places[i].X, Places[i].Y) * spread) / 2;
    }
}
