namespace Lanting;

/// <summary>Lands like a stamp beside a reward that has become twice as much.</summary>
public sealed class DoubledBadge : Component
{
    readonly Tweener _tweener;

    DoubledBadge(SceneObject box)
    {
        LocalizedText times = GameText.Create(box, "Times", Place.Fill(0, 12, 0, 50), 38, Palette.Ink);
        times.TextField.Typeface = Typeface.Title;
        times.LocalizedString = Localization.Format(Localization.Key("times_x"), Localization.Integer(DailyRewardsManager.RewardMultiplier));
        GameText.Create(box, "Words", Place.BottomStrip(24, 36, 22, 22), "reward.doubled", 17, Palette.Ink).TextField.Fit = TextFit.Shrink;
        _tweener = box.Add(new Tweener(
            Scaling.Pop(box.Transform, 2.6f, 0.35f),
            new TransformRotationZTweenerTrack(box.Transform) { From = -40, To = -10, Duration = 0.35f }));
    }

    public bool IsPlaying => _tweener.IsPlaying;

    public static DoubledBadge Create(SceneObject parent, in Place place) =>
        Pieces.Passive(Ui.Image(parent, "Doubled", place, "ui/shield large")).Owner.With(box => new DoubledBadge(box));

    public void Hide() => Owner.Active = false;

    public void Play()
    {
        Owner.Active = true;
        _tweener.Restart();
        AudioManager.Play(Clip.RewardPling);
    }
}
