namespace Lanting;

/// <summary>
/// The whole game without a window: a fresh folder, a set clock and seed, thousands of frames a second. What the game logs
/// as an error is kept in <see cref="Errors"/>.
/// </summary>
public sealed class TestGame : IDisposable
{
    static readonly DateTime FirstDay = new(2026, 3, 1, 8, 0, 0, DateTimeKind.Utc);

    readonly List<string> _errors = [];

    /// <param name="dataFolder">Keeps the player's files for a second run; none gives a fresh folder that goes away.</param>
    /// <param name="prepare">Runs before the first scene, to write a save or replace a service.</param>
    /// <param name="turnedBy">How far the device's clock is ahead from the start.</param>
    public TestGame(string? dataFolder = null, Action? prepare = null, HostOptions? options = null, TimeSpan turnedBy = default)
    {
        TurnedBy = turnedBy;
        Log.Written += Keep;
        Host = new HeadlessHost((options ?? new HostOptions()) with
        {
            DataFolder = dataFolder, Seed = 1, Clock = () => FirstDay.AddSeconds(Time.Real) + TurnedBy
        });
        prepare?.Invoke();
        Shanping.StartGame();
    }

    public HeadlessHost Host { get; }
    public IReadOnlyList<string> Errors => _errors;

    /// <summary>How far the device's clock was turned by hand.</summary>
    public TimeSpan TurnedBy { get; set; }

    public Model Model => StageDirector.RunningModel ?? throw new InvalidOperationException("No game is running yet.");
    public Game Game => Model.Game!;

    /// <summary>Runs until a scene stands and its cover is gone.</summary>
    public TestGame WaitFor(string scene)
    {
        if (!Host.RunUntil(() => StageDirector.Stands(scene))) throw new InvalidOperationException($"The scene {scene} never came. " + string.Join('\n', _errors));
        return this;
    }

    /// <summary>Past splash and welcome into the own town.</summary>
    public TestGame EnterTown(bool guided = false)
    {
        WaitFor("Welcome");
        StageDirector.EnterTown(guided);
        return WaitForTown();
    }

    /// <summary>At the gate Xiaoman opens an account, and is logged in.</summary>
    /// <returns>Her number.</returns>
    public int Register(string password = "noodles")
    {
        bool isIn = false;
        MyGameServer.UserRegist("Xiaoman", password, password, _ => SDKControl.Login(() => isIn = true, kit => kit.LogIn("Xiaoman", password)));
        if (!Host.RunUntil(() => isIn)) throw new InvalidOperationException("Nobody was let in. " + string.Join('\n', _errors));
        return UserInfo.userID;
    }

    /// <summary>As if the player had saved for years: enough in the box to pay for anything.</summary>
    public TestGame FillSavings()
    {
        HomeServer.AddDays(9000);
        return this;
    }

    /// <summary>Past splash and welcome to the map.</summary>
    public TestGame EnterMap()
    {
        WaitFor("Welcome");
        StageDirector.EnterMap();
        return WaitFor("Game");
    }

    /// <summary>Runs until an island is open and the clouds have parted.</summary>
    /// <param name="step">Seconds of a frame.</param>
    public TestGame WaitForTown(float step = 1 / 60f)
    {
        if (!Host.RunUntil(() => StageDirector.Stands("Game") && IsometricIsland.Current != null, step: step)) throw new InvalidOperationException("No island opened. " + string.Join('\n', _errors));
        return this;
    }

    public void Dispose()
    {
        Log.Written -= Keep;
        Host.Dispose();
    }

    void Keep(LogLevel level, string message, string? stack)
    {
        if (level == LogLevel.Error) _errors.Add(message);
    }
}
