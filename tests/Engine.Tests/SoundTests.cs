namespace Lanting.Engine.Tests;

public class SoundTests
{
    static readonly AudioClip Bell = new("bell", new byte[4 * 22050]);

    [Fact]
    public void ClipsTakeTheirTimeWithoutADevice()
    {
        using HeadlessHost host = new();
        AudioSource source = Put();
        source.Clip = Bell;
        source.Play();
        source.Owner.Active = false;
        host.RunFor(0.4f);
        Assert.True(source.IsPlaying);
        host.RunFor(0.2f);
        Assert.False(source.IsPlaying);

        source.Loop = true;
        source.Play();
        host.RunFor(2);
        Assert.True(source.IsPlaying);
        source.Owner.Destroy();
        host.Step(5);
        Assert.Equal(0, Speakers.Sounding);
    }

    [Fact]
    public void OnlySoManyOneShotsSoundAtOnce()
    {
        using HeadlessHost host = new();
        AudioSource source = Put();
        source.Clip = Bell;
        source.Play();
        for (int i = 0; i < 40; i++) source.PlayOnce(Bell);
        Assert.Equal(25, Speakers.Sounding);
        Assert.True(source.IsPlaying);
        host.RunFor(0.6f);
        Assert.Equal(0, Speakers.Sounding);
    }

    static AudioSource Put()
    {
        SceneObject item = new("Source");
        item.SetParent(Scenes.Always.Root);
        return item.Add<AudioSource>();
    }
}
