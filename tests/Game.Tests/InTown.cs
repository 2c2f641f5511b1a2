namespace Lanting;

/// <summary>Plays in a fresh town of the own player, where nothing may log an error.</summary>
static class InTown
{
    public static void Play(Action<TestGame> play)
    {
        using TestGame game = new TestGame().EnterTown();
        play(game);
        Assert.Empty(game.Errors);
    }
}
