using Lanting.Art;

namespace Lanting;

/// <summary>
/// The people before one house. At a shop they choose, pay and carry home what they bought; before a home neighbours meet and talk,
/// children play or somebody sweeps, and now and then a cat comes by.
/// </summary>
public sealed class Doorstep(GridTile house) : HouseLife(house)
{
    /// <summary>In cells: their pace, and where they stand before the front's edge.</summary>
    const float Pace = 0.19f, OnTheStreet = 0.12f, AmongGoods = -0.06f, Farther = 0.24f, Apart = 0.22f;
    const float FadeCells = 0.14f, StepsPerSecond = 3, Margin = 60, Hands = 8.7f;

    /// <summary>Seconds of a visit, after the customer has come: he has chosen, the keeper has fetched it, it is his, it is paid for, he goes.</summary>
    const float Chosen = 2.8f, Fetched = 4.4f, Given = 5.6f, Paid = 7.4f, Stay = 9.5f;

    const int Coins = 3;

    static readonly Villager[] Keepers = [.. Enumerable.Range(0, 16).Select(static number => Villager.Of(Wear.Keeper, number))];
    static readonly Villager[] Children = [.. Enumerable.Range(0, 16).Select(static number => Villager.Of(Wear.Child, number) with { Burden = Burden.None })];

    readonly Sprite _coin = Pictures.Get("coin");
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

    /// <summary>Whether one can walk on beyond the corners of the house.</summary>
    public bool IsOpenBeside { get; set; }

    public override RectF Bounds => _bounds;

    /// <summary>How many cells from the corners people come into sight.</summary>
    float Beyond => IsOpenBeside ? 0.3f : 0;

    int ToTheStreet => _turned ? Townsfolk.TowardsLowerRight : Townsfolk.TowardsLowerLeft;
    int ToTheHouse => _turned ? Townsfolk.TowardsUpperLeft : Townsfolk.TowardsUpperRight;

    public override void Settle()
    {
        if (_index == House.Index && _turned == House.Mirrored) return;
        (_index, _turned, _length) = (House.Index, House.Mirrored, House.Properties.Size.u);
        Vector2 u = IsometricGrid.GetPositionForGridPoint(new GridPoint(1, 0)), v = IsometricGrid.GetPositionForGridPoint(new GridPoint(0, 1));
        (_along, _away) = _turned ? (v, u) : (u, v);
        _corner = IsometricGrid.GetPositionForGridPoint(new GridPoint(_index.u + 1, _index.v + 1)) - _along * _length;
        Vector2 end = _corner + _along * _length;
        _bounds = RectF.Around(Vector2.Min(_corner, end), Vector2.Max(_corner, end)).Grown(Margin);
        // Before this house and its neighbour, behind whatever stands across the street.
        SortingOrder = (_index.u + _index.v) * 10 + 2;
    }

    public override void Draw(Batch batch)
    {
        if (!House.SpriteRenderer.Enabled) return;
        double now = batch.SlowTime;
        _present = 0;
        if (_isShop)
        {
            KeepShop(batch, now);
            return;
        }
        if (Seed % 3 == 0) Prowl(batch, now);
        if (Seed % 4 == 0) Sweep(batch, now);
        else if (Seed % 4 == 1) Play(batch, now);
        else Meet(batch, now);
    }

    /// <summary>One customer after the other, now at one end of the goods and now at the other, and somebody who only passes.</summary>
    void KeepShop(Batch batch, double now)
    {
        (int number, float time) = Round(now, Stay + 3 + (_length + 2 * Beyond) / Pace, 0);
        float stop = Spot(number), visit = time - (stop + Beyond) / Pace;
        bool buys = (Seed + number) % 5 != 0;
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
        Villager keeper = Keepers[Seed % Keepers.Length];
        float passed = Math.Clamp((visit + ahead) / walk, 0, 1), at = from + (to - from) * passed;
        if (passed is > 0 and < 1)
        {
            Add(keeper, at, AmongGoods, Along(to > from ? 1 : -1), Stance.Walking(keeper, visit * StepsPerSecond), 1);
            return;
        }
        bool isBusy = visit is < 0 or > Stay, fetches = buys && visit is > Chosen and < Fetched;
        float dusting = isBusy ? Held(visit + 30, MathF.Floor(visit / 6) * 6 + 31, MathF.Floor(visit / 6) * 6 + 34) : 0;
        Stance stance = new(12 + dusting * (50 + 18 * MathF.Sin(visit * 7)) + 58 * Held(visit, Chosen + 0.3f, Fetched - 0.2f)
            + (buys ? 64 * Held(visit, Fetched, Paid) : Talk(visit + 1.9f, Chosen, Stay))
            + 130 * Held(visit, Stay - 1, Stay + 0.9f))
        {
            Nod = 14 * Held(visit, 0.2f, 1.1f) + (fetches ? 12 : 0), Lean = 2.4f * Held(visit, Chosen + 0.2f, Fetched - 0.2f) + 1.6f * Held(visit, 0.2f, 1.1f),
        };
        Add(keeper, at, AmongGoods, fetches ? ToTheHouse : ToTheStreet, stance, 1);
    }

