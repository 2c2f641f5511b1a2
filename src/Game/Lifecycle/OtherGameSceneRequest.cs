namespace Lanting;

/// <summary>Opens a friend's town; its game was built from the friend's save.</summary>
public sealed class OtherGameSceneRequest(Model model) : SceneRequest
{
    public override string SceneName => "FriendGame";
    public override float LoadingWeight => 0.4f;
    public Model Model { get; } = model;

    public override IEnumerator LoadDuringSceneSwitch()
    {
        yield return null;
        Progress = 1;
        HasCompleted = true;
    }
}
