/*
 * Stands as a clickable picture until Remove is called, then plays a farewell of its own.
 * GrandOpening moves the scissors, swaps the whole ribbon for two halves, lets confetti and
 * balloons loose, drops the halves while everything fades, and ends in OnOverlayRemoved. The state
 * hangs on _grandOpeningRoutine: it is set while the farewell runs, which blocks Sweep and tells
 * OnDisable to finish the removal early.
 */
namespace Lanting;

/// <summary>The ribbon across a finished building. Taken away, it is cut: scissors, confetti, balloons.</summary>
public sealed class OpeningBannerGridTileIcon : SweptIcon
{
    const float CutSeconds = 0.25f, FallSeconds = 0.6f;

    /// <summary>A bunch at either end of the ribbon.</summary>
    static readonly Vector2[] BalloonPlaces = [new(-50, 26), new(-36, 38), new(-60, 42), new(48, 38), new(36, 28), new(60, 30)];

    readonly Image _left, _right, _scissors;
    readonly SceneObject _balloons;
    readonly CanvasGroup _group;
    Routine? _grandOpeningRoutine;

    public OpeningBannerGridTileIcon(SceneObject box) : base(box, "tile/OpeningBanner")
    {
        _group = box.Add<CanvasGroup>();
        // Halves, balloons and scissors hang beside the picture, not in it, so hiding the picture
        // later leaves them standing.
        SceneObject ribbon = Picture!.Owner.Parent!;
        _left = Ui.Image(ribbon, "Left", Place.Left(60, 26), "ui/ribbon");
        _right = Ui.Image(ribbon, "Right", Place.Right(60, 26), "ui/ribbon");
        _balloons = Ui.Box(ribbon, "Balloons", Place.Fill());
        for (int i = 0; i < BalloonPlaces.Length; i++)
        {
            Vector2 place = BalloonPlaces[i];
            Ui.Image(_balloons, $"Balloon{i}", Place.Center(40, 40, place.X, place.Y), BuildingEffects.Balloons[i % BuildingEffects.Balloons.Length]).TakesPointer = false;
        }
        _scissors = Ui.Image(ribbon, "Scissors", Place.Center(44, 44), "icon/scissors");
        foreach (Image part in new[] { _left, _right, _scissors })
        {
            part.TakesPointer = false;
            part.Owner.Active = false;
        }
    }

    /// <summary>Once: while it falls it is only to be looked at.</summary>
    public override void Sweep()
    {
        if (_grandOpeningRoutine == null) OnClicked();
    }

    /// <summary>
    /// 0.25 + 0.6 = 0.85 s, for which GridTileIconManager holds back the next sign.
    /// </summary>
    public override float FarewellSeconds => CutSeconds + FallSeconds;

    public override void Remove()
    {
        // Out of sight there is nothing to play, so it is removed at once.
        if (!Owner.IsActive)
        {
            OnOverlayRemoved();
            return;
        }
        StopRoutine(_grandOpeningRoutine);
        _grandOpeningRoutine = Run(GrandOpening());
    }

    protected override void OnDisable()
    {
        if (_grandOpeningRoutine == null) return;
        // Cleared before the removal, so that a disabling which the removal itself brings about
        // doesn't remove it twice.
        _grandOpeningRoutine = null;
        OnOverlayRemoved();
    }

    IEnumerator GrandOpening()
    {
        Picture!.TakesPointer = false;
        _scissors.Owner.Active = true;
        for (float time = 0; time < CutSeconds; time += Time.Delta)
        {
            float share = time / CutSeconds;
            // Swings from -25 degrees at the start to 25 halfway and back to -25.
            _scissors.Transform.LocalAngles = new Vector3(0, 0, 25 - 50 * MathF.Abs(share * 2 - 1));
            yield return null;
        }
        _scissors.Owner.Active = Picture.Owner.Active = false;
        _left.Owner.Active = _right.Owner.Active = true;
        SceneObject island = IsometricIsland.Current!.Owner;
        foreach (ParticleLook confetti in BuildingEffects.Confetti) ParticlesAssetCollection.Spawn(confetti, island, Picture.Transform.Position);
        for (int i = 0; i < BalloonPlaces.Length; i++)
            ParticlesAssetCollection.Spawn(BuildingEffects.FlyingBalloons[i % BuildingEffects.Balloons.Length], island, _balloons.Child(i).Transform.Position);
        // The flying ones are first seen a frame later.
        yield return null;
        _balloons.Active = false;
        for (float time = 0; time < FallSeconds; time += Time.Delta)
        {
            float share = time / FallSeconds;
            _left.Transform.LocalAngles = new Vector3(0, 0, -70 * share);
            _right.Transform.LocalAngles = new Vector3(0, 0, 70 * share);
            // The drop goes with the square of the share: at half time this piece is 10 aside but
            // only 20 of 80 down, and the alpha is still 0.75.
            _left.Rect.AnchoredPosition = new Vector2(-20 * share, -80 * share * share);
            _right.Rect.AnchoredPosition = new Vector2(20 * share, -80 * share * share);
            _group.Alpha = 1 - share * share;
            yield return null;
        }
        _grandOpeningRoutine = null;
        OnOverlayRemoved();
    }
}
