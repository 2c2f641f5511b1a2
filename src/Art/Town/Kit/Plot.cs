using System.Numerics;

namespace Lanting.Art;

/// <summary>Everything that stands on one footprint; it finds out by itself what hides what.</summary>
sealed class Plot(int cells, Luck luck)
{
    const int EnoughMoves = 4;

    readonly List<Thing> things = [];
    readonly List<(Company Who, Vector3 At)> companies = [];

    public float Size { get; } = cells * Stage.Cell;

    /// <summary>Where smoke rises, if anywhere.</summary>
    public Vector3? Vent { get; private set; }

    public void Add(float x0, float x1, float y0, float y1, float height, Action<Stage> paint, bool shades = true) =>
        things.Add(new Thing(x0, x1, y0, y1, shades ? height : 0, paint) { Flat = shades && height == 0 });

    /// <summary>Something round, whose shade is round as well.</summary>
    public void Add(float x, float y, float radius, float height, Action<Stage> paint) =>
        things.Add(new Thing(x - radius, x + radius, y - radius, y + radius, height, paint) { Round = true });

    public void Add(Hall hall) =>
        Add(hall.X, hall.X + hall.Width, hall.Y, hall.FrontY, hall.Eave * (0.6f + 0.6f * hall.Storeys) + 8, hall.Paint);

    public void Add(Prop prop, float x, float y)
    {
        if (prop.Still is { } still && Moving >= EnoughMoves) prop = still;
        Add(x - prop.Width / 2, x + prop.Width / 2, y - prop.Depth / 2, y + prop.Depth / 2, prop.Height, stage => prop.Paint(stage, x, y));
        if (prop.Moves is { } moves) Move(x - prop.Width / 2, x + prop.Width / 2, y - prop.Depth / 2 + 0.2f, y + prop.Depth / 2, (stage, phase) => moves(stage, x, y, phase));
        if (prop.Vent > 0) Vent = new Vector3(x, y, prop.Vent);
        if (prop.Company is { } company) Gather(company, x, y);
    }

    public void Gather(Company who, float x, float y, float z = 0) => companies.Add((who, new Vector3(x, y, z)));

    /// <summary>Places with company that can be seen whole: it is drawn over everything that is painted here.</summary>
    public IEnumerable<(Company Who, Vector3 At)> Companies => companies.Where(company => !things.Exists(thing => thing.Hides(company.At, company.Who == Company.Guests ? 9 : 7)));

    /// <summary>The middle of a free place of the given size, as near to the street as there is one.</summary>
    public Vector2? Room(float width, float depth)
    {
        const float step = 4, edge = 7;
        for (float y = Size - edge - depth / 2; y > Size * 0.3f; y -= step)
            for (float x = edge + width / 2; x < Size - edge - width / 2; x += step)
                if (IsFree(x - width / 2, x + width / 2, y - depth / 2, y + depth / 2)) return new Vector2(x, y);
        return null;
    }

    public bool IsFree(float x0, float x1, float y0, float y1) => !things.Exists(thing => thing.Touches(x0, x1, y0, y1));

    /// <summary>Something that never stands still. It is painted apart from the rest, in several phases from 0 to 1, and hidden by what stands before it.</summary>
    /// <param name="soft">Light, dust and the like have no dark rim.</param>
    public void Move(float x0, float x1, float y0, float y1, Action<Stage, float> paint, bool soft = false) =>
        things.Add(new Thing(x0, x1, y0, y1, 0, _ => { }) { Moves = paint, Soft = soft });

    public bool IsSoft(int which) => Mover(which).Soft;

    public int Moving => things.Count(thing => thing.Moves != null);

    public void Paint(Stage stage) => Paint(stage, BackToFront());

    public void PaintMoving(Stage stage, int which, float phase)
    {
        Thing thing = Mover(which);
        stage.Luck.Restart(things.IndexOf(thing));
        thing.Moves!(stage, phase);
    }

    /// <summary>What hides a moving thing.</summary>
    public void PaintBefore(Stage stage, int which) => Paint(stage, BackToFront().SkipWhile(thing => thing != Mover(which)));

    Thing Mover(int which) => things.Where(thing => thing.Moves != null).ElementAt(which);

    /// <summary>Each thing has a luck of its own, so that it looks the same with and without the others.</summary>
    void Paint(Stage stage, IEnumerable<Thing> order)
    {
        foreach (Thing thing in order)
        {
            if (stage.Far && thing.IsSmall) continue;
            stage.Luck.Restart(luck.Seed * 31 + things.IndexOf(thing));
            thing.Paint(stage);
        }
    }

