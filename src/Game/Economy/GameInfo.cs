namespace Lanting;

/// <summary>Counters of the player as the game server keeps them. Filled at log-in; every change goes back at once.</summary>
public static class GameInfo
{
    const string AirshipKey = "airState";
    const int MostRepeats = 3;

    static int _airshipState, _airshipIsland, _openIslands, _tokens, _goldKeys, _silverKeys, _rods;
    static int _guide = 1;

    static GameInfo() => Statics.OnReset(() =>
    {
        Reset();
        AirShipStateChangedEvent = null;
        OpenIslandsChangedEvent = null;
    });

    public static event Action<int>? AirShipStateChangedEvent;
    public static event Action? OpenIslandsChangedEvent;

    /// <summary>0 travelling, 1 hovering, 2 landed.</summary>
    public static int airShipState
    {
        get
        {
            if (_airshipState == 0) _airshipState = PlayerStore.GetInt(AirshipKey, 1);
            return _airshipState;
        }
        set
        {
            if (_airshipState == value) return;
            _airshipState = value;
            PlayerStore.Set(AirshipKey, value);
            AirShipStateChangedEvent?.Invoke(value);
            MyGameServer.Report("/Api/User/Ftzt", Profile.Text(value));
        }
    }

    public static int CurrentAirshipLand { get => _airshipIsland; set => Profile.Change(ref _airshipIsland, value, "/Api/User/NowDuration"); }

    /// <summary>How many islands are open, the friend's during a visit.</summary>
    public static int landUnlockNum
    {
        get => Const.isVisting ? UserInfo.Friend_unlockLandNum : _openIslands;
        set
        {
            if (value == 0 || value == _openIslands || Const.isVisting) return;
            _openIslands = value;
            Log.Info("设置解锁岛屿数:" + value);
            SendOpenIslands(value, MostRepeats);
            OpenIslandsChangedEvent?.Invoke();
        }
    }

    /// <summary>1 while the opening guide may still run, 2 once it is over.</summary>
    public static int IsTutorialHide
    {
        get => _guide;
        set
        {
            _guide = value;
            MyGameServer.Report("/Api/User/Newsif", Profile.Text(value));
        }
    }

    /// <summary>From here on the player needs no opening guide, on another machine either.</summary>
    public static void EndOpening()
    {
        if (IsTutorialHide == 1) IsTutorialHide = 2;
    }

    /// <summary>Tokens of the wheel of fortune.</summary>
    public static int ZhuanPanBiNum { get => _tokens; set => Profile.ChangePurse(ref _tokens, value, "/Api/User/Zpb"); }
    public static int GoldKeyNum { get => _goldKeys; set => Profile.ChangePurse(ref _goldKeys, value, "/Api/User/Jps"); }
    public static int SilverKeyNum { get => _silverKeys; set => Profile.ChangePurse(ref _silverKeys, value, "/Api/User/Yps"); }
    public static int FishRodNum { get => _rods; set => Profile.ChangePurse(ref _rods, value, "/Api/User/Yes"); }

    // What was done on one island. Whoever only counts one more says Deeds.Count.
    public static void SetJiaSuJianZaoNum(int landid, int num) => Deeds.Set((IslandId)landid, Deed.SpeedUp, num);
    public static void SetHuoBiDuiHuanNum(int landid, int num) => Deeds.Set((IslandId)landid, Deed.Exchange, num);
    public static void SetJianZhuShengJiNum(int landid, int num) => Deeds.Set((IslandId)landid, Deed.Upgrade, num);
    public static void SetKuoJianNum(int landid, int num) => Deeds.Set((IslandId)landid, Deed.Expansion, num);
    public static void SetYBShouYiNum(int landid, int num) => Deeds.Set((IslandId)landid, Deed.Income, num);
    public static void SetHuiShouNum(int landid, int num) => Deeds.Set((IslandId)landid, Deed.Stored, num);
    public static void SetDiaoYuNum(int landid, int num) => Deeds.Set((IslandId)landid, Deed.Catch, num);
    public static void SetQuestNum(int landid, int num) => Deeds.Set((IslandId)landid, Deed.Story, num);

    /// <summary>Nobody is logged in any more.</summary>
    public static void Reset()
    {
        _airshipState = _airshipIsland = _openIslands = _tokens = _goldKeys = _silverKeys = _rods = 0;
        _guide = 1;
    }

    /// <summary>The one value whose answer counts: a server that still knows fewer islands is told again.</summary>
    static void SendOpenIslands(int count, int repeats) => MyGameServer.SetUnlockLandNum(count, answer =>
    {
        switch (answer)
        {
            case 1:
                if (MyGameServer.landUnlockNum < count && repeats > 0) SendOpenIslands(count, repeats - 1);
                break;
            case 0:
                Log.Error(MyGameServer.errorMsg);
                break;
            default:
                Log.Error(MyGameServer.errorMsg);
                Const.ShowDescPanel("", "network.server", null);
                break;
        }
    });
}
