/*
 * Draws small scenes over a house at the places that CompaniesIn finds in its picture: two stools
 * at a table for guests, four hens for any other company. Settle has to run before Draw, as it
 * fills in the places, the corner they are measured from and the bounds. Who sits where and where
 * a hen runs is worked out anew in each frame from the time and from Chance, so nothing about a
 * guest or hen is stored between frames.
 */
using Lanting.Art;

namespace Lanting;

/// <summary>Guests who drink at the tables of a house and never come to an end with their stories, and hens that always find one more grain.</summary>
public sealed class YardLife(GridTile house) : HouseLife(house)
{
    const int Hens = 4;
    const float Margin = 32, FadeSeconds = 0.6f;

    /// <summary>From the middle of a table to its stools, the farther one first.</summary>
    static readonly Vector2[] Stools = [new(11, 3), new(-11, -3)];

    static readonly Wear[] Drinking = [Wear.Scholar, Wear.Elder, Wear.Bun, Wear.Worker, Wear.Monk, Wear.Scholar, Wear.StrawHat];
    /// <summary>
    /// One pool for all houses, its kinds repeating every seven: number 9 gives Drinking[2], a Bun,
    /// made with 709.
    /// </summary>
    static readonly Villager[] Guests = [.. Enumerable.Range(0, 60).Select(static number => Villager.Of(Drinking[number % Drinking.Length], number + 700) with { Burden = Burden.Cup })];

    Sprite? _picture;
    (Company Who, Vector2 At)[] _companies = [];
    Vector2 _corner;
    RectF _bounds;

    public override RectF Bounds => _bounds;

    public override void Settle()
    {
        Vector3 at = House.SpriteRenderer.Transform.Position;
        // Set before the early return, because the house's order can change while its picture and
        // position do not.
        SortingOrder = House.SpriteRenderer.SortingOrder + 1;
        if (_picture == House.SpriteRenderer.Sprite && _corner == new Vector2(at.X, at.Y)) return;
        (_picture, _corner) = (House.SpriteRenderer.Sprite, new Vector2(at.X, at.Y));
        _companies = _picture == null ? [] : TownPictures.CompaniesIn(_picture);
        // The bounds stay as they were here, but Draw then has nothing to go through.
        if (_companies.Length == 0) return;
        Vector2 low = _companies[0].At, high = low;
        foreach (var (_, place) in _companies) (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
        // The places are only points; the margin makes room for stools and figures around them.
        _bounds = RectF.Around(_corner + low, _corner + high).Grown(Margin);
    }

    public override void Draw(Batch batch)
    {
        if (!House.SpriteRenderer.Enabled) return;
        double now = batch.SlowTime;
        // Twice the index gives each table two seat numbers of its own: 0 and 1, then 2 and 3.
        for (int i = 0; i < _companies.Length; i++)
            if (_companies[i].Who == Company.Guests) Drink(batch, now, _corner + _companies[i].At, i * 2);
            else Peck(batch, now, _corner + _companies[i].At);
    }

    void Drink(Batch batch, double now, Vector2 table, int seat)
    {
        // The farther stool comes first so that the nearer guest is painted over it.
        for (int i = 0; i < Stools.Length; i++)
        {
            (int number, float time) = Round(now, 80 + 30 * Chance(seat + i), seat + i + 20);
            // A stool stays empty for the first 8 of each round, which sets one guest apart from
            // the next.
            const float free = 8;
            if (time < free) continue;
            Vector2 stool = House.Mirrored ? new(-Stools[i].X, Stools[i].Y) : Stools[i];
            // One talks while the other drinks.
            float turn = (float)((now + Chance(seat) * 9 + i * 4.5) % 9), sip = Held(turn, 0.6f, 2.2f), talk = Held(turn, 4.4f, 7);
            // The two are 4.5 apart in a turn of 9: when the first is at 1 and sips, the second is
            // at 5.5 and talks.
            Stance stance = new(70 + 52 * sip + talk * 12 * MathF.Sin(turn * 6), 20 + 26 * talk * (1 + MathF.Sin(turn * 5)))
            {
                Sits = true, Burden = Burden.Cup, Nod = -12 * sip + 5 * talk * MathF.Sin(turn * 3), Rise = 0.5f * talk * MathF.Abs(MathF.Sin(turn * 6)),
            };
            // The number holds for a whole round, so the guest stays the same until the next one.
            // Chance must stay below 1 here, or the index leaves the array.
            Villager guest = Guests[(int)(Chance(number * 2 + seat + i) * Guests.Length)];
            // Each guest faces the table. At 8.3 the fade has reached 0.5; Dryness caps it
            // throughout.
            Folk.Draw(batch, table + stool, guest, stool.X > 0 ? Townsfolk.TowardsLowerLeft : Townsfolk.TowardsLowerRight, stance, Math.Min(Folk.Dryness, (time - free) / FadeSeconds));
        }
    }

    void Peck(Batch batch, double now, Vector2 middle)
    {
        for (int i = 0; i < Hens; i++)
        {
            const float run = 0.9f;
            (int number, float time) = Round(now, 3 + 3 * Chance(i), i + 5);
            // Each run starts at the grain where the last round ended, so a hen does not jump when
            // the number changes.
            Vector2 from = Grain(number - 1, i), to = Grain(number, i);
            bool runs = time < run;
            Vector2 at = runs ? Vector2.Lerp(from, to, time / run) + new Vector2(0, MathF.Abs(MathF.Sin(time * 14))) : to;
            bool isChick = i == Hens - 1;
            Folk.Draw(batch, !runs && (time + i * 0.3f) % 1.1f < 0.6f ? Pet.HenPecks : Pet.HenStands, isChick ? 2 : (Seed + i) % 2, middle + at, to.X > from.X ? 1 : -1, isChick ? 0.6f : 0.92f);
        }
    }

    /// <summary>
    /// Must depend on nothing that changes between rounds, since the same grain is asked for again
    /// as the next start. A Chance of 0.5 in both gives (0, 3).
    /// </summary>
    Vector2 Grain(int number, int hen) => new(30 * Chance(number * 5 + hen) - 15, 10 * Chance(number * 7 + hen + 3) - 2);
}
