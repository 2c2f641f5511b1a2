namespace Lanting;

/// <summary>One day of a streak. Today's card breathes and can be pressed anywhere.</summary>
public sealed class DailyRewardItem : Component
{
    public const float Width = 142, Height = 268;

    public enum ItemState { Collected, Active, Inactive }

    readonly Tweener? _pulse;

    /// <summary>What the keys press.</summary>
    public Button? CollectButton { get; }

    public DailyRewardItem(SceneObject box, int day, Currency reward, ItemState state, bool isLast, Action collect)
    {
        bool isActive = state == ItemState.Active;
        SceneObject card = Ui.Image(box, "Card", Place.Fill(), isActive || isLast ? "ui/card gold" : "ui/card").Owner;
        if (isActive)
        {
            SceneObject air = Ui.Box(card, "Air", Place.Fill(8, 8, 8, 12));
            air.Add(new ClipArea());
            Image rays = Pieces.Passive(Ui.Image(air, "Rays", Place.Center(420, 420, 0, 24), "scene/rays"));
            rays.Color = new Color(255, 205, 90, 170);
            rays.Owner.Add<Turning>();
            card.Add<Button>().Clicked += collect;
            _pulse = card.Add(new Tweener(Scaling.Swell(card.Transform, 1.05f, 1.2f)) { Loop = true });
        }

        GameText.Title(card, "Day", Place.TopStrip(32, 14, 8, 8), 20, isActive ? Palette.Lacquer : Palette.Ink)
            .LocalizedString = Localization.Format(Localization.Key("day_x"), Localization.Integer(day + 1));
        (Sprite picture, ILocalizedString amount) = LookOf(reward);
        Image icon = Pieces.Passive(Ui.Image(card, "Icon", Place.Center(104, 104, 0, 26)));
        (icon.Sprite, icon.KeepAspect) = (picture, true);
        LocalizedText number = GameText.Create(card, "Amount", Place.BottomStrip(40, 60, 8, 8), 30, Palette.Gilded);
        number.Owner.Add(new Outline { Color = Palette.Ink, Width = 2.4f });
        (number.TextField.Typeface, number.TextField.Fit, number.LocalizedString) = (Typeface.Title, TextFit.Shrink, amount);

        if (state == ItemState.Collected)
        {
            card.Add(new CanvasGroup { Alpha = 0.6f, TakesPointer = false });
            Pieces.Passive(Ui.Image(box, "Checkmark", Place.Bottom(54, 54, 5), "ui/seal done")).Transform.LocalAngles = new Vector3(0, 0, 10);
            return;
        }
        Button button = CollectButton = Ui.IconButton(card, "Collect", Place.BottomStrip(46, 14, 12, 12), isActive ? "ui/button gold" : "ui/button paper", collect);
        GameText.Caption(button, isActive ? "reward.take" : "dailygift.later", 18);
        button.Interactable = isActive;
    }

    /// <summary>Every currency has its picture and its words; one that nobody knows is a surprise.</summary>
    public static (Sprite Picture, ILocalizedString Amount) LookOf(Currency reward)
    {
        string picture = $"currency/{(reward.Name == GameState.LevelUpCurrency ? CurrencyType.LevelUp : reward.ToCurrencyType())} Special";
        bool isKnown = Pictures.Has(picture);
        if (!isKnown) Log.Error("Could not find item style for the given currencies: " + reward.Name);
        return (isKnown ? Pictures.Get(picture) : UISpriteAssetCollection.GetAsset(UISpriteType.BalloonIcon), reward.Name == GameState.LevelUpCurrency
            ? Localization.Format(Localization.PluralKey("iap.title.levels", (long)reward.Value), Localization.Float(reward.Value, 1, false))
            : Localization.Integer(reward.Value));
    }

    protected override void OnStart() => _pulse?.Play();
}
