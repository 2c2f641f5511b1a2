namespace Lanting;

/// <summary>What a button of a message says and does.</summary>
public sealed record ButtonSettings(ILocalizedString Text, ILocalizedString? UpperText = null, Action? Action = null, Sprite? Icon = null);
