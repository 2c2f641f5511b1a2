namespace Lanting;

/// <summary>Shows a guide that is written as a list of steps.</summary>
public abstract class StepTutorialView : TutorialView
{
    const float ScrollSeconds = 0.6f;

    GuideStep[] _steps = [];
    IslandCameraOperator? _heldCamera;
    bool _isSpeaking;

    protected new StepTutorial? Tutorial => (StepTutorial?)base.Tutorial;

    protected override bool CanShow => base.CanShow && CanShowOnIsland && Step is { } step && TopPopup?.GetType().Name == step.Window
        && (TopPopup is not BuildingPopup { Building: { } building } || Tutorial!.Explains(building));

    GuideStep? Step => Tutorial is { State: > 0 } tutorial && tutorial.State <= _steps.Length ? _steps[tutorial.State - 1] : null;

    public override void Initialize(Tutorial tutorial, GuideTools tools)
    {
        _steps = Steps(tools);
        base.Initialize(tutorial, tools);
        if (Tutorial is FeatureTutorial { IsOutdated: true }) Tutorial.Finish();
    }

    /// <summary>In order; the last one of most guides is silent and only lets the player go.</summary>
    protected abstract GuideStep[] Steps(GuideTools tools);

    protected override void Show()
    {
        GuideStep step = Step!;
        LetGo();
        bool isFirst = Tutorial!.State == 1, isLast = Tutorial.State == _steps.Length;
        if (isFirst) Const.renwuxiaoshi = false;
        _isSpeaking = !isLast;
        Const.yindaofinish = isLast;
        step.Shown?.Invoke();
        RectTransform? frame = step.Frame?.Invoke();
        if (step.Text is { } text) Say(text, step.Side, step.IsTask ? null : OnContinueClicked, step.Shade, IsLow(frame), keepsTaps: frame != null && !step.IsTask);
        else Hush();
        if (frame != null) Tools.Pointer.ShowOnIsland_gaoguang(this, frame, 0, false);
        if (step.Target is { } target) Tools.Pointer.Show(this, target(), 0, true);
        if (step.PointsAtBuilding && Tutorial.FindBuilding()) PointAt(Tutorial.Building!);
        // Left open it would keep all others waiting.
        if (isLast && step.IsEnd) Tutorial.Finish();
    }

    /// <summary>Whoever closes the window that is being explained may meet others until he opens it again.</summary>
    protected override void Hide()
    {
        if (_isSpeaking) Const.yindaofinish = true;
        _isSpeaking = false;
        LetGo();
        base.Hide();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Tutorial != null && Step?.IsDone is { } isDone && CanShow && isDone()) Tutorial.GoTo(Tutorial.State + 1);
    }

    /// <summary>The building is to be held, not tapped.</summary>
    protected virtual bool IsHeld => false;

    protected virtual void PointAt(KVOBuilding building)
    {
        Tools.Pointer.ShowOnIsland(this, building.Owner, building.SpriteRenderer.Sprite, 0, true, IsHeld);
        _heldCamera = SubscribedIsland!.CameraOperator;
        _heldCamera.PushDisableInputRequest(this);
        _heldCamera.ScrollTo(building.Owner, ScrollSeconds);
    }

    /// <summary>What the last step held on to.</summary>
    protected virtual void LetGo()
    {
        Tools.Pointer.Hide(this);
        if (_heldCamera.Exists()) _heldCamera.PopDisableInputRequest(this);
        _heldCamera = null;
    }

    /// <summary>A named part of the open window.</summary>
    protected RectTransform? Part(string name) => TopPopup?.View.Find(name)?.Rect;

    /// <summary>What a building gives stands in the first line of its window.</summary>
    protected RectTransform? FirstFact() => Part("Words/Information")?.Owner.Child(0).Rect;

    void OnContinueClicked() => Tutorial?.TextShown();

    static bool IsLow(RectTransform? part) => part != null && part.WorldArea.Center.Y < Screen.Height * 0.45f;
}
