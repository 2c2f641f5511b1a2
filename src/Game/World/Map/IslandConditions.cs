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

    bool AreMetBy(IslandConditions reached) => reached.Level >= Level && reached.Buildings >= Buildings && reached.People >= People
        && reached.Employees >= Employees && reached.Happiness >= Happiness;
}
