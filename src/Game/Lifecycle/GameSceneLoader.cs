namespace Lanting;

/// <summary>Leaves a town: its island takes no more touches, not even of fingers that are already down.</summary>
public sealed class GameSceneLoader(EventSystem events) : SceneLoader
{
    protected override void OnStartLoading() => events.Enabled = false;
}
