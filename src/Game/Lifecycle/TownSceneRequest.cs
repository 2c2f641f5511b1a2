namespace Lanting;

/// <summary>Opens the scene of a town.</summary>
/// <param name="prepare">Builds the town, once the scene before is gone. None where it stands ready.</param>
public abstract class TownSceneRequest(Model model, Action? prepare) : SceneRequest
{
    public override float LoadingWeight => 0.4f;
    public Model Model => model;

    public override IEnumerator LoadDuringSceneSwitch()
    {
        yield return null;
        prepare?.Invoke();
        Progress = 1;
        HasCompleted = true;
    }
}

/// <summary>The player's own.</summary>
public sealed class GameSceneRequest(Model model, Action? prepare = null) : TownSceneRequest(model, prepare)
{
    public override string SceneName => "Game";

    /// <summary>The player has just logged in, and wants to see the street that he left.</summary>
    public bool IsArrival { get; init; }
}

/// <summary>A friend's; it is built from the friend's save.</summary>
public sealed class OtherGameSceneRequest(Model model, Action? prepare = null) : TownSceneRequest(model, prepare)
{
    public override string SceneName => "FriendGame";
}
