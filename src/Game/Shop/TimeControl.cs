namespace Lanting;

/// <summary>The button of the free keys. After each reward it rests for half an hour, also while the game is closed, at whatever computer the player sits.</summary>
public sealed class TimeControl : Component
{
    const string AdTimeKey = "AdTime";
    const int WaitingSeconds = 1800;

    readonly Button _button;
    readonly LocalizedText _text;
    readonly SceneObject _point;
    int _shown = -1;

    public TimeControl(SceneObject box, Action clicked)
    {
        _button = Ui.IconButton(box, "FreeKeys", Place.Fill(), "ui/button", clicked);
        Pieces.Passive(Ui.Image(_button.Owner, "Keys", Place.Left(46, 46, 12, 3), "icon/keys"));
        _text = GameText.Create(_button.Owner, "Text", Place.Fill(62, 2, 16, 8), 18, Palette.PaperLight);
        _text.TextField.Fit = TextFit.Shrink;
        _text.Owner.Add(new Outline { Color = Palette.Edge, Width = 1.6f });
        _point = Pieces.Passive(Ui.Image(_button.Owner, "Point", Place.TopRight(24, 24, -4, -6), "ui/badge")).Owner;
    }

    /// <summary>Seconds until there are keys again. A clock that was set back since makes nobody wait longer than the full time.</summary>
    public static int GetSecondsLeft()
    {
        int last = Progress.GetInt(AdTimeKey);
        if (last == 0) return 0;
        if (last > Now) ResetTime();
        return Math.Clamp(last + WaitingSeconds - Now, 0, WaitingSeconds);
    }

    static int Now => (int)new DateTimeOffset(Time.UtcNow, TimeSpan.Zero).ToUnixTimeSeconds();

    public static void ResetTime() => Progress.Set(AdTimeKey, Now);

    protected override void OnUpdate()
    {
        int seconds = GetSecondsLeft();
        if (seconds == _shown) return;
        _shown = seconds;
        _button.Interactable = _point.Active = seconds == 0;
        _text.LocalizedString = seconds == 0 ? Localization.Key("shop.free_keys") : Localization.Literal($"{seconds / 60}:{seconds % 60:00}");
    }
}
