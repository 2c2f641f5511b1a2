/*
 * Runs a conversation from a list of lines: Show opens it, each tap finishes or advances a line,
 * and the tap after the last line closes it and calls the ended action. ShowLine hands a line to
 * the two figures and the text fields, and OnUpdate uncovers its letters. VisibleLetters doubles
 * as the state: int.MaxValue means that the line is fully written. Portraits are taken once per
 * speaker in Show and given back in Close, so every way out has to pass through Close.
 */
namespace Lanting;

/// <summary>
/// Two people talking over the town, a line a tap. A tap on a line that is still being written shows all of it. Whoever has
/// a talk to show hands over its lines, and hears when the last one was tapped away.
/// </summary>
public sealed class TalkView : SingletonBehaviour<TalkView>
{
    const float LettersASecond = 30, FadeSeconds = 0.2f;

    /// <summary>Who was tapping something else when the talk began hasn't read it.</summary>
    const double SecondsToNotice = 0.4;

    static readonly Color Shade = new(34, 30, 60, 120);

    readonly SceneObject _talk, _ribbon, _next;
    readonly CanvasGroup _group;
    readonly TalkFigure _left, _right;
    readonly LocalizedText _name, _words;
    /// <summary>
    /// One load for each speaker of the running talk. Its keys are what Close has to give back.
    /// </summary>
    readonly Dictionary<int, PictureLoad> _speakers = [];
    IReadOnlyList<TalkLine> _lines = [];
    Action? _ended;
    int _line;
    float _letters;

    public TalkView(SceneObject box)
    {
        _talk = Ui.Box(box, "Talk", Place.Fill());
        _talk.Add(new FreshClicks(SecondsToNotice));
        _group = _talk.Add(new CanvasGroup { Alpha = 0 });
        // Reaches 200 beyond the box on each side, so clicks out there count too.
        Image shade = Ui.Image(_talk, "Shade", Place.Fill(-200, -200, -200, -200));
        shade.Color = Shade;
        shade.Owner.Add(new ClickArea(() =>
        {
            Tap();
            // Comes after Tap, so when that tap ended the talk, listeners find it closed and its
            // ended action already called.
            ClickedBeside?.Invoke();
        }));
        SceneObject scene = Ui.Box(_talk, "Scene", Place.Bottom(1280, 720));
        SceneObject left = Ui.Box(scene, "Left", Place.BottomLeft(480, 540, 70, 150)), right = Ui.Box(scene, "Right", Place.BottomRight(480, 540, 70, 150));
        _left = left.Add(new TalkFigure(left, onRight: false));
        _right = right.Add(new TalkFigure(right, onRight: true));

        SceneObject sheet = Ui.Image(scene, "Sheet", Place.BottomStrip(196, 14, 78, 78), "ui/dialogue").Owner;
        sheet.Add(new ClickArea(Tap));
        _ribbon = Pieces.Passive(Ui.Image(sheet, "Ribbon", Place.TopRight(260, 46, 60, -16), "ui/ribbon")).Owner;
        _name = GameText.Create(_ribbon, "Name", Place.Fill(44, 0, 44, 10), 22, Palette.PaperLight);
        _name.TextField.Fit = TextFit.Shrink;
        _words = GameText.Create(sheet, "Line", Place.Fill(56, 44, 56, 40), 25, Palette.Ink, Align.TopLeft);
        _next = NextMark(sheet, Place.BottomRight(38, 38, 34, 26));
        // An inactive _talk is what IsTalking reads as no talk.
        _talk.Active = false;
    }

    /// <summary>A click wasn't on their sheet: it may have been for what they spoke of.</summary>
    public event Action? ClickedBeside;

    public bool IsTalking => _talk.Active;

    /// <summary>The nodding mark of a sheet that waits for a tap.</summary>
    public static SceneObject NextMark(SceneObject sheet, in Place place)
    {
        SceneObject mark = Pieces.Passive(Ui.Image(sheet, "Next", place, "menu/next")).Owner;
        float x = mark.Rect.AnchoredPosition.X;
        mark.Add(new Tweener(new AnchoredPositionXTweenerTrack(mark.Rect) { From = x, To = x + 7, Duration = 0.9f, Curve = Curves.Swell }) { Loop = true, PlayOnStart = true });
        return mark;
    }

