using Lanting.Art;

namespace Lanting;

/// <summary>How somebody holds himself at the moment. Arms in degrees: 0 hangs down, 90 points ahead.</summary>
public record struct Stance(float FrontArm = 10, float BackArm = -8)
{
    /// <summary>Where the legs are in their stride, from −1 to 1.</summary>
    public float Stride { get; set; }

    /// <summary>Units by which the body is lifted, and by which the head is ahead of the feet.</summary>
    public float Rise { get; set; }
    public float Lean { get; set; }

    /// <summary>How far the head is bowed, in degrees.</summary>
    public float Nod { get; set; }

    /// <summary>Legs hidden by a table.</summary>
    public bool Sits { get; set; }
    public Burden Burden { get; set; }

    /// <summary>Somebody on his way, some way from the start of his walk.</summary>
    /// <param name="steps">How many he has made.</param>
    public static Stance Walking(in Villager who, float steps)
    {
        float stride = MathF.Sin(steps * MathF.PI), swing = stride * (who.IsChild ? 34 : 22);
        return new Stance(10 + swing, -6 - swing)
        {
            Stride = stride, Burden = who.Burden, Rise = MathF.Abs(MathF.Cos(steps * MathF.PI)) * (who.IsChild ? 1.4f : 0.9f), Lean = (who.Height < 0.97f && !who.IsChild ? 1 : 0.3f) + stride * 0.8f,
        };
    }
}

/// <summary>
/// Draws people from a few shared parts, in any pose: heads, garments, sleeves, legs, and what they carry. So a crowd has no twins, and a
/// gesture costs no picture.
/// </summary>
public sealed class Townsfolk
{
    public const int TowardsLowerLeft = 0, TowardsUpperLeft = 1, TowardsUpperRight = 2, TowardsLowerRight = 3;

    /// <summary>
    /// Times as large as people who are painted into a picture: who moves is what one looks at. The farther away, the more, or they would
    /// be dots at the distance from which a town is built.
    /// </summary>
    const float SizeFromNear = 1.15f, SizeFromAfar = 1.5f, NearPixelsPerUnit = 1.35f;

    /// <summary>From afar arms and legs are less than a pixel.</summary>
    const float PlainPixelsPerUnit = 0.6f;

    /// <summary>How far the arm is up that holds something before the chest, and by how much smaller one is on a stool.</summary>
    const float HeldAngle = 68, Slump = 2.4f;

    static readonly Color Candle = new(255, 204, 138);

    const float SecondsToNoticeRain = 5, GlowSize = 0.75f, LampAhead = 6;

    readonly Sprite[][] _heads = Both(VillagerPart.Head, Villager.Heads), _garments = Both(VillagerPart.Garment, Villager.Garments);
    readonly Sprite[] _sleeves = Each(VillagerPart.Sleeve, Villager.Garments), _burdens = Each(VillagerPart.Burden, Enum.GetValues<Burden>().Length);
    readonly Sprite[][] _legs = [.. Enumerable.Range(0, Villager.Garments).Select(static garment =>
        Enumerable.Range(Villager.LegsOf(garment) * Villager.Strides, Villager.Strides).Select(place => TownPictures.Part(VillagerPart.Legs, place)).ToArray())];
    readonly Sprite[][] _pets = [.. Enum.GetValues<Pet>().Select(static pet => Enumerable.Range(0, TownPainter.PetCoats).Select(coat => TownPictures.Pet(pet, coat)).ToArray())];
    readonly Sprite _glow = Pictures.Get("glow");
    long _frame;
    float _size = SizeFromNear;
    bool _isPlain, _isWet;
    double _changed = double.MinValue;

    /// <summary>In the rain whoever has nothing better in his hands opens a parasol, and guests go in.</summary>
    public bool IsWet
    {
        get => _isWet;
        set => (_isWet, _changed) = (value, Time.Now);
    }

    /// <summary>1 on a fair day, 0 when the last one has noticed the rain.</summary>
    public float Dryness
    {
        get
        {
            float noticed = (float)Math.Min(1, (Time.Now - _changed) / SecondsToNoticeRain);
            return _isWet ? 1 - noticed : noticed;
        }
    }

    /// <summary>0 by day; towards 1 people light their way.</summary>
    public float Dusk { get; set; }

    /// <summary>How large they are drawn at the moment.</summary>
    public float Size
    {
        get
        {
            LookOnce();
            return _size;
        }
    }

