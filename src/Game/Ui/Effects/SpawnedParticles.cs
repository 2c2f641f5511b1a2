namespace Lanting;

/// <summary>An effect that plays once where it was put and takes itself away.</summary>
public class SpawnedParticles(params ParticleSystem[] particleSystems) : Component
{
    public virtual void Play()
    {
        foreach (ParticleSystem particles in particleSystems) particles.Play();
        if (FPSLimiter.IsAvailable) FPSLimiter.Instance.Stir();
        Owner.Destroy(MathF.Max(0, GetLongestDuration()));
    }

    public float GetLongestDuration()
    {
        float longest = float.MinValue;
        foreach (ParticleSystem particles in particleSystems) longest = MathF.Max(longest, particles.Duration + particles.MaxLife);
        return longest;
    }
}

/// <summary>The same with the sound of a reward, three times.</summary>
public sealed class SpawnedRewardParticles(params ParticleSystem[] particleSystems) : SpawnedParticles(particleSystems)
{
    const int Plings = 3;
    const float Pause = 0.25f;

    public override void Play()
    {
        base.Play();
        Run(PlaySounds());
    }

    static IEnumerator PlaySounds()
    {
        for (int i = 0; i < Plings; i++)
        {
            AudioManager.Play(Clip.RewardPling);
            yield return Wait.Seconds(Pause);
        }
    }
}
