namespace Lanting;

/// <summary>
/// Sends the airship to an island that is open already. No card offers it: the player goes ashore directly, and the ship follows
/// by itself. So its buttons only close what hangs over the map.
/// </summary>
public sealed class IslandGoToOverlay : IslandDrawer
{
    public static readonly Template Template = Ui.View("IslandGoToOverlay", Place.Center(0, 0), box => new IslandGoToOverlay(box));

    readonly Button _send;
    readonly SceneObject _sendWithGold;
    readonly LocalizedText _goldAmountText;

    IslandGoToOverlay(SceneObject box) : base(box)
    {
        _send = Ui.IconButton(Drawer, "Send", Place.Left(ButtonWidth, ButtonHeight, Margin, 4), "ui/button gold", OnSendClicked);
        GameText.Caption(_send, "map.send");
        _goldAmountText = PriceButton("SendWithGold", Place.Right(ButtonWidth, ButtonHeight, Margin, 4), "ui/button", "currency/Gold Medium", OnSendWithGoldClicked);
        _sendWithGold = Drawer.Find("SendWithGold")!;
        Ui.IconButton(Drawer, "Cancel", Place.TopRight(46, 46, -13, -13), "ui/close", OnCancelClicked);
    }

    /// <param name="duration">Seconds. Only a way that takes time can be shortened for gold.</param>
    public void Initialize(Camera camera, Town town, int duration)
    {
        KeepSize(camera);
        ShowDuration(duration);
        _sendWithGold.Active = duration > 0;
        if (duration > 0) ShowPrice(_goldAmountText, town.WorldMap.Airship.GetGoldCostForTravelDuration(duration), town.GameState);
        else _send.Rect.Set(Place.Center(ButtonWidth, ButtonHeight, 0, 4));
    }

    public void OnCancelClicked() => Remove();
    public void OnSendClicked() => GameEvents.Invoke(new UnemiShouldCloseEvent(this));
    public void OnSendWithGoldClicked() => GameEvents.Invoke(new UnemiShouldCloseEvent(this));
}
