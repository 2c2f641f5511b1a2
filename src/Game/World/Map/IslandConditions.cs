namespace Lanting;

/// <summary>What the newest island must have reached before the next one can be had. Gate and panel ask for the same.</summary>
public sealed record IslandConditions(int Level, int Buildings, int People, int Employees, int Happiness)
{
    /// <summary>What the player has: his level, and the figures of his newest island.</summary>
    public static IslandConditions Reached
    {
        get
        {
            IslandFigures newest = IslandFigures.Newest;
            return new(UserInfo.level, newest.Buildings, newest.Population, newest.Employees, newest.Happiness);
        }
    }

    /// <summary>It has to be the next one, too. The first island asks for nothing.</summary>
    public static bool AreMet(IslandProperties island) => island.Conditions is not { } conditions || IsNext(island.IslandId) && conditions.AreMetBy(Reached);

    public static bool IsNext(IslandId island) => GameInfo.landUnlockNum == (int)island;

    /// <summary>What the next island takes, its price at last, and how much of it is there.</summary>
    public static IReadOnlyList<IslandGoal> GoalsFor(IslandProperties island)
    {
        (IslandConditions reached, IslandConditions wanted) = (Reached, island.Conditions!);
        return
        [
            new("currency/XP Medium", "map.level", reached.Level, wanted.Level),
            new("icon/build", "map.buildings", reached.Buildings, wanted.Buildings, true),
            new("icon/people", "map.people", reached.People, wanted.People, true),
            new("icon/jobs", "map.jobs", reached.Employees, wanted.Employees, true),
            new("icon/smile", "map.happiness", reached.Happiness, wanted.Happiness, true),
            new("currency/Cash Medium", "map.ingots", UserInfo.yuanBaoCount, (long)island.CashCost.Value)
        ];
    }

    bool AreMetBy(IslandConditions reached) => reached.Level >= Level && reached.Buildings >= Buildings && reached.People >= People
        && reached.Employees >= Employees && reached.Happiness >= Happiness;
}

/// <summary>One of the things that the next island takes.</summary>
/// <param name="IsOfIsland">The newest island counts, not the player or all islands together.</param>
public readonly record struct IslandGoal(string Icon, string Name, long Reached, long Wanted, bool IsOfIsland = false)
{
    public float Part => Math.Clamp(Reached / (float)Wanted, 0, 1);
    public bool IsReached => Reached >= Wanted;
    public ILocalizedString Amount => Localization.Format("({0}/{1})", Localization.Integer(Reached), Localization.Integer(Wanted));
}
