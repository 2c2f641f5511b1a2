namespace Lanting;

/// <summary>Opens the town of a game that stands ready.</summary>
public sealed class GameSceneRequest(Model model) : SceneRequest
{
    public override string SceneName => "Game";
    public override float LoadingWeight => 0.4f;
    public Model Model { get; } = model;

    public override IEnumerator LoadDuringSceneSwitch()
    {
        yield return null;
        Progress = 1;
        HasCompleted = true;
    }
}
