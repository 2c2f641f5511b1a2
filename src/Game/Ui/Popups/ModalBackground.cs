namespace Lanting;

/// <summary>Dims and blocks what lies behind the topmost modal popup. It fades at its own pace, so popups may come and go quickly.</summary>
public sealed class ModalBackground : Component
{
    const float FadeSeconds = 0.18f;

    static readonly Color Shade = new(30, 16, 20, 140);

    readonly List<Popup> _popups = [];
    readonly CanvasGroup _group;

    public ModalBackground(SceneObject box)
    {
        SceneObject shade = Ui.Box(box, "Shade", Place.Fill(-200, -200, -200, -200));
        shade.Add(new Veil(this) { Color = Shade });
        shade.Add(new ClickArea(() => _popups[0].OnModalBackgroundClicked()));
        _group = box.Add(new CanvasGroup { Alpha = 0, TakesPointer = false });
    }

    public void Show(Popup popup)
    {
        _popups.Insert(0, popup);
        Apply();
    }

    public void Hide(Popup popup)
    {
        _popups.Remove(popup);
        Apply();
    }

    protected override void OnUpdate()
    {
        float target = _popups.Count > 0 ? 1 : 0, step = Time.UnscaledDelta / FadeSeconds;
        if (_group.Alpha != target) _group.Alpha = Math.Clamp(target, _group.Alpha - step, _group.Alpha + step);
    }

    /// <summary>While a popup comes, all of the view changes, but not the town behind it.</summary>
    sealed class Veil(ModalBackground background) : Image
    {
        public override void Draw(Batch batch)
        {
            if (background._group.Alpha is > 0 and < 1 || background._popups is [{ IsMoving: true }, ..]) batch.KeepBelow();
            base.Draw(batch);
        }
    }

    /// <summary>The popup it serves stands directly above it, all others below.</summary>
    void Apply()
    {
        _group.TakesPointer = _popups.Count > 0;
        if (_popups.Count == 0) return;
        Owner.MoveToFront();
        _popups[0].Owner.MoveToFront();
    }
}
