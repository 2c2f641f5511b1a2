namespace Lanting;

/// <summary>
/// What the newest island must have reached before the next one can be had. The panel tells slightly other numbers than
/// the gate asks for some islands; players have learned to live with both.
/// </summary>
public sealed record IslandConditions(int Level, int Buildings, int People, int Employees, int Happiness)
{
    /// <summary>For Island02 … Island08.</summary>
    static readonly (IslandConditions Gate, IslandConditions Panel)[] All =
    [
        (new(20, 40, 1400, 1600, 5000), new(20, 40, 1400, 1600, 5000)),
        (new(35, 50, 6000, 6300, 6000), new(35, 50, 6000, 6300, 6000)),
        (new(50, 40, 5201, 5600, 20000), new(50, 40, 5200, 5600, 20000)),
        (new(70, 48, 14001, 9000, 9000), new(70, 48, 14000, 9000, 9000)),
        (new(100, 55, 18001, 13200, 13200), new(100, 55, 18000, 13200, 13200)),
        (new(120, 60, 321, 240, 300), new(120, 60, 320, 240, 300)),
        (new(150, 70, 341, 280, 330), new(130, 70, 340, 280, 330))
    ];

    /// <summary>What the player has: his level, and the figures of his newest island.</summary>
    public static IslandConditions Reached => new(UserInfo.level, Const.Islandstste[3], Const.Islandstste[0], Const.Islandstste[1], Const.Islandstste[2]);

    /// <summary>None for islands that ask for nothing.</summary>
    public static IslandConditions? PanelFor(IslandId island) => Row(island)?.Panel;

    /// <summary>It has to be the next one, too.</summary>
    public static bool AreMet(IslandId island) => Row(island) is not { Gate: var gate } || IsNext(island) && gate.IsMetBy(Reached);

    public static bool IsNext(IslandId island) => GameInfo.landUnlockNum == (int)island;

    bool IsMetBy(IslandConditions reached) => reached.Level >= Level && reached.Buildings >= Buildings && reached.People >= People
        && reached.Employees >= Employees && reached.Happiness >= Happiness;

    static (IslandConditions Gate, IslandConditions Panel)? Row(IslandId island) => island is >= IslandId.Island02 and <= IslandId.Island08 ? All[(int)island - 1] : null;
}
