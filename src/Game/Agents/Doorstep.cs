using Lanting.Art;

namespace Lanting;

/// <summary>
/// The people before one house. At a shop they choose, pay and carry home what they bought; before a home neighbours meet and talk, or
/// somebody sweeps. Who is where follows from the time alone, so out of sight nobody costs anything.
/// </summary>
public sealed class Doorstep(GridTile house) : Renderer
{
    /// <summary>In cells: how far beyond the corners people come into sight, their pace, and where they stand before the front's edge.</summary>
    const float Beyond = 0.3f, Pace = 0.19f, OnTheStreet = 0.12f, AmongGoods = -0.06f, Farther = 0.24f, Apart = 0.22f;
    const float FadeCells = 0.14f, StepsPerSecond = 3, Margin = 60, Hands = 10;

    /// <summary>Seconds of a visit, after the customer has come: he has chosen, the keeper has fetched it, it is his, it is paid for, he goes.</summary>
    const float Chosen = 2.8f, Fetched = 4.4f, Given = 5.6f, Paid = 7.4f, Stay = 9.5f;

    const int Coins = 3;

    static readonly Wear[] Passing = [Wear.Bun, Wear.Scholar, Wear.Worker, Wear.Bun, Wear.Elder, Wear.StrawHat, Wear.Child, Wear.Scholar, Wear.Bun, Wear.Monk];
    static readonly Villager[] Passers = [.. Enumerable.Range(0, 120).Select(static number => Villager.Of(Passing[number % Passing.Length], number))];
    static readonly Villager[] Keepers = [.. Enumerable.Range(0, 16).Select(static number => Villager.Of(Wear.Keeper, number))];

    readonly Townsfolk _folk = TownPictures.Folk;
    readonly Sprite _coin = Pictures.Get("coin");
    readonly int _seed = house.UniqueIdentifier.Aggregate(7, static (sum, letter) => (sum * 31 + letter) & 0xFFFF);
    readonly Burden _ware = Villager.SoldBy(BuildingLook.Of(house.Properties.BaseKey).Look);
    readonly bool _isShop = house is KVOCommercialBuilding or ReadOnlyWrapper { Type: ReadOnlyWrapper.BuildingType.Commercial };
    readonly Actor[] _cast = new Actor[3];
    int _present;
    GridIndex _index = GridIndex.invalid;
    bool _turned;
    float _length;

    /// <summary>One cell along the front from its left end, and one away from it.</summary>
    Vector2 _corner, _along, _away;
    RectF _bounds;

    public override RectF Bounds => _bounds;

    int ToTheStreet => _turned ? Townsfolk.TowardsLowerRight : Townsfolk.TowardsLowerLeft;
    int ToTheHouse => _turned ? Townsfolk.TowardsUpperLeft : Townsfolk.TowardsUpperRight;

    /// <summary>Houses can be carried elsewhere and turned.</summary>
    public void Settle()
    {
        if (_index == house.Index && _turned == house.Mirrored) return;
        (_index, _turned, _length) = (house.Index, house.Mirrored, house.Properties.Size.u);
        Vector2 u = IsometricGrid.GetPositionForGridPoint(new GridPoint(1, 0)), v = IsometricGrid.GetPositionForGridPoint(new GridPoint(0, 1));
        (_along, _away) = _turned ? (v, u) : (u, v);
        _corner = IsometricGrid.GetPositionForGridPoint(new GridPoint(_index.u + 1, _index.v + 1)) - _along * _length;
        Vector2 end = _corner + _along * _length;
        _bounds = new RectF(MathF.Min(_corner.X, end.X) - Margin, MathF.Min(_corner.Y, end.Y) - Margin, MathF.Abs(end.X - _corner.X) + 2 * Margin, MathF.Abs(end.Y - _corner.Y) + 2 * Margin);
        // Before this house and its neighbour, behind whatever stands across the street.
        SortingOrder = (_index.u + _index.v) * 10 + 2;
    }

    public override void Draw(Batch batch)
    {
        if (!house.SpriteRenderer.Enabled) return;
        // Where the processor paints, ten steps a second are enough.
        double now = batch.PrefersSteps ? Math.Floor(Time.Now * 10) / 10 : Time.Now;
        _present = 0;
        if (_isShop) KeepShop(batch, now);
        else if (_seed % 4 == 0) Sweep(batch, now);
        else Meet(batch, now);
    }

