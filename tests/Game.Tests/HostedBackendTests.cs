using System.Net;
using System.Text;

namespace Lanting;

public sealed class HostedBackendTests : IDisposable
{
    readonly HeadlessHost _host = new();
    readonly List<string> _errors = [];

    public HostedBackendTests() => Log.Written += Keep;

    public void Dispose()
    {
        Log.Written -= Keep;
        _host.Dispose();
    }

    void Keep(LogLevel level, string message, string? stack)
    {
        if (level == LogLevel.Error) _errors.Add(message);
    }

    [Fact]
    public void Calls_of_other_threads_reach_the_next_frame_in_their_order_and_a_bad_one_ends_alone()
    {
        GameBackendServer server = new();
        List<int> heard = [];
        System.Threading.Thread other = new(() =>
        {
            server.GameBackendPlatform.ExecuteOnMainThread(() => heard.Add(1));
            server.GameBackendPlatform.ExecuteOnMainThread(null);
            server.GameBackendPlatform.ExecuteOnMainThread(() => throw new InvalidOperationException("on purpose"));
            server.GameBackendPlatform.ExecuteOnMainThread(() => server.GameBackendPlatform.ExecuteOnMainThread(() => heard.Add(3)));
            server.GameBackendPlatform.ExecuteOnMainThread(() => heard.Add(2));
        });
        other.Start();
        other.Join();
        Assert.Empty(heard);
        _host.Step();
        Assert.Equal([1, 2], heard);
        _host.Step();
        Assert.Equal([1, 2, 3], heard);
    }

    sealed class SilentLine : IGSLine
    {
        public bool IsOpen => true;
        public void Send(GSData request, Action<GSData> answered) { }
        public void Close() { }
    }

    [Fact]
    public void Every_request_is_answered_once_also_by_silence_and_none_after_the_release()
    {
        GameBackendServer server = new();
        List<GSError> answers = [];
        List<bool> reports = [];
        server.GameBackendInstance.AvailableEvent += reports.Add;
        void Ask() => new RequestAcountLinkCode(server.GameBackendInstance).Send(answer => answers.Add(answer.HasErrors ? GameBackendException.ErrorFromResponse(answer) : GSError.None));

        Ask();
        _host.Step(2);
        server.GameBackendInstance.Connect(new SilentLine());
        Ask();
        _host.RunFor(29);
        Assert.Equal([GSError.NoConnection], answers);
        _host.RunFor(2);
        Assert.Equal([GSError.NoConnection, GSError.NoConnection], answers);
        Assert.Equal([false, true], reports);

        server.GameBackendInstance.Connect(new ReadyLine(new GSData()));
        Ask();
        server.Release();
        Ask();
        _host.RunFor(40);
        Assert.Equal([GSError.NoConnection, GSError.NoConnection, GSError.None], answers);
        Assert.Empty(_errors);
    }

    [Theory]
    [InlineData("""{"message":"sessionTerminated"}""", false, 1, null)]
    [InlineData("""{"message":"sessionTerminated"}""", true, 0, "key")]
    [InlineData("""{"message":"news"}""", false, 0, "key")]
    [InlineData("""{"message":5}""", false, 0, "key")]
    public void A_session_that_the_backend_ends_takes_its_keys_along(string message, bool isReleased, int timesHeard, string? keyLeft)
    {
        GameBackendServer server = new() { GameBackendPlatform = { AuthToken = "key", UserId = "key" } };
        int heard = 0;
        SessionTerminatedMessage.Listener += _ => heard++;
        if (isReleased) server.Release();
        System.Threading.Thread other = new(() => server.GameBackendInstance.Receive(GSData.Parse(message)!));
        other.Start();
        other.Join();
        Assert.Equal(0, heard);
        _host.Step(2);
        Assert.Equal((timesHeard, keyLeft, keyLeft), (heard, server.GameBackendPlatform.AuthToken, server.GameBackendPlatform.UserId));
    }

    [Theory]
    [InlineData(null, "in in")]
    [InlineData("closed", "closed closed")]
    public void One_answer_of_the_desktops_account_serves_all_who_wait(string? error, string heard)
    {
        List<Action<string?>> asked = [];
        List<string> answers = [];
        GameCenterService account = new(asked.Add);
        for (int i = 0; i < 2; i++) account.Authenticate(() => answers.Add("in"), answers.Add);
        Assert.Empty(answers);
        Assert.Single(asked)(error);
        Assert.Equal(heard, string.Join(' ', answers));
        new GameCenterService().Authenticate(() => answers.Add("at once"), answers.Add);
        Assert.Equal("at once", answers[^1]);
    }

