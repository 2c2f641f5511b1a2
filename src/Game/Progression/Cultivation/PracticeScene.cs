namespace Lanting;

/// <summary>The player's figure over its valley, in a ring of beads that tell how far it has come. While it practises light gathers round it, and bursts when the rank is full.</summary>
public sealed class PracticeScene : Component
{
    const int BeadCount = 24;
    const float BeadSize = 26, RingWidth = 196, RingHeight = 186, RingMiddle = -6, CalmLight = 0.25f, LightPerSecond = 1.6f;

    /// <summary>The tallest hat stays in the picture, also while the figure swells.</summary>
    const float FigureScale = 0.765f, Swollen = 0.795f;

    readonly Image[] _beads;
    readonly DressedFigure _figure;
    readonly Image _aura, _flash;
    readonly ParticleSystem _burst;
    readonly Tweener _pulse, _flashing;
    float _light = CalmLight, _wanted = CalmLight;

    public PracticeScene(SceneObject box)
    {
        SceneObject valley = Ui.Box(box, "Valley", Place.Fill(6, 6, 6, 6));
        valley.Add(new ClipArea());
        Ui.Image(valley, "Ground", Place.Center(500, 560, 0, 16), "scene/practice").TakesPointer = false;
        _aura = Pieces.Passive(Ui.Image(valley, "Aura", Place.Center(460, 460, 0, -10), "ui/glow"));
        _beads = [.. Enumerable.Range(0, BeadCount).Select(i => Pieces.Passive(Ui.Image(valley, $"Bead{i}", BeadPlace(i))))];
        Ui.Image(valley, "Seat", Place.Bottom(330, 108, 18), "scene/lotus seat").TakesPointer = false;
        SceneObject stand = Ui.Box(valley, "Figure", Place.Bottom(10, 10, 66));
        stand.Transform.LocalScale = new Vector3(FigureScale);
        _figure = new DressedFigure(stand);
        _pulse = stand.Add(new Tweener(new TransformScaleTweenerTrack(stand.Transform)
            { From = new Vector3(FigureScale), To = new Vector3(Swollen, Swollen, 1), Duration = 0.4f, Curve = Curves.Of((0, 0, 0, 4), (0.3f, 1, 0, 0), (1, 0, 0, 0)) }));
        Ui.Box(valley, "Motes", Place.Bottom(0, 0, 90)).Add(new ParticleSystem(Rising) { PlayOnStart = true });
        _burst = HUDSparks.Create(valley, Place.Center(0, 0, 0, -10), HUDSparks.Many);
        _flash = Pieces.Passive(Ui.Image(valley, "Flash", Place.Fill()));
        _flash.Color = new Color(255, 250, 226, 0);
        _flashing = valley.Add(new Tweener(new ImageAlphaTweenerTrack(_flash) { From = 1, To = 0, Duration = 0.9f }));
        Ui.Image(box, "Rim", Place.Fill(), "ui/window").TakesPointer = false;
    }

    static ParticleLook Rising => new()
    {
        Picture = "sparkle", Material = Material.Additive, Rate = 7, Loops = true, Life = (2, 3.4f), Speed = (40, 90), Angle = (80, 100), Size = (0.5f, 1.1f),
        Area = new Vector2(260, 40), Max = 40, InWorld = false, Colors = [new Color(255, 255, 255, 0), new Color(255, 244, 190), new Color(255, 244, 190), new Color(255, 255, 255, 0)]
    };

    /// <param name="part">0 at the start of a rank, 1 at its end.</param>
    public void ShowProgress(float part)
    {
        for (int i = 0; i < BeadCount; i++) _beads[i].Sprite = Pictures.Get((i + 0.5f) / BeadCount < part ? "ui/bead on" : "ui/bead off");
    }

    /// <summary>Dresses the figure as the player looks now.</summary>
    public void Dress() => _figure.Dress(UserInfo.iconIndex, WornEquipment.Current);

    /// <param name="strength">0 at rest, 1 just before it bursts.</param>
    public void Gather(float strength) => _wanted = CalmLight + strength * (1 - CalmLight);

    public void Pulse()
    {
        _pulse.Restart();
        _light = MathF.Min(1, _light + 0.12f);
    }

    public void Burst()
    {
        _burst.Play();
        _flashing.Restart();
    }

    /// <summary>From the top round to the right.</summary>
    static Place BeadPlace(int i)
    {
        float angle = MathF.Tau * (i + 0.5f) / BeadCount;
        return Place.Center(BeadSize, BeadSize, RingWidth * MathF.Sin(angle), RingMiddle + RingHeight * MathF.Cos(angle));
    }

    protected override void OnUpdate()
    {
        float step = LightPerSecond * Time.UnscaledDelta;
        _light = _light < _wanted ? MathF.Min(_wanted, _light + step) : MathF.Max(_wanted, _light - step / 3);
        _aura.Color = new Color(255, 232, 150, (int)(215 * _light));
        _aura.Transform.LocalScale = new Vector3(0.7f + 0.5f * _light + 0.02f * MathF.Sin((float)Time.UnscaledNow * 3));
    }
}
