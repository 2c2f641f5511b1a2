/*
 * Draws the kinds of land as small blocks, as backdrops for cards and as bare floors, all from
 * three colours per kind. Backdrop is the longest path: it layers sky, clouds and hills, then
 * calls Rise twice, far and near, and Rise places Detail marks and trees along a ridge. Which
 * marks and trees appear depends on comparing this with the shared instances. Random numbers come
 * from fixed seeds, so a kind of land in the same rectangle gives the same picture each time.
 */
namespace Lanting.Art;

/// <summary>A kind of land as the interface shows it, in the colours of the town's own ground.</summary>
public sealed record Ground(string Name, SKColor Top, SKColor Mark, SKColor Sky)
{
    /// <summary>
    /// Runs while the type is being initialised, so a malformed colour here makes the whole type
    /// unusable, not just one land.
    /// </summary>
    static Ground New(string name, string top, string mark, string sky) => new(name, SKColor.Parse(top), SKColor.Parse(mark), SKColor.Parse(sky));

    public static readonly Ground Grass = New("Grass", "#9CCB5C", "#62A544", "#CFE9E4"), Snow = New("Snow", "#F3F8FE", "#B4CDE6", "#CFDDF0"),
        Sand = New("Sand", "#F3D28E", "#CF9C55", "#FCE7C4"), Water = New("Water", "#5FBFD6", "#E4F8FC", "#D5EEF4"), Beach = New("Beach", "#F8E2AE", "#D9AE6C", "#CDEBF0"),
        Rock = New("Rock", "#B9B2A4", "#7F7B78", "#DCDDE2"), Mud = New("Mud", "#BC9060", "#845C36", "#EADFCB"), Any = New("AnyTypeOfLand", "#8FD0B0", "#4E9E80", "#DCEFE2");

    /// <summary>
    /// Static fields are filled in the order of the text, so this list has to stay below the lands
    /// it names; above them it would hold nulls.
    /// </summary>
    public static readonly Ground[] All = [Grass, Snow, Sand, Water, Beach, Rock, Mud, Any];

    /// <summary>A block cut out of the land, in a box of 100.</summary>
    public void Block(Brush a)
    {
        // The two sides go first and the lid last, so the lid's outline closes the seams. The
        // right side is dimmed more than the left, which puts the light on the left.
        a.Form("M4 50 L50 74 V96 L4 70 Z", Top.Dim(.3f), 3.3f, 0);
        a.Form("M96 50 L50 74 V96 L96 70 Z", Top.Dim(.45f), 3.3f, 0);
        a.Form("M50 26 L96 50 L50 74 L4 50 Z", Top, 3.3f, 4);
        // Equality of records compares the name and the colours, so a copy with equal values
        // counts as the same land. Ordinary lands get four strokes and leave; only Any goes on to
        // the patchwork of four lands that meet at 50, 50.
        if (this != Any)
        {
            a.Line("M26 50 q5 -5 10 0 M62 46 q5 -5 10 0 M42 62 q5 -5 10 0 M44 38 q4 -4 8 0", Mark, 3);
            return;
        }
        a.Fill("M50 26 L73 38 L50 50 L27 38 Z", Grass.Top);
        a.Fill("M27 38 L50 50 L27 62 L4 50 Z", Sand.Top);
        a.Fill("M73 38 L96 50 L73 62 L50 50 Z", Snow.Top);
        a.Fill("M50 50 L73 62 L50 74 L27 62 Z", Rock.Top);
        a.Line("M27 38 L73 62 M73 38 L27 62", Inks.Ink.Veil(.35f), 2);
    }

