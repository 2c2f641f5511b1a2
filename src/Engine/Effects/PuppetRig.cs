namespace Lanting.Engine;

/// <summary>A layer of a figure, drawn in the order of the rig. Joint: the point of its own picture that it turns about,
/// as a fraction of the size; At: where that point sits, measured from the parent's joint.</summary>
public sealed record PuppetPart(string Name, string? Parent, Vector2 Joint, Vector2 At);

/// <summary>How one part moves in a clip. Missing curves keep the rest pose: angle 0, no shift, scale 1.</summary>
public sealed record PuppetKeys(string Part, Curve? Angle = null, Curve? X = null, Curve? Y = null, Curve? Scale = null);

public sealed record PuppetClip(string Name, float Length, params PuppetKeys[] Keys);

/// <summary>A figure of layered parts that turn about joints: skins change pictures, clips move parts.
/// Picture gives the picture's name for a skin and a part; none hides the part.</summary>
public sealed record PuppetRig(PuppetPart[] Parts, PuppetClip[] Clips, Func<string, string, string?> Picture);
