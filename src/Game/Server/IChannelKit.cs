namespace Lanting;

/// <summary>Who logged in at the channel, and the secret that proves it to the game's server.</summary>
public sealed record ChannelUser(int Channel, string Id, string Name, string Token);

/// <summary>What the channel is asked to charge.</summary>
public sealed record ChannelOrder(string GoodsId, string GoodsName, string GameOrder, int Yuan, string NotifyAddress);

/// <summary>The player as the channel sees him.</summary>
public sealed record ChannelRole(int ServerId, string ServerName, string RoleName, int RoleId, int RoleLevel);

/// <summary>Hears what becomes of the calls to the kit. It is told in a later frame, never inside the call.</summary>
public interface IChannelListener
{
    void OnInitialised(string? error);
    void OnLoggedIn(ChannelUser user);
    void OnLoginFailed(string error);
    void OnPaid(ChannelOrder order);
    void OnPayFailed(ChannelOrder order, string error);
    void OnPayCancelled(ChannelOrder order);
}

/// <summary>The log-in and payment service of whoever distributes the game.</summary>
public interface IChannelKit
{
    void Initialise(IChannelListener listener);

    /// <summary>The account used last; none on a new machine.</summary>
    ChannelUser? LastAccount { get; }

    /// <summary>A log-in is on its way to the listener.</summary>
    bool IsLoggingIn => false;

    /// <summary>Log in with the account used last, with the one that belongs to this machine, with a registered one.</summary>
    void LogIn();
    void LogInHere();
    void LogIn(string name, string password);

    /// <summary>The game's server has taken the log-in: this account is the one to use next time.</summary>
    /// <param name="key">Opens it from this machine without the password; empty where a server gives none, null when it has turned out to be none.</param>
    void KeepAccount(string? key);

    /// <summary>The game's server has refused the log-in. The kit says so, and may know another way in.</summary>
    void OnRefused(string reason);

    /// <summary>The key by which the server knows this machine for a registered account; empty for others.</summary>
    string KeyOf(string name);

    void ReportRoleCreated(ChannelRole role);
    void ReportEntering(ChannelRole role);
    void Pay(ChannelOrder order, ChannelRole role);

    /// <summary>How a real store writes the price of its goods, by their id; none where the town's savings box pays.</summary>
    Func<string, string>? PriceOf { get; }

    void Exit();
}