    [Theory]
    [InlineData("{}", GSError.Other, "Unknown", true)]
    [InlineData("""{"error":{"DETAILS":"UNRECOGNISED"}}""", GSError.InvalidUserDetails, "Invalid User Details", false)]
    [InlineData("""{"error":{"error":"timeout"}}""", GSError.NoConnection, "No Connection", false)]
    [InlineData("""{"error":{"authentication":"NOTAUTHORIZED"}}""", GSError.NotAuthenticated, "Not authenticated", true)]
    [InlineData("""{"error":{"signature":"NOTAUTHENTICATED"}}""", GSError.ExternalAuthenticationFailed, "Authentication with external provider failed.", false)]
    [InlineData("""{"error":{"Result":"AlreadyLinkedToSameUser"}}""", GSError.AlreadyLinkedToSameUser, "Unknown", false)]
    [InlineData("""{"error":{"Result":"InvalidCode"}}""", GSError.InvalidCode, "Unknown", false)]
    [InlineData("""{"error":{"Result":"?","FriendData":"Invalid friendcode"}}""", GSError.Other, "Unknown", true)]
    [InlineData("""{"error":{"FriendData":"Invalid friendcode"}}""", GSError.InvalidCode, "Unknown", false)]
    public void Errors_are_told_apart_and_only_those_of_programmers_are_logged(string answer, GSError error, string words, bool isLogged)
    {
        GameBackendException exception = new("asking", new GSResponse(GSData.Parse(answer)!));
        Assert.Equal((error, words), (exception.Error, GameBackendException.ErrorToString(exception.Error)));
        Assert.Equal($"[KVO-GS] Encountered GameBackend error ('{words}') while doing asking. Full response:\n\n{answer}", exception.ToString());
        GameBackendUtils.LogGameBackendError(exception);
        Assert.Equal(isLogged, _errors.Count > 0);
    }

    [Theory]
    [InlineData("1.2.3", "1.2.3", "")]
    [InlineData("1.x.3", "1.0.3", "Invalid version format! Minor version (1.x.3) is not an integer!")]
    [InlineData("1.2", "0.0.0", "Invalid version format! Should be x.y.z, is 1.2")]
    public void Versions_keep_what_can_be_read(string text, string read, string error)
    {
        GameBackendGameVersion version = new(text);
        Assert.Equal((read, error), (version.ToString(), string.Concat(_errors)));
        Assert.Equal(read, new GameBackendGameVersion(GSData.Parse(version.ToGSData().JSON)).ToString());
    }

    [Theory]
    [InlineData("""{"a":{"b":3},"list":[{"n":"x"}],"when":1000}""", "")]
    [InlineData("""{"a":5}""", "{a: not an object}")]
    [InlineData("""{"a":{"c":3}}""", "{a: {b: not of type 'Int32'}}")]
    [InlineData("""{"a":{"b":2.5}}""", "{a: {b: not of type 'Int32'}}")]
    [InlineData("""{"a":{"b":3},"list":[{"n":"x"},{"n":4}]}""", "{list[1]: {n: not of type 'String'}}")]
    public void A_schema_names_the_first_fault(string json, string fault)
    {
        GameBackendJsonSchema schema = new GameBackendJsonSchema().Field<int>("a.b").List("list", new GameBackendJsonSchema().Field<string>("n"));
        GSData data = GSData.Parse(json)!;
        Assert.Equal(fault, schema.Validate(data));
        Assert.Equal(DateTime.UnixEpoch.AddSeconds(data.Has("when") ? 1 : 0), GameBackendUtils.GetDateTime("when", data));
        Assert.Throws<ArgumentException>(() => new GameBackendJsonSchema().Field<decimal>("a").Validate(data));
    }

    [Theory]
    [InlineData(HttpStatusCode.OK, "arrived")]
    [InlineData(HttpStatusCode.InternalServerError, "failed")]
    public void A_refused_file_is_a_failure(HttpStatusCode status, string outcome)
    {
        string sent = "";
        Http.Handler = new Web(request =>
        {
            sent = request.Content?.ReadAsStringAsync().Result ?? sent;
            return new HttpResponseMessage(status) { Content = new StringContent("saved") };
        });
        GameBackendServer server = new();
        ReadyLine line = new(new GSData().Add("url", "http://backend/up"));
        server.GameBackendInstance.Connect(line);
        List<string> heard = [];
        _ = new GameBackendUploadProcess(server.GameBackendInstance, new RoutineRunner("Test"), new() { ["Type"] = "save" }, "the town", "town.txt", () => heard.Add("arrived"), () => heard.Add("failed"));
        _host.RunFor(1);
        Assert.Equal([outcome], heard);
        Assert.Equal("save", line.Requests[0].Get<GSData>("uploadData")!.Get<string>("Type"));
        Assert.Contains("Content-Type: string", sent);
        Assert.Contains("the town", sent);

        _ = new GameBackendDownloadProcess(new RoutineRunner("Test"), "http://backend/down", bytes => heard.Add(Encoding.UTF8.GetString(bytes)), () => heard.Add("lost"));
        _host.RunFor(1);
        Assert.Equal(status == HttpStatusCode.OK ? "saved" : "lost", heard[1]);
    }

    [Fact]
    public void Names_are_hashed_the_usual_way() => Assert.Equal("A9993E364706816ABA3E25717850C26C9CD0D89D", SecurityUtils.ToHashedString("abc"));
}

/// <summary>Answers for the whole web.</summary>
sealed class Web(Func<HttpRequestMessage, HttpResponseMessage> answer) : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, System.Threading.CancellationToken cancel) => Task.FromResult(answer(request));
}
