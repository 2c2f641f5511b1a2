namespace Lanting;

/// <summary>Leads a started game to a stage, with and without a window.</summary>
public sealed class StageDirector(Stage stage) : Component
{
    public bool HasSettled { get; private set; }

    public static Model? RunningModel => Loader.LastSceneRequest switch
    {
        WelcomeSceneRequest request => request.Model,
        TownSceneRequest request => request.Model,
        _ => null
    };

    /// <summary>The scene is there, uncovered, its island too.</summary>
    public static bool Stands(string scene) =>
        !Loader.IsLoading && Scenes.Active.Name == scene && !(CinematicEffect.IsAvailable && CinematicEffect.Instance.IsShowing);

    /// <summary>Agrees, logs in and steps ashore on the first island, as a player would.</summary>
    /// <param name="guided">The advisor leads the way: her hand keeps everything else out of reach.</param>
    public static void EnterTown(bool guided = false)
    {
        EnterMap(guided);
        Begin(OpenFirstIsland());
    }

    /// <summary>The same as far as the map.</summary>
    public static void EnterMap(bool guided = false)
    {
        if (!guided) DeclineGuides();
        Begin(EnterMapSteps());
    }

    /// <summary>The next town to be entered belongs to somebody who has seen it all.</summary>
    public static void DeclineGuides() => Begin(DeclineGuidesSteps());

    static IEnumerator DeclineGuidesSteps()
    {
        yield return Wait.Until(() => Const.isEnterGame);
        GameInfo.IsTutorialHide = 2;
        yield return Wait.Until(() => RunningModel?.Game is { OwnTown.Stands: true });
        StorageDictionary guides = StorageController.GameRoot.GetStorageDict("TutorialManager");
        guides.Set("HasQuit", true);
        foreach (int lesson in new[] { 1, 2, 3, 4, 5, 6, 7, 8, 18, 19, 20, 21, 22, 23 }) guides.GetStorageDict($"{lesson}").Set("IsCompleted", true);
        Scenes.FindFirst<HUDArrivals>()?.Bring();
    }

    static void Begin(IEnumerator steps)
    {
        SceneObject owner = new("Guest");
        Guest guest = owner.Add<Guest>();
        owner.SetParent(Scenes.Always.Root);
        guest.Run(steps);
    }

    static IEnumerator OpenFirstIsland()
    {
        yield return Wait.Until(() => RunningModel?.Game?.OwnTown.Stands == true);
        if (!Whereabouts.Island.IsValid()) RunningModel!.Game!.IslandsManager.OpenIsland(IslandId.Island01);
    }

    static IEnumerator EnterMapSteps()
    {
        WelcomeView welcome = Scenes.FindFirst<WelcomeView>()!;
        Scenes.FindObject("Agree")!.Need<Toggle>().IsOn = true;
        SDKControl.SDKInit();
        yield return Wait.Until(() => SDKControl.IsInit);
        yield return Insist(welcome.OnLoginClick, () => Const.islogin);
        yield return Insist(welcome.OnPlayClick, () => Loader.IsLoading || !welcome.Exists());
    }

    /// <summary>On a busy machine the server may answer too late: a player would click again.</summary>
    static IEnumerator Insist(Action click, Func<bool> done)
    {
        while (!done())
        {
            click();
            double patience = Time.UnscaledNow + 10;
            yield return Wait.Until(() => done() || Time.UnscaledNow > patience);
        }
    }

    sealed class Guest : Component;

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
        if (stage.Scene == "Map")
        {
            EnterMap(stage.IsGuided);
            yield return Wait.Until(() => Stands("Game"));
        }
        else if (stage.Scene != "Welcome")
        {
            EnterTown(stage.IsGuided);
            yield return Wait.Until(() => Stands(stage.Scene) && IsometricIsland.Current != null);
        }
        yield return stage.Show(RunningModel!);
        yield return Wait.RealSeconds(stage.SecondsToSettle);
        HasSettled = true;
    }
}
