using System.Text.Json;

namespace Lanting;

/// <summary>What another player did while this one was away.</summary>
public sealed class LiXianInfoEntity(JsonElement row)
{
    public int lx_id { get; } = row.Int("useuserid");
    public string lx__name { get; } = row.Text("name");
    public int lx_icon { get; } = row.Int("icon");
    public int lx_level { get; } = row.Int("level");
    public int lx_xlLevel { get; } = row.Int("xl_level");
    public string lx__zb { get; } = row.Text("zb_level");
    public string lx__shangHui { get; } = row.Text("commerce");
    public string lx__tittle { get; } = row.Text("title");

    /// <summary>Set directly after the name.</summary>
    public string lx__content { get; } = row.Text("content");
    public string lx__time { get; } = row.Text("add_time");

    /// <summary>1: a courtesy to return, else a favour to do.</summary>
    public int lx_type { get; } = row.Int("type");
    public int lx_flag { get; } = row.Int("flag");
    public int lx_num { get; } = row.Int("num");
}
