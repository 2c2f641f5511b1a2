using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Lanting.Engine;

/// <summary>Messages that the desktop shows for the game, each system in its own way. Where there is none, nothing happens.</summary>
static unsafe class Notices
{
    const string Name = "Lanting", Notify = "libnotify.so.4", User = "user32";

    static readonly List<nint> Shown = [];
    static NotifyIconData _icon;

    /// Slow desktops answer late: the game never waits for them.
    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsWindows()) Try(() => ShowOnWindows(title, text));
        else if (OperatingSystem.IsMacOS()) Try(() => ShowOnMac(title, text));
        else Task.Run(() => Try(() => ShowOnLinux(title, text)));
    }

    /// The player is back.
    public static void Clear()
    {
        if (OperatingSystem.IsWindows()) Try(ClearOnWindows);
        else if (!OperatingSystem.IsMacOS()) Task.Run(() => Try(ClearOnLinux));
    }

    static void Try(Action call)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            Log.Info($"The desktop shows no messages: {error.Message}");
        }
    }

    static void ShowOnLinux(string title, string text)
    {
        lock (Shown)
        {
            if (notify_is_initted() == 0) notify_init(Name);
            nint notice = notify_notification_new(title, text.Replace("&", "&amp;").Replace("<", "&lt;"), "applications-games");
            if (notify_notification_show(notice, 0) != 0) Shown.Add(notice);
            else g_object_unref(notice);
        }
    }

    static void ClearOnLinux()
    {
        lock (Shown)
        {
            foreach (nint notice in Shown)
            {
                notify_notification_close(notice, 0);
                g_object_unref(notice);
            }
            Shown.Clear();
        }
    }

    /// The words travel as arguments, never as part of the script.
    static void ShowOnMac(string title, string text) => Process.Start("/usr/bin/osascript",
        ["-e", "on run argv", "-e", "display notification (item 2 of argv) with title (item 1 of argv)", "-e", "end run", title, text]).Dispose();

    /// An icon beside the clock speaks for the game. It belongs to a window that nobody sees.
    static void ShowOnWindows(string title, string text)
    {
        const int messagesOnly = -3, programIcon = 32512, showIcon = 2, showTip = 4, showInfo = 16, withIcon = 4, silent = 16, add = 0, change = 1;
        bool isNew = _icon.Window == 0;
        if (isNew) _icon = new NotifyIconData
        {
            Size = sizeof(NotifyIconData), Flags = showIcon | showTip | showInfo, InfoFlags = withIcon | silent,
            Window = CreateWindowExW(0, "STATIC", null, 0, 0, 0, 0, 0, messagesOnly, 0, 0, 0),
            Icon = LoadIconW(GetModuleHandleW(null), programIcon)
        };
        fixed (NotifyIconData* icon = &_icon)
        {
            Write(Name, icon->Tip, 128);
            Write(title, icon->InfoTitle, 64);
            Write(text, icon->Info, 256);
            Shell_NotifyIconW(isNew ? add : change, icon);
        }
    }

    static void ClearOnWindows()
    {
        const int remove = 2;
        if (_icon.Window == 0) return;
        fixed (NotifyIconData* icon = &_icon) Shell_NotifyIconW(remove, icon);
        DestroyWindow(_icon.Window);
        _icon = default;
    }

    static void Write(string text, char* place, int room)
    {
        Span<char> letters = new(place, room);
        letters.Clear();
        text.AsSpan(0, Math.Min(text.Length, room - 1)).CopyTo(letters);
    }

    [StructLayout(LayoutKind.Sequential)]
    struct NotifyIconData
    {
        public int Size;
        public nint Window;
        public int Id, Flags, CallbackMessage;
        public nint Icon;
        public fixed char Tip[128];
        public int State, StateMask;
        public fixed char Info[256];
        public int Version;
        public fixed char InfoTitle[64];
        public int InfoFlags;
        public Guid Guid;
        public nint BalloonIcon;
    }

    [DllImport(Notify)] static extern int notify_is_initted();
    [DllImport(Notify)] static extern int notify_init([MarshalAs(UnmanagedType.LPUTF8Str)] string name);
    [DllImport(Notify)] static extern nint notify_notification_new([MarshalAs(UnmanagedType.LPUTF8Str)] string title, [MarshalAs(UnmanagedType.LPUTF8Str)] string text, [MarshalAs(UnmanagedType.LPUTF8Str)] string icon);
    [DllImport(Notify)] static extern int notify_notification_show(nint notice, nint error);
    [DllImport(Notify)] static extern int notify_notification_close(nint notice, nint error);
    [DllImport("libgobject-2.0.so.0")] static extern void g_object_unref(nint item);

    [DllImport("shell32")] static extern int Shell_NotifyIconW(int message, NotifyIconData* icon);
    [DllImport(User, CharSet = CharSet.Unicode)] static extern nint CreateWindowExW(int look, string kind, string? name, int style,
        int left, int top, int width, int height, nint parent, nint menu, nint program, nint data);
    [DllImport(User)] static extern int DestroyWindow(nint window);
    [DllImport(User)] static extern nint LoadIconW(nint program, nint name);
    [DllImport("kernel32", CharSet = CharSet.Unicode)] static extern nint GetModuleHandleW(string? name);
}
