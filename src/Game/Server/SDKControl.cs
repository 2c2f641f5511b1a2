using Lanting.TownServer;

namespace Lanting;

/// <summary>
/// The bridge to the distributor's kit: brings the channel's log-in to the game's server, reports the player's role, and
/// starts payments. It also keeps what the server said about this session.
/// </summary>
public sealed class SDKControl : IChannelListener
{
    const string FirstLoginKey = "FirstLogin";
    const float FirstDelay = 1, LongestDelay = 60;
    const float SecondsToFirstQuery = 3, SecondsToNextQuery = 2;

    static readonly SDKControl Listener = new();

    static Action? _afterLogin;
    static Patience? _login;
    static bool _isInitialising;
    static float _delay = FirstDelay;
    static int _levelPrizes;

    static SDKControl() => Statics.OnReset(() =>
    {
        (Kit, IsInit, _isInitialising, _afterLogin, _login, _delay) = (new StandInKit(), false, false, null, null, FirstDelay);
        ChongjiActivityChangedEvent = null;
        (channelid, ChongjiActivity, XianshiBag, token, LastLogIn) = (0, 0, 0, "", null);
    });

    public static IChannelKit Kit { get; set; } = new StandInKit();
    public static bool IsInit { get; private set; }

    /// <summary>The server has been asked and may still change who plays.</summary>
    public static bool IsLoggingIn => Kit.IsLoggingIn || _login is { IsOver: false };

    /// <summary>The player's channel as the server numbers it.</summary>
    public static int channelid { get; set; }

    /// <summary>Proves to the server that uploads come from this player.</summary>
    public static string token { get; set; } = "";

    /// <summary>Whether the prizes for levels are on: 2 yes, 1 no.</summary>
    public static int ChongjiActivity
    {
        get => _levelPrizes;
        set
        {
            if (value == _levelPrizes) return;
            _levelPrizes = value;
            ChongjiActivityChangedEvent?.Invoke();
        }
    }

    public static event Action? ChongjiActivityChangedEvent;

    /// <summary>2 once the limited bag was bought.</summary>
    public static int XianshiBag { get; set; }

    /// <summary>The local time of the last <see cref="CheckLastLogIn"/>.</summary>
    public static DateTime? LastLogIn { get; private set; }

    /// <summary>1 once a role was reported from this machine.</summary>
    public static int FirstLogin { get => DeviceStore.GetInt(FirstLoginKey); set => DeviceStore.Set(FirstLoginKey, value); }

    /// <summary>Whoever accepted the agreement in an earlier run has the kit ready from the start.</summary>
    public static void Start()
    {
        if (Agreement.WasAccepted) SDKInit();
    }

    public static void SDKInit()
    {
        if (IsInit || _isInitialising) return;
        _isInitialising = true;
        Kit.Initialise(Listener);
    }

    /// <summary>Before the kit is ready this only makes it ready: the next tap logs in.</summary>
    /// <param name="logIn">With which account; none for the one used last.</param>
    public static void Login(Action afterLogin, Action<IChannelKit>? logIn = null)
    {
        _afterLogin = afterLogin;
        if (!IsInit) SDKInit();
        else if (logIn != null) logIn(Kit);
        else Kit.LogIn();
    }

    /// <summary>Hears how the log-in that is under way ends, in place of whoever began it.</summary>
    public static void Await(Action afterLogin) => _afterLogin = afterLogin;

    /// <summary>1 when the last check was on an earlier day, 0 when it was today, −1 when there was none or the clock has gone back.</summary>
    public static int CheckLastLogIn()
    {
        DateTime now = AntiCheatDateTime.Now;
        int days = LastLogIn is { } last ? (now - last.Date).Days : -1;
        LastLogIn = now;
        return Math.Sign(days);
    }

    /// <summary>Tells the channel that the player enters, and before the first time that he exists.</summary>
    public static void ReportRole(ServerEntity server, int level)
    {
        if (FirstLogin == 0)
        {
            Kit.ReportRoleCreated(Role(server, level: 1));
            FirstLogin = 1;
        }
        Kit.ReportEntering(Role(server, level));
    }

    /// <summary>The row of the payment window; none for what isn't sold there.</summary>
    public static Goods? RequireGood(string id) => Goods.All.FirstOrDefault(goods => goods.Id == id);

    public static void Pay(Goods goods, string gameOrder)
    {
        string name = Localization.Key($"goods.{goods.Product}.name").Translate();
        Kit.Pay(new ChannelOrder(goods.Id, name, gameOrder, goods.Yuan, MyGameServer.serverUrl + "/Api/Notify/Index.html"), Role(Const.selectServer!, UserInfo.level));
    }

    void IChannelListener.OnInitialised(string? error)
    {
        (IsInit, _isInitialising) = (error == null, false);
        if (error == null)
        {
            _delay = FirstDelay;
            return;
        }
        Log.Warn($"The channel isn't ready: {error}");
        ServerLink.Instance.AfterReal(_delay, SDKInit);
        _delay = Math.Min(2 * _delay, LongestDelay);
    }

    void IChannelListener.OnLoggedIn(ChannelUser user)
    {
        Patience patience = _login = new Patience(() => Const.ShowDescPanel("", "network.retry", null), isShown: true);
        MyGameServer.UserLogin(user.Channel, user.Id, user.Name, user.Token, outcome =>
        {
            if (outcome != 1)
            {
                bool isLost = user.Channel == 1 && HomeServer.HasLost(user.Name) && TownArrival.LiesHere(TownStamp.AccountOf(user.Channel, user.Id));
                Kit.OnRefused(isLost ? "login.register_again" : MyGameServer.errorMsg);
                return;
            }
            Kit.KeepAccount(MyGameServer.accountKey);
            Const.islogin = true;
            _afterLogin?.Invoke();
        }, patience.End);
    }

    void IChannelListener.OnLoginFailed(string error)
    {
        Log.Warn($"The channel refused the log-in: {error}");
        IsInit = false;
        SDKInit();
    }

    void IChannelListener.OnPaid(ChannelOrder order)
    {
        ThirdManager.IsPaid = true;
        AskForGoods(UserInfo.userID, SecondsToFirstQuery);
    }

    void IChannelListener.OnPayFailed(ChannelOrder order, string error)
    {
        Log.Warn($"Payment {order.GameOrder} failed: {error}");
        ThirdManager.EndPayment(IAPStorePurchaseFailedError.PaymentDeclined);
    }

    void IChannelListener.OnPayCancelled(ChannelOrder order) => ThirdManager.EndPayment(IAPStorePurchaseFailedError.UserCancelled);

    /// <summary>Asks the server for the goods, until the paid order has been found.</summary>
    static void AskForGoods(int player, float secondsToNext)
    {
        if (player != UserInfo.userID) return; // his goods wait for him
        ThirdManager.Chaxun();
        if (ThirdManager.Reward == 0) ServerLink.Instance.AfterReal(secondsToNext, () => AskForGoods(player, SecondsToNextQuery));
    }

    static ChannelRole Role(ServerEntity server, int level) => new(server.server_id, server.server_name, UserInfo.niCheng, UserInfo.userID, level);
}
