using Lanting.Content;

namespace Lanting;

public sealed class ContentTests
{
    static readonly string Content = Path.Combine(Repository(), "content");

    [Fact]
    public void The_tables_are_sound() => Assert.Equal("", string.Join('\n', ContentCheck.Run(Content)));

    [Fact]
    public void The_game_knows_every_kind_of_quest_that_a_table_may_name() => Assert.DoesNotContain(ContentCheck.QuestTypes, type => !QuestFactory.Knows(type));

    [Theory]
    [InlineData("balance/buildings.csv", "grassHouse01,residential,Grass", "grassHouse01,residential,Gras", "buildings.csv, line 2 (grassHouse01): there is no ground \"Gras\"")]
    [InlineData("balance/buildings.csv", "\"Cash,100\"", "100", "buildings.csv, line 2 (grassHouse01): the cost \"100\" is not like \"Cash,100\"")]
    [InlineData("balance/buildings.csv", ",120,1,35,", ",9000,1,35,", "buildings.csv, line 99 (grassBakery): it earns less a minute than grassCafe, which is cheaper")]
    [InlineData("balance/buildings.csv", ",2,1,,,1,,,,zz_maoCaoWu", ",2,1,pt,,1,,,,zz_maoCaoWu", "buildings.csv, line 2 (grassHouse01): nobody wants to win it: leave its rarity and pools empty")]
    [InlineData("balance/buildings.csv", "\"Cash,110000\"", "\"Cash,37000\"", "(grassHouse12): its first upgrade costs 0.89 of the building: one of the two prices is a slip")]
    [InlineData("balance/buildings.csv", ",54,27400,39,1800,", ",54,6000,39,1800,", "(snowSnowHotel): it earns less a minute than grassCafe, which an earlier island sells at half the price")]
    [InlineData("balance/buildings.csv", ",10,795,", ",10,740,", "(florists): it earns hardly more a minute than grassBakery: nobody would save for it")]
    [InlineData("balance/buildings.csv", "\"Cash,4500\"", "\"Cash,450\"", "(parkSmall02): it pleases more for its price than grassCarousel, which needs a road and time")]
    [InlineData("balance/islands.csv", ",1600,1400,", ",1400,1600,", "islands.csv, line 3 (Island02): it asks for more people at work than live there")]
    [InlineData("balance/levels.csv", "Cash,55,Gold,2,", "Cash,55,Gold,40,", "levels.csv, line 4 (level003): the prize is worth 16.3 times as much as those of the levels round it")]
    [InlineData("balance/rewards.csv", "\"[SilverKey,2|FishingRod,1|", "\"[SilverKey,200|FishingRod,1|", "(wheelStreak1.rewards): a turn brings 19725 ingots' worth, and 80000 at best")]
    [InlineData("balance/levels.csv", "level003,3,100", "level003,3,99", "levels.csv, line 4 (level003): the way to this level is shorter than to the one before")]
    [InlineData("balance/rewards.csv", "keyDeals,amount,", "keyDeals,amont,", "(keyDeals.amont): nothing reads keyDeals.amont")]
    [InlineData("texts/texts.tsv", "{0}%\t{0}%", "{0}%\t%", "texts.tsv, line 15 (percentage): percentage: the languages have different {n}")]
    [InlineData("texts/trades.tsv", "\twaterLuxuryCruiseLiner", "\twaterLuxuryCruiseLine", "(waterLuxuryCruiseLiner): no row of trades.tsv tells of this landmark")]
    [InlineData("texts/story.tsv", "right\t沈小满\thappy", "right\t沈小猫\thappy", "story.tsv, line 2 (0): nobody in speakers.tsv is called \"沈小猫\"")]
    public void A_slip_is_named_with_its_row(string file, string sound, string slip, string expected) =>
        Assert.Contains(Check(file, sound, slip), finding => finding.ToString().EndsWith(expected));

    [Fact]
    public void Nobody_is_blamed_for_the_slip_of_another() => Assert.EndsWith("(grassLargeHouse02): it gives more than grassLargeHouse03, which is dearer and comes later",
        Assert.Single(Check("balance/buildings.csv", ",312,78,", ",312,780,")).ToString());

    static List<Finding> Check(string file, string sound, string slip)
    {
        using TemporaryFolder folder = new();
        LastingTown.Copy(Content, folder.Path);
        string edited = Path.Combine(folder.Path, file), text = File.ReadAllText(edited);
        int at = text.IndexOf(sound, StringComparison.Ordinal);
        File.WriteAllText(edited, text[..at] + slip + text[(at + sound.Length)..]);
        return ContentCheck.Run(folder.Path);
    }

    static string Repository()
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Lanting.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
