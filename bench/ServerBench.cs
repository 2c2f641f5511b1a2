using System.Diagnostics;
using System.Text.Json.Nodes;
using Lanting.TownServer.Tests;
using Microsoft.Data.Sqlite;

namespace Lanting;

/// <summary>A game server of its own under load: killed at any moment, talked to in another player's name, and flooded.</summary>
static class ServerBench
{
    const int Kills = 60, Players = 8, Guesses = 100, Uploads = 24, Megabyte = 1 << 20;

    /// <summary>Everything that a player does in his own name. The fields below suit all of it.</summary>
    static readonly string[] OwnPaths =
    [
        .. from path in ("Level Dqjyz PracticeLevel Xldqjyz Icon Wealth Moyu Prosperity Zpb Jps Yps Yes Newsif Ftzt NowDuration FirstCharge LimitedGift TaskProgress "
            + "Currency Acceleration Upgrade Expansion ReceiveIncome Recycling IslandsPeople IslandsBusiness IslandsHappy IslandsHouse IslandsStaff Fishing "
            + "Jsdys Equipment Commerce Name Xianyou Xlspz Zbs GetXlspZb GetIslands GetOneIslands BuyCard GetCard").Split(' ') select "/Api/User/" + path,
        .. from path in "Level LevelReceive RechargeTotal RechargeTotalReceive RechargeRebate RechargeRebateReceive LuckDraw LuckDrawSet".Split(' ') select "/Api/Activity/" + path,
        .. from path in " /Recommend /Add /Agree /Refuse /Delete /Give".Split(' ') select "/Api/Friend" + path,
        .. from path in " /Create /Goods /RedeemCode".Split(' ') select "/Api/Order" + path,
        .. from path in " /Read /Delete /Receive /News /NewsRead".Split(' ') select "/Api/Mail" + path,
        "/Api/Login/Into", "/Api/Home/Applying", "/Api/Home/Dianzan", "/Api/Ranking/Grade"
    ];

    public static void Run()
    {
        KillWhileLoaded();
        ActAsSomebodyElse();
        Flood();
    }

    static void KillWhileLoaded()
    {
        string folder = Directory.CreateTempSubdirectory("lanting-server").FullName;
        int[] cash = new int[Players], towns = new int[Players];
        int missing = 0;
        for (int kill = 0; kill <= Kills; kill++)
        {
            using Process server = Start(folder, out string address);
            using Visitor visitor = new(address);
            int[] players = [.. Enumerable.Range(0, Players).Select(i => visitor.LogIn($"machine{i}"))];
            string[] tokens = new string[Players];
            for (int i = 0; i < Players; i++)
            {
                JsonNode profile = visitor.Enter(players[i]);
                tokens[i] = (string)profile["token"]!;
                if (towns[i] == 0) continue;
                // What was under way may have arrived or not.
                int found = BitConverter.ToInt32(visitor.Download(players[i]), Visitor.Town().Length - sizeof(int));
                if (found < towns[i] || found > towns[i] + 1 || (int)profile["cf"]! < cash[i]) missing++;
                towns[i] = found;
            }
            if (kill < Kills)
            {
                Thread[] workers = [.. Enumerable.Range(0, Players).Select(i => new Thread(() => Play(visitor, players[i], tokens[i], i)))];
                foreach (Thread worker in workers) worker.Start();
                Thread.Sleep(Random.Shared.Next(50, 1000));
                server.Kill();
                foreach (Thread worker in workers) worker.Join();
            }
            else server.Kill();
            server.WaitForExit();
        }
        Console.WriteLine($"{Kills} kills of a loaded server, {towns.Sum()} uploads: {missing} times one that was acknowledged was missing");
        Directory.Delete(folder, true);

        void Play(Visitor visitor, int player, string token, int i)
        {
            try
            {
                while (true)
                {
                    int next = towns[i] + 1;
                    visitor.Post("/Api/User/Wealth", $"userid={player}&num={next}");
                    cash[i] = next;
                    if ((int)visitor.Upload(player, token, Visitor.Town(next))["code"]! == 1) towns[i] = next;
                }
            }
            catch (HttpRequestException)
            {
            }
        }
    }

    /// <summary>One player calls everything in the other's name, while both play on.</summary>
    static void ActAsSomebodyElse()
    {
        string folder = Directory.CreateTempSubdirectory("lanting-server").FullName;
        using Process server = Start(folder, out string address);
        using Visitor visitor = new(address);
        int victim = visitor.LogIn("victim"), thief = visitor.LogIn("thief");
        string token = (string)visitor.Enter(victim)["token"]!, thiefsToken = (string)visitor.Enter(thief)["token"]!;
        visitor.Upload(victim, token, Visitor.Town());
        string before = AllOf(folder, victim);
        int taken = 0, calls = 0;
        foreach (string path in OwnPaths)
        {
            string fields = $"userid={victim}&user_id={victim}&num=1,1,1&number=5&serverid=1&channelid=1&channel_id=1&page=0&islandsid=1&landid=1&type=1&token={token}"
                + $"&mail_id=1&mailid=1&order_id=1&goods_id=120_fanli&cdkey=BAOZI&friendid={thief}&invitation_userid={thief}&give_user_id={thief}&userid_dz={thief}";
            foreach (string num in (string[])["1", "1,1,1", "Thief"])
                foreach (int at in (int[])[thief, 0])
                {
                    calls++;
                    if (visitor.Post(path, fields.Replace("1,1,1", num), at: at)["code"] != null) taken++;
                }
        }
        foreach ((int player, string with, int at) in new[] { (victim, token, thief), (victim, thiefsToken, thief), (thief, thiefsToken, victim), (victim, thiefsToken, victim) })
        {
            calls++;
            if (visitor.Upload(player, with, Visitor.Town(2), at: at)["code"]?.GetValue<int>() != 0) taken++;
        }
        bool isUntouched = before == AllOf(folder, victim);

        int mixed = 0;
        Thread[] both = [.. new[] { victim, thief }.Select(player => new Thread(() =>
        {
            string own = player == victim ? token : thiefsToken;
            for (int turn = 1; turn <= 1000; turn++)
            {
                int number = 2 * turn + (player == victim ? 1 : 0);
                visitor.Post("/Api/User/Wealth", $"userid={player}&num={number}");
                visitor.Upload(player, own, Visitor.Town(number));
                JsonNode holdings = visitor.Post("/Api/User/Info", $"userid={player}", at: player)["data"]!;
                if ((int)holdings["cf"]! != number || !visitor.Download(player).AsSpan().SequenceEqual(Visitor.Town(number))) Interlocked.Increment(ref mixed);
            }
        }))];
        foreach (Thread player in both) player.Start();
        foreach (Thread player in both) player.Join();
        Console.WriteLine($"{calls} calls in another player's name: {taken} answered, his rows {(isUntouched ? "unchanged" : "CHANGED")}; two players at once, 2,000 turns: {mixed} mixed up");
        server.Kill();
        server.WaitForExit();
        Directory.Delete(folder, true);
    }

