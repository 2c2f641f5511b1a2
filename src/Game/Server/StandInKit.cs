using System.Security.Cryptography;

namespace Lanting;

/// <summary>
/// Stands in for a distributor: this machine gets an account of its own, registered accounts log in by name and password, and
/// a savings box that fills by playing pays instead of money. The <see cref="KeyRing"/> holds what opens the accounts.
/// </summary>
public sealed class StandInKit : IChannelKit
{
    const int RegisteredChannel = 1, MachineChannel = 2;

    IChannelListener _listener = null!;
    KeyRing? _ring;
    ChannelUser? _asked, _accepted, _newHere;
    ServerKey[] _others = [];

    /// <summary>The one that is asked, as its keys name it.</summary>
    static string Server => HomeServer.IsElsewhere ? MyGameServer.serverLogin : "";

    KeyRing Ring => _ring ??= KeyRing.Open(Server);

    /// <summary>What this server hears of an account that it hasn't seen yet.</summary>
    string Secret => Ring.NewSecret(Server);

    public Func<string, string>? PriceOf => null;

    /// <summary>A second one beside it would end in the open town, and empty the player's profile there, or keep one account with the other's key.</summary>
    public bool IsLoggingIn { get; private set; }

    /// <summary>The own server lets everybody in: whoever played elsewhere goes on there.</summary>
    public ChannelUser? LastAccount => Ring.Keys is not [var last, ..] ? null
        : Ring.Keys.FirstOrDefault(key => key.Server == Server && (HomeServer.IsElsewhere || KeyRing.IsSame(key.User, last.User))) is { } known ? KeyRing.Use(known)
        : last.User with { Token = "" };

    public void Initialise(IChannelListener listener)
    {
        _listener = listener;
        Later(() => listener.OnInitialised(error: null));
    }

    public void LogIn()
    {
        if (LastAccount is not { Channel: RegisteredChannel } last) LogInHere();
        else WhenServerIsOpen(() =>
        {
            if (last.Token == "") last = last with { Token = Secret }; // the own server lets him in by it, others ask for his password
            HomeServer.Admit(last.Name, last.Token);
            LogIn(last);
        });
    }

    /// <summary>Without an account the own server is asked who lived here.</summary>
    public void LogInHere()
    {
        if (Ring.Keys.FirstOrDefault(key => key.Server == Server && key.User.Channel == MachineChannel) is { } here) LogIn(here.User);
        else WhenServerIsOpen(() => LogIn(_newHere ??= FindWhoLivedHere()));
    }

    /// <summary>
    /// When all accounts are lost, whoever built the town that lies here comes back. If the server doesn't know him either, the town
    /// goes over to the machine's new account.
    /// </summary>
    ChannelUser FindWhoLivedHere()
    {
        ChannelUser? here = Ring.Keys.FirstOrDefault(key => key.User.Channel == MachineChannel)?.User; // goes by one name on all servers, and takes his town along
        string? builder = here != null ? TownStamp.AccountOf(here.Channel, here.Id) : Ring.Keys.Count == 0 ? StorageController.Stamp?.Account : null;
        if (HomeServer.Readmit((channel, name) => TownStamp.AccountOf(channel, name) == builder) is var (channel, name, secret)) return new ChannelUser(channel, name, name, secret);
        if (here != null) return here with { Token = Secret };
        string machine = "machine" + RandomNumberGenerator.GetHexString(12, lowercase: true);
        if (builder != null && !HomeServer.IsElsewhere) TownStamp.PassOn(TownStamp.AccountOf(MachineChannel, machine));
        return new ChannelUser(MachineChannel, machine, machine, Secret);
    }

    /// <summary>Servers elsewhere may tell capitals from small letters: they hear the name as it was registered.</summary>
    public void LogIn(string name, string password) => LogIn(new ChannelUser(RegisteredChannel, name, name, password));

    public string KeyOf(string name) =>
        Ring.Keys.FirstOrDefault(key => key.Server == Server && !key.IsPassword && KeyRing.IsSame(key.User, new ChannelUser(RegisteredChannel, name, name, "")))?.User.Token ?? "";

    public void KeepAccount(string? key)
    {
        if (key != null) _accepted = _asked; // after that somebody may have mistyped
        if (_accepted is not { } user) return;
        if (user.Channel == MachineChannel) Ring.Keep(Server, user);
        else if (string.IsNullOrEmpty(key)) Ring.Keep(Server, user, isPassword: true);
        else Ring.Keep(Server, user with { Token = key });
    }

    /// <summary>
    /// A server that refuses what new ones hear may be an old one at another address, or one from when all heard the same. Only the player
    /// can tell it from a stranger's.
    /// </summary>
    public void OnRefused(string reason)
    {
        if (_others is not [var key, .. var rest]) Const.ShowDescPanel("login.failed", reason, null);
        else KeyQuestion.Ask(reason, key.Server, () => LogIn(KeyRing.Use(key), rest), () =>
        {
            _others = rest;
            if (rest.Length > 0) OnRefused(reason);
            else Scenes.FindFirst<WelcomeView>()?.ShowLogin(); // a newcomer there has to register
        });
    }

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
        // Perhaps only the answer got lost, and it is paid. Whoever is told that nothing was charged pays again.
        Patience patience = new(() =>
        {
            _listener.OnPayCancelled(order);
            Const.model?.Game?.PopupManager.RequestPopup(new GenericPopupRequest("payment_unanswered", enqueue: false)
                .SetTexts(Localization.Key("pay.title"), Localization.Key("pay.unanswered")).SetDismissable(false).SetGreenOkButton());
            ThirdManager.Chaxun();
        });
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

    void WhenServerIsOpen(Action call)
    {
        IsLoggingIn = true;
        Http.Head(MyGameServer.serverLogin, MyGameServer.Limit(10)).Then(answer =>
        {
            IsLoggingIn = false;
            if (answer.Status != 0) call(); // who knows no such page is there, too
            else Const.ShowDescPanel("", "network.retry", null);
        });
    }

    /// <param name="others">What other servers know the account by, if this one refuses it.</param>
    void LogIn(ChannelUser user, ServerKey[]? others = null)
    {
        _asked = user;
        _others = others ?? (user.Token == Secret ? [.. Ring.Keys.Where(key => key.Server != Server && KeyRing.IsSame(key.User, user)).DistinctBy(key => key.User.Token)] : []);
        IsLoggingIn = true;
        Later(() =>
        {
            IsLoggingIn = false;
            _listener.OnLoggedIn(user);
        });
    }

    static void Later(Action call) => MainThread.Post(call);
}