    public void Draw(Batch batch, Vector2 foot, in Villager who, int heading, in Stance stance, float alpha = 1)
    {
        int back = heading is TowardsUpperLeft or TowardsUpperRight ? 1 : 0, side = heading is TowardsUpperRight or TowardsLowerRight ? 1 : -1;
        Color color = Color.White with { A = (byte)(alpha * 255) };
        float height = who.Height * Size;
        Vector2 right = new(side * height * who.Girth, 0), up = new(stance.Lean * side / Villager.Neck, height);
        Burden burden = stance.Burden;
        if (Dusk > 0 && burden == Burden.Lantern)
        {
            // Behind him: over his lantern it would be white.
            Vector2 lamp = foot + right * LampAhead;
            batch.Draw(_glow, new Vector3(lamp, 0), new Vector2(GlowSize, 0), new Vector2(0, GlowSize * 0.7f), Candle with { A = (byte)(alpha * Dusk * 235) }, Material.Additive);
        }
        if (_isPlain)
        {
            Put(_garments[back][who.Garment], 0, 0, 0);
            Put(_heads[back][who.Head], 0, Villager.Neck, 0);
            return;
        }
        if (!stance.Sits) batch.Draw(_legs[who.Garment][(int)MathF.Round((stance.Stride + 1) * (Villager.Strides - 1) / 2)], new Vector3(foot, 0), right, new Vector2(0, height), color);
        foot.Y += stance.Sits ? stance.Rise - Slump : stance.Rise;
        bool isOnBack = Villager.IsOnBack(burden);
        if (isOnBack && back == 0) Put(_burdens[(int)burden], -1.6f, Villager.Shoulder - 3, 0);
        Put(_garments[back][who.Garment], 0, 0, 0);
        Put(_sleeves[who.Garment], -Villager.Across, Villager.Shoulder, stance.BackArm);
        Put(_heads[back][who.Head], 0, Villager.Neck, -stance.Nod);
        float reach = Villager.IsHeldUp(burden) && stance.FrontArm < HeldAngle ? HeldAngle : stance.FrontArm;
        Put(_sleeves[who.Garment], Villager.Across, Villager.Shoulder, reach);
        if (burden == Burden.None) return;
        if (isOnBack)
        {
            if (back == 1) Put(_burdens[(int)burden], 0, Villager.Shoulder - 3, 0);
        }
        else if (burden == Burden.Yoke) Put(_burdens[(int)burden], 0, Villager.Shoulder + 1, stance.Stride * 3);
        else
        {
            Vector2 hand = Hand(reach);
            // Who drinks tilts his cup.
            Put(_burdens[(int)burden], hand.X, hand.Y, Math.Max(0, reach - 105));
        }

        void Put(Sprite sprite, float x, float y, float angle)
        {
            Vector3 joint = new(foot + right * x + up * y, 0);
            if (angle == 0)
            {
                batch.Draw(sprite, joint, right, up, color);
                return;
            }
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            batch.Draw(sprite, joint, right * cos + up * sin, up * cos - right * sin, color);
        }
    }

    /// <summary>Somebody on his way, as weather and hour want it. Who carries a load has no hand free.</summary>
    public Villager Outdoors(in Villager who)
    {
        if (who.Burden is not (Burden.None or Burden.Basket or Burden.Lantern or Burden.Fan or Burden.Birdcage or Burden.Book)) return who;
        // Not all at once.
        float patience = who.Girth - 0.6f;
        if (Dusk > patience) return who with { Burden = Burden.Lantern };
        return Dryness < patience && !who.IsChild ? who with { Burden = who.Garment % 2 == 0 ? Burden.Parasol : Burden.BlueParasol } : who;
    }

    /// <param name="side">1 looks to the right, −1 to the left.</param>
    public void Draw(Batch batch, Pet pet, int coat, Vector2 foot, int side, float size, float alpha = 1)
    {
        size *= Size;
        if (!_isPlain) batch.Draw(_pets[(int)pet][coat], new Vector3(foot, 0), new Vector2(side * size, 0), new Vector2(0, size), Color.White with { A = (byte)(alpha * 255) });
    }

    /// <summary>A thing by itself: on its way from hand to hand.</summary>
    public void Draw(Batch batch, Burden burden, Vector2 at) =>
        batch.Draw(_burdens[(int)burden], new Vector3(at, 0), new Vector2(Size, 0), new Vector2(0, Size), Color.White);

    /// <summary>Where the front hand is, for a grown-up who looks to the right.</summary>
    public static Vector2 Hand(float frontArm)
    {
        var (sin, cos) = MathF.SinCos(frontArm * MathF.PI / 180);
        return new Vector2(Villager.Across + sin * Villager.ArmLength, Villager.Shoulder - cos * Villager.ArmLength);
    }

    void LookOnce()
    {
        if (_frame == Time.Frame || Camera.Main is not { } camera) return;
        float pixels = Screen.Height / camera.View.Height;
        (_frame, _isPlain) = (Time.Frame, pixels < PlainPixelsPerUnit);
        _size = MathHelper.Lerp(SizeFromAfar, SizeFromNear, Math.Clamp((pixels - PlainPixelsPerUnit) / (NearPixelsPerUnit - PlainPixelsPerUnit), 0, 1));
    }

    static Sprite[][] Both(VillagerPart part, int count) => [Each(part, count), [.. Enumerable.Range(0, count).Select(which => TownPictures.Part(part, which, true))]];

    static Sprite[] Each(VillagerPart part, int count) => [.. Enumerable.Range(0, count).Select(which => TownPictures.Part(part, which))];
}
