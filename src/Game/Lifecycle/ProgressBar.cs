namespace Lanting;

/// <summary>A bar that follows its value smoothly: loading comes in jumps.</summary>
public sealed class ProgressBar
{
    readonly Image _fill;

    public ProgressBar(SceneObject parent, string name, in Place place)
    {
        Owner = Ui.Image(parent, name, place, "ui/bar").Owner;
        _fill = Ui.Image(Owner, "Fill", Place.Fill(3, 3, 3, 3), "ui/bar fill");
        _fill.Kind = ImageKind.FillLeft;
        Owner.Add(new Follower(this));
    }

    public SceneObject Owner { get; }
    public float Value { get; set; }

    sealed class Follower(ProgressBar bar) : Component
    {
        protected override void OnCreate() => bar._fill.Fill = 0;
        protected override void OnUpdate() => bar._fill.Fill += (bar.Value - bar._fill.Fill) * Math.Min(1, Time.UnscaledDelta * 12);
    }
}
