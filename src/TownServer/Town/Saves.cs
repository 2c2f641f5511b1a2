using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http.Features;

namespace Lanting.TownServer;

/// <summary>
/// The saved towns. The newest one of each player is handed out, the nine before it are kept for bad days. Each has a number,
/// later ones a higher one; an upload tells the number of the town it continues, so that an older one never takes a newer one's place.
/// </summary>
static class Saves
{
    const int Kept = 10;

    /// <summary>A large town has a few hundred kilobytes.</summary>
    const int LargestSave = 16 * 1024 * 1024;

    /// <summary>What is larger waits in a file, not in memory.</summary>
    const int LargestInMemory = 256 * 1024;

    const string FilePath = "/Api/Home/File/";

    public const string UploadPath = "/Api/Home/Upload";

    static readonly FormOptions Form = new()
    {
        MultipartBodyLengthLimit = LargestSave, MemoryBufferThreshold = LargestInMemory, ValueLengthLimit = 200, ValueCountLimit = 16
    };

    /// <summary>The older way to upload needs memory for the whole town, several times over: one after the other.</summary>
    static readonly SemaphoreSlim Sealed = new(1);

    public static void AddTo(Routes routes) => routes.Add("/Api/Home/Down", Find);

    /// <summary>Tells where to fetch a player's town. Everybody may ask: friends come to look.</summary>
    static Answer Find(Call call)
    {
        int player = call.Anybody("userid");
        // One that was spoilt on the disk gives way to the town before it, and still counts as the newest for the next upload.
        long save = call.Database.Rows($"SELECT id FROM saves WHERE player = {player} ORDER BY id DESC").Select(row => row!["id"]!.GetValue<long>())
            .FirstOrDefault(id => SaveFormat.IsSave(new MemoryStream(call.Database.Bytes($"SELECT content FROM saves WHERE id = {id}")!)));
        return save > 0
            ? new Answer(1, Data: $"{call.Address}{FilePath}{save}.{Seal(call.Town, save)}", Info: Number(NewestNumber(call.Database, player)))
            : new Answer(2, call.Say("server.no_town"), "", Number(0));
    }

    public static async Task Fetch(HttpContext context, TownHall town)
    {
        string path = context.Request.Path.Value!;
        byte[]? content = path.StartsWith(FilePath, StringComparison.Ordinal) && path[FilePath.Length..].Split('.') is [var number, var seal]
            && long.TryParse(number, out long save) && seal == Seal(town, save) ? town.Database.Bytes($"SELECT content FROM saves WHERE id = {save}") : null;
        if (content == null)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        context.Response.ContentType = "application/octet-stream";
        context.Response.ContentLength = content.Length;
        await context.Response.Body.WriteAsync(content);
    }

    /// <summary>
    /// A refusal (code 0) ends the game of whoever gets it, so only a forged token or a file that is no town is refused. Code 2 ends
    /// nothing: it tells the number of a newer town, which somebody has sent from elsewhere.
    /// </summary>
    public static async Task<Answer> Store(HttpContext context, Call call)
    {
        context.Features.Get<IHttpMaxRequestBodySizeFeature>()!.MaxRequestBodySize = 2 * LargestSave;
        if (context.Request.HasJsonContentType()) return await StoreSealed(context.Request, call);
        if (!context.Request.HasFormContentType) throw new BadRequestException("An upload is a form.");
        IFormCollection form;
        try
        {
            form = await context.Request.ReadFormAsync(Form);
        }
        catch (IOException error)
        {
            throw new BadRequestException($"The form is broken: {error.Message}");
        }
        if (form.Files.GetFile("file") is not { } file) throw new BadRequestException("An upload has a file.");
        long origin = long.MaxValue;
        if (form.TryGetValue("base", out var given) && !long.TryParse(given, out origin)) throw new BadRequestException("'base' is no number.");
        await using Stream town = file.OpenReadStream();
        return Store(call, form["userid"].FirstOrDefault(), form["token"].FirstOrDefault(), town, origin);
    }

    static async Task<Answer> StoreSealed(HttpRequest request, Call call)
    {
        request.EnableBuffering(LargestInMemory, 2 * LargestSave);
        await request.Body.CopyToAsync(Stream.Null);
        request.Body.Position = 0;
        await Sealed.WaitAsync();
        try
        {
            using JsonDocument body = await JsonDocument.ParseAsync(request.Body);
            JsonElement upload = body.RootElement;
            using MemoryStream town = new(Envelope.OpenFile(upload.GetProperty("file").GetString() ?? ""));
            return Store(call, upload.GetProperty("userid").ToString(), upload.GetProperty("token").GetString(), town, long.MaxValue);
        }
        catch (Exception error) when (Envelope.IsSpoilt(error))
        {
            throw new BadRequestException("The upload can't be opened.");
        }
        finally
        {
            Sealed.Release();
        }
    }

    /// <param name="origin">The number of the town that this one continues.</param>
    static Answer Store(Call call, string? player, string? token, Stream town, long origin)
    {
        if (player != call.Visitor.ToString() || Accounts.SittingOf(call.Database, call.Visitor, token ?? "") is not (> 0 and var sitting)) return call.Refuse("server.forged");
        if (!SaveFormat.IsSave(town)) return call.Refuse("server.no_save");
        town.Position = 0;
        return call.Database.Transaction(() =>
        {
            // The answer to an upload may get lost: what came from the same sitting is no news to it.
            long newest = NewestNumber(call.Database, call.Visitor);
            if (newest > Math.Max(origin, call.Database.Number($"SELECT save FROM sittings WHERE id = {sitting}")))
                return new Answer(2, call.Say("server.newer_town"), Info: Number(newest));
            long save = Keep(call.Database, call.Visitor, town);
            call.Database.Run($"UPDATE sittings SET save = {save} WHERE id = {sitting}");
            return new Answer(1, Info: Number(save));
        });
    }

    public static byte[]? Newest(Database database, int player) =>
        database.Bytes($"SELECT content FROM saves WHERE player = {player} ORDER BY id DESC LIMIT 1");

    /// <summary>To be called in a transaction: the save is written in two steps.</summary>
    /// <returns>Its number.</returns>
    public static long Keep(Database database, int player, Stream town)
    {
        long save = database.Number($"INSERT INTO saves (player, content) VALUES ({player}, zeroblob({town.Length})) RETURNING id");
        database.Fill("saves", "content", save, town);
        database.Run($"DELETE FROM saves WHERE player = {player} AND id NOT IN (SELECT id FROM saves WHERE player = {player} ORDER BY id DESC LIMIT {Kept})");
        return save;
    }

    static long NewestNumber(Database database, int player) => database.Number($"SELECT id FROM saves WHERE player = {player} ORDER BY id DESC LIMIT 1");

    static JsonObject Number(long save) => new() { ["base"] = save };

    /// <summary>Makes an address that only the town can have given.</summary>
    static string Seal(TownHall town, long save) => Convert.ToHexStringLower(HMACSHA256.HashData(town.FileKey, BitConverter.GetBytes(save)));
}
