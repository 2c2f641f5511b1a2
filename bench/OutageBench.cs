/*
 * Plays each deed again and again against a fresh server, and each time lets the connection die
 * one question later, until the deed asks no more. Run goes through the lengths and both kinds of
 * loss, and Play does one round: enter the town, note the balance, do the deed under a watched
 * Line, wait the outage out, then start twice more and compare balances. Line sits in the game's
 * HTTP handler and decides which questions are lost. Play returns null when all is well, otherwise
 * a text that Run collects as trouble.
 */
using Lanting.TownServer;

namespace Lanting;

/// <summary>
/// A server elsewhere goes away at each question of a log-in, an upload, a gift code, a purchase and a visit, before it has heard the
/// question or after, for one question, a minute or a day. Whatever the player then tries again, he has everything once.
/// </summary>
static class OutageBench
{
    const string ServerVariable = "LANTING_SERVER";
    const int Neighbour = 1006, MostQuestions = 60;

    /// <summary>
    /// Cash and Gold are what the deed must add exactly, once. Play also goes by the names "log-in"
    /// and "purchase", so rename them in both places.
    /// </summary>
    static readonly (string Name, Action<TestGame> Do, int Cash, int Gold)[] Deeds =
    [
        ("log-in", _ => { }, 0, 0),
        ("upload", game => game.Game.GameState.EarnCurrencies(Currency.CashCurrency(100), CurrenciesEarnedReason.Quest, null), 100, 0),
        ("gift code", _ => ClaimLedger.Take(Claim.Code("BAOZI"), _ => { }), 500, 0),
        ("purchase", game => Scenes.FindFirst<PurchaseHandler>()!.InitiatePurchase(game.Model.GameServer.IAPStore.FindProduct("gold.50")!), 0, 50),
        ("visit", _ => Visit.Begin(Neighbour), 0, 0)
    ];

    /// <summary>
    /// With 0 seconds the outage ends the moment it begins, so only the question that set it off is
    /// lost.
    /// </summary>
    static readonly (string Name, double Seconds)[] Lengths = [("one question", 0), ("a minute", 60), ("a day", 86400)];

    public static void Run(string? only)
    {
        TextWriter told = Console.Out;
        Console.SetOut(TextWriter.Null); // the game's log
        string folder = Directory.CreateTempSubdirectory("lanting-outages").FullName;
        string? before = Environment.GetEnvironmentVariable(ServerVariable);
        foreach (var deed in Deeds.Where(deed => only == null || deed.Name == only))
        {
            int outages = 0;
            List<string> troubles = [];
            foreach ((string length, double seconds) in Lengths)
                foreach (bool isHeard in (bool[])[false, true])
                    for (int question = 0; question < MostQuestions; question++)
                    {
                        // Each round has its own folder for the player and the server, so no
                        // account or claim carries over from another round.
                        string player = Path.Combine(folder, $"{deed.Name} {length} {isHeard} {question}");
                        Line line = new(question, seconds, isHeard);
                        string? trouble;
                        try
                        {
                            // One server would slow whoever opens hundreds of accounts.
                            using TownServerHost server = TownServerHost.Start(Path.Combine(player, "Elsewhere"), clock: () => Time.UtcNow, log: _ => { });
                            server.Ready.Wait();
                            // Every round's server has its own address, which must be set before
                            // Play starts a game.
                            Environment.SetEnvironmentVariable(ServerVariable, server.Address);
                            trouble = Play(player, deed, line, server);
                        }
                        catch (Exception error)
                        {
                            // An exception counts as trouble of this round only, and the remaining
                            // rounds still run.
                            trouble = error.ToString();
                        }
                        if (trouble != null) troubles.Add($"{length} from question {question} on ({line.First}{(isHeard ? ", heard" : "")}): {trouble}");
                        // The server is disposed at the end of the try block, so its files are no
                        // longer in use here.
                        Directory.Delete(player, true);
                        // An empty First means the deed asked fewer questions than this round
                        // waited for. A deed with three questions has outages in rounds 0 to 2.
                        // Round 3 is played undisturbed, its trouble still counts, and it ends the
                        // loop.
                        if (line.First == "") break; // no deed asks that much
                        outages++;
                    }
            told.WriteLine($"{deed.Name}: {outages} outages, {troubles.Count} with trouble");
            foreach (string trouble in troubles) told.WriteLine("  " + trouble);
        }
        Environment.SetEnvironmentVariable(ServerVariable, before);
        Directory.Delete(folder, true);
    }

