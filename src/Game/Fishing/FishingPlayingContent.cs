namespace Lanting;

/// <summary>The game itself, over the open water: a countdown, the bar and its reel, the clock, and the sign that the time is up.</summary>
public sealed class FishingPlayingContent : Component
{
    const float ScoredTextShowDuration = 0.8f, TimeUpBannerShowDuration = 1.5f, CountdownInterval = 0.6f;
    const int TimerSoundSeconds = 3;

    static readonly string[] Countdown = ["fishing/count 4", "fishing/count 3", "fishing/count 2", "fishing/count 1"];

    readonly FishingBar _bar;
    readonly FishingReelButton _reelButton;
    readonly LocalizedText _scoredText;
    readonly Text _timerText;
    readonly SceneObject _timerTextRoot, _bannerRoot, _bannerTextRoot;
    readonly Image _banner;
    readonly Tweener _scoredTextTweener, _timerTextTweener, _bannerTweener, _bannerTextTweener, _closeTweener;
    FishingMinigame? _fishingMinigame;
    Routine? _countdownRoutine, _timerRoutine, _scoredRoutine;

    public FishingPlayingContent(SceneObject box)
    {
        SceneObject tools = Ui.Box(box, "Tools", Place.Fill());
        CanvasGroup group = tools.Add<CanvasGroup>();
        _bar = new FishingBar(tools, "Bar", Place.Center(760, 56, 0, 176));
        Image reel = Ui.Image(tools, "Reel", Place.Bottom(170, 170, 26), "fishing/reel");
        _reelButton = reel.Owner.Add(new FishingReelButton(reel.Owner));
        _scoredText = GameText.Create(tools, "Scored", Place.Center(600, 64, 0, 72), 42, Palette.PaperLight);
        (_scoredText.TextField.Typeface, _scoredText.TextField.LowerColor) = (Typeface.Title, Palette.Gilded);
        _scoredText.Owner.Add(new Outline { Color = Palette.Ink, Width = 3 });
        _scoredTextTweener = Pop(_scoredText.Owner, 0.2f);

        _timerTextRoot = Pieces.Passive(Ui.Image(box, "Timer", Place.Top(136, 60, 22), "ui/plate")).Owner;
        Pieces.Passive(Ui.Image(_timerTextRoot, "Clock", Place.Left(38, 38, 14, 2), "icon/clock"));
        _timerText = Ui.Text(_timerTextRoot, "Time", Place.Fill(54, 0, 12, 4), "", 34);
        _timerText.Color = Palette.Gilded;
        _timerTextTweener = Pop(_timerTextRoot, 0.25f);

        _bannerRoot = Pieces.Passive(Ui.Image(box, "Banner", Place.Center(620, 340, 0, 10), "ui/glow")).Owner;
        _bannerTweener = _bannerRoot.Add(new Tweener(new TransformScaleTweenerTrack(_bannerRoot.Transform) { From = new Vector3(0.6f, 0, 1), To = Vector3.One, Duration = 0.25f }));
        _bannerTextRoot = Ui.Box(_bannerRoot, "Sign", Place.Center(240, 130));
        _banner = Pieces.Passive(Ui.Image(_bannerTextRoot, "Picture", Place.Center(240, 130)));
        _bannerTextTweener = Pop(_bannerTextRoot, 0.22f, 1.5f);
        _closeTweener = tools.Add(new Tweener(new CanvasGroupAlphaTweenerTrack(group) { From = 1, To = 0, Duration = 0.3f }));

        _bannerTweener.FinishedPlaying += tweener =>
        {
            if (tweener.IsPlaybackReversed) _bannerRoot.Active = _bannerTextRoot.Active = false;
        };
        _timerTextTweener.FinishedPlaying += tweener =>
        {
            if (tweener.IsPlaybackReversed) _timerTextRoot.Active = false;
        };
    }

    /// <summary>The game is over, and its last sign has gone.</summary>
    public event Action? MinigameFinishedEvent;

    public void SetActive(bool active) => Owner.Active = active;

    public void Initialize(FishingMinigame fishingMinigame)
    {
        _fishingMinigame = fishingMinigame;
        fishingMinigame.StartedEvent += OnMinigameStarted;
        fishingMinigame.FishCaughtEvent += OnFishCaught;
        fishingMinigame.MarkerMovedEvent += _bar.ShowMarker;
        fishingMinigame.FinishedEvent += OnMinigameFinished;
        fishingMinigame.Area.AreaMovedEvent += OnAreaMoved;
        _reelButton.Initialize(fishingMinigame);
        _closeTweener.StopAndReset(false);
        _timerTextRoot.Active = _scoredText.Owner.Active = _bannerRoot.Active = _bar.Marker.Owner.Active = false;
        OnAreaMoved();
        StopRoutine(_countdownRoutine);
        _countdownRoutine = Run(CountdownRoutine());
    }

