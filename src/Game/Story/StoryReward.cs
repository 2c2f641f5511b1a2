namespace Lanting;

/// <summary>What finished tasks of the story pay together. Closed without taking it, the reward stays.</summary>
public sealed class StoryReward : Panel
{
    const int MostCurrencies = 2;
    const float Width = 480, Height = 380, Line = 27;

    readonly LocalizedText _tasks;
    readonly LocalizedText[] _amounts = new LocalizedText[MostCurrencies];
    readonly CurrencyAnimationSource _source;
    StoryQuests? _story;
    IReadOnlyList<StoryQuestProperties> _finished = [];

    public StoryReward(SceneObject box) : base(box, Place.Center(Width, Height))
    {
        Pieces.Passive(Ui.Image(View, "Rays", Place.Bottom(330, 330, 28), "scene/rays")).Color = new Color(255, 255, 255, 150);
        _tasks = GameText.Create(View, "Tasks", Place.TopStrip(Line, 54, 44, 44), 19, Palette.Ink);
        _tasks.TextField.Fit = TextFit.Shrink;
        SceneObject row = Ui.Box(View, "Rewards", Place.Bottom(300, 132, 148));
        row.Add(new Row { Spacing = 22, ChildAlign = Align.Center });
        foreach ((int slot, string currency, string edge) in new[] { (0, GameState.CashCurrency, " gold"), (1, GameState.GoldCurrency, " jade") })
        {
            _amounts[slot] = Pieces.Prize(row, currency, Place.Center(128, 128), 128, Pictures.Get($"currency/{currency} Large"), edge);
        }
        _source = row.Add(new CurrencyAnimationSource { PositionType = CurrencyAnimPositionType.RawPosition });
        WaysOn = [Button(View, "Claim", Place.Bottom(210, 66, 40), "quest.claim", OnClaimClicked, "ui/button gold")];
        WhenClickedBeside(OnClaimClicked);
    }

    public void Show(StoryQuests story, IReadOnlyList<StoryQuestProperties> finished)
    {
        (_story, _finished) = (story, finished);
        Frame.Title = Localization.Key("quest.finished");
        View.Rect.Set(Place.Center(Width, Height + (finished.Count - 1) * Line));
        _tasks.TextField.Rect.Set(Place.TopStrip(finished.Count * Line, 54, 44, 44));
        _tasks.LocalizedString = Localization.Join(Localization.Literal("\n"), [.. finished.Select(quest => quest.Label)]);
        Currencies reward = StoryQuests.Reward(finished);
        for (int slot = 0; slot < MostCurrencies; slot++)
        {
            Currency currency = reward.GetCurrency(slot);
            _amounts[slot].Owner.Parent!.Parent!.Active = currency.IsValid;
            _amounts[slot].LocalizedString = Localization.Integer(currency.Value);
        }
        Show();
    }

    /// <summary>The panel is gone before the next task stands: nobody claims that by a second tap.</summary>
    void OnClaimClicked()
    {
        if (_finished.Count == 0) return;
        IReadOnlyList<StoryQuestProperties> finished = _finished;
        _finished = [];
        AudioManager.Play(Clip.QuestComplete);
        if (_source.AnimationSource == null) _source.Initialize(this);
        _story!.Claim(finished, new FlyingCurrenciesData(this, 1));
        Hide();
    }
}
