using System.Text.Json.Nodes;

namespace Lanting.TownServer;

/// <summary>Requests from a game that had thieves and jails. Lanting has neither, and says so politely.</summary>
static class Closed
{
    public static void AddTo(Routes routes)
    {
        foreach (string list in (string[])["Prop", "GetPropFragment", "PrisonOwn", "PrisonFriend", "PrisonAll"])
            routes.Add("/Api/Home/" + list, _ => Answer.Of(new JsonArray()));
        foreach (string act in (string[])["SetPropFragment", "DelPrisonProp", "DelBads", "Steal"])
            routes.Add("/Api/Home/" + act, call => call.Refuse("server.no_such_service"));
    }
}
