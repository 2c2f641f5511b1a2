namespace Lanting;

/// <summary>The pages of the menu around the game.</summary>
public enum VRPMenuTab { NewsLetter, OtherGames, Faq, Login, Gifts, Friends, FriendSuggestions }

/// <param name="tabToOpen">None for the one that was open last.</param>
public sealed class VRPMenuPopupRequest(VRPMenuTab? tabToOpen = null) : PopupRequest(typeof(VRPMenuPopup), enqueue: false)
{
    public VRPMenuTab? TabToOpen => tabToOpen;
}

/// <summary>Everything around the game: the gazette, our other games, common questions, the account elsewhere.</summary>
public sealed class VRPMenuPopup : Popup
{
    public static readonly Template Template = Ui.View("VRPMenuPopup", Place.Fill(), box => new VRPMenuPopup(box));

    static readonly VRPMenuTab[] TemporarilyDisabledTabs = [VRPMenuTab.Gifts];

    readonly PopupFrame _frame;
    readonly TabView _tabView;
    readonly VRPMenuContentView[] _contentViews;
    VRPMenuTab _lastOpenedTab = VRPMenuTab.Login;

    VRPMenuPopup(SceneObject box) : base(box, Place.Center(860, 590, 0, -28))
    {
        _frame = new PopupFrame(View, OnCloseClicked);
        _contentViews =
        [
            Page("NewsLetter", page => new VRPNewsLetterContentView(page)),
            Page("OtherGames", page => new VRPOtherGamesContentView(page)),
            Page("Faq", page => new VRPFaqContentView(page)),
            Page("Login", page => new VRPLoginContentView(page)),
            Page("Gifts", page => new VRPGiftsContentView(page))
        ];
        _tabView = Pieces.Tabs(View, "Tabs", Place.TopStrip(48, 44, 46, 46), 170, [.. _contentViews.Select(view => view.HeaderText)]);
    }

    public override string AnalyticsScreenName => "vrp_" + _lastOpenedTab;

    public override void Initialize(Town town)
    {
        base.Initialize(town);
        foreach (VRPMenuContentView view in _contentViews) view.Initialize(this, town);
        foreach (VRPMenuTab tab in TemporarilyDisabledTabs) _tabView.SetTabVisible((int)tab, false);
        _tabView.TabIndexChangedEvent += OnTabIndexChanged;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        VRPMenuTab tab = GetRequest<VRPMenuPopupRequest>().TabToOpen ?? _lastOpenedTab;
        _tabView.SetActiveTab((int)tab);
        ToggleContent(tab);
    }

    public void ToggleContent(VRPMenuTab tab)
    {
        _lastOpenedTab = tab;
        foreach (VRPMenuContentView view in _contentViews)
        {
            view.Toggle(view.Tab == tab);
            if (view.Tab == tab) _frame.Title = view.HeaderText;
        }
    }

    protected override void Closed()
    {
        foreach (VRPMenuContentView view in _contentViews) view.Toggle(false);
        base.Closed();
    }

    protected override void OnDestroy()
    {
        _tabView.TabIndexChangedEvent -= OnTabIndexChanged;
        foreach (VRPMenuContentView view in _contentViews) view.Deinitialize();
        base.OnDestroy();
    }

    void OnTabIndexChanged(int? oldIndex, int newIndex)
    {
        ToggleContent((VRPMenuTab)newIndex);
        PushScreenView(AnalyticsScreenName);
    }

    T Page<T>(string name, Func<SceneObject, T> layout) where T : VRPMenuContentView => Ui.Box(View, name, Place.Fill(54, 108, 54, 50)).With(layout);
}

/// <summary>One page of the menu.</summary>
public abstract class VRPMenuContentView : Component
{
    public abstract VRPMenuTab Tab { get; }
    public abstract ILocalizedString HeaderText { get; }

    protected VRPMenuPopup Popup { get; private set; } = null!;
    protected PopupManager PopupManager { get; private set; } = null!;
    protected WebService WebService { get; private set; } = null!;

    public virtual void Initialize(VRPMenuPopup popup, Town town) =>
        (Popup, PopupManager, WebService) = (popup, town.PopupManager, town.GameServer.WebService);

    public virtual void Deinitialize() { }
    public virtual void Open() { }
    public virtual void Close() { }

    public void Toggle(bool active)
    {
        Owner.Active = active;
        if (active) Open();
        else Close();
    }
}
