/*
 * Builds one Reward from a currency string and five buildings, turns it into display data with the
 * game's state, and shows each entry as a RewardItem box on its own canvas.
 */
namespace Lanting;

/// <summary>What a generous chest holds: buildings of every rarity and each currency, as reward lists show them.</summary>
public sealed class RewardsStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        Game game = model.Game!;
        Reward reward = new(Currencies.Parse("Cash,1500,Gold,25,XP,80,SilverKey,12,GoldKey,3,Token,2,FishingRod,1,Crane,1,LevelUp,1"));
        // Takes the first residential building whose BuildingType equals the code, or grassHouse01
        // when none matches, so five buildings are added either way.
        foreach (string rarity in new[] { "pt", "xy", "ss", "cs", "cswy" })
            reward.Buildings.Add(game.Properties.GetBaseKeysWithType("residential").ConvertAll(key => game.Properties.GetProperties<BuildingProperties>(key)!).Find(kind => kind.BuildingType == rarity)
                ?? game.Properties.GetProperties<BuildingProperties>("grassHouse01")!);

        SceneObject canvas = Ui.Canvas(Scenes.Active.Root, "Rewards", CanvasOrder.Spinner);
        Ui.Image(canvas, "Paper", Place.Fill()).Color = Palette.PaperLight;
        int index = 0;
        foreach (RewardItemData data in RewardItemData.FromReward(reward, game.GameState, game.GameStats, game.BuildingWarehouseManager))
        {
            // Five boxes fill a row, 220 apart: index 7 gives column 2, row 1, hence offsets 530
            // and 250.
            SceneObject box = Ui.Box(canvas, $"Item{index}", Place.TopLeft(200, 200, 90 + index % 5 * 220, 30 + index / 5 * 220));
            RewardItem item = box.Add(new RewardItem(box));
            item.Initialize(data);
            item.ResetAnimation(true);
            index++;
        }
        yield return Wait.RealSeconds(2);
    }
}
