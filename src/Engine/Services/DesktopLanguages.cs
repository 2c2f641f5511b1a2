using System.Runtime.InteropServices;

namespace Lanting.Engine;

/// <summary>What the player reads, best first, as the system's own settings say it: "en-GB", "zh_CN".</summary>
static unsafe partial class DesktopLanguages
{
    /// <summary>What a system speaks that was never told another language.</summary>
    static readonly string[] Plain = ["en"];

    const uint NamesInsteadOfNumbers = 8, Utf8 = 0x08000100;
    const string CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";

    public static string[] Find()
    {
        try
        {
            string[] languages = OperatingSystem.IsWindows() ? OfWindows() : OperatingSystem.IsMacOS() ? OfMac() : OfEnvironment(Environment.GetEnvironmentVariable);
            return languages.Length > 0 ? languages : Plain;
        }
        catch (Exception error)
        {
            Log.Exception(error, "languages of the desktop");
            return Plain;
        }
    }

    /// LANGUAGE counts only where a language is set at all; the plain "C" speaks none.
    internal static string[] OfEnvironment(Func<string, string?> read)
    {
        string locale = new[] { "LC_ALL", "LC_MESSAGES", "LANG" }.Select(read).FirstOrDefault(value => !string.IsNullOrEmpty(value)) ?? "";
        string[] wishes = [.. (read("LANGUAGE") ?? "").Split(':'), locale];
        return IsNone(NameIn(locale)) ? [] : [.. wishes.Select(NameIn).Where(name => !IsNone(name)).Distinct()];

        static string NameIn(string name) => name.Split('.', '@')[0];
        static bool IsNone(string name) => name is "" or "C" or "POSIX";
    }

    static string[] OfWindows()
    {
        uint length = 0;
        if (!GetUserPreferredUILanguages(NamesInsteadOfNumbers, out _, null, ref length)) return [];
        char[] names = new char[length];
        fixed (char* first = names)
            if (!GetUserPreferredUILanguages(NamesInsteadOfNumbers, out _, first, ref length)) return [];
        return new string(names).Split('\0', StringSplitOptions.RemoveEmptyEntries);
    }

    static string[] OfMac()
    {
        nint list = CFLocaleCopyPreferredLanguages();
        string[] names = new string[CFArrayGetCount(list)];
        Span<byte> letters = stackalloc byte[64];
        for (int i = 0; i < names.Length; i++)
            fixed (byte* first = letters)
                names[i] = CFStringGetCString(CFArrayGetValueAtIndex(list, i), first, letters.Length, Utf8) != 0 ? Marshal.PtrToStringUTF8((nint)first)! : "";
        CFRelease(list);
        return names;
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool GetUserPreferredUILanguages(uint flags, out uint count, char* names, ref uint length);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFLocaleCopyPreferredLanguages();

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetCount(nint array);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetValueAtIndex(nint array, nint index);

    [LibraryImport(CoreFoundation)]
    private static partial byte CFStringGetCString(nint text, byte* letters, nint size, uint encoding);

    [LibraryImport(CoreFoundation)]
    private static partial void CFRelease(nint item);
}
