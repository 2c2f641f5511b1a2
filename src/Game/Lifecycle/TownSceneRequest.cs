namespace Lanting;

/// <summary>Opens a town whose game stands ready.</summary>
public abstract class TownSceneRequest(Model model) : SceneRequest
{
    public override float LoadingWeight => 0.4f;
    public Model Model => model;

    public override IEnumerator LoadDuringSceneSwitch()
    {
        yield return null;
        Progress = 1;
        HasCompleted = true;
    }
}

/// <summary>The player's own.</summary>
public sealed class GameSceneRequest(Model model) : TownSceneRequest(model)
{
    public override string SceneName => "Game";
}

/// <summary>A friend's; its game was built from the friend's save.</summary>
public sealed class OtherGameSceneRequest(Model model) : TownSceneRequest(model)
{
    public override string SceneName => "FriendGame";
}
