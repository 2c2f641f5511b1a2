namespace Lanting;

/// <summary>Flags and small tables that the whole game shares. Statics, so that they answer at any moment, also while the game closes.</summary>
public static class Const
{
    const int CountedIslands = 8;

    static Const() => Statics.OnReset(() =>
    {
        isVisting = isEnterGame = islogin = false;
        (selectServer, model) = (null, null);
        showGrid = false;
        yindaofinish = true;
        ForgetPlayer();
    });

    /// <summary>Somebody logs in: what belonged to the player before goes.</summary>
    public static void ForgetPlayer()
    {
        (firstPay, lixianshouyi, lixianList, YKList) = (0, true, [], []);
        (curXlShowIndex, curHzShowIndex) = (-1, -1);
        Array.Fill(YKValidityS, "");
        UnLockedBuildings.Clear();
        LockedBuildings.Clear();
    }

    /// <summary>A friend's town is open: nothing of the own player changes.</summary>
    public static bool isVisting { get; set; }

    /// <summary>The server has taken the log-in.</summary>
    public static bool islogin { get; set; }

    /// <summary>The game server chosen for this log-in.</summary>
    public static ServerEntity? selectServer { get; set; }

    /// <summary>The running game, from the moment its town opens.</summary>
    public static Model? model { get; set; }

    /// <summary>2 once the pack of the first top-up was bought.</summary>
    public static int firstPay { get; set; }

    /// <summary>What others did may be fetched and shown: at the start, and after each visit.</summary>
    public static bool lixianshouyi { get; set; } = true;
    public static List<LiXianInfoEntity> lixianList { get; set; } = [];

    /// <summary>The player's cards, and by type until when each runs.</summary>
    public static List<GiftPackEntity> YKList { get; set; } = [];
    public static string[] YKValidityS { get; } = ["", "", ""];

    /// <summary>The player has logged in and entered the own town.</summary>
    public static bool isEnterGame { get; set; }

    /// <summary>The own open island, none on the world map. During a visit it waits for the player's return.</summary>
    public static IslandId curLandId => Whereabouts.Home;

    /// <summary>The open island, the friend's during a visit.</summary>
    public static IslandId curLandId_all => Whereabouts.Island;

    /// <summary>The name of the open island, empty on the world map.</summary>
    public static string Island => Whereabouts.Island.IsValid() ? Whereabouts.Island.ToString() : "";

    /// <summary>The lines between the cells are shown: something is being placed.</summary>
    public static bool showGrid { get; set; }

    /// <summary>False while the shop is open for someone who needs money.</summary>
    public static bool flag => Opened<ShopPopupRequest>() is not { IsForMoney: true };

    /// <summary>What the advisor complains about in the open message: 1 happiness, 2 jobs, 3 housing.</summary>
    public static int judge => (int)(Opened<GenericPopupRequest>()?.Complaint ?? Complaint.None);

    /// <summary>What the town shows of itself: 1 its levels, 2 the ground under its houses.</summary>
    public static int jilu => Builder.TilesHidden ? 2 : UpgradableBuilding.LevelIconsActive ? 1 : 0;

    /// <summary>The open page of cultivation: 1 practice, 2 clothes.</summary>
    public static int jilu1 => OpenWindow is XiuLianPopup window ? window.Page + 1 : 0;

    /// <summary>Where the player looks for friends: 1 in somebody's town, 2 among those who live nearby.</summary>
    public static int jilu2 => isVisting ? 1 : OpenWindow is FriendsPopup { Page: FriendsPopup.AddFriend } ? 2 : 0;

    /// <summary>The page on which the friends' window opens, see <see cref="FriendsPopup"/>.</summary>
    public static int friendType => Opened<FriendsPopupRequest>()?.Page ?? FriendsPopup.FriendList;

    /// <summary>The friends' window was asked for by a click on the portrait: another one means the same.</summary>
    public static bool dianjitouxiang => Opened<FriendsPopupRequest>() is { Page: FriendsPopup.Info };

    /// <summary>No guide is speaking: random events may come, and finds of the shops are announced.</summary>
    public static bool yindaofinish { get; set; } = true;

    /// <summary>The advisor speaks without a shade over the town.</summary>
    public static bool renwuxiaoshi => true;

    /// <summary>Something new came up: its guide has just begun.</summary>
    public static bool dianji => model?.Game?.TutorialManager.ActiveTutorial is Guide { State: 1 };

