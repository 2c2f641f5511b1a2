namespace Lanting;

/// <summary>The banners of our other games, those that the player hasn't got.</summary>
public sealed class VRPOtherGamesContentView : VRPMenuContentView
{
    readonly ScrollView _scrollRect;
    readonly SceneObject _scrollRectTransform, _none;

    public VRPOtherGamesContentView(SceneObject box)
    {
        _scrollRect = Ui.List(box, "Games", Place.Fill(), 12).WithEnds();
        _scrollRectTransform = _scrollRect.Content.Owner;
        _none = Pieces.Nothing(box, "None", Place.Fill(80, 0, 80, 40), "other_games.none");
    }

    public override VRPMenuTab Tab => VRPMenuTab.OtherGames;
    public override ILocalizedString HeaderText => Localization.Key("our_other_games");

    public override void Initialize(VRPMenuPopup popup, Town town)
    {
        base.Initialize(popup, town);
        town.GameServer.CrossPromo.GetOtherGamesList(false, PopulateGrid, true);
    }

    public override void Open() => FPSLimiter.Instance.PushUnlimitedFPSRequest(this);
    public override void Close() => FPSLimiter.Instance.PopUnlimitedFPSRequest(this);

    public void PopulateGrid(MirvostGame[] games)
    {
        if (!this.Exists()) return;
        for (int i = 0; i < games.Length; i++)
        {
            if (games[i].IsInstalled || games[i].BannerImage == null) continue;
            SceneObject item = OtherGameItem.Template.Create(_scrollRectTransform);
            item.Name = i.ToString("D2");
            item.Need<OtherGameItem>().Initialize(games[i]);
            _none.Active = false;
        }
        ResetScroll();
    }

    public void ResetScroll() => _scrollRect.NormalizedPosition = Vector2.UnitY;

    protected override void OnEnable() => ResetScroll();

    protected override void OnDestroy()
    {
        if (FPSLimiter.IsAvailable) FPSLimiter.Instance.PopUnlimitedFPSRequest(this);
    }
}
