namespace Lanting;

/// <summary>Small golden stars that burst from what just changed. They are solid: added light would drown in a sunny town.</summary>
public static class HUDSparks
{
    public static readonly ParticleLook Few = Of(7, 190), Many = Of(34, 420);

    public static ParticleSystem Create(SceneObject parent, in Place place, ParticleLook look) => Ui.Box(parent, "Sparks", place).Add(new ParticleSystem(look));

    static ParticleLook Of(int count, float speed) => new()
    {
        Picture = "star", Burst = count, Duration = 0.05f, Life = (0.3f, 0.3f + speed / 500), Speed = (speed / 3, speed), Size = (0.5f, 1.2f), Drag = 0.9f, InWorld = false,
        Spin = (-180, 180), Colors = [new Color(255, 250, 220), new Color(255, 220, 110), new Color(255, 196, 80, 0)]
    };
}
