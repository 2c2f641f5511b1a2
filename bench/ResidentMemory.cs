using System.Globalization;

namespace Lanting;

/// <summary>What the process keeps in memory and who it belongs to, as Linux tells it.</summary>
static class ResidentMemory
{
    /// <summary>One row for each owner, the largest first.</summary>
    public static void Tell()
    {
        if (!OperatingSystem.IsLinux()) return;
        List<Area> areas = Read();
        nuint anObject = PlaceOfAnObject();
        int objects = areas.FindIndex(area => area.Contains(anObject));
        string[] owners = [.. areas.Select(static area => area.Owner)];
        // All objects lie in one reserved stretch without gaps.
        for (int i = objects; i >= 0 && (i == objects || areas[i].End == areas[i + 1].Begin); i--) Claim(i);
        for (int i = objects + 1; objects >= 0 && i < areas.Count && areas[i].Begin == areas[i - 1].End; i++) Claim(i);
        Console.WriteLine("resident: " + string.Join(", ", areas.Zip(owners).GroupBy(static pair => pair.Second, static pair => pair.First.Kilobytes)
            .Select(static group => (Owner: group.Key, Megabytes: group.Sum() / 1024.0)).Where(static group => group.Megabytes >= 0.5)
            .OrderByDescending(static group => group.Megabytes).Select(static group => $"{group.Owner} {group.Megabytes:0}")));

        void Claim(int i)
        {
            if (areas[i].Name == "") owners[i] = "objects";
        }
    }

    static unsafe nuint PlaceOfAnObject()
    {
        fixed (byte* first = GC.AllocateArray<byte>(1, pinned: true)) return (nuint)first;
    }

    static List<Area> Read()
    {
        List<Area> areas = [];
        foreach (string line in File.ReadLines("/proc/self/smaps"))
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words[0] == "Rss:") areas[^1] = areas[^1] with { Kilobytes = long.Parse(words[1]) };
            else if (!words[0].EndsWith(':') && words[0].Split('-') is [var begin, var end])
                areas.Add(new Area(nuint.Parse(begin, NumberStyles.HexNumber), nuint.Parse(end, NumberStyles.HexNumber), string.Join(' ', words.Skip(5)), 0));
        }
        return areas;
    }

    readonly record struct Area(nuint Begin, nuint End, string Name, long Kilobytes)
    {
        public bool Contains(nuint place) => place >= Begin && place < End;

        public string Owner => Name switch
        {
            "" or "[heap]" => "pictures and other native memory",
            _ when Name.Contains("doublemapper") => "compiled code",
            _ when Name.EndsWith(".dll") => ".NET libraries",
            _ when Name.EndsWith(".ttc") || Name.EndsWith(".ttf") || Name.EndsWith(".otf") => "fonts",
            _ when Name.Contains("LLVM") || Name.Contains("_dri") => "the driver's libraries",
            _ when Name.Contains(".so") => "libraries",
            _ => "the rest"
        };
    }
}
