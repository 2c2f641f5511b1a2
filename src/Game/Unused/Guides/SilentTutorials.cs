/*
 * Holds guides that keep their own step and move it on events of windows, the warehouse, the
 * islands and the map. The manager's conditions are met through CanBegin; Begin sets the first
 * step, and each step is passed on as a number through StateChanged. Guides that need events of
 * their own subscribe in Listen and must undo the same subscriptions in StopListening. The three
 * map guides form a chain: the start guide has to be finished before the unlocking guide can
 * begin, and that one before the wrap-up.
 */
namespace Lanting;

// These have steps but nobody who shows them: they follow what the player does. Their names in the save are kept free in AllGuides.

/// <summary>A guide for the map of all islands.</summary>
public abstract class WorldMapTutorial(TutorialManager manager, string key) : Tutorial(manager, key)
{
    /// <summary>
    /// Checked when a guide wants to begin; closing the map later doesn't end it by itself, so a
    /// subclass that cares has to listen for that.
    /// </summary>
    public override bool CanBegin => base.CanBegin && Manager.WorldMap.IsVisible;
}

/// <summary>A building that never stood anywhere waits in the warehouse.</summary>
public sealed class WarehouseTutorial(TutorialManager manager, string key, BuildingWarehouseManager warehouse) : IslandTutorial(manager, key)
{
    public enum TutorialState { None, OpenDialog }

    public override TutorialType TutorialType => TutorialType.Warehouse;
    public override bool CanQuit => false;
    /// <summary>
    /// Waits for the initial tutorial, and then for at least one new building in the warehouse.
    /// </summary>
    public override bool CanBegin => base.CanBegin && Manager.InitialTutorialFinished && warehouse.NewBuildingCount > 0;
    public TutorialState State { get; private set; }

    public override void Begin()
    {
        base.Begin();
        State = TutorialState.OpenDialog;
        StateChanged((int)State);
    }
}

/// <summary>Putting a building away and buying room for more.</summary>
public sealed class BigWarehouseTutorial(TutorialManager manager, string key, GameStats gameStats, BuildingWarehouseManager warehouse, bool isEnabled) : IslandTutorial(manager, key)
{
    /// <summary>
    /// The number 5 is left out: BuildingOpened is 4, OpenWarehouse 6 and FinishText 9. These
    /// numbers go to StateChanged, so inserting or reordering steps changes what it receives.
    /// </summary>
    public enum TutorialState { None, IntroText1, IntroText2, OpenBuilding, BuildingOpened, OpenWarehouse = 6, WarehouseOpened1, WarehouseOpened2, FinishText }

    const int ManyBuildings = 9;

    public override TutorialType TutorialType => TutorialType.BigWarehouse;
    public override bool CanQuit => false;
    /// <summary>
    /// More than nine buildings means ten or more. FindBuilding stands last because it also stores
    /// the building it picks.
    /// </summary>
    public override bool CanBegin => base.CanBegin && isEnabled && gameStats.NumberOfBuildings > ManyBuildings && FindBuilding();
    public TutorialState State { get; private set; }

    /// <summary>The one to put away.</summary>
    public Building? Building { get; private set; }

    public bool FindBuilding()
    {
        // Picks again only when the stored building no longer exists, so the choice holds between
        // calls. It takes the first building of the current island, or null when there is no
        // island or nothing on it.
        if (!Building.Exists()) Building = IsometricIsland.Current?.BuildingsOnIsland.FirstOrDefault();
        return Building != null;
    }

    public override void Begin()
    {
        base.Begin();
        SetState(TutorialState.IntroText1);
    }

    /// <summary>
    /// The warehouse is shared and outlives this guide's turn, so the handler has to be taken off
    /// again below.
    /// </summary>
    protected override void Listen() => warehouse.SlotUnlockedEvent += OnSlotUnlocked;
    protected override void StopListening() => warehouse.SlotUnlockedEvent -= OnSlotUnlocked;

    protected override void OnPopupOpened(PopupRequest request)
    {
        // The building window counts only when it shows the upgrade content; the warehouse window
        // counts whatever the step was before.
        if (request is BuildingPopupRequest { Content: BuildingPopupContent.Upgrade }) SetState(TutorialState.BuildingOpened);
        else if (request is BuildingWarehousePopupRequest) SetState(TutorialState.WarehouseOpened1);
    }

    protected override void OnPopupClosed(PopupRequest request, bool instant)
    {
        switch (State)
        {
            // Two ways to the same step: closing the upgrade window moves on from 4 to 6, while
            // closing the warehouse too early falls back from 7 to 6. The request is compared as
            // well, so closing some other window changes nothing.
            case TutorialState.BuildingOpened when request is BuildingPopupRequest { Content: BuildingPopupContent.Upgrade }:
            case TutorialState.WarehouseOpened1 when request is BuildingWarehousePopupRequest:
                SetState(TutorialState.OpenWarehouse);
                break;
            case TutorialState.FinishText when request is BuildingWarehousePopupRequest:
                Finish();
                break;
        }
    }

    void OnSlotUnlocked()
    {
        if (State == TutorialState.WarehouseOpened2) SetState(TutorialState.FinishText);
    }

    void SetState(TutorialState state)
    {
        State = state;
        StateChanged((int)state);
    }
}

/// <summary>On the map: islands can be unlocked, and the airship moves. Back on an island it makes way for others and waits for the next look at the map.</summary>
public sealed class WorldMapStartTutorial(TutorialManager manager, string key) : WorldMapTutorial(manager, key)
{
    public enum TutorialState { None, UnlockNewIslandsText, MoveAirshipText }

