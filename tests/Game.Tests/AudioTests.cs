/*
 * Checks which sounds are heard, when, and how loud, without any real recording. Silence makes
 * clips of a chosen length whose names tell them apart, and the tests hand them to the engine
 * through SetMusic, AddClip or SetLoop. Then the host's clock is moved on, and the result is read
 * from the music source or from Speakers. The expected values therefore hang on the clip lengths
 * and the running times, which must be changed together.
 */
using Lanting.Sound;

namespace Lanting;

public class AudioTests
{
    /// <summary>
    /// Looked up anew at each use, since each TestGame may bring its own engine.
    /// </summary>
    static AudioPlaybackEngine Audio => AudioPlaybackEngine.Instance;
    /// <summary>
    /// Inside this class the name Music means this source, which is why the tests write Sound.Music
    /// for the class with the pieces.
    /// </summary>
    static AudioSource Music => Audio.Owner.Get<AudioSource>()!;

    /// <summary>
    /// Both lists are sorted and compared whole, so a clip without a sound fails as well as a sound
    /// without a clip.
    /// </summary>
    [Fact]
    public void Every_clip_has_a_sound() => Assert.Equal(Enum.GetNames<Clip>().Order(), Clips.Names.Order());

    [Fact]
    public void Two_suites_take_turns_and_go_by_the_switch()
    {
        using TestGame game = new();
        Settings settings = game.WaitFor("Welcome").Model.Device.Settings;
        Assert.False(Music.IsPlaying);
        for (int piece = 0; piece < Sound.Music.Count; piece++) Audio.SetMusic(piece, Silence($"{piece}", 30));
        game.Host.Step(2);
        // A piece of 30 seconds and its rest make a round of 90, and a look every 45 falls once
        // into the piece and once into the rest. Twelve looks cover six rounds, enough to see the
        // fifth piece give way to the first again.
        string[] heard = new string[12];
        for (int i = 0; i < heard.Length; i++)
        {
            heard[i] = Heard();
            game.Host.RunFor(45);
        }
        // A minute of rest after each.
        Assert.Equal(["0", "", "1", "", "2", "", "3", "", "4", "", "0", ""], heard);

        // The last look was in a rest, so the next piece is awaited first. After the switch goes
        // off and on, that same piece must be back at once.
        game.Host.RunUntil(() => Music.IsPlaying, 60);
        settings.ToggleMusic(false);
        game.Host.RunFor(5);
        Assert.Equal("", Heard());
        settings.ToggleMusic(true);
        Assert.Equal("1", Heard());
        game.EnterTown();
        Assert.True(Music.IsPlaying);
    }

    [Fact]
    public void A_piece_that_could_not_be_made_gives_its_turn_away()
    {
        using TestGame game = new();
        game.WaitFor("Welcome");
        Audio.SetMusic(1, Silence("1", 30));
        // Without this word the engine would have only piece 1 and no news of piece 0; with it,
        // piece 1 is heard straight away.
        Audio.MissMusic(0);
        game.Host.Step(2);
        Assert.Equal("1", Heard());
    }

    /// <summary>
    /// Pins five places between 0 and 108, so that a shift in the numbering before any of them
    /// shows.
    /// </summary>
    [Fact]
    public void Clips_keep_their_numbers() =>
        Assert.Equal((0, 24, 28, 59, 108), ((int)Clip.LevelUp, (int)Clip.PopupOpen, (int)Clip.ToggleClick, (int)Clip.Click, (int)Clip.zz_zhaiYuan));

    [Fact]
    public void Each_start_opens_with_another_piece_of_the_first_track()
    {
        // Four starts in a row open with 0, 1, 0, 1. Each programme must also hold every piece
        // exactly once, which the sorted comparison below proves.
        int[][] programmes = [.. Enumerable.Range(0, 4).Select(Sound.Music.Programme)];
        Assert.Equal([0, 1, 0, 1], programmes.Select(programme => programme[0]));
        Assert.All(programmes, programme => Assert.Equal(Enumerable.Range(0, Sound.Music.Count), programme.Order()));
    }

