/*
 * Builds the box of one quest, with its rays, reward, collect button and seal, and takes it
 * through showing, collecting and letting go. Initialize binds a quest and draws it, Deinitialize
 * unbinds it, and the same box can go through that pair again with another quest. A click runs
 * CollectRoutine, which pays first, waits for the animations and then draws the quest's new state.
 * _isCollecting ties this together: it holds off redraws and second clicks until the routine ends
 * or StopCollecting cuts it short. QuestReward draws the amounts, or the word for a reward already
 * taken.
 */
namespace Lanting;

/// <summary>
/// Shows one quest and collects its reward: the purse has it with the click, the coin flies, a seal comes down, and only then
/// stands there what comes next.
/// </summary>
public abstract class QuestItemBase : Component
{
    readonly LocalizedText _description;
    readonly QuestReward _reward;
    readonly Button _collectButton;
    readonly Image _rays, _seal;
    readonly CurrencyAnimationSource _source;
    readonly Tweener _raysTweener, _sealTweener, _textTweener;
    /// <summary>
    /// True from the accepted click until the animations have ended or were stopped. It must be
    /// cleared before UpdateLook, which otherwise returns without drawing.
    /// </summary>
    bool _isCollecting;

    /// <param name="rays">Light up when the reward waits.</param>
    /// <param name="button">Where the reward is taken, and the seal put.</param>
    protected QuestItemBase(SceneObject box, Image rays, LocalizedText description, QuestReward reward, in Place button)
    {
        (_rays, _description, _reward) = (rays, description, reward);
        rays.Color = Palette.Gold;
        SceneObject corner = Ui.Box(box, "Corner", button);
        _collectButton = Ui.IconButton(corner, "Collect", Place.Fill(), "ui/button gold", OnClaimRewardClicked);
        GameText.Caption(_collectButton, "rewards.collect", 20);
        _seal = Pieces.Passive(Ui.Image(corner, "Seal", Place.Center(60, 60), "ui/seal done"));
        _source = reward.Owner.Add(new CurrencyAnimationSource { PositionType = CurrencyAnimPositionType.RawPosition });
        _raysTweener = box.Add(new Tweener(new ImageAlphaTweenerTrack(rays) { From = 0.4f, To = 1, Duration = 1.8f, Curve = Curves.Swell }) { Loop = true });
        // CollectRoutine waits for this tweener, so the delay track decides how long the seal
        // stays in view once it has landed.
        _sealTweener = box.Add(new Tweener(
            new TransformScaleTweenerTrack(_seal.Transform) { From = new Vector3(2.4f, 2.4f, 1), To = Vector3.One, Duration = 0.2f },
            new ImageAlphaTweenerTrack(_seal) { From = 0, To = 1, Duration = 0.15f },
            new DelayTweenerTrack { Duration = 0.7f }));
        _textTweener = box.Add(new Tweener(Scaling.Swell(reward.Transform, 1.2f, 0.3f)));
    }

    /// <summary>The reward was taken and the seal stands. Tells from where the quest's picture may fly on.</summary>
    public event Action<Vector3, QuestSpriteType>? CollectAnimationFinishedEvent;

    public Button WayOn => _collectButton;
    protected Quest? Quest { get; private set; }

    /// <summary>The quest's picture, where it is shown.</summary>
    protected virtual Image? Icon => null;

    public virtual void Initialize(Quest quest)
    {
        // A box that still shows another quest lets go of it first: its routine ends and its rays
        // stop before the new quest is drawn.
        Deinitialize();
        Quest = quest;
        _source.Initialize(this);
        if (Icon != null) Icon.Sprite = Pictures.Get($"quest/{quest.QuestSpriteType}");
        UpdateLook();
    }

    public virtual void Deinitialize()
    {
        // Without a quest there is nothing to undo, so calling this twice, or on a box that was
        // never bound, does nothing.
        if (Quest == null) return;
        StopCollecting();
        _raysTweener.StopIfPlaying();
        _source.Deinitialize();
        Quest = null;
    }

