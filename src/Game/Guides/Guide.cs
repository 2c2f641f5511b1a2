namespace Lanting;

/// <summary>
/// A guide that is whole in its declaration: its name in the save, its moment, and what it says and points at. Whoever closes the
/// window it speaks of is left alone; it goes on as soon as that window is open again.
/// </summary>
public sealed class Guide(TutorialManager manager, string key, TutorialType type = TutorialType.None) : IslandTutorial(manager, key)
{
    bool _hasMissed;

    public override TutorialType TutorialType => type;
    public override bool CanQuit => !BelongsToTale;
    public override bool CanBegin => base.CanBegin && (IsWaiting ? IsWindowOpen : When() && HasBuilding);

    /// <summary>The next task of the tale needs it, so whoever skips all guides still gets it.</summary>
    public bool BelongsToTale { get; init; }

    /// <summary>Its moment has come, and may have been missed: from then on it holds.</summary>
    public required Func<bool> When { get; init; }
    public required GuideStep[] Steps { get; init; }

    /// <summary>The player can do without it, or has said so of all: it came between two houses, and one click for something else ends it.</summary>
    public bool IsOffer => (CanQuit || Manager.HasQuit) && Manager.InitialTutorialFinished;

    /// <summary>What it leads to. Once that is there it ends, whatever it was saying.</summary>
    public Func<bool>? Goal { get; init; }

    /// <summary>The sort of buildings that it speaks of.</summary>
    public Predicate<KVOBuilding> Teaches { get; init; } = _ => true;

    /// <summary>The step that it has reached, from 1.</summary>
    public int State { get; private set; }
    public GuideStep? Step => At(State);

    /// <summary>What the advisor says at this step.</summary>
    public string? Text => _hasMissed && Goal?.Invoke() != true ? Step!.Missed!.Value.Text : Step!.Text;
    public override float Pause => Step?.Pause ?? 0;

    /// <summary>What the hand points at, while it stands.</summary>
    public KVOBuilding? Building { get; private set; }

    /// <summary>The player closed the window half-way.</summary>
    bool IsWaiting => Step?.Window != null;
    bool IsWindowOpen => Manager.PopupManager.OpenedPopupRequests.Any(request => Shows(request, Step!.Window));

    public override void Begin()
    {
        base.Begin();
        GoTo(IsWaiting ? State : 1);
    }

    public void GoTo(int step)
    {
        (State, _hasMissed) = (step, false);
        if (Step == null || Step.IsRestKnown?.Invoke() == true) Finish();
        else StateChanged(step);
    }

    /// <summary>The player has read the text, or done what was asked for.</summary>
    public void GoOn() => GoTo(State + 1);

    /// <summary>The building that the hand points at will still do.</summary>
    public bool HasGoal => Building.Exists() && Suits(Building, Step);

    /// <summary>Looks for a building to point at, and keeps to the one it has.</summary>
    public bool FindBuilding()
    {
        if (!HasGoal) Building = FindBuilding(Step);
        return Building != null;
    }

    protected override void OnPopupOpened(PopupRequest request)
    {
        if (LeadsTo is { } window && Shows(request, window)) GoOn();
    }

    protected override void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (Step!.Missed?.Window == request.PopupType.Name)
        {
            _hasMissed = true;
            StateChanged(State);
        }
        else if (Step.Closes == request.PopupType.Name) GoOn();
        else if (IsWaiting && !IsWindowOpen)
        {
            if (State == Steps.Length || Step.MayPress) Finish();
            else Stop();
        }
    }

    /// <summary>The window in which it goes on.</summary>
    public string? LeadsTo => At(State + 1)?.Window is { } window && window != Step?.Window ? window : null;

    /// <summary>There is a building for the hand to point at. Without one the guide waits.</summary>
    bool HasBuilding => Array.Find(Steps, step => step.PointsAt != null) is not { } step || FindBuilding(step) != null;

    KVOBuilding? FindBuilding(GuideStep? step)
    {
        foreach (Building building in IsometricIsland.Current?.BuildingsOnIsland ?? [])
            if (building is KVOBuilding one && Suits(one, step)) return one;
        return null;
    }

    GuideStep? At(int step) => step > 0 && step <= Steps.Length ? Steps[step - 1] : null;

    /// <summary>Not while it is in the player's hand, goes away, or is busy with something else.</summary>
    bool Suits(KVOBuilding building, GuideStep? step) => Teaches(building) && building.Status == GridTileStatus.Created && building.State == step?.PointsAt &&
        building is { IsUpgrading: false } and not KVOCommercialBuilding { CurrencyConversionProcess: not null };

    bool Shows(PopupRequest request, string? window) => request.PopupType.Name == window && (request is not BuildingPopupRequest { Building: { } building } || Teaches(building));
}
