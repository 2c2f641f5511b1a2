namespace Lanting;

/// <summary>What a road agent's scene object carries besides its class.</summary>
public sealed record RoadAgentParts(MovingAgentLooks Looks, MovingAgentSprite[] Sprites, GridTileIconManager Icons)
{
    const float Width = 40, Height = 34;

    /// <param name="framesPerSecond">0 for pictures that stand still.</param>
    public static RoadAgentParts Create(SceneObject owner, MovingAgentSprite[] sprites, float framesPerSecond = 0)
    {
        SceneObject picture = owner.AddChild("Picture");
        SpriteRenderer renderer = picture.Add(new SpriteRenderer());
        AnimatedSprite? animation = framesPerSecond > 0 ? picture.Add(new AnimatedSprite(renderer, sprites[0].Sprites) { FPS = framesPerSecond }) : null;

        // Signs keep their height over the agent, whatever its picture does. The box only measures.
        SceneObject icons = owner.AddChild("Icons");
        icons.Add(new BoxCollider { Size = new Vector2(Width, Height), Enabled = false });
        return new RoadAgentParts(new MovingAgentLooks(renderer, animation), sprites, icons.Add<GridTileIconManager>());
    }
}
