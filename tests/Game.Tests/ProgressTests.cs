using System.IO.Compression;

namespace Lanting;

/// <summary>What the player has reached is his, whatever computer he sits at.</summary>
public class ProgressTests
{
    [Fact]
    public void Nothing_reached_is_lost_with_the_settings_of_a_machine_or_at_the_next_one()
    {
        using TemporaryFolder folder = new();
        ZipFile.ExtractToDirectory(Path.Combine(AppContext.BaseDirectory, "Saves/evening.zip"), folder.Path);
        string device = Path.Combine(folder.Path, "device.json");
        File.WriteAllText(device, File.ReadAllText(device).Replace("}", ""","10001.jznum_14":"1","10001.CswyNameS":",lotteryTower","10001.GetCSWYNum":"1"}"""));

        Play();
        File.Delete(device);
        Play();
        File.Delete(device);
        Directory.Delete(Path.Combine(folder.Path, "Storage"), recursive: true); // only the server has the town now
        Play();

        void Play()
        {
            using TestGame game = new TestGame(folder.Path).EnterTown(guided: true);
            Assert.Equal((1, 0), (Const.xinshouyindao[4], Const.xinshouyindao[7]));
            Assert.Equal(["lotteryTower"], LotteryManager.Won);
            IslandConditions reached = IslandConditions.Reached;
            Assert.True(reached is { Level: >= 6, Buildings: 25, People: >= 181, Employees: >= 163, Happiness: >= 230 }, $"{reached}");
            game.Host.RunFor(15);
        }
    }

    [Fact]
    public void A_visit_neither_reads_the_friends_marks_nor_changes_the_own()
    {
        using HeadlessHost host = new();
        Progress.FollowSave();
        Progress.Set("guide", 1);
        Const.isVisting = true;
        StorageController.NewStorageController(1001);
        StorageController.GameRoot.GetStorageDict("Progress").Set("guide", 7);
        Progress.Set("guide", 2);
        Assert.Equal(1, Progress.GetInt("guide"));
        Const.isVisting = false;
        StorageController.NewStorageController(-1);
        Progress.FollowSave();
        Assert.Equal(1, Progress.GetInt("guide"));
    }
}
