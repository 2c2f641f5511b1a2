using System.Text.Json.Nodes;

namespace Lanting.TownServer.Tests;

public sealed class SaveTests : IDisposable
{
    readonly Visitor _visitor = new();

    public void Dispose() => _visitor.Dispose();

    [Fact]
    public void A_town_comes_back_as_it_was_sent()
    {
        int player = _visitor.LogIn();
        string token = (string)_visitor.Enter(player)["token"]!;
        Assert.Equal(2, (int)_visitor.Post("/Api/Home/Down", $"userid={player}")["code"]!);

        for (int mark = 1; mark <= 12; mark++) Assert.Equal(1, (int)_visitor.Upload(player, token, Visitor.Town(mark))["code"]!);
        _visitor.Restart();
        _visitor.Enter(player);

        Assert.Equal(Visitor.Town(12), _visitor.Download(player));
        Assert.Equal(1, (int)_visitor.Upload(player, token, Visitor.Town(13))["code"]!);
    }

    [Fact]
    public void Only_the_player_may_replace_it_and_only_by_a_town()
    {
        int player = _visitor.LogIn(), other = _visitor.LogIn("other");
        string token = (string)_visitor.Enter(player)["token"]!, othersToken = (string)_visitor.Enter(other)["token"]!;
        _visitor.Upload(player, token, Visitor.Town());

        Assert.Equal([0, 0, 0, 0], from forged in new[]
        {
            _visitor.Upload(player, token, Visitor.Town(2), at: other), _visitor.Upload(player, othersToken, Visitor.Town(2)),
            _visitor.Upload(player, "", Visitor.Town(2)), _visitor.Upload(other, othersToken, Visitor.Town(2), at: player)
        } select (int)forged["code"]!);
        byte[] town = Visitor.Town();
        foreach (byte[] file in (byte[][])[[], "{}"u8.ToArray(), town[..^1], [.. town, 0], [(byte)'{', 0xFF, 0xFF, 0xFF, 0xFF, 0x0F], [.. Enumerable.Repeat((byte)'[', 100_000)]])
            Assert.Equal(0, (int)_visitor.Upload(player, token, file)["code"]!);
        Assert.Equal(town, _visitor.Download(player));
    }

    [Fact]
    public void An_older_town_never_takes_the_place_of_a_newer_one()
    {
        int player = _visitor.LogIn();
        string home = (string)_visitor.Enter(player)["token"]!, laptop = (string)_visitor.Enter(player)["token"]!;
        long first = Base(_visitor.Upload(player, home, Visitor.Town(1), origin: 0), code: 1);
        Assert.Equal(first, Base(_visitor.Post("/Api/Home/Down", $"userid={player}"), code: 1));

        long second = Base(_visitor.Upload(player, laptop, Visitor.Town(2), first), code: 1);
        Assert.Equal(second, Base(_visitor.Upload(player, home, Visitor.Town(3), first), code: 2));
        Assert.Equal(Visitor.Town(2), _visitor.Download(player));
        Base(_visitor.Upload(player, laptop, Visitor.Town(4), first), code: 1); // the answer before was lost
        Base(_visitor.Upload(player, home, Visitor.Town(5)), code: 1); // a game that tells no number

        static long Base(JsonNode answer, int code)
        {
            Assert.Equal(code, (int)answer["code"]!);
            return (long)answer["info"]!["base"]!;
        }
    }

    [Fact]
    public async Task Whoever_visits_needs_the_address_of_a_town()
    {
        int player = _visitor.LogIn(), friend = _visitor.LogIn("friend");
        _visitor.Upload(player, (string)_visitor.Enter(player)["token"]!, Visitor.Town());

        Assert.Equal(Visitor.Town(), _visitor.Download(player, at: friend));
        using HttpClient stranger = new();
        string address = (string)_visitor.Post("/Api/Home/Down", $"userid={player}")["data"]!, counted = address[..address.LastIndexOf('.')];
        foreach (string guess in (string[])[counted, counted + ".", counted + "." + new string('0', 64), address.Replace(_visitor.DoorOf(player), _visitor.Address + "/guess")])
            Assert.False((await stranger.GetAsync(guess)).IsSuccessStatusCode);
    }

    [Fact]
    public async Task A_broken_form_is_no_upload()
    {
        int player = _visitor.LogIn();
        MultipartFormDataContent town = new() { { new ByteArrayContent(Visitor.Town()), "file", "myData" } };
        byte[] whole = await town.ReadAsByteArrayAsync();
        string boundary = town.Headers.ContentType!.ToString();

        foreach ((string type, byte[] body) in new[]
        {
            (boundary, whole[..^20]), (boundary, whole[..30]), (boundary, []), ("multipart/form-data", whole), ("text/plain", whole),
            ("application/json", "{"u8.ToArray()), ("application/json", """{"userid":1,"file":"==","token":""}"""u8.ToArray())
        })
        {
            ByteArrayContent upload = new(body);
            upload.Headers.TryAddWithoutValidation("Content-Type", type);
            Assert.Equal(400, (int)_visitor.Send(upload, player)["status"]!);
        }
    }
}
