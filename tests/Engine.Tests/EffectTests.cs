/*
 * Checks effects that run over time: particles, films and puppets. Each test gets a host and an
 * empty parent from Start, hangs its objects below that with SetParent or Put, then moves time on
 * by steps and looks at the state in between. The host is made first and disposed when the test
 * ends.
 */
namespace Lanting.Engine.Tests;

public class EffectTests
{
    static readonly ParticleLook Sparks = new() { Picture = "spark", Rate = 20, Duration = 0.5f, Life = (0.25f, 0.25f) };

    [Fact]
    public void ParticlesOutliveTheirEmission()
    {
        using HeadlessHost host = Start(out SceneObject parent);
        ParticleSystem system = Put(parent).Add(new ParticleSystem(Sparks)), child = Put(system.Owner).Add(new ParticleSystem(Sparks));
        host.RunFor(0.2f);
        Assert.False(system.IsPlaying);
        system.Play();
        // Emission lasts 0.5 s and the last particles live 0.25 s longer: still playing at 0.6 s,
        // over by 0.85 s.
        host.RunFor(0.6f);
        Assert.True(system.IsPlaying && child.IsPlaying);
        host.RunFor(0.25f);
        Assert.False(system.IsPlaying || child.IsPlaying);
    }

    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 1)]
    public void FilmsKeepTimeOrShowEveryFrame(bool skips, int seen)
    {
        using HeadlessHost host = Start(out SceneObject parent);
        SceneObject screen = new("Screen", Place.Center(10, 10));
        screen.SetParent(parent);
        Image image = screen.Add<Image>();
        Film film = screen.Add(new Film(6, 50, _ => Sprite.White) { SkipsOnDrop = skips });
        film.Play();
        // One step of 0.1 s at 50 frames a second is worth five frames: a skipping film jumps to
        // frame 5, the other only moves on to 1.
        host.Step(1, 0.1f);
        Assert.Equal(seen, film.Frame);
        host.RunFor(0.2f);
        Assert.Equal((5, false, Sprite.White), (film.Frame, film.IsPlaying, image.Sprite));
        film.Stop();
        Assert.Equal(0, film.Frame);
    }

    [Fact]
    public void PuppetsTellWhenAClipIsOver()
    {
        using HeadlessHost host = Start(out SceneObject parent);
        // The arm is listed before the body it hangs from, and the body has no picture.
        PuppetRig rig = new([new("arm", "body", default, new(0, 30)), new("body", null, default, default)], [new("wave", 0.5f, new PuppetKeys("arm", X: Curves.Linear))], (_, part) => part == "arm" ? "spark" : null);
        Puppet puppet = Put(parent).Add(new Puppet(rig, "plain"));
        List<string> finished = [];
        puppet.Finished += finished.Add;
        puppet.Play("wave", loop: false);
        host.RunFor(0.4f);
        Assert.Empty(finished);
        host.RunFor(0.2f);
        Assert.Equal(["wave"], finished);
        Assert.True(puppet.Bounds.Contains(new Vector2(0.5f, 30)));
    }

    static HeadlessHost Start(out SceneObject parent)
    {
        HeadlessHost host = new();
        Pictures.Add(new Picture("spark", 8, 8, _ => { }));
        parent = Put(Scenes.Always.Root);
        return host;
    }

    static SceneObject Put(SceneObject parent)
    {
        SceneObject item = new("Effect");
        item.SetParent(parent);
        return item;
    }
}
