namespace Lanting;

/// <summary>Takes its object away two seconds after it was first seen.</summary>
public sealed class ShanChu : Component
{
    const float Seconds = 2;

    protected override void OnStart() => After(Seconds, Xiaoshi);

    void Xiaoshi() => Owner.Destroy();
}
