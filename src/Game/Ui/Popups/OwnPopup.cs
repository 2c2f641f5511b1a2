namespace Lanting;

/// <summary>A popup that only the player's own town has. One that a guest can open, too, knows no more than a <see cref="Town"/>.</summary>
public abstract class OwnPopup(SceneObject box, in Place view) : Popup(box, view)
{
    protected Game Game { get; private set; } = null!;

    public sealed override void Initialize(Town town) => Initialize((Game)town);

    public virtual void Initialize(Game game)
    {
        base.Initialize(game);
        Game = game;
    }
}
