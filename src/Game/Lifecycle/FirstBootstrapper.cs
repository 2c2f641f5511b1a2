namespace Lanting;

/// <summary>Shows the first light, prepares what lives as long as the program, then asks for the welcome scene.</summary>
public sealed class FirstBootstrapper : Component
{
    public static IEnumerator Build(SceneObject root)
    {
        TitleScenery.FirstLight(Ui.Canvas(root, "Dusk", CanvasOrder.Fade));
        root.Add<FirstBootstrapper>();
        yield break;
    }

    public void StartGame()
    {
        SceneObject program = new("Program");
        program.Add<FPSLimiter>();
        program.Add<AudioPlaybackEngine>();
        ExceptionReporter exceptionReporter = program.Add<ExceptionReporter>();
        program.SetParent(Scenes.Always.Root);
        exceptionReporter.Initialize();
        Loader.LoadScene(new WelcomeSceneRequest());
    }

    protected override void OnStart() => StartGame();
}
