namespace Lanting;

/// <summary>Two people talking: what taps do, and when whoever asked for the talk hears of its end.</summary>
public sealed class TalkTests
{
    [Fact]
    public void ATapShowsTheWholeLineThenTheNextOneThenEnds()
    {
        using TestGame game = new();
        game.EnterTown();
        int ended = 0;
        TalkView talk = TalkView.Instance;
        talk.Show([Say(true, "A first line that takes its time."), Say(false, "Short.")], () => ended++);
        Text words = Scenes.FindObject("Talk")!.Find("Scene/Sheet/Line")!.Need<Text>();
        game.Host.Step(6, 1 / 30f);
        Assert.True(Const.suijishijian);
        // That tap was meant for what stood here before.
        game.Host.Click("Talk/Scene/Sheet");
        game.Host.Step(8, 1 / 30f);
        Assert.InRange(words.VisibleLetters, 1, 16);

        game.Host.Click("Talk/Scene/Sheet");
        Assert.Equal((int.MaxValue, 0), (words.VisibleLetters, ended));
        game.Host.Click("Talk/Scene/Sheet");
        Assert.Equal("Short.", words.Value);
        game.Host.Step(60, 1 / 30f);
        game.Host.Click("Talk/Scene/Sheet");
        Assert.Equal((1, false, false), (ended, talk.IsTalking, Const.suijishijian));
        Assert.Empty(game.Errors);

        static TalkLine Say(bool onRight, string words) => new(onRight, 2, "calm", Localization.Literal("沈小满"), Localization.Literal(words));
    }
}
