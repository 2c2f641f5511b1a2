namespace Lanting;

public enum RoundingMethod { Nearest, Floor, Ceiling }

/// <summary>Small calculations that many features share.</summary>
public static class KVOUtilities
{
    /// <summary>The text key for one or for many.</summary>
    public static string QuantityKey(float quantity, string baseKey) => baseKey + (IsSingular(quantity) ? "$1" : "$n");

    public static bool IsSingular(float value) => value is > 0 and < 1 || Approximately(value, 0) || Approximately(value, 1);

    /// <summary>
    /// Rounds to a whole number, halves to the even one. With a precision the value is first multiplied by that power of ten,
    /// or of five when the type is not 0, and is not divided back.
    /// </summary>
    public static decimal Round(decimal value, RoundingMethod method, int precision = 0, int type = 0)
    {
        for (int i = 0; i < precision; i++) value *= type == 0 ? 10 : 5;
        return method switch
        {
            RoundingMethod.Nearest => Math.Round(value, MidpointRounding.ToEven),
            RoundingMethod.Floor => Math.Floor(value),
            RoundingMethod.Ceiling => Math.Ceiling(value),
            _ => value
        };
    }

    /// <summary>What is shown of an amount, on the display as on the player's card: halves count as a whole.</summary>
    public static decimal Shown(decimal amount) => Math.Round(amount, MidpointRounding.AwayFromZero);

    public static bool Approximately(float a, float b) =>
        Math.Abs(a - b) < Math.Max(0.000001f * Math.Max(Math.Abs(a), Math.Abs(b)), 8 * float.Epsilon);

    public static void CopyPathsFrom(this PolygonCollider to, PolygonCollider from)
    {
        IReadOnlyList<Vector2>[] paths = new IReadOnlyList<Vector2>[from.PathCount];
        for (int i = 0; i < paths.Length; i++) paths[i] = from.Path(i);
        to.SetPaths(paths);
    }

    /// <summary>Width by height of the screen.</summary>
    public static float GetAspect() => Screen.Width / (float)Screen.Height;

    /// <summary>A random element, or the default of an empty list.</summary>
    public static T? PickRandom<T>(this IReadOnlyList<T> items) => items.Count == 0 ? default : Dice.Pick(items);

    /// <summary>The amounts of cash, gold and experience in words.</summary>
    public static ILocalizedString LocalizedString(Currencies currencies)
    {
        Currencies rounded = currencies.Round();
        List<ILocalizedString> parts = [];
        foreach ((string name, string key) in new[] { ("Cash", "cash"), ("Gold", "gold"), ("XP", "experience") })
        {
            if (!rounded.ContainsApproximate(name)) continue;
            if (parts.Count > 0) parts.Add(Localization.Key("comma"));
            parts.AddRange([Localization.Integer(rounded.GetValue(name)), Localization.LiteralWhiteSpace, Localization.Key(key)]);
        }
        return parts.Count > 0 ? Localization.Concat([.. parts]) : Localization.Integer(0);
    }

    /// <summary>Words about a price in gold, and what the purse holds: the display that shows it is hidden while a building is carried.</summary>
    public static ILocalizedString WithGoldInPurse(ILocalizedString words, GameState purse) => Localization.Format("{0}\n{1}", words,
        Localization.Format(Localization.Key("purse.gold"), Localization.Integer(Shown(purse.Balance.GetValue(GameState.GoldCurrency)))));
}
