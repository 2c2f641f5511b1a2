namespace Lanting;

public enum AdvisorPositionType { Left, Right }

/// <summary>
/// The advisor: comes in from a side, speaks one text after the other and waits for the tap that goes on. All guides share it.
/// Texts that follow one another leave the advisor standing; another side sends her round. The town stays bright behind her. A line
/// left empty in content/texts passes by itself, as if clicked.
/// </summary>
public sealed class TutorialDialog : Component
{
    /// <summary>Over the lower edge of the screen, unless it is raised.</summary>
    public const float SheetTop = SheetHeight + SheetRise;

    const string ScreenName = "tutorial_dialog";
    const float SheetHeight = 188, SheetRise = 40;
    const int Advisor = 2;

    /// <summary>A click that comes sooner was on its way before she appeared: it doesn't end her text.</summary>
    const double SecondsToNotice = 0.8;
    const float SecondsToKeepPictures = 30, SecondsToWaitForHer = 300, WalkSeconds = 0.2f, SpeechSeconds = 0.15f, HastySeconds = 0.4f, Way = 460;

    readonly AdvisorPosition[] _advisorPositions;
    readonly List<PointerHit> _hits = [];
    readonly Image _clicks;
    readonly FreshClicks _fresh;
    AdvisorPosition? _currentAdvisorPosition;
    AdvisorPositionType? _pendingPosition;
    ILocalizedString? _dialogText;
    Action? _continueCallback;
    bool _useContinueButton, _advisorShowing, _dialogShowing, _holdsPictures;

    /// <param name="clicks">All over the screen, behind her: takes what isn't meant for the town.</param>
    public TutorialDialog(SceneObject box, Image clicks)
    {
        (_clicks, _fresh) = (clicks, box.Add(new FreshClicks(SecondsToNotice)));
        _clicks.Color = Color.Transparent;
        _clicks.TakesPointer = false;
        _clicks.Owner.Add(new ClickArea(() =>
        {
            if (TakesWhatHangsThere() || PressesDisplay()) return;
            OnContinueClicked();
            ClickedBeside?.Invoke();
        }));
        _advisorPositions = [new AdvisorPosition(box, AdvisorPositionType.Left, OnContinueClicked), new AdvisorPosition(box, AdvisorPositionType.Right, OnContinueClicked)];
        box.Active = false;
    }

    /// <summary>She stands before the lower half of the display.</summary>
    public static bool IsInFront { get; private set; }

    /// <summary>The way out of a lesson that nobody asked for. Whoever presses a button of the display meanwhile means that button.</summary>
    public Action? Left { get; set; }

    /// <summary>A click that went on wasn't on her sheet: it may have been for what she spoke of.</summary>
    public event Action? ClickedBeside;

    /// <param name="takesClicks">Wherever the player clicks, he means the text: what it speaks of is to be looked at.</param>
    /// <param name="useContinueButton">Without it the text stays until the guide takes it away.</param>
    /// <param name="raised">Over the upper half of the screen, because the text speaks of something in the lower one.</param>
    public void Show(ILocalizedString bodyText, AdvisorPositionType advisorPosition, bool takesClicks, bool useContinueButton, Action? continueCallback, bool raised = false)
    {
        if (IsLeftOut(bodyText))
        {
            HideTutorialDialog(true);
            continueCallback?.Invoke();
            return;
        }
        (_dialogText, _useContinueButton, _continueCallback) = (bodyText, useContinueButton, continueCallback);
        Cancel(LetClicksThrough);
        _clicks.TakesPointer = takesClicks;
        foreach (AdvisorPosition position in _advisorPositions) position.Raise(raised);
        ShowTutorialDialog(advisorPosition);
        ScreenView.PushScreenView(ScreenName);
    }

    public static bool IsLeftOut(ILocalizedString text) => text.Translate().Length == 0;

    /// <summary>Her portrait takes a moment to paint. It is large, and who declines all guides never sees it.</summary>
    public void Prepare()
    {
        HoldPictures(true);
        After(SecondsToWaitForHer, LetPicturesGo);
    }

    public void Hide()
    {
        HideTutorialDialog(true);
        ScreenView.PopScreenView(ScreenName);
    }

    /// <summary>She says something that a click would take further.</summary>
    public bool IsWaiting => Owner.Active && _currentAdvisorPosition is { ContinueButton.Active: true };

    /// <summary>Too early a tap ends the movement, the next one goes on.</summary>
    public void OnContinueClicked()
    {
        if (_currentAdvisorPosition is not { } position || !_fresh.IsOver) return;
        if (position.AdvisorTweener.IsPlaying && !_advisorShowing || position.DialogTweener.IsPlaying && !_dialogShowing)
        {
            ShowNow(position);
            return;
        }
        if (!_advisorShowing || !_dialogShowing || !position.AdvisorTweener.IsAtEnd || !position.DialogTweener.IsAtEnd)
        {
            // Nobody may be left before a speaker without words.
            if (!position.AdvisorTweener.IsPlaying && !position.DialogTweener.IsPlaying) ShowNow(position);
            return;
        }
        AudioManager.Play(Clip.ButtonClick);
        Action? callback = _continueCallback;
        Hide();
        callback?.Invoke();
    }

