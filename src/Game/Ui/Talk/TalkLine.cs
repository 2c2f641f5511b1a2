namespace Lanting;

/// <summary>One line of a talk. The face is a number of the cast; the name may be another one, for whoever hides his.</summary>
/// <param name="Mood">Of the portrait: calm, happy, laughing, surprised, sad, scared, angry or smug.</param>
public sealed record TalkLine(bool OnRight, int Speaker, string Mood, ILocalizedString Name, ILocalizedString Words);
