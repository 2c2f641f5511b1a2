/*
 * Guides the player through buying a block of land, and remembers which block it is about.
 * CanBegin looks for a block, Begin decides whether the guide still makes sense, and after that
 * the opening and closing of the purchase window move the state. Each change goes through
 * SetState, which stores the step and passes its number to StateChanged.
 */
namespace Lanting;

/// <summary>Buying land: points out the block with the most ground to build on. Nobody shows its steps; it follows the window of the land.</summary>
public sealed class ExpansionTutorial(TutorialManager manager, string key, GameState gameState, GameStats gameStats, bool isEnabled) : IslandTutorial(manager, key)
{
    public enum TutorialState { None, IntroText1, IntroText2, IntroText3, IntroText4, OpenExpansion, BuyExpansion, FinishText }

    const string HasGiftedCurrenciesKey = "HasGiftedCurrencies";
    const int FewBuildings = 4;

    public override TutorialType TutorialType => TutorialType.Expansion;
    public override bool CanQuit => false;
    /// <summary>
    /// The search comes last because it stores the block it finds; it is skipped while an earlier
    /// condition fails. More than four buildings means five or more.
    /// </summary>
    public override bool CanBegin => base.CanBegin && isEnabled && gameStats.NumberOfBuildings > FewBuildings && FindExpansionBlock();
    public TutorialState State { get; private set; }
    public ExpansionBlock? ExpansionBlock { get; private set; }

    /// <summary>The player was given the price of the block.</summary>
    public bool HasProvidedCurrencies { get => Storage.Get(HasGiftedCurrenciesKey, false); set => Storage.Set(HasGiftedCurrenciesKey, value); }
    /// <summary>
    /// Needs a block, so call it only after FindExpansionBlock has returned true.
    /// </summary>
    public Currency ExpansionGoldCost => Currency.GoldCurrency(ExpansionBlock!.Price.GetValue(GameState.GoldCurrency));

    public bool FindExpansionBlock()
    {
        // Keeps the chosen block as long as it can be unlocked, so the guide doesn't jump to
        // another one midway. Without a current island the result is null and false.
        if (ExpansionBlock is { CanUnlock: true }) return true;
        ExpansionBlock = IsometricIsland.Current?.Expansions.BestBlock;
        return ExpansionBlock != null;
    }

    public override void Begin()
    {
        base.Begin();
        // Ends at once if there is no block, or if the price was already given and the player
        // can't pay any more. With a price of 500, a gift made and 300 gold left, it finishes;
        // without the gift it goes on.
        if (!FindExpansionBlock() || HasProvidedCurrencies && !gameState.CanAfford(ExpansionGoldCost)) Finish();
        else SetState(TutorialState.IntroText1);
    }

    protected override void StopListening() => ExpansionBlock = null;

    protected override void OnPopupOpened(PopupRequest request)
    {
        if (request is BuyExpansionPopupRequest) SetState(TutorialState.BuyExpansion);
    }

    protected override void OnPopupClosed(PopupRequest request, bool instant)
    {
        // Closing the window during the purchase step goes back one step, so the player is asked
        // to open it again. Other steps stay as they are.
        if (State == TutorialState.BuyExpansion && request is BuyExpansionPopupRequest) SetState(TutorialState.OpenExpansion);
    }

    void SetState(TutorialState state)
    {
        State = state;
        StateChanged((int)state);
    }
}
