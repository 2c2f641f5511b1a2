namespace Lanting.Art;

/// <summary>Small animals in the poses they take before a house.</summary>
public enum Pet { HenStands, HenPecks, CatWalks, CatSteps, CatSits, CatLicks, CatStretches, CatSleeps }

/// <summary>Hens and cats, painted round the place where they stand and looking to the right.</summary>
static class Pets
{
    static readonly SKColor Beak = new(0xF2, 0x8C, 0x22);

    static readonly (SKColor Feather, SKColor Wing)[] Hens = [(new(0xFF, 0xF8, 0xE8), new(0xE8, 0xC8, 0x98)), (new(0xD8, 0x7A, 0x38), new(0x8E, 0x3E, 0x26)), (new(0xFF, 0xD8, 0x50), new(0xF4, 0xB8, 0x30))];
    static readonly (SKColor Fur, SKColor Bib)[] Cats = [(new(0xF4, 0x9C, 0x44), new(0xFF, 0xF2, 0xDC)), (new(0x4A, 0x42, 0x4C), new(0xFC, 0xFA, 0xF6)), (new(0xF8, 0xF0, 0xE4), new(0xFF, 0xFF, 0xFF))];

    public const int Coats = 3;

    public static void Paint(Stage stage, Pet pet, int coat)
    {
        if (pet <= Pet.HenPecks) Hen(stage, Hens[coat].Feather, Hens[coat].Wing, pet == Pet.HenPecks);
        else if (pet <= Pet.CatSteps) Walk(stage, coat, pet == Pet.CatSteps);
        else if (pet <= Pet.CatLicks) Sit(stage, coat, pet == Pet.CatLicks);
        else if (pet == Pet.CatStretches) Stretch(stage, coat);
        else Sleep(stage, coat);
    }

    static void Hen(Stage stage, SKColor feather, SKColor wing, bool pecks)
    {
        foreach (float leg in (ReadOnlySpan<float>)[-1.1f, 1]) stage.Line(Beak, 0.8f, new SKPoint(leg, -2.4f), new SKPoint(leg, 0), new SKPoint(leg + 0.8f, 0));
        SKPoint head = pecks ? new(5, -2.4f) : new(3.3f, -8.6f);
        stage.Polygon(wing, new(-2.4f, -6.6f), pecks ? new(-5.6f, -10) : new(-6.4f, -8.8f), new(-5.4f, -6), new(-2.6f, -3.2f));
        stage.Line(feather, 2.8f, new SKPoint(1.6f, -5), head);
        Solid.Ball(stage, feather, new SKPoint(-0.4f, -4.6f), 3.5f, 0.86f);
        stage.Canvas.DrawOval(-0.9f, -4.6f, 2.1f, 1.4f, stage.Fill(wing));
        Solid.Ball(stage, feather, head, 1.8f);
        stage.Line(Palette.Lantern, 1.2f, new SKPoint(head.X - 1, head.Y - 1.8f), new SKPoint(head.X + 0.6f, head.Y - 2));
        SKPoint tip = pecks ? new(head.X + 1, head.Y + 2.4f) : new(head.X + 3, head.Y + 0.4f);
        stage.Line(Beak, 1.1f, new SKPoint(head.X + 1.2f, head.Y + (pecks ? 1 : 0)), tip);
        stage.Canvas.DrawCircle(head.X + 0.6f, head.Y - 0.3f, 0.45f, stage.Fill(Palette.Outline));
    }

    static void Walk(Stage stage, int coat, bool steps)
    {
        var (fur, bib) = Cats[coat];
        stage.Line(fur, 1.5f, new SKPoint(-4.4f, -5.4f), new SKPoint(-6.8f, -8), new SKPoint(-6.4f, -11.4f));
        foreach (var (hip, foot) in (ReadOnlySpan<(float, float)>)[(-3.6f, steps ? -5.4f : -2.4f), (-3, steps ? -1.8f : -4.6f), (2.6f, steps ? 4.4f : 1.4f), (3.2f, steps ? 1.6f : 4.8f)])
            stage.Line(fur.Lit(0.75f), 1.5f, new SKPoint(hip, -4), new SKPoint(foot, -0.5f));
        stage.Line(fur, 4, new SKPoint(-3.2f, -5), new SKPoint(3, -5.2f));
        Head(stage, fur, bib, new SKPoint(5.2f, -7.6f));
    }

