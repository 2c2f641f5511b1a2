/*
 * Drifts a few large, soft cloud sprites across the island rectangle with a constant wind.
 * OnCreate makes them as children and scatters them, and OnUpdate moves them. The exact positions
 * live in _places; Show copies one to its transform only when the two are far enough apart, so
 * what is drawn may lag a little behind.
 */
namespace Lanting;

/// <summary>Shades of clouds that wander slowly over the whole island.</summary>
public sealed class CloudShades(RectF island) : Component
{
    const int Count = 3;
    const float Scale = 1.25f, Margin = 500;
    static readonly Vector2 Wind = new(-13, -4);

    /// <summary>Their edges are so soft that nobody sees single steps, and between them nothing has to be painted anew.</summary>
    const float Step = 4;

    readonly Transform[] _shades = new Transform[Count];
    readonly Vector2[] _places = new Vector2[Count];

    protected override void OnCreate()
    {
        for (int i = 0; i < Count; i++)
        {
            SceneObject shade = Owner.AddChild("Shade");
            shade.Add(new SpriteRenderer { Sprite = Pictures.Get($"cloud {i}"), SortingLayer = SortingLayer.Effects, SortingOrder = 1 });
            shade.Transform.LocalScale = new Vector3(Scale, Scale, 1);
            _shades[i] = shade.Transform;
            // Each shade starts in its own third of the width: for i = 1 and a throw of 0.5, X
            // lies at (1 + 0.5) / 3, half the width.
            _places[i] = new Vector2(island.X + island.Width * (i + Dice.Value) / Count, island.Y + island.Height * Dice.Value);
            Show(i);
        }
    }

    protected override void OnUpdate()
    {
        for (int i = 0; i < Count; i++)
        {
            _places[i] += Wind * Time.Delta;
            // The wind blows towards negative X, so the left edge is the one to test.
            if (_places[i].X < island.X - Margin) _places[i] = new Vector2(island.Max.X + Margin, island.Y + island.Height * Dice.Value);
            Show(i);
        }
    }

    void Show(int shade)
    {
        Vector3 place = new(_places[shade], 0);
        // The wind covers about 13.6 units a second, so a transform is written about every 0.3
        // seconds.
        if (Vector3.Distance(_shades[shade].LocalPosition, place) >= Step) _shades[shade].LocalPosition = place;
    }
}
