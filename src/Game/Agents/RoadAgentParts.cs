namespace Lanting;

/// <summary>What a road agent's scene object carries besides its class.</summary>
public sealed record RoadAgentParts(MovingAgentLooks Looks, MovingAgentSprite[] Sprites, GridTileIconManager Icons)
{
    const float Width = 40, Height = 34;

    public static RoadAgentParts Create(SceneObject owner, Renderer renderer, params MovingAgentSprite[] sprites)
    {
        owner.AddChild("Picture").Add(renderer);

        // Signs keep their height over the agent, whatever its picture does. The box only measures.
        SceneObject icons = owner.AddChild("Icons");
        icons.Add(new BoxCollider { Size = new Vector2(Width, Height), Enabled = false });
        return new RoadAgentParts(new MovingAgentLooks(renderer), sprites, icons.Add<GridTileIconManager>());
    }
}
