/*
 * Splits the opened text of a request into named values once, then checks each value only when an
 * office asks for it. The numeric readers build on the text reader, so a missing or overlong field
 * fails there first, as a BadRequestException that Gate turns into an answer.
 */
using System.Globalization;

namespace Lanting.TownServer;

/// <summary>A request that no game would send.</summary>
sealed class BadRequestException(string message, int status = StatusCodes.Status400BadRequest) : Exception(message)
{
    public int Status => status;
}

/// <summary>The fields of a request. Of a field given twice the first counts.</summary>
sealed class Fields
{
    const int LongestText = 200;

    readonly Dictionary<string, string> _values = [];

    public Fields(string text)
    {
        foreach (string pair in text.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            int split = pair.IndexOf('=');
            // Only the first "=" divides: "a=b=c" gives "b=c" for "a". Pairs without a name or
            // without "=" are dropped.
            if (split > 0) _values.TryAdd(pair[..split], pair[(split + 1)..]);
        }
    }

    public string Text(string name) =>
        !_values.TryGetValue(name, out string? value) ? throw new BadRequestException($"'{name}' is missing.")
        : value.Length > LongestText ? throw new BadRequestException($"'{name}' is too long.")
        : value;

    public bool Has(string name) => _values.ContainsKey(name);

    public long Number(string name) =>
        long.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number) ? number
        : throw new BadRequestException($"'{name}' is no number.");

    /// <summary>
    /// Compared as a long before the cast, so 4294967297 is refused instead of wrapping to 1.
    /// </summary>
    public int Number(string name, int from, int to) => Number(name) is long number && number >= from && number <= to ? (int)number
        : throw new BadRequestException($"'{name}' is not within {from} to {to}.");
}
