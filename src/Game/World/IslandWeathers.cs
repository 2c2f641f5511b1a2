using Lanting.Sound;

namespace Lanting;

/// <summary>The weathers of an island: mostly fair, now and then clouds, mist or a red evening, and what its ground has earned: rain, snow or a sandstorm.</summary>
public static class IslandWeathers
{
    /// <summary>Seconds in which the light changes.</summary>
    const float Change = 14;

    /// <summary>Finer steps of the light nobody sees, and each one has the whole view painted anew where the processor does it.</summary>
    const float LightStep = 0.25f, SlowLightStep = 0.5f;

    /// <summary>An evening takes its time: the low sun, the dusk, the night, and all of it back again towards the morning.</summary>
    const float Sunset = 24, Nightfall = 64;

    static readonly Color LowSun = new(255, 212, 170), Moonlight = new(102, 118, 184);

    /// <summary>How dark it gets under the clouds of a shower, as lamps see it.</summary>
    const float Gloom = 0.6f;

    const int Fair = 0;
    static readonly Color Overcast = new(168, 188, 218), SandySun = new(238, 200, 164);
    const double FirstFairSeconds = 600;

    static readonly DriftLook Rain = new("rain") { IsPointed = true, Count = 320, Speed = new Vector2(-210, -945), Size = (1, 1.7f), Turn = -12.5f };
    static readonly DriftLook FarRain = Rain with { Count = 800, Speed = new Vector2(-150, -675), Size = (0.6f, 0.9f), Color = new Color(255, 255, 255, 190) };
    static readonly DriftLook Snow = new("snowflake") { Count = 320, Speed = new Vector2(-26, -74), Size = (0.7f, 2.8f), Sway = 16 };
    static readonly DriftLook Sand = new("rain") { IsPointed = true, Count = 380, Speed = new Vector2(1150, -90), Size = (0.9f, 2.4f), Turn = 85.5f, Color = new Color(255, 232, 176) };
    static readonly DriftLook Dust = new("dust streak") { Count = 130, Speed = new Vector2(640, -50), Size = (0.6f, 3.2f), Turn = 4, Color = new Color(255, 232, 190, 150) };

    /// <summary>Where drops hit the ground. Houses stand over it.</summary>
    static readonly ParticleLook Splashes = new()
    {
        Picture = "ring", Loops = true, Rate = 110, Life = (0.3f, 0.5f), Speed = (0, 0), Size = (0.16f, 0.32f), Area = new Vector2(1500, IslandSky.Height), Max = 70,
        SizeOverLife = Curves.Of((0, 0.3f, 0, 1), (1, 1.2f, 0.6f, 0)), Colors = [new Color(255, 255, 255, 210), new Color(255, 255, 255, 0)]
    };

    /// <param name="sky">Carries what the weathers show.</param>
    /// <param name="grid">Its houses light their lamps in the evening.</param>
    public static WeatherManager Create(IslandSetup setup, IslandSky sky, IsometricGrid grid)
    {
        int snow = setup.Tiles.Count(ground => ground == SurfaceType.Snow), sand = setup.Tiles.Count(ground => ground == SurfaceType.Sand), grown = setup.Tiles.Count(ground => ground.IsLand()) / 2;
        return new WeatherManager(
            State(sky, "Fair", 8, 240, 480),
            State(sky, "Clouds", 1, 120, 200, root => [Clouds(sky, 0.45f)]),
            State(sky, "Mist", 1, 90, 150, root => [Clouds(sky, 0.85f), Lamps(root, grid), Banks(sky, root)]),
            State(sky, "Evening", 3, 200, 280, root => Evening(sky, root, grid, isWarm: snow <= grown)),
            snow > grown ? State(sky, "Snow", 3, 120, 240, root => [Clouds(sky, 0.75f), Lamps(root, grid), Fall(root, Snow)])
            : sand > grown ? State(sky, "Sandstorm", 1.5f, 60, 110, root => [Clouds(sky, 1, SandySun), Light(sky, root, "haze", 0.42f, new Color(226, 172, 104)), Lamps(root, grid), Fall(root, Dust), Fall(root, Sand)])
            : State(sky, "Rain", 2, 100, 200, root => [Clouds(sky, 1), Lamps(root, grid), Soak(sky, root, grid), Fall(root, FarRain), Fall(root, Rain), Splash(root)]));
    }

    /// <summary>Nobody gets to know an island in the rain.</summary>
    public static void BeginFair(StorageDictionary island, string key, double now)
    {
        StorageDictionary weather = new();
        WeatherManager.Store(weather, Fair, now, FirstFairSeconds);
        island.Set(key, weather);
    }

    static WeatherState State(IslandSky sky, string name, float weight, float minDuration, float maxDuration, Func<SceneObject, TweenerTrackBase[]>? layout = null)
    {
        SceneObject root = new(name);
        root.SetParent(sky.Owner);
        Tweener[] tweeners = layout == null ? [] : [root.Add(new Tweener(layout(root)) { DeltaTimeType = DeltaTimeType.Game })];
        return root.Add(new WeatherState(weight, minDuration, maxDuration, tweeners));
    }

