using System.Diagnostics;

namespace Lanting;

/// <summary>Saves that something has happened to: each changed bit and each cut must be noticed, and no mutation may hurt whoever reads it.</summary>
static class DamageBench
{
    const int Starts = 200;

    static TextWriter _told = Console.Out;

    public static void Run(int mutations)
    {
        string folder = Directory.CreateTempSubdirectory("lanting-damage").FullName;
        _told = Console.Out;
        Console.SetOut(TextWriter.Null); // the game's log
        byte[] town = Play(Path.Combine(folder, "played"));
        _told.WriteLine($"a town of {town.Length / 1024} KB");
        Flip(folder, town);
        Cut(town);
        Mutate(town, mutations);
        Start(Path.Combine(folder, "played"), town);
        Directory.Delete(folder, true);
    }

    static byte[] Play(string folder)
    {
        using TestGame game = new(folder);
        game.EnterTown();
        game.Game.GameState.EarnCurrencies(new Currencies([Currency.CashCurrency(90_000), Currency.GoldCurrency(900)]), CurrenciesEarnedReason.Quest, null);
        BusyHands hands = new(game.Game, new Random(1), frames => game.Host.Step(frames));
        for (int i = 0; i < 200; i++) hands.Act();
        StorageController.Finish();
        return File.ReadAllBytes(StorageController.OwnPath);
    }

    static void Flip(string folder, byte[] town)
    {
        string save = Path.Combine(folder, Storage.OwnFile);
        using (new HeadlessHost(new HostOptions { DataFolder = folder })) SaveSeal.Write(save, SaveSeal.Of(town));
        SaveSeal sound = SaveSeal.Of(town);
        int missed = 0, readable = 0;
        Parallel.For(0, town.Length, () => town.ToArray(), (i, _, copy) =>
        {
            for (int bit = 0; bit < 8; bit++)
            {
                copy[i] ^= (byte)(1 << bit);
                if (SaveSeal.Of(copy) == sound) Interlocked.Increment(ref missed);
                copy[i] ^= (byte)(1 << bit);
            }
            // What a reader alone would have taken for sound, from a sample.
            if (i % 50 != 0) return copy;
            copy[i] ^= 1;
            if (Reads(copy)) Interlocked.Increment(ref readable);
            copy[i] ^= 1;
            return copy;
        }, _ => { });
        _told.WriteLine($"{town.Length * 8L:N0} changed bits: {missed} not noticed (without the seal about {readable * 50 * 100L / town.Length} %)");
    }

    static void Cut(byte[] town)
    {
        int missed = 0;
        Parallel.For(0, town.Length, length =>
        {
            if (Reads(town.AsSpan(0, length))) Interlocked.Increment(ref missed);
        });
        _told.WriteLine($"{town.Length:N0} cuts: {missed} not noticed");
    }

    static void Mutate(byte[] town, int mutations)
    {
        Stopwatch watch = Stopwatch.StartNew();
        long readable = 0, slowest = 0, most = 0;
        Parallel.For(0, mutations, () => new Random(Environment.CurrentManagedThreadId), (_, _, random) =>
        {
            byte[] mutant = Mutant(town, random);
            (long began, long allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            if (Reads(mutant)) Interlocked.Increment(ref readable);
            Raise(ref slowest, (long)Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            Raise(ref most, GC.GetAllocatedBytesForCurrentThread() - allocated);
            return random;
        }, _ => { });
        _told.WriteLine($"{mutations:N0} mutations: {readable:N0} can be read; the slowest took {slowest} ms, the largest {most / 1e6:0.0} MB, all {watch.Elapsed.TotalSeconds:0} s");
    }

    /// <summary>Readable or not, the whole game starts on it, and the file is still there.</summary>
    static void Start(string folder, byte[] town)
    {
        string storage = Path.Combine(folder, "Storage");
        Random random = new(7);
        int open = 0, offered = 0, stuck = 0, gone = 0;
        for (int i = 0; i < Starts; i++)
        {
            byte[] mutant = Mutant(town, random);
            File.Delete(Path.Combine(storage, "checksums.txt")); // as if it had come from elsewhere
            File.WriteAllBytes(Path.Combine(storage, Storage.OwnFile), mutant);
            using (TestGame game = new(folder))
            {
                game.Host.RunUntil(() => StageDirector.Stands("Welcome") || Scenes.FindObject("Failure") != null, 20);
                if (Scenes.FindObject("Failure") != null) offered++;
                else if (StageDirector.Stands("Welcome")) open++;
                else stuck++;
                // before anything is saved, it stands where it was or was put aside
                if (!Directory.GetFiles(storage, "*", SearchOption.AllDirectories).Any(file => new FileInfo(file).Length == mutant.Length && File.ReadAllBytes(file).AsSpan().SequenceEqual(mutant))) gone++;
            }
            foreach (string aside in Directory.GetFiles(storage, "unreadable_*")) File.Delete(aside);
        }
        _told.WriteLine($"{Starts} starts on mutations: {open} reached the welcome screen, {offered} offered the last good town, {stuck} neither; {gone} times the file was gone");
    }

    static byte[] Mutant(byte[] town, Random random)
    {
        List<byte> bytes = [.. town];
        for (int change = random.Next(1, 6); change > 0; change--)
        {
            int at = random.Next(bytes.Count), length = random.Next(1, 40);
            switch (random.Next(5))
            {
                case 0: bytes[at] = (byte)random.Next(256); break;
                case 1: bytes[at] ^= (byte)(1 << random.Next(8)); break;
                case 2: bytes.RemoveRange(at, Math.Min(length, bytes.Count - at)); break;
                case 3: bytes.InsertRange(at, bytes.GetRange(random.Next(bytes.Count - 40), length)); break;
                case 4: bytes.InsertRange(at, [0xFF, 0xFF, 0xFF, 0xFF, 0x0F]); break; // the largest count there is
            }
        }
        return [.. bytes];
    }

    static bool Reads(ReadOnlySpan<byte> save)
    {
        try
        {
            SaveReader.Read(save);
            return true;
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            return false;
        }
    }

    static void Raise(ref long most, long value)
    {
        for (long seen = Interlocked.Read(ref most); value > seen; seen = Interlocked.Read(ref most))
            if (Interlocked.CompareExchange(ref most, value, seen) == seen) return;
    }
}