    /// <summary>The scene a building stands in on its card: sky and clouds, far hills, a rise of its own land with what grows there.</summary>
    public void Backdrop(Brush brush, SKRect r)
    {
        using var frame = Brush.Box(r.Left, r.Top, r.Width, r.Height, 8);
        brush.Inside(frame, a =>
        {
            a.Wash(frame, Sky.Mix(SKColor.Parse("#8CC6DC"), .45f), Sky, Sky.Mix(Inks.PaperLight, .75f), Inks.PaperLight);
            a.Glow(r.Left + r.Width * .3f, r.Top + r.Height * .3f, r.Height * .8f, SKColor.Parse("#FFF6D2").Veil(.8f));
            // Places are fractions of r, and sizes grow with its width: at 400 wide the first
            // cloud is drawn at 2, the last at 1.1.
            foreach (var (x, y, size) in new[] { (.16f, .2f, 1f), (.8f, .13f, .8f), (.62f, .34f, .55f) }) Wisp(a, r.Left + x * r.Width, r.Top + y * r.Height, size * r.Width / 200);
            Vista.Hills(a, new SKRect(r.Left, r.Top + r.Height * .2f, r.Right, r.Bottom - r.Height * .1f));
            // The far rise is higher and mixed more with the sky, so it looks hazy; the near one
            // is painted over it. The last number seeds the layout, and Rise also takes 3 as the
            // sign of the far rise, so it can't be changed freely.
            Rise(a, r, .42f, .2f, Top.Mix(Sky, .42f), 3);
            Rise(a, r, .3f, .26f, Top.Mix(Sky, .12f), 8);
            // The plot's own shade: else it would hang in the air.
            a.Canvas.Save();
            // Squeezing the canvas to .26 of its height turns a round glow into a flat one: for a
            // width of 200 it reaches 92 to the sides but only about 24 up and down. Restore keeps
            // the squeeze from later drawing.
            a.Canvas.Translate(r.MidX, r.Bottom - r.Height * .1f);
            a.Canvas.Scale(1, .26f);
            a.Glow(0, 0, r.Width * .46f, Top.Mix(Mark, .5f).Dim(.5f).Veil(.6f));
            a.Canvas.Restore();
        });
    }

    static void Wisp(Brush a, float x, float y, float size)
    {
        // Four flat, half-clear ovals overlap, so the cloud is whitest in its middle and thin at
        // the ends.
        foreach (var (dx, dy, rx) in new[] { (-14f, 2f, 13f), (0f, -3f, 15f), (15f, 1f, 14f), (2f, 4f, 25f) })
            a.Dot(x + dx * size, y + dy * size, rx * size, SKColors.White.Veil(.55f), rx * .42f * size);
    }

    /// <summary>A back of land, lit along its ridge, with a few of the things that mark it.</summary>
    void Rise(Brush a, SKRect r, float high, float bend, SKColor colour, int seed)
    {
        // The length of the name is part of the seed: a name of another length rearranges the
        // land, and Snow, Sand and Rock, with four letters each, start from the same numbers. An
        // added or removed draw shifts whatever is drawn from the sequence after it.
        var random = new Random(seed + Name.Length);
        float lean = (random.NextSingle() - .5f) * .16f;
        float Ridge(float x)
        {
            // The result is a height above r.Bottom, and off runs from -.5 to .5. For the near
            // rise the bend takes .25 * .26 * 1.8 = .117 off at the borders, so .3 falls to about
            // .18 before lean and ripple. Water stays level.
            float off = (x - r.MidX) / r.Width;
            if (this == Water) return r.Height * high;
            return r.Height * (high - off * off * bend * 1.8f + off * lean + .012f * MathF.Sin(off * 21 + seed));
        }
        using (SKPath land = Vista.Ridge(r.Left, r.Right, r.Bottom, Ridge)) a.Wash(land, colour.Bright(.3f), colour, colour.Dim(.08f), colour.Dim(.16f));
        for (int i = 0; i < 26; i++)
        {
            // A mark with deep 0 sits on the ridge, and near 1 it sinks to a tenth of the ridge's
            // height. Nearer marks are larger, from .5 up to 1.2.
            float x = r.Left + random.NextSingle() * r.Width, deep = random.NextSingle(), y = r.Bottom - Ridge(x) * (1 - deep * .9f), size = .5f + deep * .7f;
            Detail(a, x, y, size, i, random);
        }
        if (this == Water || this == Sand || this == Beach) return;
        // Trees stand along the ridge, and leave the middle to the house.
        for (int i = 0; i < 9; i++)
        {
            // Five trees fall in the left 26 hundredths and four in the right 24. The foot is set
            // 2 below the ridge so that no gap shows under it.
            float x = r.Left + (i < 5 ? random.NextSingle() * .26f : .76f + random.NextSingle() * .24f) * r.Width, y = r.Bottom - Ridge(x) + 2, tall = 5 + random.NextSingle() * 5;
            SKColor leaves = (this == Snow ? SKColor.Parse("#5F9088") : this == Mud ? SKColor.Parse("#C08A4A") : SKColor.Parse("#6FA552")).Mix(Sky, seed == 3 ? .5f : .22f);
            // Pointed trees for snow and rock; what is left after the return above (grass, mud and
            // Any) gets round crowns with a lighter spot up on the left.
            if (this == Snow || this == Rock) a.Fill($"M{x - tall * .5f} {y} L{x} {y - tall * 1.9f} L{x + tall * .5f} {y} Z", leaves);
            else
            {
                a.Dot(x, y - tall * .5f, tall * .8f, leaves, tall * .62f);
                a.Dot(x - tall * .2f, y - tall * .75f, tall * .45f, leaves.Bright(.25f), tall * .3f);
            }
        }
    }

