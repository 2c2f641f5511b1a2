using System.Buffers;
using System.Text.Json;
using Microsoft.AspNetCore.Http.Features;

namespace Lanting.TownServer;

/// <summary>The saved towns. The newest one of each player is handed out, the nine before it are kept for bad days.</summary>
static class Saves
{
    const int Kept = 10;
    const int LargestSave = 64 * 1024 * 1024;

    /// <summary>Uploads up to this size share their memory. Beyond it they pass through a file.</summary>
    const int LargestInMemory = 1024 * 1024;

    const string FilePath = "/Api/Home/File/";

    public const string UploadPath = "/Api/Home/Upload";

    public static void AddTo(Routes routes) => routes.Add("/Api/Home/Down", Find);

    /// <summary>Tells where to fetch a player's town. Everybody may ask: friends come to look.</summary>
    static Answer Find(Call call)
    {
        int player = call.Player();
        long save = call.Database.Number($"SELECT id FROM saves WHERE player = {player} ORDER BY id DESC LIMIT 1");
        return save > 0 ? Answer.Of($"{call.Address}{FilePath}{save}") : new Answer(2, call.Say("server.no_town"), "");
    }

    public static async Task Fetch(HttpContext context, Database database)
    {
        string path = context.Request.Path.Value!;
        bool isSave = path.StartsWith(FilePath, StringComparison.Ordinal) & long.TryParse(Path.GetFileName(path), out long save);
        byte[]? content = isSave ? database.Bytes($"SELECT content FROM saves WHERE id = {save}") : null;
        if (content == null)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        context.Response.ContentType = "application/octet-stream";
        context.Response.ContentLength = content.Length;
        await context.Response.Body.WriteAsync(content);
    }

    /// <summary>A refusal ends the game of whoever gets it, so only a forged token or a file that is no town is refused.</summary>
    public static async Task<Answer> Store(HttpContext context, Call call)
    {
        context.Features.Get<IHttpMaxRequestBodySizeFeature>()!.MaxRequestBodySize = LargestSave;
        (int player, string token, ReadOnlyMemory<byte> content) = await (context.Request.HasJsonContentType() ? ReadSealed(context.Request) : ReadForm(context.Request));
        if (!Accounts.Knows(call.Database, token, player)) return call.Refuse("server.forged");
        return SaveFormat.IsSave(content.Span) ? call.Database.Transaction(() => Keep(call.Database, player, content)) : call.Refuse("server.no_save");
    }

    static async Task<(int, string, ReadOnlyMemory<byte>)> ReadForm(HttpRequest request)
    {
        FormOptions whole = new() { MultipartBodyLengthLimit = LargestSave, MemoryBufferThreshold = LargestInMemory };
        IFormCollection form = await request.ReadFormAsync(whole);
        if (!int.TryParse(form["userid"].FirstOrDefault(), out int player) || form.Files.GetFile("file") is not { } file)
            throw new BadRequestException("An upload has a player and a file.");
        IMemoryOwner<byte> room = MemoryPool<byte>.Shared.Rent((int)file.Length);
        request.HttpContext.Response.RegisterForDispose(room);
        Memory<byte> content = room.Memory[..(int)file.Length];
        await using (Stream stream = file.OpenReadStream()) await stream.ReadExactlyAsync(content);
        return (player, form["token"].FirstOrDefault() ?? "", content);
    }

    /// <summary>The older way to upload.</summary>
    static async Task<(int, string, ReadOnlyMemory<byte>)> ReadSealed(HttpRequest request)
    {
        try
        {
            using JsonDocument body = await JsonDocument.ParseAsync(request.Body);
            JsonElement upload = body.RootElement;
            return (upload.GetProperty("userid").GetInt32(), upload.GetProperty("token").GetString() ?? "", Envelope.OpenFile(upload.GetProperty("file").GetString() ?? ""));
        }
        catch (Exception error) when (Envelope.IsSpoilt(error))
        {
            throw new BadRequestException("The upload can't be opened.");
        }
    }

    public static byte[]? Newest(Database database, int player) =>
        database.Bytes($"SELECT content FROM saves WHERE player = {player} ORDER BY id DESC LIMIT 1");

    /// <summary>To be called in a transaction: the save is written in two steps.</summary>
    public static Answer Keep(Database database, int player, ReadOnlyMemory<byte> content)
    {
        long save = database.Number($"INSERT INTO saves (player, content) VALUES ({player}, zeroblob({content.Length})) RETURNING id");
        database.Fill("saves", "content", save, content.Span);
        database.Run($"DELETE FROM saves WHERE player = {player} AND id NOT IN (SELECT id FROM saves WHERE player = {player} ORDER BY id DESC LIMIT {Kept})");
        return Answer.Done;
    }
}
