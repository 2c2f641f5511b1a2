using System.Diagnostics;

namespace Lanting.Engine;

/// <summary>What the game asks of the desktop around it.</summary>
public static class Desktop
{
    static string _ownClipboard = "";

    static Desktop() => Statics.OnReset(static () => (IsQuitting, MayClose) = (false, null));

    /// <summary>Without a window the game has a clipboard of its own.</summary>
    public static string Clipboard
    {
        get => HasWindow ? Sdl.Clipboard : _ownClipboard;
        set
        {
            if (HasWindow) Sdl.Clipboard = value;
            else _ownClipboard = value;
        }
    }

    /// <summary>What the player reads, best first: "en-GB", "zh_CN".</summary>
    public static IReadOnlyList<string> Languages { get; internal set; } = [];

    /// <summary>Hours become seconds in the game's rules, to try them out.</summary>
    public static bool ShortTimes { get; internal set; }

    internal static bool IsQuitting { get; private set; }

    /// A game in a darkroom has pictures, but nobody sits before it.
    static bool HasWindow => Time.IsLive;

    /// <summary>Opens web addresses only: anything else would start programs.</summary>
    public static void OpenBrowser(string address)
    {
        if (address == "") return;
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Warn($"not a web address: {address}");
            return;
        }
        Open(uri.AbsoluteUri);
    }

    static void Open(string target)
    {
        if (!HasWindow) return;
        try
        {
            Process.Start(new ProcessStartInfo(target) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception error)
        {
            Log.Exception(error, target);
        }
    }

    /// <summary>In the system's own file window.</summary>
    public static void OpenFolder(string path)
    {
        if (Directory.Exists(path)) Open(Path.GetFullPath(path));
    }

    /// <summary>Again and again while the window is minimised: no frames come then.</summary>
    public static event Action? Resting;

    /// <summary>False for a game that never had a window.</summary>
    public static bool CanNotify => HasWindow;

    /// <summary>In the desktop's own place for messages, for a player who looks elsewhere.</summary>
    public static void Notify(string title, string text)
    {
        if (CanNotify) Notices.Show(title, text);
    }

    /// <summary>Takes back what is still shown.</summary>
    public static void ClearNotices()
    {
        if (CanNotify) Notices.Clear();
    }

    internal static void TellResting() => Guard.Raise(Resting, "resting");

    /// <summary>Asked when the player closes the window; a game that says no has told him why.</summary>
    public static Func<bool>? MayClose { get; set; }

    /// <summary>Closes the window at the next frame; everybody hears OnQuit before.</summary>
    public static void Quit() => IsQuitting = true;
}
