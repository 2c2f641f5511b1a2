namespace Lanting;

/// <summary>Starts the game anew: builds its model while the own server wakes up.</summary>
public sealed class WelcomeSceneRequest : SceneRequest
{
    const int TotalProcesses = 6;

    int _completedProcesses;

    public override string SceneName => "Welcome";
    public override string LoaderSceneName => "SplashMirvane";
    public override float LoadingWeight => 0.4f;
    public Model? Model { get; private set; }

    int CompletedProcesses
    {
        get => _completedProcesses;
        set
        {
            _completedProcesses = value;
            Progress = value / (float)TotalProcesses;
        }
    }

    public override IEnumerator LoadDuringSceneSwitch()
    {
        Const.isEnterGame = Const.islogin = false; // until the next log-in nothing may reach the server in this player's name
        HomeServer.Prepare();
        CompletedProcesses = 1;
        yield return null;
        Model = new Model();
        UserIdLogger.Log();
        CompletedProcesses = 4;
        yield return null;
        Model.StartGame();
        CompletedProcesses = TotalProcesses;
        HasCompleted = true;
    }
}
