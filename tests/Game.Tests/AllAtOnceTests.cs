/*
 * Tests what happens when many things meet: eight islands in one save, several rewards and a
 * change of language at once, and a visit in the middle of other business. Play and Balance come
 * from InTown through the static using, while tests that start their own game do so on _folder.
 * Each test notes a state first, lets things collide, then compares the balance, the buildings or
 * the quest with what it noted. Settle puts up the buildings that the island test looks for again
 * after a restart.
 */
using static Lanting.InTown;

namespace Lanting;

/// <summary>What comes up at the same moment, and what a player meets who has it all.</summary>
public sealed class AllAtOnceTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no two tests share this folder, and Dispose
    /// removes it after each.
    /// </summary>
    readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Eight_islands_live_in_one_save()
    {
        // Lives outside the loop, because the first start fills it and the second is measured
        // against it.
        Dictionary<IslandId, (string Kind, GridIndex At)[]> built = [];
        for (int start = 0; start < 2; start++)
        {
            using TestGame game = new TestGame(_folder.Path).EnterTown();
            GameInfo.landUnlockNum = 8;
            for (IslandId island = IslandId.Island01; island <= IslandId.Island08; island++)
            {
                // The island that is already open needs no journey. If none is open, the left side
                // is null and the way leads over the map as well.
                if (IsometricIsland.Current?.IslandId != island)
                {
                    game.Game.IslandsManager.CloseCurrentIsland();
                    Assert.True(game.Host.RunUntil(() => game.Game.WorldMap.IsVisible && !CinematicEffect.Instance.IsShowing));
                    game.Game.WorldMap.GoToIsland(island);
                    game.WaitForTown();
                }
                Assert.Equal(island, IsometricIsland.Current!.IslandId);
                // Only the first start builds; building again in the second would change the very
                // thing that is compared.
                if (start == 0) Settle(game);
                (string, GridIndex)[] stands = [.. IsometricIsland.Current.IsometricGrid.FindAll<KVOBuilding>().Select(building => (building.BuildingProperties.BaseKey, building.Index)).Order()];
                // Two empty lists would count as equal below, so something must stand here. The
                // list is sorted because the order in which buildings are found may differ after
                // loading.
                Assert.NotEmpty(stands);
                if (start == 0) built[island] = stands;
                else Assert.Equal(built[island], stands);
            }
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void Rewards_a_level_a_citizen_and_a_new_language_at_once_pay_everything_once() => Play(game =>
    {
        decimal before = Balance(game, "Cash");
        // The three gifts are 1000, 2000 and 3000, which make the 6000 expected at the end. One
        // that is lost or paid twice across the change of scene would spoil the sum.
        for (int gift = 1; gift <= 3; gift++) JiangLiTanChuang.Instance.Show(new Reward(new Currencies("Cash", 1000 * gift)));
        game.Game.GameState.EarnCurrencies(new Currency(GameState.XPCurrency, 50), CurrenciesEarnedReason.CheatMenu, null);
        // Read after the experience was earned and before the scene is loaded anew, so that it
        // holds the reward for this level.
        decimal levels = game.Game.GameState.LevelUpReward.GetValue("Cash");
        Scenes.FindObject("RandomEvents")!.Need<RandomEvents>().Tell(0);
        game.Game.PopupManager.RequestPopup(new SettingsPopupRequest());
        game.Host.RunFor(1);

        game.Model.Device.Settings.SwitchLanguage("English");
        Scenes.FindFirst<SceneLoader>()!.LoadScene(new GameSceneRequest(game.Model));
        game.Host.RunFor(1);
        game.WaitForTown();
        new Player(game).Celebrate();
        game.Host.RunFor(20); // the new level has its feast when the hands rest
        new Player(game).Celebrate();
        Assert.Equal((before + 6000 + levels, 2), (Balance(game, "Cash"), game.Game.GameState.Level));
        Assert.Equal("Build", Scenes.FindObject("Display/Shop")!.GetInChildren<LocalizedText>()!.TextField.Value);
    });

    [Fact]
    public void A_visit_in_the_middle_of_a_fish_a_gift_and_a_question_brings_the_guest_back_to_them()
    {
        using TestGame game = new TestGame(_folder.Path).EnterTown();
        FishingStage.Begin(game.Game);
        game.Host.RunFor(1);
        Scenes.FindAll<FishingLocation>()[0].OnClicked();
        game.Host.RunFor(1);
        Scenes.FindFirst<FishingMinigamePopup>()!.OnStartClicked();
        JiangLiTanChuang.Instance.Show(new Reward(new Currencies("Cash", 777)));
        Scenes.FindObject("RandomEvents")!.Need<RandomEvents>().Tell(0);
        game.Host.RunFor(1);
        // The gift of 777 is still waiting in its window and is not in this sum; it must be added
        // only after the way home.
        decimal before = Balance(game, "Cash");
        // Kept to show that the same quest goes on: one begun afresh after the visit would end at
        // another time.
        DateTime end = game.Game.FishingEvent.FishingQuest!.EndTime;

        Visit.Begin(1004);
        game.WaitFor("FriendGame");
        game.Model.Town.IslandsManager.OpenIsland(IslandId.Island01);
        game.Host.RunFor(5);
        Assert.Null(PopupManagerView.Instance.TopPopup);
        Assert.Empty(Scenes.FindAll<FishingLocation>());
        game.Host.Click("Visiting/Home");
        game.WaitForTown();
        new Player(game).Celebrate();
        Assert.Equal((before + 777, true, end), (Balance(game, "Cash"), game.Game.FishingEvent.FishingQuest!.IsActive, game.Game.FishingEvent.FishingQuest.EndTime));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Builds the first two homes that find a place on the open island, and fewer if fewer fit.
    /// </summary>
    static void Settle(TestGame game)
    {
        Builder builder = IsometricIsland.Current!.Builder;
        int built = 0;
        foreach (BuildingProperties kind in game.Game.Properties.AllResidentialBuildings)
        {
            if (built == 2) break;
            builder.BeginBuild(kind, true, true, true);
            if (!builder.CanBuild())
            {
                // A home that cannot stand has to be called off before the next one is begun on
                // the same builder.
                builder.CancelBuild();
                continue;
            }
            builder.FinishBuild(null);
            game.Host.RunFor(0.5f);
            built++;
        }
    }
}
