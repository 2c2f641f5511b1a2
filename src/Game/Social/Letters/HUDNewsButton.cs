namespace Lanting;

/// <summary>
/// The way to the news. When somebody was here while the player was away or on a visit, its bead tells, and in the first quiet moment they
/// open by themselves.
/// </summary>
public sealed class HUDNewsButton(Button disc) : HUDButton(disc)
{
    public override void Initialize(Game game)
    {
        base.Initialize(game);
        game.OwnTown.WhenStanding(() =>
        {
            if (!Const.lixianshouyi || !game.TutorialIntermediary.InitialTutorialFinished) return;
            MyGameServer.GetLiXianInfo(outcome =>
            {
                if (outcome != 1 || Const.lixianList.Count == 0 || !this.Exists()) return;
                ShowNews(Const.lixianList.Count);
                game.GameRoutineRunner.StartRoutine(Tell());
            });
        });
    }

    protected override void OnClicked() => PopupManager.RequestPopup(new LiXianShouYiRequest());

    IEnumerator Tell()
    {
        yield return Wait.Until(() => !this.Exists() || !Const.lixianshouyi || PopupManagerView.MayInterrupt);
        if (this.Exists() && Const.lixianshouyi) OnClicked();
        yield return Wait.Until(() => !this.Exists() || !Const.lixianshouyi);
        if (this.Exists()) ShowNews(0);
    }
}

/// <summary>The same news while the islands are seen from above. A newcomer on his way to the first one has none.</summary>
public sealed class HUDMapNewsButton(Button disc) : HUDButton(disc)
{
    WorldMap? _worldMap;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _worldMap = game.WorldMap;
        _worldMap.VisibilityChangedEvent += OnWorldMapVisibilityChanged;
        OnWorldMapVisibilityChanged(_worldMap.IsVisible);
    }

    protected override void OnClicked() => PopupManager.RequestPopup(new LiXianShouYiRequest());

    protected override void OnDestroy()
    {
        if (_worldMap != null) _worldMap.VisibilityChangedEvent -= OnWorldMapVisibilityChanged;
    }

    void OnWorldMapVisibilityChanged(bool visible) => IsOffered = visible && UserInfo.level > 1;
}
