namespace Lanting.TownServer;

/// <summary>Everything that reaches the town's address: saved towns come and go whole, all else arrives in envelopes.</summary>
sealed class Gate : IDisposable
{
    readonly TownHall _town;
    readonly Routes _routes;
    readonly Action<string> _log;

    public Gate(string folder, Func<DateTime>? clock, Action<string> log)
    {
        _log = log;
        _town = new TownHall(folder, clock, log);
        _town.Database.Transaction(() => Neighbours.Settle(_town.Database));
        _routes = new Routes(_town);
        Accounts.AddTo(_routes);
        Profiles.AddTo(_routes);
        PostOffice.AddTo(_routes);
        Friends.AddTo(_routes);
        Rankings.AddTo(_routes);
        Bank.AddTo(_routes);
        Activities.AddTo(_routes);
        Saves.AddTo(_routes);
        Closed.AddTo(_routes);
    }

    public async Task Answer(HttpContext context)
    {
        context.Response.Headers.Date = _town.UtcNow.ToString("r");
        try
        {
            if (HttpMethods.IsHead(context.Request.Method)) return;
            if (!FindVisitor(context.Request, out int visitor)) context.Response.StatusCode = StatusCodes.Status401Unauthorized;
            else if (HttpMethods.IsGet(context.Request.Method)) await Saves.Fetch(context, _town);
            else if (visitor > 0 && context.Request.Path == Saves.UploadPath) await Routes.Send(context, await Saves.Store(context, _routes.CallOf(context, new Fields(""), visitor)));
            else await _routes.Answer(context, visitor);
        }
        catch (StrangerException error)
        {
            Fail(StatusCodes.Status403Forbidden, error.Message);
        }
        catch (Exception error) when (error is BadRequestException or BadHttpRequestException or InvalidDataException)
        {
            Fail(StatusCodes.Status400BadRequest, error.Message);
        }
        catch (Exception error) when (!context.RequestAborted.IsCancellationRequested)
        {
            Fail(StatusCodes.Status500InternalServerError, error.ToString());
        }

        void Fail(int status, string reason)
        {
            _log($"{context.Request.Path}: {reason}");
            if (!context.Response.HasStarted) context.Response.StatusCode = status;
        }
    }

    public (string Name, string Secret)? Readmit() => _town.Database.Transaction(() => Accounts.Readmit(_town.Database));

    /// <summary>A player's own address begins with his key. Nothing after this sees it, the log least of all.</summary>
    /// <returns>False for a key that opens nothing.</returns>
    bool FindVisitor(HttpRequest request, out int visitor)
    {
        visitor = 0;
        string path = request.Path.Value!;
        int end = path.IndexOf('/', 1);
        if (end < 0 || path.StartsWith("/Api/", StringComparison.Ordinal)) return true;
        (request.PathBase, request.Path) = (path[..end], path[end..]);
        visitor = Keys.OwnerOf(_town.Database, path[1..end]);
        return visitor > 0;
    }

    public void Dispose() => _town.Dispose();
}
