using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.DataProtection;

namespace Lanting;

/// <summary>
/// Stands in for a distributor: this machine gets an account of its own, registered accounts log in by name and password, and
/// a savings box that fills by playing pays instead of money. The accounts lie in a file of their own, because new players empty the settings, and in a
/// second one, because whoever loses them loses his way to the town. They hold keys; a password only where the server gives no keys, and
/// enciphered.
/// </summary>
public sealed class StandInKit : IChannelKit
{
    const string AccountFile = "account.json", SecondFile = "account.copy.json", LockFolder = "Keys";
    const int RegisteredChannel = 1, MachineChannel = 2;
    const float SecondsUntilNextTry = 10;

    IChannelListener _listener = null!;
    Accounts? _accounts;
    ChannelUser? _asked, _newHere;

    /// <param name="Here">This machine's own account; none before it was used.</param>
    /// <param name="Seal">Tells a damaged file. Older ones have none.</param>
    /// <param name="PasswordFor">The server that gives no keys: the last account's token is its password there, enciphered.</param>
    sealed record Accounts(ChannelUser? Here, ChannelUser Last, string? Seal = null, string? PasswordFor = null)
    {
        public string RightSeal() => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{Here} {Last}{PasswordFor}")))[..16];
    }

    public Func<string, string>? PriceOf => null;
    public ChannelUser? LastAccount => (_accounts ??= Read()) is { PasswordFor: { } server } known ? known.Last with { Token = PasswordAt(server) } : _accounts?.Last;

    public void Initialise(IChannelListener listener)
    {
        _listener = listener;
        Later(() => listener.OnInitialised(error: null));
    }

    public void LogIn()
    {
        if (LastAccount is not { } last) LogInHere();
        else if (last.Channel == MachineChannel) LogIn(last);
        else WhenServerIsOpen(() =>
        {
            if (last.Token == "") last = last with { Token = NewSecret() }; // the own server lets him in by it, others ask for his password
            HomeServer.Admit(last.Name, last.Token);
            LogIn(last);
        });
    }

    /// <summary>Without an account the own server is asked who lived here.</summary>
    public void LogInHere()
    {
        if ((_accounts ??= Read())?.Here is { } here) LogIn(here);
        else WhenServerIsOpen(() => LogIn(_newHere ??= FindWhoLivedHere()));
    }

    /// <summary>
    /// When all accounts are lost, whoever built the town that lies here comes back. If the server doesn't know him either, the town
    /// goes over to the machine's new account.
    /// </summary>
    ChannelUser FindWhoLivedHere()
    {
        string? builder = _accounts == null ? StorageController.Stamp?.Account : null;
        if (HomeServer.Readmit((channel, name) => TownStamp.AccountOf(channel, name) == builder) is var (channel, name, secret)) return new ChannelUser(channel, name, name, secret);
        string machine = "machine" + RandomNumberGenerator.GetHexString(12, lowercase: true);
        if (builder != null && !HomeServer.IsElsewhere) TownStamp.PassOn(TownStamp.AccountOf(MachineChannel, machine));
        return new ChannelUser(MachineChannel, machine, machine, NewSecret());
    }

    /// <summary>Servers elsewhere may tell capitals from small letters: they hear the name as it was registered.</summary>
    public void LogIn(string name, string password) => LogIn(new ChannelUser(RegisteredChannel, name, name, password));

    public string KeyOf(string name) =>
        (_accounts ??= Read()) is { PasswordFor: null, Last: { Channel: RegisteredChannel } last } && TownStamp.AccountOf(RegisteredChannel, last.Id) == TownStamp.AccountOf(RegisteredChannel, name)
            ? last.Token : "";

    public void KeepAccount(string key)
    {
        if (_asked == null) return;
        _accounts = _asked.Channel == MachineChannel ? new Accounts(_asked, _asked)
            : key != "" ? new Accounts(_accounts?.Here, _asked with { Token = key })
            : new Accounts(_accounts?.Here, _asked with { Token = WithLock(safe => safe.Protect(_asked.Token)) }, PasswordFor: MyGameServer.serverLogin);
        Write();
    }

    /// <summary>No server hears the password of another one: there he types it.</summary>
    string PasswordAt(string server) => server == MyGameServer.serverLogin && _accounts!.Last.Token is { Length: > 0 } token ? WithLock(safe => safe.Unprotect(token)) : "";

