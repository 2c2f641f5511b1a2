namespace Lanting;

/// <summary>The story's task under way: what it asks for, how that comes about, what it pays, and the way there.</summary>
public sealed class StoryTask : Panel
{
    const int MostCurrencies = 2;
    const float Width = 560, Side = 40, Top = 54, Gap = 12, PayHeight = 38, Below = 104;

    readonly LocalizedText _task, _remark, _how;
    readonly SceneObject _pay;
    readonly PricePlate[] _amounts;
    readonly Button _way, _ok;
    StoryQuestProperties? _quest;
    Game? _game;

    public StoryTask(SceneObject box) : base(box, Place.Center(Width, 0), isSmall: true)
    {
        _task = GameText.Create(View, "Task", Place.TopStrip(0), 21, Palette.Ink);
        _remark = GameText.Create(View, "Remark", Place.TopStrip(0), 18, Palette.InkSoft);
        _how = GameText.Create(View, "How", Place.TopStrip(0), 18, Palette.Jade);
        _pay = Ui.Box(View, "Pay", Place.BottomStrip(PayHeight, Below));
        _pay.Add(new Row { Spacing = 8, ChildAlign = Align.Center });
        GameText.Create(_pay, "Words", Place.Center(92, PayHeight), "quest.reward", 18, Palette.InkSoft, Align.Right);
        _amounts = [.. Enumerable.Range(0, MostCurrencies).Select(i => new PricePlate(_pay, Place.Center(124, 34), $"Amount{i}"))];
        _way = Button(View, "Go", Place.Bottom(220, 64, 24), "quest.show_me", OnWayClicked);
        _ok = Button(View, "Ok", Place.Bottom(200, 64, 24), "ok", OnCloseClicked);
        WaysOn = [_ok, _way];
        WhenClickedBeside(OnCloseClicked);
    }

    public void Show(Game game, StoryQuestProperties quest, IsometricIsland island)
    {
        (_game, _quest) = (game, quest);
        Frame.Title = StoryQuests.Chapter;
        // The first line is the task, what follows it somebody's remark.
        string[] lines = quest.Description.Translate().Split('\n', 2);
        _task.LocalizedString = Localization.Format(Localization.Key("quest.current"), Localization.Literal(lines[0]));
        _remark.LocalizedString = Localization.Literal(lines.ElementAtOrDefault(1) ?? "");
        _how.LocalizedString = StoryWay.Explain(quest, island);
        _way.Owner.Active = StoryWay.Leads(quest, island);
        _ok.Owner.Active = !_way.Owner.Active;
        for (int i = 0; i < MostCurrencies; i++)
        {
            if (quest.Reward.GetCurrency(i) is { IsValid: true } currency) _amounts[i].Show(currency);
            else _amounts[i].Hide();
        }

        float below = Top;
        foreach (LocalizedText text in new[] { _task, _remark, _how })
        {
            text.TextField.Rect.Set(Place.TopStrip(0, below, Side, Side));
            float height = text.TextField.PreferredSize.Y;
            text.TextField.Rect.Set(Place.TopStrip(height, below, Side, Side));
            below += height + Gap;
        }
        View.Rect.Size = new Vector2(Width, below + PayHeight + Below);
        Show();
    }

    void OnWayClicked()
    {
        AudioManager.Play(Clip.ButtonClick);
        Hide();
        if (_quest is { } quest && IsometricIsland.Current is { } island) StoryWay.Lead(_game!, quest, island);
    }
}
