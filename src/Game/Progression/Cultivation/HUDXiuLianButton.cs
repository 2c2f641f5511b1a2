namespace Lanting;

/// <summary>The way to practice, once the player is old enough for it. Its bead counts the herbs and clothes that came since he looked there last.</summary>
public sealed class HUDXiuLianButton(Button disc) : HUDLockedButton(disc, 13)
{
    /// <summary>How many things the player knows of.</summary>
    const string SeenKey = "ThingsSeen";

    Cultivation? _cultivation;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _cultivation = model.Game!.Cultivation;
        PopupManager.PopupClosedEvent += OnPopupClosed;
        UserInfo.Materials.ChangedEvent += ShowThings;
        UserInfo.Pieces.ChangedEvent += ShowThings;
        model.Game.OwnTown.WhenStanding(BeginToCount);
        ShowThings();
    }

    protected override void OnClicked() => PopupManager.RequestPopup(new XiuLianPopupRequest());

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (_cultivation == null) return;
        PopupManager.PopupClosedEvent -= OnPopupClosed;
        UserInfo.Materials.ChangedEvent -= ShowThings;
        UserInfo.Pieces.ChangedEvent -= ShowThings;
    }

    /// <summary>Whoever has practised since before this was noted knows what he owns.</summary>
    void BeginToCount()
    {
        if (Progress.GetInt(SeenKey, -1) < 0) Progress.Set(SeenKey, IsLocked ? 0 : Const.counts);
        ShowThings();
    }

    void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request is XiuLianPopupRequest) Progress.Set(SeenKey, Const.counts);
        ShowThings(); // a level may have opened the way
    }

    void ShowThings() => ShowNews(IsLocked ? 0 : Math.Max(0, Const.counts - Progress.GetInt(SeenKey)), !IsLocked && _cultivation!.CanBreakThrough);
}
