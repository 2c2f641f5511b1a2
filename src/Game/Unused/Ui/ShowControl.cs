namespace Lanting;

/// <summary>Shows one object exactly while another is shown.</summary>
public sealed class ShowControl(SceneObject leader, SceneObject follower) : Component
{
    protected override void OnUpdate()
    {
        if (follower.Active != leader.Active) follower.Active = leader.Active;
    }
}
