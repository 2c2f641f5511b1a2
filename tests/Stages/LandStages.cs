namespace Lanting;

/// <summary>The border of a young town: boards on all land that can be bought.</summary>
public class LandStage : Stage
{
    public override float SecondsToSettle => 2;

    /// <summary>The board nearest to the town's middle.</summary>
    protected static ExpansionBlock ForSale => IsometricIsland.Current!.Expansions.AllBlocks.First(block => block.BuySign != null);

    public override IEnumerator Show(Model model)
    {
        model.Game!.GameState.GiveCurrencies(new Currencies([Currency.CashCurrency(500_000)]), CurrenciesEarnedReason.CheatMenu);
        yield return Wait.Seconds(1);
        IsometricIsland.Current!.CameraOperator.ScrollAndZoom(ForSale.BuySign!.Owner, 420, null, 0.6f);
        yield return Wait.Seconds(1);
    }
}

/// <summary>What a board offers.</summary>
public sealed class BuyLandStage : LandStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        EventSystem.Press(ForSale.BuySign!.Owner);
    }
}

/// <summary>Land with a lake in it.</summary>
public sealed class BuyLakeStage : LandStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        EventSystem.Press(IsometricIsland.Current!.Expansions.AllBlocks.First(block => block.BuySign?.Element.Type == SurfaceType.Water).BuySign!.Owner);
    }
}

/// <summary>Half the trees are felled.</summary>
public sealed class NewLandStage : LandStage
{
    public override float SecondsToSettle => 0.45f;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        ForSale.Unlock(new Currencies([Currency.CashCurrency(50_000)]));
    }
}

/// <summary>A chest on land that has just been bought gives its tokens.</summary>
public sealed class LandChestStage : LandStage
{
    public override float SecondsToSettle => 0.7f;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        ExpansionBlock block = IsometricIsland.Current!.Expansions.AllBlocks.First(block => block.CanUnlock && block.Chest != null);
        block.Unlock(new Currencies([Currency.CashCurrency(50_000)]));
        IsometricIsland.Current.CameraOperator.ScrollAndZoom(block.Chest!.Owner, 300, null, 0.4f);
        yield return Wait.Seconds(1.2f);
        EventSystem.Press(block.Chest.Owner);
    }
}
