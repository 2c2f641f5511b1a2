namespace Lanting.Art;

/// <summary>Ways to lay out a plot, by the names that looks use.</summary>
static class Plans
{
    public static readonly IReadOnlyDictionary<string, Action<Site>> All = new Dictionary<string, Action<Site>>
    {
        ["house"] = Shops.Plain,
        ["stand"] = Stalls.Stand, ["barrow"] = Stalls.Barrow, ["tents"] = Stalls.Tents,
        ["gable"] = ShopPlans.Gable, ["corner"] = ShopPlans.Corner, ["tandem"] = ShopPlans.Tandem, ["tower"] = ShopPlans.Tower,
        ["terrace"] = ShopPlans.Terrace, ["pavilion"] = ShopPlans.Pavilion, ["cave"] = ShopPlans.Cave,
    };
}
