/*
 * Fills seven lanes with three clouds each on creation and gives every cloud a shadow of the same
 * picture on the map plane. OnCreate draws the random values once and keeps them in _clouds;
 * OnUpdate computes each position from those values and the clock alone. Nothing accumulates from
 * frame to frame, so a long frame can't push the clouds out of their lanes.
 */
namespace Lanting;

/// <summary>Clouds between the camera and the map. They drift with the wind, nearer ones faster to the eye, and their shadows slide over the sea.</summary>
public sealed class WorldMapCloudController : Component
{
    const float MinZ = 70, MaxZ = 150, MinimumCloudScale = 1, MaximumCloudScale = 1.3f, Wind = 13, AnimationDuration = 20, Bob = 10, Edge = 3400, FadeWidth = 500;
    const int Rows = 7, CloudsInRow = 3;

    static readonly Color ShadowColor = new(0.16f, 0.34f, 0.8f, 0.15f);

    /// <summary>The middle belongs to the islands: few clouds cross it, and one sees through them.</summary>
    static readonly (float Y, float Opacity)[] Lanes = [(1250, 0.95f), (980, 0.9f), (760, 0.8f), (240, 0.4f), (-300, 0.35f), (-860, 0.85f), (-1150, 0.95f)];

    readonly List<Cloud> _clouds = [];

    sealed record Cloud(SpriteRenderer Picture, SpriteRenderer Shadow, Vector3 Start, float AnimationOffset, float Opacity);

    protected override void OnCreate()
    {
        for (int row = 0; row < Rows; row++)
            for (int i = 0; i < CloudsInRow; i++)
            {
                (float y, float opacity) = Lanes[row];
                // Each cloud starts in its own third of the width from -3400 to 3400, so a row has
                // no clumps: i = 0 lands between about -3173 and -1360. The negative Z lifts it
                // towards the camera.
                Vector3 start = new((i + Dice.Range(0.1f, 0.9f)) / CloudsInRow * 2 * Edge - Edge, y + Dice.Range(-90f, 90f), -Dice.Range(MinZ, MaxZ));
                Sprite picture = Pictures.Get("scene/cloud " + Dice.Range(0, 3));
                float scale = Dice.Range(MinimumCloudScale, MaximumCloudScale) * (opacity > 0.5f ? 1.25f : 0.8f);
                SpriteRenderer shadow = Add("Shadow", picture, scale * Dice.Range(0.9f, 1.1f), 0), cloud = Add("Cloud", picture, scale * Dice.Range(0.9f, 1.1f), 2);
                shadow.Color = ShadowColor;
                shadow.Material = Material.GreyTinted;
                _clouds.Add(new Cloud(cloud, shadow, start, Dice.Value, opacity));
            }
    }

    protected override void OnUpdate()
    {
        foreach (Cloud cloud in _clouds)
        {
            // Wrapped before the cast to float, so the drift stays smooth however large the clock
            // grows. A cloud that passes 3400 comes back at -3400.
            float x = (float)((cloud.Start.X + Edge + Time.Now * Wind * (1 + cloud.AnimationOffset * 0.5f)) % (2 * Edge)) - Edge;
            float y = cloud.Start.Y + MathF.Sin(((float)(Time.Now % AnimationDuration) / AnimationDuration + cloud.AnimationOffset) * MathF.Tau) * Bob;
            // Falls to 0 over the last 500 units before either edge, which hides the jump of the
            // wrap: x = 3150 gives 0.5.
            float presence = Math.Clamp((Edge - Math.Abs(x)) / FadeWidth, 0, 1);
            cloud.Picture.Transform.LocalPosition = new Vector3(x, y, cloud.Start.Z);
            cloud.Picture.Opacity = presence * cloud.Opacity;
            cloud.Shadow.Transform.LocalPosition = new Vector3(x + 70, y - 150, 0);
            cloud.Shadow.Opacity = presence * cloud.Opacity;
        }
    }

    SpriteRenderer Add(string name, Sprite picture, float scale, int order)
    {
        SceneObject part = new(name);
        SpriteRenderer renderer = part.Add(new SpriteRenderer { Sprite = picture, SortingLayer = SortingLayer.Effects, SortingOrder = order });
        part.Transform.LocalScale = new Vector3(scale, scale, 1);
        part.SetParent(Owner);
        return renderer;
    }
}
