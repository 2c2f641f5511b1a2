/*
 * Plays the end of a fishing game: the fish land, the count rises and then runs over into the
 * progress bar, and at last the button to go on appears. Initialize sets the starting numbers and
 * launches AnimationRoutine, which does the rest in timed steps and keeps the fish moving until
 * Deinitialize. It only shows numbers it is given and credits nothing. FishResultItem is one
 * landed fish, and RunningNumber hands each value of a tween to a delegate that writes it.
 * Deinitialize has to come before the next Initialize, or old fish stay in the list.
 */
namespace Lanting;

/// <summary>What was caught: the fish land one by one, are counted, and go to the task of the hour.</summary>
public sealed class FishingEndContent : Component
{
    /// <summary>
    /// Two full rows; a larger catch is written as a number on the last fish.
    /// </summary>
    const int MaxFish = 28, Columns = 14;
    const float ShowFishDelay = 0.06f, Cell = 46, CountSeconds = 1;

    readonly SceneObject _fishResultParent;
    readonly RunningNumber _caughtText, _progressText;
    readonly LocalizedText _remainingText, _continueCaption;
    readonly Image _progressBar;
    readonly Tweener _enterTweener;
    readonly Button _continueButton;
    readonly List<FishResultItem> _fishObjects = [];
    /// <summary>
    /// Divisor of the bar's filling, so it starts at 1, and the goal given to Initialize must be
    /// above zero.
    /// </summary>
    long _goal = 1;

    public FishingEndContent(SceneObject box, Action close)
    {
        SceneObject water = FishingWater.Create(box, "Water", Place.TopStrip(176, 56, 40, 40));
        _fishResultParent = Ui.Box(water, "Fish", Place.Center(Columns * Cell, 0));
        _fishResultParent.Add(new Grid { CellSize = new Vector2(Cell, Cell), Columns = Columns, ChildAlign = Align.Center });

        SceneObject caught = Ui.Box(box, "Caught", Place.Top(200, 56, 240));
        Pieces.Passive(Ui.Image(caught, "Icon", Place.Left(52, 52, 26), "currency/Fish Medium"));
        Text number = Ui.Text(caught, "Number", Place.Fill(88), "", 42, Align.Left);
        number.Color = Palette.Ink;
        _caughtText = caught.Add(new RunningNumber(value => number.ShowNumber(value)));

        SceneObject bar = Pieces.Passive(Ui.Image(box, "Progress", Place.Top(440, 32, 304), "ui/bar")).Owner;
        _progressBar = Pieces.Passive(Ui.Image(bar, "Filling", Place.Fill(3, 3, 3, 3), "ui/bar fill"));
        _progressBar.Kind = ImageKind.FillLeft;
        Text progress = Ui.Text(bar, "Number", Place.Fill(0, 0, 0, 2), "", 19);
        progress.Color = Palette.PaperLight;
        progress.Owner.Add(new Outline { Color = Palette.Edge, Width = 1.8f });
        _progressText = bar.Add(new RunningNumber(value =>
        {
            progress.ShowNumbers(value, _goal);
            _progressBar.Fill = (float)value / _goal;
        }));
        _remainingText = GameText.Create(box, "Remaining", Place.Top(440, 26, 342), 18, Palette.InkSoft);
        _continueButton = Ui.Button(box, "Continue", Place.Bottom(230, 62, 40), "", close, "ui/button");
        _continueCaption = GameText.Caption(_continueButton, "fishing.continue");
        _enterTweener = water.Add(new Tweener(Scaling.Pop(water.Transform, 0.9f, 0.2f)));
    }

    public Button WayOn => _continueButton;
    /// <summary>
    /// False from the start of the routine until the whole count has been shown.
    /// </summary>
    public bool CanContinue => _continueButton.Owner.IsActive;

    public void SetActive(bool active) => Owner.Active = active;

    /// <param name="progress">Of the hour's task before this game.</param>
    public void Initialize(int score, long progress, long goal)
    {
        // Must be set before the tweens below, whose delegate reads it.
        _goal = goal;
        _continueCaption.LocalizedString = Localization.Key(score > 0 ? "fishing.continue" : "fishing.nothing");
        // Equal ends and no duration put a number in place at once.
        _caughtText.TweenTo(0, 0, 0);
        _progressText.TweenTo(progress, progress, 0);
        Run(AnimationRoutine(score, progress));
    }

    public void Deinitialize()
    {
        // The routine goes first, because it still picks from the list that is emptied below.
        StopRoutines();
        foreach (FishResultItem fish in _fishObjects)
            if (fish.Exists()) fish.Owner.Destroy();
        _fishObjects.Clear();
    }

