namespace Lanting;

/// <summary>Somebody in town needs help and wants to tell his story.</summary>
/// <param name="Story">Its number, from 0.</param>
public sealed record CitizenStoryEvent(int Story);
