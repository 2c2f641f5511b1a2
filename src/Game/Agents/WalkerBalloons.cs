/*
 * Decides what a tap on each kind of balloon brings and, for some kinds, adds a condition to the
 * pauses of the base class. The factory chooses the class by BalloonType, the spawner then asks
 * IsAvailable, and Collect calls OnCollected before the balloon expires. Presents are paid through
 * Earn; advice opens the advisor instead and keeps its type in the Storage of the balloon's group.
 */
namespace Lanting;

public sealed class CashWalkerBalloon(WalkerBalloonProperties properties, GameState gameState, RoutineRunner routineRunner) : WalkerBalloon(properties, gameState, routineRunner)
{
    /// <summary>
    /// At level 37 DrawAmount counts 3 tens and calls Range(6, 15); below level 20 it is Range(2,
    /// 5).
    /// </summary>
    protected override void OnCollected() => Earn(GameState.CashCurrency, DrawAmount(), Clip.CollectCoinsCash);
}

public sealed class XPWalkerBalloon(WalkerBalloonProperties properties, GameState gameState, RoutineRunner routineRunner, Multipliers multipliers)
    : WalkerBalloon(properties, gameState, routineRunner)
{
    /// <summary>
    /// At the highest level this kind fails the spawner's check, and another is drawn in its place.
    /// </summary>
    public override bool IsAvailable => base.IsAvailable && !GameState.ReachedMaxLevel;

    /// <summary>
    /// The multiplier is read at the tap, so a change while the balloon is up still counts.
    /// </summary>
    protected override void OnCollected() => Earn(GameState.XPCurrency, DrawAmount() * multipliers.GetMultiplier(MultiplierType.XP), Clip.CollectXP);
}

public sealed class SilverKeyBalloon(SilverKeyBalloonProperties properties, GameState gameState, RoutineRunner routineRunner) : WalkerBalloon(properties, gameState, routineRunner)
{
    /// <summary>
    /// Both limits are read at the tap; their defaults of 1 and 1 lead to Range(1, 2).
    /// </summary>
    protected override void OnCollected() =>
        Earn(GameState.SilverKeyCurrency, Dice.Range(properties.MinSilverKeyAmount, properties.MaxSilverKeyAmount + 1), Clip.CollectCoinsCash);
}

public sealed class FishingRodWalkerBalloon(WalkerBalloonProperties properties, GameState gameState, RoutineRunner routineRunner) : WalkerBalloon(properties, gameState, routineRunner)
{
    /// <summary>
    /// Untold, so Earn plays the sound itself and the view, which waits for
    /// CurrenciesCollectedEvent, shows no pling.
    /// </summary>
    protected override void OnCollected() => Earn(GameState.FishingRodCurrency, 1, Clip.CollectCoinsCash, isTold: false);
}

/// <summary>Brings no present but the advisor, whenever she has something else to say than last time.</summary>
public sealed class AdviceWalkerBalloon(WalkerBalloonProperties properties, GameState gameState, RoutineRunner routineRunner, CityAdvisor advisor)
    : WalkerBalloon(properties, gameState, routineRunner)
{
    const string LastAdviceKey = "LastAdvice";

    /// <summary>
    /// Makes the spawner prefer carriers in the camera's view, switches off the view's wider tap
    /// area, and lets the balloon expire when its view is destroyed.
    /// </summary>
    public override bool IsPatient => true;

    public override bool IsAvailable
    {
        get
        {
            // The pauses come first, so the advisor is not asked to update while they last.
            if (!base.IsAvailable) return false;
            advisor.UpdateAdvice();
            // Before anything is stored, ContinueBuilding counts as the last advice, so it alone
            // does not bring the first balloon.
            return (int)advisor.AdviceType != Storage.Get(LastAdviceKey, (int)AdviceType.ContinueBuilding);
        }
    }

    protected override void OnCollected()
    {
        advisor.Show();
        // Stored only at the tap: advice that was ignored may come again after the pause.
        Storage.Set(LastAdviceKey, (int)advisor.AdviceType);
    }
}

/// <summary>Makes the balloon that a row of the balance describes.</summary>
public sealed class WalkerBalloonFactory(GameState gameState, RoutineRunner routineRunner, Multipliers multipliers, CityAdvisor advisor)
{
    public WalkerBalloon? CreateBalloon(WalkerBalloonProperties properties)
    {
        switch (properties.BalloonType)
        {
            case WalkerBalloonType.Cash: return new CashWalkerBalloon(properties, gameState, routineRunner);
            case WalkerBalloonType.XP: return new XPWalkerBalloon(properties, gameState, routineRunner, multipliers);
            // The cast needs a row with the key of SilverKeyBalloonProperties, the only one for
            // which that class is created.
            case WalkerBalloonType.SilverKey: return new SilverKeyBalloon((SilverKeyBalloonProperties)properties, gameState, routineRunner);
            case WalkerBalloonType.FishingRod: return new FishingRodWalkerBalloon(properties, gameState, routineRunner);
            case WalkerBalloonType.Advice: return new AdviceWalkerBalloon(properties, gameState, routineRunner, advisor);
            default:
                Log.Error($"Unknown balloonType: {properties.BalloonType}");
                return null;
        }
    }
}
