using Xunit.Abstractions;

namespace Lanting;

/// <summary>The guides as a newcomer meets them: nothing but what the hand points at is ever tapped.</summary>
public sealed class GuideTests(ITestOutputHelper output)
{
    [Fact]
    public void Who_follows_the_hand_builds_a_living_street()
    {
        using TestGame game = new();
        Player player = new(game);
        player.EnterTown(isNewcomer: true, guided: true);
        TutorialManager guides = game.Game.TutorialManager;
        List<TutorialType> seen = [];
        guides.TutorialFinishedEvent += tutorial => seen.Add(tutorial.TutorialType);
        for (int step = 0; step < 200 && !guides.InitialTutorialFinished; step++)
        {
            string state = $"{guides.ActiveTutorial?.TutorialType} {PopupManagerView.Instance.TopPopup?.GetType().Name}";
            string did = FollowOnce(game, player);
            output.WriteLine($"{Time.Now:0.0} {state}: {did}");
        }
        Assert.Equal([TutorialType.Start, TutorialType.BuildResidential, TutorialType.BuildRoad, TutorialType.BuildCommercial, TutorialType.BuildCommunity, TutorialType.JianCai], seen);
        Assert.Empty(game.Errors);
    }

    /// <summary>Taps what is shown: the advisor's text, or what the hand points at; without either does what a window asks for.</summary>
    static string FollowOnce(TestGame game, Player player)
    {
        SceneObject canvas = Scenes.FindObject("TutorialPointer")!;
        if (Scenes.FindObject("TutorialDialog")! is { IsActive: true } dialog && dialog.GetInChildren<CanvasGroup>() != null && dialog.Find("Overlay")!.Need<CanvasGroup>().Alpha > 0)
        {
            string text = new[] { "Left", "Right" }.Select(side => dialog.Find(side)!).First(side => side.Active).Find("Sheet/Text")!.Need<Text>().Value;
            game.Host.Click("Overlay");
            player.Rest(0.5f);
            return "reads " + text;
        }
        if (canvas.Find("Pointer") is { IsActive: true } pointer)
        {
            Vector3 place = pointer.Transform.Position;
            game.Host.Click(new Vector2(place.X, place.Y));
            player.Rest(0.8f);
            return $"taps {place}";
        }
        switch (PopupManagerView.Instance.TopPopup)
        {
            case LevelUpPopup: player.Celebrate(); return "celebrates";
            case BuildingPopup1: player.Press("BuildingPopup1/View/Buy"); return "buys";
            case BuildConfirmPopup: player.Press("Finish"); player.Rest(1); return "places";
            case RoadSelectionPopup:
                Building home = IsometricIsland.Current!.BuildingsOnIsland.First(building => building is KVOResidentialBuilding);
                game.Host.Click(player.ScreenPlaceOf(new GridIndex(home.Index.u + 1, home.Index.v)));
                player.Rest(0.3f);
                player.Press("Confirm");
                return "lays a road";
            default: player.Rest(1); return "waits";
        }
    }
}
