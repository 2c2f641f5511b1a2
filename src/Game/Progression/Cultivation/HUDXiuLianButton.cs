namespace Lanting;

/// <summary>The way to practice, once the player is old enough for it. Its bead counts kinds of herbs and clothes he hasn't had before.</summary>
public sealed class HUDXiuLianButton(Button disc) : HUDLockedButton(disc, Gongnengjiesuo.CultivationLevel)
{
    Cultivation? _cultivation;

    protected override bool StaysWhenSeen => false;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _cultivation = game.Cultivation;
        PopupManager.PopupClosedEvent += OnPopupClosed;
        UserInfo.Materials.ChangedEvent += ShowThings;
        UserInfo.Pieces.ChangedEvent += ShowThings;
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

    /// <summary>The window of a new level may have opened this one.</summary>
    void OnPopupClosed(PopupRequest request, bool instant) => ShowThings();

    /// <summary>After a visit that ended with the game they come from the server: until then the player has seen what he has seen.</summary>
    void ShowThings()
    {
        if (UserInfo.Materials.AreKnown && UserInfo.Pieces.AreKnown) ShowNews(IsLocked ? 0 : Kinds, !IsLocked && _cultivation!.CanBreakThrough);
    }

    static int Kinds => Enumerable.Range(0, UserInfo.Materials.Count).Count(herb => UserInfo.GetXLSP(herb) > 0) + Enumerable.Range(0, UserInfo.Pieces.Count).Count(piece => UserInfo.GetZBs(piece) > 0);
}
