namespace Lanting.Engine;

/// Pages keep many pictures only as fine as they are usually seen. What a window shows larger is loaded once more with all its pixels,
/// until nobody has looked at such a thing for a while.
static class Closeups
{
    const string Group = "closeups";
    const double Patience = 10;

    static readonly Dictionary<Sprite, Sprite> Made = [];
    static double _lastLook;
    static bool _hasSome;

    static Closeups() => Statics.OnReset(static () =>
    {
        Made.Clear();
        _hasSome = false;
    });

    /// The picture itself until the finer one has come.
    public static Sprite Of(Sprite sprite)
    {
        if (!Made.TryGetValue(sprite, out Sprite? whole)) Made[sprite] = whole = Declare(sprite.Picture!);
        _lastLook = Time.UnscaledNow;
        _hasSome = true;
        if (whole.Page != null) return whole;
        if (!whole.IsWanted) Pictures.Miss(whole);
        return sprite;
    }

    public static void Tidy()
    {
        if (!_hasSome || Time.UnscaledNow < _lastLook + Patience) return;
        Pictures.Free(Group);
        _hasSome = false;
    }

    static Sprite Declare(Picture picture)
    {
        string name = picture.Name + " closely";
        Pictures.Add(picture with { Name = name, Group = Group, Closest = float.PositiveInfinity });
        return Pictures.Get(name);
    }
}
