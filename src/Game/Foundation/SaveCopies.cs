using System.Globalization;

namespace Lanting;

/// <summary>One kept copy of a town: whose it is, when it was written, and the seal it must still fit.</summary>
/// <param name="Written">Only for players to read: the clock may have been wrong.</param>
/// <param name="Number">Later copies have higher ones; 0 for those from before copies were numbered.</param>
public sealed record SaveCopy(string Path, string Owner, DateTime Written, SaveSeal Seal, int Number);

/// <summary>
/// A few good copies of different age beside the save, in a folder of their own: whatever begins like the save would be read in
/// its place. Each owner has his own.
/// </summary>
public sealed class SaveCopies(string folder)
{
    const int Kept = 6;
    const double SecondsBetween = 600;
    const string TimeFormat = "yyyyMMdd-HHmmss";

    /// <summary>The last one that was due, by the machine's uptime: nobody turns that.</summary>
    static (string Owner, double At)? _last;

    readonly string _folder = Path.Combine(folder, "Copies");

    static SaveCopies() => Statics.OnReset(() => _last = null);

    /// <summary>Newest first, whatever the clocks said when they were written. Files that aren't ours are left alone.</summary>
    public List<SaveCopy> All
    {
        get
        {
            if (!Directory.Exists(_folder)) return [];
            ILookup<bool, SaveCopy> copies = Directory.GetFiles(_folder, "*.txt").Select(Parse).OfType<SaveCopy>()
                .OrderByDescending(copy => copy.Number).ThenByDescending(copy => copy.Written).ThenBy(copy => copy.Path, StringComparer.Ordinal)
                .ToLookup(copy => copy.Number > 0);
            return [.. copies[true], .. ByLine([.. copies[false]])];
        }
    }

    /// <summary>Keeps the town as it is now, unless the owner's newest copy is young.</summary>
    /// <param name="uptime">In seconds.</param>
    public void AddIfDue(string owner, DateTime now, double uptime, ReadOnlySpan<byte> save)
    {
        if (_last is { } last && last.Owner == owner && uptime - last.At < SecondsBetween) return;
        _last = (owner, uptime);
        Add(owner, now, save);
    }

    public void Add(string owner, DateTime now, ReadOnlySpan<byte> save)
    {
        SaveSeal seal = SaveSeal.Of(save);
        List<SaveCopy> all = All, copies = all.FindAll(copy => copy.Owner == owner);
        if (copies.Exists(copy => copy.Seal == seal)) return;
        int number = all.Count == 0 ? 1 : all[0].Number + 1;
        string name = string.Create(CultureInfo.InvariantCulture, $"{owner}_{now.ToString(TimeFormat, CultureInfo.InvariantCulture)}_{seal.Length}_{seal.Checksum:x8}_{number}.txt");
        Files.Replace(Path.Combine(_folder, name), save);
        if (copies.Count >= Kept) File.Delete(LeastMissed(copies, number).Path);
    }

    /// <summary>None when the copy has been damaged since it was written.</summary>
    public static byte[]? Read(SaveCopy copy)
    {
        byte[] save = File.ReadAllBytes(copy.Path);
        return SaveSeal.Of(save) == copy.Seal ? save : null;
    }

    /// <summary>The one whose neighbours are nearest, measured by how many came after it: many young ones stay, and a few old ones.</summary>
    static SaveCopy LeastMissed(List<SaveCopy> copies, int newest)
    {
        return copies[Enumerable.Range(1, copies.Count - 2).MinBy(Gap)];

        double Gap(int i) => (copies[i - 1].Number - copies[i + 1].Number) / (newest - copies[i].Number + 1.0);
    }

    /// <summary>Without numbers there is only a date, which may be years ahead. The towns themselves know which comes after which.</summary>
    static IEnumerable<SaveCopy> ByLine(List<SaveCopy> copies)
    {
        List<(SaveCopy Copy, TownStamp? Stamp)> left = copies.ConvertAll(copy => (copy, copies.Count > 1 ? StampOf(copy) : null));
        while (left.Count > 0)
        {
            int next = Math.Max(0, left.FindIndex(one => !left.Exists(other => other.Stamp != null && one.Stamp?.To(other.Stamp) == Kinship.Earlier)));
            yield return left[next].Copy;
            left.RemoveAt(next);
        }
    }

    static TownStamp? StampOf(SaveCopy copy)
    {
        try
        {
            return Read(copy) is { } save ? TownStamp.Of(Storage.Tree(save)) : null;
        }
        catch (Exception error)
        {
            Log.Warn($"{copy.Path} can't be read: {error.Message}");
            return null;
        }
    }

    static SaveCopy? Parse(string path) =>
        Path.GetFileNameWithoutExtension(path).Split('_') is [var owner, var time, var length, var sum, .. var rest]
        && DateTime.TryParseExact(time, TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out DateTime written)
        && int.TryParse(length, CultureInfo.InvariantCulture, out int bytes) && uint.TryParse(sum, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint checksum)
        && int.TryParse(rest is [] ? "0" : rest[0], NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? new SaveCopy(path, owner, written, new SaveSeal(bytes, checksum), number)
            : null;
}
