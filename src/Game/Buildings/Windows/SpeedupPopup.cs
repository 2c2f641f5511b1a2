/*
 * Follows one running process until it ends, is paid for or is cancelled. Initialize supplies the
 * timing and the purse; Open then reads the request, fills the fixed parts and starts FollowTime.
 * That routine refreshes time, price and button once a game second and closes the popup when the
 * process is over. Both buttons leave through OnCloseClicked, and Close stops the routine.
 */
namespace Lanting;

/// <summary>What a building site is busy with: how long still, what it costs to be done now, and the way to stop it.</summary>
public sealed class SpeedupPopup : OwnPopup
{
    public static readonly Template Template = Ui.View("SpeedupPopup", Place.Fill(), box => new SpeedupPopup(box));

    /// <summary>Nobody is asked for jade while the last tiles are laid.</summary>
    const double SecondsNotForSale = 5;

    readonly PopupFrame _frame;
    readonly BuildingPicture _picture;
    readonly Image _smallIcon;
    readonly LocalizedText _subtitle, _timer, _body, _practice;
    readonly CostButton _speedupButton;
    readonly MessageButton _cancelButton;
    Timing _timing = null!;
    GameState _gameState = null!;
    UpspeedableProcess _process = null!;
    /// <summary>
    /// Handed over by the cancel button in Open and cleared by the first click, so it runs at most
    /// once for each opening.
    /// </summary>
    Action? _cancelAction;

    SpeedupPopup(SceneObject box) : base(box, Place.Center(720, 420, 0, -12))
    {
        _frame = new PopupFrame(View, OnCloseClicked);
        _picture = Ui.Box(View, "Picture", Place.TopLeft(262, 236, 42, 52)).With(part => new BuildingPicture(part, Place.Fill(10, 26, 10, 20)));
        _smallIcon = Ui.Image(_picture.Owner, "Work", Place.BottomLeft(64, 64, -10, -8));
        SceneObject words = Ui.Box(View, "Words", Place.Fill(336, 62, 46, 140));
        _subtitle = GameText.Create(words, "Subtitle", Place.TopStrip(34), 23, Palette.Lacquer);
        _timer = GameText.Create(words, "Time", Place.TopStrip(52, 42), 38, Palette.Ink);
        _practice = GameText.Create(words, "Practice", Place.TopStrip(24, 96), 16, Palette.Jade);
        _body = GameText.Create(words, "Offer", Place.Fill(top: 122), 19, Palette.InkSoft);
        SceneObject buttons = Ui.Box(View, "Buttons", Place.BottomStrip(72, 42, 42, 42));
        buttons.Add(new Row { Spacing = 26, ChildAlign = Align.Center });
        _cancelButton = new MessageButton(buttons, "Cancel", "ui/button clay", OnCancelClicked);
        _speedupButton = new CostButton(buttons, "Speedup", Place.Center(280, 66), "ui/button", "currency/Gold Smallest", OnSpeedupClicked);
    }

    public override string AnalyticsScreenName => "speedup_" + GetRequest<SpeedupPopupRequest>().AnalyticsScreenName;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        (_timing, _gameState) = (game.Timing, game.GameState);
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        SpeedupPopupRequest open = GetRequest<SpeedupPopupRequest>();
        _process = open.UpspeedableProcess;
        _frame.Title = open.Title;
        _subtitle.LocalizedString = open.Subtitle;
        int saved = CultivationRank.Current.BuildSpeed;
        // At a build speed of 0 the line is hidden, though its text is set all the same.
        _practice.Owner.Active = saved > 0;
        _practice.LocalizedString = Localization.Format(Localization.Key("speedup.practice"), Localization.Integer(saved));
        _cancelAction = _cancelButton.Show(open.CancelButton);
        _picture.Show(open.BuildingProperties, null);
        _smallIcon.Sprite = open.SmallIcon;
        // The popup is used again for other processes, and two routines at once would both write
        // the timer and could both close it.
        StopRoutines();
        Run(FollowTime());
    }

    public override void Close(bool instant)
    {
        // Stopped before the base closes, so that FollowTime can't ask for a second closing on its
        // own.
        StopRoutines();
        base.Close(instant);
    }

    public void OnSpeedupClicked()
    {
        // The order matters: a click that comes when the popup is no longer open must not pay. If
        // the payment does not go through, the popup stays.
        if (IsOpen && _process.PaidSpeedup()) OnCloseClicked();
    }

    /// <summary>The popup is gone before the action comes: what it opens stands alone.</summary>
    public void OnCancelClicked()
    {
        if (!IsOpen) return;
        // Kept aside before closing, and the field is emptied, so a second click finds nothing to
        // run. It may be null, and then the click merely closes.
        Action? action = _cancelAction;
        _cancelAction = null;
        OnCloseClicked();
        action?.Invoke();
    }

    IEnumerator FollowTime()
    {
        // The process is asked once a game second, so the popup may stay up to about a second
        // after its end.
        while (_process.KeepWaiting)
        {
            Currency price = _process.UpspeedCost;
            _timer.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(Math.Round(_process.TimeLeft)), true);
            // The exact time decides, not the rounded one on the timer: at 5.3 seconds the timer
            // shows 5 and the offer still stands, at 5.0 it is gone.
            bool isForSale = _process.TimeLeft > SecondsNotForSale;
            _body.LocalizedString = isForSale ? Localization.Format(Localization.Key("building_speedup"), Localization.Integer(price.Value)) : Localization.Key("building_nearly");
            _speedupButton.Show("speedup.now", price, _gameState, Currency.Invalid);
            // Comes after Show, so the time left has the last word on whether the button can be
            // pressed.
            _speedupButton.Button.Interactable = isForSale;
            yield return new WaitForGameTimeSeconds(_timing, 1);
        }
        // Reached when the process ends while the popup is open; a routine stopped by Close does
        // not get here.
        CloseByItself();
    }
}
