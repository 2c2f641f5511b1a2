namespace Lanting;

/// <summary>Two accounts in one run: the second inherits nothing.</summary>
public sealed class NextPlayerTests
{
    [Fact]
    public void The_next_player_begins_with_nothing_of_the_last_ones()
    {
        using TestGame game = new TestGame().EnterTown();
        int first = UserInfo.userID;
        MyGameServer.SendAddFriend(1001, _ => MyGameServer.GetFriendList(_ => MyGameServer.GetAllEmails(_ => { })));
        Deeds.Set(IslandId.Island01, Deed.Story, 7);
        GameInfo.landUnlockNum = 3;
        Const.YKList = [new GiftPackEntity(1, 1, "2030-01-01")];
        UserInfo.SetXLSP(0, UserInfo.GetXLSP(0) + 5);
        TimeControl.ResetTime();
        game.Host.RunFor(3);
        Assert.NotEmpty(MyGameServer.friendList);
        Assert.NotEmpty(MyGameServer.emailList_xt);
        game.Game.IslandsManager.OpenIsland(IslandId.Island03);
        game.Host.RunFor(3);
        Assert.Equal(IslandId.Island03, Const.curLandId);

        Assert.True(Scenes.FindFirst<SessionRestarter>()!.RestartSession());
        game.WaitFor("Welcome");
        MyGameServer.UserRegist("Next", "noodles", "noodles", _ => SDKControl.Login(ChooseServer, kit => kit.LogIn("Next", "noodles")));
        Assert.True(game.Host.RunUntil(() => UserInfo.userID != first));
        Assert.Empty(MyGameServer.friendList);
        Assert.Empty(MyGameServer.emailList_xt);
        Assert.Empty(Const.YKList);
        game.EnterTown();
        game.Host.RunFor(3);

        Assert.Equal(IslandId.Island01, Const.curLandId);
        Assert.Equal((1, 0, 0), (GameInfo.landUnlockNum, UserInfo.GetXLSP(0), TimeControl.GetSecondsLeft()));
        Assert.InRange(Deeds.Of(IslandId.Island01, Deed.Story), 0, 1); // his own story may have begun
        MyGameServer.GetUserInfo(UserInfo.userID, _ => { });
        game.Host.RunFor(1);
        Assert.Equal(1, MyGameServer.searchInfo.landUnlockNum);

        static void ChooseServer() => (Const.selectServer, MyGameServer.serverUrl) = (MyGameServer.lastLogin, MyGameServer.lastLogin!.server_url);
    }
}
