namespace Lanting;

/// <summary>A popup whose buttons rest while something is under way, such as a purchase. Closing it has to wait too.</summary>
public abstract class ToggleableInteractionPopup(SceneObject box, in Place view) : OwnPopup(box, view)
{
    bool _interactable = true;

    /// <summary>The buttons that rest; a subclass adds its own.</summary>
    protected List<Button> Buttons { get; } = [];

    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            foreach (Button button in Buttons) button.Interactable = value;
        }
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        Interactable = true;
    }

    public override void OnCloseClicked()
    {
        if (Interactable) base.OnCloseClicked();
    }

    /// <summary>For the action itself, when it ends by closing the popup.</summary>
    public void ForceClose() => base.OnCloseClicked();
}
