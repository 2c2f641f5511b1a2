namespace Lanting;

/// <summary>The panel of the road mode: what the next taps lay, and a word to build or forget it all.</summary>
public sealed class RoadSelectionPopup : OwnPopup
{
    public static readonly Template Template = Ui.View("RoadSelectionPopup", Place.Fill(), box => new RoadSelectionPopup(box));

    const float ButtonWidth = 108, ButtonHeight = 96, Spacing = 8;
    const string Resting = "ui/card", Chosen = "ui/button gold";

    readonly (RoadType Type, Image Button)[] _roadButtons;
    readonly LocalizedText _hint;
    RoadBuilder? _roadBuilder;
    string? _usualHint, _shownHint;

    RoadSelectionPopup(SceneObject box) : base(box, Place.Bottom(680, 124, 14))
    {
        Ui.Image(View, "Panel", Place.Fill(), "ui/notice");
        SceneObject kinds = Ui.Box(View, "Kinds", Place.Center(4 * ButtonWidth + 3 * Spacing, ButtonHeight));
        _roadButtons =
        [
            Kind(kinds, 0, "Road", RoadType.Road),
            Kind(kinds, 1, "Walkway", RoadType.Path),
            Kind(kinds, 2, "River", RoadType.River),
            Kind(kinds, 3, "Demolish", RoadType.None)
        ];
        _hint = GameText.Create(View, "Hint", Place.Top(700, 30, -36), 20, Palette.PaperLight);
        _hint.Owner.Add(new Outline { Color = Palette.Ink, Width = 2 });
        WaysBack = [Ui.IconButton(View, "Cancel", Place.Left(72, 72, 22), "menu/cancel", OnCancelRoadBuildClicked)];
        WaysOn = [Ui.IconButton(View, "Confirm", Place.Right(72, 72, 22), "menu/accept", OnConfirmRoadBuildClicked)];
    }

    public override string AnalyticsScreenName => "road_building";

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        _roadBuilder = IsometricIsland.Current!.RoadBuilder;
        GameEvents.Invoke(new UnemiShouldCloseEvent(this));
        Select(RoadType.Road);
        Const.showGrid = true;
    }

    /// <summary>Whoever closes it: the mode ends with its panel, and what wasn't confirmed is forgotten.</summary>
    public override void Close(bool instant)
    {
        Const.showGrid = false;
        if (_roadBuilder is { IsBuildingRoad: true } builder && builder.Exists()) builder.CancelRoads();
        _roadBuilder = null;
        base.Close(instant);
    }

    public void OnConfirmRoadBuildClicked()
    {
        if (!_roadBuilder.Exists()) return; // a second click while the panel goes away
        _roadBuilder.ApplyRoads();
        OnCloseClicked();
        StorageController.Save();
    }

    public void OnCancelRoadBuildClicked()
    {
        if (_roadBuilder.Exists() && _roadBuilder.HasChanges) AskBeforeCancel();
        else OnCloseClicked();
    }

    /// <summary>A right click puts the tool down, as it does with a building.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_roadBuilder.Exists()) ShowHint(_roadBuilder.ClearsPlants ? "building.place_plants" : _usualHint);
        if (IsInFocus && Input.WasRightClicked) OnCancelRoadBuildClicked();
    }

    /// <summary>Beginners hear how to draw; everybody is told what becomes of his trees.</summary>
    void ShowHint(string? key)
    {
        if (key == _shownHint) return;
        _shownHint = key;
        _hint.LocalizedString = key == null ? Localization.EmptyLocalizedString : Localization.Key(key);
    }

    void AskBeforeCancel() => PopupManager.RequestPopup(new GenericPopupRequest("road_building_confirm", false) { WantsClick = true }
        .SetTexts(Localization.Key("conflict_title"), Localization.Key("confirm_undo"))
        .SetGreenButton(Localization.Key("timewarp_confirm"), action: OnCloseClicked)
        .SetRedButton(Localization.Key("timewarp_cancel")));

    (RoadType, Image) Kind(SceneObject kinds, int index, string name, RoadType type)
    {
        Button button = Ui.IconButton(kinds, name, Place.Left(ButtonWidth, ButtonHeight, index * (ButtonWidth + Spacing)), Resting, () =>
        {
            AudioManager.Play(Clip.ButtonClick);
            Select(type);
        });
        SceneObject owner = button.Owner;
        Sprite picture = type == RoadType.None ? Pictures.Get("icon/demolish") : TownPictures.Road(type.ToString(), (int)Direction.SW_NE);
        Ui.Box(owner, "Icon", Place.Center(90, 60, 0, 13)).Add(new BuildingImage { AllowUpscale = true }).Initialize(picture, null, 88);
        GameText.Create(owner, "Name", Place.BottomStrip(22, 13), $"roads.{name.ToLowerInvariant()}", 16, Palette.Ink);
        return (type, owner.Need<Image>());
    }

    void Select(RoadType type)
    {
        _roadBuilder!.BeginRoad(type);
        _usualHint = UserInfo.level > BuildConfirmPopup.LastLevelWithHint ? null : type == RoadType.None ? "roads.hint_remove" : "roads.hint";
        foreach ((RoadType kind, Image button) in _roadButtons) button.Sprite = Pictures.Get(kind == type ? Chosen : Resting);
    }
}
