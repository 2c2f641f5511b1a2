using System.Text.Json;

namespace Lanting;

/// <summary>One place on a board.</summary>
public sealed class PaiHangEntity(JsonElement row, string value)
{
    public int ph_rank { get; } = row.Int("ranking");
    public int ph_uId { get; } = row.Int("id");
    public string ph_uName { get; } = row.Int("id") == UserInfo.userID ? NewcomerName.AtHome(row.Text("name")) : NewcomerName.InOwnLanguage(row.Text("name"));
    public int ph_uIcon { get; } = row.Int("icon");
    public int ph_uLevel { get; } = row.Int("level");

    /// <summary>What the board ranks by.</summary>
    public string ph_content { get; } = row.Text(value);
    public Reward Reward { get; } = row.Member("reward").Reward();
}

/// <summary>A board as it was seen last.</summary>
public sealed class RankingBoard(string path, string value)
{
    public string Path => path;

    /// <summary>From which day to which it runs.</summary>
    public string Time { get; private set; } = "";

    /// <summary>The player's own, also when he is too far down for the list; 0 while nobody knows it.</summary>
    public int OwnPlace { get; private set; }
    public List<PaiHangEntity> Rows { get; private set; } = [];

    internal void Fill(JsonElement board)
    {
        Rows = [.. board.List("list").Select(row => new PaiHangEntity(row, value))];
        (Time, OwnPlace) = (board.Text("activity_time"), board.List("own").FirstOrDefault().Int("ranking"));
    }
}