    public void PaintShadows(Stage stage)
    {
        foreach (Thing thing in things)
            if (thing.Round) CastShadow.Drum(stage, (thing.X0 + thing.X1) / 2, (thing.Y0 + thing.Y1) / 2, (thing.X1 - thing.X0) / 2, thing.Height);
            else if (thing.Height > 0) CastShadow.Box(stage, thing.X0, thing.X1, thing.Y0, thing.Y1, thing.Height);
    }

    IEnumerable<Thing> BackToFront()
    {
        var waiting = things.OrderBy(t => t.X0 + t.X1 + t.Y0 + t.Y1).ToList();
        while (waiting.Count > 0)
        {
            Thing next = waiting.Find(t => !waiting.Exists(o => o != t && o.IsBehind(t))) ?? waiting[0];
            waiting.Remove(next);
            yield return next;
        }
    }

    sealed record Thing(float X0, float X1, float Y0, float Y1, float Height, Action<Stage> Paint)
    {
        const float Slack = 0.5f;

        public Action<Stage, float>? Moves { get; init; }
        public bool Soft { get; init; }
        public bool Round { get; init; }

        /// <summary>Water, fields and the like: whatever stands on them comes later.</summary>
        public bool Flat { get; init; }

        /// <summary>Nobody misses it from afar.</summary>
        public bool IsSmall => Height is > 0 and < 11 && X1 - X0 < 26 && Y1 - Y0 < 26;

        /// <summary>Tall things have eaves and steps that need room as well.</summary>
        public bool Touches(float x0, float x1, float y0, float y1)
        {
            float room = Height > 30 ? 9 : 2;
            return X0 - room < x1 && x0 < X1 + room && Y0 - room < y1 && y0 < Y1 + room;
        }

        public bool IsBehind(Thing other) => IsFloorOf(other) ||
            (X1 <= other.X0 + Slack || Y1 <= other.Y0 + Slack) && !(other.X1 <= X0 + Slack || other.Y1 <= Y0 + Slack);

        /// <summary>Whether more than so many units of whoever is at this place are behind it.</summary>
        public bool Hides(Vector3 place, float most)
        {
            const float half = 16;
            float across = place.X - place.Y, deep = place.X + place.Y;
            bool isItsOwn = X0 <= place.X && X1 >= place.X && Y0 <= place.Y && Y1 >= place.Y;
            return !isItsOwn && Height > 0 && X0 + X1 + Y0 + Y1 > deep * 2 && X0 - Y1 < across + half && X1 - Y0 > across - half && (X0 + Y0 - deep) * 5 / 12 - Height < -place.Z - most;
        }

        bool IsFloorOf(Thing other) => Flat && !other.Flat && X0 <= other.X0 && X1 >= other.X1 && Y0 <= other.Y0 && Y1 >= other.Y1;
    }
}

/// <summary>Those who make a place in a yard lively: two at a table, or a few hens.</summary>
public enum Company { Guests, Hens }

/// <summary>A thing of the street or the yard, painted round its own middle.</summary>
sealed record Prop(float Width, float Depth, float Height, Action<Stage, float, float> Paint)
{
    /// <summary>Height at which smoke leaves it; 0 for things that do not smoke.</summary>
    public float Vent { get; init; }

    /// <summary>Who is found there; the game draws them.</summary>
    public Company? Company { get; init; }

    /// <summary>The part that never stands still, by phase from 0 to 1.</summary>
    public Action<Stage, float, float, float>? Moves { get; init; }

    /// <summary>The same thing at rest: of a herd a few that move are enough.</summary>
    public Prop? Still { get; init; }

    /// <summary>The same thing, built larger.</summary>
    public Prop Times(float size)
    {
        void Scaled(Stage stage, float x, float y, Action paint)
        {
            SKPoint foot = stage.At(x, y);
            stage.Canvas.Save();
            stage.Canvas.Translate(foot.X, foot.Y);
            stage.Canvas.Scale(size);
            stage.Canvas.Translate(-foot.X, -foot.Y);
            paint();
            stage.Canvas.Restore();
        }
        return new Prop(Width * size, Depth * size, Height * size, (stage, x, y) => Scaled(stage, x, y, () => Paint(stage, x, y)))
        {
            Vent = Vent * size, Company = Company,
            Moves = Moves is { } moves ? (stage, x, y, phase) => Scaled(stage, x, y, () => moves(stage, x, y, phase)) : null,
        };
    }
}
