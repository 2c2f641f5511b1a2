using System.Text.Json;

namespace Lanting;

/// <summary>What a letter, a place on a board or a gift code brings. Materials and pieces are a kind, from 0, and a count.</summary>
public sealed record ServerReward(int Cash, int Gold, int SilverKeys, int GoldKeys, (int Kind, int Count) Material, (int Kind, int Count) Piece, string GoodsId)
{
    /// <summary>In rewards "jps" are silver keys and "yps" gold keys, the other way round than in the profile.</summary>
    public ServerReward(JsonElement reward) : this(
        reward.Int("cf"), reward.Int("moyu"), reward.Int("jps"), reward.Int("yps"), reward.Pair("xlcl"), reward.Pair("equip"), reward.Text("goods_id")) { }
}
