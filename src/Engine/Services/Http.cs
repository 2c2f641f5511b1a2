using System.Net.Http.Headers;

namespace Lanting.Engine;

/// <summary>Requests to the web. They travel on other threads; answers arrive between two frames.</summary>
public static class Http
{
    const long LargestAnswer = 64 << 20;

    static readonly List<Task> UnderWay = [];
    static HttpMessageHandler? _handler;
    static HttpClient? _client;

    static Http() => Statics.OnReset(static () => (_handler, _client) = (null, null));

    /// <summary>Replace it to answer inside the process.</summary>
    public static HttpMessageHandler Handler
    {
        get => _handler ??= new SocketsHttpHandler();
        set => (_handler, _client) = (value, null);
    }

    public static HttpCall Get(string url, float timeout = 10) => Send(HttpMethod.Get, url, null, null, timeout);
    public static HttpCall Head(string url, float timeout = 10) => Send(HttpMethod.Head, url, null, null, timeout);

    public static HttpCall Post(string url, byte[] body, string type = "application/json", IReadOnlyDictionary<string, string>? headers = null, float timeout = 5)
    {
        ByteArrayContent content = new(body);
        content.Headers.ContentType = MediaTypeHeaderValue.Parse(type);
        return Send(HttpMethod.Post, url, content, headers, timeout);
    }

    public static HttpCall PostForm(string url, IReadOnlyDictionary<string, string> fields, (string Name, string File, ReadOnlyMemory<byte> Content)? file = null, float timeout = 30, string fileType = "")
    {
        MultipartFormDataContent form = [];
        if (file is { } attached)
        {
            ReadOnlyMemoryContent content = new(attached.Content);
            if (fileType != "") content.Headers.TryAddWithoutValidation("Content-Type", fileType);
            form.Add(content, attached.Name, attached.File);
        }
        foreach ((string name, string value) in fields) form.Add(new StringContent(value), name);
        return Send(HttpMethod.Post, url, form, null, timeout);
    }

    /// <summary>Lets requests get through that no frame will follow: the game closes or is minimised. Their answers wait for the next frame.</summary>
    public static void Finish(float seconds) => WaitForAnswers(TimeSpan.FromSeconds(seconds));

    /// <summary>Frames without a window run faster than any answer: they wait, so that an answer takes one frame.</summary>
    internal static void WaitForAnswers() => WaitForAnswers(Timeout.InfiniteTimeSpan);

    static void WaitForAnswers(TimeSpan limit)
    {
        Task[] waiting;
        lock (UnderWay) waiting = [.. UnderWay];
        Task.WaitAll(waiting, limit);
    }

    static HttpCall Send(HttpMethod method, string url, HttpContent? content, IReadOnlyDictionary<string, string>? headers, float timeout)
    {
        HttpClient client = _client ??= new HttpClient(Handler, disposeHandler: false) { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = LargestAnswer };
        HttpCall call = new();
        int game = Statics.Game;
        Task task = Task.Run(async () =>
        {
            try
            {
                using CancellationTokenSource limit = new(TimeSpan.FromSeconds(timeout));
                using HttpRequestMessage request = new(method, url) { Content = content };
                foreach ((string name, string value) in headers ?? new Dictionary<string, string>()) request.Headers.TryAddWithoutValidation(name, value);
                using HttpResponseMessage answer = await client.SendAsync(request, limit.Token);
                byte[] bytes = await answer.Content.ReadAsByteArrayAsync(limit.Token);
                (int status, DateTime? date, string reason) = ((int)answer.StatusCode, answer.Headers.Date?.UtcDateTime, answer.ReasonPhrase ?? "");
                HandOver(() => call.Finish(status, bytes, date, reason));
            }
            catch (Exception error)
            {
                HandOver(() => call.Finish(0, [], null, error is OperationCanceledException ? "no answer in time" : error.Message));
            }
        });
        lock (UnderWay) UnderWay.Add(task);
        task.ContinueWith(static done => { lock (UnderWay) UnderWay.Remove(done); }, TaskScheduler.Default);
        return call;

        // an answer to an earlier game of this process has nobody to hear it
        void HandOver(Action finish) => MainThread.Post(() =>
        {
            if (game == Statics.Game) finish();
        });
    }
}
