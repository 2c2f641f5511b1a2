namespace Lanting.Engine;

public class ServicesTests
{
    static readonly TimeSpan PatienceWithBusyMachine = TimeSpan.FromSeconds(30);

    sealed class Answering(Func<HttpRequestMessage, HttpResponseMessage> answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) => Task.FromResult(answer(request));
    }

    [Fact]
    public void A_call_always_answers_once_between_frames()
    {
        using HeadlessHost host = new();
        Http.Handler = new Answering(request => request.RequestUri!.AbsolutePath == "/good"
            ? new HttpResponseMessage { Content = new StringContent("澜汀"), Headers = { Date = DateTimeOffset.UnixEpoch } }
            : throw new HttpRequestException("the line is cut"));
        List<string> told = [];
        HttpCall good = Http.Get("http://town/good").Then(call => told.Add($"{call.Status} {call.Text} {call.Date:yyyy}"));
        Http.Get("http://town/bad").Then(call => told.Add($"{call.IsOk} {call.Error}"));
        Http.Get("no address").Then(call => told.Add($"{call.IsOk}"));
        Assert.False(good.IsDone);
        host.Step();
        Assert.Equal(["200 澜汀 1970", "False", "False the line is cut"], told.Order());
        good.Then(call => told.Add("late"));
        host.Step(3);
        Assert.Equal(4, told.Count);
    }

    [Fact]
    public async Task A_folder_belongs_to_one_game_which_comes_to_the_front_when_it_is_called()
    {
        string folder = Directory.CreateTempSubdirectory("lanting-test").FullName, link = folder + "-link";
        Directory.CreateSymbolicLink(link, folder);
        using (FolderGuard first = FolderGuard.Take(link, out _)!)
        {
            Assert.False(first.IsCalled());
            first.BeforeAnswer = TimeSpan.Zero;
            Task<bool> second = Task.Run(() => FolderGuard.Take(folder, out StartTrouble? trouble) == null && trouble == null);
            Assert.True(SpinWait.SpinUntil(first.IsCalled, PatienceWithBusyMachine));
            Assert.True(await second);

            // It closes just when it is called: the second one opens in its place, once the first has let go.
            first.BeforeAnswer = Timeout.InfiniteTimeSpan;
            Task<FolderGuard?> third = Task.Run(() => FolderGuard.Take(folder, out _, waits: first.Dispose));
            Assert.True(SpinWait.SpinUntil(first.IsCalled, PatienceWithBusyMachine));
            first.BeginToClose();
            using FolderGuard? next = await third;
            Assert.NotNull(next);
        }
        Directory.Delete(link);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_game_without_a_usable_folder_tells_why()
    {
        string folder = Directory.CreateTempSubdirectory("lanting-test").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "open.lock")); // only in the way
        FolderGuard.Take(folder, out _)!.Dispose();
        string file = Path.Combine(folder, "file");
        File.WriteAllText(file, "");
        Assert.Null(FolderGuard.Take(Path.Combine(file, "town"), out StartTrouble? trouble));
        Assert.Equal(StartTrouble.Closed, trouble);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Naming_the_usual_folder_creates_nothing()
    {
        if (!OperatingSystem.IsLinux()) return;
        string home = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName()), before = Environment.GetEnvironmentVariable("XDG_DATA_HOME") ?? "";
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", home);
        Assert.Equal(Path.Combine(home, "Lanting"), Files.UsualFolder());
        Assert.False(Directory.Exists(home)); // in a home that is closed to its player, trying to would end the game
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", before);
    }

    [Fact]
    public void Nobody_else_reads_the_players_files()
    {
        if (OperatingSystem.IsWindows()) return; // there his folder is his anyway
        string folder = Directory.CreateTempSubdirectory("lanting-test").FullName, left = Path.Combine(folder, "Kept", "tmp_secret");
        const UnixFileMode everybody = (UnixFileMode)0b111_101_101;
        File.SetUnixFileMode(folder, everybody);
        Directory.CreateDirectory(Path.GetDirectoryName(left)!);
        File.WriteAllText(left, "half a");
        File.SetUnixFileMode(left, everybody);
        using (new HeadlessHost(new HostOptions { DataFolder = folder })) Files.Replace("Kept/secret", "a secret"u8);
        Assert.Equal((UnixFileMode)0b111_000_000, File.GetUnixFileMode(folder));
        Assert.Equal((UnixFileMode)0b110_000_000, File.GetUnixFileMode(Path.Combine(folder, "Kept", "secret")));
        Assert.False(File.Exists(left));
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Small_settings_outlive_the_run_and_a_torn_file()
    {
        string folder = Directory.CreateTempSubdirectory("lanting-test").FullName;
        HostOptions options = new() { DataFolder = folder };
        using (new HeadlessHost(options))
        {
            DeviceStore.Set("Agree", 1);
            DeviceStore.Set("name", "沈小满");
        }
        using (new HeadlessHost(options)) Assert.Equal((1, "沈小满"), (DeviceStore.GetInt("Agree"), DeviceStore.GetText("name")));
        File.WriteAllText(Path.Combine(folder, "device.json"), "{\"Agree\":");
        using (new HeadlessHost(options)) Assert.Equal(7, DeviceStore.GetInt("Agree", 7));
        Directory.Delete(folder, true);
    }

    [Theory]
    [InlineData("en_GB.UTF-8", "", "en_GB")]
    [InlineData("de_AT.UTF-8@euro", "de:en_US:de", "de,en_US,de_AT")]
    [InlineData("C.UTF-8", "en_US", "")]
    [InlineData("", "", "")]
    public void The_desktop_says_what_its_player_reads(string lang, string languages, string expected) =>
        Assert.Equal(expected, string.Join(',', DesktopLanguages.OfEnvironment(name => name switch { "LANG" => lang, "LANGUAGE" => languages, _ => null })));
}
