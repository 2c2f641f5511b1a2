/*
 * Binds one tutorial at a time to the shared dialog and pointer. Initialize subscribes to the
 * tutorial, popups, map and islands, and their events lead to a fresh check of CanShow, then to
 * the subclass's Show. OnUpdate watches what is polled here instead: covers that come and go, and
 * silences that run out. Deinitialize undoes all subscriptions, and Initialize calls it first, so
 * a view can be given another tutorial. Tools.Speaker tells which view's text is in the dialog.
 */
namespace Lanting;

/// <summary>Shows a guide: keeps in step with it, and out of sight while something covers what it speaks of.</summary>
public abstract class TutorialView : Component
{
    /// <summary>Seconds of silence after somebody else has spoken.</summary>
    const double Breath = 1.5;

    /// <summary>
    /// The cover as OnUpdate last handled it; a difference from IsCovered marks the change.
    /// </summary>
    bool _wasCovered;
    /// <summary>
    /// A moment on the unscaled clock, in seconds; 0 means that no silence is running.
    /// </summary>
    double _silentUntil;

    protected Tutorial? Tutorial { get; private set; }
    protected GuideTools Tools { get; private set; } = null!;
    protected IsometricIsland? SubscribedIsland { get; private set; }

    /// <summary>The view has a guide, and that isn't finished.</summary>
    protected virtual bool CanShow => Tutorial is { IsCompleted: false };

    protected bool CanShowOnIsland => !Tools.WorldMap.IsVisible && SubscribedIsland is { CinematicPlaying: false } && !IsCovered && Time.UnscaledNow >= _silentUntil;
    protected Popup? TopPopup => Tools.PopupManagerView.TopPopup;

    /// <summary>Clouds, a message or somebody's talk lie over the town.</summary>
    static bool IsCovered => CinematicEffect.IsAvailable && CinematicEffect.Instance.IsShowing || Panel.IsAnyShown || TalkView.IsAvailable && TalkView.Instance.IsTalking;

    public bool Shows(Tutorial tutorial) => Tutorial == tutorial;

    public virtual void Initialize(Tutorial tutorial, GuideTools tools)
    {
        // Has to run before the fields are replaced, since it unsubscribes from the old tutorial
        // and tools.
        Deinitialize();
        (Tutorial, Tools, _wasCovered, _silentUntil) = (tutorial, tools, IsCovered, SilenceOf(tutorial));
        tutorial.StateChangedEvent += OnStateChanged;
        tools.PopupManagerView.PopupShownEvent += OnPopupShown;
        tools.PopupManagerView.PopupHiddenEvent += OnPopupHidden;
        tools.WorldMap.VisibilityChangedEvent += OnVisibilityChanged;
        tools.IslandsManagerView.IslandChangedEvent += OnIslandChanged;
        OnIslandChanged(IsometricIsland.Current);
        // Needed when there is no current island, because OnIslandChanged then returns before it
        // refreshes.
        UpdateTutorialVisibility();
    }

    public virtual void Deinitialize()
    {
        // Tools is null until Initialize, and OnDestroy may come before that, so nothing below may
        // run without a tutorial.
        if (Tutorial == null) return;
        Hide();
        Tutorial.StateChangedEvent -= OnStateChanged;
        Tools.PopupManagerView.PopupShownEvent -= OnPopupShown;
        Tools.PopupManagerView.PopupHiddenEvent -= OnPopupHidden;
        Tools.WorldMap.VisibilityChangedEvent -= OnVisibilityChanged;
        Tools.IslandsManagerView.IslandChangedEvent -= OnIslandChanged;
        if (SubscribedIsland != null) SubscribedIsland.CinematicPlayingChangedEvent -= OnVisibilityChanged;
        // Quit or stopped half-way, it must not keep the town silent.
        Const.yindaofinish = true;
        (Tutorial, SubscribedIsland) = (null, null);
    }

    public void UpdateTutorialVisibility()
    {
        if (Tutorial == null) return;
        Hide();
        TryShow();
    }

    protected abstract void Show();

    protected virtual void Hide()
    {
        Hush();
        Tools.Pointer.Hide(this);
    }

    protected void Hush()
    {
        // The dialog is shared: a view that isn't speaking must not close another one's text.
        if (Tools.Speaker != this) return;
        Tools.Dialog.Hide();
        Tools.Pointer.Floor = 0;
        Tools.Speaker = null;
    }

    /// <param name="read">A click goes on; without it the text stays until the step ends.</param>
    /// <param name="raised">Over the upper half, because the lower one is spoken of.</param>
    /// <param name="mayPress">What the text speaks of can be pressed meanwhile.</param>
    protected void Say(string key, AdvisorPositionType side, Action? read, bool raised = false, bool mayPress = false)
    {
        ILocalizedString text = Localization.Key(key);
        if (TutorialDialog.IsLeftOut(text)) Hush();
        else (Tools.Speaker, Tools.Pointer.Floor) = (this, raised ? 0 : TutorialDialog.SheetTop);
        // The third argument is true only if there is a click action and mayPress is off. No
        // action gives false, false; an action alone true, true; an action with mayPress false,
        // true.
        Tools.Dialog.Show(text, side, read != null && !mayPress, read != null, read, raised);
    }

    protected void TryShow()
    {
        if (CanShow) Show();
    }

    protected virtual void OnStateChanged()
    {
        // With a pause of 2 at second 10, the step is hidden and CanShowOnIsland fails until 12,
        // when OnUpdate shows it. Without a pause the new step is shown over the old one, with no
        // Hide between.
        _silentUntil = SilenceOf(Tutorial!);
        if (_silentUntil > 0) UpdateTutorialVisibility();
        else TryShow();
    }

    protected virtual void OnPopupShown(Popup popup) => UpdateTutorialVisibility();
    protected virtual void OnPopupHidden(Popup popup) => UpdateTutorialVisibility();

    protected virtual void OnIslandChanged(IsometricIsland? island)
    {
        // The old island is released first, or its cinematics would go on refreshing this view.
        if (SubscribedIsland != null) SubscribedIsland.CinematicPlayingChangedEvent -= OnVisibilityChanged;
        SubscribedIsland = island;
        if (island == null) return;
        island.CinematicPlayingChangedEvent += OnVisibilityChanged;
        UpdateTutorialVisibility();
    }

    protected override void OnUpdate()
    {
        if (Tutorial == null) return;
        if (Tools.Speaker == this) Tools.PopupManagerView.Disturb();
        // True in the first frame after a silence has run out; the next assignment then sets it to
        // 0, so it fires once.
        bool isRested = _silentUntil > 0 && Time.UnscaledNow >= _silentUntil;
        if (IsCovered == _wasCovered && !isRested) return;
        // If the cover lifts at second 20, the view stays silent until 21.5. A cover that arrives
        // sets 0 and so ends a running pause; the breath after it takes over.
        _silentUntil = _wasCovered && !IsCovered ? Time.UnscaledNow + Breath : 0;
        _wasCovered = IsCovered;
        UpdateTutorialVisibility();
    }

    protected override void OnDestroy() => Deinitialize();

    static double SilenceOf(Tutorial tutorial) => tutorial.Pause > 0 ? Time.UnscaledNow + tutorial.Pause : 0;

    void OnVisibilityChanged(bool changed) => UpdateTutorialVisibility();
}
