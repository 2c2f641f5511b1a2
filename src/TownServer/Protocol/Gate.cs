namespace Lanting.TownServer;

/// <summary>Everything that reaches the town's address: saved towns come and go whole, all else arrives in envelopes.</summary>
sealed class Gate : IDisposable
{
    /// <summary>Of a path that anybody may have thought up.</summary>
    const int MostLogged = 80;

    readonly TownHall _town;
    readonly Routes _routes;
    readonly Action<string> _log;

    public Gate(string folder, Func<DateTime>? clock, Action<string> log)
    {
        _log = log;
        _town = new TownHall(folder, clock, log);
        Calendar.Follow(_town);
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

    public Brake Brake => _town.Brake;

    public async Task Answer(HttpContext context)
    {
        context.Response.Headers.Date = _town.UtcNow.ToString("r");
        try
        {
            if (HttpMethods.IsHead(context.Request.Method)) return;
            int visitor = FindVisitor(context.Request);
            if (HttpMethods.IsGet(context.Request.Method)) await Saves.Fetch(context, _town);
            else if (visitor > 0 && context.Request.Path == Saves.UploadPath) await Routes.Send(context, await Saves.Store(context, _routes.CallOf(context, new Fields(""), visitor)));
            else await _routes.Answer(context, visitor);
        }
        catch (BadRequestException error)
        {
            await Fail(error.Status, error.Message);
        }
        catch (Exception error) when (error is BadHttpRequestException or InvalidDataException)
        {
            await Fail(StatusCodes.Status400BadRequest, error.Message);
        }
        catch (Exception error) when (!context.RequestAborted.IsCancellationRequested)
        {
            await Fail(StatusCodes.Status500InternalServerError, error.ToString());
        }

        // A game on the other side of a hotel's log-in page knows by the answer's form that it has come from here.
        async Task Fail(int status, string reason)
        {
            _log($"{string.Concat(context.Request.Path.Value!.Where(letter => !char.IsControl(letter)).Take(MostLogged))}: {reason}");
            if (context.Response.HasStarted) return;
            context.Response.StatusCode = status;
            await Routes.Send(context, new Answer(TownServer.Answer.Failure));
        }
    }

    /// <summary>For what the game that holds the folder asks without a request.</summary>
    Call OwnCall => new(_town, new Fields(""), Visitor: 0, From: null, Language: "", Address: "");

    public (int Channel, string Name, string Secret)? Readmit(Func<int, string, bool> isPreferred) => _town.Database.Transaction(() => Accounts.Readmit(_town.Database, isPreferred));

    public void Admit(string name, string key) => _town.Database.Transaction(() => Accounts.Admit(OwnCall, name, key));

    public bool IsKnown(string name) => _town.Database.Transaction(() => Accounts.IsKnown(OwnCall, name));

    public void AddDays(int days) => _town.Database.Transaction(() => Savings.AddDays(_town, days));

    /// <summary>A player's own address begins with his key. Nothing after this sees it, the log least of all.</summary>
    /// <returns>Whose it is, 0 at the town's own address.</returns>
    int FindVisitor(HttpRequest request)
    {
        string path = request.Path.Value!;
        int end = path.IndexOf('/', 1);
        if (end < 0 || path.StartsWith("/Api/", StringComparison.Ordinal)) return 0;
        (request.PathBase, request.Path) = (path[..end], path[end..]);
        int visitor = Keys.OwnerOf(_town.Database, path[1..end]);
        return visitor > 0 ? visitor : throw new BadRequestException("This key opens nothing.", StatusCodes.Status401Unauthorized);
    }

    public void Dispose() => _town.Dispose();
}
