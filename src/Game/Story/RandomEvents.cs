namespace Lanting;

/// <summary>
/// Citizens with problems. Somebody tells what happened; to help risks a stake for a larger reward, to look away may cost a
/// smaller fine. Nothing is owed before the player has read how it ended; what he won is his at once. Who leaves before he has answered
/// finds the neighbour at his door again.
/// </summary>
public sealed class RandomEvents : Panel
{
    const int StoriesOfTheTown = 23, LastQuietLevel = 4, HomesInSight = 6;
    const double SecondsBetweenStories = 300, MostPatience = 240;
    const float SecondsToLookUp = 1.5f;

    /// <summary>Whose question waits for its answer in the save: one more than his number.</summary>
    const string AskedKey = "Citizen";

    const int LuckyTenths = 7, FinedTenths = 4;

    readonly LocalizedText _question, _amount;
    readonly SceneObject _answers, _outcome, _sum;
    readonly Image _coin;
    readonly CurrencyAnimationSource _source;
    Game? _game;
    GridTileIconManager? _caller;
    int _story;
    Reward _reward = new();
    Currencies _price = new();

    public RandomEvents(SceneObject box) : base(box, Place.Center(640, 412), "event.title")
    {
        _question = GameText.Create(View, "Question", Place.Fill(52, 54, 52, 198), 21, Palette.Ink);
        _answers = Ui.Box(View, "Answers", Place.BottomStrip(142, 50, 62, 62));
        Button(_answers, "Help", Place.TopStrip(66), "event.help", Help, "ui/button gold");
        Button(_answers, "Ignore", Place.BottomStrip(66), "event.ignore", LookAway, "ui/button paper");
        _outcome = Ui.Box(View, "Outcome", Place.BottomStrip(142, 46, 62, 62));
        SceneObject sum = _sum = Ui.Box(_outcome, "Sum", Place.Top(220, 60));
        _coin = Pieces.Passive(Ui.Image(sum, "Coin", Place.Left(58, 58, 20), "currency/Cash Large"));
        _amount = GameText.Create(sum, "Amount", Place.Fill(88), 30, Palette.Ink, Align.Left);
        _source = _coin.Owner.Add(new CurrencyAnimationSource { PositionType = CurrencyAnimPositionType.RawPosition });
        WaysOn = [Button(_outcome, "Take", Place.Bottom(210, 64), "ok", OnCloseClicked, "ui/button gold")];
    }

    static bool CanComeBy => IsometricIsland.Current.Exists() && !Whereabouts.IsOverMap && UserInfo.level > LastQuietLevel && Const.yindaofinish && !Const.suijishijian;

    public void Initialize(Game game)
    {
        _game = game;
        GameEvents.Subscribe<CitizenStoryEvent>(OnCitizenStory);
        game.GameRoutineRunner.StartRoutine(ComeBy());
    }

    protected override void OnDestroy()
    {
        if (_game != null) GameEvents.Unsubscribe<CitizenStoryEvent>(OnCitizenStory); // on a visit nobody comes by
        base.OnDestroy();
    }

    /// <summary>To close the question is no answer yet: he waits at a door. To close the outcome is to take it.</summary>
    protected override void OnCloseClicked()
    {
        if (_answers.Active && !IsNoticed) return;
        base.OnCloseClicked();
        if (!_answers.Active) Settle();
        else if (!_caller.Exists()) Come(_story);
    }

    IEnumerator ComeBy()
    {
        if (Progress.GetInt(AskedKey) is > 0 and var asked && asked <= CitizenStory.All.Count) // a newer game may know more of them
        {
            yield return Wait.Until(() => !this.Exists() || CanComeBy);
            if (this.Exists() && !_caller.Exists()) Come(asked - 1);
        }
        while (this.Exists())
        {
            yield return Wait.Until(() => !this.Exists() || UserInfo.level > LastQuietLevel);
            yield return new WaitForUnscaledTimeSeconds(SecondsBetweenStories);
            yield return Wait.Until(() => !this.Exists() || CanComeBy);
            if (!this.Exists()) yield break;
            if (!_caller.Exists()) Come(CitizenStory.Draw(StoriesOfTheTown), PopupManagerView.MayInterrupt);
            yield return Wait.Until(() => !_caller.Exists());
        }
    }

    /// <summary>Somebody who lives here. Nobody breaks in on a player at work: he sees a sign at a house, and goes there when he likes.</summary>
    void Come(int story, bool isAtRest = false)
    {
        if (!CanPay(story)) return;
        Vector3 middle = IsometricIsland.Current!.CameraOperator.Transform.Position;
        GridTileIconManager? home = IsometricIsland.Current.BuildingsOnIsland.Where(home => home is KVOResidentialBuilding { State: BuildingState.Normal })
            .OrderBy(home => Vector3.DistanceSquared(home.Transform.Position, middle)).Take(HomesInSight).ToList().PickRandom()?.GridTileIconManager;
        if (home == null) return;
        if (isAtRest)
        {
            Tell(story);
            return;
        }
        SpeakerPictures.Expect($"event.{story}");
        _caller = home;
        _caller.SetIcon<ButtonGridTileIcon>(GridTileIconType.Citizen).Init(() =>
        {
            if (!CanComeBy || !_caller.Exists()) return;
            if (!CanPay(story))
            {
                TalkView.Instance.Show([Talks.Of($"event.{story}")[0] with { Words = Localization.Format(Localization.Key("event.too_dear"), Localization.Integer(CitizenStory.All[story].Stake)) }]);
                return;
            }
            Leave();
            Tell(story);
        });
        _game!.GameRoutineRunner.StartRoutine(WaitFor(_caller));
    }

