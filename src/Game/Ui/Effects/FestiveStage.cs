namespace Lanting;

/// <summary>What lies behind moments worth a pause: blue dusk, turning rays, falling petals, and a ribbon for the words.</summary>
public sealed class FestiveStage
{
    static readonly Color Clear = new(255, 255, 255, 0);
    static readonly string[] Petals = ["scene/petal", "scene/petal gold", "scene/petal pale", "scene/petal jade"];

    static readonly Color Night = new(24, 20, 66, 246), Shade = new(30, 16, 20, 150);

    readonly List<ParticleSystem> _petals = [];
    readonly Image _dusk, _warmth, _rays;

    public FestiveStage(SceneObject view, float ribbonTop = 50)
    {
        _dusk = Ui.Image(view, "Dusk", Place.Fill(-400, -400, -400, -400));
        _dusk.Color = Night;
        Image warmth = _warmth = Pieces.Passive(Ui.Image(view, "Warmth", Place.Center(1150, 820, 0, 30), "ui/glow"));
        (warmth.Color, warmth.Material) = (new Color(255, 170, 80, 110), Material.Additive); // over blue, plain gold would turn brown
        Image rays = _rays = Pieces.Passive(Ui.Image(view, "Rays", Place.Center(1900, 1900, 0, 30), "scene/rays"));
        (rays.Color, rays.Material) = (new Color(255, 196, 110, 64), Material.Additive);
        rays.Owner.Add<Turning>();
        SceneObject sky = Ui.Box(view, "Petals", Place.Center(0, 0, 0, 60));
        foreach (string picture in Petals) _petals.Add(Ui.Box(sky, "Petal", Place.Center(0, 0)).Add(new ParticleSystem(Falling(picture))));

        SceneObject ribbon = Pieces.Passive(Ui.Image(view, "Ribbon", Place.Top(780, 150, ribbonTop), "scene/ribbon")).Owner;
        Title = GameText.Create(ribbon, "Title", Place.Fill(190, 0, 190, 34), 50, new Color(255, 246, 207));
        (Title.TextField.Typeface, Title.TextField.LowerColor, Title.TextField.Fit) = (Typeface.Title, Palette.Gold, TextFit.Shrink);
        Title.Owner.Add(new Outline { Color = new Color(78, 36, 24), Width = 3 });
    }

    public LocalizedText Title { get; }

    /// <param name="isGreat">For small things the town stays in sight, and no petals fall.</param>
    public void Play(bool isGreat = true)
    {
        _dusk.Color = isGreat ? Night : Shade;
        _warmth.Enabled = _rays.Enabled = isGreat;
        foreach (ParticleSystem petals in _petals)
            if (isGreat) petals.Play();
            else petals.Stop(clear: true);
    }

    static ParticleLook Falling(string picture) => new()
    {
        Picture = picture, Rate = 6, Burst = 5, Loops = true, Life = (4, 7), Speed = (30, 90), Angle = (250, 290), Size = (0.5f, 1.1f), Spin = (-120, 120),
        Area = new Vector2(1900, 900), InWorld = false, Colors = [Clear, Color.White, Color.White, Color.White, Clear]
    };
}
