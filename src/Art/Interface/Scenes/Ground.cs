namespace Lanting.Art;

/// <summary>A kind of land as the interface shows it, in the colours of the town's own ground.</summary>
public sealed record Ground(string Name, SKColor Top, SKColor Mark, SKColor Sky)
{
    static Ground New(string name, string top, string mark, string sky) => new(name, SKColor.Parse(top), SKColor.Parse(mark), SKColor.Parse(sky));

    public static readonly Ground Grass = New("Grass", "#9CCB5C", "#62A544", "#CFE9E4"), Snow = New("Snow", "#F3F8FE", "#B4CDE6", "#CFDDF0"),
        Sand = New("Sand", "#F3D28E", "#CF9C55", "#FCE7C4"), Water = New("Water", "#5FBFD6", "#E4F8FC", "#D5EEF4"), Beach = New("Beach", "#F8E2AE", "#D9AE6C", "#CDEBF0"),
        Rock = New("Rock", "#B9B2A4", "#7F7B78", "#DCDDE2"), Mud = New("Mud", "#BC9060", "#845C36", "#EADFCB"), Any = New("AnyTypeOfLand", "#8FD0B0", "#4E9E80", "#DCEFE2");

    public static readonly Ground[] All = [Grass, Snow, Sand, Water, Beach, Rock, Mud, Any];

    /// <summary>A block cut out of the land, in a box of 100.</summary>
    public void Block(Brush a)
    {
        a.Form("M4 50 L50 74 V96 L4 70 Z", Top.Dim(.3f), 3.3f, 0);
        a.Form("M96 50 L50 74 V96 L96 70 Z", Top.Dim(.45f), 3.3f, 0);
        a.Form("M50 26 L96 50 L50 74 L4 50 Z", Top, 3.3f, 4);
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

    /// <summary>The scene a building stands in on its card: sky, far hills, a rise of its own land.</summary>
    public void Backdrop(Brush brush, SKRect r)
    {
        using (var sky = Brush.Box(r.Left, r.Top, r.Width, r.Height, 8))
        {
            brush.Canvas.Save();
            brush.Canvas.ClipPath(sky, SKClipOperation.Intersect, true);
            brush.Wash(sky, Sky, Sky.Mix(Inks.PaperLight, .7f));
        }
        brush.Glow(r.MidX, r.Top + r.Height * .42f, r.Height * .75f, Inks.PaperLight.Veil(.95f));
        Vista.Hills(brush, new SKRect(r.Left, r.Top + r.Height * .28f, r.Right, r.Bottom - r.Height * .08f));
        brush.Dot(r.MidX, r.Bottom + r.Height * .13f, r.Width * .72f, Top.Dim(.16f), r.Height * .42f);
        brush.Dot(r.MidX, r.Bottom + r.Height * .16f, r.Width * .72f, Top.Bright(.1f), r.Height * .42f);
        var random = new Random(Name.Length);
        for (int i = 0; i < 16; i++)
        {
            float x = r.Left + random.NextSingle() * r.Width, off = (x - r.MidX) / r.Width;
            float y = r.Bottom - r.Height * (.22f - off * off * .42f) * random.NextSingle();
            brush.Line(this == Water ? $"M{x} {y} q4 -3 8 0 q4 -3 8 0" : $"M{x} {y} l2 -4 l2 4", Mark.Veil(.6f), 1.4f);
        }
        brush.Canvas.Restore();
    }

    /// <summary>The bare piece of land a building stands on, twice as wide as high.</summary>
    public void Floor(Brush brush, SKRect r)
    {
        float edge = r.Height * .1f, foot = r.Bottom - edge;
        brush.Fill($"M{r.Left} {(r.Top + foot) / 2} L{r.MidX} {foot} L{r.Right} {(r.Top + foot) / 2} V{(r.Top + foot) / 2 + edge} L{r.MidX} {r.Bottom} L{r.Left} {(r.Top + foot) / 2 + edge} Z", Top.Dim(.38f));
        brush.Form($"M{r.MidX} {r.Top} L{r.Right} {(r.Top + foot) / 2} L{r.MidX} {foot} L{r.Left} {(r.Top + foot) / 2} Z", Top, 0, 3);
    }
}
