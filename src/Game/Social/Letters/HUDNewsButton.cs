namespace Lanting;

/// <summary>
/// The way to the news. When somebody was here in the meantime, its bead tells. Who has just come to his town is welcomed with it;
/// whoever is at home already reads it when he likes.
/// </summary>
public sealed class HUDNewsButton(Button disc) : HUDButton(disc)
{
    const double SecondsToLookRound = 0.4;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        Game game = model.Game!;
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
        yield return Wait.Until(() => !this.Exists() || !Hands.HaveJustCome || PopupManagerView.MayGreet(SecondsToLookRound));
        // Who doesn't know his neighbours yet would wonder who they are.
        if (this.Exists() && Owner.IsActive && PopupManagerView.MayGreet(SecondsToLookRound)) OnClicked();
        yield return Wait.Until(() => !this.Exists() || !Const.lixianshouyi);
        if (this.Exists()) ShowNews(0);
    }
}

/// <summary>The same news while the islands are seen from above. A newcomer on his way to the first one has none.</summary>
public sealed class HUDMapNewsButton(Button disc) : HUDButton(disc)
{
    WorldMap? _worldMap;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _worldMap = model.Game!.WorldMap;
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
