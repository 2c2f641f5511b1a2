namespace Lanting;

public sealed partial class Properties
{
    public IReadOnlyList<GiftPackProperties> LevelPrizes => All("levelRush", (file, key) => new GiftPackProperties(file, key));
    public IReadOnlyList<GiftPackProperties> TopUpPrizes => All("topUpTotal", (file, key) => new GiftPackProperties(file, key));
    public IReadOnlyList<GiftPackProperties> Rebates => All("topUpRebate", (file, key) => new GiftPackProperties(file, key));
}

/// <summary>The events that run beside the town.</summary>
public sealed class PrizeEvents
{
    /// <summary>What the server says of a rebate.</summary>
    const int Claimable = 1, Claimed = 2;

    public PrizeEvents(Properties properties)
    {
        Levels = new PrizeEvent(properties.LevelPrizes, prize => StateOf(prize, UserInfo.level, MyGameServer.chongjiList),
            MyGameServer.ChongjiContent, (prize, reward) => Claim.Level(prize.Goal, reward), properties);
        TopUps = new PrizeEvent(properties.TopUpPrizes, prize => StateOf(prize, MyGameServer.MainPrices, MyGameServer.leijichongzhiList),
            MyGameServer.LeiChongContent, (prize, reward) => Claim.TopUps(prize.Goal, reward), properties);
        Rebates = new PrizeEvent(properties.Rebates, StateOf, MyGameServer.ChongZhigGet, (prize, reward) => Claim.Rebate(prize.BaseKey, reward), properties);
        // A rebate pays nothing when it is bought: from then on it can be collected.
        foreach (GiftPackProperties rebate in properties.Rebates) ThirdManager.RecordReward(ThirdManager.SlotOf(rebate.BaseKey), _ => Rebates.Refresh());
    }

    public PrizeEvent Levels { get; }
    public PrizeEvent TopUps { get; }
    public PrizeEvent Rebates { get; }

    /// <summary>Coins missing to the next prize for payments; none when all are reached.</summary>
    public int? MissingToNext => TopUps.Prizes.FirstOrDefault(prize => prize.Goal > MyGameServer.MainPrices) is { } next ? next.Goal - MyGameServer.MainPrices : null;

    /// <summary>A rebate may have come by itself, while its page still offers it.</summary>
    public void NoteTaken(string rebate)
    {
        MyGameServer.chongzhiList.Add((rebate, Claimed));
        Rebates.ShowAnew();
    }

    static PrizeState StateOf(GiftPackProperties prize, int reached, List<int> claimed) =>
        reached < prize.Goal ? PrizeState.Locked : claimed.Contains(prize.Goal) ? PrizeState.Claimed : PrizeState.Open;

    static PrizeState StateOf(GiftPackProperties rebate) => MyGameServer.chongzhiList.FindLast(known => known.GoodsId == rebate.BaseKey).Status switch
    {
        Claimable => PrizeState.Open,
        Claimed => PrizeState.Claimed,
        _ => PrizeState.Buyable
    };
}