    [Fact]
    public void Music_makes_room_and_comes_back()
    {
        using TestGame game = new();
        game.WaitFor("Welcome");
        float full = Music.Volume;
        AudioManager audio = AudioManager.Instance;
        // A duration of 0 changes nothing. One of 1.5 seconds still holds at 1.4 and is over at
        // 3.4, when the full volume is back.
        audio.SetMusicVolume(0.2f, 0);
        Assert.Equal(full, Music.Volume);
        audio.SetMusicVolume(0.2f, 1.5f);
        game.Host.RunFor(1.4f);
        Assert.Equal(0.2f * full, Music.Volume, 3);
        game.Host.RunFor(2);
        Assert.Equal(full, Music.Volume);

        audio.SetMusicVolume(0.2f, 1);
        // Without a duration the new volume stays. It also outlasts the call before it, whose
        // second is long over after three and must not bring back the full volume.
        audio.SetMusicVolume(0.5f);
        game.Host.RunFor(3);
        Assert.Equal(0.5f * full, Music.Volume, 3);
    }

    [Fact]
    public void Music_steps_back_while_the_window_of_a_feature_opens()
    {
        using TestGame game = new TestGame().EnterTown();
        float full = Music.Volume;
        // The clip lasts one second; the first look at 0.9 falls within it, the second at 3.9 well
        // after.
        Audio.AddClip(Clip.PopupOpen, Silence("open", 1));
        game.Game.PopupManager.RequestPopup(new FriendsPopupRequest(FriendsPopup.AddFriend));
        game.Host.RunFor(0.9f);
        Assert.Equal(0.2f * full, Music.Volume, 3);
        game.Host.RunFor(3);
        Assert.Equal(full, Music.Volume);
    }

    [Fact]
    public void Effects_follow_the_settings_and_keep_their_turn()
    {
        using TestGame game = new();
        Settings settings = game.WaitFor("Welcome").Model.Device.Settings;
        settings.ToggleMusic(false);
        game.Host.RunFor(1);
        // Two seconds is long enough for the first sound to last through all the counts up to the
        // voice, which begins at 1.4.
        Audio.AddClip(Clip.Demolish, Silence("demolish", 2));

        AudioManager.Play(Clip.Demolish, playOneAtATime: true);
        game.Host.RunFor(1);
        // Refused, because the first one still sounds. The two plain calls that follow in the same
        // moment add only one voice between them, which makes two.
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

        // The voice silences the others: the first effect would have sounded until second 2, yet
        // at 1.6 only one is left.
        AudioManager.PlayVoice(Clip.Demolish);
        game.Host.RunFor(0.2f);
        Assert.Equal(1, Speakers.Sounding);
        // Lets the voice run out, so that the 0 below can only come from the effect that was
        // switched off.
        game.Host.RunFor(2);
        settings.ToggleSoundEffects(false);
        AudioManager.Play(Clip.Demolish);
        Assert.Equal(0, Speakers.Sounding);
    }

    [Fact]
    public void What_sounds_together_makes_one_sound()
    {
        using TestGame game = new();
        game.WaitFor("Welcome");
        game.Host.RunFor(1);
        foreach (Clip clip in (Clip[])[Clip.Woosh, Clip.CollectCoinsCash, Clip.CollectCoinsCash, Clip.CollectCoinsCash, Clip.SceneryDestroy, Clip.PlaceBuilding, Clip.PopupClose, Clip.DropBuilding])
            Audio.AddClip(clip, Silence(clip.ToString(), 5));

        // The coin comes after the swish that belongs to it.
        Assert.Equal("CollectCoinsCash", Play(Clip.Woosh, Clip.CollectCoinsCash));
        // Of the three only the first is heard. The next line plays DropBuilding alone, to show
        // that it is silent only in company.
        Assert.Equal("PlaceBuilding", Play(Clip.PlaceBuilding, Clip.PopupClose, Clip.DropBuilding));
        Assert.Equal("DropBuilding", Play(Clip.DropBuilding));
        // The 24 calls take about 1.4 seconds and each clip lasts 5, so none ends on the way. If
        // all were let through, 24 would sound.
        for (int i = 0; i < 24; i++)
        {
            AudioManager.Play(Clip.SceneryDestroy);
            game.Host.RunFor(0.06f);
        }
        Assert.InRange(Speakers.Sounding, 3, 6);

        // Starts the clips in one moment and reads the voices after a single step. Stopping and
        // waiting a second keeps one call from counting as the company of the next.
        string Play(params Clip[] clips)
        {
            foreach (Clip clip in clips) AudioManager.Play(clip);
            game.Host.Step();
            string heard = string.Join(' ', Speakers.Voices.Select(voice => voice.Clip.Name));
            AudioPlaybackEngine.Instance.Stop();
            game.Host.RunFor(1);
            return heard;
        }
    }

