namespace Lanting;

public class ProgramOptionsTests
{
    [Fact]
    public void Options_reach_the_game()
    {
        using TemporaryFolder folder = new();
        ProgramOptions options = ProgramOptions.Read(["--data", folder.Path, "--size", "1920x1080", "--seed", "-7", "--short-times", "--screenshot", "town.png", "--after", "2.5"]);
        Assert.Equal(new HostOptions { DataFolder = folder.Path, Width = 1920, Height = 1080, Seed = -7, ShortTimes = true }, options.Host);
        Assert.Equal((Path.GetFullPath("town.png"), 2.5f), (options.Screenshot, options.After));
    }

    [Theory]
    [InlineData("--sized 3", "Unknown option --sized")]
    [InlineData("town", "Unknown option town")]
    [InlineData("--seed", "--seed needs a value")]
    [InlineData("--seed x", "--seed cannot be x")]
    [InlineData("--size 1280", "--size cannot be 1280")]
    [InlineData("--size 0x720", "--size cannot be 0x720")]
    [InlineData("--after -1", "--after cannot be -1")]
    public void A_wrong_one_gets_one_clear_line(string line, string told)
    {
        string message = Assert.Throws<FormatException>(() => ProgramOptions.Read(line.Split(' '))).Message;
        Assert.StartsWith(told, message);
        Assert.DoesNotContain('\n', message);
    }
}
