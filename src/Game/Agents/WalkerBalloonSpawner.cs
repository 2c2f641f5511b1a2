/*
 * Runs on a timer checked in each update: once the waiting time is over and fewer than five
 * balloons are out, it picks a kind and a free carrier by chance and joins them through
 * ShowBalloon. Initialize has to come first; until then OnUpdate returns at once. A balloon takes
 * up one of the five places from the moment it is handed over until its ExpiredEvent strikes it
 * off the list.
 */
namespace Lanting;

/// <summary>Hands balloons to those who travel the open island: one now and then, never many at once, none before the opening guide is over.</summary>
public sealed class WalkerBalloonSpawner : Component
{
    const int MaxBalloons = 5;
    const float MinSpawnDelay = 5, MaxSpawnDelay = 30, SecondsBetweenLooksAtTheGuide = 1;

    readonly List<WalkerBalloon> _activeBalloons = [];
    WalkerBalloonFactory _balloonFactory = null!;
    RoadAgentSpawner? _roadAgentSpawner;
    TutorialManager _tutorialManager = null!;
    Timing _timing = null!;
    IReadOnlyList<WalkerBalloonProperties> _allBalloonProperties = [];
    double _nextSpawnTime;

    /// <summary>Never in a friend's town: nobody carries any there.</summary>
    public void Initialize(WalkerBalloonFactory balloonFactory, RoadAgentSpawner roadAgentSpawner, TutorialManager tutorialManager, Timing timing,
        IReadOnlyList<WalkerBalloonProperties> allBalloonProperties) =>
        (_balloonFactory, _roadAgentSpawner, _tutorialManager, _timing, _allBalloonProperties) = (balloonFactory, roadAgentSpawner, tutorialManager, timing, allBalloonProperties);

    protected override void OnUpdate()
    {
        // At the limit the old spawn time stays as it is, so if it has passed by the time a place
        // is free, the next update spawns at once.
        if (_roadAgentSpawner == null || _activeBalloons.Count >= MaxBalloons || _nextSpawnTime > _timing.GameTime) return;
        if (!_tutorialManager.InitialTutorialFinished)
        {
            _nextSpawnTime = _timing.GameTime + SecondsBetweenLooksAtTheGuide;
            return;
        }
        SpawnBalloon();
        // Set even when no carrier or no available kind was found, so a failed try waits its 5 to
        // 30 as well.
        _nextSpawnTime = _timing.GameTime + Dice.Range(MinSpawnDelay, MaxSpawnDelay);
    }

    void SpawnBalloon()
    {
        List<RoadAgent> carriers = _roadAgentSpawner!.GetRoadAgents(agent => agent is { WalkerBalloon: null, CanUpdate: true });
        if (carriers.Count == 0) return;
        // A copy, since kinds that fail are struck out below and the balance list must stay whole
        // for the next try.
        List<WalkerBalloonProperties> kinds = [.. _allBalloonProperties];
        while (kinds.Count > 0)
        {
            WalkerBalloonProperties kind = Dice.Pick(kinds);
            // A null from the factory fails this pattern just as a balloon still in its pause
            // does. Either way the kind is dropped and another drawn, so the loop ends.
            if (_balloonFactory.CreateBalloon(kind) is { IsAvailable: true } balloon)
            {
                _activeBalloons.Add(balloon);
                balloon.ExpiredEvent += OnBalloonExpired;
                // Who stands still would never come into view.
                List<RoadAgent> near = balloon.IsPatient ? carriers.FindAll(agent => Camera.Main?.View.Contains(agent.Position) == true) : [];
                Dice.Pick(near.Count > 0 ? near : carriers).ShowBalloon(balloon);
                return;
            }
            kinds.Remove(kind);
        }
    }

    void OnBalloonExpired(WalkerBalloon balloon)
    {
        balloon.ExpiredEvent -= OnBalloonExpired;
        _activeBalloons.Remove(balloon);
    }
}
