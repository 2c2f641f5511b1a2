namespace Lanting;

/// <summary>Bounces and moves only when there is more than fits.</summary>
public sealed class DynamicScrollRect : ScrollView
{
    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (Horizontal && Content.Size.X > Viewport.Size.X || Vertical && Content.Size.Y > Viewport.Size.Y)
        {
            Edge = ScrollEdge.Elastic;
            return;
        }
        Edge = ScrollEdge.Clamped;
        Content.AnchoredPosition = Content.AnchoredPosition with { X = 0 };
    }
}
