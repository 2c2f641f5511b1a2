using System.Net.Http.Headers;
using System.Text.Json.Nodes;

namespace Lanting.TownServer.Tests;

/// <summary>A server with a fresh folder and a clock to turn, and whoever talks to it the way the game does.</summary>
sealed class Visitor : IDisposable
{
    readonly HttpClient _http = new();
    readonly string? _address;
    TownServerHost? _server;

    public Visitor() => _server = Start();

    /// <summary>Visits a town that runs by itself.</summary>
    public Visitor(string address) => _address = address;

    public string Folder { get; } = Directory.CreateTempSubdirectory("town").FullName;
    public string Address => _address ?? _server!.Address;
    public DateTime Now { get; set; } = new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();

    /// <summary>The file of a small town.</summary>
    public static byte[] Town(int mark = 1) => [(byte)'{', 1, (byte)'$', 1, (byte)'a', (byte)'i', .. BitConverter.GetBytes(mark)];

    public JsonNode Post(string path, string fields, string language = "zh-CN")
    {
        using HttpRequestMessage request = new(HttpMethod.Post, Address + path);
        request.Content = new StringContent($$"""{"parameter":"{{Envelope.Seal(fields)}}"}""");
        request.Headers.Add(Envelope.ClearanceHeader, Envelope.Clearance);
        request.Headers.AcceptLanguage.ParseAdd(language);
        return Answer(_http.Send(request));
    }

    public JsonNode Upload(int player, string token, byte[] town)
    {
        ByteArrayContent file = new(town);
        file.Headers.ContentType = new MediaTypeHeaderValue("myData/txt");
        using MultipartFormDataContent form = new()
        {
            { file, "file", "myData" }, { new StringContent(player.ToString()), "userid" }, { new StringContent("myData.txt"), "name" }, { new StringContent(token), "token" }
        };
        using HttpRequestMessage request = new(HttpMethod.Post, Address + "/Api/Home/Upload") { Content = form };
        return Answer(_http.Send(request));
    }

    public byte[] Download(int player) => _http.GetByteArrayAsync((string)Post("/Api/Home/Down", $"userid={player}")["data"]!).Result;

    /// <summary>Logs in with the account of a machine, which opens it at the first time.</summary>
    public int LogIn(string name = "machine") =>
        (int)Post("/Api/Login", $"channel_id=2&channel_user_id={name}&channel_user_name={name}&token=secret&version=1")["data"]!["user"]!["userid"]!;

    public JsonNode Enter(int player) => Post("/Api/Login/Into", $"userid={player}&serverid=1&channelid=2")["data"]!;

    public void Restart()
    {
        _server!.Dispose();
        _server = Start();
    }

    public void Dispose()
    {
        _server?.Dispose();
        _http.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    TownServerHost Start() => TownServerHost.Start(Folder, clock: () => Now);

    static JsonNode Answer(HttpResponseMessage answer)
    {
        string text = new StreamReader(answer.Content.ReadAsStream()).ReadToEnd();
        return answer.IsSuccessStatusCode ? JsonNode.Parse(text)! : new JsonObject { ["status"] = (int)answer.StatusCode };
    }
}
