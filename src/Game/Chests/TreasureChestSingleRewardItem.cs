namespace Lanting;

/// <summary>What has just come out of a chest: it rises from its mouth, stays to be looked at, and flies off when the next one comes.</summary>
public sealed class TreasureChestSingleRewardItem : Component
{
    public const float Width = 250, Height = 214;

    public static readonly Template Template = Ui.View("SingleReward", Place.Center(Width, Height), box => new TreasureChestSingleRewardItem(box));

    readonly TreasureChestRewardItem _item;
    readonly Tweener _appearTweener, _vanishTweener;

    TreasureChestSingleRewardItem(SceneObject box)
    {
        _item = Ui.Box(box, "Item", Place.Fill()).With(item => new TreasureChestRewardItem(item));
        CanvasGroup group = box.Add(new CanvasGroup { TakesPointer = false }); // it passes over the chest, and the next click is meant for that
        _appearTweener = box.Add(new Tweener(
            new AnchoredPositionTweenerTrack(box.Rect) { From = new Vector2(0, -250), To = Vector2.Zero, Duration = 0.42f, Curve = Curves.Pop },
            Scaling.Pop(box.Transform, 0.15f, 0.42f),
            new TransformRotationZTweenerTrack(box.Transform) { From = 40, To = 0, Duration = 0.42f },
            new CanvasGroupAlphaTweenerTrack(group) { From = 0, To = 1, Duration = 0.1f }));
        _vanishTweener = box.Add(new Tweener(
            new AnchoredPositionTweenerTrack(box.Rect) { DynamicFrom = true, To = new Vector2(-360, 120), Duration = 0.3f },
            new TransformScaleTweenerTrack(box.Transform) { DynamicFrom = true, To = new Vector3(0.5f, 0.5f, 1), Duration = 0.3f },
            new CanvasGroupAlphaTweenerTrack(group) { DynamicFrom = true, To = 0, Duration = 0.3f }));
        _vanishTweener.FinishedPlaying += _ => Owner.Destroy();
    }

    public void Initialize(RewardItemData item)
    {
        _item.Initialize(item);
        _appearTweener.Play();
        AudioManager.Play(Clip.TreasureChestItemDrop, delay: 0.3f);
    }

    public void Vanish()
    {
        _appearTweener.StopIfPlaying();
        _vanishTweener.Play();
        AudioManager.Play(Clip.Woosh);
    }
}
