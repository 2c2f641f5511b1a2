namespace Lanting;

/// <summary>Shops can exchange one thing for another. Comes with the fourth task of the first island's story.</summary>
public sealed class CurrencyConversionTutorial(TutorialManager manager, string key) : IslandTutorial(manager, key)
{
    public enum TutorialState { None, IntroText, OpenBuilding, ShowButtons }

    public const int Quest = 4;

    public override TutorialType TutorialType => TutorialType.CurrencyConversion;
    public override bool CanQuit => false;
    public override bool CanBegin => base.CanBegin && Const.JudgeQuest((int)IslandId.Island01) == Quest && FindCommercialBuilding();
    public TutorialState State { get; private set; }

    /// <summary>A shop that could trade now.</summary>
    public KVOCommercialBuilding? CommercialBuilding { get; private set; }

    public override void Begin()
    {
        base.Begin();
        SetState(TutorialState.IntroText);
    }

    public bool FindCommercialBuilding()
    {
        if (CommercialBuilding.Exists()) return true;
        CommercialBuilding = IsometricIsland.Current?.BuildingsOnIsland.Find(building =>
            building is KVOCommercialBuilding { State: BuildingState.Normal, IsUpgrading: false, CurrencyConversionProcess: null }) as KVOCommercialBuilding;
        return CommercialBuilding != null;
    }

    public void TextDismissed()
    {
        if (State == TutorialState.ShowButtons) Finish();
        else if (State != TutorialState.OpenBuilding) SetState(State + 1);
    }

    public void UpdateBuilding()
    {
        if (!FindCommercialBuilding()) Stop();
    }

    /// <summary>Perhaps the very shop that was pointed at.</summary>
    public void TileRemoved()
    {
        if (FindCommercialBuilding()) StateChanged((int)State);
        else Stop();
    }

    protected override void OnPopupOpened(PopupRequest request)
    {
        if (IsAboutAShop(request)) SetState(TutorialState.ShowButtons);
    }

    protected override void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (State == TutorialState.ShowButtons && IsAboutAShop(request)) Finish();
    }

    static bool IsAboutAShop(PopupRequest request) => request is BuildingPopupRequest { Content: BuildingPopupContent.Upgrade, Building: KVOCommercialBuilding };

    void SetState(TutorialState state)
    {
        State = state;
        StateChanged((int)state);
    }
}