    /// <summary>Shows how far the task is. While its reward is being taken the row stays as it is.</summary>
    public void UpdateLook()
    {
        if (_isCollecting || Quest == null) return;
        bool isAchieved = Quest.State == QuestState.Achieved, isCompleted = Quest.State == QuestState.Completed;
        _description.LocalizedString = Quest.Description;
        Pieces.FitInto(_description.TextField, _description.TextField.Size);
        _reward.Show(Quest.Reward, isCompleted);
        _collectButton.Owner.Active = !isCompleted;
        // The button stays visible for an unfinished quest but takes no click; only a completed
        // one hides it and shows the seal instead.
        _collectButton.Interactable = isAchieved;
        _seal.Owner.Active = isCompleted;
        _rays.Owner.Active = isAchieved;
        // The rays' tweener loops and never ends by itself, so each state other than Achieved has
        // to stop it.
        if (isAchieved) _raysTweener.PlayIfStopped();
        else _raysTweener.StopIfPlaying();
        UpdateProgress();
    }

    public void OnClaimRewardClicked()
    {
        if (Quest?.State == QuestState.Achieved && !_isCollecting) Run(CollectRoutine(Quest));
    }

    protected abstract void UpdateProgress();

    /// <summary>Closed in the middle: it has paid, and the rest is left out.</summary>
    protected override void OnDisable() => StopCollecting();

    protected override void OnDestroy() => Deinitialize();

    IEnumerator CollectRoutine(Quest quest)
    {
        // Set before Collect changes the quest's state, so that an UpdateLook called meanwhile
        // leaves the seal and the amounts alone.
        _isCollecting = true;
        AudioManager.Play(Clip.QuestComplete);
        _collectButton.Interactable = false;
        _seal.Owner.Active = true;
        _textTweener.Play();
        _sealTweener.Play();
        // The particles are chosen before Collect, because a lasting quest moves on to its next
        // target there and its Reward may then be another one.
        Template? particles = ParticlesAssetCollection.GetCurrencyRewardParticles(quest.Reward.GetCurrency(0));
        quest.Collect(new FlyingCurrenciesData(this, 1));
        particles?.Create(_reward.Owner).Need<SpawnedParticles>().Play();
        while (_sealTweener.IsPlaying || _textTweener.IsPlaying) yield return null;
        _isCollecting = false;
        // Only an item with a picture reports the end, since the listener needs a place from which
        // the picture can fly.
        if (Icon != null) CollectAnimationFinishedEvent?.Invoke(Icon.Transform.Position, quest.QuestSpriteType);
        // Draws what was held back. A lasting quest whose next target is already reached comes out
        // as Achieved again, with the button ready for another click.
        UpdateLook();
    }

    void StopCollecting()
    {
        // Leaves tweeners and routines untouched when no collecting is under way. Otherwise the
        // flag falls here, as the stopped routine no longer reaches the line that clears it.
        if (!_isCollecting) return;
        _isCollecting = false;
        StopRoutines();
        _textTweener.StopAndReset(false);
        _sealTweener.StopAndReset(true);
    }
}

/// <summary>What a quest pays, one line a currency; nothing but a word once it was taken.</summary>
public sealed class QuestReward : Component
{
    const int MostCurrencies = 3;
    const float LineHeight = 30;

    readonly (SceneObject Line, Image Icon, LocalizedText Amount)[] _lines = new (SceneObject, Image, LocalizedText)[MostCurrencies];
    readonly LocalizedText _collected;

    public QuestReward(SceneObject box)
    {
        box.Add(new Column { ChildAlign = Align.Center });
        for (int i = 0; i < MostCurrencies; i++)
        {
            SceneObject line = Ui.Box(box, $"Line{i}", Place.Center(92, LineHeight));
            _lines[i] = (line, Pieces.Passive(Ui.Image(line, "Icon", Place.Left(32, 32, 4))), GameText.Create(line, "Amount", Place.Fill(40, 0, 0, 1), 18, Palette.Ink, Align.Left));
            _lines[i].Amount.TextField.Fit = TextFit.Shrink;
        }
        _collected = GameText.Create(box, "Collected", Place.Center(92, LineHeight), "collected", 17, Palette.InkSoft);
        _collected.TextField.Fit = TextFit.Shrink;
    }

    public void Show(Currencies reward, bool isCollected)
    {
        if (reward.KeyCount == 0) Log.Error("A quest's reward is empty.");
        _collected.Owner.Active = isCollected;
        for (int i = 0; i < MostCurrencies; i++)
        {
            _lines[i].Line.Active = !isCollected && i < reward.KeyCount;
            if (!_lines[i].Line.Active) continue;
            Currency currency = reward.GetCurrency(i);
            _lines[i].Icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(currency, CurrencySpriteSize.Medium);
            _lines[i].Amount.LocalizedString = Localization.Integer(currency.Value);
        }
    }
}