    IEnumerator AnimationRoutine(int score, long progress)
    {
        _continueButton.Owner.Active = _remainingText.Owner.Active = false;
        // The height follows the rows: 20 fish need 20 / 14, rounded up to 2, so 92. The cast to
        // float keeps the division from dropping the second row, and no fish give no height.
        _fishResultParent.Rect.Size = new Vector2(Columns * Cell, Cell * MathF.Ceiling(Math.Min(score, MaxFish) / (float)Columns));
        _enterTweener.Restart();
        yield return Wait.While(() => _enterTweener.IsPlaying);

        // Beats are counted from one fixed start, not from the end of each wait, so a slow frame
        // shortens the next wait and the delays don't add up.
        double beat = Time.UnscaledNow;
        for (int i = 0; i < MaxFish && i < score; i++)
        {
            FishResultItem fish = FishResultItem.Template.Create<FishResultItem>(_fishResultParent);
            fish.Initialize();
            _fishObjects.Add(fish);
            // Each step counts from i to i + 1 in the time until the next fish, so the number
            // arrives with it.
            _caughtText.TweenTo(i, i + 1, ShowFishDelay);
            AudioManager.Play(Clip.FishingSplat);
            beat += ShowFishDelay;
            yield return Wait.Until(() => Time.UnscaledNow >= beat);
        }
        // With 40 fish, 12 are left over and count up in 0.72 seconds, the same pace as the
        // landing. The last fish surely exists here, since 28 have landed.
        if (score > MaxFish)
        {
            float seconds = (score - MaxFish) * ShowFishDelay;
            _fishObjects[^1].ShowExcessText(score - MaxFish, seconds);
            _caughtText.TweenTo(MaxFish, score, seconds);
            yield return Wait.RealSeconds(seconds);
        }
        yield return Wait.RealSeconds(1);

        // The bar stops at the goal: 90 and 20 of 100 show 100, and then no remaining number
        // appears.
        long newProgress = Math.Min(progress + score, _goal);
        // Both tweens take the same second, so the fish seem to pass from the count into the bar.
        _caughtText.TweenTo(score, 0, CountSeconds);
        _progressText.TweenTo(progress, newProgress, CountSeconds);
        yield return Wait.RealSeconds(CountSeconds);
        if (newProgress < _goal)
        {
            _remainingText.LocalizedString = Localization.Format(Localization.Key("fishing_progress_remaining"), Localization.Integer(_goal - newProgress));
            _remainingText.Owner.Active = true;
        }
        _continueButton.Owner.Active = true;
        _caughtText.TweenTo(score, score, 0); // they have swum into the bar, and are his catch all the same
        // Goes on as long as there are fish and is ended by Deinitialize. After a game without a
        // catch the list is empty and the routine ends here.
        while (_fishObjects.Count > 0)
        {
            yield return Wait.RealSeconds(Dice.Range(1f, 3f));
            Dice.Pick(_fishObjects).PlaySpriteAnimation();
        }
    }
}

/// <summary>One fish of the catch. The last one may stand for many.</summary>
public sealed class FishResultItem : Component
{
    public static readonly Template Template = Ui.View("FishResultItem", Place.Center(46, 46), box => new FishResultItem(box));

    readonly SceneObject _textGroup;
    readonly RunningNumber _excessText;
    readonly Tweener _tweener;
    readonly AnimatedSpriteImage _animatedSprite;

    FishResultItem(SceneObject box)
    {
        Image fish = Pieces.Passive(Ui.Image(box, "Picture", Place.Fill(-3, -3, -3, -3), "fishing/fish 1"));
        // Played once on demand. The last frame is the still picture, so a fish ends as it rested.
        _animatedSprite = fish.Owner.Add(new AnimatedSpriteImage(fish, [.. new[] { 0, 1, 2, 1, 0, 1, 2, 1, 1 }.Select(frame => Pictures.Get($"fishing/fish {frame}"))])
        {
            AnimationMode = AnimationMode.Single, PlayOnStart = false
        });
        _textGroup = Pieces.Passive(Ui.Image(box, "More", Place.BottomRight(42, 24, -8, -6), "ui/badge wide")).Owner;
        Text more = Ui.Text(_textGroup, "Number", Place.Fill(0, 0, 0, 3), "", 14);
        // The tween passes fractions on its way; only the whole part is written.
        _excessText = box.Add(new RunningNumber(value => more.Value = $"+{decimal.Truncate(value)}"));
        _tweener = box.Add(new Tweener(
            Scaling.Pop(fish.Transform, 1.7f, 0.16f),
            new TransformRotationZTweenerTrack(fish.Transform) { From = 40, To = 0, Duration = 0.16f }));
    }

    /// <summary>
    /// To be called after creation: it hides the badge for the excess and starts the landing, a pop
    /// with a turn from 40 degrees to none.
    /// </summary>
    public void Initialize()
    {
        _textGroup.Active = false;
        _excessText.TweenTo(0, 0, 0);
        _tweener.Play();
    }

    public void ShowExcessText(int excess, float duration)
    {
        _textGroup.Active = true;
        _excessText.TweenTo(0, excess, duration);
    }

    public void PlaySpriteAnimation()
    {
        // The animation runs a single time, so it is set back before it is played again.
        _animatedSprite.Reset();
        _animatedSprite.Play();
    }
}

/// <summary>A number that counts up or down in front of the player.</summary>
public sealed class RunningNumber(Action<decimal> show) : TweenHelper
{
    /// <summary>
    /// Rounding and layout are left to the delegate, which gets the raw value.
    /// </summary>
    protected override void UpdateValue(decimal value) => show(value);
}
