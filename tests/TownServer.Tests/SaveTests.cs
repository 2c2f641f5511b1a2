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
        string token = (string)_visitor.Enter(player)["token"]!;
        _visitor.Upload(player, token, Visitor.Town());

        Assert.Equal(0, (int)_visitor.Upload(other, token, Visitor.Town())["code"]!);
        Assert.Equal(0, (int)_visitor.Upload(player, "", Visitor.Town())["code"]!);
        byte[] town = Visitor.Town();
        foreach (byte[] file in (byte[][])[[], "{}"u8.ToArray(), town[..^1], [.. town, 0], [(byte)'{', 0xFF, 0xFF, 0xFF, 0xFF, 0x0F], [.. Enumerable.Repeat((byte)'[', 100_000)]])
            Assert.Equal(0, (int)_visitor.Upload(player, token, file)["code"]!);
        Assert.Equal(town, _visitor.Download(player));
    }
}
