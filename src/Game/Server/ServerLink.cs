namespace Lanting;

/// <summary>
/// Carries the client of the game's server through all scenes: its timers, and the last words before the window closes. The own town
/// says them itself, once its last save is made: what the server has mustn't be an earlier one.
/// </summary>
sealed class ServerLink : Component
{
    public static ServerLink Instance => Scenes.Always.Root.Get<ServerLink>() ?? Scenes.Always.Root.Add<ServerLink>();

    public void AfterReal(float seconds, Action call) => Run(Wait(seconds, call));

    protected override void OnPause(bool paused)
    {
        if (paused) OnQuit();
    }

    protected override void OnQuit()
    {
        if (Scenes.FindFirst<GameBootstrapper>() is not { IsOpen: true }) MyGameServer.SendEverything();
    }

    static IEnumerator Wait(float seconds, Action call)
    {
        yield return Lanting.Engine.Wait.RealSeconds(seconds);
        call();
    }
}
