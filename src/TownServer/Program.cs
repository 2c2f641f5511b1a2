using System.Net;
using Lanting.TownServer;

string folder = args.ElementAtOrDefault(0) ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "LantingTown");
if (!IPEndPoint.TryParse(args.ElementAtOrDefault(1) ?? "127.0.0.1:8420", out IPEndPoint? address))
{
    Console.Error.WriteLine("usage: Lanting.TownServer [FOLDER [ADDRESS:PORT]]");
    return 2;
}
using TownServerHost server = TownServerHost.Start(folder, address);
await server.Ready;
Console.WriteLine($"{server.Address}, data in {folder}");
await Task.Delay(Timeout.Infinite); // whatever has been answered is on the disk, so a signal may end it at any moment
return 0;
