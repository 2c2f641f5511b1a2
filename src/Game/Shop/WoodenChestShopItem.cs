namespace Lanting;

/// <summary>The chest that costs nothing but a wait.</summary>
public sealed class WoodenChestShopItem : ChestShopItem
{
    public static readonly Template Template = CreateTemplate(box => new WoodenChestShopItem(box));

    readonly Button _openButton;
    readonly SceneObject _timerGroup, _video;
    readonly LocalizedText _timerText;
    TreasureChestManager _treasureChestManager = null!;
    Routine? _countdown;

    WoodenChestShopItem(SceneObject box) : base(box, "common")
    {
        _timerText = Pieces.Counter(box, "Timer", Place.Bottom(150, 38, 84), "icon/clock");
        _timerGroup = _timerText.Owner.Parent!;
        _openButton = Ui.IconButton(box, "Open", Place.Bottom(164, 58, 18), "ui/button", OnItemClicked);
        GameText.Caption(_openButton, "rewards.collect", 22);
        _video = Pieces.Passive(Ui.Image(_openButton.Owner, "Video", Place.TopRight(36, 36, -6, -12), "icon/video")).Owner;
    }

    public override TreasureChestType TreasureChestType => TreasureChestType.Wooden;

    public void Initialize(TreasureChestManager chests, Action onClick)
    {
        _treasureChestManager = chests;
        base.Initialize(onClick);
        Show(TreasureChest.GetName(TreasureChestType.Wooden));
        _video.Active = chests.ShouldWatchVideoToOpenWoodenChest;
    }

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        _treasureChestManager.ChestOpenableChangedEvent -= UpdateLook;
        StopRoutine(_countdown);
        if (!visible) return;
        _treasureChestManager.ChestOpenableChangedEvent += UpdateLook;
        UpdateLook();
    }

    protected override void OnDestroy()
    {
        if (_treasureChestManager != null) _treasureChestManager.ChestOpenableChangedEvent -= UpdateLook;
    }

    void UpdateLook()
    {
        bool openable = _treasureChestManager.CanOpenChest(TreasureChestType.Wooden);
        ShowBanner(openable ? "free" : null);
        _openButton.Interactable = FrameButton.Interactable = openable;
        ChestImage.Material = openable ? Material.Normal : Material.Grey;
        _timerGroup.Active = !_treasureChestManager.WoodenChestTimeExpired;
        StopRoutine(_countdown);
        if (_timerGroup.Active && IsActive) _countdown = Run(CountDown());
    }

    IEnumerator CountDown()
    {
        while (true)
        {
            _timerText.LocalizedString = Localization.FullTimeSpan(_treasureChestManager.WoodenChestTimeRemaining, false);
            yield return Wait.RealSeconds(1);
        }
    }
}
