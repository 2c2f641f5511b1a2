namespace Lanting;

/// <summary>Starts the game anew: builds its model and gives the server a moment to confirm the time.</summary>
public sealed class WelcomeSceneRequest : SceneRequest
{
    const int TotalProcesses = 6;
    const float ServerTimeoutSeconds = 2;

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
        HttpCall? serverTime = AntiCheatDateTime.HasServerAnswered ? null : Http.Head(MyGameServer.serverLogin, ServerTimeoutSeconds);
        CompletedProcesses = 1;
        yield return null;
        Model = new Model();
        UserIdLogger.Log();
        CompletedProcesses = 4;
        yield return null;
        Model.StartGame();
        CompletedProcesses = 5;
        yield return serverTime;
        if (serverTime is { IsOk: true, Date: { } date }) AntiCheatDateTime.ConfirmByServer(date);
        CompletedProcesses = TotalProcesses;
        HasCompleted = true;
    }
}
