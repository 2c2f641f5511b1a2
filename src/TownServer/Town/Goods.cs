namespace Lanting.TownServer;

/// <summary>Something that the payment window sells, by the id that game and server share.</summary>
public sealed record Goods(string Id, string Product, int Yuan)
{
    public static readonly IReadOnlyList<Goods> All = [.. Resources.Table("goods.tsv")
        .Select(row => new Goods(row["goods"], row["product"], int.Parse(row["yuan"])))];
}