    void Detail(Brush a, float x, float y, float size, int number, Random random)
    {
        // Of the 26 marks on grass, mud or Any, the 7 whose number divides by 4 become flowers,
        // cream and pink in turn, and the rest tufts. Only tufts draw from random, so the branch
        // taken also affects later positions.
        if (this == Water) a.Line($"M{x} {y} q{4 * size} {-2.5f * size} {8 * size} 0 q{4 * size} {2.5f * size} {8 * size} 0", Mark.Veil(.7f), 1.2f);
        else if (this == Sand || this == Beach || this == Snow) a.Line($"M{x} {y} q{9 * size} {-3 * size} {20 * size} 0", (number % 2 == 0 ? Mark : Top.Bright(.7f)).Veil(.45f), 1.3f * size);
        else if (this == Rock) a.Line($"M{x} {y} l{7 * size} {-2 * size} l{5 * size} {2.5f * size}", Mark.Veil(.45f), 1.1f);
        else if (number % 4 == 0) a.Dot(x, y, 1.3f * size, number % 8 == 0 ? SKColor.Parse("#FFF3C8") : SKColor.Parse("#F6A8B8"));
        else a.Line($"M{x} {y} l{-1.5f * size} {-4 * size} M{x} {y} l{.4f * size} {-5 * size} M{x} {y} l{2 * size} {-3.6f * size}", Mark.Mix(Top, random.NextSingle() * .5f).Veil(.8f), .9f * size);
    }

    /// <summary>The bare piece of land a building stands on, twice as wide as high.</summary>
    public void Floor(Brush brush, SKRect r)
    {
        // A tenth of the height is kept for the thickness. With r from 0 to 100 the top face ends
        // at 90, its side corners lie at 45, and the dark edge below them reaches 55.
        float edge = r.Height * .1f, foot = r.Bottom - edge;
        brush.Fill($"M{r.Left} {(r.Top + foot) / 2} L{r.MidX} {foot} L{r.Right} {(r.Top + foot) / 2} V{(r.Top + foot) / 2 + edge} L{r.MidX} {r.Bottom} L{r.Left} {(r.Top + foot) / 2 + edge} Z", Top.Dim(.38f));
        brush.Form($"M{r.MidX} {r.Top} L{r.Right} {(r.Top + foot) / 2} L{r.MidX} {foot} L{r.Left} {(r.Top + foot) / 2} Z", Top, 0, 3);
    }
}
