namespace Lanting;

/// <summary>A server elsewhere is taken away while somebody plays, and stands again the next day.</summary>
public sealed class OutageTests
{
    [Fact]
    public void What_was_gained_without_a_connection_is_there_the_next_day()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new(folder.Path))
        {
            game.EnterTown();
            game.Host.RunFor(3);
            Http.Handler = new DeadLine();
            GameInfo.landUnlockNum = 2;
            GameInfo.CurrentAirshipLand = 1;
            (UserInfo.Level_xl, UserInfo.iconIndex) = (3, 4);
            UserInfo.SetXLSP(5, 7);
            UserInfo.KouChufriendPoint(4);
            game.Game.GameState.EarnCurrencies(Currency.CashCurrency(5000), CurrenciesEarnedReason.Quest, null);
            game.Host.RunFor(20);
        }
        for (int day = 0; day < 2; day++)
        {
            using TestGame game = new(folder.Path);
            game.EnterTown();
            game.Host.RunFor(3);
            Assert.Equal((2, 1, 3, 4, 7), (GameInfo.landUnlockNum, GameInfo.CurrentAirshipLand, UserInfo.Level_xl, UserInfo.iconIndex, UserInfo.GetXLSP(5)));
            Assert.Empty(StorageController.GameRoot.GetStorageDict("Belongings").GetModels("SpentPoints", note => note));

            bool answered = false;
            MyGameServer.EnterGame(1, _ => answered = true);
            Assert.True(game.Host.RunUntil(() => answered));
            Assert.Equal((2, 3), (GameInfo.landUnlockNum, UserInfo.Level_xl));
            Assert.Empty(game.Errors);
        }
    }
}
