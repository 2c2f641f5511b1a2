namespace Lanting;

/// <summary>
/// Lets everybody see what a building's fetter gives it: light round its plot, and something that rises from it. One at a time;
/// each is made when it is first asked for.
/// </summary>
public sealed class FetterEffects(GridSize size) : Component
{
    const float LightReach = 1.35f, BreathSeconds = 3.2f;

    /// <summary>Finer steps of its brightness nobody sees, and each one has a large part of the town painted anew.</summary>
    const int Breaths = 4, StepsPerSecond = 10;

    /// <summary>Every light has something of it, so that no lawn turns to neon.</summary>
    static readonly Color Candle = new(255, 226, 170);

    /// <summary>In the order in which fetters count them.</summary>
    static readonly Kind[] Kinds =
    [
        new("glow", new Color(255, 214, 110), 0.35f, Material.Additive),
        new("maple leaf", new Color(255, 160, 40), 1.1f),
        new("drop", new Color(70, 180, 255), 1.5f),
        new("leaf", new Color(70, 220, 110), 1.1f),
        new("petal", new Color(255, 120, 180), 1.3f),
        new("star", new Color(255, 110, 60), 0.7f),
        new("balloon red", new Color(255, 90, 80), 0.55f),
        new("currency/Cash Smallest", new Color(255, 204, 40), 0.75f),
        new("snowflake", new Color(190, 170, 255), 1.1f),
        new("sparkle", new Color(255, 250, 220), 1, Material.Additive)
    ];

    readonly SceneObject?[] _effects = new SceneObject?[Kinds.Length];
    SpriteRenderer? _light;
    int _sortingOrder;

    public static FetterEffects Create(SceneObject building, GridSize size)
    {
        SceneObject owner = building.AddChild("Fetter");
        owner.Transform.LocalPosition = new Vector3(0, IsometricGrid.ElementSize.Y * size.v / 2, 0);
        return owner.Add(new FetterEffects(size));
    }

    public void Show(int which)
    {
        if ((uint)which < (uint)_effects.Length) _effects[which] ??= Make(Kinds[which]);
        for (int i = 0; i < _effects.Length; i++)
            if (_effects[i] is { } effect) effect.Active = i == which;
        _light = (uint)which < (uint)_effects.Length ? _effects[which]!.GetInChildren<SpriteRenderer>() : null;
    }

    /// <summary>The light lies behind the building, the rest flies before it.</summary>
    public void UpdateSortingOrder(int order)
    {
        _sortingOrder = order;
        List<Renderer> renderers = [];
        Owner.Collect(renderers);
        foreach (Renderer renderer in renderers) renderer.SortingOrder = order + (renderer is ParticleSystem ? 1 : -1);
    }

    protected override void OnUpdate()
    {
        if (_light == null) return;
        double now = Math.Floor(Time.Now * StepsPerSecond) / StepsPerSecond;
        // Against a dark street the same light would be a fog.
        float strength = 0.36f * (1 - 0.55f * TownPictures.Folk.Dusk);
        float breath = strength * (1 + MathF.Round(Breaths * MathF.Sin((float)(now % BreathSeconds) / BreathSeconds * MathF.Tau)) / Breaths * 0.25f);
        _light.Color = new Color(_light.Color, breath);
    }

    SceneObject Make(Kind kind)
    {
        SceneObject effect = Owner.AddChild(kind.Picture);
        SpriteRenderer light = effect.AddChild("Light").Add(new SpriteRenderer { Sprite = Pictures.Get("light"), Color = Color.Lerp(kind.Light, Candle, 0.45f), Material = Material.Additive });
        Vector2 scale = IsometricGrid.ElementSize * new Vector2(size.u, size.v) * LightReach / light.Sprite!.Size;
        light.Transform.LocalScale = new Vector3(scale, 1);
        effect.AddChild("Motes").Add(new ParticleSystem(Rising(kind)) { PlayOnStart = true, SortingLayer = SortingLayer.GridObjects });
        UpdateSortingOrder(_sortingOrder);
        return effect;
    }

    ParticleLook Rising(Kind kind) => new()
    {
        Picture = kind.Picture, Material = kind.Material, Rate = 3 * size.u, Loops = true, Life = (1.8f, 2.8f), Speed = (20, 44), Angle = (78, 102),
        Size = (kind.Size * 0.75f, kind.Size * 1.2f), Spin = (-20, 20), Area = new Vector2(88 * size.u, 40 * size.v), Max = 14 * size.u,
        Colors = [new Color(255, 255, 255, 0), Color.White, Color.White, new Color(255, 255, 255, 0)]
    };

    sealed record Kind(string Picture, Color Light, float Size, Material Material = Material.Normal);
}
