/*
 * Turns events of the game into requests to start a guide. Enable subscribes a trigger to its
 * event through EnableImpl, and Disable takes the subscription off again. When the event comes,
 * the handler calls Notice, which checks that the trigger is enabled and that CanStart holds, and
 * then asks the manager through TryStartTutorial. Subclasses supply the subscriptions and, where
 * the event alone isn't enough, a condition or a request of their own.
 */
namespace Lanting;

/// <summary>Notices that the game has reached a point where a guide may begin, and asks for one. Which one is the manager's choice.</summary>
public abstract class TutorialTrigger(TutorialManager manager)
{
    /// <summary>
    /// Keeps the subscriptions in pairs. Without it a second Enable would add the handler twice,
    /// and one Disable would leave one behind.
    /// </summary>
    bool _enabled;

    protected virtual bool CanStart => true;
    protected TutorialManager Manager => manager;

    public void Enable()
    {
        if (_enabled) return;
        _enabled = true;
        EnableImpl();
    }

    public void Disable()
    {
        if (!_enabled) return;
        _enabled = false;
        DisableImpl();
    }

    /// <summary>What it waits for has happened.</summary>
    public void Notice()
    {
        // The condition is read at the moment of the event and not remembered: if it fails now,
        // nothing happens until the next event.
        if (_enabled && CanStart) TryStartTutorial();
    }

    /// <summary>
    /// Override this to ask for one particular guide instead of leaving the choice to the manager.
    /// </summary>
    protected virtual void TryStartTutorial() => manager.TryStartTutorial();
    protected virtual void EnableImpl() { }
    protected virtual void DisableImpl() { }
}

/// <summary>The map opens or closes.</summary>
public sealed class WorldMapTutorialTrigger(TutorialManager manager, WorldMap worldMap) : TutorialTrigger(manager)
{
    protected override void EnableImpl() => worldMap.VisibilityChangedEvent += OnVisibilityChanged;
    protected override void DisableImpl() => worldMap.VisibilityChangedEvent -= OnVisibilityChanged;

    /// <summary>
    /// Asks on closing as well as on opening, since some guides need the map and others an island.
    /// </summary>
    void OnVisibilityChanged(bool visible) => Notice();
}

/// <summary>So few cranes are left.</summary>
public sealed class BuildCountTutorialTrigger(TutorialManager manager, CraneManager craneManager, int difference) : TutorialTrigger(manager)
{
    /// <summary>
    /// Compares the cranes still free with the limit. With a difference of 1 and a maximum of 3, a
    /// count of 2 leaves 1 free and passes, while a count of 1 leaves 2 and doesn't. The numbers
    /// come from the manager, not from the event.
    /// </summary>
    protected override bool CanStart => difference >= craneManager.MaxBuildCount - craneManager.CurrentBuildCount;

    protected override void EnableImpl() => craneManager.BuildCountChangedEvent += OnBuildCountChanged;
    protected override void DisableImpl() => craneManager.BuildCountChangedEvent -= OnBuildCountChanged;

    void OnBuildCountChanged(int used, int total) => Notice();
}

/// <summary>A building came into the warehouse.</summary>
public sealed class WarehouseBuildingAddedTutorialTrigger(TutorialManager manager, BuildingWarehouseManager warehouse) : TutorialTrigger(manager)
{
    /// <summary>
    /// Looks at the stock itself, so a direct call of Notice with an empty warehouse starts
    /// nothing.
    /// </summary>
    protected override bool CanStart => warehouse.AllBuildingsCount > 0;

    protected override void EnableImpl() => warehouse.WarehouseBuildingAddedEvent += OnBuildingAdded;
    protected override void DisableImpl() => warehouse.WarehouseBuildingAddedEvent -= OnBuildingAdded;

    void OnBuildingAdded(BuildingProperties kind) => Notice();
}

/// <summary>The player has seen his new level.</summary>
public sealed class LevelUpTutorialTrigger(TutorialManager manager, GameState gameState) : TutorialTrigger(manager)
{
    protected override void EnableImpl() => gameState.VisuallyLevelledUpEvent += OnLevelledUp;
    protected override void DisableImpl() => gameState.VisuallyLevelledUpEvent -= OnLevelledUp;

    void OnLevelledUp(int level) => Notice();
}

/// <summary>A chest can be opened.</summary>
public sealed class TreasureChestAvailableTrigger(TutorialManager manager, TreasureChestManager treasureChestManager) : TutorialTrigger(manager)
{
    /// <summary>
    /// The event tells of a change, not its direction, so this lets through only the case where a
    /// chest can be opened now.
    /// </summary>
    protected override bool CanStart => treasureChestManager.HasOpenableChest;

    /// <summary>
    /// Notice takes no arguments and so fits the event directly. The same method has to be named
    /// when unsubscribing, or the handler stays attached.
    /// </summary>
    protected override void EnableImpl() => treasureChestManager.ChestOpenableChangedEvent += Notice;
    protected override void DisableImpl() => treasureChestManager.ChestOpenableChangedEvent -= Notice;
}

/// <summary>The player has started an hour of fishing.</summary>
public sealed class FishingEventTutorialTrigger(TutorialManager manager, FishingEvent fishingEvent) : TutorialTrigger(manager)
{
    /// <summary>
    /// Names its guide, so no other one can be started by this event.
    /// </summary>
    protected override void TryStartTutorial() => Manager.TryStartTutorial(TutorialType.FishingEvent);
    protected override void EnableImpl() => fishingEvent.QuestStartedEvent += Notice;
    protected override void DisableImpl() => fishingEvent.QuestStartedEvent -= Notice;
}

/// <summary>A building was built or pulled down.</summary>
public sealed class BuildingBuiltTutorialTrigger(TutorialManager manager, GameStats gameStats) : TutorialTrigger(manager)
{
    protected override void EnableImpl() => gameStats.ValueChangedEvent += OnValueChanged;
    protected override void DisableImpl() => gameStats.ValueChangedEvent -= OnValueChanged;

    void OnValueChanged(string key, object? oldValue, object? newValue)
    {
        // The event covers other statistics too, so the key picks out the count of buildings. The
        // values aren't compared, so a falling count asks just as a rising one does.
        if (key == "NumberOfBuildings") Notice();
    }
}
