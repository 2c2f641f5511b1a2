namespace Lanting;

/// <summary>Starts the game anew: builds its model.</summary>
public sealed class WelcomeSceneRequest : SceneRequest
{
    public override string SceneName => "Welcome";
    public override string LoaderSceneName => "SplashMirvane";
    public override float LoadingWeight => 0.4f;
    public Model? Model { get; private set; }

    public override IEnumerator LoadDuringSceneSwitch()
    {
        Const.isEnterGame = Const.islogin = false; // until the next log-in nothing may reach the server in this player's name
        HomeServer.Prepare();
        Model = new Model();
        UserIdLogger.Log();
        Progress = 0.7f;
        yield return null;
        Model.StartGame();
        Progress = 1;
        HasCompleted = true;
    }
}
