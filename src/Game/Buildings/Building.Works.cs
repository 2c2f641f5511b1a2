/*
 * Runs a building's construction and demolition as two routines, each waiting on a process that
 * can be hurried. StartConstructing and StartDemolishing begin the work; after loading, Initialize
 * calls the Set…State methods instead, which start the routine again around the process that
 * Deserialize restored. Construct ends either in a wait for the player, whose tap calls Open, or
 * in Open directly. Demolish ends in destruction or, if cancelled, back in the normal state.
 * State, process and routine fields have to change together, since saving, tapping and hiding all
 * read them.
 */
namespace Lanting;

/// <summary>Building and pulling down: work that takes time, needs cranes and can be hurried or stopped.</summary>
public abstract partial class Building
{
    /// <summary>
    /// Serialize writes both with the building. They are cleared when the work ends, and a tap
    /// offers a speedup only while the matching one is set.
    /// </summary>
    UpspeedableProcess? _constructionProcess, _demolishProcess;
    IEnumerator? _constructionRoutine, _demolishRoutine;
    ProgressOverlay? _constructionProgressOverlay;
    ConstructionYard? _constructionYard;

    public void SpeedupConstruction() => _constructionProcess?.FreeSpeedup();

    /// <summary>For a guide that builds faster than usual.</summary>
    public void OverrideConstructionDuration(double duration)
    {
        _constructionProcess?.OverrideDuration(duration);
        _constructionYard?.ResetAnimation();
    }

    public void StartDemolishing()
    {
        if (!CanDemolish)
        {
            Log.Error($"This building cannot be demolished right now: ({BuildingProperties.BaseKey})!");
            return;
        }
        SetDemolishingState();
        OnDemolishStarted();
        Save();
    }

    public bool DemolishImmediately(bool moveToWarehouse)
    {
        // A move to the warehouse passes even where CanDemolish is false. Nothing is waited for
        // here, and the state never becomes Demolishing.
        if (!moveToWarehouse && !CanDemolish)
        {
            Log.Error($"This building cannot be demolished right now: ({BuildingProperties.BaseKey})!");
            return false;
        }
        OnDemolishStarted();
        OnDemolishCompleted();
        DestroyTile();
        return true;
    }

    public void CancelDemolishment() => _demolishProcess?.Cancel();

    /// <summary>After a building from the warehouse has found its place. One that stood before stands at once.</summary>
    public virtual void BuildFromWarehouse(bool newBuilding, int level)
    {
        // Set before the completion calls below, which read it: an old building gets no sound, no
        // reward and no second count. A new one returns here and leaves its construction running.
        GivesXpOnConstruction = newBuilding;
        if (newBuilding) return;
        // Stopped first, or Construct would later complete the same building again.
        StopRoutine(ref _constructionRoutine);
        _constructionProcess = null;
        OnConstructionCompleted();
        SetNormalState();
        OnConstructionFinished();
        Save();
    }

    /// <summary>Somebody has to cut the ribbon.</summary>
    protected virtual bool IsOpenedByPlayer => true;

    protected virtual void OnConstructionStarted() { }

    /// <summary>
    /// Runs when the building time is over; OnConstructionFinished follows only once the building
    /// is opened, which may be much later.
    /// </summary>
    protected virtual void OnConstructionCompleted()
    {
        Services.CraneManager.FinishTracking(this);
        HideConstruction();
        if (GivesXpOnConstruction && IsOpenedByPlayer) AudioManager.Play(Clip.ConstructionFinished);
    }

    protected virtual void OnConstructionFinished()
    {
        if (GivesXpOnConstruction)
        {
            EarnConstructionReward();
            Services.GameStats.AddGlobalBuildingsBuilt(1);
        }
        GridTileIconManager.RemoveIcon(GridTileIconType.OpeningBanner);
        ConstructionFinishedEvent?.Invoke(Services.Timing.GameTime);
    }

    /// <summary>Called once for a demolition: a town that opens in the middle of it knows already.</summary>
    protected virtual void OnDemolishStarted() { }

    protected virtual void OnDemolishCompleted()
    {
        DestroyedEvent?.Invoke(Services.Timing.GameTime);
        StorageController.Save();
    }

    protected virtual void OnDemolishCancelled()
    {
        SetNormalState();
        Save();
    }

    protected void EarnConstructionReward()
    {
        Currency reward = BuildingProperties.ConstructionReward;
        // Only a reward in experience is paid here, and none once the highest level is reached.
        if (!reward.IsMatchingName(GameState.XPCurrency) || Services.GameState.ReachedMaxLevel) return;
        Services.GameState.EarnCurrencies(reward, CurrenciesEarnedReason.BuildingConstruction, new FlyingCurrenciesData(this, 1));
        PlingManager.ShowCurrencyPlings(Services.Timing, reward, Clip.CollectXP);
    }