    public void Deinitialize()
    {
        if (_fishingMinigame is not { } minigame) return;
        _fishingMinigame = null;
        minigame.StartedEvent -= OnMinigameStarted;
        minigame.FishCaughtEvent -= OnFishCaught;
        minigame.MarkerMovedEvent -= _bar.ShowMarker;
        minigame.FinishedEvent -= OnMinigameFinished;
        minigame.Area.AreaMovedEvent -= OnAreaMoved;
        _reelButton.Deinitialize();
    }

    protected override void OnDestroy() => Deinitialize();

    /// <summary>Each beat counts from the first, so that late frames don't add up.</summary>
    IEnumerator CountdownRoutine()
    {
        yield return ShowBannerRoutine();
        double beat = Time.UnscaledNow;
        foreach (string number in Countdown)
        {
            AudioManager.Play(Clip.FishingCountdown);
            SetBannerImage(number);
            yield return At(beat += CountdownInterval);
        }
        AudioManager.Play(Clip.FishingCountdownFinished);
        SetBannerImage("fishing/start");
        yield return At(beat + CountdownInterval);
        HideBanner();
        _countdownRoutine = null;
        _fishingMinigame!.StartPlaying();
    }

    IEnumerator ShowBannerRoutine()
    {
        _bannerRoot.Active = true;
        _bannerTextRoot.Active = false;
        _bannerTweener.Restart();
        yield return Wait.While(() => _bannerTweener.IsPlaying);
        _bannerTextRoot.Active = true;
    }

    IEnumerator TimerRoutine(FishingMinigame minigame)
    {
        _timerTextRoot.Active = _bar.Marker.Owner.Active = true;
        _timerTextTweener.Restart();
        for (int shown = -1; minigame.IsPlaying;)
        {
            int seconds = (int)Math.Ceiling(minigame.TimeLeft);
            if (seconds != shown)
            {
                shown = seconds;
                _timerText.Value = $"<b>{seconds:00}";
                _timerText.Color = seconds <= TimerSoundSeconds ? Palette.Short : Palette.Gilded;
                if (seconds < TimerSoundSeconds) AudioManager.Play(Clip.FishingTimer);
            }
            yield return null;
        }
        _bar.Marker.Owner.Active = false;
        _timerRoutine = null;
    }

    IEnumerator ScoredRoutine(int amount)
    {
        _scoredText.Owner.Active = true;
        _scoredText.LocalizedString = Localization.Key(amount switch { 0 => "miss", 1 => "good_exclamation", _ => "great" });
        _scoredTextTweener.Restart();
        yield return Wait.RealSeconds(ScoredTextShowDuration);
        _scoredText.Owner.Active = false;
    }

    IEnumerator EndAnimationRoutine()
    {
        _bar.Marker.Owner.Active = false;
        _timerText.Value = "<b>00";
        AudioManager.Play(Clip.FishingTimesUp);
        yield return ShowBannerRoutine();
        SetBannerImage("fishing/time up");
        yield return Wait.RealSeconds(TimeUpBannerShowDuration);
        HideBanner();
        _timerTextTweener.StopAndReset(true);
        _timerTextTweener.PlayReverse();
        _closeTweener.Restart();
        yield return Wait.While(() => _bannerTweener.IsPlaying || _timerTextTweener.IsPlaying || _closeTweener.IsPlaying);
        MinigameFinishedEvent?.Invoke();
    }

    void OnMinigameStarted() => _timerRoutine = Run(TimerRoutine(_fishingMinigame!));

    void OnAreaMoved() => _bar.ShowArea(_fishingMinigame!.Area);

    void OnFishCaught(int amount)
    {
        StopRoutine(_scoredRoutine);
        _scoredRoutine = Run(ScoredRoutine(amount));
        AudioManager.Play(amount switch { 0 => Clip.FishingCatchNone, 1 => Clip.FishingCatchOne, _ => Clip.FishingCatchTwo });
        _bar.ShowCatch(amount);
    }

    void OnMinigameFinished(int score)
    {
        _fishingMinigame!.FinishedEvent -= OnMinigameFinished;
        StopRoutine(_timerRoutine);
        _timerRoutine = null;
        if (IsActive) Run(EndAnimationRoutine());
    }

    void SetBannerImage(string picture)
    {
        _bannerTextTweener.Restart();
        _banner.Sprite = Pictures.Get(picture);
        _banner.Rect.Size = _banner.Sprite.Size;
    }

    void HideBanner()
    {
        _bannerTweener.StopAndReset(true);
        _bannerTweener.PlayReverse();
    }

    static IWait At(double moment) => Wait.Until(() => Time.UnscaledNow >= moment);

    static Tweener Pop(SceneObject part, float seconds, float size = 1) =>
        part.Add(new Tweener(new TransformScaleTweenerTrack(part.Transform) { From = new Vector3(0.3f, 0.3f, 1), To = new Vector3(size, size, 1), Duration = seconds, Curve = Curves.Pop }));
}
