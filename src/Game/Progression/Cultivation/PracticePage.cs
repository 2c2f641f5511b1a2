/*
 * Runs the practice side of the cultivation window: a main view plus two pages behind it, the
 * breakthrough and the bag, of which just one is active at a time. Holding the button starts a
 * repeating timer; on each tick Step asks the game's Cultivation for one step and turns the
 * outcome into sound, light and new figures. Texts that depend on the rank are renewed when the
 * main view comes back, while whatever a step can change is redrawn by ShowProgress. Initialize
 * has to come before Show, because the drawing reads the game's balance and cultivation. The scene
 * is shared with the breakthrough page, and this page drives its beads and glow.
 */
namespace Lanting;

/// <summary>The rank, its progress and the button that is held to practise. At full progress the way to the next rank opens in its place.</summary>
public sealed class PracticePage : Component
{
    /// <summary>
    /// Seconds between steps while the button is held. The first step comes with the press itself,
    /// so holding for 1.2 seconds gives three: at 0, 0.5 and 1.
    /// </summary>
    const float Beat = 0.5f;
    /// <summary>
    /// How many clips, counted up from Clip.Practice1, the steps climb through. From the fifth step
    /// on the last one repeats.
    /// </summary>
    const int Notes = 5;

    readonly PracticeScene _scene;
    readonly SceneObject _main;
    readonly LocalizedText _rank, _speed, _income, _hint, _progress, _silverKeys, _goldKeys, _bagCount;
    readonly Image _bar, _costIcon;
    readonly LocalizedText _cost, _paid;
    readonly Image _paidIcon;
    readonly HoldButton _practise;
    readonly Button _breakThrough;
    readonly Image _breakThroughBoard;
    readonly Tweener _paying;
    readonly TuPoPanelContrl _nextRank;
    readonly SuiPianBeiBao _bag;
    Game _game = null!;
    /// <summary>
    /// Steps since the button last changed state. It picks the note in Step, and zero tells
    /// ShowProgress to use the calmer glow.
    /// </summary>
    int _beats;

    public PracticePage(SceneObject box, PracticeScene scene)
    {
        _scene = scene;
        _main = Ui.Box(box, "Main", Place.Fill());
        _silverKeys = Pieces.Counter(_main, "SilverKeys", Place.TopRight(130, 38, 160, 0), "currency/SilverKey Medium");
        _goldKeys = Pieces.Counter(_main, "GoldKeys", Place.TopRight(130, 38, 4, 0), "currency/GoldKey Medium");
        SceneObject plate = Ui.Image(_main, "Plate", Place.TopStrip(148, 52), "ui/band").Owner;
        _rank = Line(plate, "Rank", 14, 27, Palette.Ink);
        _speed = Line(plate, "Speed", 58, 20, Palette.InkSoft);
        _income = Line(plate, "Income", 86, 20, Palette.InkSoft);
        _hint = Line(plate, "Hint", 114, 15, Palette.InkSoft);
        _hint.LocalizedString = Localization.Key("practice.hint");

        SceneObject bar = Ui.Image(_main, "Progress", Place.TopStrip(34, 216), "ui/bar").Owner;
        _bar = Ui.Image(bar, "Filling", Place.Fill(4, 4, 4, 4), "ui/bar fill gold");
        _bar.Kind = ImageKind.FillLeft;
        _progress = GameText.Create(bar, "Number", Place.Fill(0, 0, 0, 2), 19, Palette.PaperLight);
        _progress.Owner.Add(new Outline { Color = Palette.Ink, Width = 2 });

        SceneObject held = Ui.Image(_main, "Practise", Place.Bottom(310, 84, 70, -50), "ui/button gold").Owner;
        _practise = held.Add<HoldButton>();
        held.Add<QuickClicks>();
        _practise.HeldChanged += OnHeldChanged;
        GameText.Caption(_practise, "practice.hold", 28);
        // The rank page is built further down, so the lambda reads the field at the click and not
        // now; hence the null-forgiving mark. This button lies exactly where the practice button
        // does, and ShowProgress shows one or the other.
        _breakThrough = Ui.IconButton(_main, "BreakThrough", Place.Bottom(310, 84, 70, -50), "ui/button", () => Open(_nextRank!.Owner));
        _breakThroughBoard = _breakThrough.Owner.Need<Image>();
        GameText.Caption(_breakThrough, "practice.breakthrough", 30);
        _costIcon = Ui.Image(_main, "CostIcon", Place.Bottom(34, 34, 24, -146));
        _cost = GameText.Create(_main, "Cost", Place.Bottom(260, 30, 26, 6), 18, Palette.InkSoft, Align.Left);

        SceneObject paid = Ui.Box(_main, "Paid", Place.Bottom(90, 36, 160, -50));
        _paidIcon = Ui.Image(paid, "Icon", Place.Left(34, 34));
        _paid = GameText.Create(paid, "Amount", Place.Fill(38, 0, 0, 0), 24, Palette.Lacquer, Align.Left);
        _paid.TextField.Typeface = Typeface.Title;
        // The paid amount rises and fades in 0.45 seconds, a little under one Beat, so each run
        // ends before the next step restarts it. The group starts at alpha 0 to keep the amount
        // hidden until the first step.
        _paying = paid.Add(new Tweener(
            new AnchoredPositionYTweenerTrack(paid.Rect) { From = 160, To = 206, Duration = 0.45f },
            new CanvasGroupAlphaTweenerTrack(paid.Add(new CanvasGroup { Alpha = 0 })) { From = 1, To = 0, Duration = 0.45f }));

        SceneObject bag = HUDDisc.Create(_main, "Backpack", 84, "menu/bag", "practice.bag", () => Open(_bag!.Owner)).Owner;
        bag.Rect.Set(Place.BottomRight(84, 84, 12, 66));
        // No red bead: nothing waits in there.
        _bagCount = GameText.Create(Pieces.Passive(Ui.Image(bag, "Count", Place.TopRight(50, 27, -14, -2), "ui/pill")).Owner, "Number", Place.Fill(6, 0, 6, 3), 14, Palette.PaperLight);
        _bagCount.TextField.Fit = TextFit.Shrink;
        // Both pages get Back as their way out, so rank, gains and key counts are read afresh
        // after a breakthrough or a visit to the bag.
        _nextRank = Ui.Box(box, "TuPoPanel", Place.Fill()).With(part => new TuPoPanelContrl(part, scene, Back));
        _bag = Ui.Box(box, "BeiBaoPanel", Place.Fill()).With(part => new SuiPianBeiBao(part, Back));
    }

