/*
 * Ties one property of a picture, text, shadow, style or tween to whether a button can be used.
 * The base class listens to the button's change event and also reads the state whenever it is
 * enabled; both ways end in Apply, which picks one of two hooks. The derived classes fill in those
 * hooks with a pair of values, or with starting and stopping a tween. They keep no state of their
 * own, so a hook must be able to run twice in a row with the same result.
 */
namespace Lanting;

/// <summary>Changes something about a button together with its state. What becomes visible shows the present state at once.</summary>
public abstract class InteractableButtonComponent(InteractableButton interactableButton) : Component
{
    /// <summary>
    /// Runs on enabling as well as on a change, so it must set a complete state and not toggle one.
    /// </summary>
    protected abstract void OnInteractable();
    protected abstract void OnNonInteractable();

    /// <summary>
    /// The subscription lasts from creation to destruction, not from enabling to disabling, so
    /// changes also arrive while this component is disabled.
    /// </summary>
    protected override void OnCreate() => interactableButton.InteractableChangedEvent += Apply;
    /// <summary>
    /// The event only reports changes; a button that has kept its state since creation would
    /// otherwise leave the look unset.
    /// </summary>
    protected override void OnEnable() => Apply(interactableButton.Interactable);
    /// <summary>
    /// The button's event holds a reference to this component, so without this a longer-lived
    /// button would go on calling it.
    /// </summary>
    protected override void OnDestroy() => interactableButton.InteractableChangedEvent -= Apply;

    void Apply(bool interactable)
    {
        if (interactable) OnInteractable();
        else OnNonInteractable();
    }
}

public sealed class InteractableButtonImage(InteractableButton button, Image image, Sprite enabledImage, Sprite disabledImage) : InteractableButtonComponent(button)
{
    protected override void OnInteractable() => image.Sprite = enabledImage;
    protected override void OnNonInteractable() => image.Sprite = disabledImage;
}

public sealed class InteractableButtonMaterial(InteractableButton button, Graphic graphic, Material enabledMaterial, Material disabledMaterial) : InteractableButtonComponent(button)
{
    protected override void OnInteractable() => graphic.Material = enabledMaterial;
    protected override void OnNonInteractable() => graphic.Material = disabledMaterial;
}

/// <summary>
/// Passes a whole style to the style view, where its siblings set a single property.
/// </summary>
public sealed class InteractableButtonStyle(InteractableButton button, ButtonStyleView buttonStyle, ButtonStyleType enabledStyle, ButtonStyleType disabledStyle) : InteractableButtonComponent(button)
{
    protected override void OnInteractable() => buttonStyle.ApplyStyle(enabledStyle);
    protected override void OnNonInteractable() => buttonStyle.ApplyStyle(disabledStyle);
}

public sealed class InteractableButtonText(InteractableButton button, Text text, Color enabledColor, Color disabledColor) : InteractableButtonComponent(button)
{
    protected override void OnInteractable() => text.Color = enabledColor;
    protected override void OnNonInteractable() => text.Color = disabledColor;
}

public sealed class InteractableButtonTextShadow(InteractableButton button, Shadow shadow, Color enabledColor, Color disabledColor) : InteractableButtonComponent(button)
{
    protected override void OnInteractable() => shadow.Color = enabledColor;
    protected override void OnNonInteractable() => shadow.Color = disabledColor;
}

/// <summary>Moves only while the button can be used.</summary>
public sealed class InteractableButtonTweener(InteractableButton button, Tweener tweener) : InteractableButtonComponent(button)
{
    /// <summary>
    /// Enabling and a change event can both report a usable button; the check for a stopped tween
    /// keeps the second from starting it again.
    /// </summary>
    protected override void OnInteractable() => tweener.PlayIfStopped();
    protected override void OnNonInteractable() => tweener.StopIfPlaying();
}
