namespace Lanting.Engine;

/// Pages keep many pictures only as fine as they are usually seen. What a window shows larger is loaded once more with all its pixels,
/// until nobody has looked at such a thing for a while.
static class Closeups
{
    const string Group = "closeups";
    const double Patience = 10;

    static readonly Dictionary<Sprite, Sprite> Made = [];
    static double _lastLook;

    static Closeups() => Statics.OnReset(Made.Clear);

    /// The picture itself until the finer one has come.
    public static Sprite Of(Sprite sprite)
    {
        _lastLook = Time.UnscaledNow;
        if (!Made.TryGetValue(sprite, out Sprite? whole))
        {
            // The picture itself will soon be fine enough.
            if (Pictures.IsOutgrown) return sprite;
            Pictures.Miss(Made[sprite] = whole = Declare(sprite.Picture!));
        }
        return whole.Page == null ? sprite : whole;
    }

    public static void Tidy()
    {
        if (Made.Count == 0 || Time.UnscaledNow < _lastLook + Patience) return;
        Pictures.Free(Group);
        Made.Clear();
    }

    static Sprite Declare(Picture picture)
    {
        string name = picture.Name + " closely";
        if (!Pictures.Has(name)) Pictures.Add(picture with { Name = name, Group = Group, Closest = float.PositiveInfinity });
        return Pictures.Get(name);
    }
}
