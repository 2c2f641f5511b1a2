namespace Lanting;

public class PropertiesTests
{
    [Fact]
    public void Reads_lines_as_they_are_written()
    {
        Dictionary<string, string> lines = Parser.ParsePropertyFileFormat("a.b = c = d\r\n#x = 1\n  # y = 2\n\nstray\nempty.value=\na.b = later");
        Assert.Equal(["a.b=later", "# y=2", "empty.value="], lines.Select(line => $"{line.Key}={line.Value}"));
    }

    [Fact]
    public void Overrides_replace_what_the_file_has_and_does_not_shield()
    {
        CombinedPropertiesDictionary file = new(
            Parser.ParsePropertyFileFormat("[NotOverridable]shop.open = yes\nhouse.type = home\nshop.open = no\nshop.type = shop\nyard.type = home"),
            new Dictionary<string, string> { ["shop.open"] = "never", ["shop.type"] = "home", ["new.type"] = "home" });

        Assert.Equal("yes", file.GetValue("shop.open"));
        Assert.Equal("home", file.GetValue("shop", "type"));
        Assert.False(file.HasBaseKey("new"));
        Assert.Equal(["house", "shop", "yard"], file.GetBaseKeysByKeyValue("type", "home"));
    }

    [Theory]
    [InlineData("1,000", 1000)]
    [InlineData("5.00", 5)]
    [InlineData(" +7 ", 7)]
    [InlineData("7-", -7)]
    [InlineData("1e3", null)]
    [InlineData("5.5", null)]
    [InlineData("3000000000", null)]
    [InlineData("", null)]
    public void Whole_numbers(string text, int? expected) => Check(text, expected);

    [Theory]
    [InlineData("[1, 2, 3]", "1 2 3")]
    [InlineData("x[1,,2]y", "1 2")]
    [InlineData("[]", "")]
    [InlineData("1,2", null)]
    [InlineData("]1,2[", null)]
    [InlineData("[1|2]", null)]
    public void Lists(string text, string? expected)
    {
        List<int>? parsed = Try<List<int>>(text);
        Assert.Equal(expected, parsed == null ? null : string.Join(' ', parsed));
    }

    [Fact]
    public void Money_lists_and_nested_lists()
    {
        Assert.Equal([Currencies.Parse("Cash,5,Gold,1.5"), Currencies.Parse("XP,3")], PropertyParser.Parse<List<Currencies>>("[Cash,5,Gold,1.5|XP,3]"));
        Assert.Equal("1 2;3", string.Join(';', PropertyParser.Parse<List<List<int>>>("[1,2||3]").Select(group => string.Join(' ', group))));
        Assert.Throws<FormatException>(() => PropertyParser.Parse<DateTime>("1"));
    }

    [Fact]
    public void The_shipped_balance_builds_without_a_complaint()
    {
        using HeadlessHost host = new();
        List<string> complaints = [];
        Log.Written += Listen;
        Properties properties = new(new Dictionary<string, string>());
        Log.Written -= Listen;

        Assert.Empty(complaints);
        Assert.Equal(200, properties.GameStateProperties.LevelProperties.Count);
        Assert.Same(properties.GameStateProperties.LevelProperties[1], properties.GetProperties<LevelProperties>("level002"));
        Assert.Null(properties.GetProperties<StartBalanceProperties>("level002"));
        Assert.Null(properties.GetProperties<LevelProperties>("nothing"));

        void Listen(LogLevel level, string message, string? stack)
        {
            if (level != LogLevel.Info) complaints.Add(message);
        }
    }

    static void Check<T>(string text, T? expected) where T : struct => Assert.Equal(expected, Try<object>(text) as T?);

    static T? Try<T>(string text) where T : class
    {
        try
        {
            return typeof(T) == typeof(object) ? (T)(object)PropertyParser.Parse<int>(text) : PropertyParser.Parse<T>(text);
        }
        catch (FormatException)
        {
            return null;
        }
    }
}
