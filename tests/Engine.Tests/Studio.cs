using System.Reflection;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Lanting.Engine.Tests;

/// <summary>Runs only where a window can open: on a desktop, or under the virtual screen that ./test starts.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute()
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "" && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null or "")
            Skip = "there is no display";
    }
}

/// <summary>Opens the real window, plays a scene and keeps its picture, also as a file to look at.</summary>
static class Studio
{
    public static SKBitmap Photograph(string name, Func<SceneObject, IEnumerator> build, float after = 0.6f, int width = 1280, int height = 720, Action? register = null, string? data = null)
    {
        string folder = Path.Combine(Path.GetTempPath(), "lanting-pictures"), path = Path.Combine(folder, name + ".png");
        Directory.CreateDirectory(folder);
        File.Delete(path);
        OwnThread();
        WindowHost.Run(new HostOptions { Seed = 1, Width = width, Height = height, DataFolder = data ?? Path.Combine(folder, "data") }, () =>
        {
            register?.Invoke();
            Scenes.Register(name, build);
            SceneLoad scene = Scenes.Load(name);
            Scenes.Always.Root.Add<Photographer>().Run(Shoot(scene, path, after));
        });
        ForgetClosedWindow();
        return SKBitmap.Decode(path);
    }

    /// MonoGame deletes the graphics context of a closed window in the next window, when its display is long gone.
    public static void ForgetClosedWindow() =>
        ((IList)typeof(GraphicsDevice).GetField("_disposeContexts", BindingFlags.Static | BindingFlags.NonPublic)!.GetValue(null)!).Clear();

    /// MonoGame draws only on the thread of the first window; tests run on one after the other.
    public static void OwnThread() => typeof(GraphicsDevice).Assembly.GetType("Microsoft.Xna.Framework.Threading")!
        .GetField("_mainThreadId", BindingFlags.Static | BindingFlags.NonPublic)!.SetValue(null, Environment.CurrentManagedThreadId);

    static IEnumerator Shoot(SceneLoad scene, string path, float after)
    {
        yield return scene;
        yield return Wait.Seconds(after);
        yield return Screen.Capture(path);
        Desktop.Quit();
    }

    sealed class Photographer : Component;
}
