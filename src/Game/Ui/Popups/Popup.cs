namespace Lanting;

/// <summary>
/// The base of every popup. One instance of each class stands hidden in the scene and shows one request after the other.
/// Its content stands in <see cref="View"/>: a subclass lays it out in its constructor, takes its managers in
/// <see cref="Initialize"/> and fills itself in <see cref="Open"/>. A popup that is closing counts as closed.
/// </summary>
public abstract class Popup : Component
{
    const float OpenSeconds = 0.25f, CloseSeconds = 0.15f;

    static readonly Vector3 Small = new(0.86f, 0.86f, 1);
    static readonly Curve Overshoot = Curves.Of((0, 0, 0, 3), (0.62f, 1.2f, 0, 0), (1, 1, 0, 0));

    readonly CanvasGroup _group;
    readonly Tweener _openTweener, _closeTweener;
    PopupRequest? _request;
    string _lastScreenName = "";

    /// <summary>The popup itself covers the canvas; what the player sees is the view in it.</summary>
    protected Popup(SceneObject box, in Place view)
    {
        View = Ui.Box(box, "View", view);
        _group = View.Add(new CanvasGroup());
        _openTweener = View.Add(new Tweener(
            new TransformScaleTweenerTrack(View.Transform) { From = Small, To = Vector3.One, Duration = OpenSeconds, Curve = Overshoot },
            new CanvasGroupAlphaTweenerTrack(_group) { From = 0, To = 1, Duration = OpenSeconds / 2 }));
        _closeTweener = View.Add(new Tweener(
            new TransformScaleTweenerTrack(View.Transform) { DynamicFrom = true, To = Small, Duration = CloseSeconds },
            new CanvasGroupAlphaTweenerTrack(_group) { DynamicFrom = true, To = 0, Duration = CloseSeconds }));
        _openTweener.FinishedPlaying += _ =>
        {
            Opened();
            OpenCloseTweenerStoppedPlayingEvent?.Invoke(false);
        };
        _closeTweener.FinishedPlaying += _ =>
        {
            Closed();
            OpenCloseTweenerStoppedPlayingEvent?.Invoke(true);
        };
    }

    /// <summary>The popup stands still: true after closing, false after opening.</summary>
    public event Action<bool>? OpenCloseTweenerStoppedPlayingEvent;

    public SceneObject View { get; }
    public PopupRequest? Request => _closeTweener.IsPlaying ? null : _request;
    public bool IsOpen => Request != null;

    /// <summary>It is on its way in or out.</summary>
    public bool IsMoving => _openTweener.IsPlaying || _closeTweener.IsPlaying;

    /// <summary>It is on top and may be used.</summary>
    public bool IsInFocus { get; private set; }

    /// <summary>How the popup is called on the record of screens that the player saw.</summary>
    public abstract string AnalyticsScreenName { get; }

    /// <summary>Enter presses the first of these that can be clicked: it answers a question, ends a work, or takes what is the player's already. None of them pays.</summary>
    protected internal virtual IReadOnlyList<Button> WaysOn { get; protected set; } = [];

    /// <summary>Escape does so with these. Unless the window knows better it is the cross, or without one the way on.</summary>
    protected internal IReadOnlyList<Button> WaysBack
    {
        get => field ?? (PopupFrame.CrossesIn(View) is { Count: > 0 } crosses ? crosses : WaysOn);
        protected set;
    }

    protected PopupManager PopupManager { get; private set; } = null!;

    /// <summary>So much moves in it that the picture runs at its full rate while it is open.</summary>
    protected virtual bool IsLively => false;

    public virtual void Initialize(Town town)
    {
        PopupManager = town.PopupManager;
        View.Active = false;
    }

    public virtual void Open(PopupRequest request)
    {
        if (_closeTweener.IsPlaying) FinishClosing();
        AudioManager.Play(Clip.PopupOpen);
        _request = request;
        View.Active = true;
        _group.TakesPointer = true;
        SetFocus(true);
        _openTweener.Restart();
        if (IsLively && FPSLimiter.IsAvailable) FPSLimiter.Instance.PushUnlimitedFPSRequest(this);
    }

    public virtual void Close(bool instant)
    {
        PopScreenView();
        SetFocus(false);
        _openTweener.StopIfPlaying();
        if (_closeTweener.IsPlaying || instant)
        {
            FinishClosing();
            return;
        }
        _group.TakesPointer = false;
        _closeTweener.Play();
    }

    /// <summary>The close button and a click beside the popup. What the player did in it is saved at once.</summary>
    public virtual void OnCloseClicked()
    {
        if (Request is not { } request) return;
        StorageController.Save();
        AudioManager.Play(Clip.PopupClose);
        PopupManager.ClosePopup(request, false);
    }

    /// <summary>What it was open for has ended. A click that was on its way to it does nothing to what lies behind.</summary>
    protected void CloseByItself()
    {
        if (IsInFocus) EventSystem.TellClosed(View.Rect.WorldArea);
        OnCloseClicked();
    }

    public void OnModalBackgroundClicked()
    {
        if (Request is { Dismissable: true }) OnCloseClicked();
    }

    /// <summary>What Escape does. False when nothing of it could be pressed. What it takes, and doesn't just close, has to be seen first.</summary>
    public virtual bool GoBack() => IsMoving && WaysBack == WaysOn || AnswerKeys.Press(WaysBack);

    /// <summary>What Enter does. Before the popup stands there it was meant for something else.</summary>
    public virtual void GoOn()
    {
        if (!IsMoving) AnswerKeys.Press(WaysOn);
    }

    public void PushScreenView(string name)
    {
        if (name == _lastScreenName) return;
        ScreenView.UpdateScreenView(_lastScreenName, name);
        _lastScreenName = name;
    }

    protected virtual void Opened() { }

    protected virtual void Closed()
    {
        LetGo();
        View.Active = false;
        _request = null;
    }

    /// <summary>Gives back what the popup holds and hears only while it is open. A scene may go with it open.</summary>
    protected virtual void LetGo()
    {
        if (IsLively && FPSLimiter.IsAvailable) FPSLimiter.Instance.PopUnlimitedFPSRequest(this);
    }

    protected virtual void OnFocusChanged() { }

    protected override void OnDestroy()
    {
        PopScreenView();
        if (_request != null) LetGo();
    }

    /// <summary>The request being shown, also while the popup closes.</summary>
    protected T GetRequest<T>() where T : PopupRequest => (T)_request!;

    internal void SetFocus(bool focus)
    {
        if (IsInFocus == focus) return;
        IsInFocus = focus;
        OnFocusChanged();
    }

    void FinishClosing()
    {
        _closeTweener.StopIfPlaying();
        Closed();
    }

    void PopScreenView()
    {
        if (_lastScreenName == "") return;
        ScreenView.PopScreenView(_lastScreenName);
        _lastScreenName = "";
    }
}
