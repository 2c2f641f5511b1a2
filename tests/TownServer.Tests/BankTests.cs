using System.Text.Json.Nodes;

namespace Lanting.TownServer.Tests;

public sealed class BankTests : IDisposable
{
    readonly Visitor _visitor = new();
    readonly int _player;

    public BankTests()
    {
        _player = _visitor.LogIn();
        _visitor.AddDays(500);
    }

    public void Dispose() => _visitor.Dispose();

    [Fact]
    public void Goods_are_delivered_once_to_whoever_paid()
    {
        int other = _visitor.LogIn("other");
        JsonNode order = Create("108_moyu");
        Assert.Empty(Orders());
        Assert.Equal(0, Pay(order, yuan: 1));
        Assert.Equal(1, Pay(order, yuan: 6));
        Assert.Equal("108_moyu", (string)Orders().Single()!["goods_id"]!);

        Assert.Equal([0, 1, 0], [Deliver(order, other), Deliver(order, _player), Deliver(order, _player)]);
        Assert.Empty(Orders());
        Assert.Equal(0, (int)_visitor.Post("/Api/Order/Create", $"user_id={_player}&goods_id=1_dragon&channel_id=1")["code"]!);
    }

    /// <summary>Nothing in the first evening. Later days and levels bring more than early ones, and what was paid stays paid.</summary>
    [Theory]
    [InlineData(1, 13, 0)]
    [InlineData(13, 19, 6)]
    [InlineData(30, 40, 62)]
    [InlineData(1100, 200, 175713)]
    public void The_savings_box_fills_by_days_and_levels(int days, int level, int yuan)
    {
        int player = _visitor.LogIn("saver");
        for (int day = 0; day < 2; day++, _visitor.Now = _visitor.Now.AddDays(1)) if (day < days) _visitor.Enter(player);
        _visitor.AddDays(Math.Max(days - 2, 0));
        _visitor.Post("/Api/User/Level", $"userid={player}&num={level}");
        Assert.Equal(yuan, Saved());
        if (yuan < 6) return;
        JsonNode order = _visitor.Post("/Api/Order/Create", $"user_id={player}&goods_id=108_moyu&channel_id=1")["data"]!;
        Assert.Equal([1, 0], [Pay(order, 6), Pay(order, 6)]);
        Assert.Equal(yuan - 6, Saved());

        int Saved() => (int)_visitor.Post("/Api/Order/Create", $"user_id={player}&goods_id=124_fanli&channel_id=1")["data"]!["savings"]!;
    }

    [Fact]
    public void A_card_pays_for_every_day_it_runs()
    {
        Buy("112_zhouka", 6);
        Assert.Equal("2026-05-10", (string)Ask("/Api/User/BuyCard", "&type=1")["data"]!["end_date"]!);
        Assert.Equal(0, (int)Ask("/Api/User/BuyCard", "&type=2")["code"]!);

        foreach (int days in (int[])[1, 3, 30])
        {
            _visitor.Now = _visitor.Now.AddDays(days);
            _visitor.Enter(_player);
        }

        Assert.Equal([3000, 3000, 9000, 6000], Ask("/Api/Mail", "&page=0")["data"]!.AsArray()
            .Where(letter => (string)letter!["title"]! == "周卡俸禄到了").Select(letter => (int)letter!["reward"]!["cf"]!).Reverse());
        Assert.Equal(0, (int)Ask("/Api/User/GetCard")["data"]![0]!["if_buy"]!);
    }

    [Fact]
    public void A_gift_code_works_once_and_crosses_the_keys()
    {
        JsonNode gift = Redeem("lanting");
        Assert.Equal("2 3 0", $"{gift["data"]!["reward_type"]} {gift["data"]!["reward"]!["jps"]} {gift["data"]!["reward"]!["yps"]}");
        Assert.Equal(0, (int)Redeem("LANTING")["code"]!);
        Assert.Equal(0, (int)Redeem("GOLDGOLDGOLD")["code"]!);
        Assert.Equal("115_xiangzi", (string)Redeem("XIANGZI")["data"]!["reward"]!["goods_id"]!);

        JsonNode Redeem(string code) => _visitor.Post("/Api/Order/RedeemCode", $"user_id={_player}&channel_id=1&cdkey={code}");
    }

    [Fact]
    public void Tiers_pay_once_when_they_are_reached()
    {
        Buy("122_fanli", 98);
        _visitor.Post("/Api/User/Level", $"userid={_player}&num=12");

        foreach ((string path, int[] tiers, int[] codes) in new (string, int[], int[])[]
        {
            ("RechargeTotalReceive", [30, 60, 60, 90, 240], [1, 1, 0, 0, 0]),
            ("LevelReceive", [5, 10, 10, 12, 15], [1, 1, 0, 0, 0])
        })
            Assert.Equal(codes, tiers.Select(tier => (int)Ask("/Api/Activity/" + path, $"&number={tier}")["code"]!));
        JsonNode reached = Ask("/Api/Activity/RechargeTotal")["data"]!;
        Assert.Equal((98, """[{"number":30},{"number":60}]"""), ((int)reached["total"]!, reached["gift"]!.ToJsonString()));
    }

