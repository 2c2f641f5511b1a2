using System.Net.Http.Headers;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Lanting.TownServer.Tests;

/// <summary>A server with a fresh folder and a clock to turn, and whoever talks to it the way the game does.</summary>
sealed partial class Visitor : IDisposable
{
    readonly HttpClient _http;
    readonly string? _address;
    readonly Dictionary<int, string> _doors = [];
    TownServerHost? _server;

    public Visitor()
    {
        _http = new HttpClient();
        _server = Start();
    }

    /// <summary>Visits a town that runs by itself.</summary>
    public Visitor(string address, HttpMessageHandler? way = null) => (_address, _http) = (address, new HttpClient(way ?? new SocketsHttpHandler()));

    public string Folder { get; } = Directory.CreateTempSubdirectory("town").FullName;
    public string Address => _address ?? _server!.Address;
    public DateTime Now { get; set; } = new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();

    /// <summary>How long the server makes guessers wait goes by this, however long their guesses take.</summary>
    public TimeSpan Uptime { get; set; }

    /// <summary>Fills the savings boxes.</summary>
    public void AddDays(int days) => _server!.AddDays(days);

    /// <summary>The file of a small town.</summary>
    public static byte[] Town(int mark = 1) => [(byte)'{', 1, (byte)'$', 1, (byte)'a', (byte)'i', .. BitConverter.GetBytes(mark)];

    /// <summary>The address that a player got at his log-in; the town's own for whoever never logged in.</summary>
    public string DoorOf(int player) => _doors.TryGetValue(player, out string? key) ? $"{Address}/{key}" : Address;

    /// <param name="at">At whose address; none for that of whoever the fields name.</param>
    public JsonNode Post(string path, string fields, string language = "zh-CN", int? at = null)
    {
        int player = at ?? (PlayerField().Match(fields) is { Success: true } match ? int.Parse(match.Groups[1].Value) : 0);
        using HttpRequestMessage request = new(HttpMethod.Post, DoorOf(player) + path);
        request.Content = new StringContent($$"""{"parameter":"{{Envelope.Seal(fields)}}"}""");
        request.Headers.Add(Envelope.ClearanceHeader, Envelope.Clearance);
        request.Headers.AcceptLanguage.ParseAdd(language);
        return Answer(_http.Send(request));
    }

    /// <param name="origin">The number of the town that this one continues; none for a game that tells none.</param>
    public JsonNode Upload(int player, string token, byte[] town, long? origin = null, int? at = null)
    {
        ByteArrayContent file = new(town);
        file.Headers.ContentType = new MediaTypeHeaderValue("myData/txt");
        using MultipartFormDataContent form = new()
        {
            { file, "file", "myData" }, { new StringContent(player.ToString()), "userid" }, { new StringContent("myData.txt"), "name" }, { new StringContent(token), "token" }
        };
        if (origin != null) form.Add(new StringContent(origin.ToString()!), "base");
        return Send(form, at ?? player);
    }

    /// <summary>Sends whatever it is to the place for uploads.</summary>
    public JsonNode Send(HttpContent upload, int at)
    {
        using HttpRequestMessage request = new(HttpMethod.Post, DoorOf(at) + "/Api/Home/Upload") { Content = upload };
        return Answer(_http.Send(request));
    }

    public byte[] Download(int player, int? at = null) => _http.GetByteArrayAsync((string)Post("/Api/Home/Down", $"userid={player}", at: at)["data"]!).Result;

    /// <summary>Logs in with the account of a machine, which opens it at the first time.</summary>
    public int LogIn(string name = "machine") => Greet(Post("/Api/Login", $"channel_id=2&channel_user_id={name}&channel_user_name={name}&token=secret&version=1"))!.Value;

    /// <summary>Remembers the address in the answer to a log-in.</summary>
    /// <returns>The player; none when he was refused.</returns>
    public int? Greet(JsonNode answer)
    {
        if ((int)answer["code"]! != 1) return null;
        int player = (int)answer["data"]!["user"]!["userid"]!;
        _doors[player] = new Uri((string)answer["data"]!["user_login_server"]!["url"]!).AbsolutePath.Trim('/');
        return player;
    }

    public JsonNode Enter(int player) => Post("/Api/Login/Into", $"userid={player}&serverid=1&channelid=2")["data"]!;

    public void Restart(Action? meanwhile = null)
    {
        _server!.Dispose();
        meanwhile?.Invoke();
        _server = Start();
    }

    public void Dispose()
    {
        _server?.Dispose();
        _http.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    TownServerHost Start()
    {
        TownServerHost server = TownServerHost.Start(Folder, clock: () => Now);
        server.Brake.Clock = () => Uptime;
        return server;
    }

    [GeneratedRegex("user_?id=([0-9]+)")]
    private static partial Regex PlayerField();

    static JsonNode Answer(HttpResponseMessage answer)
    {
        string text = new StreamReader(answer.Content.ReadAsStream()).ReadToEnd();
        return answer.IsSuccessStatusCode ? JsonNode.Parse(text)! : new JsonObject { ["status"] = (int)answer.StatusCode };
    }
}
