namespace Lanting;

public sealed class LocalizationTests : IDisposable
{
    readonly HeadlessHost _host = new();

    public LocalizationTests() => Speak("Chinese_Simplified");
    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_same_text_follows_the_language()
    {
        ILocalizedString minute = Localization.TimeSpan(TimeSpan.FromSeconds(90), false);
        ILocalizedString line = Localization.Key("草帽"), moment = Localization.Time(new DateTime(2026, 3, 1, 8, 5, 0), "save.time");
        Assert.Equal("1分 30秒", minute.Translate());
        Assert.Equal("草帽", line.Translate());
        Assert.Equal("2026年3月1日 08:05", moment.Translate());
        Speak("English");
        Assert.Equal("1m 30s", minute.Translate());
        Assert.Equal("Straw Hat", line.Translate());
        Assert.Equal("1 March 2026, 08:05", moment.Translate());
        Assert.Equal("1,234,567", Localization.Integer(1234567).Translate());
        Assert.StartsWith(" left a basket", Localization.Key("feed.return.01").Translate());
        Assert.Equal("no.such.key", Localization.Key("no.such.key").Translate());
    }

    public static TheoryData<ILocalizedString, string> Texts => new()
    {
        { Localization.Integer(2.5m), "3" },
        { Localization.Float(3.10m, 2, false), "3.1" },
        { Localization.Float(3.10m, 2, true), "3.10" },
        { Localization.Float(234.6f, 0, false), "235" },
        { Localization.Percentage(0.125f, 1), "12.5%" },
        { Localization.Percentage(0.5f, 0), "50%" },
        { Localization.TimeSpan(TimeSpan.FromSeconds(45), false), " 45秒" },
        { Localization.TimeSpan(TimeSpan.Zero, true), "" },
        { Localization.TimeSpan(TimeSpan.FromMinutes(30), true), "30分钟" },
        { Localization.TimeSpan(new TimeSpan(1, 0, 30), true), "1小时" },
        { Localization.FullTimeSpan(new TimeSpan(1, 2, 3, 4), false), "1天 2小时 3分 4秒" },
        { Localization.FullTimeSpan(new TimeSpan(1, 2, 0, 4), true), "1天 2小时" },
        { Localization.PluralKey("city_advisor_jobs_needed", 1), Localization.Key("city_advisor_jobs_needed$1").Translate() },
        { Localization.PluralKey("city_advisor_jobs_needed", 7), Localization.Key("city_advisor_jobs_needed$n").Translate() },
        { Localization.Join(Localization.Literal("、"), Localization.Literal("a"), Localization.ToUpper(Localization.Literal("b"))), "a、B" },
        { Localization.FontSize(Localization.Format("{0}{{}}", Localization.Literal("a")), 20), "<size=20>a{}</size>" },
        { KVOUtilities.LocalizedString(Currencies.Parse("Gold,5,Cash,0,XP,2.5")), "5 墨玉，2 阅历" },
        { KVOUtilities.LocalizedString(new Currencies()), "0" },
        { Localization.Format(Localization.Key("renkouzengjia1"), Localization.Integer(3)), "+3" },
        { Localization.Format(Localization.Key("workerjianshao1"), Localization.Integer(3)), "−3" }
    };

    [Theory, MemberData(nameof(Texts), DisableDiscoveryEnumeration = true)]
    public void Reads_right(ILocalizedString text, string expected) => Assert.Equal(expected, text.Translate());

    [Fact]
    public void Tables_keep_what_was_written()
    {
        TextTable table = new();
        table.Read("test", "a = b = c\r\nslash=1\\\\n\nbreak=1\\n2\nend=1\\\nodd=\\q\nblank=\\s1\n\nno equals\na=later");
        string[] expected = ["later", @"1\n", "1\n2", @"1\", @"\q", " 1"];
        string[] keys = ["a", "slash", "break", "end", "odd", "blank"];
        Assert.Equal(expected, keys.Select(key => table.TryGet(key, out string text) ? text : "missing"));
    }

    [Theory]
    [InlineData("zh-TW en-US", "English")]
    [InlineData("zh", "Chinese_Simplified")]
    [InlineData("en_GB", "English")]
    [InlineData("fr-FR", "English")]
    public void Finds_the_language_that_fits_best(string wishes, string expected) =>
        Assert.Equal(expected, Localization.FindCulture(wishes.Split(' ')).Identifier);

    static void Speak(string language) => Localization.CurrentCulture = Localization.AvailableCultures.First(culture => culture.Identifier == language);
}
