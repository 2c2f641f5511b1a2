namespace Lanting.Art;

public enum Mood { Calm, Happy, Laughing, Surprised, Sad, Scared, Angry, Smug }

/// <summary>Eyes, brows and mouth; the whole play of a face lives here, so every person can show every mood.</summary>
public static class Faces
{
    static readonly SKColor Dark = SKColor.Parse("#3A2320");

    /// <summary>Painted around a head with its eyes on y = 47 and its mouth on y = 60.</summary>
    public static void Paint(Brush a, Mood mood, SKColor skin, SKColor brow, float thick = 2.2f, bool lashes = false, bool covered = false, bool brim = false)
    {
        SKColor blush = mood is Mood.Scared ? SKColor.Parse("#8FB4D8").Veil(.22f) : SKColor.Parse("#FF7F66").Veil(mood is Mood.Happy or Mood.Laughing ? .55f : .38f);
        a.Dot(34.5f, 55, 4.6f, blush, 3);
        a.Dot(65.5f, 55, 4.6f, blush, 3);
        if (a.IsFine && mood != Mood.Scared)
            a.Line("M32.500 55.800 l1.400 -2.200 M35 56.200 l1.400 -2.200 M63.600 56.200 l1.400 -2.200 M66.100 55.800 l1.400 -2.200", SKColor.Parse("#E4604E").Veil(.5f), .7f);
        if (mood == Mood.Scared)
            for (int i = 0; i < 5; i++) a.Line($"M{40 + i * 5} {28 + Math.Abs(i - 2)} v6", SKColor.Parse("#6B8FB5").Veil(.5f), 1.6f);

        for (int side = -1; side <= 1; side += 2)
        {
            a.Canvas.Save();
            a.Canvas.Translate(50 + side * 10.2f, 47.5f);
            a.Canvas.Scale(side, 1);
            Eye(a, mood, skin, lashes);
            // Below a brim the brows stay in sight.
            if (brim) a.Canvas.Translate(0, mood == Mood.Angry ? 1 : 2.6f);
            Brow(a, mood, brow, thick, side);
            a.Canvas.Restore();
        }
        a.Line("M49 53.500 q1.800 1.600 3 .2", skin.Dim(.42f), 1.5f);
        if (!covered) Mouth(a, mood, lashes);
        if (mood is Mood.Sad or Mood.Scared)
            a.Form("M72 32 C76 38 77 41 73.500 42.500 C70 42 70 38 72 32 Z", SKColor.Parse("#9FDCF2"), 1.3f, 1.5f);
        if (mood == Mood.Angry)
            a.Line("M66 25 q3 1 2 4 M73 24 q-3 1 -2 4 M66 33 q3 -1 2 -3.500 M73 33 q-3 -1 -2 -3.500", SKColor.Parse("#D8402F"), 1.7f);
    }

    static void Eye(Brush a, Mood mood, SKColor skin, bool lashes)
    {
        switch (mood)
        {
            case Mood.Happy or Mood.Laughing:
                a.Line(mood == Mood.Laughing ? "M-4.200 -2.500 L3.500 0 L-4.200 2.500" : "M-4.500 1.800 C-3 -4 3 -4 4.500 1.800", Dark, 2.3f);
                if (lashes) a.Line("M4.500 1 L6.600 -.6", Dark, 1.5f);
                return;
            case Mood.Surprised or Mood.Scared:
                a.Dot(0, 0, 6, Dark, 7);
                a.Dot(0, .2f, 4.8f, SKColors.White, 5.7f);
                float r = mood == Mood.Scared ? 1.6f : 3.3f;
                a.Dot(mood == Mood.Scared ? -.5f : 0, 0, r, Dark, r * 1.15f);
                if (a.IsFine)
                {
                    a.Dot(0, -3.6f, 4.2f, Dark.Veil(.12f), 1.8f);
                    if (mood == Mood.Surprised)
                    {
                        a.Dot(0, .6f, 2.7f, SKColor.Parse("#8A5236"), 3);
                        a.Dot(0, 0, 1.5f, SKColor.Parse("#2A1512"), 1.8f);
                    }
                }
                if (mood == Mood.Surprised) a.Dot(-1.1f, -1.5f, 1.2f, SKColors.White);
                if (lashes) a.Line("M5 -4 L7.500 -6 M6 -1.500 L8.500 -2.500", Dark, 1.5f);
                return;
        }
        if (a.IsFine) FineEye(a, skin);
        else
        {
            a.Dot(0, 0, 4, Dark, 5.1f);
            a.Dot(0, 2.2f, 2.7f, SKColor.Parse("#9A5F3E"), 2.2f);
            a.Dot(-1.3f, -1.9f, 1.5f, SKColors.White, 1.7f);
            a.Dot(1.4f, 1.8f, .75f, SKColors.White.Veil(.85f));
            a.Line("M-4.500 -3.200 C-2 -5.900 2 -5.900 4.800 -2.800", Dark, 1.9f);
        }
        if (lashes) a.Line("M4.500 -3.200 L7 -5 M4.800 -1 L7 -1.800", Dark, 1.5f);
        if (mood is Mood.Smug or Mood.Angry)
        {
            // The lid is painted in the colour below the fringe and closed by one firm line.
            a.Fill(mood == Mood.Smug ? "M-6 -7 H6 V-1.200 H-6 Z" : "M-6 -7.500 H6 V-4.500 L-6 -.6 Z", skin.Dim(.05f));
            a.Line(mood == Mood.Smug ? "M-5 -1 H5.400" : "M-5 -1 L5 -4.400", Dark, 2.1f);
        }
    }

