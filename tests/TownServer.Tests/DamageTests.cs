using System.Text;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Lanting.TownServer.Tests;

/// <summary>A damaged book locks nobody out.</summary>
public sealed class DamageTests : IDisposable
{
    readonly Visitor _visitor = new();

    string Book => Path.Combine(_visitor.Folder, "town.db");
    string Copy => Path.Combine(_visitor.Folder, "town.copy.db");

    public void Dispose() => _visitor.Dispose();

    public static readonly TheoryData<string> Accidents = ["emptied", "cut", "gone", "overwritten", "a letter changed", "a page lost"];

    [Theory]
    [MemberData(nameof(Accidents))]
    public void The_last_good_copy_takes_its_place(string accident)
    {
        int player = Play(out long town);
        _visitor.Restart(() => Damage(Book, accident));

        Assert.Equal(player, _visitor.LogIn());
        Assert.Equal(7, (int)_visitor.Enter(player)["level"]!);
        Assert.Equal(Visitor.Town(3), _visitor.Download(player));
        Assert.Equal(1, (int)_visitor.Upload(player, (string)_visitor.Enter(player)["token"]!, Visitor.Town(4), town)["code"]!);
        Assert.Equal(accident == "gone" ? 0 : 1, Directory.GetFiles(_visitor.Folder, "town.damaged*.db").Length);
    }

    [Fact]
    public void Without_a_copy_a_new_book_knows_everybody_by_his_number()
    {
        int player = Play(out long town);
        _visitor.Restart(() =>
        {
            Damage(Book, "cut");
            Damage(Copy, "cut");
        });

        Assert.Equal(player, _visitor.LogIn());
        JsonNode answer = _visitor.Upload(player, (string)_visitor.Enter(player)["token"]!, Visitor.Town(4), town);
        Assert.True((long)answer["info"]!["base"]! > town);
    }

    [Fact]
    public void A_town_that_was_spoilt_on_the_disk_gives_way_to_the_one_before_it()
    {
        int player = Play(out _);
        string token = (string)_visitor.Enter(player)["token"]!;
        long newest = (long)_visitor.Upload(player, token, Visitor.Town(4))["info"]!["base"]!;
        using (SqliteConnection book = new($"Data Source={Book};Pooling=False"))
        {
            book.Open();
            using SqliteCommand spoil = book.CreateCommand();
            spoil.CommandText = $"UPDATE saves SET content = zeroblob(length(content)) WHERE id = {newest}";
            spoil.ExecuteNonQuery();
        }
        Assert.Equal(Visitor.Town(3), _visitor.Download(player));
        Assert.Equal(newest, (long)_visitor.Post("/Api/Home/Down", $"userid={player}")["info"]!["base"]!);
    }

    int Play(out long town)
    {
        int player = _visitor.LogIn();
        _visitor.Post("/Api/User/Level", $"userid={player}&num=7");
        town = (long)_visitor.Upload(player, (string)_visitor.Enter(player)["token"]!, Visitor.Town(3))["info"]!["base"]!;
        return player;
    }

    static void Damage(string file, string accident)
    {
        byte[] content = File.ReadAllBytes(file);
        if (accident == "gone") File.Delete(file);
        else File.WriteAllBytes(file, accident switch
        {
            "emptied" => [],
            "cut" => content[..(content.Length / 2)],
            "overwritten" => [.. content.Select(_ => (byte)'x')],
            "a letter changed" => ChangeLetter(content),
            _ => [.. content[..8192], .. new byte[4096], .. content[12288..]]
        });
    }

    /// <summary>In the name of a column. Pages no longer in use may hold it, too.</summary>
    static byte[] ChangeLetter(byte[] content)
    {
        byte[] column = Encoding.ASCII.GetBytes("xldqjyz INTEGER");
        for (int at = 0; content.AsSpan(at).IndexOf(column) is >= 0 and var next; at += next + 1) content[at + next]++;
        return content;
    }
}
