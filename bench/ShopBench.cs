namespace Lanting;

/// <summary>What the shop costs with every kind of building unlocked: each tab on each ground, and a walk along its list.</summary>
static class ShopBench
{
    public static void Run()
    {
        using HeadlessHost host = new();
        TownPictures.Register();
        InterfacePictures.Register();
        Scenes.Always.Root.Add<FPSLimiter>();
        Game game = new Model().StartGame();
        GameState state = game.GameState;
        state.EarnCurrencies(Currency.XPCurrency(state.GetXpForLevel(state.MaxLevel)), CurrenciesEarnedReason.CheatMenu, null);
        Whereabouts.GoTo(IslandId.Island04);
        SceneObject canvas = Ui.Canvas(Scenes.Always.Root, "Popups", CanvasOrder.Popups);
        ShopPopup shop = ShopPopup.Template.Create<ShopPopup>(canvas);
        shop.Initialize(game);

        // The town has long shown houses and words when somebody opens the shop.
        _ = Fonts.Measure("建造", 30, Typeface.Title);
        _ = BuildingImage.SpriteOf(game.Properties.AllResidentialBuildings[^1]);
        host.RunFor(1);
        BenchProgram.Measure("shop: opens", () =>
        {
            shop.Open(new ShopPopupRequest());
            host.Step();
            shop.Close(true);
        });
        shop.Open(new ShopPopupRequest());
        host.RunFor(1);
        float at = 0;
        BenchProgram.Measure("shop: 60 frames along the list", () =>
        {
            for (int i = 0; i < 60; i++)
            {
                shop.SetScrollPosition(at = (at + 0.01f) % 1);
                host.Step();
            }
        });
    }
}
