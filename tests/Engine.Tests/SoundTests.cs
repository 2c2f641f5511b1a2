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

    [Fact]
    public void ALongClipIsReadPieceByPieceAndLoopsWithoutASeam()
    {
        string path = Path.GetTempFileName();
        File.WriteAllBytes(path, [99, 99, 1, 2, 3, 4, 5]);
        using (SampleFile file = new(path, 2))
        {
            byte[] piece = new byte[3];
            Assert.Equal((3, "1 2 3"), (file.Read(piece, false), string.Join(' ', piece)));
            Assert.Equal((3, "4 5 1"), (file.Read(piece, true), string.Join(' ', piece)));
            file.Read(piece, false);
            Assert.Equal(1, file.Read(piece, false));
            Assert.Equal(0, file.Read(piece, false));
        }
        using (SampleFile begun = new(path, 2, heard: 2))
        {
            byte[] piece = new byte[6];
            Assert.Equal((6, "3 4 5 1 2 3"), (begun.Read(piece, true), string.Join(' ', piece)));
        }
        File.Delete(path);

        using SampleFile gone = new(path, 2);
        Assert.Equal((0, true), (gone.Read(new byte[3], true), gone.IsLost));
    }

    static AudioSource Put()
    {
        SceneObject item = new("Source");
        item.SetParent(Scenes.Always.Root);
        return item.Add<AudioSource>();
    }
}
