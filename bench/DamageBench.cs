/*
 * Measures how saves stand up to damage and what the game does with those still readable. Run
 * makes four saves: one by play, one with eight filled islands, one unpacked from an archive and
 * one built by hand. Bit flips and cuts go to the first, random mutations to all four, and the
 * unpacked one goes on into whole games. Read is the common judge: a tree means accepted, null
 * refused. The console is silenced before the first game starts, so results go through a writer
 * kept beforehand. The folder goes last, because later parts still read from it.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.IO.Compression;

namespace Lanting;

/// <summary>Saves that something has happened to: each changed bit and each cut must be noticed, and no mutation may hurt whoever reads it.</summary>
static class DamageBench
{
    /// <summary>One of so many is opened by the whole game.</summary>
    const int InGames = 500;

    /// <summary>
    /// Run sets this before it silences the console, and all parts that Run starts report through
    /// it. Console.WriteLine would be lost by then.
    /// </summary>
    static TextWriter _told = Console.Out;

    public static void Run(int mutations)
    {
        string folder = Directory.CreateTempSubdirectory("lanting-damage").FullName;
        _told = Console.Out;
        Console.SetOut(TextWriter.Null); // the game's log
        (byte[] town, byte[] large) = Play(Path.Combine(folder, "played"));
        // Both try every position of the save, so they take the small played town, not the large
        // one.
        Flip(town);
        Cut(town);
        byte[] evening = Evening(folder);
        // The shares add up to 1000, so the large save, slow to read, comes up about once in a
        // thousand draws.
        Mutate([(town, 300), (evening, 300), (AllKinds(), 399), (large, 1)], mutations);
        // With 1,000,000 mutations this makes 2000 towns for the game to open.
        Open(folder, evening, mutations / InGames);
        // The step shrinks as the mutations grow: 100,000 give every 10, and from 1,000,000 on it
        // stays at 1.
        SpoiltTownBench.Run(Path.Combine(folder, "evening"), Math.Max(1, 1_000_000 / mutations), _told);
        Directory.Delete(folder, true);
    }

    /// <summary>The last part alone.</summary>
    public static void RunEntries(int every)
    {
        string folder = Directory.CreateTempSubdirectory("lanting-damage").FullName;
        TextWriter told = Console.Out;
        Console.SetOut(TextWriter.Null);
        // Called only for what it unpacks: the bench below reads the folder, not the bytes
        // returned here.
        Evening(folder);
        SpoiltTownBench.Run(Path.Combine(folder, "evening"), every, told);
        Directory.Delete(folder, true);
    }

    /// <summary>An hour's work, and a land full of houses.</summary>
    static (byte[] Played, byte[] Large) Play(string folder)
    {
        using TestGame game = new(folder);
        game.EnterTown();
        game.Game.GameState.EarnCurrencies(new Currencies([Currency.CashCurrency(90_000), Currency.GoldCurrency(900)]), CurrenciesEarnedReason.Quest, null);
        BusyHands hands = new(game.Game, new Random(1), frames => game.Host.Step(frames));
        for (int i = 0; i < 200; i++) hands.Act();
        // The save has to be finished before its file is read in the next line.
        StorageController.Finish();
        byte[] played = File.ReadAllBytes(StorageController.OwnPath);
        for (IslandId island = IslandId.Island01; island <= IslandId.Island08; island++)
        {
            TownPlan plan = new(game.Model, island);
            plan.OwnEverything().Fill([.. plan.Kinds("residential", "commercial", "community", "decoration")]);
        }
        // The large town is written straight from the live storage, without a file, so this must
        // happen while the game is still open. The array keeps it beyond the game's end.
        return (played, new SaveWriter().Write(Root()).ToArray());

        static Dictionary<string, object?> Root() => new() { ["GameRoot"] = StorageController.GameRoot.InternalDictionary, ["ForeverRoot"] = StorageController.ForeverRoot.InternalDictionary };
    }

    /// <summary>A town of earlier days.</summary>
    static byte[] Evening(string folder)
    {
        ZipFile.ExtractToDirectory(Path.Combine(AppContext.BaseDirectory, "Saves/evening.zip"), Path.Combine(folder, "evening"));
        return File.ReadAllBytes(Path.Combine(folder, "evening/Storage", Storage.OwnFile));
    }

    /// <summary>Small, so that hardly a mutation misses what matters.</summary>
    static byte[] AllKinds()
    {
        Dictionary<string, object?> node = [];
        object?[] values = [null, true, false, 5, -5L, 1.5, 2.5f, 3.25m, "茶馆", "tea", (byte)1, (sbyte)-1, (short)-2, (ushort)2, 'x', 7u, 8ul,
            new List<object?> { "tea", 1, new List<object?>() }, new object?[] { 1, "x" }];
        // The place in the list gives the name: null becomes key0, the first "tea" key9 and the
        // array at the end key18.
        foreach ((int i, object? value) in values.Index()) node[$"key{i}"] = value;
        Dictionary<string, object?> deep = [];
        // Each pass wraps what is there in one more dictionary. Together with the empty innermost
        // one and the root this makes MaxDepth - 1 dictionaries inside each other, close to the
        // writer's limit.
        for (int i = 0; i < SaveWriter.MaxDepth - 3; i++) deep = new() { ["key1"] = deep, ["key2"] = i };
        return new SaveWriter().Write(new() { ["GameRoot"] = node, ["ForeverRoot"] = new Dictionary<string, object?> { ["Town"] = new Dictionary<string, object?>
        {
            ["Player"] = 10001, ["Account"] = "me", ["Changed"] = 5L, ["Line"] = new List<object?> { "aa 5", "bb 7" }
        } }, ["Deep"] = deep }).ToArray();
    }

    static void Flip(byte[] town)
    {
        SaveSeal sound = SaveSeal.Of(town);
        int missed = 0, readable = 0;
        // Each worker gets a copy of its own and hands it from one position to the next. That
        // works only because every change is undone, so that the copy equals the town again
        // whenever a position is done.
        Parallel.For(0, town.Length, () => town.ToArray(), (i, _, copy) =>
        {
            for (int bit = 0; bit < 8; bit++)
            {
                // The same XOR twice restores the byte: bit 3 flips with the mask 8 and flips back
                // with it below.
                copy[i] ^= (byte)(1 << bit);
                if (SaveSeal.Of(copy) == sound) Interlocked.Increment(ref missed);
                copy[i] ^= (byte)(1 << bit);
            }
            // What a reader alone would have taken for sound, from a sample.
            if (i % 50 != 0) return copy;
            // Reading costs far more than sealing, so only the lowest bit of every fiftieth byte
            // is tried.
            copy[i] ^= 1;
            if (Read(copy) != null) Interlocked.Increment(ref readable);
            copy[i] ^= 1;
            return copy;
        }, _ => { });
        // The sample is scaled up by 50 and turned into percent: 500 readable ones in a town of
        // 100,000 bytes give 500 × 50 × 100 / 100,000 = 25 %.
        _told.WriteLine($"{town.Length * 8L:N0} changed bits: {missed} not noticed (without the seal about {readable * 50 * 100L / town.Length} %)");
    }

    static void Cut(byte[] town)
    {
        int missed = 0;
        // Lengths run from 0 to one byte short of the whole, so the sound save itself is not among
        // them. The workers share the array, as they only read from it.
        Parallel.For(0, town.Length, length =>
        {
            if (Read(town.AsSpan(0, length)) != null) Interlocked.Increment(ref missed);
        });
        _told.WriteLine($"{town.Length:N0} cuts: {missed} not noticed");
    }

    /// <summary>Each is read as the game reads it. What can be read must be written again whole.</summary>
    static void Mutate((byte[] Save, int Share)[] saves, int mutations)
    {
        Stopwatch watch = Stopwatch.StartNew();
        // All reader threads change these, hence Interlocked and Raise instead of plain
        // assignments.
        long unnoticed = 0, readable = 0, slowest = 0, most = 0, done = 0;
        int shares = saves.Sum(save => save.Share);
        ConcurrentDictionary<string, int> troubles = [];
        SaveMutator[] mutators = [.. saves.Select(save => new SaveMutator(save.Save))];
        SaveSeal[] seals = [.. saves.Select(save => SaveSeal.Of(save.Save))];
        // Each thread is seeded with its own number, so no two repeat the same row of mutants.
        Thread[] readers = [.. Enumerable.Range(0, Environment.ProcessorCount).Select(reader => new Thread(() => ReadAll(reader)))];
        foreach (Thread reader in readers) reader.Start();
        foreach (Thread reader in readers) reader.Join();
        _told.WriteLine($"{mutations:N0} mutations of saves of {string.Join(", ", saves.Select(save => $"{save.Save.Length / 1024.0:0.#}"))} KB: "
            + $"{readable:N0} can be read, of {unnoticed} with the length of the original the seal misses the change; "
            + $"the slowest took {slowest} ms of processor time, the largest {most / 1e6:0.0} MB, all {watch.Elapsed.TotalSeconds:0} s");
        foreach ((string trouble, int times) in troubles) _told.WriteLine($"{times,5} × {trouble}");

        void ReadAll(int seed)
        {
            Random random = new(seed);
            // Mutant changes with each call, so no thread shares a mutator with another.
            SaveMutator[] own = [.. mutators.Select(mutator => mutator.Copy())];
            SaveWriter writer = new();
            // The counter hands out tickets: however the threads interleave, exactly as many
            // mutants are drawn as were asked for. One that turns out unchanged uses up its ticket
            // too.
            while (Interlocked.Increment(ref done) <= mutations)
            {
                int at = 0;
                // Walks down the shares until the number drawn falls into one. With 300, 300, 399
                // and 1, a draw of 650 leaves 350, then 50, and stops at the third save.
                for (int share = random.Next(shares); share >= saves[at].Share; at++) share -= saves[at].Share;
                ReadOnlySpan<byte> mutant = own[at].Mutant(random);
                // A mutant equal to its source has the same seal by right and would be counted as
                // unnoticed.
                if (mutant.SequenceEqual(saves[at].Save)) continue;
                if (SaveSeal.Of(mutant) == seals[at]) Interlocked.Increment(ref unnoticed);
                (double began, long allocated) = (ProcessorTime.Now, GC.GetAllocatedBytesForCurrentThread());
                // Read turns a refusal into null, so what is caught here is either one of the
                // three errors it lets through or trouble in stamping, writing or reading again.
                try
                {
                    if (Read(mutant) is { } tree)
                    {
                        Interlocked.Increment(ref readable);
                        _ = TownStamp.Of(tree)?.Owner;
                        byte[] written = writer.Write(tree).ToArray();
                        // Bytes are compared, not trees: tree to bytes, back to a tree and to
                        // bytes once more. The first result was copied to an array, so the second
                        // writing can't disturb it.
                        if (!writer.Write(Storage.Tree(written)).Span.SequenceEqual(written)) throw new InvalidDataException("It changes when it is written again.");
                    }
                }
                catch (Exception error)
                {
                    // Equal messages are counted together, and only the first of them leaves a
                    // file, or one common error would fill the disk.
                    if (troubles.AddOrUpdate($"{error.GetType().Name}: {error.Message}", 1, (_, times) => times + 1) == 1) Keep(mutant, error.ToString());
                }
                Raise(ref slowest, (long)(ProcessorTime.Now - began));
                Raise(ref most, GC.GetAllocatedBytesForCurrentThread() - allocated);
            }
        }
    }

    /// <summary>
    /// Towns that can be read and say something else, as they could come from a server or another machine. The game opens them,
    /// or offers the last good town; and what it has opened, it can save.
    /// </summary>
    static void Open(string folder, byte[] town, int games)
    {
        SaveMutator? mutator = null;
        Dictionary<string, int> outcomes = [];
        Random random = new(1);
        TestGame? game = null;
        string? sound = null;
        Stopwatch watch = Stopwatch.StartNew();
        // The count goes up only once a mutant has been in the game; unreadable and unchanged ones
        // are drawn again without counting.
        for (int i = 0; i < games;)
        {
            string player = Path.Combine(folder, $"player{i}");
            if (game == null)
            {
                (game = new TestGame(player)).EnterTown();
                // The first town entered is undamaged, and what is seen of it goes into sound, by
                // which all later towns are measured.
                Enter(game, town, ref sound);
                StorageController.Finish();
                mutator = new SaveMutator(town = File.ReadAllBytes(StorageController.OwnPath)); // now it belongs to who plays here
            }
            byte[] mutant = mutator!.Mutant(random).ToArray();
            if (Read(mutant) == null || mutant.AsSpan().SequenceEqual(town)) continue;
            string outcome = Enter(game, mutant, ref sound);
            // A game goes on to the next mutant only after a town that opened. After any other
            // outcome a new one starts in a fresh folder, numbered by i.
            bool isNext = !outcome.StartsWith("opened");
            if (!isNext)
            {
                List<int> herbs = [.. Enumerable.Range(0, UserInfo.Materials.Count).Select(UserInfo.GetXLSP)];
                if (SpoiltTownBench.PlayOn(game) is { } fault) outcome += ", " + fault;
                UserInfo.Materials.Restore(herbs); // they belong to the player, not to the town that goes
            }
            // Some of it is only read when the game starts.
            if (++i % 20 == 0) (outcome, isNext) = (Start(ref game, mutant), true);
            outcomes[outcome] = outcomes.GetValueOrDefault(outcome) + 1;
            if (outcome.Contains("no town") || outcome.Contains("neither") || outcome.Contains("can't")) Keep(mutant, outcome + " " + game.Errors.LastOrDefault());
            if (!isNext) continue;
            game.Dispose();
            game = null;
        }
        game?.Dispose();
        _told.WriteLine($"{outcomes.Values.Sum()} of them in the game, {watch.Elapsed.TotalSeconds:0} s:");
        foreach ((string outcome, int times) in outcomes.OrderByDescending(outcome => outcome.Value)) _told.WriteLine($"{times,5} × {outcome}");
    }

    static string Start(ref TestGame game, byte[] save)
    {
        // Asked for before the game is disposed, as the new one must start in the same folder.
        string folder = Files.DataFolder;
        game.Dispose();
        File.WriteAllBytes(Path.Combine(folder, "Storage", Storage.OwnFile), save);
        File.Delete(Path.Combine(folder, "Storage/checksums.txt"));
        game = new TestGame(folder);
        bool isOffered = false;
        // Goes round at most twice: once to the failure with its offer, and after the click to the
        // welcome. A second failure, or one without an offer, ends it.
        while (!StageDirector.Stands("Welcome"))
        {
            if (!game.Host.RunUntil(() => StageDirector.Stands("Welcome") || Scenes.FindObject("Failure") != null, 60)) return "started: neither a town nor a word";
            if (Scenes.FindObject("Failure") == null) continue;
            if (isOffered || Scenes.FindObject("Restore") == null) return "started: no town at all";
            isOffered = true;
            game.Host.RunFor(1);
            game.Host.Click("Restore");
        }
        return isOffered ? "started: the last good town was offered and taken" : "started";
    }

    static string Enter(TestGame game, byte[] save, ref string? sound)
    {
        StorageController.Replace(save);
        Model model = game.Model;
        if (model.StartOwnGame() == null) return "no town at all";
        if (StorageController.TakeNews() != null) return "not built, the last good town stands";
        Scenes.FindFirst<SceneLoader>()!.LoadScene(new GameSceneRequest(model));
        // The town before may still stand as "Game", and without these steps the wait below could
        // be satisfied by it at once.
        game.Host.Step(3);
        if (!game.Host.RunUntil(() => StageDirector.Stands("Game") && IsometricIsland.Current != null || Scenes.FindObject("Failure") != null, 60)) return "neither a town nor a word";
        if (Scenes.FindObject("Failure") != null) return "the last good town is offered";
        string seen = BusyHands.See(game.Game);
        sound ??= seen;
        // Counts the distinct pieces of the sound town that are missing now: "a | b | c" against
        // "a | x | c" gives 1. Pieces that are only new don't count.
        int missing = sound.Split(" | ").Except(seen.Split(" | ")).Count();
        byte[] saved = [];
        // Keep is the local function here, not the method that writes files. It is taken off
        // again, so that later saves of the same game don't reach it.
        StorageController.SavedEvent += Keep;
        StorageController.Save();
        game.Host.Step(30);
        StorageController.SavedEvent -= Keep;
        return saved.Length == 0 ? "can't be saved" : $"opened, {(missing == 0 ? "the same" : missing == 1 ? "one thing is another" : $"{missing} things are others")}";

        void Keep(ReadOnlyMemory<byte> file) => saved = file.ToArray();
    }

    /// <summary>None when the game would refuse it.</summary>
    static Dictionary<string, object?>? Read(ReadOnlySpan<byte> save)
    {
        try
        {
            // The three errors named in the filter are not refusals but signs that the reader
            // itself stumbled, so they pass on to the caller.
            return Storage.Tree(save);
        }
        catch (Exception error) when (error is not (OutOfMemoryException or NullReferenceException or IndexOutOfRangeException))
        {
            return null;
        }
    }

    /// <summary>For whoever mends what it has found.</summary>
    static void Keep(ReadOnlySpan<byte> mutant, string trouble)
    {
        // Several threads may get here at once, so each file has a name of its own.
        string file = Path.Combine(Path.GetTempPath(), $"lanting-mutant-{Guid.NewGuid():N}.txt");
        File.WriteAllBytes(file, mutant);
        _told.WriteLine($"see {file}: {trouble}");
    }

    static void Raise(ref long most, long value)
    {
        // Replaces the maximum only if nobody has changed it since it was read. With 40 seen and
        // 55 to enter, another thread may put in 60 first; the exchange then fails, 60 is read,
        // and the loop ends without lowering it.
        for (long seen = Interlocked.Read(ref most); value > seen; seen = Interlocked.Read(ref most))
            if (Interlocked.CompareExchange(ref most, value, seen) == seen) return;
    }
}
