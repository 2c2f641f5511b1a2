namespace Lanting;

/// <summary>Decides what becomes of a town that has come from the server. Nothing is replaced before all of it has been read.</summary>
static class TownArrival
{
    public const int Failed = 0, Ready = 1, None = 2, Spoilt = 3;

    /// <summary>A stranger may have made it as large as he could: it is read aside, and only up to what a town can be.</summary>
    public static IEnumerator TakeFriend(int player, byte[]? save, Action<int> done)
    {
        if (save == null)
        {
            Const.lixianshouyi = false;
            done(None);
            yield break;
        }
        Task reading = Task.Run(() =>
        {
            if (save.Length > Storage.LargestFriendFile) throw new InvalidDataException("It is larger than a town can be.");
            Storage.Tree(save, SaveReader.MostFriendValues);
            Files.Replace(MyGameServer.GetFriendPath(player), save);
        });
        yield return Wait.For(reading);
        if (reading.Exception is { } error) Log.Warn($"The town of player {player} can't be read: {error.InnerException!.Message}");
        done(reading.IsCompletedSuccessfully ? Ready : Spoilt);
    }

    /// <summary>
    /// Of the player's own town the later state stands, and only where it went on at two computers the server's. A town that never
    /// reached the server is still a town. Without any, the player begins anew, and settings of whoever played before end.
    /// </summary>
    public static int TakeOwn(TownDownload town)
    {
        try
        {
            return TakeOwn(town.Save);
        }
        catch (Exception error)
        {
            Log.Warn($"The player's town can't be read: {error}");
            return Failed;
        }
    }

    static int TakeOwn(byte[]? save)
    {
        TownStamp? there = save == null ? null : TownStamp.Of(Storage.Tree(save));
        ServerPurse.HasTown = save != null;
        Kinship? kinship = null;
        if (FindHere() is { } here)
        {
            kinship = there == null ? Kinship.Later : here.Stamp.To(there);
            if (kinship is Kinship.Same or Kinship.Later)
            {
                if (here.Copy != null) StorageController.Replace(here.Copy);
                MyGameServer.IsTownFromHere = true;
                return Ready;
            }
        }
        MyGameServer.IsTownFromHere = false;
        if (save == null)
        {
            Const.lixianshouyi = false;
            PlayerStore.ClearShared();
        }
        StorageController.Replace(save);
        if (kinship == Kinship.Apart) StorageController.Tell(SaveNews.Elsewhere(there!.Changed));
        return save == null ? None : Ready;
    }

    public static bool LiesHere(string account) =>
        StorageController.Stamp?.Account == account || new SaveCopies(StorageController.StoragePath).All.Exists(copy => copy.Owner == account);

    /// <summary>The player's town on this machine: the open one, or the newest copy when somebody else has played since.</summary>
    static (TownStamp Stamp, byte[]? Copy)? FindHere()
    {
        StorageController.Finish();
        if (StorageController.Stamp is { } open && open.IsOf(UserInfo.userID, UserInfo.Account)) return (open, null);
        foreach (SaveCopy copy in new SaveCopies(StorageController.StoragePath).All)
            if (copy.Owner == UserInfo.Account && SaveCopies.Read(copy) is { } save && TownStamp.Of(Storage.Tree(save)) is { } stamp) return (stamp, save);
        return null;
    }
}
