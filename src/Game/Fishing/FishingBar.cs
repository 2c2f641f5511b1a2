/*
 * Draws the bar of the fishing game and shows on it what it is told; it decides nothing about hits
 * itself. The constructor stacks water, green, yellow, the red of a miss and the marker, then
 * attaches the tweeners to them. ShowArea and ShowMarker place the parts through their anchors,
 * and ShowCatch starts the effects for a result. The flashes and the float are children of the
 * parts that move, so they travel along without further calls.
 */
namespace Lanting;

/// <summary>The bar of the fishing game: places on it are percent. The float runs over a green stretch with a yellow one in its middle.</summary>
public sealed class FishingBar
{
    const float FlashSeconds = 0.35f;

    /// <summary>
    /// Falls from 1 to 0, so a track from 0 to 0.75 begins at 0.75 and ends at 0, invisible again.
    /// </summary>
    static readonly Curve Fade = Curves.Of((0, 1, 0, 0), (1, 0, -1.6f, 0));

    readonly ParticleSystem _drops, _stars;

    public FishingBar(SceneObject parent, string name, in Place place)
    {
        Box = Pieces.Passive(Ui.Image(parent, name, place, "ui/bar")).Owner;
        SceneObject water = Ui.Box(Box, "Water", Place.Fill(4, 4, 4, 4));
        Pieces.Passive(Ui.Image(water, "Deep", Place.Fill(), "ui/bar fill water"));
        GreenArea = Pieces.Passive(Ui.Image(water, "Green", Place.Fill(), "ui/bar fill green")).Rect;
        YellowArea = Pieces.Passive(Ui.Image(water, "Yellow", Place.Fill(), "ui/bar fill gold")).Rect;
        Image miss = Pieces.Passive(Ui.Image(water, "Miss", Place.Fill(), "ui/bar fill red"));
        // Transparent until MissTweener raises its alpha.
        miss.Color = new Color(255, 255, 255, 0);
        Marker = Ui.Box(water, "Marker", Place.Fill()).Rect;
        SceneObject bob = Ui.Box(Marker.Owner, "Bob", Place.Center(0, 0));
        // Scale against a bar 56 high: one of 84 gives 1.5 and a float of 66 by 156.
        float size = place.SizeDelta.Y / 56;
        Pieces.Passive(Ui.Image(bob, "Float", Place.Center(44 * size, 104 * size), "fishing/float"));
        _drops = Ui.Box(Marker.Owner, "Drops", Place.Center(0, 0)).Add(new ParticleSystem(Drops));
        _stars = HUDSparks.Create(Marker.Owner, Place.Center(0, 0), HUDSparks.Many);

        // The areas must exist by now, as each light is hung into its own area.
        GreenTweener = Flash(GreenArea, new Color(200, 255, 190), 1.35f);
        YellowTweener = Flash(YellowArea, new Color(255, 244, 170), 2.1f);
        MissTweener = Box.Add(new Tweener(
            new ImageAlphaTweenerTrack(miss) { From = 0, To = 0.75f, Duration = FlashSeconds, Curve = Fade },
            new TransformRotationZTweenerTrack(Box.Transform) { From = 0, To = 1.2f, Duration = FlashSeconds, Curve = Curves.Shake }));
        // Moves the bob and not the marker, whose anchors ShowMarker sets, so both movements can
        // run at once.
        MarkerTweener = Marker.Owner.Add(new Tweener(new AnchoredPositionYTweenerTrack(bob.Rect) { From = 0, To = -26 * size, Duration = 0.2f, Curve = Curves.Swell }));
    }

    public SceneObject Box { get; }
    public RectTransform GreenArea { get; }
    public RectTransform YellowArea { get; }
    public RectTransform Marker { get; }
    public Tweener GreenTweener { get; }
    public Tweener YellowTweener { get; }
    public Tweener MissTweener { get; }

    /// <summary>A fish pulls the float under.</summary>
    public Tweener MarkerTweener { get; }

    public void ShowArea(FishingMinigameArea area)
    {
        Span(GreenArea, area.GreenAreaStartPercentage, area.GreenAreaEndPercentage);
        Span(YellowArea, area.YellowAreaStartPercentage, area.YellowAreaEndPercentage);
    }

    /// <summary>
    /// Equal ends leave a strip without width; the float hangs centred on it.
    /// </summary>
    public void ShowMarker(float position) => Span(Marker, position, position);

    /// <summary>Three different joys: a splat, a green flash with water, a golden burst.</summary>
    public void ShowCatch(int amount)
    {
        // Two or more count as yellow. Restart lets a catch during a running flash begin from the
        // start.
        Tweener flash = amount switch { 0 => MissTweener, 1 => GreenTweener, _ => YellowTweener };
        flash.Restart();
        MarkerTweener.Restart();
        (amount < 2 ? _drops : _stars).Play();
    }

    static ParticleLook Drops { get; } = new()
    {
        Picture = "drop", Burst = 12, Duration = 0.05f, Life = (0.3f, 0.6f), Speed = (90, 260), Angle = (40, 140), Size = (0.5f, 1.1f), Gravity = new Vector2(0, -700), InWorld = false,
        Colors = [Color.White, Color.White, new Color(255, 255, 255, 0)]
    };

    /// <summary>
    /// Percent become fractions of the parent's width: 30 to 55 gives anchors at 0.3 and 0.55. With
    /// no size of its own the part fills exactly that stretch and follows the bar when it is
    /// resized.
    /// </summary>
    static void Span(RectTransform part, float from, float to)
    {
        part.AnchorMin = new Vector2(from / 100, 0);
        part.AnchorMax = new Vector2(to / 100, 1);
        part.SizeDelta = Vector2.Zero;
    }

    /// <summary>Light that swells out of an area and is gone before the area moves on.</summary>
    static Tweener Flash(RectTransform area, Color colour, float height)
    {
        // Reaches 10 beyond the area on each side and stretches with its width.
        Image light = Pieces.Passive(Ui.Image(area.Owner, "Light", Place.Fill(-10, -10, -10, -10), "ui/glow"));
        light.Color = colour with { A = 0 };
        return area.Owner.Add(new Tweener(
            new ImageAlphaTweenerTrack(light) { From = 0, To = 1, Duration = FlashSeconds, Curve = Fade },
            new TransformScaleTweenerTrack(light.Transform) { From = Vector3.One, To = new Vector3(1.25f, height, 1), Duration = FlashSeconds }));
    }
}
