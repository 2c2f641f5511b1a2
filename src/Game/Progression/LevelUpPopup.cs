/*
 * Celebrates a level in steps. Open fills the number, the title, the cards and the reward counters
 * from its request, then the routine Enter pops in the frame and lets the cards slide. The
 * continue button stays hidden until the list reports that its animation is over. Closed stops the
 * routine and clears cards and counters, because FillContent only adds to what is there.
 */
namespace Lanting;

/// <summary>A new level: what can be built from now on slides in, and the reward that it brings stands below.</summary>
public sealed class LevelUpPopup : OwnPopup
{
    const float Gap = 16;
    const float StartAnimationDelay = 0.5f, SlideStartDelay = 0.5f;

    readonly FestiveStage _stage;
    readonly LocalizedText _subtitleText;
    readonly Text _number;
    readonly FastRewardsScrollRect _rewardsScrollRect;
    readonly SceneObject _rewardContainer, _continueButton;
    readonly Tweener[] _openTweeners;
    /// <summary>
    /// Set by Initialize, which must come before the first Open.
    /// </summary>
    Properties _properties = null!;
    Routine? _animationRoutine;

    public static readonly Template Template = Ui.View("LevelUpPopup", Place.Fill(), box => new LevelUpPopup(box));

    LevelUpPopup(SceneObject box) : base(box, Place.Fill())
    {
        _stage = new FestiveStage(View, 96);
        SceneObject shield = Ui.Image(View, "Shield", Place.Top(116, 104, 14), "ui/shield large").Owner;
        _number = Ui.Text(shield, "Number", Place.Fill(0, 0, 0, 18), "", 46);
        (_number.Typeface, _number.Color) = (Typeface.Title, Palette.Ink);
        _subtitleText = GameText.Create(View, "Subtitle", Place.Top(600, 34, 224), 22, Palette.PaperLight);
        _subtitleText.Owner.Add(new Outline { Color = Palette.Edge, Width = 2 });

        SceneObject list = Ui.Box(View, "Buildings", Place.Center(0, LevelUpBuilding.Height, 0, -30));
        _rewardsScrollRect = list.Add(new FastRewardsScrollRect(list, Gap));
        // The button is assigned further down; this runs only once the cards have slid in, long
        // after the constructor.
        _rewardsScrollRect.AnimationFinishedEvent += () => _continueButton!.Active = true;

        SceneObject rewards = Ui.Box(View, "Rewards", Place.Bottom(900, 54, 124));
        rewards.Add(new Row { Spacing = 26, ChildAlign = Align.Center });
        _rewardContainer = rewards;
        Button button = Ui.IconButton(View, "Continue", Place.Bottom(240, 66, 40), "ui/button gold", OnCloseClicked);
        GameText.Caption(button, "reward.take", 28);
        (_continueButton, WaysOn) = (button.Owner, [button]);

        // Counted from Play, the shield is done after 0.45 seconds, the title too (0.1 + 0.35),
        // the rewards and the subtitle after 0.6. The cards set off at 0.5, so the last two still
        // grow as the slide begins.
        _openTweeners =
        [
            Grow(shield, 0.45f, 0), Grow(_stage.Title.Owner.Parent!, 0.35f, 0.1f), Grow(rewards, 0.3f, 0.3f), Grow(_subtitleText.Owner, 0.3f, 0.3f)
        ];
    }

    public override string AnalyticsScreenName => "level_up";
    protected override bool IsLively => true;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _properties = game.Properties;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        LevelUpPopupRequest levelUp = (LevelUpPopupRequest)request;
        FillContent(levelUp.Level, levelUp.Reward);
        _stage.Play();
        AudioManager.PlayFanfare(Clip.LevelUp);
    }

    protected override void Closed()
    {
        // Stopped first, or a routine still waiting would start the slide on a list that has been
        // emptied.
        StopRoutine(_animationRoutine);
        _rewardContainer.DestroyChildren();
        _rewardsScrollRect.Deinitialize();
        base.Closed();
    }

    /// <summary>
    /// Pops an item up while it fades in. The fade takes half the time, so a growth of 0.3 seconds
    /// is fully opaque after 0.15, before it has settled.
    /// </summary>
    static Tweener Grow(SceneObject item, float duration, float delay) => item.Add(new Tweener(
        Scaling.Pop(item.Transform, 0.3f, duration, delay),
        new CanvasGroupAlphaTweenerTrack(item.Add(new CanvasGroup())) { To = 1, Duration = duration / 2, Delay = delay }));

    void FillContent(int level, Currencies reward)
    {
        _number.ShowNumber(level);
        _stage.Title.LocalizedString = Localization.Format(Localization.Key("you_have_reached_level_exclamation"), Localization.Integer(level));
        _subtitleText.LocalizedString = Localization.Key("you_have_unlocked_buildings");
        List<RewardScrollRectItem> buildings = [];
        foreach (BuildingProperties building in _properties.AllBuildingProperties)
        {
            // Only the first unlock level counts: a kind with levels 5 and 9 is shown at 5 and not
            // again at 9. Kinds without any level are passed over before the index is used.
            if (building.UnlockLevels.Count == 0 || building.UnlockLevels[0] != level) continue;
            SceneObject box = Ui.Box(_rewardsScrollRect.ItemParent, "", Place.Center(LevelUpBuilding.Width, LevelUpBuilding.Height));
            buildings.Add(box.Add(new LevelUpBuilding(box, PopupManager, level, building)));
        }
        // What is too much for the screen goes on behind its edge, not behind an invisible one.
        float width = buildings.Count * (LevelUpBuilding.Width + Gap) - Gap, widest = View.Rect.Size.X - 2 * Gap;
        // Three cards need 3 * 242 - 16 = 710. With none the sum is -16, which the clamp raises to
        // 0. In a view of 1280 the limit is 1248: five cards (1194) fit, six (1436) don't and
        // bring up the bar.
        _rewardsScrollRect.Rect.Size = new Vector2(Math.Clamp(width, 0, widest), LevelUpBuilding.Height);
        _rewardsScrollRect.HorizontalBar!.Owner.Active = width > widest;
        _rewardsScrollRect.Initialize(buildings);
        foreach (Currency currency in reward)
        {
            // Currencies that the reward doesn't contain get no counter.
            if (currency.Value <= 0) continue;
            SceneObject pill = Ui.Box(_rewardContainer, currency.Name, Place.Center(150, 46));
            Pieces.Counter(pill, "Counter", Place.Fill(), $"currency/{currency.ToCurrencyType()} Medium").LocalizedString = Localization.Integer(currency.Value);
        }
        // Only one Enter may run at a time, as two would reset each other's tweeners.
        StopRoutine(_animationRoutine);
        _animationRoutine = Run(Enter());
    }

    IEnumerator Enter()
    {
        _continueButton.Active = false;
        // Back to their start before the first wait, so that nothing stands there full-sized and
        // then vanishes to pop in.
        foreach (Tweener tweener in _openTweeners) tweener.StopAndReset(false);
        yield return Wait.Seconds(StartAnimationDelay);
        foreach (Tweener tweener in _openTweeners) tweener.Play();
        yield return Wait.Seconds(SlideStartDelay);
        // Its end raises AnimationFinishedEvent, which brings the continue button back.
        _rewardsScrollRect.StartAnimation();
    }
}
