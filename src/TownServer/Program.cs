using Lanting.TownServer;

string folder = args.Length > 0 ? args[0] : Path.Combine(AppContext.BaseDirectory, "data");
int port = args.Length > 1 ? int.Parse(args[1]) : 8420;
using TownServerHost server = TownServerHost.Start(folder, port);
await server.Ready;
Console.WriteLine($"{server.Address}, data in {folder}");
await Task.Delay(Timeout.Infinite);