    /// <summary>Its key is this user's, and where the system guards its users' secrets it guards that one, too. When it is lost the player types his password.</summary>
    static string WithLock(Func<IDataProtector, string> use)
    {
        try
        {
            string folder = Path.Combine(Files.DataFolder, LockFolder);
            Files.CreateFolder(folder);
            return use(DataProtectionProvider.Create(new DirectoryInfo(folder), keys =>
            {
                if (OperatingSystem.IsWindows()) keys.ProtectKeysWithDpapi();
            }).CreateProtector(AccountFile));
        }
        catch (Exception error) when (error is CryptographicException or IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The password isn't kept: {error.Message}");
            return "";
        }
    }

    static string NewSecret() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    public void ReportRoleCreated(ChannelRole role) { }
    public void ReportEntering(ChannelRole role) { }

    /// <summary>The window says what is in the box, and what is missing. Its yes tells the server first: whoever hears "paid" may ask for the goods.</summary>
    public void Pay(ChannelOrder order, ChannelRole role) => Later(() =>
    {
        if (Const.model?.Game is not { } game)
        {
            _listener.OnPayFailed(order, "no town is open");
            return;
        }
        int missing = order.Yuan - MyGameServer.Savings;
        GenericPopupRequest window = new GenericPopupRequest("stand_in_payment", enqueue: false) { WantsClick = true }
            .SetTexts(Localization.Key("pay.title"), Localization.Format(Localization.Key(missing > 0 ? "pay.missing" : "pay.body"),
                Localization.Literal(order.GoodsName), MoneyPrice.InWords(order.Yuan), MoneyPrice.InWords(MyGameServer.Savings), MoneyPrice.InWords(missing)))
            .SetDismissable(true, Cancel);
        if (missing > 0) window.SetGreenOkButton(Cancel);
        else window.SetGreenButton(Localization.Key("pay.yes"), null, () => Notify(order)).SetRedCancelButton(Cancel);
        game.PopupManager.RequestPopup(window);

        void Cancel() => _listener.OnPayCancelled(order);
    });

    public void Exit() => KVOApp.Quit();

    void Notify(ChannelOrder order)
    {
        Patience patience = new(() => _listener.OnPayFailed(order, "the server doesn't answer"));
        MyGameServer.NotifyPayment(order.NotifyAddress, order.GameOrder, order.Yuan, outcome =>
        {
            if (!patience.End()) return;
            if (outcome == 1)
            {
                _listener.OnPaid(order);
                return;
            }
            _listener.OnPayCancelled(order);
            ThirdManager.ShowMessage(MyGameServer.errorMsg);
        });
    }

    static void WhenServerIsOpen(Action call) => Http.Head(MyGameServer.serverLogin, MyGameServer.Limit(10)).Then(answer =>
    {
        if (answer.Status != 0) call(); // who knows no such page is there, too
        else Const.ShowDescPanel("", "network.retry", null);
    });

    void LogIn(ChannelUser user)
    {
        _asked = user;
        Later(() => _listener.OnLoggedIn(user));
    }

    /// <summary>A full disk keeps nobody out of his town: the files follow when there is room.</summary>
    void Write()
    {
        byte[] content = JsonSerializer.SerializeToUtf8Bytes(_accounts! with { Seal = _accounts.RightSeal() });
        try
        {
            foreach (string file in (string[])[SecondFile, AccountFile]) Files.Replace(file, content);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "account");
            ServerLink.Instance.AfterReal(SecondsUntilNextTry, Write);
        }
    }

    static Accounts? Read() => Read(AccountFile) ?? Read(SecondFile);

    static Accounts? Read(string file)
    {
        if (Files.Read(file) is not { } content) return null;
        try
        {
            if (JsonSerializer.Deserialize<Accounts>(content) is { Last: not null } accounts && (accounts.Seal ?? accounts.RightSeal()) == accounts.RightSeal()) return accounts;
            Log.Warn($"{file} is damaged.");
        }
        catch (JsonException error)
        {
            Log.Warn($"{file} is damaged: {error.Message}");
        }
        return null;
    }

    static void Later(Action call) => MainThread.Post(call);
}