    void StartConstructing()
    {
        SetConstructingState();
        OnConstructionStarted();
        // Without a building time there is no process, so no cranes are taken.
        // OnConstructionCompleted gives them back.
        if (_constructionProcess != null) Services.CraneManager.StartTracking(this, _constructionProcess.EndTime, BuildingProperties.ConstructionCranes);
        Save();
    }

    void SetConstructingState()
    {
        State = BuildingState.Constructing;
        // A routine already running is kept, because StartRoutine would stop it and begin anew.
        if (_constructionRoutine == null) StartRoutine(ref _constructionRoutine, Construct());
    }

    void SetWaitingForConstructionFinishState()
    {
        State = BuildingState.WaitingForConstructionFinish;
        GridTileIconManager.SetIcon<OpeningBannerGridTileIcon>(GridTileIconType.OpeningBanner).Init(OnBuildingPressed);
    }

    void SetNormalState()
    {
        State = BuildingState.Normal;
        // Comes after the state change, since the icon is suppressed while the state is
        // Constructing.
        UpdateMissingRoadIcon();
    }

    void SetDemolishingState()
    {
        State = BuildingState.Demolishing;
        GridTileIconManager.SetIcon<DemolishGridTileIcon>(GridTileIconType.Demolish).Init(OnBuildingPressed);
        if (_demolishRoutine == null) StartRoutine(ref _demolishRoutine, Demolish());
    }

    IEnumerator Construct()
    {
        if (BuildingProperties.ConstructionDurationSeconds > 0)
        {
            // A process restored from the save is kept, so a reload continues the remaining time
            // instead of starting over.
            _constructionProcess ??= NewProcess(ConstructionSeconds(), CurrenciesSpentReason.SpeedupBuild);
            ShowConstruction(_constructionProcess);
            yield return _constructionProcess;
        }
        else
        {
            yield return null; // whoever builds it hears first that it stands
        }
        OnConstructionCompleted();
        (_constructionRoutine, _constructionProcess) = (null, null);
        // Process and routine are already null, so the save made by the State setter no longer
        // carries a running construction.
        if (IsOpenedByPlayer) SetWaitingForConstructionFinishState();
        else Open();
        Save();
    }

    void Open()
    {
        SetNormalState();
        OnConstructionFinished();
    }

    /// <summary>A player who has practised builds faster, by whole hundreds of seconds.</summary>
    double ConstructionSeconds()
    {
        int seconds = BuildingProperties.ConstructionDurationSeconds;
        // The integer division drops the remainder: 250 seconds at a BuildSpeed of 10 gives 250 -
        // 10 * 2 = 230. Anything under 100 seconds is not shortened.
        return seconds - CultivationRank.Current.BuildSpeed * (seconds / 100);
    }

    IEnumerator Demolish()
    {
        _demolishProcess ??= NewProcess(BuildingProperties.DemolishDurationSeconds, CurrenciesSpentReason.SpeedupDemolish);
        // Stores the new process at once, so that a reload during the demolition finds it.
        Save();
        if (_demolishProcess.TimeLeft <= 0) yield return null;
        else yield return _demolishProcess;

        GridTileIconManager.RemoveIcon(GridTileIconType.Demolish);
        // Read before the next line clears the process. Cancel itself changes no state here; this
        // flag decides how the routine ends.
        bool cancelled = _demolishProcess.Cancelled;
        (_demolishRoutine, _demolishProcess) = (null, null);
        if (cancelled)
        {
            OnDemolishCancelled();
        }
        else
        {
            OnDemolishCompleted();
            DestroyTile();
        }
    }

    void ShowConstruction(UpspeedableProcess process)
    {
        _constructionProgressOverlay ??= Services.OverlayManager.CreateOverlay<ProgressOverlay>(Owner, ProgressOverlay.Template);
        _constructionProgressOverlay.Initialize(process);
        if (_constructionYard.Exists()) return;
        // A loaded building has not been put on its place yet, and the yard takes its order from it.
        UpdateTransform();
        _constructionYard = ConstructionYard.Template.Create<ConstructionYard>(Owner);
        _constructionYard.Initialize(this, Services.Timing, Services.RoutineRunner);
        // With the yard in place this hides the house and moves taps from its collider to the
        // floor collider, keeping the current Hidden value.
        OnHiddenChanged(Hidden);
    }

    void HideConstruction()
    {
        if (_constructionProgressOverlay.Exists()) _constructionProgressOverlay.Remove();
        _constructionProgressOverlay = null;
        // No yard means the house was never replaced, as with a construction that takes no time,
        // so there is nothing to show again.
        if (_constructionYard == null) return;
        if (_constructionYard.Exists()) _constructionYard.Owner.Destroy();
        // Cleared before OnHiddenChanged, which checks the yard to decide whether the house itself
        // is shown and can be tapped.
        _constructionYard = null;
        OnHiddenChanged(Hidden);
    }
}
