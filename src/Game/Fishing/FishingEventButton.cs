/*
 * Keeps a button of the HUD in step with the fishing event. Initialize subscribes to the event,
 * and its start, stop and quest changes lead to UpdateContent, which sets visibility, quest
 * overlay, countdown and the shake for attention. An achieved quest only stops the countdown.
 * Landing lets rods and fish fly to the button and can make it visible while they do. OnDestroy
 * takes the subscriptions back.
 */
namespace Lanting;

/// <summary>
/// The way to the fish, there while fishing is. Rods and fish land on it; while the hour runs it counts down, and its quest lies
/// over it.
/// </summary>
public sealed class FishingEventButton : HUDCountdownButton
{
    const int TotalTweenerPlays = 3;

    readonly Landing _landing;
    readonly FishingQuestButton _questButton;
    readonly Tweener _attention;
    int _tweenerPlayCount;
    FishingEvent? _fishingEvent;

    public FishingEventButton(Button disc) : base(disc)
    {
        SceneObject quest = Ui.Box(disc.Owner, "Quest", Place.Fill());
        quest.SiblingIndex = 0; // below the word and the time
        _questButton = quest.Add(new FishingQuestButton(quest));
        _landing = disc.Owner.Add(new Landing(disc.Owner));
        _landing.FlyingCurrencyPlayingChangedEvent += _ => UpdateVisibility();
        _attention = disc.Owner.Add(new Tweener(new TransformRotationZTweenerTrack(disc.Transform) { From = 0, To = 11, Duration = 0.7f, Curve = Curves.Shake }));
        // Restart is the first play, and the finishes counted 1 and 2 each start another, so it
        // shakes three times. UpdateContent sets the count back to zero before it restarts.
        _attention.FinishedPlaying += tweener =>
        {
            if (++_tweenerPlayCount < TotalTweenerPlays) tweener.Play();
        };
    }

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _landing.Begin();
        _fishingEvent = game.FishingEvent;
        _fishingEvent.IsActiveChangedEvent += OnEventActiveChanged;
        _fishingEvent.QuestStartedEvent += UpdateContent;
        _fishingEvent.QuestStoppedEvent += UpdateContent;
        _fishingEvent.QuestAchievedEvent += StopCountdown;
        UpdateContent();
    }

    /// <summary>Also out of a hidden region while something flies to it.</summary>
    public override void UpdateVisibility() => Owner.Active = IsOffered && (RegionShowing || _landing.FlyingCurrencyIsPlaying);

    protected override void OnClicked() => _fishingEvent?.OpenQuestPopup();

    protected override void OnDestroy()
    {
        // Null if the button was never initialized; then there is nothing to unsubscribe.
        if (_fishingEvent == null) return;
        _fishingEvent.IsActiveChangedEvent -= OnEventActiveChanged;
        _fishingEvent.QuestStartedEvent -= UpdateContent;
        _fishingEvent.QuestStoppedEvent -= UpdateContent;
        _fishingEvent.QuestAchievedEvent -= StopCountdown;
    }

    void OnEventActiveChanged(bool isActive) => UpdateContent();

    void UpdateContent()
    {
        // Stopped first in every case, so no countdown outlives the quest it belonged to.
        StopCountdown();
        // Has to be read before IsOffered is overwritten.
        bool isNew = !IsOffered;
        IsOffered = _fishingEvent!.IsActive;
        _questButton.Owner.Active = _fishingEvent.IsQuestStarted;
        if (_fishingEvent.IsQuestStarted)
        {
            SpecialQuest quest = _fishingEvent.FishingQuest!;
            _questButton.Initialize(_fishingEvent);
            // No time is shown once a reward waits or the hour is over.
            if (!quest.CanCollect && quest.TimeLeft > TimeSpan.Zero) StartCountdown(quest.EndTime);
        }
        else
        {
            _questButton.Deinitialize();
            // A button that was already offered and has no running hour gets no new shake.
            if (!isNew) return;
        }
        _tweenerPlayCount = 0;
        _attention.Restart();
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

        /// <summary>
        /// The landing bounces but shows no number, so there is nothing to write.
        /// </summary>
        protected override void UpdateValue(decimal value) { }
    }
}
