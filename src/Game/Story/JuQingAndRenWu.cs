namespace Lanting;

/// <summary>
/// The story's task on the display: a tap on one that is under way explains it, a tap on a finished one pays. Only on the island
/// where the tale is told.
/// </summary>
public sealed class JuQingAndRenWu : HUDRegionElement
{
    const float SecondsBetweenLooks = 0.2f;

    /// <summary>It speaks of the next task, and the task shines meanwhile.</summary>
    const int EpisodeOfUpgrades = 1;

    readonly SceneObject _board, _inProgress, _done;
    readonly LocalizedText _chapter, _kind, _label, _progress;
    readonly Image _bar;
    readonly Tweener _doneTweener;
    readonly StoryReward _reward;
    readonly ChapterRibbon _ribbon;
    readonly Queue<int> _untold = new();
    StoryQuests? _story;
    StoryQuestProperties? _shown;
    int _shownProgress;
    int? _shownChapter;

    public JuQingAndRenWu(SceneObject box, StoryReward reward, ChapterRibbon ribbon)
    {
        (_reward, _ribbon) = (reward, ribbon);
        Button button = Ui.IconButton(box, "Story", Place.Fill(), "ui/card", OnClicked);
        _board = button.Owner;
        _chapter = GameText.Create(_board, "Chapter", Place.TopStrip(22, 10, 18, 18), 15, Palette.Lacquer, Align.Left);
        _chapter.TextField.Typeface = Typeface.Title;
        _kind = GameText.Create(_board, "Kind", Place.TopStrip(22, 10, 90, 18), "quest.village", 14, Palette.InkSoft, Align.Right);
        _label = GameText.Create(_board, "Label", Place.TopStrip(26, 32, 18, 98), 18, Palette.Ink, Align.Left);
        _progress = GameText.Create(_board, "Progress", Place.TopRight(62, 26, 16, 32), 16, Palette.Lacquer, Align.Right);
        foreach (LocalizedText text in new[] { _chapter, _kind, _label, _progress }) text.TextField.Fit = TextFit.Shrink;
        _inProgress = Pieces.Passive(Ui.Image(_board, "Bar", Place.BottomStrip(14, 15, 16, 16), "ui/bar")).Owner;
        _bar = Pieces.Passive(Ui.Image(_inProgress, "Filling", Place.Fill(3, 3, 3, 3), "ui/bar fill"));
        _bar.Kind = ImageKind.FillLeft;
        _done = Pieces.Passive(Ui.Image(_board, "Done", Place.Right(82, 42, 12, -6), "ui/button gold")).Owner;
        LocalizedText claim = GameText.Create(_done, "Caption", Place.Fill(8, 2, 8, 8), "quest.reward", 17, Palette.PaperLight);
        claim.TextField.Fit = TextFit.Shrink;
        claim.Owner.Add(new Outline { Color = Palette.Edge, Width = 1.6f });
        _doneTweener = _board.Add(new Tweener(new TransformScaleTweenerTrack(_done.Transform) { From = Vector3.One, To = new Vector3(1.1f, 1.1f, 1), Duration = 1.2f, Curve = Curves.Swell }) { Loop = true });
        _board.Active = false;
    }

    public void Initialize(Model model)
    {
        _story = model.Game!.StoryQuests;
        _story.Reached += OnReached;
        Every(0, SecondsBetweenLooks, Judge_island);
    }

    public override void UpdateVisibility() => _board.Active = RegionShowing && _shown != null;

    protected override void OnDestroy()
    {
        if (_story != null) _story.Reached -= OnReached;
    }

    void Judge_island()
    {
        IsometricIsland? island = IsometricIsland.Current is { IslandId: StoryQuests.Island } ? IsometricIsland.Current : null;
        if (island != null) _story!.GoOn();
        if (!TalkView.Instance.IsTalking) TellOn();
        StoryQuestProperties? quest = island == null ? null : _story!.Current;
        int progress = quest == null ? 0 : StoryQuests.Progress(quest, island!);
        if (quest == _shown && progress == _shownProgress) return;
        if (quest != _shown) _reward.Hide();
        (_shown, _shownProgress) = (quest, progress);
        UpdateVisibility();
        if (quest != null) Show(quest, progress);
    }

    void Show(StoryQuestProperties quest, int progress)
    {
        bool isDone = progress >= quest.Target;
        _chapter.LocalizedString = StoryQuests.Chapter;
        if (_shownChapter < StoryQuests.ChapterNumber) _ribbon.Announce(StoryQuests.Chapter);
        _shownChapter = StoryQuests.ChapterNumber;
        // Later ones have a chapter's long name there, and the player knows what they are.
        _kind.Owner.Active = StoryQuests.IsInFirstChapter;
        _label.LocalizedString = quest.Label;
        _progress.LocalizedString = Localization.Format("({0}/{1})", Localization.Integer(progress), Localization.Integer(quest.Target));
        _bar.Fill = (float)progress / quest.Target;
        _inProgress.Active = _progress.Owner.Active = !isDone;
        if (isDone && !_done.Active) AudioManager.Play(Clip.RewardPling);
        _done.Active = isDone;
        // Beside the button there are two lines for it, else the bar lies below.
        (_label.TextField.Fit, _label.TextField.Size) = isDone ? (TextFit.Wrap, 16) : (TextFit.Shrink, 18);
        _label.TextField.Rect.Set(isDone ? Place.TopStrip(46, 30, 18, 108) : Place.TopStrip(26, 32, 18, 88));
        if (isDone) _doneTweener.PlayIfStopped();
        else _doneTweener.StopIfPlaying();
    }

    void OnClicked()
    {
        if (_shown is not { } quest) return;
        if (_done.Active && IsometricIsland.Current is { } island) _reward.Show(_story!, _story!.Finished(island));
        else Const.ShowDescPanel(StoryQuests.Chapter.Translate(), Localization.Format(Localization.Key("quest.current"), quest.Description).Translate(), null);
    }

    void Shine(bool on)
    {
        if (Scenes.FindFirst<TutorialManagerView>()?.TutorialPointer is not { } pointer) return;
        if (on) pointer.ShowOnIsland_gaoguang(this, _board.Rect, 0, false);
        else pointer.Hide_Gaoguang(this);
    }

    /// <summary>Tasks that are paid together have their talks one after the other.</summary>
    void OnReached(int number, int? episode)
    {
        if (episode is not { } told) return;
        _untold.Enqueue(told);
        if (_untold.Count == 1 && !TalkView.Instance.IsTalking) TellOn();
    }

    void TellOn()
    {
        if (!_untold.TryDequeue(out int episode)) return;
        StoryLine.Show(episode, () =>
        {
            Shine(false);
            TellOn();
        });
        if (episode == EpisodeOfUpgrades) Shine(true);
    }
}
