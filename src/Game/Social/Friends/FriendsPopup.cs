namespace Lanting;

/// <summary>The player among others: his own card, his friends, people to get to know, and those who ask. The last three open once there are others for him.</summary>
public sealed class FriendsPopup : FeaturePopup
{
    public static readonly Template Template = Ui.View("FriendsPopup", Place.Fill(), box => new FriendsPopup(box));

    public const int Info = 0, FriendList = 1, AddFriend = 2, FriendApplication = 3;

    const float Width = 1146, Height = 612, Side = 40, SecondsBetweenLooks = 1;

    static readonly string[] Tabs = ["friends.tab.me", "friends.tab.friends", "friends.tab.nearby", "friends.tab.requests"];

    readonly TabView _tabs;
    readonly SceneObject[] _pages;
    readonly ProfilePage _profile;
    readonly PeopleList _friends, _nearby, _requests;
    readonly LocalizedText _friendCount, _pointNumber;
    readonly InputField _searchField;
    readonly Button _all;
    readonly LocalizedText _allWords;
    readonly SceneObject _point;
    readonly PopupFrame _frame;
    readonly TanChuang _card;
    Routine? _watching;

    FriendsPopup(SceneObject box) : base(box, Place.Center(Width, Height, 0, -38))
    {
        _frame = new PopupFrame(View, OnCloseClicked);
        _tabs = Pieces.Tabs(View, "Tabs", Place.TopStrip(48, 42, Side, Side), 150, [.. Tabs.Select(Localization.Key)]);
        _tabs[AddFriend].Owner.Name = "Nearby";
        _pointNumber = Pieces.Badge(_tabs[FriendApplication].Owner, "Point", Place.TopRight(30, 25, -4, -6));
        _point = _pointNumber.Owner.Parent!;
        _point.Active = false;
        _friendCount = GameText.Create(View, "Count", Place.TopRight(240, 40, Side + 8, 44), 18, Palette.InkSoft, Align.Right);
        _all = Ui.IconButton(View, "All", Place.TopRight(170, 42, Side + 216, 44), "ui/button paper", OnAllClicked);
        _allWords = GameText.Create(_all.Owner, "Words", Place.Fill(12, 2, 12, 7), 18, Palette.Ink);
        _allWords.TextField.Fit = TextFit.Shrink;
        _pages = [.. Tabs.Select((_, i) => Ui.Box(View, "Page" + i, Place.Fill(Side, 104, Side - 12, 48)))];
        foreach (SceneObject page in _pages) page.Active = false;

        ModifyName rename = Panel.Create(box, panel => new ModifyName(panel));
        _profile = new ProfilePage(_pages[Info], rename, Panel.Create(box, panel => new ModifyPicture(panel)));
        _friends = new PeopleList(_pages[FriendList], "Friends", Place.Fill(), "friends.none", "friends.few");
        _card = Panel.Create(box, panel => new TanChuang(panel, friend =>
        {
            _friends.Remove(friend);
            LoadFriends();
        }));

        SceneObject search = Ui.Box(_pages[AddFriend], "Search", Place.TopStrip(50, right: 12));
        _searchField = Ui.Input(search, "Number", Place.Fill(0, 0, 176, 0), Localization.Key("friends.search_hint").Translate());
        (_searchField.Allows, _searchField.MaxLength) = (char.IsAsciiDigit, 10);
        _searchField.Confirmed += SearchFriend;
        Panel.Button(search, "Find", Place.Right(166, 50, 0, 0), "friends.search", SearchFriend, size: 19);
        _nearby = new PeopleList(_pages[AddFriend], "People", Place.Fill(0, 62, 0, 0), "friends.nobody", "friends.few_nearby", 2);
        _requests = new PeopleList(_pages[FriendApplication], "Requests", Place.Fill(), "friends.no_requests", "friends.few_requests");
        _tabs.TabIndexChangedEvent += (_, page) => Show(page);
    }

    public override string AnalyticsScreenName => "friendspop";

    /// <summary>The player may use this window: from a level on, or since he has made a friend elsewhere.</summary>
    public static bool HasNeighbours => UserInfo.level >= Gongnengjiesuo.FriendsLevel || MyGameServer.friendCount > 0;

