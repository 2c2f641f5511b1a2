using System.Text.Json;

namespace Lanting;

/// <summary>A letter from the player's box.</summary>
public sealed class EmailEntity(JsonElement row)
{
    public const int Message = 1, Present = 2, GoodsDelivery = 3;

    /// <summary>None for a letter of a kind that this game doesn't know: the others can still be read.</summary>
    public static EmailEntity? Read(JsonElement row)
    {
        try
        {
            return new EmailEntity(row);
        }
        catch (Exception error) when (error is KeyNotFoundException or InvalidOperationException or FormatException or OverflowException or IndexOutOfRangeException)
        {
            Log.Warn($"A letter can't be read: {error.Message}");
            return null;
        }
    }

    public int Type { get; } = row.Int("type");
    public int mailid { get; } = row.Int("id");
    public string email_tittle { get; } = row.Text("title");
    public string email_time { get; } = row.Text("time");

    /// <summary>Whose portrait belongs to it; 0 for a letter from the town, or from a server that doesn't tell.</summary>
    public int Icon { get; } = row.Int("icon");
    public string email_content { get; } = row.Text("content");
    public Reward Reward { get; } = row.Member("reward").Reward();

    /// <summary>What the shop delivers with it; none for most letters.</summary>
    public string GoodsId { get; } = row.Member("reward").Text("goods_id");

    /// <summary>Read, and received. A message has nothing to receive.</summary>
    public bool isYiDu { get; set; } = row.Int("read") == 2;
    public bool isLingQu { get; set; } = row.Int("type") == Message || row.Int("receive") == 1;

    /// <summary>It was thrown away at another computer.</summary>
    public bool IsGone { get; private set; }

    /// <summary>
    /// After a claim. Of a letter that the server refuses only the server knows what has become: it lists the latest, so one that it doesn't
    /// list may still be there.
    /// </summary>
    public void Settle(ClaimOutcome outcome, Action settled)
    {
        if (outcome == ClaimOutcome.Given) Finish(isThere: true);
        else MyGameServer.SetMailRead(mailid, known => Finish(known == 1));

        void Finish(bool isThere)
        {
            (isLingQu, isYiDu, IsGone) = (true, true, !isThere);
            settled();
        }
    }
}
