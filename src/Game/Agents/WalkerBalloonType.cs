namespace Lanting;

/// <summary>What a balloon over a walker gives.</summary>
public enum WalkerBalloonType { Cash, XP, SilverKey, FishingRod }
