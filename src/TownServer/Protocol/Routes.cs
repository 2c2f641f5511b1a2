using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lanting.TownServer;

/// <summary>Opens the envelope of a request, leads it to the office that answers its path, and sends the answer back.</summary>
sealed class Routes(TownHall town)
{
    const int LongestRequest = 64 * 1024;

    static readonly JsonWriterOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly Dictionary<string, Func<Call, Answer>> _offices = [];

    /// <summary>An office works in one transaction: what it answers has been written down.</summary>
    public void Add(string path, Func<Call, Answer> office) => _offices.Add(path, call => call.Database.Transaction(() => office(call)));

    /// <summary>For work that takes its time and opens transactions of its own.</summary>
    public void AddSlow(string path, Func<Call, Answer> office) => _offices.Add(path, office);

    public async Task Answer(HttpContext context)
    {
        if (!_offices.TryGetValue(context.Request.Path, out Func<Call, Answer>? office))
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        if (context.Request.Headers[Envelope.ClearanceHeader] != Envelope.Clearance)
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }
        Fields fields = new(await ReadFields(context.Request));
        await Send(context, office(CallOf(context, fields)));
    }

    public Call CallOf(HttpContext context, Fields fields) => new(
        town, fields, context.Request.Headers.AcceptLanguage.ToString(), $"{context.Request.Scheme}://{context.Request.Host}");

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
