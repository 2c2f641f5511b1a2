/*
 * Shows treasure chests closed, while they are being emptied, and as a list of contents before
 * purchase. OpenedChestStage pays for a chest, opens it through the manager and waits; its
 * subclasses then call Tap to bring things out, and the number of taps decides how far the picture
 * gets. ChestLandmarkStage puts its rewards together itself, and ContentsStage requests the popup
 * with the contents without buying anything.
 */
namespace Lanting;

public abstract class OpenedChestStage(TreasureChestType type) : Stage
{
    public override float SecondsToSettle => 2;

    public override IEnumerator Show(Model model)
    {
        Game game = model.Game!;
        TreasureChest chest = game.TreasureChestManager.GetChest(type)!;
        // Gives the player what the chest costs, so that the purchase with keys below can go
        // through. The wooden chest has its own way of opening.
        game.GameState.GiveCurrencies(chest.Properties.Cost, CurrenciesEarnedReason.CheatMenu);
        if (type == TreasureChestType.Wooden) game.TreasureChestManager.OpenWoodenChest();
        else game.TreasureChestManager.BuyChestWithKeys(chest);
        yield return Wait.Seconds(1.5f);
    }

    /// <summary>Calm taps, as long as the chest takes any.</summary>
    protected static IEnumerator Tap(int times)
    {
        // The view is looked up anew before each tap, and the loop ends early once it is gone or
        // inactive. So times is an upper limit, and a generous number empties a chest whose
        // contents vary.
        for (int i = 0; i < times && Scenes.FindFirst<TreasureChestView>() is { IsActive: true } chest; i++)
        {
            chest.Tap(new Vector2(Screen.Width / 2f, Screen.Height * 0.3f));
            yield return Wait.RealSeconds(0.7f);
        }
    }
}

/// <summary>On the table, closed and waiting for a finger.</summary>
public sealed class ChestStage() : OpenedChestStage(TreasureChestType.Silver);

/// <summary>The first thing has come out.</summary>
public sealed class ChestOpenStage() : OpenedChestStage(TreasureChestType.Gold)
{
    /// <summary>
    /// Shorter than the base's 2 seconds, to catch the chest between two things.
    /// </summary>
    public override float SecondsToSettle => 0.6f;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        yield return Tap(3);
    }
}

/// <summary>All that was in a rich chest.</summary>
public sealed class ChestOverviewStage() : OpenedChestStage(TreasureChestType.Platinum)
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        // Up to 30 taps with 0.7 seconds after each: at most about 21 seconds.
        yield return Tap(30);
        // Moves on from a landmark if one is being shown; without it, or with an inactive button,
        // nothing is pressed.
        if (Scenes.FindObject("Landmark")?.Find("Continue") is { IsActive: true } next) EventSystem.Press(next);
    }
}

/// <summary>The free one, before its currencies are doubled.</summary>
public sealed class ChestWoodenStage() : OpenedChestStage(TreasureChestType.Wooden)
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        yield return Tap(12);
    }
}

/// <summary>A landmark comes out of the light.</summary>
public sealed class ChestLandmarkStage() : OpenedChestStage(TreasureChestType.Gold)
{
    /// <summary>
    /// Doesn't call the base's Show, so no chest is bought and the contents are the same each time:
    /// the third landmark in the list and 12 gold.
    /// </summary>
    public override IEnumerator Show(Model model)
    {
        yield return Wait.Seconds(1);
        TreasureChestRewards rewards = new(TreasureChestType.Gold);
        rewards.Reward.Buildings.Add(model.Game!.Properties.AllLandmarkBuildings[2]);
        rewards.Reward.Currencies = Currencies.Parse("Gold,12");
        model.Game.PopupManager.RequestPopup(new TreasureChestPopupRequest(rewards));
        yield return Wait.Seconds(1.5f);
        yield return Tap(6);
        yield return Wait.Seconds(2);
    }
}

/// <summary>A look into a chest before it is bought.</summary>
public abstract class ContentsStage(TreasureChestType type) : Stage
{
    public override IEnumerator Show(Model model)
    {
        TreasureChest chest = model.Game!.TreasureChestManager.GetChest(type)!;
        // The store's product is matched to the chest by the product name in its properties; the
        // popup gets both.
        QELTStoreProduct product = model.GameServer.IAPStore.FindProduct(known => known.GameProductName == chest.Properties.IAPGameProductName)!;
        model.Game.PopupManager.RequestPopup(new TreasureChestContentsPopupRequest(chest, Scenes.FindFirst<PurchaseHandler>()!, product));
        yield break;
    }
}

public sealed class ChestContentsStage() : ContentsStage(TreasureChestType.Platinum);
public sealed class ChestContentsGoldStage() : ContentsStage(TreasureChestType.Gold);
