namespace Lanting;

/// <summary>A player's newest town as the server has it.</summary>
/// <param name="Number">Later towns have higher ones; 0 when there is none.</param>
sealed record TownDownload(long Number, byte[]? Save)
{
    const float FileSeconds = 30;

    /// <summary>Asks where the file lies, then fetches it. Without an answer that makes sense the listener gets nothing.</summary>
    /// <param name="known">A town that isn't newer than this one comes without its save.</param>
    public static void Start(int player, HttpCall address, Action<TownDownload?> done, long known = -1)
    {
        Answer(address, call =>
        {
            if (MyGameServer.Read(call) is not { Code: 1 or 2 } reply) throw new InvalidDataException("There is no word from the server.");
            long number = reply.Info.Long("base");
            if (reply.Code == 2 || number <= known)
            {
                done(new TownDownload(number, null));
                return;
            }
            Answer(Http.Get(reply.Data.ToString(), MyGameServer.Limit(FileSeconds)), file => done(new TownDownload(number, file.Bytes)));
        });

        void Answer(HttpCall call, Action<HttpCall> take) => call.Then(call =>
        {
            string trouble = call.Error;
            try
            {
                if (call.IsOk)
                {
                    take(call);
                    return;
                }
            }
            catch (Exception error)
            {
                trouble = error.ToString();
            }
            Log.Warn($"The town of player {player} can't be had: {trouble}");
            done(null);
        });
    }
}
