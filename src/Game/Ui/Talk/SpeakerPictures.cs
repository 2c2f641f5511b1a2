namespace Lanting;

/// <summary>The portraits of a talk are large, so a speaker's are there only while somebody shows them.</summary>
public static class SpeakerPictures
{
    static readonly Dictionary<int, int> Users = [];

    static SpeakerPictures() => Statics.OnReset(Users.Clear);

    /// <summary>A talk will come: its faces are painted while nobody waits for them.</summary>
    public static void Expect(string talk)
    {
        foreach (int speaker in SpeakersOf(talk)) Pictures.PaintAhead(GroupOf(speaker));
    }

    /// <summary>A talk is the next thing to be seen: its faces wait in memory until it ends.</summary>
    public static void Call(string talk)
    {
        foreach (int speaker in SpeakersOf(talk)) Pictures.Load(GroupOf(speaker));
    }

    /// <summary>Whoever takes a speaker gives him back.</summary>
    public static PictureLoad Take(int speaker)
    {
        Users[speaker] = Users.GetValueOrDefault(speaker) + 1;
        return Pictures.Load(GroupOf(speaker));
    }

    public static void GiveBack(int speaker)
    {
        if (--Users[speaker] == 0) Pictures.Release(GroupOf(speaker));
    }

    static IEnumerable<int> SpeakersOf(string talk) => Talks.Of(talk).Select(line => line.Speaker).Distinct();
    static string GroupOf(int speaker) => $"portrait {speaker}";
}
