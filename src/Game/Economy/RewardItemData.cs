namespace Lanting;

/// <summary>One thing as reward popups show it. Making them from a reward comes with the rewards.</summary>
public sealed record RewardItemData(Sprite? Sprite, ILocalizedString Text);
