namespace Lanting;

/// <summary>The balloon over its carrier. What a tap gives is still to come.</summary>
public sealed class WalkerBalloonView(SceneObject box) : ButtonGridTileIcon(box, "tile/WalkerBalloon")
{
    public void Initialize(WalkerBalloon walkerBalloon, Timing timing, OverlayManager overlayManager, Action expireCallback) => Init(expireCallback);
}
