/*
 * Turns the command line into an immutable record for Main. Read takes the words from a queue, a
 * name and then its value, and With answers each option with a changed copy, so the last of a
 * repeated option counts. The data folder is kept aside until the end, where --data has replaced
 * what the environment variable gave.
 */
using System.Globalization;

namespace Lanting;

/// <summary>What the command line asks for. With a screenshot, the game saves that picture and quits.</summary>
public sealed record ProgramOptions(HostOptions Host, string? Screenshot, float After, bool HasSize = false)
{
    public const string Known = "--data FOLDER, --size WIDTHxHEIGHT, --seed NUMBER, --short-times, --screenshot FILE, --after SECONDS";

    /// <summary>Throws a <see cref="FormatException"/> that says in one line what is wrong.</summary>
    public static ProgramOptions Read(IEnumerable<string> arguments)
    {
        // Without --after, a screenshot is taken 3 seconds after the start.
        ProgramOptions options = new(new HostOptions(), null, 3);
        string? folder = Environment.GetEnvironmentVariable("LANTING_DATA");
        Queue<string> rest = new(arguments);
        while (rest.TryDequeue(out string? name))
        {
            // The one option without a value, so it is dealt with before a value is taken from the
            // queue.
            if (name == "--short-times")
            {
                options = options with { Host = options.Host with { ShortTimes = true } };
                continue;
            }
            if (name is not ("--data" or "--size" or "--seed" or "--screenshot" or "--after")) throw new FormatException($"Unknown option {name}. Known are {Known}.");
            if (!rest.TryDequeue(out string? value) || value is "") throw new FormatException($"{name} needs a value. Known are {Known}.");
            if (name == "--data") folder = value;
            else options = options.With(name, value);
        }
        // An empty or missing folder leaves the one in HostOptions alone; a relative path is
        // resolved against the current directory.
        return string.IsNullOrEmpty(folder) ? options : options with { Host = options.Host with { DataFolder = Path.GetFullPath(folder) } };
    }

    /// <summary>
    /// A value that fails its option's test falls through all the cases to the exception at the
    /// end.
    /// </summary>
    ProgramOptions With(string name, string value)
    {
        if (name == "--screenshot") return this with { Screenshot = Path.GetFullPath(value) };
        if (name == "--seed" && int.TryParse(value, CultureInfo.InvariantCulture, out int seed)) return this with { Host = Host with { Seed = seed } };
        if (name == "--after" && float.TryParse(value, CultureInfo.InvariantCulture, out float after) && after >= 0) return this with { After = after };
        // "1280x720" splits into two positive numbers and passes. "1280" has one part, "1x2x3" has
        // three and "0x720" has no width, so all of them are refused.
        if (name == "--size" && value.Split('x') is [var left, var right] && int.TryParse(left, out int width) && int.TryParse(right, out int height) && width > 0 && height > 0)
            return this with { HasSize = true, Host = Host with { Width = width, Height = height } };
        throw new FormatException($"{name} cannot be {value}. Known are {Known}.");
    }
}
