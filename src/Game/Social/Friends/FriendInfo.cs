using System.Text.Json;

namespace Lanting;

/// <summary>Another player as the game's server shows him.</summary>
public sealed class FriendInfo
{
    public FriendInfo() { }

    /// <param name="id">The member that holds the player's id.</param>
    /// <param name="friendId">The member with the id that answers to his request, and the end of a friendship, go by.</param>
    public FriendInfo(JsonElement row, string? id, string friendId)
    {
        if (id != null) _id = row.Int(id);
        friendID = row.Int(friendId);
        Fill(row);
    }

    public int _id { get; set; }
    public int friendID { get; set; }
    public string niCheng { get => NewcomerName.InOwnLanguage(field); private set; } = "";
    public int iconIndex { get; private set; }
    public int level { get; private set; }

    /// <summary>Cultivation rank.</summary>
    public int Level_xl { get; private set; }

    /// <summary>Worn equipment.</summary>
    public string Level_zb { get; private set; } = "";

    /// <summary>Guild.</summary>
    public string shangHuiName { get; private set; } = "";

    /// <summary>Cash.</summary>
    public long yuanBaoCount { get; private set; }
    public int likeCount { get; set; }

    /// <summary>Prosperity.</summary>
    public int fanRongDu { get; private set; }
    public int friendPoint { get; set; }

    /// <summary>2 while a present can be given today.</summary>
    public int Friend_give { get; init; }
    public int landUnlockNum { get; set; }

    public void Fill(JsonElement row)
    {
        (niCheng, iconIndex, level) = (row.Text("name"), row.Int("icon"), row.Int("level"));
        (Level_xl, Level_zb, shangHuiName) = (row.Int("xl_level"), row.Text("zb_level"), row.Text("commerce"));
        (yuanBaoCount, likeCount, fanRongDu, friendPoint) = (row.Long("cf"), row.Int("dz"), row.Int("frd"), row.Int("xyz"));
    }
}
