using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lanting.TownServer;

/// <summary>Opens the envelope of a request, leads it to the office that answers its path, and sends the answer back.</summary>
sealed class Routes(TownHall town)
{
    const int LongestRequest = 64 * 1024;

    static readonly JsonWriterOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly Dictionary<string, Func<Call, Task<Answer>>> _offices = [], _open = [];

    /// <summary>An office works in one transaction: what it answers has been written down. It serves players at their own addresses.</summary>
    public void Add(string path, Func<Call, Answer> office) => _offices.Add(path, call =>
    {
        Calendar.Follow(call.Town);
        return Task.FromResult(call.Database.Transaction(() => office(call)));
    });

    /// <summary>
    /// For what is given once. A game that never heard the answer asks again under the same number, in the field "claim", and hears it then.
    /// </summary>
    public void AddClaim(string path, Func<Call, Answer> office) => Add(path, call => Claims.Answer(call, office));

    /// <summary>For everybody who comes to the town's own address. Such an office takes its time and opens transactions of its own.</summary>
    public void AddOpen(string path, Func<Call, Task<Answer>> office) => _open.Add(path, office);

    public async Task Answer(HttpContext context, int visitor)
    {
        if (!(visitor == 0 ? _open : _offices).TryGetValue(context.Request.Path, out Func<Call, Task<Answer>>? office))
            throw _offices.ContainsKey(context.Request.Path) ? new BadRequestException("Nobody has logged in.", StatusCodes.Status401Unauthorized)
                : new BadRequestException("There is no such office.", StatusCodes.Status404NotFound);
        if (context.Request.Headers[Envelope.ClearanceHeader] != Envelope.Clearance) throw new BadRequestException("This is no game.", StatusCodes.Status403Forbidden);
        Fields fields = new(await ReadFields(context.Request));
        await Send(context, await office(CallOf(context, fields, visitor)));
    }

    public Call CallOf(HttpContext context, Fields fields, int visitor) => new(town, fields, visitor,
        context.Connection.RemoteIpAddress, context.Request.Headers.AcceptLanguage.ToString(), $"{context.Request.Scheme}://{context.Request.Host}{context.Request.PathBase}");

    public static async Task Send(HttpContext context, Answer answer)
    {
        context.Response.ContentType = "application/json;charset=utf-8";
        await using Utf8JsonWriter json = new(context.Response.BodyWriter, Readable);
        json.WriteStartObject();
        json.WriteNumber("code", answer.Code);
        json.WriteString("msg", answer.Message);
        WriteMember("data", answer.Data);
        WriteMember("info", answer.Info);
        json.WriteEndObject();

        void WriteMember(string name, JsonNode? value)
        {
            if (value == null) return;
            json.WritePropertyName(name);
            value.WriteTo(json);
        }
    }

    static async Task<string> ReadFields(HttpRequest request)
    {
        if (request.ContentLength is 0 or null) return "";
        if (request.ContentLength > LongestRequest) throw new BadRequestException("The request is too long.");
        try
        {
            using JsonDocument body = await JsonDocument.ParseAsync(request.Body);
            return Envelope.Open(body.RootElement.GetProperty("parameter").GetString() ?? "");
        }
        catch (Exception error) when (Envelope.IsSpoilt(error))
        {
            throw new BadRequestException("The envelope can't be opened.");
        }
    }
}