    [Fact]
    public void A_rebate_is_paid_again_after_its_days()
    {
        Buy("120_fanli", 6);
        Assert.Equal([1, 1, 0, 2], [Status(), Claim(), Claim(), Status()]);
        _visitor.Now = _visitor.Now.AddDays(1);
        Assert.Equal([1, 1, 3], [Status(), Claim(), Status()]);

        int Status() => (int)Ask("/Api/Activity/RechargeRebate")["data"]![0]!["status"]!;
        int Claim() => (int)Ask("/Api/Activity/RechargeRebateReceive", "&goods_id=120_fanli")["code"]!;
    }

    [Fact]
    public void Each_draw_is_free_once_a_day()
    {
        Assert.Equal(1, Free(2));
        Ask("/Api/Activity/LuckDrawSet", "&type=2");
        Assert.Equal([0, 1], [Free(2), Free(3)]);
        _visitor.Now = _visitor.Now.AddHours(12).AddMinutes(1);
        Assert.Equal(1, Free(2));

        int Free(int type) => (int)Ask("/Api/Activity/LuckDraw", $"&type={type}")["data"]!["status"]!;
    }

    /// <summary>One day with a clock that is a year ahead, then the days as they are.</summary>
    [Fact]
    public void A_clock_that_was_ahead_for_a_day_holds_nothing_back_for_longer()
    {
        Buy("113_yueka", 30);
        _visitor.Now = _visitor.Now.AddYears(1);
        Buy("112_zhouka", 6);
        Buy("121_fanli", 68);
        Ask("/Api/Activity/RechargeRebateReceive", "&goods_id=121_fanli");
        Ask("/Api/Activity/LuckDrawSet", "&type=2");
        _visitor.Now = _visitor.Now.AddYears(-1);
        Assert.Equal((0, 2), (Free(), Rebate()));
        for (int day = 1; day <= 8; day++)
        {
            _visitor.Now = _visitor.Now.AddDays(1);
            _visitor.Enter(_player);
            Assert.Equal((1, day < 3 ? 2 : 1), (Free(), Rebate()));
        }
        Assert.Equal((30 * 4000, 7 * 3000), (Paid("月卡俸禄到了"), Paid("周卡俸禄到了")));

        int Free() => (int)Ask("/Api/Activity/LuckDraw", "&type=2")["data"]!["status"]!;
        int Rebate() => (int)Ask("/Api/Activity/RechargeRebate")["data"]![1]!["status"]!;
        int Paid(string title) => Ask("/Api/Mail", "&page=0")["data"]!.AsArray()
            .Where(letter => (string)letter!["title"]! == title).Sum(letter => (int)letter!["reward"]!["cf"]!);
    }

    /// <summary>Turns of the clock before each sitting, in days, and how many days of the card are paid by then.</summary>
    [Theory]
    [InlineData(new[] { -365, 365, 1, 1 }, new[] { 1, 1, 2, 3 })]
    [InlineData(new[] { -365, 1, 364, 1 }, new[] { 1, 2, 2, 3 })]
    [InlineData(new[] { 3, -3, 1, 1, 1, 1 }, new[] { 4, 4, 5, 6, 6, 7 })]
    [InlineData(new[] { -1, 1, -1, 1, -1, 1 }, new[] { 1, 1, 1, 1, 1, 1 })]
    public void A_cards_day_is_paid_once_however_the_clock_turns(int[] turns, int[] paid)
    {
        Buy("112_zhouka", 6);
        Assert.Equal(paid, turns.Select(days =>
        {
            _visitor.Now = _visitor.Now.AddDays(days);
            _visitor.Enter(_player);
            return Ask("/Api/Mail", "&page=0")["data"]!.AsArray().Where(letter => (string)letter!["title"]! == "周卡俸禄到了").Sum(letter => (int)letter!["reward"]!["cf"]!) / 3000;
        }));
    }

    void Buy(string goods, int yuan)
    {
        JsonNode order = Create(goods);
        Pay(order, yuan);
        Deliver(order, _player);
    }

    JsonNode Create(string goods) => _visitor.Post("/Api/Order/Create", $"user_id={_player}&goods_id={goods}&channel_id=1")["data"]!;
    int Pay(JsonNode order, int yuan) => (int)_visitor.Post("/Api/Notify/Index.html", $"game_order={order["game_order"]}&amount={yuan}", at: _player)["code"]!;
    int Deliver(JsonNode order, int player) => (int)_visitor.Post("/Api/Order/Goods", $"user_id={player}&order_id={order["order_id"]}&channel_id=1")["code"]!;
    JsonArray Orders() => _visitor.Post("/Api/Order", $"user_id={_player}&channel_id=1")["data"]!.AsArray();
    JsonNode Ask(string path, string more = "") => _visitor.Post(path, $"userid={_player}{more}");
}
