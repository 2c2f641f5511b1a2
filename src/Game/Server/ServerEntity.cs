using System.Text.Json;

namespace Lanting;

/// <summary>One game server of the server list.</summary>
public sealed record ServerEntity(int server_id, string server_name, string server_url, int server_state, int server_open)
{
    const int Open = 2;

    public ServerEntity(JsonElement row) : this(row.Int("id"), row.Text("name"), row.Text("url"), row.Int("state"), row.Int("open")) { }

    /// <summary>Closed ones are being looked after and can't be chosen.</summary>
    public bool IsOpen => server_open == Open;
}