    Cultivation Way => _game.Cultivation;

    /// <summary>From the pages behind this one.</summary>
    public IReadOnlyList<Button> WaysBack => [_bag.WayBack, _nextRank.WayBack];

    /// <summary>
    /// Draws nothing yet. The bag is left out because it works through the static UserInfo and
    /// Cultivation and needs no game.
    /// </summary>
    public void Initialize(Game game)
    {
        _game = game;
        _nextRank.Initialize(game);
    }

    public void Show() => Back();

    /// <summary>
    /// Ends a hold from outside. The popup calls it whenever its focus changes, so that steps do
    /// not go on beneath a question.
    /// </summary>
    public void LetGo() => _practise.Set(false);

    /// <summary>
    /// Expects the owner of one of the two pages behind; anything other than the rank page ends in
    /// the bag's Show. The page is activated before it fills itself.
    /// </summary>
    void Open(SceneObject page)
    {
        (_main.Active, _nextRank.Owner.Active, _bag.Owner.Active) = (false, page == _nextRank.Owner, page == _bag.Owner);
        if (page == _nextRank.Owner) _nextRank.Show();
        else _bag.Show();
    }

    void Back()
    {
        (_main.Active, _nextRank.Owner.Active, _bag.Owner.Active) = (true, false, false);
        UpdateContent();
    }

    void UpdateContent()
    {
        CultivationRank rank = CultivationRank.Current;
        _rank.LocalizedString = Localization.Format(Localization.Key("practice.rank"), rank.Name);
        // Asked for at the top rank too. Gain leaves out the outlook when both values are equal,
        // so a rank that adds nothing shows only the present figure.
        CultivationRank next = CultivationRank.Of(rank.Number + 1);
        _speed.LocalizedString = Gain("practice.speed", rank.BuildSpeed, next.BuildSpeed);
        _income.LocalizedString = Gain("practice.income", rank.Income, next.Income);
        // The hint stays for as long as the worn outfit is not a complete one.
        _hint.Owner.Active = !WornEquipment.Current.IsComplete;
        _costIcon.Sprite = _paidIcon.Sprite = Pictures.Get($"currency/{rank.Key} Medium");
        _cost.LocalizedString = Localization.Format(Localization.Key("practice.cost"), Localization.Integer(rank.StepCost));
        _paid.LocalizedString = Localization.Literal($"-{rank.StepCost}");
        ShowProgress();
    }

