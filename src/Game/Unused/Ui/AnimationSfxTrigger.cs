namespace Lanting;

/// <summary>The sounds that belong to moments of an animation; silent while its view is away.</summary>
public sealed class AnimationSfxTrigger : Component
{
    bool _active = true;

    public void SetActive(bool active) => _active = active;

    public void TriggerSfx(Clip clip)
    {
        if (_active) AudioManager.Play(clip);
    }
}
