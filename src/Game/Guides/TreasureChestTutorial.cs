namespace Lanting;

/// <summary>Opening a treasure chest, through the shop. Comes with the ninth task of the first island's story.</summary>
public sealed class TreasureChestTutorial(TutorialManager manager, string key, TreasureChestManager treasureChestManager) : IslandTutorial(manager, key)
{
    public enum TutorialState { None, OpenShopPopup, OpenChestTab, OpenChest }

    public const int Quest = 9;

    bool _isInShop;

    public override TutorialType TutorialType => TutorialType.TreasureChest;
    public override bool CanQuit => false;
    public override bool CanBegin => base.CanBegin && Const.JudgeQuest((int)IslandId.Island01) == Quest && treasureChestManager.HasOpenableChest && AllGuides.HaveRested();
    public TutorialState State { get; private set; }

    public override void Begin()
    {
        base.Begin();
        if (treasureChestManager.HasOpenedAny) Finish();
        else SetState(TutorialState.OpenShopPopup);
    }

    public void ShopPopupOpened(bool correctTab) => SetState(correctTab ? TutorialState.OpenChest : TutorialState.OpenChestTab);

    public TreasureChestType? GetOpenableChestType() => treasureChestManager.GetOpenableChestType();

    protected override void Listen()
    {
        _isInShop = false;
        treasureChestManager.ChestOpenableChangedEvent += OnChestOpenableChanged;
        treasureChestManager.ChestOpenIntentEvent += Finish;
    }

    protected override void StopListening()
    {
        treasureChestManager.ChestOpenableChangedEvent -= OnChestOpenableChanged;
        treasureChestManager.ChestOpenIntentEvent -= Finish;
    }

    protected override void OnPopupOpened(PopupRequest request) => _isInShop |= request is ShopPopupRequest;
    protected override void OnPopupClosed(PopupRequest request, bool instant) => _isInShop &= request is not ShopPopupRequest;

    /// <summary>In the shop the player may spend his keys as he likes.</summary>
    void OnChestOpenableChanged()
    {
        if (!_isInShop && !treasureChestManager.HasOpenableChest) Stop();
    }

    void SetState(TutorialState state)
    {
        State = state;
        StateChanged((int)state);
    }
}