    /// <summary>
    /// Replaces a talk that is still running, whose ended action is then not called.
    /// </summary>
    public void Show(IReadOnlyList<TalkLine> lines, Action? ended = null)
    {
        if (lines.Count == 0) throw new ArgumentException("A talk needs something to say.", nameof(lines));
        // Must come before the loop: Close gives back and clears everything in _speakers, which
        // would include the new portraits.
        Close();
        // A speaker with several lines is taken once, to match the single GiveBack in Close.
        foreach (TalkLine line in lines)
            if (!_speakers.ContainsKey(line.Speaker)) _speakers.Add(line.Speaker, SpeakerPictures.Take(line.Speaker));
        (_lines, _ended, _line) = (lines, ended, 0);
        _talk.Active = true;
        _group.Alpha = 0;
        ShowLine();
        ScreenView.PushScreenView("talk");
    }

    /// <summary>The next line, or the rest of this one.</summary>
    public void Tap()
    {
        if (!IsTalking) return;
        AudioManager.Play(Clip.Click);
        // The first tap on an unfinished line only completes it, so _line moves on with the next
        // one.
        if (!IsWritten)
        {
            FinishLine();
            return;
        }
        if (++_line < _lines.Count)
        {
            ShowLine();
            return;
        }
        // Kept aside because Close clears the field. The call comes after Close so that it may
        // show another talk at once; the other way round, Close would shut that new talk.
        Action? ended = _ended;
        Close();
        ended?.Invoke();
    }

    /// <summary>Goes on as after a click, for a key.</summary>
    public void GoOn()
    {
        // A key is ignored while the event system holds the talk to be too new; clicks have
        // FreshClicks for that.
        if (!EventSystem.IsTooNewForKeys(_talk)) Tap();
    }

    protected override void OnUpdate()
    {
        if (!IsTalking) return;
        if (_group.Alpha < 1) _group.Alpha = Math.Min(1, _group.Alpha + Time.UnscaledDelta / FadeSeconds);
        if (IsWritten) return;
        if (FPSLimiter.IsAvailable) FPSLimiter.Instance.Stir();
        // Fractions add up in _letters, since a frame often brings less than a whole letter. At 30
        // a second, a line of 45 letters takes 1.5 seconds.
        _letters += Time.UnscaledDelta * LettersASecond;
        _words.TextField.VisibleLetters = (int)_letters;
        // Counts against the text as it is now, and an empty line is finished by the first update.
        if (_letters >= _words.TextField.Value.Length) FinishLine();
    }

    protected override void OnDestroy()
    {
        // Returns the portraits and pops the screen view when the view is destroyed in the middle
        // of a talk.
        Close();
        base.OnDestroy();
    }

    bool IsWritten => _words.TextField.VisibleLetters == int.MaxValue;

    /// <summary>
    /// Needs _line within _lines and the line's speaker in _speakers, both arranged by Show.
    /// </summary>
    void ShowLine()
    {
        TalkLine line = _lines[_line];
        (TalkFigure speaker, TalkFigure listener) = line.OnRight ? (_right, _left) : (_left, _right);
        speaker.Speak(line.Speaker, line.Mood, _speakers[line.Speaker]);
        listener.Listen();
        // The ribbon with the name moves to the speaker's side.
        _ribbon.Rect.Set(line.OnRight ? Place.TopRight(260, 46, 60, -16) : Place.TopLeft(260, 46, 60, -16));
        _name.LocalizedString = line.Name;
        _words.LocalizedString = line.Words;
        // Also makes IsWritten false, which starts the writing in OnUpdate.
        _words.TextField.VisibleLetters = 0;
        _letters = 0;
        _next.Active = false;
    }

    void FinishLine()
    {
        _words.TextField.VisibleLetters = int.MaxValue;
        _next.Active = true;
    }

    void Close()
    {
        // Makes a second call harmless: without it, speakers could not be given back twice, but
        // the screen view would be popped again.
        if (!IsTalking) return;
        _talk.Active = false;
        _left.Leave();
        _right.Leave();
        foreach (int speaker in _speakers.Keys) SpeakerPictures.GiveBack(speaker);
        _speakers.Clear();
        (_lines, _ended) = ([], null);
        ScreenView.PopScreenView("talk");
    }
}
