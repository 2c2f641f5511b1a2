namespace Lanting;

/// <summary>A small present that rides above somebody on the road. Still to come.</summary>
public sealed class WalkerBalloon;