    /// <summary>A popup or a dialogue is open: random events wait.</summary>
    public static bool suijishijian => Panel.IsAnyShown || OpenWindow != null || HUDProgressBar.IsAnyExplained ||
        SingletonBehaviour<TalkView>.IsAvailable && TalkView.Instance.IsTalking;

    static T? Opened<T>() where T : PopupRequest => model?.Game?.PopupManager.OpenedPopupRequests.OfType<T>().LastOrDefault();
    static Popup? OpenWindow => SingletonBehaviour<PopupManagerView>.IsAvailable ? PopupManagerView.Instance.TopPopup : null;

    /// <summary>The herb and the piece of clothing that a shop yielded last, −1 before the first.</summary>
    public static int curXlShowIndex { get; set; } = -1;
    public static int curHzShowIndex { get; set; } = -1;

    /// <summary>What stands on the open island.</summary>
    public static IReadOnlyList<Building> HaveBuildings => IsometricIsland.Current?.BuildingsOnIsland ?? [];

    /// <summary>Kinds that the player's level opens, and those it doesn't yet. The collection of buildings fills both.</summary>
    public static List<BuildingProperties> UnLockedBuildings { get; } = [];
    public static List<BuildingProperties> LockedBuildings { get; } = [];

    // By island, as the player's save tells them: happiness, population, employees, housing, jobs.
    public static int[] curHappyNums => ByIsland(island => island.Happiness);
    public static int[] curRKnums => ByIsland(island => island.Population);
    public static int[] curYGnums => ByIsland(island => island.Employees);
    public static int[] curHouses => ByIsland(island => island.Housing);
    public static int[] curJobs => ByIsland(island => island.Jobs);

    /// <summary>Guides that the player has had: moving, warehouse, shops, facilities, looking round, bonds, cultivation, friends.</summary>
    public static GuideMarks xinshouyindao { get; } = new();

    /// <summary>Of the newest island: population, employees, happiness, buildings. The next one opens by them.</summary>
    public static int[] Islandstste
    {
        get
        {
            IslandFigures newest = IslandFigures.Newest;
            return [newest.Population, newest.Employees, newest.Happiness, newest.Buildings];
        }
    }

    /// <summary>Materials and pieces of equipment in the bag.</summary>
    public static int counts => Enumerable.Range(0, UserInfo.Materials.Count).Sum(UserInfo.GetXLSP) + Enumerable.Range(0, UserInfo.Pieces.Count).Sum(UserInfo.GetZBs);

    /// <summary>The name of a cultivation rank, 1 to 9. The number may come from the server: one that doesn't exist shows the first.</summary>
    public static ILocalizedString XiuLian(int rank) => Localization.Key($"rank.{(rank is >= 1 and <= 9 ? rank : 1)}");

    /// <summary>The bonus of the worn equipment in words, and as percent of the shops' income.</summary>
    public static ILocalizedString ZhuangBei() => WornEquipment.Current is { IsAny: true } worn ? Localization.Format(Localization.Key("outfit.worn"), worn.Description) : Localization.EmptyLocalizedString;
    public static float ZBShow() => CollectBonus.Total(WornEquipment.Current);

    // What was done on an island.
    public static int JudgeQuest(int islandId) => Deeds.Of((IslandId)islandId, Deed.Story);
    public static int JudgeDuiHuanNum(int islandId) => Deeds.Of((IslandId)islandId, Deed.Exchange);
    public static int JudgeJiaSuNum(int islandId) => Deeds.Of((IslandId)islandId, Deed.SpeedUp);
    public static int JudgeShengJiNum(int islandId) => Deeds.Of((IslandId)islandId, Deed.Upgrade);
    public static int JudgeKuoJianNum(int islandId) => Deeds.Of((IslandId)islandId, Deed.Expansion);
    public static int JudgeShouYiNum(int islandId) => Deeds.Of((IslandId)islandId, Deed.Income);
    public static int JudgeHuiShouNum(int islandId) => Deeds.Of((IslandId)islandId, Deed.Stored);
    public static int JudgeDiaoYuNum(int islandId) => Deeds.Of((IslandId)islandId, Deed.Catch);

    /// <summary>Title and body are looked up in the player's language, and else shown as they are.</summary>
    public static void ShowDescPanel(string title, string body, Action? onClose) => MessagePanel.Instance.Show(title, body, onClose);

    static int[] ByIsland(Func<IslandFigures, int> figure) => [.. IslandExtensions.AllIslandIds.Take(CountedIslands).Select(island => figure(IslandFigures.Of(island)))];
}