    /// <summary>Clouds take from the sun instead of lying over the view: a veil would cost a whole screen.</summary>
    static SunColorTweenerTrack Clouds(IslandSky sky, float strength, Color? light = null) =>
        new(sky.Camera) { From = Color.White, To = Color.Lerp(Color.White, light ?? Overcast, strength), Duration = Change, Step = LightStep };

    static SpriteRendererColorTweenerTrack Light(IslandSky sky, SceneObject root, string picture, float strength, Color? colour = null) =>
        Light(sky.AddVeil(root, picture), strength, colour ?? Color.White);

    static SpriteRendererColorTweenerTrack Light(SpriteRenderer veil, float strength, Color colour)
    {
        Color full = colour with { A = (byte)(strength * 255) };
        return new SpriteRendererColorTweenerTrack(veil) { From = full with { A = 0 }, To = full, Duration = Change, Step = LightStep };
    }

    static TweenerTrackBase[] Evening(IslandSky sky, SceneObject root, IsometricGrid grid, bool isWarm)
    {
        LampLighter lamps = root.Add(new LampLighter(grid));
        if (isWarm) root.Add(new Crickets(lamps));
        return
        [
            new SunColorTweenerTrack(sky.Camera) { From = Color.White, Through = (LowSun, Sunset / Nightfall), To = Moonlight, Duration = Nightfall, Curve = Curves.Linear, Step = SlowLightStep },
            new DuskTweenerTrack(lamps) { From = 0, To = 1, Delay = Sunset / 2, Duration = Nightfall / 2, Step = SlowLightStep }
        ];
    }

    /// <summary>Whoever is at home lights a lamp against the gloom.</summary>
    static DuskTweenerTrack Lamps(SceneObject root, IsometricGrid grid) =>
        new(root.Add(new LampLighter(grid) { IsNight = false })) { From = 0, To = Gloom, Delay = Change / 2, Duration = Change / 2, Step = LightStep };

    static MistTweenerTrack Banks(IslandSky sky, SceneObject root) =>
        new(root.Add(new Mist(sky.Camera) { SortingLayer = SortingLayer.Effects, SortingOrder = short.MaxValue })) { From = 0, To = 1, Duration = Change, Step = LightStep };

    static PuddleTweenerTrack Soak(IslandSky sky, SceneObject root, IsometricGrid grid) =>
        new(root.Add(new Puddles(sky.Camera, grid) { SortingLayer = SortingLayer.Background, SortingOrder = short.MaxValue - 2 })) { From = 0, To = 1, Delay = Change / 2, Duration = Change / 2, Step = LightStep };

    /// <summary>People notice, and it is heard. Snow is silent.</summary>
    sealed class Shower(Drift rain) : Component
    {
        protected override void OnEnable() => TownPictures.Folk.IsWet = true;
        protected override void OnDisable() => TownPictures.Folk.IsWet = false;
        protected override void OnUpdate() => Ambience.Hear(PlaceSound.Rain, rain.Strength);
    }

    sealed class Crickets(LampLighter lamps) : Component
    {
        protected override void OnUpdate() => Ambience.Hear(PlaceSound.Crickets, lamps.Dusk);
    }

    /// <summary>The first drops come when the light has begun to change.</summary>
    static DriftStrengthTweenerTrack Fall(SceneObject root, DriftLook look) =>
        new(root.Add(new Drift(look) { SortingLayer = SortingLayer.Effects, SortingOrder = short.MaxValue - 1 })) { From = 0, To = 1, Delay = Change / 3, Duration = Change * 2 / 3 };

    static ParticleSystemEmmisionRateOverTimeTweenerTrack Splash(SceneObject root)
    {
        root.Add(new Shower(root.Get<Drift>()!));
        return new(root.Add(new ParticleSystem(Splashes) { PlayOnStart = true, SortingLayer = SortingLayer.Background, SortingOrder = short.MaxValue })) { From = 0, To = 1, Delay = Change / 2, Duration = Change / 2 };
    }
}

public sealed class SunColorTweenerTrack(Camera camera) : ColorTweenerTrack<Camera>(camera)
{
    /// <summary>A colour on the way, and the share of it at which it is reached.</summary>
    public (Color Color, float At)? Through { get; init; }

    protected override Color Value { get => Component.SunColor; set => Component.SunColor = value; }

    protected override void UpdateComponentValue(float evaluatedTime)
    {
        if (Through is not var (color, at)) base.UpdateComponentValue(evaluatedTime);
        else Value = evaluatedTime < at ? Color.Lerp(From, color, evaluatedTime / at) : Color.Lerp(color, To, (evaluatedTime - at) / (1 - at));
    }
}