    static void Sit(Stage stage, int coat, bool licks)
    {
        var (fur, bib) = Cats[coat];
        stage.Line(fur.Lit(0.8f), 1.6f, new SKPoint(-2, -1), new SKPoint(-5, -0.8f), new SKPoint(-6.2f, -2.8f));
        Solid.Ball(stage, fur, new SKPoint(-0.8f, -3.2f), 3.3f);
        Solid.Ball(stage, fur, new SKPoint(0.4f, -5), 2.5f, 1.2f);
        stage.Canvas.DrawOval(1.4f, -4.4f, 1.1f, 2, stage.Fill(bib));
        if (licks) stage.Line(bib, 1.5f, new SKPoint(1.4f, -4), new SKPoint(4.4f, -5), new SKPoint(4.2f, -7.2f));
        else stage.Line(bib, 1.4f, new SKPoint(2, -3), new SKPoint(2.2f, -0.4f));
        Head(stage, fur, bib, licks ? new SKPoint(2.4f, -8.6f) : new SKPoint(1.4f, -9.4f), licks);
    }

    static void Stretch(Stage stage, int coat)
    {
        var (fur, bib) = Cats[coat];
        stage.Line(fur, 1.5f, new SKPoint(-4.6f, -7), new SKPoint(-7, -10), new SKPoint(-5.6f, -13));
        foreach (float hip in (ReadOnlySpan<float>)[-4.8f, -3.4f]) stage.Line(fur.Lit(0.75f), 1.6f, new SKPoint(hip, -5.6f), new SKPoint(hip, -0.4f));
        stage.Line(fur, 4, new SKPoint(-3.8f, -6.4f), new SKPoint(2.8f, -2.8f));
        foreach (float paw in (ReadOnlySpan<float>)[0, 1]) stage.Line(paw == 0 ? fur.Lit(0.8f) : bib, 1.5f, new SKPoint(3, -2.2f), new SKPoint(8.6f - paw, -0.4f - paw * 0.3f));
        Head(stage, fur, bib, new SKPoint(5, -4.6f), true);
    }

    static void Sleep(Stage stage, int coat)
    {
        var (fur, bib) = Cats[coat];
        Solid.Ball(stage, fur, new SKPoint(-0.4f, -2.9f), 4.7f, 0.62f);
        stage.Line(fur.Lit(0.7f), 1.6f, new SKPoint(-4.8f, -2), new SKPoint(-2, -0.4f), new SKPoint(2, -0.5f));
        Head(stage, fur, bib, new SKPoint(3.4f, -3.2f), true);
    }

    static void Head(Stage stage, SKColor fur, SKColor bib, SKPoint at, bool dozes = false)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) stage.Polygon(fur.Lit(side < 0 ? 1 : 0.8f), new(at.X + side * 2.4f, at.Y - 0.4f), new(at.X + side * 2.1f, at.Y - 3.8f), new(at.X + side * 0.2f, at.Y - 2));
        Solid.Ball(stage, fur, at, 2.5f, 0.9f);
        stage.Canvas.DrawOval(at.X + 0.9f, at.Y + 0.9f, 1.3f, 0.9f, stage.Fill(bib));
        foreach (float eye in (ReadOnlySpan<float>)[-0.4f, 1.7f])
            if (dozes) stage.Line(Palette.Outline, 0.5f, new SKPoint(at.X + eye - 0.5f, at.Y - 0.2f), new SKPoint(at.X + eye + 0.5f, at.Y - 0.2f));
            else stage.Canvas.DrawOval(at.X + eye, at.Y - 0.3f, 0.45f, 0.65f, stage.Fill(Palette.Outline));
    }
}
