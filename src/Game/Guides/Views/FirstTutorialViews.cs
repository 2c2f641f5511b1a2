/*
 * Plays the welcome, the first road and the ribbon of the first home. Texts and pointing come from
 * StepTutorialView. The road guide also listens to the island's RoadBuilder and ends when a home
 * has its road. The ribbon guide adds a clock that holds back its last text.
 */
namespace Lanting;

using static AdvisorPositionType;

public sealed class StartTutorialView : StepTutorialView
{
    /// <summary>
    /// The last step has a text and so is no IsEnd step: the guide ends through TextShown, not
    /// through Show.
    /// </summary>
    protected override GuideStep[] Steps(GuideTools tools) =>
    [
        new("tutorial.welcome_to_island", Right),
        new("tutorial.build_city_and_flourish", Left),
        new("tutorial_lets_go", Right),
        new("tutorial_dashijie1", Left),
        new("tutorial_dashijie2", Left)
    ];
}

public sealed class BuildRoadTutorialView : StepTutorialView
{
    RoadBuilder? _roadBuilder;

    protected override GuideStep[] Steps(GuideTools tools) =>
    [
        new("tutorial_build_road1", Left),
        new("tutorial_build_road2", Right),
        new("tutorial_build_road3", Left),
        new("tutorial_build_road4", Right),
        new() { Target = () => tools.HUDView.Reveal("Roads") }
    ];

    public override void Initialize(Tutorial tutorial, GuideTools tools)
    {
        base.Initialize(tutorial, tools);
        // A home may have its road already, and then the guide need not wait for another one.
        FinishIfReached();
    }

    public override void Deinitialize()
    {
        Follow(null);
        base.Deinitialize();
    }

    protected override void OnIslandChanged(IsometricIsland? island)
    {
        Follow(island?.RoadBuilder);
        base.OnIslandChanged(island);
    }

    void Follow(RoadBuilder? roadBuilder)
    {
        if (_roadBuilder != null) _roadBuilder.RoadBuiltEvent -= OnRoadBuilt;
        _roadBuilder = roadBuilder;
        if (roadBuilder != null) roadBuilder.RoadBuiltEvent += OnRoadBuilt;
    }

    void OnRoadBuilt(Road road) => FinishIfReached();

    void FinishIfReached()
    {
        // A road that reaches no home leaves the guide open.
        if (SubscribedIsland?.BuildingsOnIsland.Exists(building => building is KVOResidentialBuilding { HasRoad: true }) == true) Tutorial?.Finish();
    }
}

/// <summary>The ribbon of the first home.</summary>
public sealed class JianCaiTutorialView : StepTutorialView
{
    const float CelebrationSeconds = 3;

    double? _opened;

    protected override GuideStep[] Steps(GuideTools tools) =>
    [
        new("tutorial_jiancai1", Left),
        new("tutorial_jiancai2", Right),
        new("tutorial_jiancai3", Left),
        new() { Shown = LetThemIn, PointsAtBuilding = true, IsDone = HasBeenCelebrated },
        new("tutorial_jiancai4", Left) { Shown = LetThemIn }
    ];

    public override void Initialize(Tutorial tutorial, GuideTools tools)
    {
        // Reset before the base call, so that no step can be shown with the time of an earlier
        // run.
        _opened = null;
        base.Initialize(tutorial, tools);
    }

    protected override void PointAt(KVOBuilding building)
    {
        // Once the ribbon is cut, showing the step again must not bring back the hand.
        if (_opened == null) base.PointAt(building);
    }

    /// <summary>Nobody talks while the ribbon flies and the first people move in.</summary>
    bool HasBeenCelebrated()
    {
        if (Tutorial!.Building is not { State: BuildingState.Normal } home || !home.Exists()) return false;
        // The first call that finds the home Normal drops the hand and notes the time. Noted at
        // 10, it gives false up to 13 and true after that.
        if (_opened == null) LetGo();
        _opened ??= Time.Now;
        return Time.Now - _opened > CelebrationSeconds;
    }

    /// <summary>From here on the player needs no opening guide on another machine either.</summary>
    static void LetThemIn()
    {
        Builder.TilesHidden = false;
        // This runs at each showing of the step, so the value is written only when it differs.
        if (GameInfo.IsTutorialHide != 2) GameInfo.IsTutorialHide = 2;
    }
}
