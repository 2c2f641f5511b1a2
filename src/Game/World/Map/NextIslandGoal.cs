namespace Lanting;

/// <summary>Where no tale gives tasks, the next island is what a town works towards: its card names what is farthest from being reached. The price comes last: until then ingots are there to be spent on the rest.</summary>
public sealed class NextIslandGoal : HUDRegionElement
{
    const float SecondsBetweenLooks = 2;

    readonly GoalCard _card;
    Game _game = null!;
    IslandProperties? _next;
    IslandGoal _shown;

    public NextIslandGoal(SceneObject box) => _card = new GoalCard(box, "NextIsland", "map.send", 150, OnClicked);

    public void Initialize(Game game)
    {
        _game = game;
        Every(0, SecondsBetweenLooks, Look);
    }

    public override void UpdateVisibility() => _card.Owner.Active = RegionShowing && _next != null;

    void Look()
    {
        bool isFree = Whereabouts.Island.IsValid() && (Whereabouts.Island != StoryQuests.Island || _game.StoryQuests.IsOver);
        _next = isFree ? _game.Properties.Islands.FirstOrDefault(island => island.Conditions != null && IslandConditions.IsNext(island.IslandId)) : null;
        if (_next != null && Farthest(IslandConditions.GoalsFor(_next)) is var goal && goal != _shown)
        {
            _shown = goal;
            ILocalizedString name = Localization.Key($"island.{(int)_next.IslandId + 1:00}.name");
            _card.Show(Localization.Format(Localization.Key("map.next"), name), Localization.Key(goal.IsReached ? "map.ready" : goal.Name), goal.Amount, goal.Part);
        }
        UpdateVisibility();
    }

    static IslandGoal Farthest(IReadOnlyList<IslandGoal> goals) => goals.SkipLast(1).Where(goal => !goal.IsReached).DefaultIfEmpty(goals[^1]).MinBy(goal => goal.Part);

    void OnClicked()
    {
        if (_card.IsDone) HUDMapButton.Leave(_game);
        else UnlockCoditionBuilding.Instance.Show(_next!);
    }
}
