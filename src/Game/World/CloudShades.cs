namespace Lanting;

/// <summary>Shades of clouds that wander slowly over the whole island.</summary>
public sealed class CloudShades(RectF island) : Component
{
    const int Count = 3;
    const float Scale = 1.25f, Margin = 500;
    static readonly Vector2 Wind = new(-13, -4);

    readonly Transform[] _shades = new Transform[Count];

    protected override void OnCreate()
    {
        for (int i = 0; i < Count; i++)
        {
            SceneObject shade = Owner.AddChild("Shade");
            shade.Add(new SpriteRenderer { Sprite = Pictures.Get($"cloud {i}"), SortingLayer = SortingLayer.Effects, SortingOrder = 1 });
            shade.Transform.LocalScale = new Vector3(Scale, Scale, 1);
            _shades[i] = shade.Transform;
            shade.Transform.LocalPosition = new Vector3(island.X + island.Width * (i + Dice.Value) / Count, island.Y + island.Height * Dice.Value, 0);
        }
    }

    protected override void OnUpdate()
    {
        foreach (Transform shade in _shades)
        {
            Vector3 at = shade.LocalPosition + new Vector3(Wind * Time.Delta, 0);
            if (at.X < island.X - Margin) at = new Vector3(island.Max.X + Margin, island.Y + island.Height * Dice.Value, 0);
            shade.LocalPosition = at;
        }
    }
}
