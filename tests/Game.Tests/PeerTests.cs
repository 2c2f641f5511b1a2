using static Lanting.PeerServer;

namespace Lanting;

/// <summary>The game on a server that somebody else wrote from the protocol alone: nothing is lost there, and nothing comes twice.</summary>
public sealed class PeerTests : IDisposable
{
    static readonly Reward Prize = new(new Currency(GameState.CashCurrency, 7));

    readonly TemporaryFolder _folder = new(), _laptop = new();
    readonly PeerServer _peer = new();

    public void Dispose()
    {
        _peer.Dispose();
        _folder.Dispose();
        _laptop.Dispose();
    }

    /// <summary>The first two questions for it meet with trouble, and the game is closed in between.</summary>
    [Theory]
    [InlineData("letter", Trouble.LostAnswer, Trouble.LostAnswer)]
    [InlineData("letter", Trouble.LostAnswer, Trouble.Refusal)]
    [InlineData("letter", Trouble.LostQuestion, Trouble.Refusal)]
    [InlineData("letter", Trouble.Refusal, Trouble.LostAnswer)]
    [InlineData("level", Trouble.LostAnswer, null)]
    [InlineData("level", Trouble.LostQuestion, Trouble.Refusal)]
    [InlineData("top-up", Trouble.LostAnswer, null)]
    [InlineData("rebate", Trouble.LostAnswer, null)]
    [InlineData("code", Trouble.LostQuestion, null)]
    [InlineData("code", Trouble.Refusal, null)]
    public void What_is_given_once_arrives_once(string kind, Trouble first, Trouble? second)
    {
        string path = kind switch
        {
            "letter" => "Mail/Receive", "level" => "Activity/LevelReceive", "top-up" => "Activity/RechargeTotalReceive", "rebate" => "Activity/RechargeRebateReceive",
            _ => "Order/RedeemCode"
        };
        _peer.Codes["SEVEN"] = (2, PeerServer.Reward(cash: 7));
        _peer.Plan(path, first);
        if (second is { } next) _peer.Plan(path, next);
        for (int start = 0; start < 3; start++)
        {
            using TestGame game = _peer.Open(_folder.Path).EnterTown();
            if (start == 0 && kind == "letter") _peer.Write(PeerServer.Reward(cash: 7));
            game.Host.RunFor(2);
            ClaimOutcome? outcome = null;
            ClaimLedger.Take(Choose(kind), answer => outcome = answer);
            Assert.True(game.Host.RunUntil(() => outcome != null));
            game.Host.RunFor(2);
            while (game.Game.PopupManager.TopPopup is JiangLiTanChuangRequest)
            {
                game.Host.Click("Take");
                game.Host.RunFor(2);
            }
            if (start == 2) Assert.Equal(1507, InTown.Balance(game, "Cash"));
            Assert.Empty(game.Errors);
        }
    }

    /// <summary>The present came by itself, and the open list doesn't know. He asks again, on a line that is still bad.</summary>
    [Theory]
    [InlineData("letter", "Mail/Receive")]
    [InlineData("level", "Activity/LevelReceive")]
    public void What_has_come_by_itself_comes_no_second_time(string kind, string path)
    {
        using TestGame game = _peer.Open(_folder.Path).EnterTown();
        _peer.Write(PeerServer.Reward(cash: 7));
        for (int time = 0; time < 2; time++)
        {
            _peer.Plan(path, Trouble.LostAnswer);
            ClaimLedger.Take(Choose(kind), _ => { });
            game.Host.RunFor(25);
            if (game.Game.PopupManager.TopPopup is JiangLiTanChuangRequest) game.Host.Click("Take");
            game.Host.RunFor(2);
            Assert.Equal(1507, InTown.Balance(game, "Cash"));
        }
    }

    /// <summary>A rebate can be had again one day, so only the server's list tells. That may be an old one.</summary>
    [Fact]
    public void A_rebate_that_has_come_by_itself_comes_no_second_time()
    {
        using TestGame game = _peer.Open(_folder.Path).EnterTown();
        PrizeEvent rebates = game.Game.PrizeEvents.Rebates;
        rebates.Refresh();
        game.Host.RunFor(1);
        _peer.Plan("Activity/RechargeRebate", Trouble.LostAnswer, times: 2);
        foreach (Trouble trouble in (Trouble[])[Trouble.LostQuestion, Trouble.LostAnswer])
        {
            _peer.Plan("Activity/RechargeRebateReceive", trouble);
            rebates.Take(rebates.Prizes[0], _ => { });
            game.Host.RunFor(25);
        }
        game.Host.Click("Take");
        game.Host.RunFor(2);
        Assert.False(game.Game.PopupManager.TopPopup is JiangLiTanChuangRequest);
    }

