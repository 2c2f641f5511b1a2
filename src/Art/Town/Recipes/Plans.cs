namespace Lanting.Art;

/// <summary>Ways to lay out a plot, by the names that looks use.</summary>
static class Plans
{
    public static readonly IReadOnlyDictionary<string, Action<Site>> All = new Dictionary<string, Action<Site>>
    {
        ["house"] = Shops.Plain,
        ["stand"] = Stalls.Stand, ["booths"] = Stalls.Booths, ["barrow"] = Stalls.Barrow, ["tents"] = Stalls.Tents, ["lines"] = Stalls.Lines, ["coconut"] = Stalls.Coconut,
        ["gable"] = ShopPlans.Gable, ["corner"] = ShopPlans.Corner, ["tandem"] = ShopPlans.Tandem, ["tower"] = ShopPlans.Tower,
        ["terrace"] = ShopPlans.Terrace, ["pavilion"] = ShopPlans.Pavilion, ["cave"] = ShopPlans.Cave,

        ["plaza"] = Plazas.Square, ["pool"] = Plazas.Pool, ["track"] = Plazas.Track, ["fort"] = Plazas.Fort, ["inscription"] = Plazas.Inscription,
        ["yamen"] = Civic.Yamen, ["academy"] = Civic.Academy, ["guild"] = Civic.Guild,
        ["zigzag"] = Waterside.Zigzag, ["heart"] = Waterside.Heart, ["marsh"] = Waterside.Marsh, ["landing"] = Waterside.Landing, ["slip"] = Waterside.Slip,
        ["coop"] = Folds.Coop, ["sty"] = Folds.Sty, ["fold"] = Folds.Ring, ["loop"] = Plazas.Loop, ["board"] = Platforms.Chess, ["bookBoat"] = Piers.BookBoat,
        ["grotto"] = Plazas.Grotto, ["starTerrace"] = Plazas.StarTerrace, ["channel"] = Plazas.Channel,

        ["cottage"] = Homes.Cottage, ["court"] = Homes.Court, ["gateTower"] = Homes.GateTower,
        ["gableHome"] = HomePlans.Gable, ["ell"] = HomePlans.Ell, ["round"] = HomePlans.Round, ["stilts"] = HomePlans.Stilts, ["cliff"] = HomePlans.Cliff, ["hanging"] = HomePlans.Hanging,
        ["rows"] = HomePlans.Rows, ["towerHome"] = HomeTowers.Tiers, ["keep"] = HomeTowers.Keep, ["ring"] = HomePlans.Ring, ["gallery"] = HomePlans.Gallery, ["arcade"] = HomePlans.Arcade,
        ["terraces"] = HomePlans.Terraces, ["domed"] = HomePlans.Domed, ["turret"] = HomeYards.Turret, ["pond"] = HomeYards.Pond,
    };
}
