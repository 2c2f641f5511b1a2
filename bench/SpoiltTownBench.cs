using System.Text.RegularExpressions;

namespace Lanting;

/// <summary>
/// Each entry of a town in turn holds a value of another kind, as it could come from elsewhere or another version. The town opens
/// all the same, or one press opens the last good one, and whoever plays on there meets no fault.
/// </summary>
static class SpoiltTownBench
{
    const int Deeds = 40;

    /// <param name="every">Only each so many-th entry.</param>
    public static void Run(string folder, int every, TextWriter told)
    {
        Dictionary<string, (int Times, string First)> outcomes = [];
        using TestGame game = new TestGame(folder).EnterTown();
        game.Host.RunFor(3);
        StorageController.Finish();
        byte[] sound = File.ReadAllBytes(StorageController.OwnPath);
        List<string[]> entries = [];
        HashSet<string> shapes = [];
        Find(Storage.Tree(sound), []);
        foreach (string[] entry in entries.Where((_, i) => i % every == 0))
        {
            string outcome = Open(game, Spoil(sound, entry));
            (int times, string first) = outcomes.GetValueOrDefault(outcome, (0, string.Join('.', entry)));
            outcomes[outcome] = (times + 1, first);
            if (outcome.StartsWith("never")) break;
        }
        told.WriteLine($"{outcomes.Values.Sum(outcome => outcome.Times)} entries with a value of another kind:");
        foreach ((string outcome, (int times, string first)) in outcomes.OrderByDescending(outcome => outcome.Value.Times)) told.WriteLine($"{times,5} × {outcome}, {first} first");

        void Find(object? value, string[] place)
        {
            // One house, one island and one guide stand for all.
            if (place.Length > 0 && shapes.Add(Regex.Replace(string.Join('.', place), "[0-9]+", ""))) entries.Add(place);
            if (value is Dictionary<string, object?> node)
                foreach ((string key, object? inner) in node) Find(inner, [.. place, key]);
            else if (value is List<object?> { Count: > 0 } items) Find(items[0], [.. place, "0"]);
        }
    }

    /// <summary>As whoever plays now has left it, so that the server's is no later one.</summary>
    static byte[] Spoil(byte[] sound, string[] entry)
    {
        Dictionary<string, object?> root = Storage.Tree(sound);
        if (StorageController.ForeverRoot.InternalDictionary.TryGetValue("Town", out object? stamp)) ((Dictionary<string, object?>)root["ForeverRoot"]!)["Town"] = stamp;
        root = Storage.Tree(new SaveWriter().Write(root).Span); // the stamp of whoever plays stays whole
        object? holder = root;
        foreach (string step in entry[..^1]) holder = holder is List<object?> items ? items[0] : ((Dictionary<string, object?>)holder!)[step];
        if (holder is List<object?> list) list[0] = Other(list[0]);
        else ((Dictionary<string, object?>)holder!)[entry[^1]] = Other(((Dictionary<string, object?>)holder)[entry[^1]]);
        return new SaveWriter().Write(root).ToArray();

        static object Other(object? value) => value is string ? 5 : "tea";
    }

    static string Open(TestGame game, byte[] town)
    {
        game.Model.Release();
        StorageController.Finish();
        File.WriteAllBytes(StorageController.OwnPath, town);
        File.Delete(Path.Combine(StorageController.StoragePath, "checksums.txt"));
        StorageController.NewStorageController(-1);
        Loader.LoadScene(new WelcomeSceneRequest());
        int presses = 0;
        if (!Reach(() => StageDirector.Stands("Welcome"))) return "never reached the log-in";
        StageDirector.EnterTown();
        if (!Reach(() => StageDirector.Stands("Game") && IsometricIsland.Current != null)) return "never opened";
        game.Host.RunFor(1);
        return $"opened after {presses} presses{(StorageController.TakeNews() == null ? "" : ", the player is told")}, {PlayOn(game) ?? "and played on"}";

        bool Reach(Func<bool> there)
        {
            while (game.Host.RunUntil(() => there() || Scenes.FindObject("Failure") is { Active: true }, 60) && !there())
            {
                if (Scenes.FindObject("Restore") == null) return false;
                game.Host.RunFor(1);
                game.Host.Click("Restore");
                presses++;
            }
            return there();
        }
    }

    /// <summary>Builds, pays, improves, collects and takes gifts.</summary>
    /// <returns>The first fault that he met.</returns>
    public static string? PlayOn(TestGame game)
    {
        int before = game.Errors.Count;
        game.Game.GameState.GiveCurrencies(new Currencies([Currency.CashCurrency(90_000), Currency.GoldCurrency(900)]), CurrenciesEarnedReason.CheatMenu);
        BusyHands hands = new(game.Game, new Random(1), frames => game.Host.Step(frames));
        try
        {
            for (int i = 0; i < Deeds; i++) hands.Act();
        }
        catch (Exception error) when (error is InvalidOperationException or InvalidCastException or NullReferenceException)
        {
            return $"then played until {error.Message}";
        }
        return game.Errors.Count == before ? null : $"then played with {game.Errors[before]}";
    }
}
