/*
 * Checks the life of the save file: requests gathered into one write, seals that reveal damage,
 * older copies that step in, visits, replacement and failing disks. The tests use real files in
 * the storage folder and the static StorageController. `Save` only asks for a save; a host step or
 * `Finish` carries it out. `NewStorageController(-1)` then loads the player's own town again,
 * while another number opens a friend's.
 */
namespace Lanting;

public sealed class SavingTests : IDisposable
{
    readonly HeadlessHost _host;
    /// <summary>
    /// The host's clock reads this field at each call, so assigning it moves the time without
    /// waiting.
    /// </summary>
    DateTime _now = new(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// The host is made here and not in a field initialiser, because its clock uses `_now`, and C#
    /// lets no initialiser refer to an instance member.
    /// </summary>
    public SavingTests() => _host = new HeadlessHost(new HostOptions { Clock = () => _now });

    static string Folder => StorageController.StoragePath;
    static string OwnFile => Path.Combine(Folder, "myData.txt");

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Many_requests_make_one_save_at_the_end_of_the_frame()
    {
        int saves = 0;
        // The handler asks for another save while one is being made. If that request counted, each
        // frame would cause the next save and three steps would give more than 1.
        StorageController.SerializeEvent += () =>
        {
            StorageController.GameRoot.Set("saves", ++saves);
            StorageController.Save(); // shops do this while they are being saved
        };
        for (int i = 0; i < 5; i++) StorageController.Save();
        Assert.Equal(0, saves);

        _host.Step(3);
        StorageController.Finish();
        Assert.Equal(1, saves);
        Assert.Equal(0x7B, File.ReadAllBytes(OwnFile)[0]);

        // Loading again proves that what the handler set during the save went into that same file.
        StorageController.NewStorageController(-1);
        Assert.Equal(1, StorageController.GameRoot.Get("saves", 0));
    }

    [Fact]
    public void A_small_save_after_a_large_one_keeps_nothing_of_it()
    {
        byte[] saved = [];
        StorageController.SavedEvent += file => saved = file.ToArray();
        // A short save follows a long one, so bytes left over in a buffer or at the end of the
        // file would show up as a difference from what `SavedEvent` handed out.
        foreach (int ballast in new[] { 5000, 10, 3000 })
        {
            StorageController.GameRoot.Set("ballast", Enumerable.Range(0, ballast).ToList());
            StorageController.Save();
            StorageController.Finish();
            Assert.Equal(saved, File.ReadAllBytes(OwnFile));
        }
    }

    [Fact]
    public void A_visit_writes_nothing_but_what_was_marked_before_it_is_saved()
    {
        StorageController.GameRoot.Set("coins", 10);
        StorageController.Save();
        // The save asked for above is still unwritten when the visit begins. It must reach the
        // disk all the same, while a request made during the visit must not touch the own file.
        Const.isVisting = true;
        File.WriteAllBytes(Path.Combine(Directory.CreateDirectory(Folder).FullName, "Data125.txt"), Save("town", 125));
        // Only Data125.txt exists. Asking for 12 must not find it by the beginning of its number.
        StorageController.NewStorageController(12);
        Assert.False(StorageController.GameRoot.Contains("town")); // 125 is somebody else

        StorageController.NewStorageController(125);
        Assert.Equal(125, StorageController.GameRoot.Get("town", 0));
        StorageController.GameRoot.Set("town", 0);
        StorageController.Save();
        StorageController.Finish();

        Const.isVisting = false;
        StorageController.NewStorageController(-1);
        Assert.Equal(10, StorageController.GameRoot.Get("coins", 0));
    }

    [Fact]
    public void An_unreadable_save_is_put_aside_and_the_player_is_told_once()
    {
        Directory.CreateDirectory(Folder);
        // The file has to be there before `GameRoot` is first used, as that first use loads it.
        File.WriteAllText(OwnFile, "{torn");
        StorageController.GameRoot.Set("coins", 1);
        StorageController.Save();
        StorageController.Finish();

        // The torn file keeps its contents under a new name, so nothing is lost when the next save
        // takes its place. `TakeNews` hands the message out once and then returns null.
        Assert.Equal("{torn", File.ReadAllText(Directory.GetFiles(Folder, "unreadable_*").Single()));
        Assert.Contains("unreadable_", StorageController.TakeNews()!.Text.Translate());
        Assert.Null(StorageController.TakeNews());
        Assert.NotEqual("{torn", File.ReadAllText(OwnFile));
    }

    /// <summary>Such files can be read, and would open as an empty town or never be saved again.</summary>
    [Fact]
    public void A_save_without_a_town_or_a_whole_stamp_gives_way_to_the_last_good_copy()
    {
        // The four cases are a town that is no dictionary, no town at all, a stamp whose line is a
        // text, and one whose change number is the largest long there is. The bytes are valid in
        // each, so only a check of the contents can reject them.
        foreach (Action<Dictionary<string, object?>> spoil in (Action<Dictionary<string, object?>>[])
        [
            root => root["GameRoot"] = 5, root => root.Remove("GameRoot"), root => Stamp(root)["Line"] = "torn", root => Stamp(root)["Changed"] = long.MaxValue
        ])
        {
            Enter();
            StorageController.GameRoot.Set("coins", 7);
            StorageController.Save();
            StorageController.Finish();
            Dictionary<string, object?> root = SaveReader.Read(File.ReadAllBytes(OwnFile));
            spoil(root);
            File.WriteAllBytes(OwnFile, new SaveWriter().Write(root).ToArray());
            StorageController.NewStorageController(-1);
            Assert.Equal(7, StorageController.GameRoot.Get("coins", 0));
            Assert.NotNull(StorageController.TakeNews());
            // `Enter` subscribes again in the next round; without this line the stamp's handler
            // would be added once more each time.
            StorageController.TownChangedEvent -= TownStamp.Renew;
            _now = _now.AddSeconds(1);
        }

        static Dictionary<string, object?> Stamp(Dictionary<string, object?> root) => (Dictionary<string, object?>)((Dictionary<string, object?>)root["ForeverRoot"]!)["Town"]!;
    }

    [Fact]
    public void Every_changed_bit_is_noticed_and_the_town_stands_again_from_a_copy()
    {
        Enter();
        StorageController.GameRoot.Set("coins", 7);
        StorageController.Save();
        StorageController.Finish();
        byte[] sound = File.ReadAllBytes(OwnFile);
        Assert.True(SaveSeal.Fits(OwnFile, sound));
        // Flipping the same bit twice restores it, so each check sees exactly one changed bit. Bit
        // 10, for example, is byte 1 with mask 4.
        for (int bit = 0; bit < sound.Length * 8; bit++)
        {
            sound[bit / 8] ^= (byte)(1 << bit % 8);
            Assert.False(SaveSeal.Fits(OwnFile, sound));
            sound[bit / 8] ^= (byte)(1 << bit % 8);
        }

        sound[^2] ^= 1;
        File.WriteAllBytes(OwnFile, sound);
        StorageController.NewStorageController(-1);
        Assert.Equal(7, StorageController.GameRoot.Get("coins", 0));
        // The year comes from the test's clock: the message tells the player the date of the copy
        // now in use.
        Assert.Contains("2026", StorageController.TakeNews()!.Text.Translate());
        Assert.Single(Directory.GetFiles(Folder, "unreadable_*"));
    }

    [Fact]
    public void A_spoilt_or_missing_seal_condemns_no_save_and_neither_does_one_from_another_machine()
    {
        string seals = Path.Combine(Folder, "checksums.txt");
        // The seal is altered, then missing, then made for other bytes than those now in the file.
        // The save itself is readable each time, so it must load without any message to the
        // player.
        foreach (Action spoil in (Action[])[() => File.WriteAllText(seals, File.ReadAllText(seals).Replace('0', '1')), () => File.Delete(seals), () => File.WriteAllBytes(OwnFile, Save("coins", 3))])
        {
            StorageController.GameRoot.Set("coins", 3);
            StorageController.Save();
            StorageController.Finish();
            spoil();
            StorageController.NewStorageController(-1);
            Assert.Equal(3, StorageController.GameRoot.Get("coins", 0));
            Assert.Null(StorageController.TakeNews());
        }
    }

    [Fact]
    public void Copies_of_different_age_stay_for_each_player()
    {
        SaveCopies copies = new(Folder);
        // This copy is the oldest of all but belongs to another owner, so thinning out those of
        // "me" must not remove it.
        copies.Add("neighbour", _now, Save("coins", 0));
        for (int hour = 0; hour < 300; hour++)
        {
            // The third argument grows by 3600 a round, in step with the clock. The second call
            // comes only 599 later, at the same clock time and with other contents.
            copies.AddIfDue("me", _now, hour * 3600, Save("coins", hour));
            copies.AddIfDue("me", _now, hour * 3600 + 599, Save("coins", -hour));
            _now = _now.AddHours(1);
        }
        Assert.Single(copies.All, copy => copy.Owner == "neighbour");
        double[] ages = [.. copies.All.Where(copy => copy.Owner == "me").Select(copy => (_now - copy.Written).TotalHours)];
        // Six of 300 hourly copies remain. The clock moved on an hour after the last one, so the
        // newest, listed first, is 1 hour old; the others must reach back over days instead of all
        // being recent.
        Assert.Equal(6, ages.Length);
        Assert.Equal(1, ages[0]);
        Assert.Contains(ages, age => age is > 3 and < 30);
        Assert.Contains(ages, age => age is > 30 and < 200);
    }

    /// <summary>Those of earlier versions bear no number, only their date.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_newest_copy_takes_a_lost_towns_place_whatever_the_clock_said(bool areOld)
    {
        Enter();
        for (int coins = 1; coins <= 3; coins++)
        {
            // The clock goes 100 days back, 200 forward and 100 back again. The copy with 2 coins
            // thus bears the latest date although the one with 3 was made last, and going by date
            // would bring back the wrong town.
            _now = _now.AddDays(coins == 2 ? 200 : -100);
            StorageController.GameRoot.Set("coins", coins);
            StorageController.Save();
            StorageController.Finish();
            new SaveCopies(Folder).Add("me", _now, File.ReadAllBytes(OwnFile));
        }
        // Cutting the name at its last underscore removes the number and leaves the date, which is
        // misleading here.
        if (areOld) foreach (string copy in Directory.GetFiles(Path.Combine(Folder, "Copies"))) File.Move(copy, copy[..copy.LastIndexOf('_')] + ".txt");
        File.Delete(OwnFile);
        StorageController.NewStorageController(-1);
        Assert.Equal(3, StorageController.GameRoot.Get("coins", 0));
    }

    [Fact]
    public void Two_towns_from_elsewhere_that_cannot_be_built_both_lead_back_to_the_last_good_one()
    {
        Enter();
        for (int coins = 1; coins <= 2; coins++)
        {
            StorageController.GameRoot.Set("coins", coins);
            StorageController.Save();
            StorageController.Finish();
            // The replacement holds -1 coins and stands for a town that fails to build. `Restore`
            // must lead back to the player's own last save; in the second round that is 2, not the
            // 1 restored before.
            StorageController.Replace(Save("coins", -1));
            Assert.True(StorageController.Restore());
            Assert.Equal(coins, StorageController.GameRoot.Get("coins", 0));
            _now = _now.AddHours(1);
        }
    }

    [Fact]
    public void A_copy_beside_the_save_does_not_win()
    {
        Directory.CreateDirectory(Folder);
        // These names differ from myData.txt by an addition, the extension or one letter. A loose
        // search pattern could pick one of them and load 1 coin.
        foreach (string copy in new[] { "myData - Copy.txt", "myData.old", "myDatb.txt" }) File.WriteAllBytes(Path.Combine(Folder, copy), Save("coins", 1));
        File.WriteAllBytes(OwnFile, Save("coins", 2));
        Assert.Equal(2, StorageController.GameRoot.Get("coins", 0));

        // Null removes the save. None of the similar files may then fill the gap, so the town
        // starts empty.
        StorageController.Replace(null);
        StorageController.NewStorageController(-1);
        Assert.False(StorageController.GameRoot.Contains("coins"));
    }

    [Fact]
    public void A_downloaded_save_is_not_overwritten_by_the_old_tree()
    {
        StorageController.GameRoot.Set("coins", 1);
        StorageController.Save();
        // A save of the old tree is still waiting here. Bytes that are no save must be refused,
        // and after the valid replacement the waiting save must not overwrite it in the next
        // frames.
        Assert.ThrowsAny<Exception>(() => StorageController.Replace([1, 2, 3]));
        StorageController.Replace(Save("coins", 500));
        _host.Step(2);
        StorageController.NewStorageController(-1);
        Assert.Equal(500, StorageController.GameRoot.Get("coins", 0));
    }

    [Fact]
    public void Saves_every_minute_of_real_time_and_on_pause()
    {
        int saves = 0;
        StorageController.SerializeEvent += () => saves++;
        AutoSaver saver = Scenes.Always.Root.Add<AutoSaver>();
        saver.Initialize();
        // With game time stopped, only a timer on real time can still reach the minute.
        Time.Scale = 0;
        _host.RunFor(50);
        saver.ApplicationPause(true);
        Assert.Equal(1, saves);
        _host.RunFor(20);
        saver.ApplicationPause(false);
        // The pause saved at once, after 50 seconds. Neither those nor the 20 spent paused count
        // towards the next save: 59.5 seconds after the return nothing has happened, and at 60.5
        // the second save is there.
        _host.RunFor(59.5f);
        Assert.Equal(1, saves);
        _host.RunFor(1);
        Assert.Equal(2, saves);
    }

    [Fact]
    public void On_a_full_disk_the_player_is_told_and_plays_on_and_all_is_saved_when_there_is_room()
    {
        Set(1);
        string full = Path.Combine(Folder, "tmp_myData.txt");
        // Saves go to this temporary name first. A directory of that name makes creating the file
        // fail, which gives a write error without filling a disk.
        Directory.CreateDirectory(full); // nothing can be written any more
        Set(2);
        _host.Step();
        Assert.Equal(Localization.Key("save.failed").Translate(), Scenes.FindObject("Messages")!.Find("Body")!.Need<Text>().Value);
        // The 2 coins exist only in memory, as the disk still holds 1. Leaving for a visit and
        // coming back must not fall back to the stored state.
        StorageController.NewStorageController(12); // a visit
        StorageController.NewStorageController(-1);
        Assert.Equal(2, StorageController.GameRoot.Get("coins", 0));
        Assert.Equal(1, Stored());
        // The first attempt to leave is held up because something is unsaved; the second is let
        // through, so the player is not locked in.
        Assert.Equal([false, true], [StorageController.MayLeave(), StorageController.MayLeave()]);

        Directory.Delete(full);
        // No new save is asked for: the failed one has to be tried again by itself within these 6
        // seconds.
        _host.RunFor(6);
        StorageController.Finish();
        Assert.Equal(2, Stored());

        static void Set(int coins)
        {
            StorageController.GameRoot.Set("coins", coins);
            StorageController.Save();
            StorageController.Finish();
        }

        static int Stored() => new StorageDictionary(SaveReader.Read(File.ReadAllBytes(OwnFile))).GetStorageDict("GameRoot").Get("coins", 0);
    }

    [Fact]
    public void Whatever_moment_the_process_dies_a_whole_save_stands()
    {
        // The ballast makes each write longer, which gives the reading thread more chances to meet
        // a half-finished file.
        StorageController.GameRoot.Set("ballast", Enumerable.Range(0, 5000).ToList());
        Store(1);
        // The first save must be complete before the other thread starts, or it would find no file
        // to read.
        StorageController.Finish();

        bool done = false;
        List<int> seen = [];
        List<string> errors = [];
        Log.Written += Keep;
        // Reads the file over and over while the saves go on. A torn or missing file would throw
        // here, and an exception on a bare thread ends the test process.
        Thread looker = new(() =>
        {
            while (!done) seen.Add(Stored());
        });
        looker.Start();
        for (int count = 2; count <= 200; count++) Store(count);
        StorageController.Finish();
        done = true;
        looker.Join();
        Log.Written -= Keep;

        Assert.Empty(errors); // such as a full disk
        // The counts seen must already be in ascending order, so no older save ever replaced a
        // newer one. Which of them were seen depends on timing; only the final 200 is certain.
        Assert.Equal(seen.Order(), seen);
        Assert.Equal(200, Stored());

        void Store(int count)
        {
            StorageController.GameRoot.Set("count", count);
            StorageController.Save();
            _host.Step();
        }

        void Keep(LogLevel level, string message, string? stack)
        {
            if (level == LogLevel.Error) errors.Add(message);
        }

        static int Stored() => new StorageDictionary(SaveReader.Read(File.ReadAllBytes(OwnFile))).GetStorageDict("GameRoot").Get("count", 0);
    }

    /// <summary>
    /// Gives the town an account and marks it as lived in, and has `TownStamp.Renew` stamp it on
    /// each change. The tests that expect a stamp in the file or a fallback to earlier towns call
    /// this before their first save.
    /// </summary>
    static void Enter()
    {
        UserInfo.Account = "me";
        OwnTown.IsLivedIn = true;
        StorageController.TownChangedEvent += TownStamp.Renew;
    }

    /// <summary>
    /// Builds the smallest save that loads: a `GameRoot` with one value and no stamp, as a file
    /// from elsewhere might be.
    /// </summary>
    static byte[] Save(string key, int value) =>
        new SaveWriter().Write(new Dictionary<string, object?> { ["GameRoot"] = new Dictionary<string, object?> { [key] = value } }).ToArray();
}
