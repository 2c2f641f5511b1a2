using Lanting.Sound;

namespace Lanting;

public class AudioTests
{
    static AudioPlaybackEngine Audio => AudioPlaybackEngine.Instance;
    static AudioSource Music => Audio.Owner.Get<AudioSource>()!;

    [Fact]
    public void Every_clip_has_a_sound() => Assert.Equal(Enum.GetNames<Clip>().Order(), Clips.Names.Order());

    [Fact]
    public void Two_pieces_take_turns_and_go_by_the_switch()
    {
        using TestGame game = new();
        Settings settings = game.WaitFor("Welcome").Model.Device.Settings;
        Assert.False(Music.IsPlaying);
        Audio.SetMusic(0, Silence("ferry", 3));
        Audio.SetMusic(1, Silence("lanterns", 2));
        game.Host.Step(2);
        Assert.Equal("ferry", Heard());
        game.Host.RunFor(3);
        Assert.Equal("lanterns", Heard());

        settings.ToggleMusic(false);
        game.Host.RunFor(5);
        Assert.Equal("", Heard());
        settings.ToggleMusic(true);
        Assert.Equal("lanterns", Heard());
        game.EnterTown();
        Assert.True(Music.IsPlaying);
    }

    [Fact]
    public void Music_makes_room_and_comes_back()
    {
        using TestGame game = new();
        game.WaitFor("Welcome");
        float full = Music.Volume;
        AudioManager audio = AudioManager.Instance;
        audio.SetMusicVolume(0.2f, 0);
        Assert.Equal(full, Music.Volume);
        audio.SetMusicVolume(0.2f, 1.5f);
        game.Host.RunFor(1.4f);
        Assert.Equal(0.2f * full, Music.Volume, 3);
        game.Host.RunFor(1);
        Assert.Equal(full, Music.Volume);

        audio.SetMusicVolume(0.2f, 1);
        audio.SetMusicVolume(0.5f);
        game.Host.RunFor(3);
        Assert.Equal(0.5f * full, Music.Volume, 3);
    }

    [Fact]
    public void Effects_follow_the_settings_and_keep_their_turn()
    {
        using TestGame game = new();
        Settings settings = game.WaitFor("Welcome").Model.Device.Settings;
        settings.ToggleMusic(false);
        game.Host.RunFor(1);
        Audio.SetClip(Clip.Demolish, Silence("demolish", 2));

        AudioManager.Play(Clip.Demolish, playOneAtATime: true);
        game.Host.RunFor(1);
        AudioManager.Play(Clip.Demolish, playOneAtATime: true);
        Assert.Equal(1, Speakers.Sounding);
        AudioManager.Play(Clip.Demolish);
        AudioManager.Play(Clip.Demolish);
        Assert.Equal(2, Speakers.Sounding);
        AudioManager.Play(Clip.Demolish, delay: 0.3f);
        game.Host.RunFor(0.2f);
        Assert.Equal(2, Speakers.Sounding);
        game.Host.RunFor(0.2f);
        Assert.Equal(3, Speakers.Sounding);

        AudioManager.PlayVoice(Clip.Demolish);
        game.Host.RunFor(0.2f);
        Assert.Equal(1, Speakers.Sounding);
        game.Host.RunFor(2);
        settings.ToggleSoundEffects(false);
        AudioManager.Play(Clip.Demolish);
        Assert.Equal(0, Speakers.Sounding);
    }

    static string Heard() => Music.IsPlaying ? Music.Clip!.Name : "";
    static AudioClip Silence(string name, int seconds) => new(name, new byte[seconds * 4 * 44100]);
}