    public override TutorialType TutorialType => TutorialType.WorldMapStart;
    public override bool CanQuit => false;
    /// <summary>
    /// Only for a player with fewer than two islands unlocked; from the second on, this guide has
    /// nothing left to explain.
    /// </summary>
    public override bool CanBegin => base.CanBegin && Manager.InitialTutorialFinished && Manager.IslandsManager.IslandsUnlocked < 2;
    public TutorialState State { get; private set; }

    public override void Begin()
    {
        base.Begin();
        State = TutorialState.UnlockNewIslandsText;
        StateChanged((int)State);
    }

    protected override void Listen() => Manager.WorldMap.VisibilityChangedEvent += OnWorldMapVisibilityChanged;
    protected override void StopListening() => Manager.WorldMap.VisibilityChangedEvent -= OnWorldMapVisibilityChanged;

    void OnWorldMapVisibilityChanged(bool visible)
    {
        // Calls Stop and not Finish, because leaving the map doesn't mean the guide was completed.
        // The check for the active tutorial keeps it from stopping when another guide has the
        // turn.
        if (!visible && Manager.ActiveTutorial == this) Stop();
    }
}

/// <summary>Ends when the player has unlocked the next island and travelled there.</summary>
public sealed class WorldMapUnlockIslandTutorial(TutorialManager manager, string key) : Tutorial(manager, key)
{
    /// <summary>
    /// The numbers of these steps go to StateChanged, so their order matters to whoever reads them.
    /// </summary>
    public enum TutorialState { None, ClickIsland, PressUnlockIsland, WaitForUnlock, WaitForVisit, ReturnToWorldMap }

    public const IslandId UnlockIsland = IslandId.Island03;

    TutorialState _state;

    public override TutorialType TutorialType => TutorialType.WorldMapUnlockIsland;
    public override bool CanQuit => false;
    /// <summary>
    /// The start guide has to be finished, not merely shown. The map needn't be open, as this guide
    /// derives from Tutorial directly.
    /// </summary>
    public override bool CanBegin => base.CanBegin && Manager.IsTutorialFinished(TutorialType.WorldMapStart);
    public bool IsIslandUnlocked => Manager.IslandsManager.IsUnlocked(UnlockIsland);

    /// <summary>
    /// A change that CanChangeState refuses is dropped silently: the step stays and StateChanged
    /// isn't called. Setting the present step again is reported again if it is allowed.
    /// </summary>
    public TutorialState State
    {
        get => _state;
        private set
        {
            if (!CanChangeState(value)) return;
            _state = value;
            StateChanged((int)value);
        }
    }

    /// <summary>
    /// Says which step may follow the present one. The three names joined by or form a single
    /// pattern, so while waiting for the unlock each of them also needs the island to be unlocked.
    /// From ReturnToWorldMap anything but WaitForUnlock may follow, and the other steps are free.
    /// </summary>
    public bool CanChangeState(TutorialState newState) => _state switch
    {
        TutorialState.WaitForUnlock => IsIslandUnlocked && newState is TutorialState.None or TutorialState.ClickIsland or TutorialState.ReturnToWorldMap,
        TutorialState.ReturnToWorldMap => newState != TutorialState.WaitForUnlock,
        _ => true
    };

    public override void Begin()
    {
        base.Begin();
        // The player may have unlocked the island before the guide came, and then there is nothing
        // left to show.
        if (IsIslandUnlocked) Finish();
        else State = TutorialState.ClickIsland;
    }

    protected override void Listen()
    {
        Manager.IslandsManager.IslandUnlockedEvent += OnIslandUnlocked;
        Manager.IslandsManager.IslandChangedEvent += OnIslandChanged;
        Manager.WorldMap.VisibilityChangedEvent += OnWorldMapVisibilityChanged;
    }

    protected override void StopListening()
    {
        // Written to the field and not the property, so the reset can't be refused and isn't
        // reported as a step.
        _state = TutorialState.None;
        Manager.IslandsManager.IslandUnlockedEvent -= OnIslandUnlocked;
        Manager.IslandsManager.IslandChangedEvent -= OnIslandChanged;
        Manager.WorldMap.VisibilityChangedEvent -= OnWorldMapVisibilityChanged;
    }

    /// <summary>
    /// Where the player goes next depends on the view: with the map open he can click the island,
    /// otherwise he has to return to the map first.
    /// </summary>
    void OnIslandUnlocked(IslandId id) => State = Manager.WorldMap.IsVisible ? TutorialState.ClickIsland : TutorialState.ReturnToWorldMap;
    void OnWorldMapVisibilityChanged(bool visible) => State = visible ? TutorialState.WaitForVisit : TutorialState.ReturnToWorldMap;

    void OnIslandChanged(IslandId id, bool isVisiting)
    {
        // Reaching the island ends the guide from whatever step it is in; a change to another
        // island is ignored.
        if (id == UnlockIsland) Finish();
    }
}

/// <summary>On the new island: build more, and there are more.</summary>
public sealed class WorldMapWrapUpTutorial(TutorialManager manager, string key) : IslandTutorial(manager, key)
{
    public enum TutorialState { None, BuildMoreText, UnlockMoreIslandsText }

    public override TutorialType TutorialType => TutorialType.WorldMapWrapUp;
    public override bool CanQuit => false;
    /// <summary>
    /// Any current island but Island01 will do, not just the one that the previous guide unlocked.
    /// </summary>
    public override bool CanBegin => base.CanBegin && Manager.IsTutorialFinished(TutorialType.WorldMapUnlockIsland) && Manager.IslandsManager.CurrentIsland != IslandId.Island01;
    public TutorialState State { get; private set; }

    public override void Begin()
    {
        base.Begin();
        State = TutorialState.BuildMoreText;
        StateChanged((int)State);
    }
}
