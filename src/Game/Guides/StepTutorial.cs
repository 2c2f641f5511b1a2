namespace Lanting;

/// <summary>
/// A guide made of texts and small tasks, known by their numbers. The texts lead on by themselves; for a task the view, or a
/// window that opens, says that it is done.
/// </summary>
public abstract class StepTutorial(StorageDictionary storage, TutorialManager manager) : IslandTutorial(storage, manager)
{
    public override bool CanQuit => true;
    public int State { get; private set; }

    /// <summary>What the hand points at, while it stands.</summary>
    public KVOBuilding? Building { get; private set; }

    public override void Begin()
    {
        base.Begin();
        GoTo(1);
    }

    public void GoTo(int step)
    {
        State = step;
        StateChanged(step);
    }

    /// <summary>The player has read a text.</summary>
    public virtual void TextShown() => GoTo(State + 1);

    /// <summary>Keeps to the one it has.</summary>
    public bool FindBuilding()
    {
        if (Building.Exists()) return true;
        Building = IsometricIsland.Current?.BuildingsOnIsland.Find(building => building is KVOBuilding one && Suits(one)) as KVOBuilding;
        return Building != null;
    }

    /// <summary>What it says in the window of a building is true of this one.</summary>
    public virtual bool Explains(KVOBuilding building) => true;

    protected virtual bool Suits(KVOBuilding building) => false;

    protected static bool IsAtRest(KVOBuilding building) => building.State == BuildingState.Normal && !building.IsUpgrading;
}

/// <summary>Explains something when the player first meets it. Its flag keeps it from coming twice.</summary>
public abstract class FeatureTutorial(StorageDictionary storage, TutorialManager manager, int flag) : StepTutorial(storage, manager)
{
    public override bool CanBegin => base.CanBegin && Const.dianji && !IsKnown;

    /// <summary>Asked again when its view is bound: by then the guide has had its turn.</summary>
    public virtual bool IsOutdated => IsKnown;

    protected bool IsKnown => Const.xinshouyindao[flag] != 0;

    public override void TextShown()
    {
        bool wasFirst = State == 1;
        base.TextShown();
        if (wasFirst) Const.dianji = false;
    }

    protected static int Count<T>() where T : Building
    {
        int count = 0;
        foreach (Building building in IsometricIsland.Current?.BuildingsOnIsland ?? [])
            if (building is T) count++;
        return count;
    }
}
