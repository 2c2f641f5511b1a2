namespace Lanting;

/// <summary>What the server gives once reaches the player once, whatever happens to its answer.</summary>
public sealed class ClaimTests : IDisposable
{
    static readonly Reward Prize = new(new Currency(GameState.CashCurrency, 7));

    readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData("code", 500)]
    [InlineData("letter", 500)]
    [InlineData("level", 7)]
    public void A_lost_answer_is_asked_for_again_and_paid_once(string kind, int cash)
    {
        decimal before;
        using (TestGame game = new TestGame(_folder.Path).EnterTown())
        {
            before = Cash(game);
            Claim claim = Choose(game, kind);
            HttpMessageHandler line = Http.Handler;
            Http.Handler = new DeafLine(line);
            Assert.Equal(ClaimOutcome.Later, Take(game, claim));
            Http.Handler = line;
            Assert.Equal(before, Cash(game));
        }
        for (int start = 0; start < 2; start++)
        {
            using TestGame game = new TestGame(_folder.Path).EnterTown();
            game.Host.RunFor(3);
            if (start == 0) game.Host.Click("Take");
            Assert.Equal(before + cash, Cash(game));
            if (start == 1) Assert.Equal(ClaimOutcome.Refused, Take(game, Choose(game, kind)));
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void A_lost_answer_is_made_good_while_the_game_goes_on()
    {
        using TestGame game = new TestGame(_folder.Path).EnterTown();
        decimal before = Cash(game);
        HttpMessageHandler line = Http.Handler;
        Http.Handler = new DeafLine(line);
        Assert.Equal(ClaimOutcome.Later, Take(game, Choose(game, "code")));
        Http.Handler = line;
        Assert.True(game.Host.RunUntil(() => game.Game.PopupManager.TopPopup is JiangLiTanChuangRequest, 20));
        game.Host.RunFor(1);
        game.Host.Click("Take");
        Assert.Equal(before + 500, Cash(game));
    }

    [Fact]
    public void What_is_answered_during_a_visit_waits_for_the_own_town()
    {
        using TestGame game = new TestGame(_folder.Path).EnterTown();
        decimal before = Cash(game);
        ClaimOutcome? outcome = null;
        ClaimLedger.Take(Claim.Code("BAOZI"), answer => outcome = answer);
        Const.isVisting = true;
        game.Host.RunUntil(() => outcome != null);
        Assert.Equal(ClaimOutcome.Later, outcome);

        Const.isVisting = false;
        ThirdManager.Chaxun();
        game.Host.RunFor(2);
        game.Host.Click("Take");
        Assert.Equal(before + 500, Cash(game));
    }

    static Claim Choose(TestGame game, string kind)
    {
        if (kind == "code") return Claim.Code("BAOZI");
        if (kind == "level")
        {
            MyGameServer.Report("/Api/User/Level", "5");
            game.Host.RunFor(1);
            return Claim.Level(5, Prize);
        }
        MyGameServer.GetAllEmails(_ => { });
        game.Host.RunFor(1);
        return Claim.Letter(MyGameServer.emailList_xt[^1]);
    }

    static ClaimOutcome Take(TestGame game, Claim claim)
    {
        ClaimOutcome? outcome = null;
        ClaimLedger.Take(claim, answer => outcome = answer);
        Assert.True(game.Host.RunUntil(() => outcome != null));
        return outcome!.Value;
    }

    static decimal Cash(TestGame game) => game.Game.GameState.Balance.GetValue(GameState.CashCurrency);

    /// <summary>The server hears everything, the game nothing.</summary>
    sealed class DeafLine(HttpMessageHandler network) : DelegatingHandler(network)
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancelled)
        {
            await base.SendAsync(request, cancelled);
            throw new HttpRequestException("the answer got lost");
        }
    }
}
