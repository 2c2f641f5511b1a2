namespace Lanting;

/// <summary>
/// The reward for a whole day's work, with a star for each task. The stars are filled by the pictures that fly in, so they follow
/// what the player sees and not the count.
/// </summary>
public sealed class AllDailyQuestsQuestItem : QuestItemBase
{
    readonly QuestItemStar _left, _right, _middle;
    long _nextStar, _shownProgress;

    public AllDailyQuestsQuestItem(SceneObject box) : base(box,
        Pieces.Passive(Ui.Image(box, "Rays", Place.Top(190, 150, -10), "ui/glow")),
        GameText.Create(box, "Description", Place.TopStrip(50, 116, 10, 10), 17, Palette.Ink),
        QuestItem.Reward(box, Place.Top(100, 94, 166)), Place.Bottom(130, 50, 16))
    {
        _left = Star(box, "Left", Place.Top(50, 50, 56, -44));
        _right = Star(box, "Right", Place.Top(50, 50, 56, 44));
        _middle = Star(box, "Middle", Place.Top(68, 68, 22));
    }

    public override void Initialize(Quest quest)
    {
        _shownProgress = quest.Progress;
        _nextStar = _shownProgress + 1;
        _left.Initialize(_shownProgress > 0);
        _right.Initialize(_shownProgress > 1);
        _middle.Initialize(_shownProgress > 2);
        base.Initialize(quest);
    }

    /// <summary>Where the next picture flies.</summary>
    public Transform GetNextTarget() => (_nextStar++ switch { >= 3 => _middle, 2 => _right, _ => _left }).Transform;

    /// <summary>A picture has arrived.</summary>
    public void OnAnimationFinished()
    {
        _shownProgress++;
        if (_shownProgress == Quest?.Progress) UpdateLook();
        else UpdateProgress();
    }

    protected override void UpdateProgress()
    {
        _left.UpdateLook(_shownProgress > 0);
        _right.UpdateLook(_shownProgress > 1);
        _middle.UpdateLook(_shownProgress > 2);
    }

    static QuestItemStar Star(SceneObject box, string name, in Place place)
    {
        SceneObject star = Ui.Box(box, name, place);
        return star.Add(new QuestItemStar(star));
    }
}

/// <summary>A star that is won.</summary>
public sealed class QuestItemStar : Component
{
    readonly Tweener _tweener;
    readonly ParticleSystem _particles;
    bool _isFilled;

    public QuestItemStar(SceneObject box)
    {
        Pieces.Passive(Ui.Image(box, "Empty", Place.Fill(), "icon/star empty"));
        Image full = Pieces.Passive(Ui.Image(box, "Full", Place.Fill(), "icon/star"));
        _particles = HUDSparks.Create(box, Place.Center(0, 0), HUDSparks.Few);
        _tweener = box.Add(new Tweener(new TransformScaleTweenerTrack(full.Transform) { To = Vector3.One, Duration = 0.35f, Curve = Curves.Pop }));
    }

    /// <summary>Shows the star as it was left, without a flourish.</summary>
    public void Initialize(bool filled)
    {
        _isFilled = filled;
        _tweener.StopAndReset(filled);
    }

    public void UpdateLook(bool filled)
    {
        if (filled == _isFilled) return;
        Initialize(filled);
        if (!filled) return;
        _tweener.Play();
        _particles.Play();
        AudioManager.Play(Clip.CollectCoinsCash);
    }
}

/// <summary>The picture of a finished task on its way to its star.</summary>
public sealed class FlyingQuestObject : FlyingObject
{
    public static readonly Template Template = Ui.View("FlyingQuest", Place.Center(66, 66), box => new FlyingQuestObject(box));

    readonly Image _image;

    FlyingQuestObject(SceneObject box) : base(box, 0.6f) => _image = Pieces.Passive(Ui.Image(box, "Icon", Place.Fill()));

    public void Initialize(QuestSpriteType spriteType, Vector3 start, Vector3 target, Action onComplete)
    {
        _image.Sprite = Pictures.Get($"quest/{spriteType}");
        PlayAnimation(start, target, onComplete);
    }
}
