using System.Globalization;

namespace Lanting;

/// <summary>
/// The player's profile as the game server keeps it. Log-in fills it; every change goes back to the server at once, changes
/// of the purse also save and upload the town.
/// </summary>
public static class UserInfo
{
    const int FirstServer = 1;
    const string NoEquipment = "-1,-1,-1", EquipmentKey = "zb_level";

    static int _level, _experience, _practiceRank, _practiceProgress, _gold, _icon;
    static long _cash;
    static string _guild = "", _equipment = NoEquipment;

    static UserInfo()
    {
        Reset();
        Statics.OnReset(Reset);
    }

    public static int userID { get; set; }

    /// <summary>
    /// Names the player's town: his account, see <see cref="TownStamp.AccountOf"/>, and the server of the list that it lies on. The first
    /// one's towns go by the account alone, as all did once.
    /// </summary>
    public static string Account { get => Server <= FirstServer ? field : $"{field}-{Server}"; set; } = "";

    /// <summary>The number that the list gives it; its address may change.</summary>
    public static int Server { get; set; }
    public static string niCheng { get => NewcomerName.InOwnLanguage(field); set; } = "";

    /// <summary>The player's level. Whoever has risen above the first needs no opening guide.</summary>
    public static int level
    {
        get => _level;
        set
        {
            if (value > 1) GameInfo.EndOpening();
            if (Profile.Change(ref _level, value, "/Api/User/Level")) Log.Info("保存新等级:" + value);
        }
    }

    /// <summary>Experience.</summary>
    public static int JingYanZhi { get => _experience; set => Profile.ChangePurse(ref _experience, value, "/Api/User/Dqjyz"); }

    /// <summary>The purse's ingots, as the server knows them.</summary>
    public static long yuanBaoCount { get => _cash; set => Profile.ChangePurse(ref _cash, value, "/Api/User/Wealth"); }

    /// <summary>The purse's ink jade, as the server knows it.</summary>
    public static int moYuCount { get => _gold; set => Profile.ChangePurse(ref _gold, value, "/Api/User/Moyu"); }

    /// <summary>Cultivation rank, and the progress within it.</summary>
    public static int Level_xl { get => _practiceRank; set => Profile.Change(ref _practiceRank, value, "/Api/User/PracticeLevel"); }
    public static int Level_xljd { get => _practiceProgress; set => Profile.Change(ref _practiceProgress, value, "/Api/User/Xldqjyz"); }

    public static int iconIndex { get => _icon; set => Profile.Change(ref _icon, value, "/Api/User/Icon"); }
    public static int likeCount { get; set; }

    /// <summary>Prosperity.</summary>
    public static int fanRongDu { get; set; }
    public static int friendPoint { get; set; }

    /// <summary>Takes friend points away on the server; <see cref="friendPoint"/> is set by itself.</summary>
    public static void KouChufriendPoint(int points) => Belongings.SpendPoints(points);

    /// <summary>The guild's name. None is no change.</summary>
    public static string shangHuiName
    {
        get => _guild;
        set
        {
            if (string.IsNullOrEmpty(value)) return;
            _guild = value;
            Log.Info("设置用户商会名：" + value);
        }
    }

    /// <summary>Open islands of the friend who is being visited.</summary>
    public static int Friend_unlockLandNum { get; set; }

    /// <summary>27 kinds of cultivation material and 45 pieces of equipment.</summary>
    public static ServerCounters Materials { get; private set; } = null!;
    public static ServerCounters Pieces { get; private set; } = null!;

    public static int GetXLSP(int index) => Materials[index];
    public static void SetXLSP(int index, int num) => Materials.Set(index, num);
    public static int GetZBs(int index) => Pieces[index];
    public static void SetZBs(int index, int num) => Pieces.Set(index, num);

    /// <summary>What the player wears: hat, clothes and ornament by number, −1 for none. Other texts are refused.</summary>
    public static string Level_zb
    {
        get => _equipment;
        set
        {
            string[] worn = value.Split(',');
            int[] numbers = [.. worn.Select(part => int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : int.MinValue)];
            if (numbers.Length != 3 || numbers.Contains(int.MinValue))
            {
                Log.Error($"'{value}' names no hat, clothes and ornament.");
                return;
            }
            _equipment = value;
            PlayerStore.Set("maozi", numbers[0]);
            PlayerStore.Set("yifu", numbers[1]);
            PlayerStore.Set("shipin", numbers[2]);
            if (value == PlayerStore.GetText(EquipmentKey, NoEquipment)) return;
            Log.Info("设置用户装备信息：" + value);
            PlayerStore.Set(EquipmentKey, value);
            MyGameServer.Report("/Api/User/Equipment", value);
        }
    }

    /// <summary>Nobody is logged in any more.</summary>
    public static void Reset()
    {
        (userID, Account, Server, niCheng, _guild, _equipment) = (0, "", 0, "", "", NoEquipment);
        _level = _practiceRank = _practiceProgress = 1;
        (_experience, _cash, _gold, _icon) = (0, 0, 0, 0);
        (likeCount, fanRongDu, friendPoint, Friend_unlockLandNum) = (0, 0, 0, 0);
        Materials = new ServerCounters(27, "/Api/User/Xlspz");
        Pieces = new ServerCounters(45, "/Api/User/Zbs");
    }
}