    protected override void OnEnable() => IsInFront = true;
    protected override void OnDisable() => IsInFront = false;

    protected override void OnDestroy()
    {
        Select(null);
        ScreenView.PopScreenView(ScreenName);
        HoldPictures(false);
    }

    /// <summary>A ribbon or a full bag shines brighter than her words: the click was for it, and she has time.</summary>
    bool TakesWhatHangsThere() => _currentAdvisorPosition?.Covers(Input.Position) != true && Scenes.FindFirst<BagSweep>()?.TakeAt(Input.Position, _clicks.Owner) == true;

    bool PressesDisplay()
    {
        if (Left is not { } leave) return false;
        EventSystem.Current!.HitAll(Input.Position, _hits);
        PointerHit below = _hits.Find(hit => hit.Object != _clicks.Owner);
        if (below.Camera != null || below.Object?.GetInParents<Button>() is not { Interactable: true } button) return false;
        leave();
        EventSystem.Press(button.Owner);
        return true;
    }

    void ShowTutorialDialog(AdvisorPositionType side)
    {
        Owner.Active = true;
        HoldPictures(true);
        if (!_advisorShowing) ShowAdvisor(side);
        else if (_currentAdvisorPosition == null || _currentAdvisorPosition.Type == side)
        {
            _pendingPosition = null;
            ShowAdvisor(side);
            if (_dialogShowing) HideDialog();
            else ShowDialog();
        }
        else
        {
            _pendingPosition = side;
            HideAdvisor();
        }
    }

    void ShowAdvisor(AdvisorPositionType side)
    {
        Select(Array.Find(_advisorPositions, position => position.Type == side));
        AdvisorPosition current = _currentAdvisorPosition!;
        current.ContinueButton.Active = _useContinueButton;
        if (current.AdvisorTweener is { IsPlaying: true, IsPlaybackReversed: true }) current.AdvisorTweener.StopAndReset(true);
        else if (!current.AdvisorTweener.IsPlaying && !_advisorShowing) current.AdvisorTweener.Play();
    }

    void HideAdvisor()
    {
        if (_currentAdvisorPosition is { } position)
        {
            if (position.AdvisorTweener is { IsPlaying: true, IsPlaybackReversed: false })
            {
                HideTutorialDialog(false);
                return;
            }
            if (!position.AdvisorTweener.IsPlaying && _advisorShowing) position.AdvisorTweener.PlayReverse();
        }
        HideDialog();
    }

    void ShowDialog()
    {
        if (_currentAdvisorPosition is not { } position) return;
        TakeText(position);
        if (position.DialogTweener is { IsPlaying: true, IsPlaybackReversed: true }) position.DialogTweener.StopAndReset(true);
        else if (!position.DialogTweener.IsPlaying && !_dialogShowing) position.DialogTweener.Play();
    }

    void HideDialog()
    {
        if (_currentAdvisorPosition is not { } position) return;
        if (position.DialogTweener is { IsPlaying: true, IsPlaybackReversed: false }) position.DialogTweener.StopAndReset(false);
        else if (!position.DialogTweener.IsPlaying && _dialogShowing) position.DialogTweener.PlayReverse();
    }

    void OnAdvisorTweenerFinished(Tweener tweener)
    {
        _advisorShowing = !tweener.IsPlaybackReversed;
        if (_advisorShowing) ShowDialog();
        else if (_pendingPosition is { } side)
        {
            _pendingPosition = null;
            ShowAdvisor(side);
        }
        else HideTutorialDialog(false);
    }

    void OnDialogTweenerFinished(Tweener tweener)
    {
        _dialogShowing = !tweener.IsPlaybackReversed;
        if (tweener.IsPlaybackReversed && _currentAdvisorPosition is { AdvisorTweener.IsPlaying: false }) ShowDialog();
    }

    void ShowNow(AdvisorPosition position)
    {
        position.AdvisorTweener.StopAndReset(true);
        position.DialogTweener.StopAndReset(true);
        _advisorShowing = _dialogShowing = true;
        TakeText(position);
    }

    void HideTutorialDialog(bool animated)
    {
        _continueCallback = null;
        if (animated)
        {
            // A click too many is not for what stood behind her.
            if (_clicks.TakesPointer && !IsPending(LetClicksThrough)) After(HastySeconds, LetClicksThrough);
            HideAdvisor();
            return;
        }
        (_pendingPosition, _dialogText) = (null, null);
        AdvisorPosition? position = _currentAdvisorPosition;
        Select(null);
        position?.AdvisorTweener.StopAndReset(false);
        position?.DialogTweener.StopAndReset(false);
        _advisorShowing = _dialogShowing = false;
        Owner.Active = false;
        if (_holdsPictures && !IsPending(LetPicturesGo)) After(SecondsToKeepPictures, LetPicturesGo);
    }

