using System.Diagnostics;

namespace Lanting.TownServer.Tests;

public sealed class KillTests : IDisposable
{
    const int Players = 8, Turns = 5;

    readonly string _folder = Directory.CreateTempSubdirectory("town").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void What_was_answered_survives_a_kill()
    {
        int[] players, cash = new int[Players], towns = new int[Players];
        string[] tokens;
        using CountdownEvent busy = new(Players);
        using (Process server = Start(out string address))
        {
            using Visitor visitor = new(address);
            players = [.. Enumerable.Range(0, Players).Select(i => visitor.LogIn($"machine{i}"))];
            tokens = [.. players.Select(player => (string)visitor.Enter(player)["token"]!)];
            Thread[] workers = [.. players.Select((_, i) => new Thread(() => Play(visitor, i)))];
            foreach (Thread worker in workers) worker.Start();
            Assert.True(busy.Wait(TimeSpan.FromMinutes(1)));
            server.Kill();
            foreach (Thread worker in workers) worker.Join();
        }

        using (Process server = Start(out string address))
        {
            using Visitor visitor = new(address);
            for (int i = 0; i < Players; i++)
            {
                Assert.True(towns[i] > 0);
                Assert.Equal(players[i], visitor.LogIn($"machine{i}"));
                Assert.InRange((int)visitor.Enter(players[i])["cf"]!, cash[i], cash[i] + 1);
                Assert.InRange(BitConverter.ToInt32(visitor.Download(players[i]), Visitor.Town().Length - sizeof(int)), towns[i], towns[i] + 1);
            }
            server.Kill();
        }

        void Play(Visitor visitor, int i)
        {
            try
            {
                for (int turn = 1; ; turn++)
                {
                    visitor.Post("/Api/User/Wealth", $"userid={players[i]}&num={turn}");
                    cash[i] = turn;
                    visitor.Upload(players[i], tokens[i], Visitor.Town(turn));
                    towns[i] = turn;
                    if (turn == Turns) busy.Signal();
                }
            }
            catch (HttpRequestException)
            {
            }
        }
    }

    Process Start(out string address)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Lanting.TownServer.dll");
        Process server = Process.Start(new ProcessStartInfo("dotnet", [program, _folder, "127.0.0.1:0"]) { RedirectStandardOutput = true })!;
        address = server.StandardOutput.ReadLine()!.Split(',')[0];
        return server;
    }
}
