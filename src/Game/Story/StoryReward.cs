namespace Lanting;

/// <summary>What a finished task of the story pays. Closed without taking it, the reward stays.</summary>
public sealed class StoryReward : Panel
{
    const int MostCurrencies = 2;

    readonly LocalizedText _task;
    readonly LocalizedText[] _amounts = new LocalizedText[MostCurrencies];
    readonly CurrencyAnimationSource _source;
    StoryQuests? _story;
    StoryQuestProperties? _quest;

    public StoryReward(SceneObject box) : base(box, Place.Center(480, 380))
    {
        Pieces.Passive(Ui.Image(View, "Rays", Place.Top(330, 330, 22), "scene/rays")).Color = new Color(255, 255, 255, 150);
        _task = GameText.Create(View, "Task", Place.TopStrip(30, 54, 44, 44), 19, Palette.Ink);
        _task.TextField.Fit = TextFit.Shrink;
        SceneObject row = Ui.Box(View, "Rewards", Place.Top(300, 132, 100));
        row.Add(new Row { Spacing = 22, ChildAlign = Align.Center });
        foreach ((int slot, string currency, string edge) in new[] { (0, GameState.CashCurrency, " gold"), (1, GameState.GoldCurrency, " jade") })
        {
            LocalizedText amount = Pieces.Item(row, currency, Place.Center(124, 124), Pictures.Get($"currency/{currency} Large"), edge);
            amount.TextField.Rect.Set(Place.BottomStrip(30, 6, 6, 6));
            (amount.TextField.Size, amount.TextField.Align, amount.TextField.Fit) = (24, Align.Center, TextFit.Shrink);
            _amounts[slot] = amount;
        }
        _source = row.Add(new CurrencyAnimationSource { PositionType = CurrencyAnimPositionType.RawPosition });
        Button(View, "Claim", Place.Bottom(210, 66, 40), "quest.claim", OnClaimClicked, "ui/button gold");
    }

    public void Show(StoryQuests story, StoryQuestProperties quest)
    {
        (_story, _quest) = (story, quest);
        Frame.Title = Localization.Key("quest.finished");
        _task.LocalizedString = quest.Label;
        for (int slot = 0; slot < MostCurrencies; slot++)
        {
            Currency currency = quest.Reward.GetCurrency(slot);
            _amounts[slot].Owner.Parent!.Active = currency.IsValid;
            _amounts[slot].LocalizedString = Localization.Concat(Localization.Literal("×"), Localization.Integer(currency.Value));
        }
        Show();
    }

    /// <summary>The panel is gone before the next task stands: nobody claims that by a second tap.</summary>
    void OnClaimClicked()
    {
        if (_quest is not { } quest) return;
        _quest = null;
        AudioManager.Play(Clip.QuestComplete);
        if (_source.AnimationSource == null) _source.Initialize(this);
        _story!.Claim(quest, new FlyingCurrenciesData(this, 1));
        Hide();
    }
}
