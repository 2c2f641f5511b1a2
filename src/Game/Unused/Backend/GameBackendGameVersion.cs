/*
 * Holds a three-part version number that comes from text such as 1.4.2 or from a saved GSData, and
 * goes back into either. Both constructors leave 0.0.0 where nothing usable is given, so faulty
 * input is logged or passed over and doesn't throw here.
 */
using System.Globalization;

namespace Lanting;

/// <summary>The version of the game that wrote a save to a hosted backend.</summary>
public sealed class GameBackendGameVersion
{
    public const string MajorKey = "Major", MinorKey = "Minor", RevisionKey = "Revision";

    public GameBackendGameVersion(string text) => TryParse(text);

    public GameBackendGameVersion(GSData? data) =>
        (Major, Minor, Revision) = data == null ? (0, 0, 0) : (data.Get<int>(MajorKey), data.Get<int>(MinorKey), data.Get<int>(RevisionKey));

    public int Major { get; private set; }
    public int Minor { get; private set; }
    public int Revision { get; private set; }

    /// <summary>A part that is no number keeps what it was.</summary>
    public void TryParse(string text)
    {
        if (text.Split('.') is not [var major, var minor, var revision])
        {
            Log.Error($"Invalid version format! Should be x.y.z, is {text}");
            return;
        }
        // Each part stands alone: 1.x.3 read over 0.0.0 gives 1.0.3, with one error logged for the
        // minor part.
        Major = Part(major, Major, "Major");
        Minor = Part(minor, Minor, "Minor");
        Revision = Part(revision, Revision, "Revision");

        int Part(string part, int known, string name)
        {
            if (int.TryParse(part, CultureInfo.InvariantCulture, out int number)) return number;
            Log.Error($"Invalid version format! {name} version ({text}) is not an integer!");
            return known;
        }
    }

    public GSData ToGSData() => new GSData().Add(MajorKey, Major).Add(MinorKey, Minor).Add(RevisionKey, Revision);

    public override string ToString() => $"{Major}.{Minor}.{Revision}";
}