    static void FineEye(Brush a, SKColor skin)
    {
        using (var white = Brush.Svg("M-5.400 .4 C-5 -5.200 4.200 -6 5.600 -.4 C5 4.800 -4 5.600 -5.400 .4 Z"))
        {
            a.Fill(white, SKColor.Parse("#FFFBF2"));
            a.Inside(white, eye =>
            {
                eye.Dot(0, 0, 4.1f, Dark, 5.1f);
                eye.Dot(0, 1, 3.4f, SKColor.Parse("#7A4630"), 3.9f);
                eye.Dot(0, 2.4f, 2.5f, SKColor.Parse("#BE7C4C"), 2.1f);
                eye.Dot(0, .1f, 1.7f, SKColor.Parse("#2A1512"), 2.1f);
                eye.Fill("M-7 -7 H7 V-3.400 C3 -5 -3 -5 -7 -2.400 Z", Dark.Veil(.35f));
                eye.Dot(-1.4f, -1.8f, 1.4f, SKColors.White, 1.6f);
                eye.Dot(1.5f, 2, .8f, SKColors.White.Veil(.85f));
            });
        }
        a.Fill("M-6.200 -.6 C-4.600 -6.800 3.600 -7.400 6.600 -1.200 C3.400 -5 -3 -5 -6.200 -.6 Z", Dark);
        a.Line("M-3.600 4.500 C-1.500 5.500 2 5.300 4 3.900", skin.Dim(.55f).Veil(.8f), .7f);
        a.Line("M-4.200 -7.300 C-1.500 -8.500 2.500 -8.200 4.800 -6.300", skin.Dim(.4f).Veil(.7f), .7f);
    }

    static void Brow(Brush a, Mood mood, SKColor colour, float thick, int side) => a.Line(mood switch
    {
        Mood.Surprised => "M-4.500 -10.500 C-2 -13.500 2 -13.500 5 -10.500",
        Mood.Sad or Mood.Scared => "M-5 -11 C-2 -10.500 2 -9 5 -7",
        Mood.Angry => "M-5.500 -5.500 C-2 -7 2 -9.500 5.500 -10.500",
        Mood.Smug => side > 0 ? "M-5 -9 C-1 -13 3 -12.500 6 -9.500" : "M-5 -5.500 C-1 -6.500 3 -6.500 6 -6",
        Mood.Happy or Mood.Laughing => "M-4.500 -8 C-2 -11 2 -11 5 -8",
        _ => "M-5 -7.800 C-2 -9.800 2 -9.600 5.500 -7.400",
    }, colour, thick);

    static void Mouth(Brush a, Mood mood, bool lips)
    {
        SKColor lip = SKColor.Parse("#8E2F2A");
        switch (mood)
        {
            case Mood.Happy or Mood.Laughing:
                bool wide = mood == Mood.Laughing;
                a.Form(wide ? "M40.500 57 C46 59 54 59 59.500 57 C60 69 40 69 40.500 57 Z" : "M43.500 58 C47 59.500 53 59.500 56.500 58 C56.500 66 43.500 66 43.500 58 Z", lip, 1.5f, 0);
                a.Fill(wide ? "M44 64.300 C47 61 53 61 56 64.300 C53 66.800 47 66.800 44 64.300 Z" : "M46 63 C48 61 52 61 54 63 C52 64.400 48 64.400 46 63 Z", SKColor.Parse("#FF8D80"));
                break;
            case Mood.Surprised:
                a.Ball(50, 61.5f, 3.2f, 4, lip, 1.4f, 0);
                break;
            case Mood.Scared:
                a.Form("M41 59 q4.500 -2.500 9 0 q4.500 2.500 9 0 L57.500 65 q-4 2 -7.500 .5 q-4 -2 -7.500 -.5 Z", SKColors.White, 1.5f, 0);
                a.Line("M45.500 59 V64.500 M50 60 V65.500 M54.500 61 V66", lip.Veil(.6f), 1);
                break;
            case Mood.Sad:
                a.Line("M45 62 C48 59.500 52 59.500 55 62", lip, 1.9f);
                break;
            case Mood.Angry:
                a.Form("M44 63 C46 58 54 58 56 63 C53 62 47 62 44 63 Z", lip, 1.6f, 0);
                break;
            case Mood.Smug:
                a.Line("M43.500 60.500 C48 63.500 54.500 63 57.500 59", lip, 2);
                break;
            default:
                if (a.IsFine && lips) a.Fill("M46 60 C48 58.800 49.300 58.900 50 59.600 C50.700 58.900 52 58.800 54 60 C52.300 63.800 47.700 63.800 46 60 Z", SKColor.Parse("#E0705F"));
                a.Line("M45.500 60 C48 62.300 52 62.300 54.500 60", lip, a.IsFine ? 1.2f : 1.9f);
                break;
        }
    }
}