    /// <summary>Everything in the book about one player.</summary>
    static string AllOf(string folder, int player)
    {
        using SqliteConnection book = new($"Data Source={Path.Combine(folder, "town.db")};Mode=ReadOnly;Pooling=False");
        book.Open();
        List<string> rows = [];
        foreach (string table in Read("SELECT name FROM sqlite_schema WHERE type = 'table' AND name IN (SELECT t.name FROM sqlite_schema t JOIN pragma_table_info(t.name) c WHERE c.name = 'player')").Append("players"))
            rows.AddRange(Read($"SELECT * FROM {table} WHERE {(table == "players" ? "id" : "player")} = {player}"));
        return string.Join('\n', rows);

        List<string> Read(string sql)
        {
            using SqliteCommand command = book.CreateCommand();
            command.CommandText = sql;
            using SqliteDataReader reader = command.ExecuteReader();
            List<string> found = [];
            while (reader.Read()) found.Add(string.Join('|', Enumerable.Range(0, reader.FieldCount).Select(i => reader.GetValue(i) is byte[] bytes ? Convert.ToHexString(bytes) : reader.GetValue(i).ToString())));
            return found;
        }
    }

    static void Flood()
    {
        string folder = Directory.CreateTempSubdirectory("lanting-server").FullName;
        using Process server = Start(folder, out string address);
        using Visitor visitor = new(address);
        visitor.Post("/Api/Register", "name=Xiaoman&pass=noodles&pass2=noodles");
        int player = visitor.LogIn();
        string token = (string)visitor.Enter(player)["token"]!;

        double slowest = 0;
        Task guesses = Task.Run(() => Parallel.For(0, Guesses, new ParallelOptions { MaxDegreeOfParallelism = Guesses }, i =>
            visitor.Post("/Api/Login", $"channel_id=1&channel_user_id=Xiaoman&channel_user_name=Xiaoman&token=guess{i}&version=1")));
        while (!guesses.IsCompleted)
        {
            long begin = Stopwatch.GetTimestamp();
            visitor.Post("/Api/User/Info", $"userid={player}");
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        }
        Console.WriteLine($"{Guesses} wrong passwords at once: another player waits {slowest:0} ms at most");

        server.Refresh();
        long before = server.WorkingSet64;
        foreach (int size in (int[])[15, 60])
        {
            byte[] town = TownOf(size * Megabyte);
            int refused = 0;
            Parallel.For(0, Uploads, new ParallelOptions { MaxDegreeOfParallelism = Uploads }, _ =>
            {
                try
                {
                    if (visitor.Upload(player, token, town)["code"]?.GetValue<int>() != 1) Interlocked.Increment(ref refused);
                }
                catch (HttpRequestException)
                {
                    Interlocked.Increment(ref refused); // the server hung up when it was too much
                }
            });
            server.Refresh();
            Console.WriteLine($"{Uploads} uploads of {size} MB at once, {refused} refused: {before / Megabyte} MB before, {PeakOf(server) / Megabyte} MB at the peak");
        }
        server.Kill();
        server.WaitForExit();
        Directory.Delete(folder, true);
    }

    /// <summary>A town with one very long text.</summary>
    static byte[] TownOf(int letters) =>
        [(byte)'{', 1, (byte)'$', 1, (byte)'a', (byte)'$', (byte)(letters & 0x7F | 0x80), (byte)(letters >> 7 & 0x7F | 0x80), (byte)(letters >> 14 & 0x7F | 0x80), (byte)(letters >> 21), .. new byte[letters]];

    static long PeakOf(Process server) => OperatingSystem.IsLinux()
        ? long.Parse(File.ReadLines($"/proc/{server.Id}/status").First(line => line.StartsWith("VmHWM")).Split(' ', StringSplitOptions.RemoveEmptyEntries)[^2]) * 1024
        : server.PeakWorkingSet64;

    static Process Start(string folder, out string address)
    {
        Process server = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Lanting.TownServer.dll"), folder, "127.0.0.1:0"])
            { RedirectStandardOutput = true, RedirectStandardError = true })!;
        server.BeginErrorReadLine();
        address = server.StandardOutput.ReadLine()!.Split(',')[0];
        return server;
    }
}