    /// <summary>Shows one side and listens to its movements alone.</summary>
    void Select(AdvisorPosition? position)
    {
        if (_currentAdvisorPosition is { } old)
        {
            old.AdvisorTweener.FinishedPlaying -= OnAdvisorTweenerFinished;
            old.DialogTweener.FinishedPlaying -= OnDialogTweenerFinished;
            // In a slow frame both movements end at once: the sheet's own end would then be heard by nobody.
            if (old != position)
            {
                old.DialogTweener.StopAndReset(false);
                _dialogShowing = false;
            }
        }
        _currentAdvisorPosition = position;
        if (position == null) return;
        foreach (AdvisorPosition one in _advisorPositions) one.Root.Active = one == position;
        position.AdvisorTweener.FinishedPlaying += OnAdvisorTweenerFinished;
        position.DialogTweener.FinishedPlaying += OnDialogTweenerFinished;
    }

    void TakeText(AdvisorPosition position)
    {
        if (_dialogText == null) return;
        position.DialogBodyText.LocalizedString = _dialogText;
        _dialogText = null;
    }

    void LetClicksThrough() => _clicks.TakesPointer = false;
    void LetPicturesGo() => HoldPictures(false);

    void HoldPictures(bool hold)
    {
        Cancel(LetPicturesGo);
        if (hold == _holdsPictures) return;
        _holdsPictures = hold;
        if (hold) SpeakerPictures.Take(Advisor);
        else SpeakerPictures.GiveBack(Advisor);
    }

    /// <summary>The advisor on one side of the screen, behind her sheet. That stays where it is when she changes sides, so that nobody has to look for the words.</summary>
    sealed class AdvisorPosition
    {
        static readonly Place Low = Place.Bottom(740, SheetHeight, SheetRise), High = Place.Bottom(1020, 170, 322);

        /// <summary>Further in, where the sheet hides that she ends at the waist: before a window near its corner, in the town beside the card of the goals.</summary>
        const float FromWindow = 20, FromCard = 310;

        readonly RectTransform _stand, _advisor, _sheet;

        public AdvisorPosition(SceneObject box, AdvisorPositionType type, Action continued)
        {
            Type = type;
            bool isLeft = type == AdvisorPositionType.Left;
            Root = Ui.Box(box, type.ToString(), Place.Bottom(1280, 720));
            // Mirrored and made smaller about her middle.
            Vector2 corner = new(isLeft ? 0 : 1, 0);
            SceneObject stand = Ui.Box(Root, "Stand", Place.Fill());
            _stand = stand.Rect;
            RectTransform advisor = _advisor = Pieces.Passive(Ui.Image(stand, "Advisor", new Place(corner, corner, new(0.5f, 0), new(isLeft ? 180 : -180, 0), new(400, 450)),
                isLeft ? "portrait/2 happy" : "portrait/2 calm")).Rect;
            float x = advisor.AnchoredPosition.X;
            AdvisorTweener = Root.Add(new Tweener(new AnchoredPositionXTweenerTrack(advisor) { From = isLeft ? x - Way : x + Way, To = x, Duration = WalkSeconds, Curve = Curves.Of((0, 0, 0, 2.2f), (1, 1, 0, 0)) }));

            SceneObject sheet = Ui.Image(Root, "Sheet", Low, "ui/dialogue").Owner;
            _sheet = sheet.Rect;
            DialogBodyText = GameText.Create(sheet, "Text", Place.Fill(48, 34, 48, 42), 24, Palette.Ink, Align.Left);
            sheet.Add(new ClickArea(() =>
            {
                if (ContinueButton!.Active) continued();
            }));
            ContinueButton = TalkView.NextMark(sheet, Place.BottomRight(40, 40, 30, 22));
            DialogTweener = sheet.Add(new Tweener(
                Scaling.Pop(sheet.Transform, 0.9f, SpeechSeconds),
                new CanvasGroupAlphaTweenerTrack(sheet.Add(new CanvasGroup { Alpha = 0 })) { To = 1, Duration = SpeechSeconds * 0.7f }));
        }

        /// <summary>Down at the edge she is tall; higher up there is only room for a small one.</summary>
        public void Raise(bool raised)
        {
            // In a window that is taller than wide screens are, the middle lies higher, and what is spoken of with it.
            Root.Rect.Set(raised ? Place.Center(1280, 720) : Place.Bottom(1280, 720));
            bool isLeft = Type == AdvisorPositionType.Left;
            float size = raised ? 0.5f : 1;
            _advisor.LocalScale = new Vector3(isLeft ? size : -size, size, 1);
            _advisor.AnchoredPosition = _advisor.AnchoredPosition with { Y = raised ? 479 : -36 };
            float inwards = !raised ? 0 : PopupManagerView.Instance.IsShowingPopup ? FromWindow : FromCard;
            _stand.AnchoredPosition = new Vector2(isLeft ? inwards : -inwards, 0);
            _sheet.Set(raised ? High : Low);
        }

        public bool Covers(Vector2 screen) => _advisor.WorldArea.Contains(screen);

        public AdvisorPositionType Type { get; }
        public SceneObject Root { get; }
        public Tweener AdvisorTweener { get; }
        public LocalizedText DialogBodyText { get; }
        public Tweener DialogTweener { get; }
        public SceneObject ContinueButton { get; }
    }
}
