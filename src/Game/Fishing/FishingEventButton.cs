namespace Lanting;

/// <summary>
/// The way to the fish, there while fishing is. Rods and fish land on it; while the hour runs it counts down, and a ring shows how
/// much of the catch is in.
/// </summary>
public sealed class FishingEventButton : HUDCountdownButton
{
    const int TotalTweenerPlays = 3;

    readonly Landing _landing;
    readonly Image _ring, _progress;
    readonly Tweener _attention;
    int _tweenerPlayCount;
    FishingEvent? _fishingEvent;
    Quest? _quest;

    public FishingEventButton(Button disc) : base(disc)
    {
        _ring = Pieces.Passive(Ui.Image(disc.Owner, "Ring", Place.Fill(-5, -5, -5, -5), "ui/ring"));
        _progress = Pieces.Passive(Ui.Image(_ring.Owner, "Progress", Place.Fill(), "ui/ring fill jade"));
        _progress.Kind = ImageKind.FillRadial;
        _ring.Owner.SiblingIndex = 0;
        _landing = disc.Owner.Add(new Landing(disc.Owner));
        _landing.FlyingCurrencyPlayingChangedEvent += _ => UpdateVisibility();
        _attention = disc.Owner.Add(new Tweener(new TransformRotationZTweenerTrack(disc.Transform) { From = 0, To = 11, Duration = 0.7f, Curve = Curves.Shake }));
        _attention.FinishedPlaying += tweener =>
        {
            if (++_tweenerPlayCount < TotalTweenerPlays) tweener.Play();
        };
    }

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _landing.Begin();
        _fishingEvent = model.Game!.FishingEvent;
        _fishingEvent.IsActiveChangedEvent += OnEventActiveChanged;
        _fishingEvent.QuestStartedEvent += UpdateContent;
        _fishingEvent.QuestStoppedEvent += UpdateContent;
        _fishingEvent.QuestAchievedEvent += OnQuestAchieved;
        UpdateContent();
    }

    /// <summary>Also out of a hidden region while something flies to it.</summary>
    public override void UpdateVisibility() => Owner.Active = IsOffered && (RegionShowing || _landing.FlyingCurrencyIsPlaying);

    protected override void OnClicked() => _fishingEvent?.OpenQuestPopup();

    protected override void OnDestroy()
    {
        if (_fishingEvent == null) return;
        Forget();
        _fishingEvent.IsActiveChangedEvent -= OnEventActiveChanged;
        _fishingEvent.QuestStartedEvent -= UpdateContent;
        _fishingEvent.QuestStoppedEvent -= UpdateContent;
        _fishingEvent.QuestAchievedEvent -= OnQuestAchieved;
    }

    void OnEventActiveChanged(bool isActive) => UpdateContent();

    void UpdateContent()
    {
        Forget();
        StopCountdown();
        bool isNew = !IsOffered;
        IsOffered = _fishingEvent!.IsActive;
        _ring.Owner.Active = _fishingEvent.IsQuestStarted;
        ShowNews(_fishingEvent.FishingQuest is { CanCollect: true } ? 1 : 0);
        if (_fishingEvent.IsQuestStarted)
        {
            SpecialQuest quest = _fishingEvent.FishingQuest!;
            _quest = quest.Quest;
            _quest.ProgressChangedEvent += OnProgressChanged;
            _progress.Fill = _quest.ProgressPercent;
            if (!quest.CanCollect && quest.TimeLeft > TimeSpan.Zero) StartCountdown(quest.EndTime);
        }
        else if (!isNew) return;
        _tweenerPlayCount = 0;
        _attention.StopAndReset(false);
        _attention.Play();
    }

    void OnQuestAchieved()
    {
        StopCountdown();
        ShowNews(1);
    }

    void OnProgressChanged(long old, long progress) => _progress.Fill = _quest!.ProgressPercent;

    void Forget()
    {
        if (_quest != null) _quest.ProgressChangedEvent -= OnProgressChanged;
        _quest = null;
    }

    sealed class Landing : HUDCurrencyTweenHelper
    {
        readonly Tweener _bounce;

        public Landing(SceneObject disc)
        {
            _bounce = CreateBounce(disc);
            Receive(disc, CurrencyType.FishingRod, CurrencyType.Fish);
        }

        public void Begin()
        {
            Initialize();
            SetActiveTweener(_bounce);
        }

        protected override void UpdateValue(decimal value) { }
    }
}
