namespace Lanting;

/// <summary>Leads a started game to a stage, with and without a window.</summary>
public sealed class StageDirector(Stage stage) : Component
{
    public bool HasSettled { get; private set; }

    public static Model? RunningModel => Loader.LastSceneRequest switch
    {
        WelcomeSceneRequest request => request.Model,
        GameSceneRequest request => request.Model,
        OtherGameSceneRequest request => request.Model,
        _ => null
    };

    /// <summary>The scene is there, uncovered, its island too.</summary>
    public static bool Stands(string scene) =>
        !Loader.IsLoading && Scenes.Active.Name == scene && !(CinematicEffect.IsAvailable && CinematicEffect.Instance.IsShowing);

    public static void EnterTown() => Loader.LoadScene(new GameSceneRequest(RunningModel!));

    /// <summary>Begins a game and the way to the stage.</summary>
    public static StageDirector Begin(Stage stage)
    {
        stage.Prepare();
        Shanping.StartGame();
        return Lead(stage);
    }

    public static StageDirector Lead(Stage stage)
    {
        SceneObject owner = new("Director");
        StageDirector director = owner.Add(new StageDirector(stage));
        owner.SetParent(Scenes.Always.Root);
        return director;
    }

    protected override void OnStart() => Run(LeadToStage());

    IEnumerator LeadToStage()
    {
        yield return Wait.Until(() => Stands("Welcome"));
        if (stage.Scene != "Welcome")
        {
            EnterTown();
            yield return Wait.Until(() => Stands(stage.Scene));
        }
        yield return stage.Show(RunningModel!);
        yield return Wait.RealSeconds(stage.SecondsToSettle);
        HasSettled = true;
    }
}