    /// <summary>Only the answer told what was in it. He reads which code it was, once.</summary>
    [Fact]
    public void A_code_whose_answer_got_lost_is_named()
    {
        _peer.Plan("Order/RedeemCode", Trouble.LostAnswer);
        for (int start = 0; start < 3; start++)
        {
            using TestGame game = _peer.Open(_folder.Path).EnterTown();
            if (start == 0) ClaimLedger.Take(Claim.Code("BAOZI"), _ => { });
            game.Host.RunFor(4);
            string? told = Scenes.FindObject("Messages")?.Find("Body") is { IsActive: true } body ? body.Need<Text>().Value : null;
            Assert.Equal(start == 1, told?.Contains("BAOZI") == true && told.Contains("兑换码已使用"));
            if (start == 1) game.Host.Click("Ok");
            game.Host.RunFor(2);
            Assert.Equal(1500, InTown.Balance(game, "Cash"));
        }
    }

    [Theory]
    [InlineData(Trouble.LostAnswer, false)]
    [InlineData(Trouble.LostQuestion, false)]
    [InlineData(Trouble.LostQuestion, true)]
    [InlineData(Trouble.Refusal, false)]
    public void A_paid_pack_arrives_once(Trouble trouble, bool arrivedLate)
    {
        _peer.Plan("Order/Goods", trouble);
        for (int start = 0; start < 3; start++)
        {
            using TestGame game = _peer.Open(_folder.Path).EnterTown();
            if (start == 0)
            {
                _peer.Pay("108_moyu");
                ThirdManager.Chaxun();
                game.Host.RunFor(9);
                if (arrivedLate)
                {
                    _peer.Plan("Order/Goods", Trouble.Refusal);
                    ThirdManager.Chaxun();
                    game.Host.RunFor(1);
                    _peer.Me.Orders.Clear();
                }
            }
            game.Host.RunFor(12);
            while (game.Game.PopupManager.IsShowingPopup) game.Host.Click("Green");
            if (start > 0) Assert.Equal(75, InTown.Balance(game, "Gold"));
        }
    }

    [Fact]
    public void Friend_points_are_taken_once()
    {
        using (TestGame game = _peer.Open(_folder.Path).EnterTown())
        {
            _peer.Me["xyz"] = 50;
            _peer.Plan("User/Xianyou", Trouble.LostAnswer);
            UserInfo.KouChufriendPoint(10);
            game.Host.RunFor(10);
        }
        using (TestGame game = _peer.Open(_folder.Path).EnterTown())
        {
            game.Host.RunFor(2);
            Assert.Equal(40, _peer.Me["xyz"]);
        }
    }

    [Theory]
    [InlineData(Trouble.LostAnswer)]
    [InlineData(Trouble.LostQuestion)]
    [InlineData(Trouble.Refusal)]
    public void A_paid_card_begins_once(Trouble trouble)
    {
        _peer.TellsTimes = trouble == Trouble.LostAnswer;
        _peer.Plan("User/BuyCard", trouble);
        using (TestGame game = _peer.Open(_folder.Path).EnterTown())
        {
            _peer.Pay("112_zhouka");
            ThirdManager.Chaxun();
            game.Host.RunFor(2);
        }
        using (TestGame game = _peer.Open(_folder.Path).EnterTown())
        {
            game.Host.RunFor(40);
            Assert.Equal(_peer.Me.Cards[1], game.Game.GiftPackManager.DueTime(0));
            Assert.Equal(trouble == Trouble.Refusal ? 2 : 1, _peer.Heard.Count(path => path == "User/BuyCard"));
            Assert.Empty(PurchaseLedger.CardsToBegin);

            game.Game.PopupManager.CloseAllOpenPopups(true);
            game.Game.PopupManager.RequestPopup(new ShopPopupRequest(ShopMenuTabs.yueka, isForMoney: true));
            game.Host.RunFor(3);
            Assert.Contains(Scenes.FindAll<LiBaoBuilding>(), card => card.Owner.Find("DueTime")!.Need<Text>().Value.Contains("2026年3月8日"));
        }
    }

