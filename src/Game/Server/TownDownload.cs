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
        if (!url.StartsWith(server + "/", StringComparison.Ordinal)) throw new InvalidDataException("Its file lies on another server.");
        Http.Get(url, FileSeconds).Then(file => Answer(file, TakeFile));
        return null;
    }));

    int? TakeFile(HttpCall file)
    {
        if (!IsOwn)
        {
            SaveReader.Read(file.Bytes);
            Files.Replace(MyGameServer.GetFriendPath(player), file.Bytes);
            return Ready;
        }
        TownStamp? there = TownStamp.Of(SaveReader.Read(file.Bytes));
        if (FindHere() is not { } here) StorageController.Replace(file.Bytes);
        else if (there == null || here.Stamp.To(there) is Kinship.Same or Kinship.Later) return Keep(here);
        else
        {
            StorageController.Replace(file.Bytes);
            if (here.Stamp.To(there) == Kinship.Apart) StorageController.Tell(SaveNews.Elsewhere(there.Changed));
        }
        return Ready;
    }

    /// <summary>A town that never reached the server is still a town. Otherwise the player begins anew, and settings of whoever played before end.</summary>
    int? TakeNone()
    {
        Const.lixianshouyi = false;
        if (!IsOwn) return None;
        if (FindHere() is { } here) return Keep(here);
        PlayerStore.ClearShared();
        StorageController.Replace(null);
        return None;
    }

    static int Keep((TownStamp Stamp, byte[]? Copy) here)
    {
        if (here.Copy != null) StorageController.Replace(here.Copy);
        MyGameServer.IsTownFromHere = true;
        return Ready;
    }

    /// <summary>The player's town on this machine: the open one, or the newest copy when somebody else has played since.</summary>
    (TownStamp Stamp, byte[]? Copy)? FindHere()
    {
        StorageController.Finish();
        if (StorageController.Stamp is { } open && open.IsOf(player, UserInfo.Account)) return (open, null);
        foreach (SaveCopy copy in new SaveCopies(StorageController.StoragePath).All)
            if (copy.Owner == UserInfo.Account && SaveCopies.Read(copy) is { } save && TownStamp.Of(SaveReader.Read(save)) is { } stamp) return (stamp, save);
        return null;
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
