/*
 * Plays a Guide step by step: Show displays the current step, OnUpdate watches it, and GoOn asks
 * the Guide to move on. A step can end by its text, its IsDone or a press on the button pointed
 * at; a reached Goal finishes the whole guide. What a step takes hold of, such as the camera, a
 * button or a building's move flag, is kept in fields and given back by LetGo.
 */
namespace Lanting;

/// <summary>Shows the guides that are made of steps.</summary>
public sealed class GuideView : TutorialView
{
    const float ScrollSeconds = 0.6f, SecondsToSearch = 3;

    IslandCameraOperator? _heldCamera;
    KVOBuilding? _deaf;
    Button? _pressed;
    bool _isSpeaking;
    /// <summary>
    /// The last moment at which the target was there; KeepPointing measures its patience from it.
    /// </summary>
    double _searching;

    new Guide? Tutorial => (Guide?)base.Tutorial;

    /// <summary>
    /// The popup's type name must equal Window, where null stands for no popup. A BuildingPopup
    /// must also show a building that the guide teaches, unless its Building is null.
    /// </summary>
    protected override bool CanShow => base.CanShow && CanShowOnIsland && Tutorial!.Step is { } step && TopPopup?.GetType().Name == step.Window
        && (TopPopup is not BuildingPopup { Building: { } building } || Tutorial.Teaches(building));

    public override void Initialize(Tutorial tutorial, GuideTools tools)
    {
        base.Initialize(tutorial, tools);
        tools.Pointer.ClickedBeside += OnClickedBeside;
        FinishIfReached();
    }

    public override void Deinitialize()
    {
        if (Tutorial != null) Tools.Pointer.ClickedBeside -= OnClickedBeside;
        base.Deinitialize();
    }

    protected override void Show()
    {
        GuideStep step = Tutorial!.Step!;
        // Show can come again for the same step; without this, GoOn would hang on the button twice
        // and run twice at one press.
        LetGo();
        _isSpeaking = true;
        Const.yindaofinish = false;
        step.Shown?.Invoke();
        RectTransform? frame = step.Frame?.Invoke(TopPopup!)?.Rect;
        if (frame != null) Tools.Pointer.ShowOnIsland_gaoguang(this, frame, 0, false);
        _searching = Time.UnscaledNow;
        PointAtTarget();
        // Last, because an empty line leads straight on.
        if (Tutorial.Text is { } text) Say(text, step.Side, step.IsTask ? null : GoOn, IsLow(frame), mayPress: step.MayPress || step.IsDone != null);
        else Hush();
        Tools.Dialog.Left = Tutorial is { IsOffer: true, Step.Window: null } lesson ? lesson.Finish : null;
    }

    /// <summary>Whoever closes the window that is being explained may meet others until he opens it again.</summary>
    protected override void Hide()
    {
        // Other views use Const.yindaofinish as well, so a Hide without a Show before it must not
        // touch it.
        if (_isSpeaking) (Const.yindaofinish, Tools.Dialog.Left) = (true, null);
        _isSpeaking = false;
        LetGo();
        base.Hide();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // This comes before CanShow is asked, so a goal reached behind a window counts too.
        FinishIfReached();
        if (Tutorial?.Step is not { } step || !CanShow) return;
        if (step.IsDone?.Invoke(Tutorial) == true) GoOn();
        else if (step.Points) KeepPointing(step);
    }

    /// <summary>What the hand points at may be gone: pulled down, carried off, finished early, or not there yet. Nobody is left before a dark screen.</summary>
    void KeepPointing(GuideStep step)
    {
        // A target last seen at 10 is looked for in each frame until 13. Then a lost building
        // stops the guide, while a missing button or part is passed over.
        if (Tools.Pointer.PointsFor(this) && (step.PointsAt == null || Tutorial!.HasGoal)) _searching = Time.UnscaledNow;
        else
        {
            LetGo();
            PointAtTarget();
            if (Time.UnscaledNow - _searching < SecondsToSearch) return;
            if (step.Press is { } part && TopPopup!.View.Find(part) == null) GuideStep.Miss(TopPopup, part);
            if (step.PointsAt == null) GoOn();
            else Tutorial!.Stop();
        }
    }

    void PointAtTarget()
    {
        GuideStep step = Tutorial!.Step!;
        if (step.PointsAt != null && Tutorial.FindBuilding()) PointAt(Tutorial.Building!);
        else if (step.Button is { } button) PointAt(Tools.HUDView.Reveal(button));
        else if (step.Press is { } part) PointAt(TopPopup!.View.Find(part)?.Rect);
    }

    void PointAt(RectTransform? target)
    {
        if (target?.Owner.IsActive != true) return;
        Tools.Pointer.Show(this, target, 0, clickableMask: Tutorial!.Step!.Window != null);
        // A press leads on only where neither LeadsTo nor Goal decides about the end.
        if (Tutorial!.LeadsTo != null || Tutorial.Goal != null) return;
        _pressed = target.Owner.Get<Button>();
        if (_pressed != null) _pressed.Clicked += GoOn;
    }

    void PointAt(KVOBuilding building)
    {
        bool isHeld = Tutorial!.Step!.IsHeld;
        Builder.TilesHidden = false;
        Tools.Pointer.ShowOnIsland(this, building.Owner, building.SpriteRenderer.Sprite, 0, true, isHeld);
        _heldCamera = SubscribedIsland!.CameraOperator;
        // LetGo takes this request back; if it stayed, the camera would go on ignoring the player.
        _heldCamera.PushDisableInputRequest(this);
        _heldCamera.ScrollTo(building.Owner, ScrollSeconds);
        if (!isHeld) return;
        _deaf = building;
        building.move = true;
    }

    /// <summary>What the last step held on to.</summary>
    void LetGo()
    {
        Tools.Pointer.Hide(this);
        if (_pressed != null) _pressed.Clicked -= GoOn;
        if (_heldCamera.Exists()) _heldCamera.PopDisableInputRequest(this);
        if (_deaf != null) _deaf.move = false;
        (_pressed, _heldCamera, _deaf) = (null, null, null);
    }

    void GoOn() => Tutorial?.GoOn();

    void OnClickedBeside(object? owner)
    {
        // The Pointer is shared by the guides, so a tap beside another view's target is ignored.
        if (owner == this && Tutorial is { IsOffer: true, Step.Window: null } lesson) lesson.Finish();
    }

    void FinishIfReached()
    {
        if (Tutorial is { Goal: { } isThere } guide && isThere()) guide.Finish();
    }

    /// <summary>
    /// On a screen 1000 high a centre at 440 is low and one at 460 is not.
    /// </summary>
    static bool IsLow(RectTransform? part) => part != null && part.WorldArea.Center.Y < Screen.Height * 0.45f;
}
