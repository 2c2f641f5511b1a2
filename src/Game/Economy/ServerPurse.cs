namespace Lanting;

/// <summary>
/// The purse on a server without additions. Such a server may put something in while the player is away, and tells no more than sums.
/// So the town notes each sum first, and the server hears of it once it has that town: whichever town opens next knows all sums that are
/// the player's own doing, and what lies above them was added.
/// </summary>
static class ServerPurse
{
    const string StorageKey = "ServerPurse", ToldKey = "Told", NextKey = "Next";

    static readonly (string Currency, string Path, Func<long> Here)[] Sums =
    [
        (GameState.CashCurrency, "/Api/User/Wealth", () => UserInfo.yuanBaoCount), (GameState.GoldCurrency, "/Api/User/Moyu", () => UserInfo.moYuCount),
        (GameState.TokenCurrency, "/Api/User/Zpb", () => GameInfo.ZhuanPanBiNum), (GameState.GoldKeyCurrency, "/Api/User/Jps", () => GameInfo.GoldKeyNum),
        (GameState.SilverKeyCurrency, "/Api/User/Yps", () => GameInfo.SilverKeyNum), (GameState.FishingRodCurrency, "/Api/User/Yes", () => GameInfo.FishRodNum)
    ];

    /// <summary>What the server has, as far as it has said; none for our own server.</summary>
    static Currencies? _there;
    static bool _isTelling;

    static ServerPurse() => Statics.OnReset(() => (_there, _isTelling, IsLeaving, HasTown) = (null, false, false, false));

    /// <summary>No frame may follow: what the server hasn't heard by now it won't.</summary>
    public static bool IsLeaving { get; set; }

    /// <summary>A server that has no town of the player knows him anew: its newcomer's purse is no present.</summary>
    public static bool HasTown { private get; set; }

    /// <summary>For each server by itself: the town may go on at another one, and come back. Visitors' computers get the save, but no address in it.</summary>
    static StorageDictionary Storage => StorageController.GameRoot.GetStorageDict(StorageKey).GetStorageDict(TownStamp.AccountOf(0, MyGameServer.serverLogin));

    static Currencies Here => new(Sums.Select(sum => new Currency(sum.Currency, sum.Here())));

    /// <summary>The sums that the open town wants the server to know.</summary>
    public static Currencies? Next => _there == null ? null : Storage.GetModel(NextKey, node => new Currencies(node), null);

    /// <summary>The server hears of the value by <see cref="Tell"/> alone.</summary>
    public static bool Holds(string path) => _there != null && Array.Exists(Sums, sum => sum.Path == path);

    /// <summary>The profile has just been filled with the server's sums.</summary>
    public static void Read() => _there = MyGameServer.HasAdditions ? null : Here;

    /// <summary>The player enters the town.</summary>
    /// <returns>What the server has added; none when the town can't tell.</returns>
    public static Currencies? Open()
    {
        if (_there == null) return null;
        StorageDictionary storage = Storage;
        Currencies? added = null;
        if (HasTown && storage.GetModel(ToldKey, node => new Currencies(node), null) is { } told)
            added = new Currencies(Sums.Select(sum => new Currency(sum.Currency, Above(sum.Currency, told, Next ?? told))));
        storage.Set(ToldKey, _there);
        if (!_isTelling) storage.Remove(NextKey);
        return added;
    }

    /// <summary>Into the player's own save, once he has entered.</summary>
    public static void Serialize()
    {
        if (_there == null || _isTelling) return;
        if (IsLeaving) Storage.Remove(NextKey);
        else if (Next == null && Differing(Here).Length > 0) Storage.Set(NextKey, Here);
    }

    /// <param name="next">Of a town that the server has now.</param>
    public static void Tell(Currencies? next)
    {
        if (next == null || _there == null || _isTelling || Const.isVisting || next != Next) return;
        (int player, int left) = (UserInfo.userID, 0);
        Currencies before = _there, after = new(next);
        foreach (var (currency, path, _) in Differing(next))
        {
            left++;
            MyGameServer.TellSum(path, (long)next.GetValue(currency), isTaken =>
            {
                if (!isTaken) after.SetValue(currency, before.GetValue(currency));
                if (--left == 0) End();
            });
        }
        _isTelling = left > 0;

        void End()
        {
            _isTelling = false;
            if (!Whereabouts.IsHome(player) || Next == null) return; // the next upload tells it again
            _there = after;
            Storage.Set(ToldKey, after);
            Storage.Remove(NextKey);
            if (after == next && Differing(Here).Length > 0) StorageController.Save(); // what was refused waits for the next save
        }
    }

    static (string Currency, string Path, Func<long> Here)[] Differing(Currencies sums) => [.. Sums.Where(sum => sums.GetValue(sum.Currency) != _there!.GetValue(sum.Currency))];

    /// <summary>Which of the two sums the server had is uncertain when its answer got lost: nothing is given that may have been the player's.</summary>
    static decimal Above(string currency, params Currencies[] own)
    {
        decimal there = _there!.GetValue(currency);
        return there - own.Select(sums => sums.GetValue(currency)).Where(sum => sum <= there).DefaultIfEmpty(there).Max();
    }
}
