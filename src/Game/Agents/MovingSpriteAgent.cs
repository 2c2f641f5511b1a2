namespace Lanting;

/// <summary>An agent drawn in the world, perhaps animated and with further parts.</summary>
public abstract class MovingSpriteAgent(MovingAgentLooks looks, MovingAgentSprite[] sprites) : MovingAgent(sprites)
{
    protected Renderer Renderer => looks.Renderer;

    /// <summary>Lifts the picture alone: signs over an agent must stay readable.</summary>
    protected void Rock(float units) => looks.Renderer.Transform.LocalPosition = new Vector3(0, units, 0);

    protected override void SetSprites(MovingAgentSprite set)
    {
        if (looks.Animation != null) looks.Animation.ReplaceSprites(set.Sprites);
        else if (looks.Renderer is SpriteRenderer picture) picture.Sprite = set.Sprites[0];
        Transform shown = looks.Renderer.Transform;
        float width = MathF.Abs(shown.LocalScale.X);
        shown.UpdateLocalScaleX(set.IsFlipped ? -width : width);
        for (int i = 0; i < looks.Parts.Length; i++) looks.Parts[i].SetSprites(set.ChildSprites[i]);
    }

    protected override void SetAlpha(float alpha) => looks.Renderer.UpdateColorAlpha(alpha);
}

/// <summary>What an agent is drawn with.</summary>
public sealed record MovingAgentLooks(Renderer Renderer, AnimatedSprite? Animation = null, params ChildSpriteRenderer[] Parts);
