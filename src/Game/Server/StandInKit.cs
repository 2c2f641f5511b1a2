using System.Security.Cryptography;
using System.Text.Json;

namespace Lanting;

/// <summary>
/// Stands in for a distributor: this machine gets an account of its own, registered accounts log in by name and password, and
/// paying costs nothing but a click. The account used last lies in a file of its own, because new players empty the settings.
/// </summary>
public sealed class StandInKit : IChannelKit
{
    const string AccountFile = "account.json";
    const int RegisteredChannel = 1, MachineChannel = 2;

    IChannelListener _listener = null!;
    Accounts? _accounts;
    ChannelUser? _asked;

    sealed record Accounts(ChannelUser Here, ChannelUser Last);

    public ChannelUser? LastAccount => (_accounts ??= Read())?.Last;

    public void Initialise(IChannelListener listener)
    {
        _listener = listener;
        Later(() => listener.OnInitialised(error: null));
    }

    public void LogIn() => LogIn(LastAccount ?? AccountHere());
    public void LogInHere() => LogIn(AccountHere());
    public void LogIn(string name, string password) => LogIn(new ChannelUser(RegisteredChannel, name, name, password));

    /// <summary>Only the player may read the file: it holds his password.</summary>
    public void KeepAccount()
    {
        if (_asked == null) return;
        _accounts = new Accounts(_asked.Channel == MachineChannel ? _asked : AccountHere(), _asked);
        string path = Path.Combine(Files.DataFolder, AccountFile);
        Files.Replace(path, JsonSerializer.SerializeToUtf8Bytes(_accounts));
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite);
    }

    public void ReportRoleCreated(ChannelRole role) { }
    public void ReportEntering(ChannelRole role) { }

    /// <summary>The dialog says plainly that no money is taken. Its yes tells the server first: whoever hears "paid" may ask for the goods.</summary>
    public void Pay(ChannelOrder order, ChannelRole role) => Later(() =>
    {
        if (Const.model?.Game is not { } game)
        {
            _listener.OnPayFailed(order, "no town is open");
            return;
        }
        game.PopupManager.RequestPopup(new GenericPopupRequest("stand_in_payment", enqueue: false)
            .SetTexts(Localization.Key("pay.title"), Localization.Format(Localization.Key("pay.body"), Localization.Literal(order.GoodsName), Localization.Literal($"￥{order.Yuan}")))
            .SetGreenButton(Localization.Key("pay.yes"), null, () => Notify(order))
            .SetRedCancelButton(() => _listener.OnPayCancelled(order))
            .SetDismissable(true, () => _listener.OnPayCancelled(order)));
    });

    public void Exit() => KVOApp.Quit();

    void Notify(ChannelOrder order)
    {
        Patience patience = new(() => _listener.OnPayFailed(order, "the server doesn't answer"));
        MyGameServer.NotifyPayment(order.NotifyAddress, order.GameOrder, order.Yuan, outcome =>
        {
            if (!patience.End()) return;
            if (outcome == 1) _listener.OnPaid(order);
            else _listener.OnPayFailed(order, MyGameServer.errorMsg);
        });
    }

    void LogIn(ChannelUser user)
    {
        _asked = user;
        Later(() => _listener.OnLoggedIn(user));
    }

    ChannelUser AccountHere()
    {
        if ((_accounts ??= Read()) is { } known) return known.Here;
        string id = "machine" + RandomNumberGenerator.GetHexString(12, lowercase: true);
        return new ChannelUser(MachineChannel, id, id, RandomNumberGenerator.GetHexString(32, lowercase: true));
    }

    static Accounts? Read()
    {
        string path = Path.Combine(Files.DataFolder, AccountFile);
        try
        {
            return File.Exists(path) ? JsonSerializer.Deserialize<Accounts>(File.ReadAllBytes(path)) : null;
        }
        catch (JsonException error)
        {
            Log.Exception(error, AccountFile);
            return null;
        }
    }

    static void Later(Action call) => MainThread.Post(call);
}