    static string? Play(string folder, (string Name, Action<TestGame> Do, int Cash, int Gold) deed, Line line, TownServerHost server)
    {
        decimal cash, gold;
        // The log-in happens while the game starts, so its line is watched from the beginning. For
        // the other deeds watching starts only just before the deed, and the questions of the
        // log-in are not counted.
        using (TestGame game = Start(folder, line, deed.Name == "log-in"))
        {
            if (!Enter(game)) return "the town never opened";
            if (deed.Name == "purchase") server.AddDays(9000);
            game.Host.RunFor(5);
            (cash, gold) = (Amount(game, "Cash"), Amount(game, "Gold"));
            line.IsWatched = true;
            deed.Do(game);
            Answer(game, 20);
            // From here no new outage can begin, but one under way lasts until its time is up,
            // which the next loop waits for in stretches of 600 seconds.
            line.IsWatched = false;
            while (line.IsDown) Answer(game, 600);
            Answer(game, 30);
            if (Const.isVisting)
            {
                Visit.End();
                if (!game.Host.RunUntil(() => StageDirector.Stands("Game") && !Const.isVisting)) return "no way home";
            }
            if (game.Game.CriticalProcesses.HasCriticalProcess) return "something never ended";
            // The starts below read the same folder, so pending writes must be done before this
            // game is closed.
            StorageController.Finish();
            if (game.Errors.Count > 0) return string.Join("; ", game.Errors.Distinct());
        }
        // At another computer there is only what the server has.
        for (int start = 0; start < 2; start++)
        {
            // The first start still has the local storage. The second has only what the server
            // keeps under Elsewhere, which this leaves alone.
            if (start == 1) Directory.Delete(Path.Combine(folder, "Storage"), true);
            using TestGame game = Start(folder, null, false);
            if (!Enter(game)) return $"the town never opened again ({start})";
            Answer(game, 10);
            // The gain must match exactly: for the gift code 500 is right, 0 means it was lost and
            // 1000 that it was given twice.
            decimal moreCash = Amount(game, "Cash") - cash, moreGold = Amount(game, "Gold") - gold;
            // A purchase that failed is no loss as long as nothing was paid.
            bool isSound = moreCash == deed.Cash && (moreGold == deed.Gold || moreGold == 0 && deed.Name == "purchase" && Paid(game) == 0);
            if (!isSound) return $"{moreCash} cash and {moreGold} gold more than before, {Paid(game)} yuan paid{(start == 1 ? ", at another computer" : "")}";
        }
        return null;
    }

    static TestGame Start(string folder, Line? line, bool isWatched)
    {
        TestGame game = new(Directory.CreateDirectory(folder).FullName);
        if (line == null) return game;
        // The inner handler must be set before the line is put in place, since a DelegatingHandler
        // without one throws when it is asked to send.
        line.InnerHandler = Http.Handler;
        line.IsWatched = isWatched;
        Http.Handler = line;
        return game;
    }

    /// <summary>Tries until it works, as everybody does.</summary>
    static bool Enter(TestGame game)
    {
        if (!game.Host.RunUntil(() => StageDirector.Stands("Welcome"), 60)) return false;
        StageDirector.EnterTown();
        // The town is asked for once, then up to 300 rounds let 600 seconds pass each. That is
        // 180,000 seconds, more than two days, so even the longest outage ends within them.
        for (int tries = 0; tries < 300; tries++)
        {
            if (game.Host.RunUntil(() => StageDirector.Stands("Game") && IsometricIsland.Current != null, 10)) return true;
            Pass(game, 600);
        }
        return false;
    }

    /// <summary>Says yes to whatever is asked.</summary>
    static void Answer(TestGame game, double seconds)
    {
        // Time passes in tenths of the span, at most 60 seconds each: 2 at a time for 20 seconds,
        // 60 for 600. Before each pass at most one button is clicked, and "Green" gets its turn if
        // "Take" is missing or cannot be clicked.
        for (double end = Time.UnscaledNow + seconds; Time.UnscaledNow < end;)
        {
            foreach (string button in (string[])["Take", "Green"])
                if (Scenes.FindObject(button) != null)
                    try
                    {
                        game.Host.Click(button);
                        break;
                    }
                    catch (InvalidOperationException)
                    {
                        // covered, or on its way
                    }
            Pass(game, Math.Min(seconds / 10, 60));
        }
    }

    static void Pass(TestGame game, double seconds)
    {
        game.Host.RunFor(0.5f);
        // Steps of a quarter second: 60 seconds take 240 of them, so a day can go by without being
        // played frame by frame.
        game.Host.Step((int)(seconds * 4), 0.25f);
    }

    static int Paid(TestGame game)
    {
        bool isAnswered = false;
        MyGameServer.LeiChongContent(_ => isAnswered = true);
        // MainPrices is read only after the answer has come, since the callback tells when it is
        // up to date.
        game.Host.RunUntil(() => isAnswered);
        return MyGameServer.MainPrices;
    }

    static decimal Amount(TestGame game, string currency) => game.Game.GameState.Balance.GetValue(currency);

    /// <summary>Dead from one question on, for so many seconds of the game's time.</summary>
    sealed class Line(int question, double seconds, bool isHeard) : DelegatingHandler
    {
        /// <summary>
        /// Requests may run at the same time, so counting one and deciding its fate happen under
        /// one lock. Otherwise two could take the same number.
        /// </summary>
        readonly Lock _lock = new();
        double _end = -1;
        int _asked;

        public bool IsWatched { get; set; }
        public bool IsDown => Time.UnscaledNow < _end;

        /// <summary>What was asked when it died.</summary>
        public string First { get; private set; } = "";

        /// <summary>
        /// Only the question that sets off the outage can be heard: it goes to the server, its
        /// answer is thrown away and the caller gets the same exception as for one never sent.
        /// Later questions during the outage are not passed on, whatever isHeard says.
        /// </summary>
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancelled)
        {
            bool isFirst = false, isLost;
            lock (_lock)
            {
                // Questions are counted only while IsWatched is set, because the right side is not
                // evaluated otherwise. The count starts at 0, as question does.
                if (IsWatched && _asked++ == question)
                {
                    (First, _end, isFirst) = (request.RequestUri!.AbsolutePath, Time.UnscaledNow + seconds, true);
                    // Keeps the path from "/Api" on, so every watched question must have that in
                    // its path.
                    First = First[First.IndexOf("/Api", StringComparison.Ordinal)..];
                }
                isLost = isFirst || IsDown;
            }
            if (isFirst && isHeard) await base.SendAsync(request, cancelled);
            return isLost ? throw new HttpRequestException("nobody there") : await base.SendAsync(request, cancelled);
        }
    }
}
