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
        _town = new TownHall(folder, clock);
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
            if (HttpMethods.IsGet(context.Request.Method)) await Saves.Fetch(context, _town.Database);
            else if (context.Request.Path == Saves.UploadPath) await Routes.Send(context, await Saves.Store(context, _routes.CallOf(context, new Fields(""))));
            else await _routes.Answer(context);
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

    public void Dispose() => _town.Dispose();
}
