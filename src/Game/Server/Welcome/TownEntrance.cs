namespace Lanting;

/// <summary>
/// The way from the welcome screen into the own town: the server's profile, the saved town, a game built from both, and the
/// town's scene. One try at a time; a try that fails or gets no answer says so and leaves the way free.
/// </summary>
public sealed class TownEntrance(Model model)
{
    internal const string LastServerKey = "lastServer";

    public bool IsBusy { get; private set; }

    public void Enter()
    {
        if (IsBusy) return;
        if (Const.selectServer is not { } server)
        {
            Fail("", "login.maintenance");
            return;
        }
        IsBusy = true;
        Patience patience = Patience();
        MyGameServer.EnterGame(server.server_id, outcome =>
        {
            if (!patience.End()) return;
            if (outcome == 1 && !MyGameServer.HasAdditions) SDKControl.Kit.KeepAccount(null); // what such a server calls a token may open nothing
            if (outcome != 1) Fail("", MyGameServer.errorMsg);
            else MyGameServer.CheckFriendFile(UserInfo.userID, Patience(answers: 2), town =>
            {
                if (town == 0) Fail("login.no_save", "login.no_save_text");
                else TownSwitch.Enter(model);
                if (town == 2) Agreement.WasAccepted = Agreement.IsTicked = true; // the settings began anew, but this player has agreed
            });
        });
    }

    Patience Patience(int answers = 1) => new(() => Fail("", "network.retry"), isShown: true, answers);

    /// <summary>
    /// The order binds: the game is built from the town that stands, and only then gets the server's purse. A town with a purse of
    /// its own keeps that: the server's may have been filled at another computer, which has lost the town since. What a server has added to it
    /// comes on top.
    /// </summary>
    internal static void Open(Model model)
    {
        ServerEntity server = Const.selectServer!;
        Const.islogin = true;
        StorageController.NewStorageController(-1);
        Game game = model.StartOwnGame() ?? throw new InvalidDataException("There is no good copy either.");
        bool hasPurse = Belongings.Open() || MyGameServer.IsTownFromHere;
        GameState purse = game.GameState;
        Currencies? added = ServerPurse.Open();
        DeviceStore.Set(LastServerKey, server.server_id);
        if (hasPurse || added != null) purse.ReportBalance();
        else purse.SetEarnCurrencies(UserInfo.moYuCount, UserInfo.yuanBaoCount, GameInfo.ZhuanPanBiNum, GameInfo.GoldKeyNum, GameInfo.SilverKeyNum, GameInfo.FishRodNum, UserInfo.JingYanZhi);
        if (added != null) purse.GiveCurrencies(added, CurrenciesEarnedReason.Unknown);
        SDKControl.ReportRole(server, purse.Level);
        Const.isEnterGame = true;
        StorageController.Save();
    }

    void Fail(string title, string reason)
    {
        IsBusy = false;
        Const.ShowDescPanel(title, reason, null);
    }
}
