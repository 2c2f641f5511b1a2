using Lanting.Art;

namespace Lanting;

/// <summary>Somebody on his way through the streets, often not alone: a child by the hand, a friend to talk to.</summary>
public sealed class Walker(Villager who, Villager? companion = null) : Renderer
{
    const float Ground = 20, Reach = 36;

    /// <summary>Units from the one to the other, for people as large as they are painted.</summary>
    static readonly Vector2 Beside = new(8.3f, 2.3f);

    readonly Townsfolk _folk = TownPictures.Folk;
    readonly float _first = Dice.Range(0f, 10), _rhythm = who.IsChild ? 4 : Dice.Range(2.6f, 3.4f);

    /// <summary>Who one meets in a street, in this order; then it begins again with other people.</summary>
    static readonly Wear[] Crowd = [Wear.Bun, Wear.StrawHat, Wear.Scholar, Wear.Porter, Wear.Parasol, Wear.Elder, Wear.Worker, Wear.Child, Wear.Bun, Wear.Monk, Wear.Scholar, Wear.Parasol, Wear.Worker];

    static int _next;

    static Walker() => Statics.OnReset(static () => _next = 0);

    /// <summary>Never somebody who looks like the last ones.</summary>
    public static Walker Next()
    {
        int number = _next++;
        Wear wear = Crowd[number % Crowd.Length];
        Villager who = Villager.Of(wear, number);
        // Some never go out alone.
        Wear? other = (number * 7 % 3, wear) switch
        {
            (0, Wear.Bun or Wear.Parasol or Wear.Elder) => Wear.Child,
            (0, Wear.Scholar) => Wear.Bun,
            (0, Wear.Worker) => Wear.StrawHat,
            (0, Wear.Child) => Wear.Child,
            _ => null
        };
        return new Walker(who, other is { } companion ? Villager.Of(companion, number + 500) : null);
    }

    /// <summary>As <see cref="Townsfolk"/> counts them.</summary>
    public int Heading { get; set; }

    public bool Stands { get; set; }

    public override RectF Bounds
    {
        get
        {
            Vector3 at = Transform.Position;
            return new RectF(at.X - Reach, at.Y - Ground - 4, Reach * 2, Reach * 2);
        }
    }

    public override void Draw(Batch batch)
    {
        Vector3 at = Transform.Position;
        Vector2 foot = new(at.X, at.Y - Ground);
        float time = Stands ? 0 : (float)(Time.Now % 3600) + _first, alpha = Color.A / 255f;
        Stance stance = Stance.Walking(_folk.Outdoors(who), time * _rhythm);
        if (companion is not { } other)
        {
            _folk.Draw(batch, foot, who, Heading, stance, alpha);
            return;
        }
        bool goesAway = Heading is Townsfolk.TowardsUpperLeft or Townsfolk.TowardsUpperRight;
        int side = Heading is Townsfolk.TowardsUpperRight or Townsfolk.TowardsLowerRight ? 1 : -1;
        Vector2 beside = new Vector2(-Beside.X * side, goesAway ? Beside.Y : -Beside.Y) * _folk.Size;
        Stance step = Stance.Walking(other, time * (other.IsChild ? _rhythm * 1.4f : _rhythm) + 0.4f);
        if (other.IsChild) (stance.BackArm, step.FrontArm) = (-36, 112);
        if (goesAway) _folk.Draw(batch, foot + beside, other, Heading, step, alpha);
        _folk.Draw(batch, foot, who, Heading, stance, alpha);
        if (!goesAway) _folk.Draw(batch, foot + beside, other, Heading, step, alpha);
    }
}