    [Fact]
    public void No_take_is_heard_twice_running()
    {
        using TestGame game = new();
        game.WaitFor("Welcome");
        for (int take = 0; take < 4; take++) Audio.AddClip(Clip.ButtonClick, Silence($"{take}", 9));
        // Twelve calls take 6 seconds and each take lasts 9, so all voices are still there to be
        // compared with their neighbours. An even share would be three for each of the four takes.
        for (int i = 0; i < 12; i++)
        {
            AudioManager.Play(Clip.ButtonClick);
            game.Host.RunFor(0.5f);
        }
        string[] heard = [.. Speakers.Voices.Select(voice => voice.Clip.Name)];
        Assert.All(heard.Zip(heard.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
        Assert.All(heard.CountBy(take => take), take => Assert.InRange(take.Value, 2, 4));
    }

    [Theory]
    [InlineData("Map", "Water")]
    [InlineData("Rain", "Market Rain Water")]
    [InlineData("Evening", "Crickets Market Water")]
    [InlineData("Snow", "Water")]
    public void The_place_has_a_voice_of_its_own(string stage, string expected)
    {
        using TestGame game = new();
        game.Host.RunFor(0.1f);
        // Each loop bears the name of its enum value, by which Place finds it among the voices.
        foreach (PlaceSound what in Enum.GetValues<PlaceSound>()) Audio.SetLoop(what, Silence(what.ToString(), 24));
        StageDirector director = StageDirector.Lead(Stage.Find(stage)!);
        Assert.True(game.Host.RunUntil(() => director.HasSettled));
        Assert.Equal(expected, Place());
        // A voice silences effects, but the sounds of the place must go on beneath it. The switch
        // for effects does end them.
        AudioManager.PlayVoice(Clip.sy_chaGuan);
        game.Host.RunFor(1);
        Assert.Equal(expected, Place());
        game.Model.Device.Settings.ToggleSoundEffects(false);
        game.Host.RunFor(1);
        Assert.Equal("", Place());
    }

    [Fact]
    public void A_slider_beside_the_switch_turns_the_music_down_and_on_again()
    {
        using TestGame game = new();
        game.EnterTown();
        Settings settings = game.Model.Device.Settings;
        settings.ToggleMusic(false);
        float full = Music.Volume;
        game.Game.PopupManager.RequestPopup(new SettingsPopupRequest());
        game.Host.RunFor(1);
        Assert.False(settings.MusicEnabled);

        RectF track = Scenes.FindObject("SettingsPopup")!.Find("MusicVolume/Track")!.Rect.WorldArea;
        Vector2 middle = track.Center, end = middle + new Vector2(track.Width / 2, 0);
        // Pulling from the right end to the middle sets 50 and turns the music on again, though it
        // was off.
        game.Host.Drag(end, middle);
        game.Host.RunFor(0.1f);
        Assert.Equal((true, 50, 100), (settings.MusicEnabled, settings.MusicVolume, settings.SoundEffectsVolume));
        // Half on the slider is a quarter of the volume: 0.5 times 0.5.
        Assert.Equal(full / 4, Music.Volume, 3);
    }

    /// <summary>
    /// Leaves out voices that are fading and clips that are no PlaceSound. The names are sorted, so
    /// the expected strings must be in alphabetical order.
    /// </summary>
    static string Place() => string.Join(' ', Speakers.Voices.Where(voice => !voice.IsFading && Enum.TryParse<PlaceSound>(voice.Clip.Name, out _)).Select(voice => voice.Clip.Name).Order());
    static string Heard() => Music.IsPlaying ? Music.Clip!.Name : "";
    /// <summary>
    /// Four bytes for each of 44100 samples a second, all zero; 30 seconds take 5,292,000 bytes.
    /// </summary>
    static AudioClip Silence(string name, int seconds) => new(name, new byte[seconds * 4 * 44100]);
}
