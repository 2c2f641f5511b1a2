namespace Lanting;

/// <summary>Leads to a first building of a sort: into the shop, to the right tab, to a card, and to a place on the island. Some begin with a few texts.</summary>
public abstract class BuildingTutorial(TutorialManager manager, string key, TutorialType after, int texts = 0) : IslandTutorial(manager, key)
{
    public enum TutorialState { None, OpenShop, SelectTab, SelectBuilding, ConfirmBuilding, ConfirmBuild }

    /// <summary>So long the guide's building takes: nobody has to wait yet.</summary>
    public const int ConstructionSeconds = 5;

    const float SecondsToLook = 4;

    bool _isBuilding;

    public override bool CanQuit => true;
    public override bool CanBegin => base.CanBegin && Manager.IsTutorialFinished(after) && UserInfo.level < 2;
    public TutorialState State { get; private set; }

    /// <summary>The first cart rolls along the road, the first shop rises: nobody talks across that.</summary>
    public override float Pause => Text == 1 && State == TutorialState.OpenShop ? SecondsToLook : 0;

    /// <summary>The text to be read, none once all were.</summary>
    public int Text { get; private set; }

    public override void Begin()
    {
        base.Begin();
        Text = texts > 0 ? 1 : 0;
        _isBuilding = false;
        SetState(TutorialState.OpenShop);
    }

    public abstract bool Teaches(BuildingProperties kind);

    public void TextShown()
    {
        Text = Text < texts ? Text + 1 : 0;
        StateChanged(Text == 0 ? texts + 1 : Text);
    }

    public void ShopPopupOpened(bool correctTab) => TrySetState(correctTab ? TutorialState.SelectBuilding : TutorialState.SelectTab);

    public void StartBuilding() => _isBuilding = true;

    public void StopBuilding(bool hasBuiltBuildingOfType)
    {
        _isBuilding = false;
        if (hasBuiltBuildingOfType) Finish();
        else TrySetState(TutorialState.OpenShop);
    }

    /// <summary>While a building is carried there is no way back into the shop.</summary>
    public bool CanChangeState(TutorialState newState) =>
        State != TutorialState.ConfirmBuild || newState == TutorialState.None || newState == TutorialState.OpenShop && !_isBuilding;

    protected override void OnPopupOpened(PopupRequest request)
    {
        if (State > TutorialState.ConfirmBuilding) return;
        if (request is BuildingPopupRequest or BuildingPopupRequest1) SetState(TutorialState.ConfirmBuilding);
        else if (request is BuildConfirmPopupRequest) SetState(TutorialState.ConfirmBuild);
    }

    protected override void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (!Manager.PopupManager.IsShowingPopup) TrySetState(TutorialState.OpenShop);
        else if (request is BuildingPopupRequest1) TrySetState(TutorialState.SelectBuilding);
    }

    void TrySetState(TutorialState state)
    {
        if (CanChangeState(state)) SetState(state);
    }

    void SetState(TutorialState state)
    {
        State = state;
        StateChanged((int)state);
    }
}

public sealed class BuildResidentialTutorial(TutorialManager manager, string key) : BuildingTutorial(manager, key, TutorialType.Start)
{
    public override TutorialType TutorialType => TutorialType.BuildResidential;
    public override bool Teaches(BuildingProperties kind) => kind is ResidentialBuildingProperties;
}

public sealed class BuildCommercialTutorial(TutorialManager manager, string key) : BuildingTutorial(manager, key, TutorialType.BuildRoad, 4)
{
    public override TutorialType TutorialType => TutorialType.BuildCommercial;
    public override bool Teaches(BuildingProperties kind) => kind is CommercialBuildingProperties;
}

public sealed class BuildCommunityTutorial(TutorialManager manager, string key) : BuildingTutorial(manager, key, TutorialType.BuildCommercial, 4)
{
    public override TutorialType TutorialType => TutorialType.BuildCommunity;
    public override bool Teaches(BuildingProperties kind) => kind is CommunityBuildingProperties;
}
