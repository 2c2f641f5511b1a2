namespace Lanting.Art;

/// <summary>How somebody holds himself: arms in degrees, 0 hangs down and 90 points ahead.</summary>
readonly record struct Pose(int Step = 0, float FrontArm = 12, float BackArm = -8, bool Sits = false);

/// <summary>The people of the town: big heads, bright robes, and something to do. Who walks is put together in the game from the same parts.</summary>
static class People
{
    /// <param name="step">0 or 1: two moments of a walk.</param>
    public static void Paint(Stage stage, SKPoint foot, Wear wear, Heading heading, int step = 0) =>
        Paint(stage, foot, Villager.Of(wear, stage.Luck.Below(1000)), heading, new Pose(step, step == 0 ? 14 : 38, step == 0 ? -10 : -26));

    public static void Paint(Stage stage, SKPoint foot, in Villager who, Heading heading, in Pose pose)
    {
        bool back = !heading.IsTowardsUs;
        (int head, int garment, Burden burden) = (who.Head, who.Garment, who.Burden);
        SKCanvas canvas = stage.Canvas;
        canvas.Save();
        canvas.Translate(foot.X, foot.Y);
        canvas.Scale(who.Height * who.Girth * Math.Sign(heading.Ahead.X), who.Height);
        if (Burdens.IsOnBack(burden) && !back) At(-1.6f, Villager.Shoulder - 3, 0, () => Burdens.Paint(stage, burden));
        if (!pose.Sits) Garments.Legs(stage, garment, pose.Step == 0 ? 0.35f : -0.8f);
        Garments.Paint(stage, garment, back);
        Arm(-Villager.Across, pose.BackArm);
        At(0, Villager.Neck, 0, () => Heads.Paint(stage, head, back));
        float reach = Burdens.IsHeldUp(burden) ? 70 : pose.FrontArm;
        Arm(Villager.Across, reach);
        if (Burdens.IsOnBack(burden) && back) At(0, Villager.Shoulder - 3, 0, () => Burdens.Paint(stage, burden));
        else if (burden == Burden.Yoke) At(0, Villager.Shoulder + 1, 0, () => Burdens.Paint(stage, burden));
        else if (!Burdens.IsOnBack(burden))
        {
            var (sin, cos) = MathF.SinCos(reach * MathF.PI / 180);
            At(Villager.Across + sin * Villager.ArmLength, Villager.Shoulder - cos * Villager.ArmLength, 0, () => Burdens.Paint(stage, burden));
        }
        canvas.Restore();

        void Arm(float x, float angle) => At(x, Villager.Shoulder, angle, () => Garments.Sleeve(stage, garment));

        void At(float x, float up, float angle, Action paint)
        {
            canvas.Save();
            canvas.Translate(x, -up);
            canvas.RotateDegrees(-angle);
            paint();
            canvas.Restore();
        }
    }
}
