/*
 * Animates one portrait by two numbers from 0 to 1: _light for speaking or listening, _presence
 * for how far it has come in. Speak and Listen only set the goals, OnUpdate moves both numbers
 * towards them, and Show turns them into colour, size and position. Leave clears everything at
 * once, without a way out.
 */
namespace Lanting;

/// <summary>One of the two who talk: comes in from the side, stands in full light while speaking and a step back while listening.</summary>
public sealed class TalkFigure : Component
{
    const float TurnSeconds = 0.15f, EntrySeconds = 0.2f, ListenerSize = 0.93f, EntryWay = 60;

    static readonly Vector3 Full = new(255, 255, 255), Dimmed = new(178, 172, 188);

    readonly Image _portrait;
    /// <summary>
    /// Signed distance of the entry: -60 starts left of the resting place, 60 right of it.
    /// </summary>
    readonly float _outwards;
    PictureLoad? _load;
    int _speaker = -1;
    float _light, _presence;

    public TalkFigure(SceneObject box, bool onRight)
    {
        _outwards = onRight ? EntryWay : -EntryWay;
        _portrait = Pieces.Passive(Ui.Image(box, "Portrait", new Place(new(0.5f, 0), new(0.5f, 0), new(0.5f, 0), Vector2.Zero, new(480, 540))));
        // Nobody stands there before the first words.
        _portrait.Color = Color.Transparent;
    }

    public bool IsSpeaking { get; private set; }

    public void Speak(int speaker, string mood, PictureLoad load)
    {
        // Only a new face comes in from the side; the same speaker with another mood stays in
        // place.
        if (speaker != _speaker) _presence = 0;
        (_speaker, _load, IsSpeaking) = (speaker, load, true);
        _portrait.Sprite = Pictures.Get($"portrait/{speaker} {mood}");
        Show();
    }

    public void Listen() => IsSpeaking = false;

    public void Leave()
    {
        (_speaker, _light, _presence, IsSpeaking) = (-1, 0, 0, false);
        Show();
    }

    protected override void OnUpdate()
    {
        // Until the first Speak there is no _load, and this return keeps the next line from
        // reading it.
        if (_speaker < 0) return;
        // The entry doesn't start while the picture is still loading.
        float light = Towards(_light, IsSpeaking ? 1 : 0, TurnSeconds), presence = Towards(_presence, _load!.KeepWaiting ? 0 : 1, EntrySeconds);
        // Exact comparison works because Towards lands on its target.
        if (light == _light && presence == _presence) return;
        (_light, _presence) = (light, presence);
        if (FPSLimiter.IsAvailable) FPSLimiter.Instance.Stir();
        Show();
    }

    void Show()
    {
        Vector3 color = Vector3.Lerp(Dimmed, Full, _light);
        float way = Curves.EaseInOut.At(_presence), size = MathHelper.Lerp(ListenerSize, 1, _light);
        _portrait.Color = new Color((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)(255 * way));
        _portrait.Transform.LocalScale = new Vector3(size, size, 1);
        _portrait.Rect.AnchoredPosition = new Vector2(_outwards * (1 - way), 0);
    }

    /// <summary>
    /// Clamping the target to one step around the value can't overshoot. From 0 to 1 in 0.15
    /// seconds, a frame of 0.03 gives 0.2.
    /// </summary>
    static float Towards(float value, float target, float seconds) => Math.Clamp(target, value - Time.UnscaledDelta / seconds, value + Time.UnscaledDelta / seconds);
}
