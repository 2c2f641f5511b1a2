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

        ["plaza"] = Plazas.Square, ["pool"] = Plazas.Pool, ["track"] = Plazas.Track, ["fort"] = Plazas.Fort, ["inscription"] = Plazas.Inscription,
        ["grotto"] = Plazas.Grotto, ["starTerrace"] = Plazas.StarTerrace, ["channel"] = Plazas.Channel,

        ["cottage"] = Homes.Cottage, ["court"] = Homes.Court,
        ["gableHome"] = HomePlans.Gable, ["ell"] = HomePlans.Ell, ["round"] = HomePlans.Round, ["stilts"] = HomePlans.Stilts, ["cliff"] = HomePlans.Cliff,
        ["rows"] = HomePlans.Rows, ["towerHome"] = HomePlans.Tower, ["ring"] = HomePlans.Ring, ["gallery"] = HomePlans.Gallery, ["arcade"] = HomePlans.Arcade,
        ["terraces"] = HomePlans.Terraces, ["domed"] = HomePlans.Domed,
    };
}
