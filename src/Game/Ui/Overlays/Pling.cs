/*
 * Builds an icon and a label in a view that starts transparent, so a pling can be made and placed
 * some time before Show. Two tweeners drive it: the intro pops it in while the move lifts it, then
 * the end of the move plays the intro backwards, and the end of that destroys the owner.
 * TemplateFor gives PlingManager a template for a type; Initialize sets the words before Show.
 */
namespace Lanting;

/// <summary>A short label that rises out of a thing and fades: an amount with its icon.</summary>
public sealed class Pling : Component
{
    const float Rise = 90, RiseSeconds = 1.1f, AmountSize = 28, LineSpacing = 0.75f, IconWidth = 46, WidestText = 190;

    readonly RectTransform _view;
    readonly LocalizedText _valueLabel;
    readonly TextStyleView _valueLabelStyle;
    readonly Tweener _introTweener, _moveTweener;
    ParticleType? _particleType;

    Pling(SceneObject box, string picture)
    {
        SceneObject view = Ui.Box(box, "View", Place.Center(180, 40));
        _view = view.Rect;
        CanvasGroup group = view.Add<CanvasGroup>();
        Ui.Image(view, "Icon", Place.Left(40, 40), picture).TakesPointer = false;
        _valueLabel = GameText.Create(view, "Value", Place.Fill(IconWidth, -8, 0, -8), AmountSize, Palette.Gilded, Align.Left);
        (_valueLabel.TextField.Fit, _valueLabel.TextField.LineSpacing) = (TextFit.Shrink, LineSpacing);
        _valueLabel.Owner.Add(new Outline { Color = Palette.Ink, Width = 2.5f });
        _valueLabelStyle = _valueLabel.Owner.Add(new TextStyleView(_valueLabel.TextField));
        _introTweener = view.Add(new Tweener(
            Scaling.Pop(view.Transform, 0.3f, 0.22f),
            new CanvasGroupAlphaTweenerTrack(group) { From = 0, To = 1, Duration = 0.16f }) { DeltaTimeType = DeltaTimeType.Animation });
        _moveTweener = view.Add(new Tweener(
            new RectTransformAnchoredPositionTweenerTrack(view.Rect) { From = Vector3.Zero, To = new Vector3(0, Rise, 0), Duration = RiseSeconds }) { DeltaTimeType = DeltaTimeType.Animation });
        group.Alpha = 0;
    }

    /// <summary>
    /// The named arms are for pictures that the type's own name wouldn't yield; the rest follow the
    /// last one, so Cash becomes "currency/Cash Medium".
    /// </summary>
    internal static Template TemplateFor(PlingType type) => Ui.View($"Pling{type}", Place.Center(180, 40), box => new Pling(box, type switch
    {
        PlingType.Worker => "sign/JobsIcon",
        PlingType.Citizen => "sign/CitizensIcon",
        PlingType.Xp => "currency/XP Medium",
        PlingType.SuiPian => "currency/suiPian Medium",
        PlingType.ZhuangBei => "currency/zhuangBei Medium",
        PlingType.Card => "currency/card Medium",
        PlingType.Bond => "icon/knot",
        _ => $"currency/{type} Medium"
    }));

    public void Initialize(ILocalizedString value, TextStyleType textStyle, ParticleType? particleType)
    {
        // Set first, since the width below is measured from this text.
        _valueLabel.LocalizedString = value;
        _valueLabelStyle.ApplyStyle(textStyle);
        _particleType = particleType;
        // Icon and words together stand over the middle of the thing.
        float width = Fonts.Measure(_valueLabel.TextField.Value, _valueLabel.TextField.Size).X + 1;
        // A width of 100 makes the view 146; one of 300 is held to 190, so the view stays at 236
        // and the label shrinks its letters to fit.
        _view.Size = new Vector2(IconWidth + MathF.Min(WidestText, width), _view.Size.Y);
    }

    public void Show()
    {
        if (_particleType is { } particles) ParticlesAssetCollection.Spawn(particles, Owner.Parent!.Parent!, Transform.Position);
        // If an earlier Show had already reached its fading, Disappear would still be attached and
        // destroy the pling as soon as it had popped in again.
        _introTweener.FinishedPlaying -= Disappear;
        _introTweener.Restart();
        _moveTweener.FinishedPlaying -= FadeOut;
        _moveTweener.StopIfPlaying();
        _moveTweener.FinishedPlaying += FadeOut;
        _moveTweener.Play();
    }

    void FadeOut(Tweener tweener)
    {
        _moveTweener.FinishedPlaying -= FadeOut;
        _introTweener.StopIfPlaying();
        // Attached only for the way back, as the forward run of the same tweener ends with
        // FinishedPlaying too.
        _introTweener.FinishedPlaying += Disappear;
        _introTweener.PlayReverse();
    }

    void Disappear(Tweener tweener) => Owner.Destroy();
}
