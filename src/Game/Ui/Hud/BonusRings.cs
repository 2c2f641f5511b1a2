namespace Lanting;

/// <summary>Small rings beside the player: what the island's fetters, the rank of practice and the worn clothes add. Each is there once it is more than nothing, and leads to where that comes from.</summary>
public sealed class BonusRings : HUDRegionElement, IHUDButton
{
    const float Size = 46, SecondsToLand = 1.2f;

    readonly Ring _fetters, _practice, _outfit;
    Game? _game;

    public BonusRings(SceneObject row)
    {
        row.Add(new Row { Spacing = 14, ChildAlign = Align.TopLeft });
        _fetters = new Ring(row, "Fetters", "icon/knot", () => Open(new FetterPopupRequest()));
        _practice = new Ring(row, "Practice", "icon/lotus", () => Open(new XiuLianPopupRequest()));
        _outfit = new Ring(row, "Outfit", "currency/zhuangBei Medium", () => Open(new XiuLianPopupRequest()));
    }

    public void Initialize(Game game)
    {
        _game = game;
        _game.FetterManager.ChangedEvent += Refresh;
        _game.FetterManager.CompletedEvent += OnFetterCompleted;
        _game.PopupManager.PopupClosedEvent += OnPopupClosed;
        IsometricIsland.IslandLoadedEvent += OnIslandLoaded;
        Refresh();
    }

    protected override void OnDestroy()
    {
        if (_game == null) return;
        _game.FetterManager.ChangedEvent -= Refresh;
        _game.FetterManager.CompletedEvent -= OnFetterCompleted;
        _game.PopupManager.PopupClosedEvent -= OnPopupClosed;
        IsometricIsland.IslandLoadedEvent -= OnIslandLoaded;
    }

    void Open(PopupRequest request) => _game?.PopupManager.RequestPopup(request);

    void OnFetterCompleted(Fetter fetter, IReadOnlyList<KVOBuilding> members) => _game!.GameRoutineRunner.StartRoutine(Announce(fetter, members));

    /// <summary>Over the building that completes it, as soon as it stands.</summary>
    IEnumerator Announce(Fetter fetter, IReadOnlyList<KVOBuilding> members)
    {
        yield return Wait.RealSeconds(SecondsToLand);
        AudioManager.Play(Clip.ShowReward);
        ILocalizedString news = Localization.Concat(Localization.Key("fetter.title"), Localization.Literal($" +{fetter.Percent}%\n"), fetter.Name);
        if (members[^1].Exists()) members[^1].PlingManager.ShowPling(PlingType.Bond, news, TextStyleType.GreenOutlined22);
    }

    void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request is XiuLianPopupRequest) Refresh();
    }

    void OnIslandLoaded(IsometricIsland island) => Refresh();

    void Refresh()
    {
        _fetters.Show(_game!.FetterManager.Percent);
        _practice.Show(CultivationRank.Current.Ring);
        _outfit.Show(Const.ZBShow());
    }

    sealed class Ring
    {
        readonly SceneObject _owner;
        readonly Image _filling;
        readonly LocalizedText _percent;

        public Ring(SceneObject row, string name, string icon, Action clicked)
        {
            _owner = Ui.IconButton(row, name, Place.Center(Size, Size), "ui/ring", clicked).Owner;
            _filling = Pieces.Passive(Ui.Image(_owner, "Filling", Place.Fill(), "ui/ring fill"));
            _filling.Kind = ImageKind.FillRadial;
            Image picture = Pieces.Passive(Ui.Image(_owner, "Icon", Place.Center(26, 26), icon));
            picture.KeepAspect = true;
            _percent = GameText.Create(_owner, "Percent", Place.BottomStrip(18, -9, -10, -10), 14, Palette.PaperLight);
            _percent.Owner.Add(new Outline { Color = Palette.Ink, Width = 2.2f });
        }

        public void Show(float percent)
        {
            _owner.Active = percent > 0;
            _filling.Fill = percent / 100;
            _percent.LocalizedString = Localization.Percentage(percent / 100, percent % 1 == 0 ? 0 : 1);
        }
    }
}
