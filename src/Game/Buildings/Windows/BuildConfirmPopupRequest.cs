namespace Lanting;

public enum BuildFinishType { Normal, Instant, Warehouse }

/// <summary>Begins a placement and opens the bar that ends it.</summary>
public abstract class BuildConfirmPopupRequest(BuildingProperties properties, Currency cost, bool moveCameraToTarget, BuildFinishType finishType, Action<KVOBuilding>? onBuildConfirmed)
    : PopupRequest(typeof(BuildConfirmPopup), dismissable: false, showModalBackground: false, firstInQueue: true, hiddenHudRegion: HiddenWhile(properties))
{
    const HUDRegionType Hidden = HUDRegionType.All & ~(HUDRegionType.Level | HUDRegionType.PopulationBars | HUDRegionType.MagnifyingGlassButton);

    public BuildingProperties BuildingProperties => properties;

    /// <summary>Invalid when nothing is to be paid.</summary>
    public virtual Currency Cost => cost;
    public bool MoveCameraToTarget => moveCameraToTarget;
    public BuildFinishType FinishType => finishType;
    public Action<KVOBuilding>? OnBuildConfirmed => onBuildConfirmed;

    /// <summary>It will be built from the ground up.</summary>
    public virtual bool NeedsCranes => false;

    /// <summary>One more of the kind could come into the hand after the last was set down.</summary>
    public virtual bool HasNext => false;

    public abstract void Begin(Builder builder);

    /// <param name="last">Where the one before stands: the next comes beside it.</param>
    public virtual void BeginNext(Builder builder, Currency price, GridIndex last) { }

    /// <summary>Whoever plants one tree after the other sees his purse.</summary>
    static HUDRegionType HiddenWhile(BuildingProperties carried) =>
        carried is DecorationBuildingProperties ? Hidden & ~HUDRegionType.CurrencyBars : Hidden;
}

/// <summary>A copy that is bought when it is set down.</summary>
public sealed class BuildConfirmBuyPopupRequest(BuildingProperties properties, Currency cost, bool isCashBuilding, BuildFinishType finishType, Action<KVOBuilding>? onBuildConfirmed = null)
    : BuildConfirmPopupRequest(properties, cost, true, finishType, onBuildConfirmed)
{
    Currency _price = cost;

    public bool IsCashBuilding => isCashBuilding;
    public override bool NeedsCranes => FinishType == BuildFinishType.Normal && BuildingProperties.ConstructionCranes > 0;
    public override bool HasNext => FinishType == BuildFinishType.Normal;
    public override Currency Cost => _price;

    /// <summary>The player carries a copy to its place, where it is paid. Without ground for it he hears where there is some.</summary>
    public static void Begin(Game game, BuildingProperties kind, Currency price, BuildFinishType finish)
    {
        if (IsometricIsland.Current is not { } island || !island.IsometricGrid.ElementTypeAvailable(kind.SurfaceType))
        {
            game.PopupManager.RequestPopup(GenericPopupRequest.UnavailableSurfaceTypePopupRequest(game.PopupManager, game.IslandsManager, kind));
            return;
        }
        bool isForCash = kind.GetConstructionCost(game.GameState, game.GameStats, game.BuildingWarehouseManager).IsMatchingName(GameState.CashCurrency);
        game.PopupManager.RequestPopup(new BuildConfirmBuyPopupRequest(kind, price, isForCash, finish));
        game.PopupManager.CloseAllOpenPopups(false);
    }

    public override void Begin(Builder builder) => builder.BeginBuild(BuildingProperties, MoveCameraToTarget, true, isCashBuilding);

    public override void BeginNext(Builder builder, Currency price, GridIndex last)
    {
        _price = price;
        builder.BeginBuild(BuildingProperties, false, true, isCashBuilding, beside: last);
    }
}

/// <summary>A building from the warehouse.</summary>
/// <param name="hasNext">Whether one more of the same lies there after the last was set down.</param>
public sealed class BuildConfirmWarehousePopupRequest(BuildingProperties properties, bool isNewBuilding, int level, bool isCashBuilding, Action<KVOBuilding>? onBuildConfirmed, Func<bool>? hasNext = null)
    : BuildConfirmPopupRequest(properties, Currency.Invalid, true, BuildFinishType.Warehouse, onBuildConfirmed)
{
    public override bool NeedsCranes => isNewBuilding && BuildingProperties.ConstructionCranes > 0;
    public override bool HasNext => hasNext?.Invoke() == true;

    public override void Begin(Builder builder) => builder.BeginBuild(BuildingProperties, MoveCameraToTarget, isNewBuilding, isCashBuilding, level);
    public override void BeginNext(Builder builder, Currency price, GridIndex last) => builder.BeginBuild(BuildingProperties, false, isNewBuilding, isCashBuilding, level, last);
}

/// <summary>A placed building that is carried elsewhere.</summary>
public sealed class BuildConfirmMovePopupRequest(KVOBuilding building, bool moveCameraToTarget, Action<KVOBuilding>? onBuildConfirmed)
    : BuildConfirmPopupRequest(building.BuildingProperties, Currency.Invalid, moveCameraToTarget, BuildFinishType.Normal, onBuildConfirmed)
{
    public override bool IsValid => building.Exists();

    public override void Begin(Builder builder) => builder.BeginMove(building, MoveCameraToTarget);
}
