namespace Lanting;

/// <summary>A changed value for the server.</summary>
/// <param name="Field">Names what the value belongs to, "islandsid" or "type"; none for the player himself.</param>
/// <param name="Answered">Hears of the answer; such a report is never replaced by a newer one.</param>
sealed record Report(int Player, string Path, string Value, string Field, int Of, Action<ServerReply>? Answered = null)
{
    /// <summary>The player's own address, which changes with the log-in.</summary>
    public string Url { get; } = MyGameServer.serverUrl + Path;

    /// <summary>What happens once has a number, under which the server may be told of it again.</summary>
    public string Claim { get; init; } = "";

    public bool Replaces => Answered == null;

    public string Fields => Field == "" ? $"userid={Player}&num={Value}" : $"userid={Player}&{Field}={Of}&num={Value}";

    public bool IsOfSameValue(Report other) => Replaces && (Player, Path, Field, Of) == (other.Player, other.Path, other.Field, other.Of);
}