    IEnumerator WaitFor(GridTileIconManager caller)
    {
        double end = Time.UnscaledNow + MostPatience;
        yield return Wait.Until(() => !caller.Exists() || _caller != caller || Time.UnscaledNow > end);
        if (_caller != caller) yield break;
        if (caller.Exists()) Progress.Set(AskedKey, 0);
        Leave();
    }

    void Leave()
    {
        if (_caller.Exists()) _caller.RemoveIcon(GridTileIconType.Citizen);
        _caller = null;
    }

    void OnCitizenStory(CitizenStoryEvent story) => _game!.GameRoutineRunner.StartRoutine(ComeAfterWindow(story.Story));

    /// <summary>Who closes one window often reaches for the next.</summary>
    IEnumerator ComeAfterWindow(int story)
    {
        Vector2 pointer = Input.Position;
        yield return Wait.RealSeconds(SecondsToLookUp);
        if (this.Exists() && !_caller.Exists() && IsometricIsland.Current.Exists()) Come(story, CanComeBy && Hands.Rest >= SecondsToLookUp && Input.Position == pointer);
    }

    /// <summary>A citizen tells his story and asks. Who can't pay the stake isn't asked.</summary>
    public void Tell(int story)
    {
        if (!CanPay(story)) return;
        _story = story;
        Progress.Set(AskedKey, story + 1);
        TalkView.Instance.Show(Talks.Of($"event.{story}"), Ask);
    }

    bool CanPay(int story) => _game!.GameState.CanAfford(Cash(CitizenStory.All[story].Stake));

    void Ask()
    {
        Frame.Title = Talks.Of($"event.{_story}")[0].Name;
        (int reward, int stake, int fine) = CitizenStory.All[_story];
        _question.LocalizedString = Localization.Concat(Localization.Key("event.ask"), Localization.Literal("\n"),
            Localization.Format(Localization.Key("event.stakes"), Localization.Integer(reward), Localization.Integer(stake), Localization.Integer(fine)));
        (_answers.Active, _outcome.Active) = (true, false);
        Show();
    }

    void Help()
    {
        if (!IsNoticed) return;
        CitizenStory story = CitizenStory.All[_story];
        if (Dice.Range(0, 10) < LuckyTenths) End($"event.{_story}.good", story.Reward);
        else End($"event.{_story}.bad", -story.Stake);
    }

    void LookAway()
    {
        if (!IsNoticed) return;
        if (Dice.Range(0, 10) < FinedTenths) End($"event.{_story}.ignored", -CitizenStory.All[_story].Fine);
        else End("event.let_go", 0);
    }

    void End(string outcome, int amount)
    {
        _question.LocalizedString = Localization.Format(Localization.Key(outcome), Localization.Integer(CitizenStory.All[_story].Stake));
        _sum.Active = amount != 0;
        _amount.LocalizedString = Localization.Concat(Localization.Literal(amount > 0 ? "×" : "-"), Localization.Integer(Math.Abs(amount)));
        _amount.TextField.Color = amount > 0 ? Palette.Ink : Palette.Lacquer;
        Progress.Set(AskedKey, 0);
        (_reward, _price) = amount > 0 ? (new Reward(Cash(amount)), new Currencies()) : (new Reward(), Cash(-amount));
        if (amount > 0) _game!.PendingRewards.Add(_reward, earned: true);
        (_answers.Active, _outcome.Active) = (false, true);
        if (amount != 0) AudioManager.Play(amount > 0 ? Clip.RewardPling : Clip.CoinsCashSpent);
    }

    void Settle()
    {
        (Reward reward, Currencies price) = (_reward, _price);
        (_reward, _price) = (new Reward(), new Currencies());
        if (!reward.IsEmpty)
        {
            if (_source.AnimationSource == null) _source.Initialize(this);
            _game!.PendingRewards.Claim(reward, _ => new FlyingCurrenciesData(this, 1));
        }
        else if (!price.IsEmpty()) _game!.GameState.SpendCurrencies(price, CurrenciesSpentReason.RandomEvents);
    }

    static Currencies Cash(int amount) => new(GameState.CashCurrency, amount);
}

/// <summary>What is at stake in a citizen's story, in cash.</summary>
public sealed record CitizenStory(int Reward, int Stake, int Fine)
{
    static Turns _told = new();

    static readonly Lazy<CitizenStory[]> Stories = new(() => [.. Parser.ParsePropertyFileFormat(Files.Text("events.properties")!).Values.Select(Read)]);

    static CitizenStory() => Statics.OnReset(static () => _told = new Turns());

    /// <summary>In the order of their numbers.</summary>
    public static IReadOnlyList<CitizenStory> All => Stories.Value;

    /// <summary>The number of a story not told lately, among the first so many.</summary>
    public static int Draw(int count) => _told.Next(count);

    static CitizenStory Read(string amounts) => PropertyParser.ParseList($"[{amounts}]", PropertyParser.ParseNumber<int>) is [var reward, var stake, var fine]
        ? new CitizenStory(reward, stake, fine)
        : throw new FormatException($"A citizen's story has three amounts, not \"{amounts}\".");
}
