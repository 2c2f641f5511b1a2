namespace Lanting;

/// <summary>Every stage comes up, bears being tapped everywhere and logs no error.</summary>
public class StageTests
{
    public static TheoryData<string> Stages => [.. Stage.All.Select(stage => stage.Name)];

    [Theory, MemberData(nameof(Stages))]
    public void Bears_a_curious_player(string name)
    {
        Stage stage = Stage.Find(name)!;
        using TestGame game = new(prepare: stage.Prepare);
        StageDirector director = StageDirector.Lead(stage);
        Assert.True(game.Host.RunUntil(() => director.HasSettled), "It never settled. " + string.Join('\n', game.Errors));
        Assert.Empty(game.Errors);

        for (int y = 1; y < 8; y++)
            for (int x = 1; x < 14; x++)
            {
                game.Host.Click(new Vector2(x * Screen.Width / 14f, y * Screen.Height / 8f));
                game.Host.RunFor(0.1f);
            }
        game.Host.RunFor(5);
        Assert.Empty(game.Errors);
    }
}
