namespace Lanting;

/// <summary>A drawer below an island's card: what the way there costs, and how long it takes.</summary>
public abstract class IslandDrawer : Overlay
{
    protected const float ButtonWidth = 188, ButtonHeight = 62, Margin = 16;

    readonly SceneObject _box, _time;
    readonly LocalizedText _durationText;

    protected IslandDrawer(SceneObject box)
    {
        _box = box;
        Drawer = Ui.Image(box, "Drawer", Place.Center(IslandSelectedOverlay.CardWidth, 96, IslandSelectedOverlay.CardX, -184), "ui/notice").Owner;
        _time = Ui.Image(Drawer, "Time", Place.Top(130, 30, -14), "ui/pill").Owner;
        _durationText = GameText.Create(_time, "Duration", Place.Fill(14, 0, 14, 3), 16, Palette.PaperLight);
        Tweener = PopIn(Drawer);
    }

    protected SceneObject Drawer { get; }

    protected void KeepSize(Camera camera) => _box.Add(new ScreenSized(camera));

    /// <summary>An airship that is there at once, or can't leave, tells no time.</summary>
    protected void ShowDuration(int seconds)
    {
        _time.Active = seconds > 0;
        if (seconds > 0) _durationText.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(seconds), true);
    }

    protected LocalizedText PriceButton(string name, in Place place, string picture, string currency, Action pay) =>
        Pieces.Price(Ui.IconButton(Drawer, name, place, picture, pay), currency, 160);

    protected static void ShowPrice(LocalizedText amount, Currency cost, GameState gameState)
    {
        amount.LocalizedString = Localization.Integer(cost.Value);
        amount.TextField.Color = gameState.CanAfford(cost) ? Palette.PaperLight : Palette.Short;
    }
}
