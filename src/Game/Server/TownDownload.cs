namespace Lanting;

/// <summary>One player's town on its way from the server: first its address, then the file. Nothing is replaced before all of it has been read.</summary>
sealed class TownDownload(string server, int player, Action<int> answered)
{
    const int Failed = 0, Ready = 1, None = 2;
    const float FileSeconds = 30;

    bool IsOwn => player == UserInfo.userID;

    public void Start(HttpCall address) => address.Then(call => Answer(call, _ =>
    {
        MyGameServer.IsTownFromHere = false;
        ServerReply reply = new(call.Text);
        if (reply.Code == 2) return TakeNone();
        string url = reply.IsYes ? reply.Data.ToString() : throw new InvalidDataException(reply.Message);
        if (!url.StartsWith(server + "/", StringComparison.Ordinal)) throw new InvalidDataException($"{url} is not an address of {server}.");
        Http.Get(url, FileSeconds).Then(file => Answer(file, TakeFile));
        return null;
    }));

    int? TakeFile(HttpCall file)
    {
        if (!IsOwn)
        {
            SaveReader.Read(file.Bytes);
            Files.Replace(MyGameServer.GetFriendPath(player), file.Bytes);
        }
        else if (IsNewer(file.Bytes)) StorageController.Replace(file.Bytes);
        else return KeepTownHere();
        return Ready;
    }

    /// <summary>Of two towns of the same moment the one on this machine knows more: the game went on after the upload.</summary>
    bool IsNewer(byte[] town) => LastChangeHere() is var here && (here == default || TownOwner.LastChange(town, player) > here);

    /// <summary>A town that never reached the server is still a town. Otherwise the player begins anew, and settings of whoever played before end.</summary>
    int? TakeNone()
    {
        Const.lixianshouyi = false;
        if (!IsOwn) return None;
        if (LastChangeHere() != default) return KeepTownHere();
        PlayerStore.ClearShared();
        StorageController.Replace(null);
        return None;
    }

    static int KeepTownHere()
    {
        MyGameServer.IsTownFromHere = true;
        return Ready;
    }

    DateTime LastChangeHere()
    {
        StorageController.Finish();
        string own = StorageController.OwnPath;
        try
        {
            return File.Exists(own) ? TownOwner.LastChange(File.ReadAllBytes(own), player) : default;
        }
        catch (Exception error)
        {
            Log.Warn($"The town on this machine can't be read: {error.Message}");
            return default;
        }
    }

    void Answer(HttpCall call, Func<HttpCall, int?> take)
    {
        int? outcome = Failed;
        try
        {
            if (call.IsOk) outcome = take(call);
            else Log.Warn($"The town of player {player} can't be had: {call.Error}");
        }
        catch (Exception error)
        {
            Log.Warn($"The town of player {player} can't be had: {error}");
        }
        if (outcome is { } known) answered(known);
    }
}
