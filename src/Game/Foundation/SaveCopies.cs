using System.Globalization;

namespace Lanting;

/// <summary>One kept copy of a town: whose it is, when it was written, and the seal it must still fit.</summary>
public sealed record SaveCopy(string Path, string Owner, DateTime Written, SaveSeal Seal);

/// <summary>
/// A few good copies of different age beside the save, in a folder of their own: whatever begins like the save would be read in
/// its place. Each owner has his own.
/// </summary>
public sealed class SaveCopies(string folder)
{
    const int Kept = 6;
    const string TimeFormat = "yyyyMMdd-HHmmss";

    static readonly TimeSpan Period = TimeSpan.FromMinutes(10);

    readonly string _folder = Path.Combine(folder, "Copies");

    /// <summary>Newest first. Files that aren't ours are left alone.</summary>
    public List<SaveCopy> All => !Directory.Exists(_folder) ? [] :
        [.. Directory.GetFiles(_folder, "*.txt").Select(Parse).OfType<SaveCopy>().OrderByDescending(copy => copy.Written).ThenBy(copy => copy.Path, StringComparer.Ordinal)];

    /// <summary>Keeps the town as it is now, unless the owner's newest copy is young.</summary>
    public void AddIfDue(string owner, DateTime now, ReadOnlySpan<byte> save)
    {
        // A clock that was set back must not end the copying.
        if (All.Find(copy => copy.Owner == owner) is not { } newest || (now - newest.Written).Duration() >= Period) Add(owner, now, save);
    }

    public void Add(string owner, DateTime now, ReadOnlySpan<byte> save)
    {
        SaveSeal seal = SaveSeal.Of(save);
        List<SaveCopy> copies = All.FindAll(copy => copy.Owner == owner);
        if (copies.Exists(copy => copy.Seal == seal)) return;
        string name = string.Create(CultureInfo.InvariantCulture, $"{owner}_{now.ToString(TimeFormat, CultureInfo.InvariantCulture)}_{seal.Length}_{seal.Checksum:x8}.txt");
        Files.Replace(Path.Combine(_folder, name), save);
        if (copies.Count >= Kept) File.Delete(LeastMissed(copies, now).Path);
    }

    /// <summary>None when the copy has been damaged since it was written.</summary>
    public static byte[]? Read(SaveCopy copy)
    {
        byte[] save = File.ReadAllBytes(copy.Path);
        return SaveSeal.Of(save) == copy.Seal ? save : null;
    }

    /// <summary>The one whose neighbours are nearest, measured by its age: many young ones stay, and a few old ones.</summary>
    static SaveCopy LeastMissed(List<SaveCopy> copies, DateTime now)
    {
        return copies[Enumerable.Range(1, copies.Count - 2).MinBy(Gap)];

        double Gap(int i) => (copies[i - 1].Written - copies[i + 1].Written) / (now - copies[i].Written + Period);
    }

    static SaveCopy? Parse(string path) =>
        Path.GetFileNameWithoutExtension(path).Split('_') is [var owner, var time, var length, var sum]
        && DateTime.TryParseExact(time, TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out DateTime written)
        && int.TryParse(length, CultureInfo.InvariantCulture, out int bytes) && uint.TryParse(sum, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint checksum)
            ? new SaveCopy(path, owner, written, new SaveSeal(bytes, checksum))
            : null;
}
