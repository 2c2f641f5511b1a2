using System.Globalization;
using System.Net;
using System.Text.Json.Nodes;

namespace Lanting.TownServer;

/// <summary>An answer: code 1 is yes, 2 a second kind of yes or no that some requests have, 0 a refusal with its reason.</summary>
sealed record Answer(int Code, string Message = "", JsonNode? Data = null, JsonNode? Info = null)
{
    /// <summary>The request made no sense, or the town is in trouble. The status tells which.</summary>
    public const int Failure = -1;

    public static readonly Answer Done = new(1);

    public static Answer Of(JsonNode data) => new(1, Data: data);

    /// <summary>Lists of people and boards answer an empty text instead of an empty list.</summary>
    public static Answer People(JsonArray rows) => Of(rows.Count > 0 ? rows : "");
}

/// <summary>One request on its way through the town: who asks for what, in which language, and at which address he knows us.</summary>
/// <param name="Visitor">Whose address the request came to; 0 for the town's own.</param>
sealed record Call(TownHall Town, Fields Fields, int Visitor, IPAddress? From, string Language, string Address)
{
    public Database Database => Town.Database;

    /// <summary>Who asks. The number travels with the fields, too, and must be his.</summary>
    public int Player(string field = "userid") => Fields.Number(field, 1, int.MaxValue) == Visitor ? Visitor
        : throw new BadRequestException("This is another player's business.", StatusCodes.Status403Forbidden);

    /// <summary>Any player who exists.</summary>
    public int Anybody(string field)
    {
        int id = Fields.Number(field, 1, int.MaxValue);
        return Database.Number($"SELECT 1 FROM players WHERE id = {id}") == 1 ? id : throw new BadRequestException($"There is no player {id}.");
    }

    public string Say(string key) => Texts.Get(key, Language);
    public string SayWhen(string time) => TownHall.Tell(time, Say("server.moment"));
    public string SayDay(int day) => DateOnly.FromDayNumber(day).ToString(Say("server.day"), CultureInfo.InvariantCulture);

    public Answer Refuse(string key, int code = 0) => new(code, Say(key));

    /// <summary>Neighbours and their guilds go by the names that the asker's language has for them.</summary>
    public JsonArray Named(JsonArray people)
    {
        foreach (JsonNode? person in people) Named((JsonObject)person!);
        return people;
    }

    public JsonObject Named(JsonObject person)
    {
        foreach (string field in (string[])["name", "commerce"])
            if (person[field]?.GetValue<string>() is { } name && name.StartsWith("neighbour.")) person[field] = Say(name);
        return person;
    }
}