    /// <summary>The goods go one way and the coins the other.</summary>
    void HandOver(Batch batch, float visit, Vector2 customer, Vector2 keeper)
    {
        Vector2 hands = new(0, Hands * Folk.Size);
        if (visit < Given)
        {
            float passed = Math.Clamp((visit - Fetched - 0.4f) / (Given - Fetched - 0.5f), 0, 1);
            Folk.Draw(batch, _ware, Vector2.Lerp(keeper, customer, 0.38f + passed * 0.3f) + hands + new Vector2(0, 3 * MathF.Sin(passed * MathF.PI)));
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
        Villager left = Folk.Outdoors(Passer(number * 2)), right = Folk.Outdoors(Passer(number * 2 + 1));
        Visit(left, middle - Apart / 2, 1, visit, talk, Chat(left, visit, 0), Along(1), OnTheStreet);
        Visit(right, middle + Apart / 2, -1, visit, talk, Chat(right, visit, 2.4f), Along(-1), OnTheStreet + 0.1f);
        DrawCast(batch);

        static Stance Chat(in Villager who, float visit, float turn) => new(10 + Talk(visit + turn, turn, talk + turn))
        {
            Burden = who.Burden, Nod = 8 * Held((visit + turn + 2.6f) % 4.8f, 0.3f, 0.7f) + 12 * Held(visit, 0.1f, 0.8f),
        };
    }

    /// <summary>Two children and a shuttlecock that must not touch the ground.</summary>
    void Play(Batch batch, double now)
    {
        const float game = 34, flight = 0.85f, apart = 0.62f;
        (int number, float time) = Round(now, game + 6 + (_length + 2 * Beyond) / Pace, 0);
        float middle = _length * 0.5f, visit = time - (middle + apart / 2 + Beyond) / Pace;
        Villager left = Children[(Seed + number) % Children.Length], right = Children[(Seed + number + 5) % Children.Length];
        (bool comesBack, float passed) = ((int)MathF.Floor(visit / flight) % 2 != 0, visit / flight - MathF.Floor(visit / flight));
        Visit(left, middle - apart / 2, 1, visit, game, Kick(comesBack ? passed : 1 - passed), Along(1), OnTheStreet);
        Visit(right, middle + apart / 2, -1, visit, game, Kick(comesBack ? 1 - passed : passed), Along(-1), OnTheStreet);
        DrawCast(batch);
        if (visit is < 0 or > game) return;
        Vector2 from = Foot(middle + (comesBack ? 0.4f : -0.4f) * apart, OnTheStreet), to = Foot(middle + (comesBack ? -0.4f : 0.4f) * apart, OnTheStreet);
        Folk.Draw(batch, Burden.Shuttlecock, Vector2.Lerp(from, to, passed) + new Vector2(0, 4 + 26 * MathF.Sin(passed * MathF.PI)));

        // Nearly there: the foot goes up, and the arms with it.
        static Stance Kick(float near) => near < 0.75f ? new Stance(30, 24) : new Stance(70, 60) { Stride = 1, Rise = (near - 0.75f) * 9, Lean = -1 };
    }

    /// <summary>A cat comes by, washes, sleeps for a while and stretches before it goes on.</summary>
    void Prowl(Batch batch, double now)
    {
        const float washed = 8, asleep = 11, awake = 27, gone = 29.5f, pace = Pace * 1.3f;
        (int number, float time) = Round(now, gone + 9 + (_length + 2 * Beyond) / pace, 3);
        float spot = _length * (0.2f + 0.6f * Chance(number + 2)), visit = time - (spot + Beyond) / pace;
        float at = spot + pace * (visit < 0 ? visit : Math.Max(0, visit - gone)), inside = MathF.Min(at, _length - at) + Beyond;
        if (inside <= 0) return;
        Pet pose = visit switch
        {
            < 0 or > gone => (int)(time * 5) % 2 == 0 ? Pet.CatWalks : Pet.CatSteps,
            < 2.5f => Pet.CatSits,
            < washed => time % 1.1f < 0.7f ? Pet.CatLicks : Pet.CatSits,
            < asleep or > awake => Pet.CatStretches,
            _ => Pet.CatSleeps,
        };
        // It breathes.
        float size = pose == Pet.CatSleeps ? 1.1f + 0.035f * MathF.Sin(time * 2) : 1.1f;
        Folk.Draw(batch, pose, Seed / 3 % TownPainter.PetCoats, Foot(at, 0.02f), _turned ? -1 : 1, size, MathF.Min(Folk.Dryness, inside / FadeCells));
    }

    /// <summary>There is always a leaf before the door.</summary>
    void Sweep(Batch batch, double now)
    {
        const float stretch = 5, pause = 2;
        (int number, float time) = Round(now, stretch + pause, 0);
        Villager who = Passer(0) with { Burden = Burden.Broom };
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
        if (inside > 0) Add(who, at, lane, stands ? facing : Along(way), stands ? standing : Stance.Walking(Folk.Outdoors(who), visit * StepsPerSecond), MathF.Min(1, inside / FadeCells));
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
            Folk.Draw(batch, actor.Foot, actor.Who, actor.Heading, actor.Stance, actor.Alpha);
        }
    }

    /// <summary>The board with the house's level stands in the middle, so they stop beside it.</summary>
    float Spot(int number) => _length / 2 + ((number & 1) == 0 ? -0.68f : 0.38f) + 0.1f * Chance(number + 7);

    Vector2 Foot(float along, float away) => _corner + _along * along + _away * away;

    /// <summary>The front of a turned house runs from its right end to the lower left.</summary>
    int Along(int way) => _turned ? way > 0 ? Townsfolk.TowardsLowerLeft : Townsfolk.TowardsUpperRight : way > 0 ? Townsfolk.TowardsLowerRight : Townsfolk.TowardsUpperLeft;

    /// <summary>Degrees by which the arm goes along with the words: a few sentences, then it is the other's turn.</summary>
    static float Talk(float time, float from, float to) => time < from || time > to ? 0 : Held(time % 4.8f, 0.2f, 2.3f) * (46 + 20 * MathF.Sin(time * 5));

    readonly record struct Actor(Villager Who, Vector2 Foot, int Heading, Stance Stance, float Alpha);
}