    /// <summary>One customer after the other, now at one end of the goods and now at the other, and somebody who only passes.</summary>
    void KeepShop(Batch batch, double now)
    {
        (int number, float time) = Round(now, Stay + 3 + (_length + 2 * Beyond) / Pace, 0);
        float stop = Spot(number), visit = time - (stop + Beyond) / Pace;
        bool buys = (_seed + number) % 5 != 0;
        Villager customer = Passer(number);
        Serve(Spot(number - 1) + Apart, stop + Apart, visit, buys);
        bool isLoaded = buys && visit > Given && !Villager.IsOnBack(customer.Burden);
        customer = customer with { Burden = isLoaded ? _ware : Villager.IsOnBack(customer.Burden) ? customer.Burden : Burden.None };
        Visit(customer, stop, 1, visit, Stay, Buy(customer, visit, buys), visit < Chosen ? ToTheHouse : Along(1), OnTheStreet);
        (number, time) = Round(now, 31, 1);
        Visit(Passer(number + 40), _length / 2, number % 2 == 0 ? -1 : 1, time - 15, 0, default, 0, OnTheStreet + Farther);
        DrawCast(batch);
        if (buys && visit is > Fetched and < Paid) HandOver(batch, visit, Foot(stop, OnTheStreet), Foot(stop + Apart, AmongGoods));
    }

    /// <summary>What the customer does: looks, points, takes, pays, bows. One who doesn't buy talks about the price.</summary>
    static Stance Buy(in Villager who, float visit, bool buys) => new(10 + 62 * Held(visit, 1.5f, Chosen) + (buys ? 66 * Held(visit, Fetched + 0.5f, Paid) : Talk(visit, Chosen, Stay)))
    {
        Burden = who.Burden, Nod = 9 * Held(visit, 0.4f, 1.3f) + 16 * Held(visit, Paid + 0.2f, Paid + 1.1f), Lean = 2 * Held(visit, Paid + 0.2f, Paid + 1.1f),
    };

    /// <summary>The keeper walks over to who comes, fetches what he wants and waves when he goes; else he dusts his goods.</summary>
    void Serve(float from, float to, float visit, bool buys)
    {
        const float ahead = 5, walk = 2.6f;
        Villager keeper = Keepers[_seed % Keepers.Length];
        float passed = Math.Clamp((visit + ahead) / walk, 0, 1), at = from + (to - from) * passed;
        if (passed is > 0 and < 1)
        {
            Add(keeper, at, AmongGoods, Along(to > from ? 1 : -1), Stance.Walking(keeper, visit * StepsPerSecond), 1);
            return;
        }
        bool isBusy = visit is < 0 or > Stay, fetches = buys && visit is > Chosen and < Fetched;
        float dusting = isBusy ? Held(visit + 30, MathF.Floor(visit / 6) * 6 + 31, MathF.Floor(visit / 6) * 6 + 34) : 0;
        Stance stance = new(12 + dusting * (50 + 18 * MathF.Sin(visit * 7)) + 58 * Held(visit, Chosen + 0.3f, Fetched - 0.2f) + (buys ? 64 * Held(visit, Fetched, Paid) : Talk(visit + 1.9f, Chosen, Stay)) + 130 * Held(visit, Stay - 1, Stay + 0.9f))
        {
            Nod = 14 * Held(visit, 0.2f, 1.1f) + (fetches ? 12 : 0), Lean = 2.4f * Held(visit, Chosen + 0.2f, Fetched - 0.2f) + 1.6f * Held(visit, 0.2f, 1.1f),
        };
        Add(keeper, at, AmongGoods, fetches ? ToTheHouse : ToTheStreet, stance, 1);
    }

    /// <summary>The goods go one way and the coins the other.</summary>
    void HandOver(Batch batch, float visit, Vector2 customer, Vector2 keeper)
    {
        Vector2 hands = new(0, Hands);
        if (visit < Given)
        {
            float passed = Math.Clamp((visit - Fetched - 0.4f) / (Given - Fetched - 0.5f), 0, 1);
            _folk.Draw(batch, _ware, Vector2.Lerp(keeper, customer, 0.38f + passed * 0.3f) + hands + new Vector2(0, 3 * MathF.Sin(passed * MathF.PI)), 1);
        }
        Vector2 size = _coin.Size / 2;
        for (int i = 0; i < Coins; i++)
        {
            float passed = (visit - Given - 0.3f - i * 0.3f) / 0.7f;
            if (passed is <= 0 or >= 1) continue;
            Vector2 at = Vector2.Lerp(customer, keeper, 0.3f + passed * 0.36f) + hands + new Vector2(0, 11 * MathF.Sin(passed * MathF.PI));
            batch.Quad(_coin, new(at - size, 0), new(at.X + size.X, at.Y - size.Y, 0), new(at + size, 0), new(at.X - size.X, at.Y + size.Y, 0), Color.White);
        }
    }