    /// <summary>What there is now, and what the next rank makes of it.</summary>
    static ILocalizedString Gain(string key, int now, int then)
    {
        ILocalizedString gain = Localization.Format(Localization.Key(key), Localization.Integer(now));
        // A changed value is appended in the "practice.next" wording; an unchanged one would only
        // repeat the number.
        return then == now ? gain : Localization.Concat(gain, Localization.Format(Localization.Key("practice.next"), Localization.Integer(then)));
    }

    void ShowProgress()
    {
        CultivationRank rank = CultivationRank.Current;
        // Stored progress may exceed what the rank needs; capped here, 130 of 120 reads 120 / 120
        // and the bar stays within its frame.
        int progress = Math.Min(UserInfo.Level_xljd, rank.Full);
        // The cast comes before the division, as whole numbers would give 0 until the rank is
        // full.
        float part = (float)progress / rank.Full;
        _progress.LocalizedString = Localization.Format("{0} / {1}", Localization.Integer(progress), Localization.Integer(rank.Full));
        _bar.Fill = part;
        _scene.ShowProgress(part);
        // At rest the glow reaches a third of its strength at most; during a hold it starts at
        // 0.35 and reaches 1 at full progress. A quarter of the way gives about 0.08 at rest and
        // 0.51 while practising.
        _scene.Gather(_beats == 0 ? part / 3 : 0.35f + 0.65f * part);
        Currencies balance = _game.GameState.Balance;
        _silverKeys.LocalizedString = Localization.Integer(balance.GetValue(GameState.SilverKeyCurrency));
        _goldKeys.LocalizedString = Localization.Integer(balance.GetValue(GameState.GoldKeyCurrency));
        _practise.Owner.Active = !Way.IsFull;
        _breakThrough.Owner.Active = Way.IsFull;
        _breakThroughBoard.Sprite = Pictures.Get(Way.CanBreakThrough ? "ui/button" : "ui/button gold");
        _costIcon.Owner.Active = _cost.Owner.Active = !Way.IsFull;
        int things = Const.counts;
        // The parent is the pill behind the number, so at zero the whole badge goes and not just
        // its digits.
        _bagCount.Owner.Parent!.Active = things > 0;
        _bagCount.TextField.ShowNumber(things);
    }

    void OnHeldChanged(bool isHeld)
    {
        // Press and release both clear the old timer and count first, so two presses in a row
        // cannot leave two timers running.
        Cancel(Step);
        _beats = 0;
        if (isHeld)
        {
            // Set before the first step, because that step may itself let go of the button, and
            // the release must find a timer to cancel.
            Every(Beat, Beat, Step);
            Step();
        }
        else if (_game != null && Owner.IsActive) ShowProgress();
    }

    void Step()
    {
        switch (Way.Step())
        {
            case PracticeOutcome.NoKeys:
                // Without letting go, the timer would bring the panel up again on every beat.
                _practise.Set(false);
                Const.ShowDescPanel("", "practice.no_stones", null);
                return;
            case PracticeOutcome.IsFull:
                // Nothing was paid, so there is no sound, pulse or floating amount, and the beat
                // is not counted.
                return;
            case PracticeOutcome.Filled:
                AudioManager.PlayFanfare(Clip.PracticeFull);
                _scene.Burst();
                _practise.Set(false);
                break;
            default:
                AudioManager.Play(Clip.Practice1 + Math.Min(_beats, Notes - 1));
                break;
        }
        // Reached only by steps that counted, the filling one included. It goes up before
        // ShowProgress, which therefore draws the stronger glow from the first step on.
        _beats++;
        _scene.Pulse();
        _paying.Restart();
        ShowProgress();
    }

    static LocalizedText Line(SceneObject plate, string name, float top, float size, Color color)
    {
        LocalizedText line = GameText.Create(plate, name, Place.TopStrip(size + 8, top, 26, 16), size, color, Align.Left);
        line.TextField.Fit = TextFit.Shrink;
        return line;
    }
}
