using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Lanting.TownServer;

/// <summary>
/// Slows guessing. Whoever has given an account several wrong passwords waits between further tries; the owner, who sits
/// elsewhere or whose machine keeps a key, notices nothing.
/// </summary>
sealed class Brake
{
    const int FreeTries = 10, MostRemembered = 10_000;
    const int Ipv6Network = 8;

    static readonly TimeSpan Pause = TimeSpan.FromSeconds(10);

    /// <summary>The moment at which all tries will be forgotten; each adds a pause to it.</summary>
    readonly Dictionary<(IPAddress, string Account), TimeSpan> _forgotten = [];

    /// <summary>Runs on whoever turns the machine's clock. Tests have their own.</summary>
    public Func<TimeSpan> Clock { get; set; } = static () => Stopwatch.GetElapsedTime(0);

    /// <summary>Counts a try before it is looked at: a hundred at once are a hundred.</summary>
    /// <param name="account">Its name, whether it exists or not; none for opening a new one.</param>
    public bool Allows(IPAddress? from, string account = "")
    {
        var key = Key(from, account);
        lock (_forgotten)
        {
            TimeSpan now = Clock(), forgotten = _forgotten.GetValueOrDefault(key);
            if (forgotten < now) forgotten = now;
            if (forgotten - now > (FreeTries - 1) * Pause) return false;
            if (_forgotten.Count >= MostRemembered)
                foreach ((var known, TimeSpan until) in _forgotten)
                    if (until < now) _forgotten.Remove(known);
            _forgotten[key] = forgotten + Pause;
            return true;
        }
    }

    /// <summary>The password was right.</summary>
    public void Forget(IPAddress? from, string account)
    {
        lock (_forgotten) _forgotten.Remove(Key(from, account));
    }

    static (IPAddress, string) Key(IPAddress? from, string account) => (Source(from), account.ToUpperInvariant());

    /// <summary>One line has billions of the long addresses: its network counts.</summary>
    static IPAddress Source(IPAddress? from) =>
        from is { AddressFamily: AddressFamily.InterNetworkV6, IsIPv4MappedToIPv6: false } ? new IPAddress([.. from.GetAddressBytes()[..Ipv6Network], 0, 0, 0, 0, 0, 0, 0, 0])
        : from ?? IPAddress.None;
}
