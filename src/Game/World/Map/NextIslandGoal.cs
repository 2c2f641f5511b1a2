namespace Lanting;

/// <summary>
/// Where no tale gives tasks, the next island is what a town works towards: its card names what is nearest to being reached, so that
/// there is always a next step. The price comes last: until then ingots are there to be spent on the rest.
/// </summary>
public sealed class NextIslandGoal : HUDRegionElement
{
    const float SecondsBetweenLooks = 2;

    readonly GoalCard _card;
    Game _game = null!;
    IslandProperties? _next;
    (IslandGoal Goal, bool IsElsewhere) _shown;

    public NextIslandGoal(SceneObject box) => _card = new GoalCard(box, "NextIsland", "map.send", 150, OnClicked) { IsAmountAbove = true };

    public bool HasCard => _card.Owner.Active;
    public bool IsReady => _next != null && _card.IsDone;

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
        IslandId newest = IslandExtensions.GetIsland(GameInfo.landUnlockNum - 1);
        if (_next != null && Nearest(IslandConditions.GoalsFor(_next)) is var goal && (Goal: goal, IsElsewhere: Whereabouts.Island != newest) is var shown && shown != _shown)
        {
            _shown = shown;
            ILocalizedString label = Localization.Key(goal.IsReached ? "map.ready" : goal.Name);
            // The counters above tell of the island that the player stands on.
            if (goal is { IsOfIsland: true, IsReached: false } && shown.IsElsewhere) label = Localization.Format(Localization.Key("map.of_island"), label, NameOf(newest));
            _card.Show(Localization.Format(Localization.Key("map.next"), NameOf(_next.IslandId)), label, goal.Amount, goal.Part);
        }
        UpdateVisibility();
    }

    IslandGoal Nearest(IReadOnlyList<IslandGoal> goals) => goals.SkipLast(1).Where(goal => !goal.IsReached).DefaultIfEmpty(goals[^1]).MaxBy(Nearness);

    /// <summary>Each level takes longer than the one before, so levels are measured by their experience.</summary>
    float Nearness(IslandGoal goal) => goal.Name != "map.level" ? goal.Part
        : _game.GameState.GetXpForLevel((int)goal.Reached) / (float)_game.GameState.GetXpForLevel((int)goal.Wanted);

    static ILocalizedString NameOf(IslandId island) => Localization.Key($"island.{(int)island + 1:00}.name");

    void OnClicked()
    {
        if (_card.IsDone) HUDMapButton.Leave(_game);
        else UnlockCoditionBuilding.Instance.Show(_next!);
    }
}
