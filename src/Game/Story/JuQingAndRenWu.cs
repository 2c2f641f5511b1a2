namespace Lanting;

/// <summary>
/// The story's task on the display: a tap on one that is under way explains it, a tap on a finished one pays. Only on the island
/// where the tale is told.
/// </summary>
public sealed class JuQingAndRenWu : HUDRegionElement
{
    const float SecondsBetweenLooks = 0.2f;

    /// <summary>The episode that speaks of the next task; the task shines meanwhile.</summary>
    const int EpisodeOfUpgrades = 1;

    readonly GoalCard _card;
    readonly LocalizedText _kind;
    readonly StoryTask _task;
    readonly StoryReward _reward;
    readonly ChapterRibbon _ribbon;
    Game? _game;
    StoryQuests? _story;
    StoryQuestProperties? _shown;
    int _shownProgress;
    int? _shownChapter;

    public JuQingAndRenWu(SceneObject box, StoryTask task, StoryReward reward, ChapterRibbon ribbon)
    {
        (_task, _reward, _ribbon) = (task, reward, ribbon);
        _card = new GoalCard(box, "Story", "quest.reward", 62, OnClicked);
        _kind = GameText.Create(_card.Owner, "Kind", Place.TopStrip(22, 10, 90, 18), "quest.village", 14, Palette.InkSoft, Align.Right);
        _kind.TextField.Fit = TextFit.Shrink;
    }

    public bool HasCard => _card.Owner.Active;
    public bool HasReward => _shown != null && _card.IsDone;

    public void Initialize(Game game)
    {
        _game = game;
        _story = _game.StoryQuests;
        _story.Reached += OnReached;
        Every(0, SecondsBetweenLooks, Judge_island);
    }

    public override void UpdateVisibility() => _card.Owner.Active = RegionShowing && _shown != null;

    protected override void OnDestroy()
    {
        if (_story != null) _story.Reached -= OnReached;
    }

    void Judge_island()
    {
        IsometricIsland? island = IsometricIsland.Current is { IslandId: StoryQuests.Island } ? IsometricIsland.Current : null;
        if (island is { CinematicPlaying: false } && !CinematicEffect.Instance.IsShowing && !TalkView.Instance.IsTalking && !PopupManagerView.Instance.IsShowingPopup) TellOn();
        StoryQuestProperties? quest = island == null ? null : _story!.Current;
        int progress = quest == null ? 0 : StoryQuests.Progress(quest, island!);
        if (quest == _shown && progress == _shownProgress) return;
        if (quest != _shown)
        {
            _reward.Hide();
            _task.Hide();
            if (_story!.NextEpisode is { } next) SpeakerPictures.Expect(StoryLine.Of(next));
        }
        (_shown, _shownProgress) = (quest, progress);
        UpdateVisibility();
        if (quest != null) Show(quest, progress);
    }

    void Show(StoryQuestProperties quest, int progress)
    {
        if (_shownChapter < StoryQuests.ChapterNumber) _ribbon.Announce(StoryQuests.Chapter);
        _shownChapter = StoryQuests.ChapterNumber;
        // Later ones have a chapter's long name there, and the player knows what they are. A waiting reward needs the place, too.
        _kind.Owner.Active = StoryQuests.IsInFirstChapter && progress < quest.Target;
        _card.Show(StoryQuests.Chapter, quest.Label, Localization.Format("({0}/{1})", Localization.Integer(progress), Localization.Integer(quest.Target)), (float)progress / quest.Target);
    }

    void OnClicked()
    {
        if (_shown is not { } quest || IsometricIsland.Current is not { } island) return;
        if (_card.IsDone) _reward.Show(_story!, _story!.Finished(island));
        else _task.Show(_game!, quest, island);
    }

    void Shine(bool on)
    {
        if (Scenes.FindFirst<TutorialManagerView>()?.TutorialPointer is not { } pointer) return;
        if (on) pointer.ShowOnIsland_gaoguang(this, _card.Owner.Rect, 0, false);
        else pointer.Hide_Gaoguang(this);
    }

    /// <summary>Tasks that are paid together have their talks one after the other.</summary>
    void OnReached(int number, int? episode)
    {
        if (episode != null && _story!.Untold.Count == 1 && !TalkView.Instance.IsTalking) TellOn();
    }

    void TellOn()
    {
        if (_story!.HasEndToTell)
        {
            _ribbon.Announce(Localization.Key("quest.done.01"));
            _story.MarkEndTold();
        }
        if (_story.Untold is not [var episode, ..]) return;
        StoryLine.Show(episode, () =>
        {
            _story.MarkTold();
            Shine(false);
            TellOn();
        });
        if (episode == EpisodeOfUpgrades) Shine(true);
    }
}
