namespace Lanting;

/// <summary>A sign that can be tapped. Some say in words what is missing, now this way, now that, and one after the other.</summary>
public class ButtonGridTileIcon : GridTileIcon
{
    const float HintSeconds = 7, SecondsBetweenTries = 10;
    const int HintsInAGroup = 3;

    static double _hintEnd;

    readonly int _hintGroup;
    readonly SpeechBubble? _hint;
    Action? _onClicked;

    static ButtonGridTileIcon() => Statics.OnReset(() => _hintEnd = 0);

    /// <param name="hintGroup">1 calls for workers, 2 for roads, 0 says nothing.</param>
    public ButtonGridTileIcon(SceneObject box, string picture, int hintGroup = 0) : base(box, picture)
    {
        Picture!.TakesPointer = true;
        box.Add<Button>().Clicked += OnClicked;
        _hintGroup = hintGroup;
        if (hintGroup == 0) return;
        _hint = SpeechBubble.Create(box, Place.Top(0, 0));
        _hint.TakesPointer = _hint.Owner.Active = false;
    }

    public void Init(Action onClicked) => _onClicked = onClicked;

    public void OnClicked() => _onClicked?.Invoke();

    protected override void OnStart()
    {
        if (_hint != null) Every(Dice.Range(0, SecondsBetweenTries), SecondsBetweenTries, TryHint);
    }

    /// <summary>A street full of signs doesn't shout: one in view speaks, the others wait.</summary>
    void TryHint()
    {
        if (Time.Now < _hintEnd || !IsActive || !HasRoomForWords) return;
        _hintEnd = Time.Now + HintSeconds;
        _hint!.Owner.Active = true;
        _hint.Say(Localization.Key($"hint.{(_hintGroup - 1) * HintsInAGroup + Dice.Range(0, HintsInAGroup)}"));
        After(HintSeconds, HideHint);
    }

    /// <summary>In view, and not under the buttons along its edges.</summary>
    bool HasRoomForWords
    {
        get
        {
            if (Camera.Main is not { View: var view }) return false;
            Vector3 at = Transform.Position;
            float across = (at.X - view.X) / view.Width, up = (at.Y - view.Y) / view.Height;
            return across is > 0.18f and < 0.84f && up is > 0.16f and < 0.84f;
        }
    }

    void HideHint() => _hint!.Owner.Active = false;
}