    [Fact]
    public void What_was_spent_stays_spent_when_the_server_refuses_the_sum()
    {
        using (TestGame game = _peer.Open(_folder.Path).EnterTown())
        {
            _peer.Plan("User/Wealth", Trouble.Refusal, times: 10);
            game.Game.GameState.SpendCurrencies(Currency.CashCurrency(10), CurrenciesSpentReason.CashBuilding);
            game.Host.RunFor(10);
        }
        _peer.Mend();
        using (TestGame game = _peer.Open(_folder.Path).EnterTown())
        {
            game.Host.RunFor(10);
            Assert.Equal((1490, 1490), (InTown.Balance(game, "Cash"), _peer.Me["cf"]));
        }
    }

    /// <summary>His town goes on at another server and comes back, and at last the first one has lost everything.</summary>
    [Fact]
    public void No_server_gives_what_was_spent_at_another()
    {
        using PeerServer second = new(), forgetful = new();
        foreach ((PeerServer server, string name, int cash) in new[] { (_peer, "peer", 1500), (second, "second", 1500), (_peer, "peer", 500), (forgetful, "peer", 500) })
        {
            using Elsewhere elsewhere = new($"http://{name}.example");
            using TestGame game = server.Open(_folder.Path).EnterTown();
            Assert.Equal(cash, InTown.Balance(game, "Cash"));
            if (server == second) game.Game.GameState.SpendCurrencies(Currency.CashCurrency(1000), CurrenciesSpentReason.CashBuilding);
            game.Host.RunFor(4);
        }
    }

    /// <summary>
    /// Somebody earns and spends at two computers on a poor line, now and then the game is killed, and the server adds something while nobody plays.
    /// Each town notes what was done in it.
    /// </summary>
    [Fact]
    public void The_purse_holds_what_was_earned_and_what_the_server_added()
    {
        Random luck = new(5);
        string[] computers = [Path.Combine(_folder.Path, "0"), Path.Combine(_laptop.Path, "0")];
        int added = 0;
        for (int sitting = 0; sitting < 12; sitting++)
        {
            int at = sitting == 0 ? 0 : luck.Next(2);
            bool isKilled = luck.Next(3) == 0;
            PeerServer.Player there;
            using (TestGame game = _peer.Open(computers[at]).EnterTown())
            {
                there = _peer.Me;
                Assert.Equal(1500 + StorageController.GameRoot.Get("deeds", 0) + added, InTown.Balance(game, "Cash"));
                for (int deed = luck.Next(12); deed > 0; deed--)
                {
                    if (luck.Next(3) == 0) _peer.Plan(luck.Next(2) == 0 ? "User/Wealth" : "Home/Upload", luck.Next(2) == 0 ? Trouble.LostAnswer : Trouble.LostQuestion, times: luck.Next(1, 3));
                    _peer.IsDown = luck.Next(4) == 0;
                    int sum = luck.Next(-50, 100);
                    if (sum > 0) game.Game.GameState.EarnCurrencies(Currency.CashCurrency(sum), CurrenciesEarnedReason.Quest, null);
                    else game.Game.GameState.SpendCurrencies(Currency.CashCurrency(-sum), CurrenciesSpentReason.CashBuilding);
                    StorageController.GameRoot.Set("deeds", StorageController.GameRoot.Get("deeds", 0) + sum);
                    game.Host.RunFor(luck.Next(4) * luck.NextSingle());
                }
                if (isKilled)
                {
                    StorageController.Finish();
                    string last = computers[at];
                    LastingTown.Copy(last, computers[at] = Path.Combine(Path.GetDirectoryName(last)!, $"{sitting + 1}"));
                    _peer.IsDown = true;
                }
                else
                {
                    _peer.Mend();
                    game.Host.RunFor(40);
                }
            }
            _peer.Mend();
            if (sitting == 0) LastingTown.Copy(computers[0], computers[1]);
            if (isKilled || luck.Next(2) == 0) continue;
            there["cf"] += 1000;
            added += 1000;
        }
        Assert.True(added > 0);
    }

    Claim Choose(string kind) => kind switch
    {
        "letter" => new Claim(ClaimKind.Letter, $"{_peer.Me.Letters[0]["id"]}", Prize),
        "level" => Claim.Level(5, Prize),
        "top-up" => Claim.TopUps(30, Prize),
        "rebate" => Claim.Rebate("120_fanli", Prize),
        _ => Claim.Code("SEVEN")
    };
}
