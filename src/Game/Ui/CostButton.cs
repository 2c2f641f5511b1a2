namespace Lanting;

/// <summary>A button that says what it does and what it costs, and beside it what it earns.</summary>
public sealed class CostButton
{
    readonly LocalizedText _caption, _reward, _duration;
    readonly PricePlate _price;
    readonly SlowClicks _care;
    readonly SceneObject _rewardPlate, _durationPlate;

    public CostButton(SceneObject parent, string name, in Place place, string picture, string rewardIcon, Action clicked)
    {
        Button = Ui.IconButton(parent, name, place, picture, clicked);
        SceneObject owner = Button.Owner;
        _care = owner.Add<SlowClicks>();
        _caption = GameText.Create(owner, "Caption", Place.Fill(14, 4, 144, 10), 21, Palette.PaperLight);
        _caption.TextField.Fit = TextFit.Shrink;
        _caption.Owner.Add(new Outline { Color = Palette.Edge, Width = 1.6f });
        _price = new PricePlate(owner, Place.Right(122, 34, 14, 3));
        (_rewardPlate, _reward) = Plate("Reward", Place.TopRight(94, 30, -6, -18), rewardIcon);
        (_durationPlate, _duration) = Plate("Duration", Place.TopLeft(112, 30, 8, -18), "icon/clock");
        foreach (SceneObject plate in new[] { _rewardPlate, _durationPlate }) plate.Need<Image>().TakesPointer = false;

        (SceneObject, LocalizedText) Plate(string plateName, Place at, string icon)
        {
            SceneObject plate = Ui.Image(owner, plateName, at, "ui/pill").Owner;
            Ui.Image(plate, "Icon", Place.Left(26, 26, 5, 1), icon);
            LocalizedText amount = GameText.Create(plate, "Amount", Place.Fill(32, 0, 10, 3), 17, Palette.Gilded);
            amount.TextField.Fit = TextFit.Shrink;
            return (plate, amount);
        }
    }

    public Button Button { get; }

    /// <param name="purse">Has to hold the cost, or the price is red.</param>
    /// <param name="seconds">How long it takes, when it takes time at all.</param>
    public void Show(string captionKey, Currency cost, GameState purse, Currency reward, int seconds = 0)
    {
        Button.Owner.Active = true;
        _caption.LocalizedString = Localization.Key(captionKey);
        _price.Show(cost, purse);
        _care.Enabled = cost.IsMatchingName(GameState.GoldCurrency);
        _rewardPlate.Active = reward.IsValid && reward.Value > 0;
        if (_rewardPlate.Active) _reward.LocalizedString = Localization.Format(Localization.Key("plus"), Localization.Integer(reward.Value));
        _durationPlate.Active = seconds > 0;
        if (seconds > 0) _duration.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(seconds), true);
    }

    public void Hide() => Button.Owner.Active = false;
}
