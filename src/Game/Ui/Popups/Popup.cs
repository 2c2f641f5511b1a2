namespace Lanting;

/// <summary>
/// The base of every popup. One instance of each class lives hidden in the scene and shows one request after the other.
/// Its content stands in <see cref="View"/>; a subclass lays it out in its constructor, takes its managers in
/// <see cref="Initialize"/> and fills itself in <see cref="Open"/>.
/// </summary>
public abstract class Popup : Component
{
    /// <summary>The popup covers the canvas; what the player sees is the view in it.</summary>
    protected Popup(SceneObject box, in Place view) => View = Ui.Box(box, "View", view);

    public SceneObject View { get; }
    protected PopupManager PopupManager { get; private set; } = null!;
    public PopupRequest? Request { get; private set; }
    public bool IsOpen => Request != null;

    /// <summary>It is on top and may be used.</summary>
    public bool IsInFocus { get; private set; }

    public abstract string AnalyticsScreenName { get; }

    public virtual void Initialize(Model model)
    {
        PopupManager = model.Game!.PopupManager;
        View.Active = false;
    }

    public virtual void Open(PopupRequest request)
    {
        AudioManager.Play(Clip.PopupOpen);
        Request = request;
        View.Active = true;
        SetFocus(true);
        Opened();
    }

    public virtual void Close(bool instant)
    {
        SetFocus(false);
        Closed();
    }

    /// <summary>The close button and a click beside the popup.</summary>
    public virtual void OnCloseClicked()
    {
        if (Request == null) return;
        AudioManager.Play(Clip.PopupClose);
        PopupManager.ClosePopup(Request, false);
    }

    public void OnModalBackgroundClicked()
    {
        if (Request is { Dismissable: true }) OnCloseClicked();
    }

    protected virtual void Opened() { }

    protected virtual void Closed()
    {
        View.Active = false;
        Request = null;
    }

    protected virtual void OnFocusChanged() { }

    protected T GetRequest<T>() where T : PopupRequest => (T)Request!;

    internal void SetFocus(bool focus)
    {
        if (IsInFocus == focus) return;
        IsInFocus = focus;
        OnFocusChanged();
    }
}
