using System.Globalization;

namespace Lanting;

/// <summary>Whole numbers with their groups, bold and without garbage: counters change every frame.</summary>
public static class NumberTexts
{
    const int Longest = 40;
    const string Bold = "<b>";

    public static void ShowNumber(this Text text, decimal value)
    {
        Span<char> letters = stackalloc char[Longest];
        Bold.CopyTo(letters);
        text.Write(letters[..(Bold.Length + Write(letters[Bold.Length..], value))]);
    }

    /// <summary>How many of how many: "2/5".</summary>
    public static void ShowNumbers(this Text text, decimal value, decimal of)
    {
        Span<char> letters = stackalloc char[Longest * 2 + 1];
        Bold.CopyTo(letters);
        int length = Bold.Length + Write(letters[Bold.Length..], value);
        letters[length++] = '/';
        text.Write(letters[..(length + Write(letters[length..], of))]);
    }

    static int Write(Span<char> letters, decimal value)
    {
        KVOUtilities.Shown(value).TryFormat(letters, out int length, "N0", CultureInfo.InvariantCulture);
        return length;
    }
}
