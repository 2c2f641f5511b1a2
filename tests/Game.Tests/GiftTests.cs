/*
 * Buys packs and cards in a running town and checks what they pay and which buttons and beads the
 * display shows before and after. FillSavings comes before each purchase, and Pay confirms the
 * question that every purchase asks. Two tests start the game again from the same folder, to see
 * that a purchase and its payment outlast the first run.
 */
namespace Lanting;

public class GiftTests
{
    [Fact]
    public void The_first_pack_is_paid_once_and_its_button_is_gone_for_good()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown().FillSavings())
        {
            Currencies before = game.Game.GameState.Balance;
            int herbs = Const.counts;
            game.Game.PopupManager.RequestPopup(new HuoDongPopupRequest());
            game.Host.RunFor(1);
            game.Host.Click("HuoDongPopup/View/Buy");
            Pay(game);
            Assert.True(game.Host.RunUntil(() => game.Game.PopupManager.TopPopup is JiangLiTanChuangRequest));
            game.Host.RunFor(1);
            game.Host.Click("Take");
            game.Host.RunFor(2);
            // The whole balance is compared, so a pack that was paid twice or took anything away
            // would be noticed.
            Assert.Equal(before + Currencies.Parse("Cash,250000,Gold,40,SilverKey,10"), game.Game.GameState.Balance);
            Assert.Equal((herbs + 10, 5), (Const.counts, game.Game.BuildingWarehouseManager.NewBuildingCount));
            Assert.False(game.Game.PopupManager.IsShowingPopup);
            Assert.False(Scenes.FindObject("FirstTopUp")!.Active);
            Assert.Empty(game.Errors);
        }
        using TestGame later = new TestGame(folder.Path).EnterTown().FillSavings();
        Assert.False(Scenes.FindObject("FirstTopUp")!.Active);
        // The first pack stays gone after a restart, and the limited bag takes its turn on the
        // display.
        Assert.True(later.Host.RunUntil(() => Scenes.FindObject("LimitedBag")!.Active));
    }

    [Fact]
    public void Offers_are_there_before_the_savings_box_can_pay_and_get_a_bead_when_it_can()
    {
        using TestGame game = new TestGame().EnterTown();
        UserInfo.level = 20;
        game.Game.GameState.VisuallyLevelledUp(20);
        game.Game.DailyRewardsManager.Collect(); // or it would cover the display
        game.Host.RunFor(2);
        // All five ways are open although the savings box is still empty, but none has a bead yet.
        Assert.All(["FirstTopUp", "LimitedBag", "CumulativeTopUp", "Cards", "Ingots"], way => Assert.Equal((true, null), (Scenes.FindObject(way)!.Active, HUDBead.Of(Scenes.FindObject(way)!))));
        game.FillSavings();
        // The savings have changed behind the display's back; the refresh makes the offers look at
        // them again.
        game.Game.PrizeEvents.TopUps.Refresh();
        game.Host.RunFor(5);
        Assert.All(["FirstTopUp", "LimitedBag"], way => Assert.True(HUDBead.Of(Scenes.FindObject(way)!)!.IsNews));

        Player player = new(game);
        player.Celebrate();
        player.Press("Market/Events");
        player.Press("Events/Board/Cards");
        Assert.Equal(ShopMenuTabs.yueka, PopupManagerView.Instance.GetPopup<ShopPopup>()!.LastOpenedTab);
    }

    /// <summary>
    /// Both ends of each range are allowed: an advanced_bag may hold pieces 9 to 26 and materials 9
    /// to 17.
    /// </summary>
    [Theory]
    [InlineData("advanced_bag", 9, 26, 9, 17)]
    [InlineData("luxury_gift_bag", 27, 44, 18, 26)]
    public void Packs_draw_from_their_own_range(string pack, int firstPiece, int lastPiece, int firstHerb, int lastHerb)
    {
        using TestGame game = new TestGame().EnterTown().FillSavings();
        // The draw is random, so one pack would prove little; 60 give a wrong range a fair chance
        // to show.
        for (int i = 0; i < 60; i++)
        {
            Reward reward = game.Game.Properties.GetProperties<GiftPackProperties>(pack)!.Draw(game.Game.Properties);
            // Single also demands that the pack holds exactly one piece, and below exactly one
            // material.
            Assert.InRange(reward.Collectibles.Single(thing => thing.Type == CollectibleType.Piece).Kind, firstPiece, lastPiece);
            Assert.InRange(reward.Collectibles.Single(thing => thing.Type == CollectibleType.Material).Kind, firstHerb, lastHerb);
        }
    }

    [Fact]
    public void A_card_paid_for_without_a_window_pays_at_the_next_start_and_tells_its_last_day()
    {
        using TemporaryFolder folder = new();
        decimal cash;
        using (TestGame game = new TestGame(folder.Path).EnterTown().FillSavings())
        {
            cash = game.Game.GameState.Balance.GetValue("Cash");
            ThirdManager.onPay("weeks_card");
            Pay(game);
            // The card counts as bought as soon as it has a due time. Only card 0 may have one;
            // card 1 wasn't paid for.
            Assert.True(game.Host.RunUntil(() => game.Game.GiftPackManager.DueTime(0) != null));
            Assert.Null(game.Game.GiftPackManager.DueTime(1));
        }
        using TestGame later = new TestGame(folder.Path).EnterTown().FillSavings();
        // The game was closed before the card had paid, so the 200000 have to come with this
        // start, without any click.
        Assert.Equal(cash + 200000, later.Game.GameState.Balance.GetValue("Cash"));
        Assert.True(later.Host.RunUntil(() => later.Game.GiftPackManager.DueTime(0) != null));
    }

    /// <summary>
    /// Waits for the question to be on top before it clicks, since the purchase may take some
    /// frames to ask. The extra second lets the popup settle before "Green" is pressed.
    /// </summary>
    static void Pay(TestGame game)
    {
        Assert.True(game.Host.RunUntil(() => game.Game.PopupManager.TopPopup is GenericPopupRequest));
        game.Host.RunFor(1);
        game.Host.Click("Green");
    }
}
