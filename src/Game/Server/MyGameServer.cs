using System.Text.Json;
using Lanting.TownServer;

namespace Lanting;

/// <summary>
/// The client of the game's server. Each request has its own callback: 1 for yes, 0 for a refusal whose reason is
/// <see cref="errorMsg"/>, 2 for the second answer that some have. Without an answer nothing is called; screens that wait
/// bring their own patience.
/// </summary>
public static partial class MyGameServer
{
    const float TimeoutSeconds = 5, Day = 24 * 3600;

    static int _underWay;

    static MyGameServer() => Statics.OnReset(Reset);

    /// <summary>Accounts, the list of servers and the agreements.</summary>
    public static string serverLogin => HomeServer.Address;

    /// <summary>The player's own address at the chosen game server, where everything else goes; empty until one is chosen. Whoever knows it acts in his name.</summary>
    public static string serverUrl { get; set; } = "";

    /// <summary>What the server said last. Read it inside the callback.</summary>
    public static string errorMsg { get; private set; } = "";

    /// <summary>The server has answered the last question, whatever the answer.</summary>
    public static bool IsReachable { get; private set; } = true;

    /// <summary>The own server is still thinking: nothing is lost, however long it takes.</summary>
    internal static bool IsThinking => !HomeServer.IsElsewhere && _underWay > 0;

    /// <summary>How long a call may take. Only a network loses calls.</summary>
    internal static float Limit(float seconds) => HomeServer.IsElsewhere ? seconds : Day;

    static string Me => $"userid={UserInfo.userID}";

    /// <param name="read">Takes the answer's values over and tells the outcome; none when only yes or no counts.</param>
    static void Ask(string path, string fields, Action<int>? answered = null, Func<ServerReply, int>? read = null, float seconds = TimeoutSeconds)
    {
        int player = UserInfo.userID;
        Send(serverUrl + path, fields, reply =>
        {
            if (player != UserInfo.userID) return; // whoever asked has gone
            int outcome = (read ?? YesOrNo)(reply);
            answered?.Invoke(outcome);
        }, seconds);
    }

    /// <summary>Reads the values of a yes; a refusal changes nothing.</summary>
    static Func<ServerReply, int> OnYes(Action<ServerReply> take) => reply =>
    {
        if (!reply.IsYes) return 0;
        take(reply);
        return 1;
    };

    static int YesOrNo(ServerReply reply) => reply.IsYes ? 1 : 0;

    /// <summary>
    /// The one place that tells the server's word from whatever else comes back: on a strange line it may be somebody's log-in page.
    /// That is no answer.
    /// </summary>
    internal static ServerReply? Read(HttpCall call)
    {
        ServerReply? reply = call.Status == 0 ? null : ServerReply.Parse(call.Text, call.IsOk);
        IsReachable = reply != null;
        return reply;
    }

    static void Send(string url, string fields, Action<ServerReply> take, float seconds = TimeoutSeconds) => Post(url, fields, seconds).Then(call =>
    {
        if (Read(call) is not { IsFailure: false } reply)
        {
            Log.Warn($"{url[url.IndexOf("/Api/", StringComparison.Ordinal)..]}: {call.Error}"); // before that stands the player's key
            return;
        }
        errorMsg = reply.Message;
        take(reply);
    });

    static HttpCall Post(string url, string fields, float seconds = TimeoutSeconds)
    {
        byte[] body = fields == "" ? [] : JsonSerializer.SerializeToUtf8Bytes(new Dictionary<string, string> { ["parameter"] = Envelope.Seal(fields) });
        _underWay++;
        return Http.Post(url, body, "application/json;charset=utf-8", new Dictionary<string, string>
        {
            [Envelope.ClearanceHeader] = Envelope.Clearance,
            ["Accept-Language"] = Localization.CurrentCulture?.Names[0] ?? ""
        }, Limit(seconds)).Then(_ => _underWay--);
    }

    static void Reset()
    {
        (serverUrl, errorMsg, IsReachable) = ("", "", true);
        ForgetAccount();
        ForgetTown();
        ForgetPeople();
        ForgetEvents();
        touQuNum = _underWay = 0;
    }
}
