namespace Lanting;

/// <summary>The fortune teller of a pool: waits at the side, comes to the middle for a draw, conjures, and tells when that is done.</summary>
public sealed class FigureControl : Component
{
    const float Speed = 25 * 60;

    readonly Puppet _puppet;
    readonly ParticleSystem _sparks;
    Vector3 _oldPos;
    Action? _action;
    bool _isConjuring;

    public FigureControl(SceneObject box, int avatar, string dress)
    {
        _puppet = box.Add(new Puppet(PlayerFigure.Of(avatar), dress));
        _puppet.Finished += OnFinished;
        _sparks = Ui.Box(box, "Sparks", Place.Center(0, 0, 0, 330)).Add(new ParticleSystem(new ParticleLook
        {
            Picture = "ui/light", Burst = 40, Life = (0.5f, 1.2f), Speed = (80, 320), Angle = (20, 160), Size = (0.3f, 0.9f), Gravity = new Vector2(0, -260),
            Material = Material.Additive, Colors = [Palette.Gilded, Palette.Gold, new Color(242, 185, 63, 0)]
        }));
    }

    protected override void OnStart()
    {
        _oldPos = Transform.LocalPosition;
        _puppet.Play("idle", true);
    }

    /// <param name="action">Runs once, when the figure has conjured.</param>
    public void Play(Action action) => (_action, _isConjuring) = (action, true);

    public void ResetFigurePos()
    {
        (_action, _isConjuring) = (null, false);
        Transform.LocalPosition = _oldPos;
        _puppet.Play("idle", true);
    }

    protected override void OnUpdate()
    {
        if (!_isConjuring) return;
        Vector3 at = Transform.LocalPosition;
        if (at.X < 0)
        {
            Transform.LocalPosition = at with { X = Math.Min(0, at.X + Speed * Time.Delta) };
            return;
        }
        _isConjuring = false;
        _puppet.Play("Click", false);
        _sparks.Play();
        AudioManager.Play(Clip.CurrencyFountain);
    }

    void OnFinished(string clip)
    {
        Action? action = _action;
        _action = null;
        action?.Invoke();
    }
}
