namespace Lanting;

/// <summary>What a road agent's scene object carries besides its class.</summary>
public sealed record RoadAgentParts(MovingAgentLooks Looks, MovingAgentSprite[] Sprites, GridTileIconManager Icons)
{
    const float Width = 40, Height = 34;

    /// <param name="stepsPerSecond">0 for who moves by himself or stands still.</param>
    public static RoadAgentParts Create(SceneObject owner, Renderer renderer, MovingAgentSprite[] sprites, float stepsPerSecond = 0)
    {
        SceneObject picture = owner.AddChild("Picture");
        picture.Add(renderer);
        AnimatedSprite? animation = stepsPerSecond > 0 && renderer is SpriteRenderer shown ? picture.Add(new AnimatedSprite(shown, sprites[0].Sprites) { FPS = stepsPerSecond }) : null;

        // Signs keep their height over the agent, whatever its picture does. The box only measures.
        SceneObject icons = owner.AddChild("Icons");
        icons.Add(new BoxCollider { Size = new Vector2(Width, Height), Enabled = false });
        return new RoadAgentParts(new MovingAgentLooks(renderer, animation), sprites, icons.Add<GridTileIconManager>());
    }
}