    public int? Page => _tabs.ActiveTabIndex;

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        // Before anybody else comes into it, the window is the player's own card.
        bool hasNeighbours = HasNeighbours;
        _frame.Title = Localization.Key(hasNeighbours ? "friends.title" : "friends.tab.me");
        for (int tab = 0; tab < Tabs.Length; tab++) _tabs.SetTabVisible(tab, hasNeighbours);
        int page = hasNeighbours ? GetRequest<FriendsPopupRequest>().Page : Info;
        if (_tabs.ActiveTabIndex == page) Show(page);
        else _tabs.SetActiveTab(page);
        if (hasNeighbours) _watching = Run(Watch());
    }

    protected override void OnCreate() => Presents.GivenEvent += OnGiven;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Presents.GivenEvent -= OnGiven;
    }

    protected override void LetGo()
    {
        base.LetGo();
        StopRoutine(_watching);
    }

    void OnGiven(int friend) => UpdateAll();

    /// <summary>Somebody may ask while the window is open.</summary>
    IEnumerator Watch()
    {
        while (true)
        {
            bool answered = false;
            Patience patience = new(() => answered = true);
            MyGameServer.GetFriendRequestList(outcome =>
            {
                patience.End();
                answered = true;
                if (outcome == 1 && this.Exists()) ShowPoint();
            });
            yield return Wait.RealSeconds(SecondsBetweenLooks);
            yield return Wait.Until(() => answered);
        }
    }

    void ShowPoint()
    {
        int count = MyGameServer.friendRequestList.Count;
        _point.Active = count > 0;
        _pointNumber.TextField.ShowNumber(count);
        UpdateAll();
    }

    void Show(int page)
    {
        for (int i = 0; i < _pages.Length; i++) _pages[i].Active = i == page;
        _friendCount.Owner.Active = page != Info;
        _all.Interactable = true;
        UpdateAll();
        if (page == Info) _profile.Show();
        else LoadFriends(); // also for their number in the corner
        switch (page)
        {
            case AddFriend: LoadNearby(); break;
            case FriendApplication: LoadRequests(); break;
        }
    }

    void LoadFriends() => MyGameServer.GetFriendList(_ =>
    {
        // A window that is closed meanwhile asks again when it opens.
        if (!this.Exists() || !IsOpen) return;
        // They have got on since.
        _friends.Clear();
        _friends.Show(MyGameServer.friendList, friend => friend._id, (box, friend) => new FriendBuilding(box, friend, _card.Show));
        _friendCount.LocalizedString = FriendText.Of("friends.count", MyGameServer.friendCount);
        UpdateAll();
        Run(PaintFigures());
    });

    /// <summary>Before somebody's card is opened.</summary>
    static IEnumerator PaintFigures()
    {
        foreach (string skin in MyGameServer.friendList.Select(friend => WornEquipment.Parse(friend.Level_zb).Skin).Distinct().ToArray())
            yield return Pictures.PaintAhead(PlayerFigure.GroupOf(skin));
    }

    /// <summary>What can be done for everybody on the page at once; for one alone his own button will do.</summary>
    void UpdateAll()
    {
        int count = Page switch
        {
            FriendList => MyGameServer.friendList.Count(friend => friend.Friend_give == 2 && !Presents.IsGiven(friend._id)),
            FriendApplication => MyGameServer.friendRequestList.Count,
            _ => 0
        };
        _all.Owner.Active = count > 1;
        _allWords.LocalizedString = Localization.Key(Page == FriendList ? "friends.give_all" : "friends.accept_all");
    }

    void OnAllClicked()
    {
        _all.Interactable = false;
        if (Page == FriendList) Presents.GiveAll([.. MyGameServer.friendList.Select(friend => friend._id)], Sum);
        else OneByOne.Ask([.. MyGameServer.friendRequestList.Select(person => person.friendID)], MyGameServer.AgreeFriend, Sum);

        // The friends' own cards tell what has worked.
        void Sum(int count, string reason)
        {
            if (count == 0) Const.ShowDescPanel("", reason, null);
            else AudioManager.Play(Clip.RewardPling);
            if (!this.Exists() || !IsOpen) return;
            if (count > 0 && Page == FriendApplication) _tabs.SetActiveTab(FriendList);
            else Show(Page!.Value);
        }
    }

    void LoadNearby()
    {
        _searchField.Value = "";
        MyGameServer.GetTuiJianFriends(_ =>
        {
            if (!this.Exists()) return;
            _nearby.Show(MyGameServer.friendTuiJianList, person => person.friendID, (box, person) => new AddFriend(box, person, person.friendID, FriendText.Likes(person)));
        });
    }

    void SearchFriend()
    {
        if (_searchField.Value == "") return;
        if (!int.TryParse(_searchField.Value, out int id))
        {
            // Ten digits may be more than any number that is given out.
            Const.ShowDescPanel("friends.search_failed", "friends.search_failed_text", null);
            return;
        }
        Patience patience = new(() => Const.ShowDescPanel("", "network.retry", null), isShown: true);
        MyGameServer.SearchFriend(id, outcome =>
        {
            if (!patience.End() || !this.Exists() || !IsOpen) return;
            if (outcome != 1) Const.ShowDescPanel("friends.search_failed", "friends.search_failed_text", null);
            else _nearby.ShowOnly(MyGameServer.searchInfo, (box, person) => new AddFriend(box, person, id,
                FriendText.Of("friends.guild", person.shangHuiName == "" ? Localization.Key("friends.no_guild") : Localization.Literal(person.shangHuiName))));
        });
    }

    /// <summary>A request was answered: there may be one friend more.</summary>
    void OnAnswered(FriendsApplication request)
    {
        _requests.Remove(request);
        LoadFriends();
    }

    void LoadRequests() => MyGameServer.GetFriendRequestList(outcome =>
    {
        if (outcome != 1 || !this.Exists()) return;
        _requests.Show(MyGameServer.friendRequestList, person => person._id, (box, person) => new FriendsApplication(box, person, OnAnswered));
        ShowPoint();
    });
}

/// <param name="page">Where it opens, see <see cref="FriendsPopup"/>.</param>
public sealed class FriendsPopupRequest(int page) : PopupRequest(typeof(FriendsPopup))
{
    public int Page => page;
}