    /// <summary>Two neighbours from either side meet, have much to tell each other, and go on.</summary>
    void Meet(Batch batch, double now)
    {
        const float talk = 13;
        (int number, float time) = Round(now, talk + 8 + (_length + 2 * Beyond) / Pace + 12 * Chance(2), 0);
        float middle = _length * (0.3f + 0.4f * Chance(number + 3)), visit = time - (MathF.Max(middle, _length - middle) + Beyond) / Pace;
        Villager left = Passer(number * 2), right = Passer(number * 2 + 1);
        Visit(left, middle - Apart / 2, 1, visit, talk, Chat(left, visit, 0), Along(1), OnTheStreet);
        Visit(right, middle + Apart / 2, -1, visit, talk, Chat(right, visit, 2.4f), Along(-1), OnTheStreet + 0.1f);
        DrawCast(batch);

        static Stance Chat(in Villager who, float visit, float turn) => new(10 + Talk(visit + turn, turn, talk + turn))
        {
            Burden = who.Burden, Nod = 8 * Held((visit + turn + 2.6f) % 4.8f, 0.3f, 0.7f) + 12 * Held(visit, 0.1f, 0.8f),
        };
    }

    /// <summary>There is always a leaf before the door.</summary>
    void Sweep(Batch batch, double now)
    {
        const float stretch = 5, pause = 2;
        (int number, float time) = Round(now, stretch + pause, 0);
        Villager who = Passers[(_seed * 7 + 4) % Passers.Length] with { Burden = Burden.Broom };
        // To the one end and back again.
        float step = 0.16f, last = MathF.Floor((_length - 0.4f) / step), turn = number % (2 * last);
        float reached = turn < last ? turn : 2 * last - turn, passed = MathF.Min(1, time / stretch);
        int way = turn < last ? 1 : -1;
        Stance stance = new(26 + (time < stretch ? 20 * MathF.Sin(time * 4) : 0), 30) { Burden = Burden.Broom, Lean = 1.4f, Nod = 8 };
        Add(who, 0.2f + (reached + way * passed) * step, OnTheStreet, Along(way), stance, 1);
        DrawCast(batch);
    }

    /// <param name="visit">Seconds since he came to his spot; before that and when he has stayed long enough, he walks.</param>
    void Visit(in Villager who, float spot, int way, float visit, float stay, in Stance standing, int facing, float lane)
    {
        bool stands = visit >= 0 && visit < stay;
        float at = spot + way * Pace * (stands ? 0 : visit < 0 ? visit : visit - stay), inside = MathF.Min(at, _length - at) + Beyond;
        if (inside > 0) Add(who, at, lane, stands ? facing : Along(way), stands ? standing : Stance.Walking(who, visit * StepsPerSecond), MathF.Min(1, inside / FadeCells));
    }

    void Add(in Villager who, float along, float away, int heading, in Stance stance, float alpha)
    {
        Actor actor = new(who, Foot(along, away), heading, stance, alpha);
        int place = _present++;
        // The nearest is drawn last.
        for (; place > 0 && _cast[place - 1].Foot.Y < actor.Foot.Y; place--) _cast[place] = _cast[place - 1];
        _cast[place] = actor;
    }

    void DrawCast(Batch batch)
    {
        for (int i = 0; i < _present; i++)
        {
            ref readonly Actor actor = ref _cast[i];
            _folk.Draw(batch, actor.Foot, actor.Who, actor.Heading, actor.Stance, actor.Alpha);
        }
    }

    /// <summary>The board with the house's level stands in the middle, so they stop beside it.</summary>
    float Spot(int number) => _length / 2 + ((number & 1) == 0 ? -0.68f : 0.38f) + 0.1f * Chance(number + 7);

    Vector2 Foot(float along, float away) => _corner + _along * along + _away * away;

    /// <summary>The front of a turned house runs from its right end to the lower left.</summary>
    int Along(int way) => _turned ? way > 0 ? Townsfolk.TowardsLowerLeft : Townsfolk.TowardsUpperRight : way > 0 ? Townsfolk.TowardsLowerRight : Townsfolk.TowardsUpperLeft;

    Villager Passer(int number) => Passers[(int)(Chance(number + 11) * Passers.Length)];

    /// <summary>Which round it is, and for how long; no two houses are in step.</summary>
    (int Number, float Time) Round(double now, float seconds, int which)
    {
        double rounds = now / seconds + Chance(which);
        return ((int)rounds, (float)(rounds % 1) * seconds);
    }

    float Chance(int which) => Ripple.Scatter(_seed * 0.013f, which * 0.7f, which);

    /// <summary>1 between two moments, with a short way there and back.</summary>
    static float Held(float time, float from, float to) => Math.Clamp(MathF.Min(time - from, to - time) / 0.3f + 0.5f, 0, 1);

    /// <summary>Degrees by which the arm goes along with the words: a few sentences, then it is the other's turn.</summary>
    static float Talk(float time, float from, float to) => time < from || time > to ? 0 : Held(time % 4.8f, 0.2f, 2.3f) * (46 + 20 * MathF.Sin(time * 5));

    readonly record struct Actor(Villager Who, Vector2 Foot, int Heading, Stance Stance, float Alpha);
}
